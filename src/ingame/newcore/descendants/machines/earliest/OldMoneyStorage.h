#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinCasher.h"

class SegmentedTableau;

/// The crate that the earliest edition's coins roll into. Its counter shows all the player's money.
class OldMoneyStorage : public CoinCasher {
public:
    OldMoneyStorage();
    ~OldMoneyStorage() override;

protected:
    void react2Cashed(const ItemTransported&) override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    Ref<SegmentedTableau> tableau_;
    Ref<ImageModifier> gulp_;
};
