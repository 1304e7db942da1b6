#include "ingame/newcore/descendants/machines/retired/TestMoneyProducer.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<TestMoneyProducer> testMoneyProducer("TestMoneyProducer");

void TestMoneyProducer::insideInitVisuals() { Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this); }

void TestMoneyProducer::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    world().fixMoneyEarnings(numCyclesBetweenChecks);
}
