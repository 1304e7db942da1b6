#pragma once

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/ObjectList.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/controllers/EffectsController.h"
#include "ingame/newcore/controllers/MachinesEffectsController.h"
#include "service/Interval.h"

class BGDObject;
class BonusSpritesController;
class CoinsStatsController;
class Connection;
class ConnectorPin;
class DigInformer;
class ExplorationPercentageController;
class GridOfDropReceivers;
class InformersLayerController;
class ItemTransported;
class Joint;
class Link;
class LoadingController;
class Machine;
class MachineSpecialOffersController;
class MechaSystem;
class MomentaryButtonsController;
class Mover;
class PerformanceController;
class ProcessorOfItems;
class RetentionController;
class ShopContents;
class TimeFlowController;
class TimedBonusesController;
class TriggerController;
class TutorSpritesController;
class UnmovedBackObject;
class VisibleWorld;
enum RewardType : int;
struct Gift;
struct RewardDesc;

using Group = std::vector<Ref<BasicGameObject>>;  ///< objects that are bought, dragged or sold together

/// Functions for processors of exactly one class; the first entry of a class counts.
class ClassCallbacks {
public:
    template <class T>
    void add(std::function<void(T*)> function) {
        all_.emplace_back(classOf<T>(), [function](ProcessorOfItems* one) { function(static_cast<T*>(one)); });
    }
    ProcessorCallback find(const ObjectClass* type) const;  ///< empty when there is none

private:
    std::vector<std::pair<const ObjectClass*, ProcessorCallback>> all_;
};

/// A game world: its objects, its money and all that happens in it. Playable worlds are subclasses, which add a start
/// layout, triggers and rules. The game screen creates a world, connects it to the view, and steps it once a frame.
class World : public Counted {
public:
    explicit World(int worldTypeId);
    ~World() override;

    // Its objects. Whatever scans them all goes through the lists in this order.
    ObjectList<Machine> objects;
    ObjectList<ItemTransported> items;  ///< including those in the pool
    ObjectList<Mover> tracks;
    ObjectList<Connection> connections;
    ObjectList<Joint> joints;
    ObjectList<BGDObject> bgds;
    const std::array<AnyObjectList*, NUM_OBJECT_KINDS> allVectors;  ///< by ObjectKind
    std::vector<Ref<UnmovedBackObject>> unMovedBackObjects;         ///< the backdrop, the lowest layer first

    const int worldTypeId;
    double money = 0;                ///< earnings and payments go through `fixMoneyEarnings`
    double narrativium4NextRun = 0;  ///< banked until the world is restarted
    int iterationNumber = 0;         ///< restarts so far
    int numOfPortalRestarts = 0;     ///< restarts with narrativium in the bank
    bool isHibernated = true;        ///< does not step at all
    double standardScale = 1;        ///< the home view's zoom
    double momentOfWorldCreation = 0;
    std::vector<double> usedGiftCodes;
    /// How many levels one tap buys; BY_ALL: as many as the money pays for. Saves hold these numbers.
    enum UpgradeMode { NO_UPGRADE_BUTTONS, BY_ONE, BY_TEN, BY_HUNDRED, BY_ALL, BY_A_TENTH };
    int upgradeButtonsMode = BY_ONE;
    struct ViewSettings {
        bool areSpeedLabelsShown = false;
        bool is1FingerDrag = true;
        int numShopRows = 1;
    } viewSettings;     ///< how the player likes to see it
    Rect maxShownRect;  ///< the world's own size; `getShownZone` may show more

    // Its parts
    const std::unique_ptr<GridOfDropReceivers> gridOfDropReceivers;
    const std::unique_ptr<TimedBonusesController> timedBonusesController;
    const std::unique_ptr<TimeFlowController> timeController;
    const std::unique_ptr<PerformanceController> performanceController;
    const std::unique_ptr<CoinsStatsController> coinsStatsController;
    const std::unique_ptr<LoadingController> loadController;
    const std::unique_ptr<TriggerController> trigCont;
    const std::unique_ptr<TutorSpritesController> tutController;
    const std::unique_ptr<BonusSpritesController> bonusSpritesController;
    const std::unique_ptr<RetentionController> retController;
    const std::unique_ptr<ExplorationPercentageController> explPercController;
    const std::unique_ptr<MomentaryButtonsController> momentaryButtonsController;
    const std::unique_ptr<MachineSpecialOffersController> machSpecController;
    const std::unique_ptr<InformersLayerController> informersController;
    const std::unique_ptr<ShopContents> shop;
    MachinesEffectsController machinesEffectsController;

