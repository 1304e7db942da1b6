#pragma once

#include "ingame/newcore/basics/Machine.h"

/// The toothed ring round an island's crystal. The crystal turns it in jerks; the ring itself makes nothing.
class InsideTeethCogRim : public Machine {
public:
    InsideTeethCogRim();

    void initProperties(Arguments& from) override;  ///< x, y, radius
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    double rad_ = 70;
    Ref<Sprite> rotor_;
};
