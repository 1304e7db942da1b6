#pragma once

/// What the player has reached in the worlds of this game: pairs of a key and a value, in a flat list that the account
/// keeps. Each key contains the number of the game, as all games of the studio share the list.
class MiscSaveData {
public:
    explicit MiscSaveData(std::vector<double>& allVals) : allVals_(allVals) {}

    int getLastSavedWorldIDInCurrentGame() const;  ///< -1 when there is none
    void setLastSavedWorldIDInCurrentGame(int idOfWorld);

    bool isWorldUnlockedInCurrentGame(int idOfWorld) const;
    void setWorldUnlockedInCurrentGame(int idOfWorld);

    double getWorldExplorationValueInCurrentGame(int idOfWorld) const;
    void setWorldExplorationValueInCurrentGame(int idOfWorld, double points);
    double getTotalExplorationValue() const;

private:
    double* find(int key, std::optional<double> value = {}) const;  ///< the value of the first match, or nothing
    void add(int key, double value) { allVals_.insert(allVals_.end(), {double(key), value}); }
    void set(int key, double value);

    std::vector<double>& allVals_;
};
