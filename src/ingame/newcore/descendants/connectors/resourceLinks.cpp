/*
 * Lets a machine draw from a container or fill one through the link. `suits` admits only a
 * container at the end in question, and the later calls rely on that when they cast this end
 * without a test.
 */
#include "ingame/newcore/descendants/connectors/resourceLinks.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"

static const Registered<ResourceSucker> resourceSucker("ResourceSucker");
static const Registered<ResourceBringer> resourceBringer("ResourceBringer");

void ResourceLink::initProperties(Arguments& from) {
    Connection::initProperties(from);
    resourceTypeId_ = from.whole();
}

void ResourceLink::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    // Follows the base class's data, which is where `loadProperties` looks for it.
    to.write(resourceTypeId_);
}

void ResourceLink::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    resourceTypeId_ = from.whole();
}

// The cast gives null, and so false, for a source of any other class; the target is not looked at.
bool ResourceSucker::suits(const ProcessorOfItems& source, const ProcessorOfItems&) const {
    return as<const ContainerOfResources>(&source);
}

double ResourceSucker::suckValOfRes(double amount) { return as<ContainerOfResources>(obFrom)->take(amount); }
double ResourceSucker::getObFromResourcesVal() const { return as<ContainerOfResources>(obFrom)->storedResources; }

bool ResourceBringer::suits(const ProcessorOfItems&, const ProcessorOfItems& target) const {
    return as<const ContainerOfResources>(&target);
}

void ResourceBringer::giveCoinValUp(double amount) { as<ContainerOfResources>(obTo)->give(amount); }
