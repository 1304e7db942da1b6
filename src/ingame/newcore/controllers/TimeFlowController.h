#pragma once

class SaveReader;
class SaveWriter;
class World;

/// The world's three clocks, in seconds: real time; modelled time, up to which the world has been played; and in-game
/// time, which runs faster under a bonus. Time that was missed is played over some frames, more for a longer absence.
class TimeFlowController {
public:
    explicit TimeFlowController(World& world) : world_(world) { initTime4NewWorld(); }

    void initTime4NewWorld();
    void initTempDefaultLoadedParams4SavesOlderThan020(double lastMoment);
    void actualizeTime();  ///< once at the start of each frame

    double getRealWorldTime() const { return real_; }
    double getCurrentModelledWorldTime() const { return modelled_; }
    double getCorrespondingIngameTime() const { return ingame_; }
    double getSteadyPlayTime() const { return real_ - steadySince_; }              ///< since it was loaded or caught up
    double outerWorldDt = 0, modelledOuterWorldDt = 0, correspondingIngameDt = 0;  ///< each clock's last step

    bool isSpeedingTime() const { return isSpeeding_; }  ///< missed time is being played
    /// Adds to the missed time.
    void cheatForwardTime(double seconds) { modelled_ -= seconds, given_ += seconds, mustBeKept_ = true; }
    bool isAboutToLeap() const { return given_ > 0 && !isSpeeding_; }
    bool hasMissedTime() const { return isSpeeding_ || readClock() - modelled_ >= 1; }  ///< being played, or soon
    bool isAbsenceLong() const { return absence_ && absence_->played + real_ - modelled_ > 100; }  ///< worth a welcome
    bool isReplayable() const { return isSpeeding_ && !mustBeKept_; }  ///< no need to save: missed time can be replayed
    void keepProgress() { mustBeKept_ = true; }                        ///< or the player would lose what he just got
    /// Money that came or went while missed time was played, but not through it.
    void leaveOut(double money) {
        if (absence_) absence_->wealthBefore += money;
    }
    void cancelSpeeding() { isSpeeding_ = false, absence_.reset(); }

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    void anchor(double known);
    void goOnFrom(double saved);
    double nextStep(double gap);
    double readClock() const;  // `real_` is as old as the last frame
    double wealth() const;

    World& world_;
    double start_ = 0;  // calendar time at which the millisecond timer stood at 0
    double real_ = 0, modelled_ = 0, ingame_ = 0;
    double steadySince_ = 0;
    bool isSpeeding_ = false, mustBeKept_ = false;
    double given_ = 0;
    int framesLeft_ = 0;  // of the catching up
    struct Absence {
        double played, wealthBefore;
    };
    std::optional<Absence> absence_;  // until the world has played the last of it
};
