#pragma once

#include "ingame/newcore/descendants/connectors/PusherConnector.h"

/// The wooden rod of the earliest edition, which only ever drives forwards.
class OldPusherConnector : public PusherConnector {
public:
    int graphicsMode = 0;  ///< unused, but part of the saves

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;

protected:
    void placeRod() override;
};
