#pragma once

#include "platform/Image.h"

/// The picture of a kit of the catalogue.
class KitIcon : public Clip {
public:
    KitIcon();

    void showKit(int kit) { setFrame(kit); }
    void showAvailability(bool isAvailable);  ///< a kit that is too dear is shown dark
};
