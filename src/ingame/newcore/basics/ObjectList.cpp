/*
 * Keeps each object's `arId` equal to its place in the list when objects are appended or taken
 * out.
 */
#include "ingame/newcore/basics/ObjectList.h"

void AnyObjectList::append(BasicGameObject* object) {
    object->arId = size();
    objects_.push_back(object);
}

std::vector<Ref<BasicGameObject>> AnyObjectList::takeQueued() {
    std::vector<Ref<BasicGameObject>> taken;
    std::erase_if(objects_, [&taken](const Ref<BasicGameObject>& object) {
        if (object->isQueued4Removal) taken.push_back(object);
        return object->isQueued4Removal;
    });
    // Erasing closes the gaps, so the remaining objects are renumbered unless nothing was taken.
    for (int i = 0; i < size() && !taken.empty(); ++i) any(i)->arId = i;
    return taken;
}
