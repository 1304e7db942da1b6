// Links by which a machine reaches a container. They act only when it calls them.
#pragma once

#include "ingame/newcore/basics/Connection.h"

class ResourceLink : public LinkWith<DECORATIVE | UNDRAWN> {
public:
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

private:
    int resourceTypeId_ = 0;
};

/// From a deposit or a cavern to the mine or the drill that empties it.
class ResourceSucker : public ResourceLink {
public:
    double suckValOfRes(double amount);  ///< returns what it got: no more than there is
    double getObFromResourcesVal() const;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
};

/// From a drill to the cavern that it fills.
class ResourceBringer : public ResourceLink {
public:
    void giveCoinValUp(double amount);

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
};
