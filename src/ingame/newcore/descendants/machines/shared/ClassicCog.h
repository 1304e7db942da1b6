#pragma once

#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

/// The painted cogwheel of most worlds. Its mode says what it is there for: the player's own cogs, wheels built into
/// machines, rotors of windmills.
class ClassicCog : public Cogwheel {
public:
    ClassicCog() { layersIds = {4}; }

    enum Mode {
        PLAYERS = 0,
        CHAIN_WHEEL = 1,
        BUILT_IN = 2,
        SUN = 3,
        WINDMILL = 4,
        ON_BUILDING = 16,
        OLD = 31,
        OLD_SECOND_LOOK = 32,  ///< not used by any kit
        OLD_CHAIN_DONOR = 33,
        OLD_CHAIN_ACCEPTOR = 34
    };
    int baseMode = PLAYERS;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override {
        if (purchaseCode != 0) Cogwheel::createOnscreenButtons4PossibleActions();
    }
    bool hasActualParams(const std::vector<double>& params) const override {
        return !params.empty() && params[0] == baseMode;
    }

protected:
    void insideInitVisuals() override;
    int buildCWOfRadius(double radius, int ring) override;
    void modBlurredRotor() override;
    void reflectVertically() override;

private:
    void setMode(int mode);
};
