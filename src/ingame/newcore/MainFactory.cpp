/*
 * Makes the objects of a world and finds them again in its lists, one list for each kind of
 * object. Creation, loading and decoration share the same path: make the object, give it its class
 * and this factory, fill in its properties, then build its pictures. Created and loaded objects
 * also enter the world and are appended to their list, while decorative ones are just hung under a
 * parent. Items can skip most of this by coming from a pool. attach2World has to come first, as
 * nearly everything here goes through world().
 */
#include "ingame/newcore/MainFactory.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/World.h"

void MainFactory::attach2World(World* world) {
    world_ = world;
    // The pooled items belong to the former world and must not turn up in the new one.
    pools_.clear();
}

BasicGameObject* MainFactory::createObjectOfClass(const ObjectClass* type, Arguments from, bool canBRolledBack) {
    // A pooled item is still in the world's list, so it gets new properties, looks and layers but
    // is neither entered nor appended again.
    BasicGameObject* object = type->kind == ObjectKind::Item ? takePooledItem(type) : nullptr;
    if (object) {
        object->initProperties(from);
        object->actualizeVisualsFromCurrentPhaseAndState();
        object->distribute2Layers(buildLayers4Object(*object));
        object->setVisible(true);
    } else {
        const Ref<BasicGameObject> fresh = type->make();
        fresh->myClass = type;
        fresh->setFactory(this);
        fresh->initProperties(from);
        fresh->enterWorld(true);
        show(*fresh);
        // An object that show() skipped because it is queued for removal is appended all the same.
        listOf(type).append(fresh);
        object = fresh;
    }
    // Both paths meet here, so a reused item gets fresh times just as a new one does.
    object->setCreatedAndCurrentMoment(world().getCorrespondingIngameTime());
    object->setCreatedAndCurrentRealTimeMoment(world().getRealTime());
    object->canBRolledBack = canBRolledBack;
    if (ProcessorOfItems* processor = as<ProcessorOfItems>(object)) {
        // The callbacks are handed over first, so that they are in place when the start callback
        // runs.
        giveCallbacks(processor);
        if (!canBRolledBack) processor->performStartWorldCallback();
    }
    if (!canBRolledBack) object->onCreated();
    return object;
}

// A link that lacks an end is already queued for removal, and has nothing to show.
void MainFactory::show(BasicGameObject& object) const {
    if (object.isQueued4Removal) return;
    object.initVisuals();
    object.distribute2Layers(buildLayers4Object(object));
}

void MainFactory::giveCallbacks(ProcessorOfItems* processor) const {
    // Callbacks are looked up by class, so myClass must be set before this is called.
    processor->specificWorldObjectCreationCallback = world().callBacksCreations4Machines.find(processor->myClass);
    processor->specificWorldCycleCompletionCallback = world().callBacksCompletions4Machines.find(processor->myClass);
}

void MainFactory::keepInPool(ItemTransported* item) { pools_[item->myClass].push_back(item); }

void MainFactory::dropRemovedFromPools() {
    // Without this, the pool's references would keep removed items alive until takePooledItem
    // happened to reach them.
    for (auto& [type, pool] : pools_) std::erase_if(pool, [](const auto& item) { return item->isQueued4Removal; });
}

ItemTransported* MainFactory::takePooledItem(const ObjectClass* type) {
    // Entries may have gone out of date since they were pooled. Those that have left the world,
    // await removal or are no longer marked as pooled are dropped on the way, and the search ends
    // with the first usable item or an empty pool.
    for (auto& pool = pools_[type]; !pool.empty();) {
        const Ref<ItemTransported> item = static_cast<ItemTransported*>(pool.back().get());
        pool.pop_back();
        const bool isStillInWorld = world().items.find(item->arId) == item && !item->isQueued4Removal;
        if (isStillInWorld && item->isInPool) return item;
    }
    return nullptr;
}

Ref<BasicGameObject> MainFactory::createDecorativeObject(const ObjectClass* type, Arguments from, Sprite* parent,
                                                         const Preparation& prepare) {
    const Ref<BasicGameObject> object = type->make();
    object->myClass = type;
    object->setFactory(this);
    object->initProperties(from);
    // Runs after initProperties, so it can replace what that has set.
    if (prepare) prepare(*object);
    object->initVisuals();
    object->BasicGameObject::distribute2Layers({parent});  // the override of items waits for their first fall
    object->touchable = false;                             // a tap on it is meant for its machine
    return object;
}

