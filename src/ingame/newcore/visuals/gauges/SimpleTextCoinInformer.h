/*
 * Supplies the writing for the base class, which decides when an amount appears and calls
 * showValAsText for it.
 */
#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/visuals/gauges/CoinInformer.h"

/// An amount in plain writing.
class SimpleTextCoinInformer : public CoinInformer {
public:
    explicit SimpleTextCoinInformer(int fontSize = 24, uint32_t color = 0x7D4D1F);

private:
    void showValAsText(double value) override;

    Ref<MultilangTextFieldOld> text_;
};
