#pragma once

#include "ingame/newcore/basics/Machine.h"

/// The end of the coins' road: what enters it is the player's.
class CoinCasher : public Machine {
public:
    CoinCasher() { canReceiveItemsFromDrop = true; }

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) final;
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

protected:
    virtual void react2Cashed(const ItemTransported& coin) = 0;  ///< the player has its money already
};
