#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"

class Image;
class SimpleTextCoinInformer;

/// Hangs in chains under the first island, and catches the bank's coins. Its plate shows all the player's money.
class IslandChest : public CoinCasher {
public:
    IslandChest();
    ~IslandChest() override;

    void createConnectionPointsAndPins() override;

protected:
    void react2Cashed(const ItemTransported&) override;
    void seldomActualizeInterface() override;
    void insideInitVisuals() override;

private:
    Ref<Image> hoard_;
    Ref<SimpleTextCoinInformer> label_;
    Ref<ImageModifier> dip_;
};
