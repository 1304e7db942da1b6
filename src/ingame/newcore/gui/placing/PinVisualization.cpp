/*
 * Draws the mark of one pin from pictures that are built once, then shown, sized and tinted to
 * suit the pin's shape, as a pooled object serves many pins in turn. setProperties() ties it to a
 * pin and has to come first. After that, animWithTime() drives the blinking, while showOffScreen()
 * fits the mark to the zoom and steers the arrow. back2Pool() lets go of the pin and takes both
 * the mark and its arrow off their parents.
 */
#include "ingame/newcore/gui/placing/PinVisualization.h"

#include "gui/colors.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static constexpr double THINNEST = 30, FROM_EDGE = 30, BIGGEST_DOT = 1.5;
static constexpr double BOLD_UP_TO = 200;             // a wider ring is a broad band, and the paler for it
static constexpr uint32_t PALE_VERDIGRIS = 0xD2F0E0;  // stands out among brass
static constexpr double WIDEST_BOX = 700;             // half an ocean must not flash

PinVisualization::PinVisualization() {
    touchable = false;
    socket_ = Routines::buildImageFromTexture(Assets::ART_PINSOCKET, this);
    add(rim_);
    frame_ = Routines::buildImageFromTexture(Assets::DPW_PIN_RECT, this);
    frame_->setTint(PALE_VERDIGRIS);
    add(shape_);
    shape_->add(circle_);
    // Eight copies of an arc, each turned 45 degrees further, make up a ring.
    for (Sprite* arcs : {rim_.get(), circle_.get()})
        for (int i = 0; i < 8; ++i)
            Routines::buildMCFromTextures(Assets::NEX_PIN_CIRCLEARC, arcs, 0, 0, TOP_LEFT)->setRotation(i * PI / 4);
    box_ = Routines::buildImageFromTexture(Assets::DPW_PIN_RECT, shape_);
    ground_ = Routines::buildImageFromTexture(Assets::ART_GROUNDLIGHT, shape_);
    ground_->setBorder(39);
    dot_ = Routines::buildImageFromTexture(Assets::DPW_PIN_POINT, shape_);

    shape_->setAlpha(.9);
    // Only shape_ blinks. The socket, the rim and the frame are children of the mark itself, so
    // they stay while the colour is gone.
    blinking_->registerDob(shape_, .5);
    blinking_->addAnimNode(.5, {.alpha = .3});
    blinking_->addAnimNode(.8, {.alpha = .3, .visible = false});
}

PinVisualization::~PinVisualization() = default;

void PinVisualization::setProperties(ConnectorPin* pin, Sprite* container, bool isImportant, uint32_t color,
                                     bool needsButton) {
    pin_ = pin;
    (container ? container : pin->host)->add(this);
    // Must follow the adding above, because the parent decides which coordinates are used.
    moveToPin();
    if (color == 0) color = isImportant ? Colors::BRASS : Colors::CHALK;
    ownColor_ = color;
    showShape(color);
    blinking_->startAnimation(ImageModifier::FOREVER);
    needsArrow_ = isImportant && needsButton;
}

void PinVisualization::moveToPin() { moveTo(parent() == pin_->host ? pin_->rel() : pin_->outer()); }

// The dot's tint is the record of the colour now shown, even while the dot is hidden, so asking
// for the same colour again does no work.
void PinVisualization::setColor(uint32_t color) {
    if (color == 0) color = ownColor_;
    if (pin_ && color != dot_->tint()) showShape(color);
}

void PinVisualization::animWithTime(double seconds) {
    blinking_->doAnimStep(seconds);  // so that it stays in step with the others
    if (dot_->tint() == ownColor_) return;
    // While a borrowed colour is shown, this overrules what the animation step has just set.
    shape_->setVisible(true);
    shape_->setAlpha(1);
}

