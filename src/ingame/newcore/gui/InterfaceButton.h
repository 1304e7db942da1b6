#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "service/UltimateTweener.h"

class ButtonHintTab;
class Clip;
class Image;
class Machine;
class ShadowedTextFieldOld;

/// The small icon button of menus, and of machines in the world. Whoever receives a tap on it decides by its codes what
/// to do; the button itself shows hints, asks for a second tap and goes through its states.
class InterfaceButton : public SoundingSprite {
public:
    static constexpr double RADIUS = 36;

    using Handler = std::function<void(InterfaceButton*)>;

    /// One of the states that a button goes through tap by tap, such as sound on and sound off.
    struct SubFrame {
        int icon;
        std::string txtCode;
        int intCode = 0;
    };

    InterfaceButton(int icon, std::string txtCode, int intCode = 0, std::optional<Point> fixedAt = {});
    ~InterfaceButton() override;

    /// A command of the menu; "handlerInside" if a tap runs the button's own handler; on a machine, the kind of button.
    std::string txtCode;
    std::string subTxtCode;  ///< chooses the actor of a button on a machine
    int intCode;
    bool canBDragged = false;

    Machine* associatedMachine() const { return machine_.get(); }
    void setAssociatedMachine(Machine* machine);  ///< the actor chosen by `subTxtCode` rewrites the hint

    bool isFixedPosition() const { return isFixed_; }  ///< panels lay out only the others
    void setPos(std::optional<Point> fixedAt);
    Point home() const { return home_; }  ///< where it was placed, however far it has been dragged since

    void setNewProperties(int icon, std::string_view txtCode, int intCode = 0, bool mustClearCaption = true);
    void setSubFrames(std::vector<SubFrame> states, int current = 0);  ///< shows none of them yet
    void setSubFrameId(int index);
    void switchNextSubFrame() { setSubFrameId(subFrame_ + 1); }
    void showText(std::string_view text);
    void showShadow(bool isShown);

    /// In English. A button without a caption shows no hint.
    void setHint(std::string caption, std::string explanation = {});
    void hideHintTab();

    // Some buttons act only on the second tap; the first one marks them and shows the hint.
    bool requiresDoubleClick = false;
    bool isWaiting4Confirmation() const { return isWaiting_; }
    void changeStateFromTouch();  ///< takes a tap
    void setUntouchedState();

    void setOnClickHandler(Handler handler) { onClick_ = std::move(handler); }
    void runAttachedHandler();

    // In the world an icon moves aside for its neighbours; a line then leads to its button.
    void showVisAtCoords(Point screen);
    void moveButton2ShowMCAtWorldCoords(Point inParent);
    Point getMCInParentCoords() const;
    Point getMCWorldCoords() const;

    void showUpdateInformer();  ///< a mark that rocks: there is something new

    void setDownState() override;
    void setUpState() override;
    void setHovered(bool isHovered) override;

private:
    void renewHint();  // from the machine, whose prices change
    void showHintTab();
    void placeIcon(Point place);

    Ref<Machine> machine_;
    Ref<Image> line_, shadow_;
    Ref<Clip> icon_;
    Ref<Image> informer_, preselection_;
    Ref<ShadowedTextFieldOld> caption_;
    Ref<ButtonHintTab> hintTab_;
    UltimateTweener rocking_;

    std::string hintCaption_, hintExplanation_;
    std::vector<SubFrame> subFrames_;
    int subFrame_ = 0;
    Handler onClick_;
    Point home_;
    bool isFixed_ = false, isWaiting_ = false;
};
