/*
 * Reports finger moves through a copied callback, and shows a tap's look for 200 milliseconds.
 */
#include "gui/buttons/BasicButton.h"

void BasicButton::performOnMoveFunction(Point screen) {
    if (const auto function = moveFunction) function(this, screen);
}

void BasicButton::animDownAndUp() {
    setDownState();
    upTimer_.restart();
}
