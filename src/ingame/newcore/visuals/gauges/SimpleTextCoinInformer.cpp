/*
 * Writes the amounts that the base class lets through into a text field, which reads 0 until then.
 */
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"

#include "service/formatting.h"

SimpleTextCoinInformer::SimpleTextCoinInformer(int fontSize, uint32_t color)
    : text_(add(make<MultilangTextFieldOld>(100, "0", fontSize, color))) {}

void SimpleTextCoinInformer::showValAsText(double value) { text_->showText(Routines::showNumberInAAFormat(value)); }
