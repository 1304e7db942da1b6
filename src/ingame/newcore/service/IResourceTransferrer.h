#pragma once

#include "platform/geometry.h"

/// A station on the road of the ore. While lost time is caught up, it is handed on silently: nothing is seen or heard.
class IResourceTransferrer {
public:
    virtual ~IResourceTransferrer() = default;

    virtual void receiveResourceFromScreenPoint(double amount, Point screen) = 0;
    virtual void silentlyReceiveResource(double amount) = 0;

    // At most so much. The end of the road hands on nothing.
    virtual void giveResources2NextTransferrer(double, IResourceTransferrer&) {}
    virtual void silentlyTransferResource2NextTransferrer(double, IResourceTransferrer&) {}
};
