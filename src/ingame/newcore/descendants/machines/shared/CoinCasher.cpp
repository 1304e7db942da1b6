/*
 * Lets in only items that are money, books the carried value of each as earnings, and leaves the
 * visible response to the subclass through `react2Cashed`.
 */
#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/World.h"

bool CoinCasher::canTakeMovedObjectFromDrop(const ItemTransported* item) const { return item->isMoney(); }

void CoinCasher::receiveEnteringItem(ItemTransported* item, bool) {
    world().fixMoneyEarnings(item->transportedValue());
    consumeItem(item);
    react2Cashed(*item);
}

std::string CoinCasher::buildInfoTextString() const { return sayAmount("Money stored: ", world().money); }
