// Links of the city's buildings, which unfold when they are turned.
#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Turns a storey until it has unfolded.
class UnfoldingConnection : public Connection {
public:
    void calcStateInMoment(double ingameMoment) override;
};

/// From a building to a part of it that grows into view.
class UnfoldingChildConn : public LinkWith<DECORATIVE> {
public:
    double phiLambda2StartUnfold() const { return coef; }  ///< the share of the unfolding at which the part appears
};
