#pragma once

#include "platform/Ref.h"

class Machine;
class MenuCommandsPerformer;

/// What the player is doing in the world. One state is current; the next one is asked for by its code.
class GameState : public Counted {
public:
    enum Code {
        Normal,              ///< looks on
        DragPurchase,        ///< places a kit; the parameter is its number in the catalogue
        DragExisting,        ///< moves a machine; the parameter is its number in the world
        MachineWithButtons,  ///< has selected a machine; the parameter is its number in the world
    };
    static constexpr int APPROVE = 1;  ///< as the parameter of `Normal`: buys the kit that is being placed

    static Ref<GameState> create(MenuCommandsPerformer& commands, Code code, int param);

    const Code code;
    virtual Machine* machine() const { return nullptr; }  ///< that is selected or moved

    virtual bool canChangeState(Code, int) const { return true; }
    virtual bool initialize() { return true; }
    virtual void finalizeBeforeGoing2(Code, int) {}
    virtual void showButtons() {}  ///< in the world; earlier ones have been cleared

protected:
    GameState(MenuCommandsPerformer& commands, Code own) : code(own), commands_(commands) {}

    MenuCommandsPerformer& commands_;
};