void PinVisualization::showShape(uint32_t color) {
    const PinShape shape = pin_->shape();
    const bool isLine = shape == SHAPE_LINE;
    const Point way = isLine ? pin_->lineVector() : Point{};
    const Point size = isLine ? Point{Routines::getDistBetweenPoints({}, way), 0} : pin_->halfSize() * 2;
    const bool isGround = shape == SHAPE_RECT && size.x > WIDEST_BOX;
    for (const Ref<Image>& image : {dot_, socket_}) image->setVisible(shape == SHAPE_POINT);
    ground_->setVisible(isGround);
    const bool isCircle = shape == SHAPE_CIRCUMFERENCE || shape == SHAPE_SECTOR || shape == SHAPE_CIRCLEINNER;
    for (const Ref<Sprite>& arcs : {circle_, rim_}) arcs->setVisible(isCircle);

    for (const Ref<Image>& image : {dot_, ground_, box_}) image->setTint(color);
    ground_->setWidth(size.x);
    // A line has no width of its own, so it gets the least one: a line along {30, 40} becomes a
    // box of 50 by 30, turned by about 53 degrees round its left end.
    const double length = std::max(size.x, THINNEST), width = std::max(size.y, THINNEST);
    for (const Ref<Image>& box : {box_, frame_}) {
        box->setVisible((shape == SHAPE_RECT && !isGround) || isLine);
        box->setPivot(isLine ? LEFT : CENTER);
        box->setSize(length, width);
        // The border may take at most half of either side, or opposite corners would overlap: a
        // box of 50 by 30 gets 15, not 39.
        box->setBorder(std::min({39., length / 2, width / 2}));
        box->setRotation(std::atan2(way.y, way.x));
    }
    showCircle(*circle_, color);
    showCircle(*rim_, PALE_VERDIGRIS);
}

void PinVisualization::showCircle(Sprite& arcs, uint32_t color) {
    for (int i = 0; i < arcs.count(); ++i) {
        Clip* arc = as<Clip>(arcs.child(i));
        arc->setTint(color);
        Routines::selectCircleImageFrameAndScaleFromRad(arc, pin_->radius(), {20, 40, 80});
        // A ring is opaque up to a radius of 200, and at 400 its opacity is 200 / 400 = .5. The
        // inner maximum keeps a zero radius from dividing.
        arc->setAlpha(std::min(1., BOLD_UP_TO / std::max(1., pin_->radius())));
    }
}

void PinVisualization::buildArrow() {
    arrowButton_ = make<InterfaceButton>(0, "handlerInside");
    arrow_ = Routines::buildImageFromTexture(Assets::NEW_TUTSIDEARROW, arrowButton_);
    // The button outlives its use for one pin, so the handler checks that there is still a pin,
    // and a live one.
    arrowButton_->setOnClickHandler([this](InterfaceButton*) {
        if (pin_ && pin_->isAlive())
            pin_->host->world().visualization->showWorldPointAtScreenCenter(pin_->outer(), true);
    });
}

void PinVisualization::showOffScreen(const VisibleWorld& view) {
    // At zoom .5 the wanted scale of 2 is cut to 1.5, and at zoom 2 it stays at 1.
    const double size = std::clamp(1 / view.zoom(), 1., BIGGEST_DOT);  // the dot must be seen from afar too
    for (const Ref<Image>& image : {dot_, socket_}) image->setScale(size);
    const Rect& visible = view.screenRectWoMenuInWorld;
    const Point pin = pin_->outer(), way = pin - visible.center();
    // The rectangle is in world units, so the margin is divided by the zoom to stay the same on
    // the screen.
    const Point inSight = Routines::keepInsideRect(pin, visible, FROM_EDGE / view.zoom());
    if (ground_->visible()) {  // one line stands for a whole band of water
        const double depth = pin_->halfSize().y;
        // The line follows the view up and down, but no further than half the band's height, so it
        // does not leave the band.
        ground_->setY(std::clamp(inSight.y - pin.y, -depth, depth));
    }
    if (!needsArrow_) return;
    if (pin_->doesIntersectRect(visible)) return hideArrow();
    if (!arrowButton_) buildArrow();
    if (!arrowButton_->parent()) view.getTopLayer()->add(arrowButton_);
    arrowButton_->moveTo(inSight);
    arrowButton_->setScale(1 / view.zoom());
    arrow_->setRotation(std::atan2(way.y, way.x));
    arrow_->setTint(ownColor_);
}

void PinVisualization::hideArrow() {
    if (arrowButton_) arrowButton_->removeFromParent();
}

void PinVisualization::back2Pool() {
    PooledObject::back2Pool();
    removeFromParent();
    // The arrow lies in a layer of the view, not in the mark, so removing the mark does not remove
    // it.
    hideArrow();
    pin_ = nullptr;
}
