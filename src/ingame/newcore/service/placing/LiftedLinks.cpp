/*
 * Puts links to sleep and hides them, remembering whether each was visible, until they are either
 * woken or removed.
 */
#include "ingame/newcore/service/placing/LiftedLinks.h"

void LiftedLinks::add(Link& link) {
    links_.push_back({&link, link.visible()});
    // Changed only after the visibility was noted above, so that a link hidden beforehand stays
    // hidden when put back.
    link.setSleeping(true);
    link.setVisible(false);
}

void LiftedLinks::putBack() {
    // The list is emptied first, so a later putBack or remove finds nothing to do. Links queued
    // for removal meanwhile are not woken.
    for (const auto& [link, wasVisible] : std::exchange(links_, {})) {
        if (link->isQueued4Removal) continue;
        link->setSleeping(false);
        link->setVisible(wasVisible);
    }
}

void LiftedLinks::remove() {
    for (const Lifted& one : std::exchange(links_, {}))
        if (!one.link->isQueued4Removal) one.link->prepare4Removal();
}

std::set<const ProcessorOfItems*> LiftedLinks::findEnds() const {
    std::set<const ProcessorOfItems*> ends;
    for (const auto& [link, wasVisible] : links_)
        if (!link->isQueued4Removal) ends.insert({link->obFrom, link->obTo});
    return ends;
}