/// Keeps the place of an object whose class is unknown, as saves refer to objects by their places.
static Ref<BasicGameObject> makeStandIn(ObjectKind kind) {
    switch (kind) {
        case ObjectKind::Machine: return make<Machine>();
        case ObjectKind::Item: return make<ItemTransported>();
        case ObjectKind::Track: return make<Mover>();
        case ObjectKind::Connection: return make<Connection>();
        case ObjectKind::Joint: return make<Joint>();
        default: return make<BGDObject>();
    }
}

void MainFactory::loadObjectFromAr(SaveReader& from, ObjectKind kind) {
    from.skip(1);  // its old place, which is also the new one
    const ObjectClass* type = ObjectClass::find(from.whole());
    // A class of another kind counts as unknown: the object would land in the list of `kind`,
    // while listOf looks for it in the list of its class.
    const bool isKnown = type && type->kind == kind;
    const Ref<BasicGameObject> object = isKnown ? type->make() : makeStandIn(kind);
    object->setFactory(this);
    if (isKnown) {
        object->myClass = type;
        if (ProcessorOfItems* processor = as<ProcessorOfItems>(object)) giveCallbacks(processor);
        object->loadProperties(from);
        object->enterWorld(false);
        show(*object);
        object->setCreatedAndCurrentRealTimeMoment(world().getRealTime());
    } else {
        object->prepare4Removal();
    }
    world().allVectors[size_t(kind)]->append(object);
}

AnyObjectList& MainFactory::listOf(const ObjectClass* type) const { return *world().allVectors[size_t(type->kind)]; }

BasicGameObject* MainFactory::getObjectOfId(int number, int classId) const {
    const ObjectClass* type = ObjectClass::find(classId);
    // A negative classId means that no class was given, and the number is looked up among
    // world().objects. Any other id without a class yields null.
    if (!type) return classId < 0 ? world().objects.find(number) : nullptr;
    const AnyObjectList& list = listOf(type);
    // Classes of one kind share a list, so the object at this place may be of another class; then
    // the result is null.
    return number >= 0 && number < list.size() && list.any(number)->myClass == type ? list.any(number) : nullptr;
}

BasicGameObject* MainFactory::findObjectOfType(const ObjectClass* type, int after, const std::vector<double>* params,
                                               bool isLooped, bool onlyWorking) const {
    if (!type) return nullptr;
    const AnyObjectList& list = listOf(type);
    // In a list of five with `after` at 1, this visits places 2, 3 and 4, or, if looped, 2, 3, 4,
    // 0 and 1, so the starting object itself comes last. With `after` at -1, an empty list gives
    // no steps, and the remainder below never divides by zero.
    const int number = isLooped ? list.size() : list.size() - after - 1;
    for (int i = 1; i <= number; ++i) {
        BasicGameObject* object = list.any((after + i) % list.size());
        if (object->myClass == type && (!onlyWorking || !(object->canBRolledBack || object->isQueued4Removal)) &&
            (!params || object->hasActualParams(*params)))
            return object;
    }
    return nullptr;
}

std::vector<Sprite*> MainFactory::buildLayers4Object(const BasicGameObject& object) const {
    std::vector<Sprite*> layers;
    for (int id : object.layersIds) layers.push_back(world().visualization->getLayerOfId(id));
    return layers;
}

/// Where along a track something lies, by x alone; nothing beyond its ends.
static std::optional<double> shareOfTrack(const Mover* track, double x) {
    // On a track from x = 100 to 300, something at 150 lies at .25. On one from 300 to 100 both
    // differences are negative, and it lies at .75. A vertical track has no width and gets -1,
    // which counts as beyond the ends.
    const double width = track->ptEnd.x - track->ptStart.x;
    const double share = width != 0 ? (x - track->ptStart.x) / width : -1;
    return share >= 0 && share <= 1 ? std::optional(share) : std::nullopt;
}

// Uses the point where the machine takes items in. The result is 0 if the two aren't a track and a
// machine, in this order, or if the point lies beyond the track.
double MainFactory::calcGetPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to) {
    const Mover* track = as<const Mover>(from);
    const Machine* machine = as<const Machine>(to);
    return track && machine ? shareOfTrack(track, machine->x() + machine->inPoint.x).value_or(0) : 0;
}

// The reverse case, from a machine's outPoint onto a track, with 1 as the fallback.
double MainFactory::calcDropPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to) {
    const Machine* machine = as<const Machine>(from);
    const Mover* track = as<const Mover>(to);
    return track && machine ? shareOfTrack(track, machine->x() + machine->outPoint.x).value_or(1) : 1;
}
