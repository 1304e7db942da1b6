// The player leads a chain from the cog of an engine to any other.
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/visuals/DraggedChainVis.h"

namespace {
class ChainConnActor : public LooseEndActor {
    void take(const InterfaceButton&) override {
        const Cogwheel& wheel = host<Cogwheel>();
        const double radius = wheel.getRadOfId(0);
        // The end is taken from ring 0, and a chain that the cog already leads is handed over with
        // it.
        takeEnd(CONN_COGSCHAINCONNECTION, radius, {0}, wheel.findOutgoingConnectionOfType<ChainConnector>());
        preview_ = make<DraggedChainVis>(ChainConnector::getLinkPicture(wheel.world()), radius);
        preview_->moveTo(wheel.position());
        preview_->setAlpha(.5);
        // The preview joins the wheel's parent, not the wheel, so it does not turn along and has
        // to be moved to the wheel's position itself.
        wheel.parent()->add(preview_);
    }
    // The second centre is relative to the preview: with the wheel at (100, 50), a finger at (160,
    // 90) gives (60, 40).
    void lead(Point to) override { preview_->setSecondCenter(to - preview_->position()); }
    void onEnded(Outcome) override { preview_->removeFromParent(); }

    Ref<DraggedChainVis> preview_;
};
const RegisteredActor<ChainConnActor> leadsChain("dragChainConnection");
}  // namespace

void Cogwheel::createChainButton(std::string hint) {
    if (game().isModifyingObjects()) return;  // the cog hangs in the air
    const Connection* chain = findOutgoingConnectionOfType<ChainConnector>();
    // With a chain the button sits on the cog at its far end, otherwise on this cog's own centre.
    const Point at = chain ? chain->obTo->position() - position() : Point{};
    createVisButton({94, "dragChainConnection", mirrored(at), std::move(hint), true, chain != nullptr});
}
