#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/service/placing/LiftedLinks.h"
#include "ingame/newcore/service/placing/PossiblePosition.h"

class ConditionalProperties;
class SimpleRectHighlight;
struct Neighbourhood;

/// Objects that are placed as one piece: a kit that is being bought, or a machine with all that belongs to it. The
/// group follows the finger, looks for the place nearby where it can join the most pins, and makes the links there.
class DraggedGroup : public Counted {
public:
    /// The kit's objects wait for approval. Null if the kit cannot be made.
    static Ref<DraggedGroup> buildDraggedGroupFromPurchase(World& world, int kit, Point at);
    /// Its links to the rest of the world sleep from now on.
    static Ref<DraggedGroup> buildDraggedGroupFromMachine(Machine* machine);
    ~DraggedGroup() override;

    const Group draggedGroup;
    const Ref<Machine> mainMachine;  ///< its place counts as the group's
    std::vector<Machine*> draggedMachines;
    bool isPurchase() const;
    double getPrice() const;                         ///< what approving it costs
    bool isBasement(const ConnectorPin& pin) const;  ///< whether the main machine can stand on something with it

    // Each of these leaves it hanging until it has snapped again
    void setMainMachine2Coords(Point place);
    void getReflected();
    void getRotatedBy(double angle);

    // The search for a place
    struct Snapping {
        bool connectAsIs = false;  ///< without moving it
        bool ignoreIntersections = false;
    };
    void snap2ConnectedPosition(const Snapping& how);
    void snap2ConnectedPosition() { snap2ConnectedPosition({}); }
    bool isHangingWithoutBasement() const { return isHanging_; }
    bool hasLostItsPlace() const;  ///< something that it was about to join has gone
    bool isJoined() const { return !isHanging_ && position2BAppliedOnConfirm_; }  ///< false for a cog that stands alone
    bool canStick2Pins() const;                                                   ///< anywhere in the world
    /// What the view should show so that the group finds something to stand on; nothing when it does already.
    std::optional<Point> defineScreenShift2HaveBasements() const;

    // The end
    void approvePreparedConnections4CurrentPosition();  ///< replaces the sleeping links
    void resetInitialPos();                             ///< with the links that it had there
    void settle() { isHanging_ ? resetInitialPos() : approvePreparedConnections4CurrentPosition(); }
    bool isHome() const;       ///< so near to where it was taken up that it should stand as it stood
    bool hasComeBack() const;  ///< likewise, once it has snapped

    // In the player's hands: it glows, has a frame that tells the verdict, and pins are marked
    void show();
    void showPins();
    void hide();
    void startDragging();
    void react2NewView();
    void react2NewLanguage();
    bool isScreenPointInsideFrameRect(Point screen) const;
    void initDragInterfaceButtons();  ///< of a purchase

private:
    static constexpr double MARGIN = 50;  // round its pins and bodies
    using Pins = std::vector<ConnectorPin*>;
    using Caption = std::string (*)();  // returns the text in the current language
    /// Looked up anew for every question, as the world goes on around the group.
    struct Surroundings {
        Pins draggedPins, basementPins;  // free, and with a partner somewhere
        Pins pins;                       // the partners
        std::vector<Machine*> machines;  // that it must not overlap
    };
    /// What a search has found.
    struct Landing {
        Point place;                               // of the main machine
        std::optional<PossiblePosition> position;  // none where no pins meet
        bool isHanging = false;
        std::vector<Machine*> inTheWay = {};
    };

    DraggedGroup(World& world, Group members, Machine* main);
    void react2NewShape();
    void updateCoordsVec();
    void react2Move();
    void tellThatItStands();

    Surroundings lookAround() const;
    Neighbourhood findNeighbourhood(const Surroundings& all, double reach) const;
    Landing findLanding(const Surroundings& all, bool mustStay) const;
    std::optional<ConditionalProperties> findExactFit(const Surroundings& all, const Neighbourhood& near) const;
    void goTo(const Landing& landing, const Surroundings& all);
    Rect findPinsRect(const Pins& pins) const;
    Rect findIntersectRect() const;

    void showFrame(const Surroundings& all, uint32_t color);
    void showCaption(Caption caption);
    void showVerdict(const Surroundings& all, const std::vector<Machine*>& inTheWay);

    World& world_;
    const Point startPoint_;
    const double startScaleX_;
    double turn_ = 0;             // since the start
    std::vector<Point> offsets_;  // of the members from the main machine, so that no error adds up
    LiftedLinks sleepingLinks_;
    std::vector<Ref<Connection>> stretchedLinks_;
    bool isHanging_ = true;
    std::optional<PossiblePosition> position2BAppliedOnConfirm_;
    Ref<SimpleRectHighlight> frame_;  // while it is shown
    Caption caption_ = nullptr;       // while the frame has one
};
