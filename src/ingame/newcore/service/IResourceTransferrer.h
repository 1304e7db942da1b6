#pragma once

#include "platform/geometry.h"

/// A station on the ore's way. While missed time is played, the ore is handed on silently: nothing is seen or heard.
class IResourceTransferrer {
public:
    virtual ~IResourceTransferrer() = default;

    virtual void receiveResourceFromScreenPoint(double amount, Point screen) = 0;
    virtual void silentlyReceiveResource(double amount) = 0;

    // Hands on at most the given amount. The last station hands on nothing.
    virtual void giveResources2NextTransferrer(double, IResourceTransferrer&) {}
    virtual void silentlyTransferResource2NextTransferrer(double, IResourceTransferrer&) {}
};
