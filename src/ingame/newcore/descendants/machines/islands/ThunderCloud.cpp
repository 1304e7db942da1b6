#include "ingame/newcore/descendants/machines/islands/ThunderCloud.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ThunderCloud> thunderCloud("ThunderCloud");

static const UpgradeRule ELECTRICITY_OUTPUT{
    .paramName = "Electricity output",
    .paramExpl = "Electricity output",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double value, int, int) { return value + 5; },
};

ThunderCloud::ThunderCloud() : paramElectricityOutput(*this, ELECTRICITY_OUTPUT) {
    ownOmega = 1;
    eftRect = Rect::at(-150, -110, 300, 220);
    initLongTapController(eftRect);
    isNewUpgradeSystem = true;
}

void ThunderCloud::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    ConnectorPin* field = makeOneConnectionPin(0, 0, CONN_TUNDERCLOUD, TYPE_DONOR, 1);
    field->setShapeParams(SHAPE_CIRCLEINNER, 650);
    field->canCreateMultipleConnectionsAtMovement = true;
}

void ThunderCloud::insideInitVisuals() {
    constexpr double BELLY = 10;
    ImageModifier* flash = createModifier4Dob(
        Routines::buildImageFromTexture(Assets::ART_CLOUDBOLT, this, 20, BELLY, TOP_CENTER).get(), 4);
    for (auto [lambda, length] : {std::pair{.7, .9}, {.73, .3}, {.86, .3}, {.88, 1.15}, {.9, .8}, {.92, 1.1}})
        flash->addAnimNode(lambda, {.x = 20, .y = BELLY, .scaleY = length, .alpha = std::min(1., 2 * length - .6)});
    flash->startAnimation(ImageModifier::FOREVER, 4 * Chance::next());

    addLoop(Routines::buildImageFromTexture(Assets::ART_CLOUD, this), 5,
            {{.5, {.y = -4, .scaleX = 1.04, .scaleY = .97}}}, 5 * Chance::next());
}
