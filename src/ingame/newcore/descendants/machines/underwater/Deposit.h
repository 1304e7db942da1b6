#pragma once

#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"

/// Gold under the point of a drill. Its five nuggets fade as it is lifted.
class Deposit : public ContainerOfResources {
public:
    Deposit() { layersIds = {1}; }

protected:
    void insideInitVisuals() override;
    void showSizeChange() override;
};
