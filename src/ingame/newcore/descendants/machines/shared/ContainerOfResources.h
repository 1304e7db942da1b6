#pragma once

#include "ingame/newcore/basics/Machine.h"

/// Holds an amount of ore for the machines that take it. Made from: x, y, the ore's type, the amount.
class ContainerOfResources : public Machine {
public:
    ContainerOfResources() { omitStateChangeFunction = true; }

    double storedResources = 0;
    double maxStored = 1;  ///< what it held at first
    int oreType = 0;

    double take(double wanted);  ///< returns how much it got
    void give(double amount);

    std::string getLocalizedExplanation() const override { return ""; }
    bool isSellable() const override { return false; }

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    virtual void react2Empty() {}  ///< after every take that leaves nothing
    virtual void showSizeChange() {}
};

/// The machine at the far end of a cableway or an elevator.
class ResourceConsumer : public Machine {
public:
    virtual void receiveResource(double amount, int oreType) = 0;
    virtual void react2SpentSource() {}  ///< an elevator has lifted the last of its deposit
};
