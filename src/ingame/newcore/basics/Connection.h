#pragma once

#include "ingame/newcore/basics/Link.h"

/// A link that carries rotation from one machine to another, times a ratio: each frame, right after its source was
/// stepped, or, when it is mechanical, as a rigid coupling inside a mechanical system.
class Connection : public Link {
public:
    ~Connection() override { disconnect(); }

    double coef = 1;
    double createdExtensionDist = 0;  ///< between the ends when it was made

    // How a kind behaves; set in its constructor
    bool isMechanical = false;
    bool isAbsValueOnly = false;              ///< its target always turns forwards
    bool isOnlyDecorative = false;            ///< neither stepped nor drawn with its source
    bool alwaysVisualize = false;             ///< drawn off screen too
    bool isModifiedWhenPartsDragged = false;  ///< stretches instead of breaking
    bool isFlexibleDirectionIfTowardsMechSystem = false;
    bool isToothed = false;  ///< the teeth at its ends must visibly mesh

    virtual void rebuildVisuals() {}

    /// Makes sure that a flexible link turns a mechanical system forwards, whichever member it drives.
    void adjustDirection2System();
    bool mayBeOnScreen() const;  ///< an end of it, or the way between them

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    virtual void readEnds(Arguments& from);
    void enterListsOfEnds(bool isFirstTime) override;
    void leaveListsOfEnds() override;
};

/// What a kind of connection can be, as bits.
enum LinkTrait {
    MESHING = 1,  ///< mechanical, with teeth
    FORWARDS_ONLY = 2,
    FLEXIBLE = 4,
    DECORATIVE = 8,
    UNDRAWN = 16,
    CARRIES_TARGET = 32,
    CARRIES_SOURCE = 64,
};

/// The base of the kinds that differ only in their traits. Each is still a class, as machines tell them apart.
template <int traits>
class LinkWith : public Connection {
public:
    LinkWith() {
        isMechanical = isToothed = traits & MESHING;
        isAbsValueOnly = traits & FORWARDS_ONLY;
        isFlexibleDirectionIfTowardsMechSystem = traits & FLEXIBLE;
        isOnlyDecorative = traits & DECORATIVE;
        skipsVisualization = traits & UNDRAWN;
        doesMoveChildrenWithParentMovement = traits & CARRIES_TARGET;
        doesMoveParentsWithChildMovement = traits & CARRIES_SOURCE;
    }
};
