// Links that visibly carry rotation through the air.
#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "platform/Image.h"
#include "service/ImageModifier.h"

/// Its position is that of its source, so its pictures set out from the origin.
class FieldLink : public Connection {
protected:
    static constexpr double FLIGHT = 2;  ///< seconds

    void onConnected(bool) override;
    Point way() const;
    Ref<Image> buildTraveller(Texture* texture);  ///< invisible at first, at the origin
    Ref<ImageModifier> buildWhirl(double wait);   ///< `wait`: the share of each cycle before it sets out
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
