#pragma once

#include "ingame/newcore/basics/Arguments.h"

class AnyObjectList;
class ItemTransported;
class ProcessorOfItems;
class World;

/// The only maker of world objects: new ones, items from the pool, and those of a save. Each game screen has one; the
/// world that it shows is the one that it fills.
class MainFactory : public Counted {
public:
    void attach2World(World* world) { world_ = world; }
    World& world() const { return *world_; }

    /// `canBRolledBack`: the player still has to approve it; nothing is told of it until then.
    BasicGameObject* createObjectOfClass(const ObjectClass* type, Arguments from, bool canBRolledBack = false);
    template <class T>
    T* create(Arguments from, bool canBRolledBack = false) {
        return static_cast<T*>(createObjectOfClass(classOf<T>(), std::move(from), canBRolledBack));
    }

    /// Part of another object's picture: in no list and in no save.
    Ref<BasicGameObject> createDecorativeObject(const ObjectClass* type, Arguments from, Sprite* parent);

    /// An object of a save, appended to its list. One of a class that is unknown, or belongs elsewhere, leaves the world as
    /// soon as that is loaded.
    void loadObjectFromAr(SaveReader& from, ObjectKind kind);

    AnyObjectList& listOf(const ObjectClass* type) const;
    BasicGameObject* getObjectOfId(int number, int classId = -1) const;  ///< without a class: a machine

    /// The next object of exactly this class after a place in its list. Ghosts of purchases and whatever is about to
    /// leave do not count, unless `onlyWorking` is false.
    BasicGameObject* findObjectOfType(const ObjectClass* type, int after = -1,
                                      const std::vector<double>* params = nullptr, bool isLooped = false,
                                      bool onlyWorking = true) const;
    template <class T>
    T* find(int after = -1, const std::vector<double>* params = nullptr) const {
        return static_cast<T*>(findObjectOfType(classOf<T>(), after, params));
    }

    std::vector<Sprite*> buildLayers4Object(const BasicGameObject& object) const;

    /// Where along a track a joint takes items off towards a machine, or puts them on from one.
    static double calcGetPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to);
    static double calcDropPercentageFromTo(const ProcessorOfItems* from, const ProcessorOfItems* to);

private:
    void show(BasicGameObject& object) const;
    void giveCallbacks(ProcessorOfItems* processor) const;
    ItemTransported* findPooledItem(const ObjectClass* type) const;

    World* world_ = nullptr;
};
