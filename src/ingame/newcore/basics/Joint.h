#pragma once

#include "ingame/newcore/basics/Link.h"

class ItemTransported;

/// A passage for items: they leave its source at one progress and enter its target at another. It acts when an item
/// reaches it.
class Joint : public Link {
public:
    ~Joint() override { disconnect(); }

    double percentage2Get = 1;   ///< where items leave the source
    double percentage2Drop = 0;  ///< where they enter the target

    virtual void handleItemTransition(ItemTransported* item);

    /// When the target cannot take the item: the first joint beyond it that can pass the item on.
    Joint* findNextJointWhichCanPassObject(const ItemTransported* item);

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    void enterListsOfEnds(bool isFirstTime) override;
    void leaveListsOfEnds() override;
};
