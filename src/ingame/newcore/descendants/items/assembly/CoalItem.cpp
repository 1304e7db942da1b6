/*
 * Registers the lump of coal and draws it as a single picture, with no mouse handling set up here.
 */
#include "ingame/newcore/descendants/items/assembly/CoalItem.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<CoalItem> coalItem("CoalItem");

void CoalItem::initVisuals() { Routines::buildImageFromTexture(Assets::NEW_ITEM_COAL, this); }
