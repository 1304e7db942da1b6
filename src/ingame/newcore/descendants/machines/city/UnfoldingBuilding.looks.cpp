// How a building comes into being. All of it follows from the share that is unfolded, so it is the same after a load.
#include "ingame/newcore/descendants/machines/city/UnfoldingBuilding.h"
#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/descendants/connectors/city/unfoldingLinks.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"
#include "service/formatting.h"

// The distributed sprite has to exist before the pieces, as buildGround draws on it. The sign is
// added after the border has been measured, so it does not widen it.
void UnfoldingBuilding::insideInitVisuals() {
    addDistributedSprite();
    buildPieces();
    initBorderRect();  // while it is whole

    sign_ = add(make<Sprite>(), {0, 12});
    sign_->setVisible(false);
    const Ref<Image> plate = Routines::buildImageFromTexture(Assets::NEW_BUTTONHINTBASE, sign_);  // walls are pale
    plate->setBorder(14);
    plate->setSize(104, 42);
    percentage_ = sign_->add(make<MultilangTextFieldOld>(100, "0%", 24, Colors::CHALK), {0, -8});
}

void UnfoldingBuilding::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    // Cancels the mirroring of the building, so that the percentage stays readable: -1 times -1 is
    // 1.
    sign_->setScaleX(objScaleX);
}

Image* UnfoldingBuilding::buildPiece(Texture* picture, Point foot, const Arrival& arrival) {
    constexpr double BELOW_FOOT = 6;  // every picture has this much outline there
    Image* piece = Routines::buildImageFromTexture(picture, this, foot.x, foot.y).get();
    // The pivot is at the foot, so a piece that changes its height grows out of the ground. A
    // picture of 80 by 106 gets its pivot at 40, 100.
    piece->setPivot(piece->width() / 2, piece->height() - BELOW_FOOT);
    letArrive(piece, arrival);
    return piece;
}

Image* UnfoldingBuilding::buildFitting(Texture* picture, Point middle, const Arrival& arrival, double scale) {
    Image* piece = Routines::buildImageFromTexture(picture, this, middle.x, middle.y).get();
    // Must come before letArrive, which takes the present scale as the finished one.
    piece->setScale(scale);
    letArrive(piece, arrival);
    return piece;
}

// Poses are relative to how the piece looks at this moment, so its position and scale must be
// final before the call. Without poses it gets no modifier and is in sight from the start.
void UnfoldingBuilding::letArrive(DisplayObject* piece, const Arrival& arrival) {
    if (arrival.empty()) return;
    const auto look = [piece](const Pose& pose, bool isSeen) {
        return DobViewSnapshot{.x = piece->x() + pose.shift.x,
                               .y = piece->y() + pose.shift.y,
                               .scaleX = piece->scaleX() * pose.scale.x,
                               .scaleY = piece->scaleY() * pose.scale.y,
                               .visible = isSeen};
    };
    ImageModifier& way = *arriving_.emplace_back(make<ImageModifier>());
    way.registerDob(piece, 1);
    // An extra node at 0 holds the first pose unseen, until the share of that pose is reached.
    way.addAnimNode(0, look(arrival.front(), false));
    for (const Pose& pose : arrival) way.addAnimNode(pose.share, look(pose, true));
}

// The backdrop is added first, so that the door lies over it. Each part is scaled before it is
// given its arrival.
void UnfoldingBuilding::buildCoinDoor(Point gaugeFoot) {
    const Point outlet = mirrored(outPoint);
    buildFitting(Assets::ART_ROUNDDOORBGD, outlet, swells(.9));
    coinGauge_ = add(make<WaterInformer>(), gaugeFoot, .72);
    letArrive(coinGauge_, swells(.9));
    door_ = add(make<RoundDoor>(outlet.x, outlet.y));
    door_->setScale(.44);
    door_->tintClaws(0xFFD484);
    letArrive(door_, swells(.9));
}

Sprite* UnfoldingBuilding::buildGround() {
    Routines::buildImageFromTexture(Assets::ART_GROUND_SHADE, distributedSprites[0], 0, 40)->setScale(4);
    return distributedSprites[0];
}

void UnfoldingBuilding::showUnfolding() {
    // The stored share starts at -1, which no building has, so the first call always poses the
    // pieces.
    const double share = getUnfoldedShare(), before = std::exchange(shownShare_, share);
    isMovingInAnimation = isInUnfoldingPhase;  // its cogs may be in sight when it is not
    sign_->setVisible(isInUnfoldingPhase);
    for (const Connection* link : outgoingConnections())
        if (const UnfoldingChildConn* child = as<const UnfoldingChildConn>(link)) {
            // A child that starts at .4 has half its size at .7: .3 of the remaining .6. Before
            // its start it is hidden.
            const double start = child->phiLambda2StartUnfold(), size = Routines::shareOf(share - start, 1 - start);
            link->obTo->setVisible(size > 0);
            link->obTo->setScale(size * link->obTo->objScaleX, size);
        }
    // Tenths of a percent: .456 becomes 456 and is shown as 45.6. The text is only set again when
    // this number or the language changes.
    const std::pair percentage(int(1000 * share), GameLanguage::gameLanguageId);
    if (std::exchange(shownPercentage_, percentage) != percentage)
        percentage_->showText(say("_0_%", {Routines::showNumberWithDecimals(percentage.first / 10., 1)}));
    // Children and text are handled before this exit, since a link or the language can change
    // while the share stands still.
    if (share == before) return;

    for (const Ref<ImageModifier>& way : arriving_) way->setLambdaDirectly(share);
    // The line above has just set the finished look, so the modifiers are no longer needed.
    if (!isInUnfoldingPhase) arriving_.clear();
}

void UnfoldingBuilding::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // The flag is still set in the first frame after the unfolding ends. That last call hides the
    // sign, finishes the pieces and clears the flag.
    if (isMovingInAnimation) showUnfolding();
    if (!door_) return;
    door_->makeStep();
    coinGauge_->showValue(isInUnfoldingPhase ? 0 : coins_.getReadiness(), 1);
}
