/*
 * Draws a kit as a frame of one shared clip, and marks availability by tint alone.
 */
#include "ingame/newcore/gui/menu/KitIcon.h"

#include "ingame/newcore/gui/menu/menuLook.h"
#include "managers/Assets.h"

KitIcon::KitIcon() : Clip(Assets::NEX_PURCHASEICONS) { setPivot(CENTER); }

void KitIcon::showAvailability(bool isAvailable) { setTint(isAvailable ? MenuLook::WHITE : MenuLook::SILHOUETTE); }
