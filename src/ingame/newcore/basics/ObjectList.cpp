#include "ingame/newcore/basics/ObjectList.h"

bool AnyObjectList::holds(const BasicGameObject* object) const {
    return object && object->arId >= 0 && object->arId < size() && any(object->arId) == object;
}

void AnyObjectList::append(BasicGameObject* object) {
    object->arId = size();
    objects_.push_back(object);
}

void AnyObjectList::remove(const BasicGameObject* object) {
    if (!holds(object)) return;
    const int place = object->arId;
    objects_.erase(objects_.begin() + place);
    renumber(place);
}

void AnyObjectList::renumber(int from) {
    for (int i = from; i < size(); ++i) any(i)->arId = i;
}
