#pragma once

#include <set>
#include <variant>

#include "platform/Ref.h"
#include "platform/geometry.h"

class BasicGameObject;
class ConnectorPin;
class Machine;
class Wishes;
class World;
struct Wish;

/// Plays any world as a sensible person would: comes for visits, saves for what promises the most for its price, finds a
/// place for it, and works with his fingers in between. What he wants is told by the world's `Wishes`. He reads his
/// plans from the world, so he can take over a save.
class Player {
public:
    using Frame = std::function<void(double seconds)>;  ///< lets that time pass, and plays one frame
    Player(World& world, Frame frame);
    ~Player();
    World& world() const { return *world_; }
    Wishes& wishes() const { return *wishes_; }
    double age() const;  ///< seconds since he came

    // His days
    void play(double seconds);
    void stayAway(double seconds);  ///< and waits until the world has caught up
    void liveDay();                 ///< three short visits and a night
    void spendAll();                ///< what he has, at once
    void restart();                 ///< and takes the reward for it

    // His diary
    std::function<void(const std::string&)> onNews = [](const std::string&) {};
    void report() const;                ///< how far he has come, as news
    double longestWait = 0;             ///< for a purchase, while he was there
    std::set<std::string_view> bought;  ///< rows of the shop
    std::set<std::string> failures;     ///< what he could pay for, but could not put where he had planned it

    /// A place where the pins of what he holds fit.
    struct Spot {
        Point at;                ///< where its main machine would stand
        int links;               ///< how many would be made there
        const ConnectorPin* on;  ///< the pin that it would meet there; none for what stands free
    };
    using Judge = std::function<double(const Spot&)>;  ///< the highest verdict wins
    static constexpr double NEVER = -INFINITY;         ///< as a judge's verdict
    using Places = std::vector<Point>;
    using Where = std::variant<Places, Judge>;  ///< the first place where it can stand, or the judge's favourite

    // His hands
    Machine* place(std::string_view kit, const Where& where);  ///< and pays; returns its main machine, or none
    bool move(Machine* machine, const Where& where);
    void carry2Marks();  ///< puts down what he holds from the shop; if it fits nowhere, he gives it back
    static void tap(const Ref<BasicGameObject>& object, Point at = {});
    void stroke(const Ref<BasicGameObject>& object, const Places& way);  ///< `way` is relative to the object
    static bool dragPin(ConnectorPin& pin, Point to);                    ///< false: it has found nothing there
    void spin(Machine* wheel);  ///< a cog once round, anything else with a swipe to the right

private:
    const Wish* choose(const std::vector<Wish>& all) const;
    bool buyNext();
    void spendNarrativium();
    void noteWorldsWithinReach();
    bool drop(const Where& where) const;

    World* const world_;  // not a `Ref`: the world has to end before its screen does
    const Frame frame_;
    const std::unique_ptr<Wishes> wishes_;
    const double cameAt_;
    double waited_ = 0, lastNightsGain_ = 0;
    std::map<std::string_view, double> crowdedOutAt_;  // kits that found no room anywhere, and his age then
    std::set<int> worldsWithinReach_;
};
