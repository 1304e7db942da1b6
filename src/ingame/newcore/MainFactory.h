#pragma once

#include "ingame/newcore/basics/Arguments.h"

class AnyObjectList;
class ItemTransported;
class ProcessorOfItems;
class World;

/// The pins that a link occupies, by their numbers on the objects at its ends.
struct EndPins {
    int from = -1, to = -1;
};

/// The only maker of world objects: new ones, items from the pool, and those of a save. Each game screen has one,
/// which fills the world on that screen.
class MainFactory : public Counted {
public:
    void attach2World(World* world);
    World& world() const { return *world_; }

    /// `canBRolledBack`: the player still has to approve the object; callbacks and `onCreated` wait until then.
    BasicGameObject* createObjectOfClass(const ObjectClass* type, Arguments from, bool canBRolledBack = false);
    template <class T>
    T* create(Arguments from, bool canBRolledBack = false) {
        return static_cast<T*>(createObjectOfClass(classOf<T>(), std::move(from), canBRolledBack));
    }

    template <class T>
    T* link(const BasicGameObject* from, const BasicGameObject* to, double coef = 1, EndPins pins = {}) {
        return create<T>({from->arId, to->arId, coef, pins.from, pins.to});
    }
    /// Items leave `from` at the progress `get` and enter `to` at `drop`; -1: where the machine meets the track.
    template <class T>
    T* joint(const BasicGameObject* from, const BasicGameObject* to, double get = 1, double drop = 0,
             EndPins pins = {}) {
        return create<T>({from->arId, from->objCodeId(), to->arId, to->objCodeId(), get, drop, pins.from, pins.to});
    }

    void keepInPool(ItemTransported* item);  ///< reused when the next item of its class is created
    void dropRemovedFromPools();

    /// Part of another object's picture: in no list and in no save.
    using Preparation = std::function<void(BasicGameObject&)>;  // called before its pictures are built
    Ref<BasicGameObject> createDecorativeObject(const ObjectClass* type, Arguments from, Sprite* parent,
                                                const Preparation& prepare = {});

    /// Reads a saved object and appends it to its list. If its class is unknown or belongs in another list, the object
    /// is removed as soon as the world is loaded.
    void loadObjectFromAr(SaveReader& from, ObjectKind kind);

    AnyObjectList& listOf(const ObjectClass* type) const;
    BasicGameObject* getObjectOfId(int number, int classId = -1) const;  ///< without a class: a machine

    /// The next object of exactly this class after the place `after` in its list. Purchases that aren't approved yet
    /// and objects that are about to leave only count if `onlyWorking` is false.
    BasicGameObject* findObjectOfType(const ObjectClass* type, int after = -1,
                                      const std::vector<double>* params = nullptr, bool isLooped = false,
                                      bool onlyWorking = true) const;
    template <class T>
    T* find(int after = -1, const std::vector<double>* params = nullptr) const {
        return static_cast<T*>(findObjectOfType(classOf<T>(), after, params));
    }
    template <class T>
    T* findInTurn(int after) const {  ///< after the last one comes the first
        return static_cast<T*>(findObjectOfType(classOf<T>(), after, nullptr, true));
    }
    template <class T>
    std::vector<T*> findAll() const {
        std::vector<T*> all;
        for (T* one = find<T>(); one; one = find<T>(one->arId)) all.push_back(one);
        return all;
    }

    std::vector<Sprite*> buildLayers4Object(const BasicGameObject& object) const;

    /// Where along a track, from 0 to 1, a joint hands items over to a machine, or receives them from one.
    static double calcGetPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to);
    static double calcDropPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to);

private:
    void show(BasicGameObject& object) const;
    void giveCallbacks(ProcessorOfItems* processor) const;
    ItemTransported* takePooledItem(const ObjectClass* type);

    World* world_ = nullptr;
    std::map<const ObjectClass*, std::vector<Ref<BasicGameObject>>> pools_;
};
