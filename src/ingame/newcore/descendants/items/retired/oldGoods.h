// Goods of worlds that were never opened.
#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/descendants/items/Goods.h"
#include "platform/Image.h"

/// Its type is the stage that it has reached on the belts.
class MoneyFactoryItem : public Goods {
public:
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<Clip> stages_;
    Ref<MultilangTextFieldOld> count_;
};

class VegetableItem : public ItemTransported {
public:
    VegetableItem();

    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override { kinds_->setFrame(objType); }

private:
    Ref<Clip> kinds_;
};
