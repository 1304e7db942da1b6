#pragma once

#include "ingame/newcore/service/states/GameState.h"

class DraggedGroup;
class InterfaceButton;
class PointDragActor;
class VisibleWorld;
class World;

/// Knows what the player is doing in the world; menus, buttons and fingers change it here. Each game screen has one.
class MenuCommandsPerformer {
public:
    static inline MenuCommandsPerformer* self = nullptr;

    explicit MenuCommandsPerformer(VisibleWorld& view);
    ~MenuCommandsPerformer();
    World& world() const;

    GameState::Code stateCode() const { return currentState_->code; }
    /// False when the current state refuses, and stays; or when the new one cannot begin, and Normal follows.
    bool try2ChangeState(GameState::Code code, int param = 0);
    void cancelCurrentGameState();     ///< to Normal, without saving
    std::function<void()> onNewState;  ///< for the menu

    bool select(const Machine* machine);
    Machine* selectedMachine() const { return currentState_->machine(); }  ///< also while it is moved
    void rebuildButtons();                                                 ///< those of the current state
    void react2NewActions(const Machine& machine);  ///< call when what its buttons offer has changed by itself

    Ref<DraggedGroup> theOnlyDraggedGroup;  ///< set exactly while something is placed or moved
    /// Set while a pin or the like is dragged; a new state or new buttons cancel the drag.
    Ref<PointDragActor> theOnlyPointDrag;
    bool isModifyingObjects() const;  ///< one of the two is set; the world is then not saved, and nothing merges
    void emptyHand();                 ///< once what it held is settled; what has come meanwhile is then linked to it
    static bool isCarrying(const Machine& machine);  ///< it is in the player's hands
    static bool isMovingMachine();                   ///< or a point of one; a kit that is placed does not count
    DraggedGroup* pickUp(Machine* machine);          ///< or keeps hold of it; nothing while a kit is being placed
    void dropDraggedGroup();  ///< it snaps; a moved machine that has found a place stays, and is selected

    void onFrame();
    void react2Glide(bool isOver);  ///< of the view, which takes a dragged group along

    void react2MomentaryButtonTouch(InterfaceButton* button);  ///< also for the buttons of a machine's panel

    static void initConnections4PlacedObject(Machine* machine);  ///< links it to whatever its pins meet where it stands

    // Settings
    void chgMapZoom(double factor);
    void set1FingerDrag(bool isOn);
    static void setSound(bool isOn);
    static void setMusic(bool isOn);
    static void setupLang(int index);
    static void quitGame();

private:
    bool changeState(GameState::Code code, int param);

    VisibleWorld& view_;
    Ref<GameState> currentState_;
    std::vector<Ref<Machine>> latecomers_;  // came while the hand was full, and could not join what it held
};

inline MenuCommandsPerformer& game() { return *MenuCommandsPerformer::self; }
