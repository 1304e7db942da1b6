#pragma once

#include "Player.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"

class Cogwheel;
class PlannedMachineSlot;

/// One thing that the player could buy. He saves for the one whose price, divided by its use, is the lowest.
struct Wish {
    std::string_view row;  ///< of the shop
    const Machine* at;     ///< the machine for which it is planned; none: it goes wherever there is room
    double price, use;
    std::function<bool()> fulfil;

    std::string name() const;
};

/// The cogs behind a machine. Each turns the one before it faster, so the engines belong on the last.
struct Train {
    Machine* driven;
    double heading;  ///< the angle at which it should grow; 0 is straight up
    double use;      ///< of one more cog
    size_t numEngines = 1;
    bool mayGrow = true;
    Cogwheel* first = nullptr;  ///< none: the one that came with the machine

    // Read from the world
    Cogwheel* last = nullptr;
    std::vector<Machine*> engines = {};
};

/// What the player wants in a world, and what he does there with his fingers. This class gets along in any world: it
/// buys slots, levels and all that the shop offers, and builds a train behind each machine that has a cog. A world's file
/// in wishes/ overrides what it knows better.
class Wishes {
public:
    explicit Wishes(Player& owner) : player(owner), world(owner.world()) {}
    virtual ~Wishes() = default;
    using Maker = std::unique_ptr<Wishes> (*)(Player&);
    static std::map<int, Maker>& makers();  ///< by world
    static std::unique_ptr<Wishes> of(Player& player);

    /// How useful things are. What he has never bought counts as NEW, unless its use is NONE.
    static constexpr double NEW = 10, VITAL = 3, GOOD = 1, SOME = .1, LITTLE = .02, NONE = 0;
    std::vector<Wish> list();

    virtual Machine* findWheel() const;  ///< to be turned by hand: the first train's last cog, or simply the first cog
    virtual void work();                 ///< once a second: he spins that wheel until a motor has taken over
    virtual void tapWhatPays();          ///< one tap, three times a second: on the machines in turn
    void skipLessons();                  ///< as if he had seen them all

    /// A chest that a tap would empty.
    virtual Machine* findFullChest() const { return nullptr; }

    template <class T>  ///< subclasses count
    std::vector<T*> findKindOf() const {
        std::vector<T*> all;
        for (Machine* machine : world.objects)
            if (T* one = as<T>(machine); one && !one->isQueued4Removal) all.push_back(one);
        return all;
    }

protected:
    // What he wants
    virtual double findUseOfSlot(std::string_view, const PlannedMachineSlot&) const { return VITAL; }
    virtual double findUseOfLevel(const Machine&) const { return GOOD; }
    /// For kits that go wherever there is room. It is not called for cogs and engines that go into trains.
    virtual double findUseOfKit(std::string_view) const { return GOOD; }
    virtual double judgeSpot(std::string_view kit, const Player::Spot& spot) const;  ///< prefers many links, near home
    virtual void setUp(Machine&) {}  ///< once a kit is placed: he draws its pipes, chooses its settings
    virtual void wishForMore() {}    ///< for kits that need a certain place; calls the two below
    void wish(Wish one);
    void wishForKit(std::string_view kit, double use, const Machine* at, Player::Where where);
    bool isOffered(std::string_view kit) const;
    double getPrice(std::string_view kit) const;

    // Trains, the most important first
    virtual std::vector<Train> planTrains() const;
    virtual std::string_view chooseEngine() const;  ///< the kit that drives them: the shop's first with ENG in its code
    std::vector<Train> findTrains() const;          ///< the planned ones, with what stands of them already
    static std::vector<Cogwheel*> findOwnCogs(const Machine* machine);  ///< those of its kit that others can mesh with

    Player& player;
    World& world;
    const MainFactory& factory = *world.factory;

private:
    void wishForSlots();
    void wishForLevels();
    void wishForKits(bool areThereTrains);
    void wishForTrains(const std::vector<Train>& trains);
    static double getRadiusOfGear(std::string_view kit);  // 0: it is no cog that changes the speed
    Player::Places findPlaces4Cog(const Train& train, double radius) const;
    bool lengthen(Train train, std::string_view kit);

    std::vector<Wish> wishes_;
    int numTaps_ = 0;
};

/// The file of a world's wishes registers them with one line:
///     const RegisteredWishes<WorkshopWishes> workshopWishes(4);
template <class T>
struct RegisteredWishes {
    explicit RegisteredWishes(int idOfWorld) {
        Wishes::makers()[idOfWorld] = [](Player& player) -> std::unique_ptr<Wishes> {
            return std::make_unique<T>(player);
        };
    }
};
