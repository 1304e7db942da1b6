// Links that carry rotation through the air and let it be seen.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "platform/Image.h"
#include "service/ImageModifier.h"

/// Lies at its source, and is drawn from there.
class FieldLink : public Connection {
protected:
    static constexpr double FLIGHT = 2;  ///< seconds

    void onConnected(bool) override;
    Point way() const;
    Ref<Image> buildTraveller(Texture* texture);  ///< waits unseen at the origin
    Ref<ImageModifier> buildWhirl(double wait);   ///< sets out at this share of its cycle, again and again
};

/// From a narrativium machine or a crystal: a whirl wanders over to the target.
class DistantFieldConnection2Cog : public FieldLink {
public:
    DistantFieldConnection2Cog();
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<ImageModifier> flight_;
};
