#pragma once

#include <set>

#include "platform/Ref.h"
#include "platform/geometry.h"

class ClassicMine;
class Cogwheel;
class Machine;
class World;

/// Plays the workshop as a sensible person would: saves for what promises the most for its price, builds trains of cogs
/// behind all that has to be turned, taps what pays, and restarts once, when the first portal invites him. He reads his
/// plans from the world, so he can take over a save.
class Player {
public:
    using Frame = std::function<void(double seconds)>;  ///< lets that time pass, and plays one frame
    Player(World& world, Frame frame);
    ~Player();
    World& world() const { return *world_; }
    double age() const;  ///< seconds since he came

    void play(double seconds);
    void stayAway(double seconds);  ///< and waits until the world has caught up
    void liveDay();                 ///< three short visits and a night
    void spendAll();                ///< what he has, at once
    void restartIfInvited();

    std::function<void(const std::string&)> onNews = [](const std::string&) {};
    void report() const;                ///< how far he has come, as news
    double longestWait = 0;             ///< for a purchase, while he was there
    std::set<std::string_view> bought;  ///< rows of the shop
    std::set<std::string> failures;     ///< what he could pay for, but found no place for

private:
    struct Wish;
    struct Train;
    using Places = std::vector<Point>;

    std::vector<Wish> listWishes() const;
    void wishForSlots(std::vector<Wish>& all) const;
    void wishForLevels(std::vector<Wish>& all) const;
    void wishForHelpers(std::vector<Wish>& all) const;
    void wishForTrains(std::vector<Wish>& all) const;
    void wishForKit(std::vector<Wish>& all, std::string_view kit, double use, const Machine* at,
                    std::function<bool()> build) const;
    double findUseOfOre(const ClassicMine* mine) const;
    double findUseOfLevel(Machine& machine) const;
    bool buyNext();

    std::vector<Train> findTrains() const;
    Places findPlacesAround(const Train& train, double distance, double radius, const Cogwheel* moved = nullptr) const;
    bool lengthen(Train train, std::string_view kit, double radius) const;
    bool place(std::string_view kit, const Places& places) const;
    bool move(Machine* machine, const Places& places) const;

    void takeGifts();
    void tapWhatPays();
    void spin(Cogwheel* cog);

    const Ref<World> world_;
    const Frame frame_;
    const double cameAt_;
    double waited_ = 0;
};
