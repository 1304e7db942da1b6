#pragma once

#include "ingame/newcore/service/states/GameState.h"

class DraggedGroup;
class InterfaceButton;
class PointDragActor;
class VisibleWorld;
class World;

/// Knows what the player is doing in the world; menus, buttons and fingers ask here to change that. Each game screen has one.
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

    Ref<DraggedGroup> theOnlyDraggedGroup;  ///< exactly while something is placed or moved
    /// While a pin or the like is dragged; a new state or new buttons put it back.
    Ref<PointDragActor> theOnlyPointDrag;
    bool isModifyingObjects() const;  ///< there is one of the two; then the world is not saved, and nothing merges
    DraggedGroup* pickUp(Machine* machine);  ///< or goes on with it; nothing while a kit is being placed
    void dropDraggedGroup();  ///< it snaps; a moved machine that has found a place stays, and is selected

    void onFrame();
    void react2Glide(bool isOver);  ///< of the view, which takes a dragged group along

    void react2MomentaryButtonTouch(InterfaceButton* button);  ///< also for those of a machine's panel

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
};

inline MenuCommandsPerformer& game() { return *MenuCommandsPerformer::self; }
