#pragma once

#include <set>

#include "ingame/newcore/basics/Link.h"

/// Links whose end is in the player's hand. They sleep unseen until the drag is over, so that it can be undone.
class LiftedLinks {
public:
    void add(Link& link);
    void putBack();
    void remove();
    std::set<const ProcessorOfItems*> findEnds() const;  ///< all that they join

private:
    struct Lifted {
        Ref<Link> link;
        bool wasVisible;
    };
    std::vector<Lifted> links_;
};
