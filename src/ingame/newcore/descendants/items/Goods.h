#pragma once

#include "ingame/newcore/basics/ItemTransported.h"

/// An item that is worth something: money, gas, coal.
class Goods : public ItemTransported {
public:
    void setTransportedValue(double value) override;  ///< nonsense becomes a small value

protected:
    void showTap() const;
};