    // The game screen owns these
    VisibleWorld* visualization = nullptr;
    MainFactory* factory = nullptr;
    void registerVisualization(VisibleWorld* view);
    void registerFactory(MainFactory* maker);
    void registerMoneyInformer(DigInformer* counter);  ///< not used by any world, as the menu shows the money

    void updateTextsOnButtons();  ///< rebuilds the buttons that float over machines
    void setUpgradeButtonMode(int mode);

    template <class T, class... Args>  ///< T is a SimplePooledEffect; it shows above everything else
    void showEffect(Point at, Args&&... args) {
        effectsController_.showEffect<T>(topLayer(), at, std::forward<Args>(args)...);
    }

    // What the world does when one of a class is made, completes a cycle, or is resolved after the frame's steps
    ClassCallbacks callBacksCreations4Machines, callBacksCompletions4Machines, resolveFunctions4Machines;
    void addObject2ResolveList(ProcessorOfItems* processor);

    // Life
    virtual void createInitialObjects();  ///< overrides create their objects first, then call this
    virtual void createUnmovedParBGDs();  ///< overrides create their backdrop first, then call this
    virtual void createTriggers4World() {}
    void makeAMoveOnFrame();
    virtual void clearEverything();
    virtual void ask2Restart();
    virtual void doRestart();

    // Clocks, in seconds
    double getCorrespondingIngameTime() const;
    double getCurrentModelledMomentInWorldTime() const;
    double getRealTime() const;
    bool isSpeedingTime() const;  ///< missed time is being played

    // Money and other riches
    void earn(double amount, Earning source);          ///< credits it and counts it
    void countEarning(double amount, Earning source);  ///< only counts: for goods, and for money that a coin will bring
    void fixMoneyEarnings(double delta);
    virtual void receiveResource(std::string_view name, double amount);
    virtual double getResourceVal(std::string_view name) const;
    virtual double getOnScreenCoinsValues() const;  ///< money that will arrive by itself
    virtual double getTapCoef() const;
    void spendNarrativium2UnlockNewWorld();
    void countPlayersAct(std::string_view statistic, double amount = 1) const;

    // Rewards
    void receiveReward(const RewardDesc& reward);
    virtual bool processGiftObject(const Gift& gift);  ///< false: this world has no use for it
    RewardDesc buildRandomNarrativiumReward(double power, double minPrice = -1) const;  ///< price -1: 1 % of the money
    virtual RewardDesc buildRandomGremlinReward(std::optional<RewardType> wanted, double power = 1,
                                                double minPrice = -1) const;
    virtual std::optional<RewardDesc> getReward4Restart() const;
    Machine* getMachine2Boost() const;  ///< a random one; nullptr when there is none
    Machine* getUpgradableMachine() const;
    Machine* getRandomMachine4Gremlin() const;

    /// Upgrades for all machines of a class, lowest first, for a share of the money; 0: all of it, but one level each.
    struct UpgradeOfAll {
        double price = 0;
        int lvls = 0;
        double extraprice = 0;  ///< of the next levels, which are too dear
        int extralvls = 0;
        int total = 0;  ///< machines
    };
    UpgradeOfAll calcPrice2UpgradeAllMachinesLikeThis(const Machine& like, double share) const;
    void upgradeAllMachinesLikeThis(Machine& like, double share);

    // Saves
    static constexpr size_t SHORTEST_SAVE = 51;                ///< fewer numbers are no world
    bool isOfThisRun(const std::vector<double>& cells) const;  ///< the world was not restarted since that save
    void save2Ar(std::vector<double>& cells);
    void load(const std::vector<double>& cells, const std::string& version);
    bool hasSomething2Save() const;  ///< false for a world that could not be loaded
    bool isLoadingNow() const;
    virtual bool isSaveVersionSupported(std::string_view) const { return true; }
    virtual void saveGeneralWorldParams2ar(SaveWriter& to);
    virtual void loadGeneralWorldParams2ar(SaveReader& from);
    virtual void afterLoadFunctions(std::string_view loadedVersion);
    void saveShop(SaveWriter& to) const;
    void loadShop(SaveReader& from);

    // Placing and removing
    void loadObjectsOfPurchaseID2Vec(uint32_t code, Group& found) const;  ///< adds those that `found` lacks
    Group loadObjectsInPrepurchase2Vec() const;
    void launchPurchasedObjects(const Group& group);  ///< approved: from now on they are part of the world
    void rollBackPrePurchasedObjects();
    /// Calls `place` for each member. A member that moves does not carry others along, as it otherwise would.
    static void moveGroup(const Group& group, const std::function<void(BasicGameObject&, size_t index)>& place);
    void reflectDraggedElementsInsideRect(const Group& group, const Rect& area);
    void sellDraggedObjects(const Group& group);  ///< only removes them: the caller settles with the shop

