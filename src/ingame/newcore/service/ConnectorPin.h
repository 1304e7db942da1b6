#pragma once

#include "ingame/newcore/service/ConnectionType.h"
#include "platform/Ref.h"
#include "platform/geometry.h"

class Machine;
class ProcessorOfItems;

/// Which side of a link a pin can be. Two pins of one connection type can meet if one can give and the other take.
enum PinType { TYPE_NONE = 0, TYPE_ACCEPTOR = 1, TYPE_DONOR = 2, TYPE_BOTH = 3 };

/// Where around the pin's point another pin may touch it.
enum PinShape {
    SHAPE_CIRCUMFERENCE,
    SHAPE_POINT,
    SHAPE_SECTOR,
    SHAPE_RECT,
    SHAPE_LINE,
    SHAPE_VERT_PROJECTION,
    SHAPE_HORZ_PROJECTION,
    SHAPE_JUSTEXISTS,
    SHAPE_CIRCLEINNER,
};

/// A place on a machine, a track or a background where something else can be joined. Directions are measured from
/// straight up, growing to the right; positions are relative to the host before it is mirrored or turned.
class ConnectorPin : public Counted {
public:
    ConnectorPin(double x, double y, ConnectionType type, PinType pinType, ProcessorOfItems* host, double outCoef = 1);

    ProcessorOfItems* host;        ///< owns the pin; null once it is gone or has made its pins anew
    Machine* hostMachine() const;  ///< the host, if it is a machine
    bool isAlive() const;          ///< check this before you use a pin that you kept
    void loseHost();
    int arId = -1;  ///< its number on the host; -1: made only for a drag
    const ConnectionType connectionType;
    const PinType pinType;
    double outCoef;  ///< for rotation: the radius; for items: where on the host they leave (-1: found from the shapes)
    double inCoef;   ///< for rotation: 1 / the radius; for items: where on the host they enter (-1: likewise)

    // How it may be used
    bool available4Connections = true;
    bool canHaveOnly1Connection = false;
    bool staysAvailable = false;    ///< however many links it has
    bool takesSeveralEnds = false;  ///< likewise, but only for ends that are led there: a whole kit could hide another
    bool canCreateMultipleConnectionsAtMovement = false;
    bool isDistantConnection = false;            ///< joined by dragging its end away, not by moving its host
    bool isBasementWhenConnected = false;        ///< its host then stands on something
    bool skipsIntersectionWhenConnected = true;  ///< what it is joined to may overlap its host

    // Direction
    double direction = 0;
    bool checkDirection = false;
    void face(double way) { direction = way, checkDirection = true; }
    bool adjustRotationFromDirection = false;  ///< the moved group turns until the directions meet
    bool mustBOppositeDirection = false;
    bool reflectConnectedObject = false;  ///< what is joined takes on the host's `objScaleX` times `scaleXAfterSetup`
    int scaleXAfterSetup = 1;

    /// Extra arguments for the link that is made here, after the usual five. An empty one is left to the other pin.
    std::vector<std::optional<double>> additionalParamsAr;

    PinShape shape() const { return shape_; }
    double radius() const { return shapeSize_.x; }          ///< of circles
    Point halfSize() const { return shapeSize_; }           ///< of rectangles
    Point lineVector() const { return shapeSize_ - rel_; }  ///< of lines, from the pin's point
    void setShapeParams(PinShape shape, double p1 = 0, double p2 = 0);

    Point rel() const { return rel_; }
    void moveOnHost(Point rel);  ///< cut to whole units

    Point outer() const;  ///< in the world
    double outerDirection() const;
    Rect outerZone() const;
    void makeCacheDirty() const { isDirty_ = true; }
    void expandRect2GetInside(Rect& area) const;
    bool doesIntersectRect(const Rect& area) const;

    bool isCompatibleWith(const ConnectorPin& other) const {
        return connectionType == other.connectionType && (pinType | other.pinType) == TYPE_BOTH;
    }
    bool isCompatibleWithAny(const std::vector<ConnectorPin*>& others) const;

    void react2UsingInConnection();
    void react2BeingFree2Connection();

    /// For pins that share one place on their host: a link on one of them makes all of them unavailable.
    static void initPinsOfSameGroup(const std::vector<ConnectorPin*>& pins);
    int findSmallestArIdInGroup() const;

private:
    void setAvailable(bool isAvailable);

    Point rel_, shapeSize_;
    PinShape shape_ = SHAPE_POINT;
    Rect zone_;  // around the shape, on the host
    std::vector<ConnectorPin*> group_;
    int numLinks_ = 0;  // without those that sleep

    mutable bool isDirty_ = true;
    mutable Point outer_;
    mutable double outerDirection_ = 0;
};
