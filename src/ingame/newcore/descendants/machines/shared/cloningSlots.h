// Planned slots that come in rows.
#pragma once

#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"

/// When it is bought, the next one appears a step farther. That one needs more videos.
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

/// Hands a list of other kits down its row.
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

/// Its row has an end.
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
