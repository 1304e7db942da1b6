#include "ingame/newcore/service/placing/LiftedLinks.h"

static void setLifted(Link& link, bool isLifted) {
    link.setSleeping(isLifted);
    link.setVisible(!isLifted);
}

void LiftedLinks::add(Link& link) {
    links_.push_back(&link);
    setLifted(link, true);
}

void LiftedLinks::putBack() {
    for (const Ref<Link>& link : std::exchange(links_, {}))
        if (!link->isQueued4Removal) setLifted(*link, false);
}

void LiftedLinks::remove() {
    for (const Ref<Link>& link : std::exchange(links_, {}))
        if (!link->isQueued4Removal) link->prepare4Removal();
}