    // The only way out of the world: `prepare4Removal` of an object, then this, at the end of the frame or at once
    // where it matters. It also brings numbers, mechanical systems and drop targets up to date.
    void removeQueuedForRemovalObjects();
    void expectRemoval() { isRemovalDue_ = true; }  ///< called by every object that is about to leave

    // The dragged group
    static Machine* findMainMachineInGroup(const Group& group);  ///< the strongest, the first of equals; or none
    void expandDraggedGroupWithExpansionSlotsChildren(Group& group) const;
    struct LinksAround {
        std::vector<Ref<Connection>> breakable, modified;
        std::vector<Ref<Joint>> breakableJoints;
    };
    LinksAround findLinksAroundDraggedGroup(const Group& group) const;

    // What follows from a new layout
    void react2NewLayout(const Group& changed);
    void recalcMechSystemsIfNeeded(const Group& changed);
    void recalcMechSystems();
    void recalcEndDropProperties(ProcessorOfItems* only = nullptr);

    // Searches
    int calcObjectsOfType(const ObjectClass* type, const std::vector<double>* params = nullptr) const;
    template <class T>
    int calcObjectsOfType(const std::vector<double>* params = nullptr) const {
        return calcObjectsOfType(classOf<T>(), params);
    }
    Machine* findMachineAtLongTapAtCoords(Point world) const;
    template <class T = Machine>  ///< subclasses count
    std::vector<T*> findIntersectingMachines(const Rect& area, const std::vector<Machine*>& omitted = {}) const;

    // The world's size
    virtual void expandMaxShownRect(std::string_view side, double delta);
    virtual void setMaxShownRect(const Rect& area);
    /// `maxShownRect`, what a larger screen shows around it, and what the player built there before the screen shrank.
    Rect getShownZone() const;
    void setHomeView();
    virtual double getFallDist2ReachWorldEnd(double fromY, bool isGoingDown) const;
    void react2Resize(Point screen);
    void handleMouseWheel(double lines, Point at);

    bool putFirstObjectsHigher(DisplayObject* first, DisplayObject* second);  ///< true: they changed places

    // Hooks of the world classes
    virtual void onMachineSnapped2NewPosition(Machine* machine);
    virtual void onMachineRemoved(Machine*) {}
    virtual bool isAdditionalStaticPinCheckOK(const ConnectorPin*, const Machine*) const { return true; }
    virtual void glueMultipleObjects();  ///< every two seconds: merges machines of one kind, mostly off screen
    virtual void greetNewPlayer() {}     ///< called when the world had no save
    virtual std::string buildRestartMessage() const { return ""; }
    virtual void submitZozaStats() {}

protected:
    virtual void resetTrigContProps();
    virtual void react2GrownWorld();                    ///< the shown zone has changed
    virtual Point getHomeCorner() const { return {}; }  ///< what the home view shows at its upper left
    void glueObjectsInsideAr(const std::vector<Machine*>& like);
    void trimPooledItems();

private:
    Sprite* topLayer() const;
    void relateObjects();  ///< who turns with whom, and onto what things fall
    void beginPlay();      ///< once all objects are in place
    void removeAllObjects();
    void doNormalFrameStep();
    void doLoadingFrameStep();
    void stepMachines(double ingameMoment, double realMoment);
    void stepTracks(double ingameMoment);
    void stepItems(double ingameMoment);
    void resolveAfterCycle();
    void saveObjects(SaveWriter& to, const AnyObjectList& list) const;
    void restoreMainMachines();
    void showChapterCaption() const;

    EffectsController effectsController_;
    Ref<DigInformer> moneyInformer_;
    std::vector<Ref<MechaSystem>> mechSystems_;
    std::vector<Ref<ProcessorOfItems>> objs2ResolveAfterCycle_;
    int objLoopId_ = 0, trcLoopId_ = 0, itmLoopId_ = 0;  // where the next frame resumes each list
    bool isRemovalDue_ = false;
    double turnOfWheel_ = 0;  // from a touchpad, not yet a whole notch
    Interval everySecond_{1};
};

template <class T>
std::vector<T*> World::findIntersectingMachines(const Rect& area, const std::vector<Machine*>& omitted) const {
    std::vector<T*> found;
    for (Machine* machine : objects)
        if (T* one = as<T>(machine); one && one->doesIntersectRect(area) && std::ranges::count(omitted, machine) == 0)
            found.push_back(one);
    return found;
}
