// A kind of actor makes itself known in its own .cpp file, with a line for each sub-code that it serves:
//     const RegisteredActor<PortalActor> entersPortal("enterPortal");
#pragma once

#include "platform/Ref.h"

class InterfaceButton;
class Machine;

/// What a button does to its machine, which is the button's `associatedMachine()`. The button's sub-code chooses the
/// actor; whoever calls one keeps the button alive meanwhile.
class LongTapHandlingActor : public Counted {
public:
    using Maker = Ref<LongTapHandlingActor> (*)();
    static Ref<LongTapHandlingActor> makeFor(const InterfaceButton& button);  ///< none for an unknown sub-code
    static void registerKind(std::string_view subCode, Maker maker);

    virtual void modButtonHintAndExplFromMachine(InterfaceButton&) {}
    virtual void react2ButtonTouch(InterfaceButton&) {}
    virtual void react2ButtonDragStart(InterfaceButton&) {}
    virtual void react2ButtonDrag(InterfaceButton&) {}
    virtual void react2ButtonDragStop(InterfaceButton&) {}
    /// The drag was broken off: the finger or the button was lost.
    virtual void react2ButtonDragCancel(InterfaceButton& button) { react2ButtonDragStop(button); }
};

template <class T>
struct RegisteredActor {
    explicit RegisteredActor(std::string_view subCode) {
        LongTapHandlingActor::registerKind(subCode, []() -> Ref<LongTapHandlingActor> { return make<T>(); });
    }
};
