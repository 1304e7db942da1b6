/*
 * Keeps the buttons over a machine in line with what it offers. showOffers compares the new flags
 * with those the ring was built from, and rebuilds the ring only if they differ; step then moves
 * the whole to the machine and animates it. The ring lives in a sprite of its own, so its buttons
 * hop together while the level button stays still.
 */
#include "ingame/newcore/gui/SomethingNewInformer.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "service/chance.h"
#include "service/plane.h"

namespace {
// The order of the rows is the order of the buttons round the ring.
constexpr struct Offer {
    MachineAction flag;
    int icon;
    std::string_view subCode;
} OFFERS[] = {
    {UPGRADE, 23, "upgrade"},
    {BOOST, 24, "boost"},
    {UPGRADE_WITH_ADS, 25, "upgradeWithAds"},
    {BOOST_WITH_ADS, 26, "boostWithAds"},
    {QUICK_SELECT, 29, "quickSelect"},
    {PURCHASE_FROM_PLAN, 30, "purchFromPlan"},
    {INFORM_OF_PLAN, 31, "informOfPurchPlan"},
};
constexpr std::string_view CODE = "momentaryMachineButton", LEVEL_CODE = "newUpgradePanel";
constexpr int AFFORDABLE_ICON = 40, TOO_DEAR_ICON = 41;
constexpr double ALPHA = .8, TOO_DEAR_ALPHA = .5;
constexpr double HOPS_FROM_ZOOM = .45;
}  // namespace

SomethingNewInformer::SomethingNewInformer(Machine& machine) : associatedMachine(&machine) {
    add(btnsSprite_);
    if (machine.isNewUpgradeSystem) levelButton_ = addButton(*this, TOO_DEAR_ICON, LEVEL_CODE);
    hops_.registerDob(btnsSprite_, Routines::randomNumberFromToIncl(30, 35));
    // Seven nodes from .5 to .56 with y going 0, -20, 0, -20, 0, -20, 0: three quick hops that end
    // where they began.
    for (int node = 0; node <= 6; ++node) hops_.addAnimNode(.5 + .01 * node, {.y = node % 2 * -20.});
    hops_.startAnimation(ImageModifier::FOREVER);
}

// Something else may still hold the buttons, so they lose their marks and hints before the ring
// goes.
SomethingNewInformer::~SomethingNewInformer() { buildRing(0); }

Ref<InterfaceButton> SomethingNewInformer::addButton(Sprite& parent, int icon, std::string_view subCode) {
    const Ref<InterfaceButton> button = parent.add(make<InterfaceButton>(icon, std::string(CODE)));
    button->subTxtCode = subCode;
    // Must follow the sub-code, by which the actor that writes the hint is chosen.
    button->setAssociatedMachine(associatedMachine);
    button->setAlpha(ALPHA);
    return button;
}

void SomethingNewInformer::showOffers(uint32_t flags) {
    // Equal flags keep the buttons, and with them a first tap that waits for its confirmation.
    if (flags != btnsFlags_)
        buildRing(flags);
    else
        for (const Ref<InterfaceButton>& button : btns_) button->setAssociatedMachine(associatedMachine);  // new prices
    if (!levelButton_) return;
    const bool isAffordable = associatedMachine->hasMoney4NextUpgrade();
    levelButton_->setVisible(!associatedMachine->hasSomething2DefineBeforeItCanWork);
    // Only the icon changes; false spares the caption.
    levelButton_->setNewProperties(isAffordable ? AFFORDABLE_ICON : TOO_DEAR_ICON, CODE, 0, false);
    levelButton_->setAlpha(isAffordable ? ALPHA : TOO_DEAR_ALPHA);
    levelButton_->showText(std::to_string(associatedMachine->upgradeLevel));
}

// Makes all buttons anew, as a first tap on one offer must not confirm another.
void SomethingNewInformer::buildRing(uint32_t flags) {
    // Empties btns_ before the loop below, which takes its size as the number of places already
    // filled.
    for (const Ref<InterfaceButton>& button : std::exchange(btns_, {})) button->setUntouchedState();
    btnsSprite_->removeAll();
    btnsFlags_ = flags;
    const int count = std::popcount(flags);
    // A single button sits in the middle; two get a radius of 35, six get 60.
    radius_ = count > 1 ? 35 + 25 * (count - 2) / 4. : 0;
    for (const auto& [flag, icon, subCode] : OFFERS) {
        if (!(flags & flag)) continue;
        // Starts at the left and shares the full turn evenly: four buttons stand a quarter turn
        // apart. The count includes every set bit, so a flag without a row in OFFERS would leave a
        // gap.
        const Point place = Routines::rotatePointByAngle({-radius_, 0}, 2 * PI * double(btns_.size()) / count);
        InterfaceButton& button = *btns_.emplace_back(addButton(*btnsSprite_, icon, subCode));
        button.moveTo(place);
        button.requiresDoubleClick = true;
    }
}

void SomethingNewInformer::step(double seconds) {
    bool isBeingRead = false;
    for (const Ref<InterfaceButton>& button : btns_) {
        isBeingRead |= button->isWaiting4Confirmation();
        button->setAlpha(button->isWaiting4Confirmation() ? 1 : ALPHA);
    }
    // A button with its hint open must not be covered by neighbours. The check avoids adding it
    // anew at each step.
    if (isBeingRead && parent()->children().back() != this) parent()->add(this);
    // The ring rests while a hint is being read, and also when the world is zoomed out below .45.
    if (!isBeingRead && !btns_.empty() && associatedMachine->world().visualization->zoom() >= HOPS_FROM_ZOOM)
        hops_.doAnimStep(seconds);
    moveTo(associatedMachine->position() + associatedMachine->point4MomentaryButtons + antiStackCorrection);
}

// Two buttons reach 35 + 36 = 71; an empty ring still gives 36, the room of one button.
double SomethingNewInformer::getReach() const { return radius_ + InterfaceButton::RADIUS; }

InterfaceButton* SomethingNewInformer::findButtonWithSubCode(std::string_view subCode) const {
    if (subCode == LEVEL_CODE) return levelButton_;
    for (const Ref<InterfaceButton>& button : btns_)
        if (button->subTxtCode == subCode) return button;
    // Also reached when the ring does not offer this now.
    return nullptr;
}
