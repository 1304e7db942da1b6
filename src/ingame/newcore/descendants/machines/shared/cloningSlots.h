// Planned slots that come in rows.
#pragma once

#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"

/// When a slot is bought, the next one appears a step farther along the row. It takes more videos to unlock.
class PlannedSlotWithCloning : public PlannedMachineSlot {
public:
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    ArgumentList loadInitialParams2Array() const override;
    void getCloned() override;

private:
    Point cloneDir_;
    int clonedNumber_ = 0;
};

/// Each slot of the row passes a list of alternative kits on to the next.
class PlannedSlotWithCloningAndAlternatives : public PlannedSlotWithCloning {
public:
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    ArgumentList loadInitialParams2Array() const override;

private:
    std::vector<double> alternatives_;
};

/// The row ends after a given number of slots.
class PlannedSlotWithCloningAndLimitedNumber : public PlannedSlotWithCloning {
public:
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    ArgumentList loadInitialParams2Array() const override;
    void getCloned() override;

private:
    int maxCopies2Make_ = 0;
};
