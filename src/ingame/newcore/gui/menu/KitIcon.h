#pragma once

#include "platform/Image.h"

/// The picture of a kit of the catalogue.
class KitIcon : public Clip {
public:
    KitIcon();

    void showKit(int kit) { setFrame(kit); }
    void showAvailability(bool isAvailable);  ///< what is too dear stands in the dark
};
