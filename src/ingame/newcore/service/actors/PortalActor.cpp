/*
 * Opens the world travel dialogue when its button is tapped; nothing is read from the button or
 * its machine.
 */
#include "ingame/newcore/messages/travel.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"

/// Shows where the portal leads.
class PortalActor : public LongTapHandlingActor {
public:
    void react2ButtonTouch(InterfaceButton&) override { Messages::showWorldTravelDialogue(); }
};

static const RegisteredActor<PortalActor> entersPortal("enterPortal");
