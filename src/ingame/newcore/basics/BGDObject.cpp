/*
 * Keeps a background cut to the part of the world that is shown. What it covers is the overlap of
 * that zone with its own largest extent, worked out when it is made or loaded and again when the
 * view expands; each time the pins are fitted anew. The pins belong to an inner machine, which
 * lets them take part in the search for places like those of real machines.
 */
#include "ingame/newcore/basics/BGDObject.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/machines/shared/TmpBgdMachine.h"
#include "service/plane.h"

BGDObject::BGDObject() : tmpPinMachine_(make<TmpBgdMachine>()) {
    // One entry for the background and one for the inner machine, its only distributed sprite:
    // both go to layer 0.
    layersIds = {0, 0};
    distributedSprites = {tmpPinMachine_};
}

BGDObject::~BGDObject() = default;

void BGDObject::setFactory(MainFactory* factory) {
    BasicGameObject::setFactory(factory);
    tmpPinMachine_->setFactory(factory);
}

void BGDObject::initProperties(Arguments& from) {
    BasicGameObject::initProperties(from);
    for (double* edge :
         {&maxExpansionRect.left, &maxExpansionRect.top, &maxExpansionRect.right, &maxExpansionRect.bottom})
        *edge = from.number();
    // This asks the world for its zone, so `setFactory` must have run before.
    fit2World(world().getShownZone());
}

// A load makes the backgrounds after the machines, whose parts in this layer they must not cover.
void BGDObject::distribute2Layers(const std::vector<Sprite*>& layers) {
    BasicGameObject::distribute2Layers(layers);
    if (layers.empty()) return;
    // The base has just added this object to the layer, so the search ends at the object itself at
    // the latest. With children B1, B2, M, this, it stops at M, and the object goes to place 2,
    // behind the other backgrounds and before M.
    int place = 0;
    while (layers[0]->child(place) != this && is<BGDObject>(layers[0]->child(place))) ++place;
    layers[0]->addAt(this, place);
}

void BGDObject::saveProperties(SaveWriter& to) const {
    BasicGameObject::saveProperties(to);
    to.write(maxExpansionRect);
}

void BGDObject::loadProperties(SaveReader& from) {
    BasicGameObject::loadProperties(from);
    maxExpansionRect = from.rect();
    fit2World(world().getShownZone());
}

void BGDObject::fit2World(const Rect& shownWorld) {
    currentExpansionRect = Routines::intersectRects(shownWorld, maxExpansionRect);
    updatePins2FitRect();
}

void BGDObject::react2ScreenViewExpansion(const Rect& shownWorld) {
    // Kept for the art, which is told what was covered before the change.
    const Rect before = currentExpansionRect;
    currentExpansionRect = Routines::intersectRects(shownWorld, maxExpansionRect);
    updateArtWithNewWorldRect(before);
    updatePins2FitRect();
}

void BGDObject::layPins(Point host, const std::vector<Seat>& seats) {
    tmpPinMachine_->clearConnectorPins();
    tmpPinMachine_->changePos(host);
    for (const auto& [type, at, half] : seats)
        tmpPinMachine_->makeConnectorPin(at.x, at.y, type, SHAPE_RECT, half.x, half.y);
}

Rect BGDObject::getBuildingArea() const { return Routines::intersectRects(world().maxShownRect, maxExpansionRect); }

void BGDObject::stretchOverCurrentRect(DisplayObject& picture) const {
    // The picture's place counts from the object: with the rectangle's left edge at 100 and the
    // object at 300, it goes to -200.
    picture.moveTo(Point{currentExpansionRect.left, currentExpansionRect.top} - position());
    picture.setSize(currentExpansionRect.width(), currentExpansionRect.height());
}

void BGDObject::changePos(Point to) {
    const Point shift = to - position();
    BasicGameObject::changePos(to);
    // Both rectangles are in world units and must travel along, or the next fit would cut the
    // background at its old place.
    maxExpansionRect = maxExpansionRect + shift;
    currentExpansionRect = currentExpansionRect + shift;
    // The base moves the inner machine as a plain sprite, without its own `changePos`, so its pins
    // have to be told that their cached places are out of date.
    tmpPinMachine_->makePinsCacheDirty();
}

void BGDObject::pushCompatibleStaticPins2Vec(const std::vector<ConnectorPin*>& moved,
                                             std::vector<ConnectorPin*>& result, const Rect* area) const {
    for (const Ref<ConnectorPin>& pin : tmpPinMachine_->connectionPins())
        if (pin->isCompatibleWithAny(moved) && (!area || pin->doesIntersectRect(*area))) result.push_back(pin);
}
