#include "ingame/newcore/service/PossiblePosition.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"

bool PossiblePosition::isCompatibleWith(const PossiblePosition& other) const {
    if (&other == this || movedPin->host != other.movedPin->host) return true;
    if (movedPin == other.movedPin && !movedPin->canCreateMultipleConnectionsAtMovement) return false;
    const ProcessorOfItems &one = *staticPin->host, &another = *other.staticPin->host;
    if (!one.mustBElementOfSystem || !another.mustBElementOfSystem) return true;
    // Nothing meshes twice with one cog, nor with two that turn each other the opposite way.
    return &one != &another &&
           (one.parentMechSystem != another.parentMechSystem || (one.coef2System > 0) == (another.coef2System > 0));
}
