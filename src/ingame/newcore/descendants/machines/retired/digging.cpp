/*
 * Turns taps into growth for two machines, a pit that deepens and a shaft that lengthens. A tap on
 * the pit adds depth, counts the dig, may throw a vegetable item towards a linked pile and then
 * redraws the hole. A tap on the shaft raises the target length at once, while the drawn length
 * follows over later visual updates. Depth, dig count and target length are saved; the drawn state
 * is rebuilt from them when the visuals are made.
 */
#include "ingame/newcore/descendants/machines/retired/digging.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/items/retired/oldGoods.h"
#include "ingame/newcore/descendants/machines/retired/market.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/formatting.h"
#include "service/numbers.h"

static const Registered<DiggedPit> diggedPit("DiggedPit");
static const Registered<SideShaft> sideShaft("SideShaft");

// ---- the pit -------------------------------------------------------------------------------------------------------

void DiggedPit::saveProperties(SaveWriter& to) const {
    // loadProperties reads these values back in the same order: depth, number of digs, level. A
    // change to one method needs the same change in the other.
    Machine::saveProperties(to);
    for (double cell : {currentDepth, numTimesDepthInc, double(developedLevel_)}) to.write(cell);
}

void DiggedPit::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    currentDepth = from.amount();
    numTimesDepthInc = from.number();
    developedLevel_ = from.whole();
}

void DiggedPit::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    for (int side : {-1, 1}) makeSeatPin({150. * side, 0}, CONN_JUSTPOSITION, TYPE_ACCEPTOR, side);
}

bool DiggedPit::reaction2MouseDown() {
    incDepthNumTimes(1);
    return false;
}

void DiggedPit::incDepthNumTimes(double digs) {
    // A dig at depth 0 adds 1, at depth 5 only 0.5. Several digs are added in one go with the mean
    // of the first step and an estimated last one: 10 digs from depth 0 use 1 and 1/3, which gives
    // about 6.67.
    const auto stepAt = [](double depth) { return 1 / (1 + .2 * depth); };
    const double first = stepAt(currentDepth), last = digs > 1 ? stepAt(currentDepth + first * digs) : first;
    currentDepth += digs * (first + last) / 2;
    // The count must rise before throwVegetables runs, since that method tests for the fifth dig
    // by the new total.
    numTimesDepthInc += digs;
    throwVegetables(std::trunc(digs));
    showDepth();
    for (int animation : {0, 1}) runAnimId(animation, 1);
}

void DiggedPit::throwVegetables(double digs) {
    // The fraction is settled by chance, so the average stays right: 7 digs that bring the total
    // to 12 expect 1.4 vegetables, which gives 1, or 2 in 40% of cases.
    const double expected = digs * (numTimesDepthInc == 5 ? 1 : numTimesDepthInc > 5 ? .2 : 0);
    const double number = std::floor(expected) + (Chance::next() < std::fmod(expected, 1));
    if (number <= 0) return;
    const int kind = int(VegetablePile::NUM_KINDS * Chance::next());
    // The link may be absent or lead to something other than a pile; the item then lands at a
    // fixed point to the right of the pit.
    const Connection* link = findOutgoingConnectionOfType<OuterBuildingOfPit>();
    const VegetablePile* pile = link ? as<VegetablePile>(link->obTo) : nullptr;
    myFactory->create<VegetableItem>({x(), y() + 150, number, 1, kind})
        ->startParabolicFall(pile ? pile->loadPoint2DropVegetable(kind) : position() + Point{450, -20}, 300, 1);
}

void DiggedPit::insideInitVisuals() {
    Sprite* ground = add(make<Sprite>());
    hole_ = showPicture("TEX_DIG_PIT", ground, {}, TOP_CENTER);
    addGesture(showPicture("TEX_DEPTH_MARKER", this, {0, -10}, BOTTOM_CENTER), .5, {{.3, {.y = 10}}});
    addGesture(ground, .5, {{.3, {.scaleX = 1.05, .scaleY = 1.1}}});
    depthText_ = add(make<ShadowedTextFieldOld>(100, "", 24), {0, -80});
    showDepth();
}

void DiggedPit::showDepth() {
    // Depth 0 still shows a tenth of the picture, and depth 50 gives a scale of 0.55.
    hole_->setScaleY(Routines::getValFromPartiallyLinearFunction(currentDepth, {{0, .1}, {100, 1}}));
    depthText_->showText(Routines::showNumberInAAFormat(currentDepth));
    initBorderRect();
}

// ---- the shaft -----------------------------------------------------------------------------------------------------

void SideShaft::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(currentLength);
}

void SideShaft::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    currentLength = from.number();
}

bool SideShaft::reaction2MouseDown() {
    currentLength += 100;
    animLengthExpansion();
    return false;
}

// A tap during the growth sets the speed anew from what is still to be shown: with 150 drawn and a
// new target of 300 it becomes 150.
void SideShaft::animLengthExpansion() { speed_ = currentLength - shownLength_; }  // the picture catches up in a second

void SideShaft::insideInitVisuals() {
    showPicture("TEX_W009_SIDESHAFT_ENTRANCE", this, {39, 0});
    body_ = showPicture("TEX_W009_SIDESHAFT_BODY", this, {97, 0}, LEFT);
    Sprite* end = add(make<Sprite>());
    showPicture("TEX_W009_SIDESHAFT_END", end, {98, 0}, LEFT);
    showPicture("TEX_W009_SIDESHAFT_STONES", end, {180, 12});
    showPicture("TEX_W009_SIDESHAFT_ENTRYCOVER", this, {25, 0});
    end_ = end;
    showLength(currentLength);
}

void SideShaft::showLength(double length) {
    shownLength_ = length;
    // The 6 extra units tuck the body under the end piece: at length 100 the body reaches from 97
    // to 203, while the end starts at 198.
    body_->setWidth(length + 6);
    end_->setX(length);
    initBorderRect();
}

void SideShaft::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    if (shownLength_ < currentLength)
        showLength(std::min(currentLength, shownLength_ + speed_ * std::abs(realTimePassedSinceLastCheck)));
}
