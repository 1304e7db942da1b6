#pragma once

#include "platform/Stage.h"
#include "platform/Timer.h"

class AllUpgradesPanel;
class CodeEnterPanel;
class CurrentGameStatusInformer;
class ExpandableBtnPanel;
class HorizontalPanel;
class Image;
class InterfaceButton;
class Machine;
class MachineDetailsPanel;
class MenuWindow;
class NewMachineUpgradePanel;
class SliderShop;
class TopMoneyInformer;
class TopTabButton;
class VisualInformers;
class World;

/// The menu over a running world: a bar with the money, two tabs and a row of buttons; under it the bands that are
/// open, one below the other like drawers; and the windows. It follows the state of the game by itself.
class MenuController : public Sprite {
public:
    static MenuController* menu;  ///< that of the game screen, if there is one

    MenuController();
    ~MenuController() override;

    const Ref<SliderShop> shop;
    const Ref<MachineDetailsPanel> mchPanel;
    const Ref<NewMachineUpgradePanel> mchUpgrPanel;
    const Ref<AllUpgradesPanel> allUpgradesPanel;
    const Ref<CodeEnterPanel> codePanel;

    // What the world tells it
    void registerWorld(World& world);
    void closeEverything();    ///< the world's machines are about to go
    void showWorldSettings();  ///< once they are loaded
    void react2MoneyChange(double delta);
    void updateMachinesUpgradePanelIfNeeded(Machine* machine);

    // Tabs
    void closeAllTabs() { setSelectedTopTabButton(nullptr); }
    bool isPanelWithSliderShopVisible() const;
    Point getShopTabCoords() const;                               ///< for a pointing hand, which hides no money there
    InterfaceButton* findButton(std::string_view txtCode) const;  ///< by the command that it would run now

    // Windows; while one is open, nothing else asks for the player's attention
    void showNewUpgradePanel4Machine(Machine& machine);  ///< if it is open for that machine already, also selects it
    bool hasNewUpgradeScreenOpen() const;
    void toggleAllUpgradesPanel();
    void showCodePanel();
    void showAchievements();
    bool hasBigScreenOpen() const;
    void closeBigPanels();

    void handleTouch(const TouchEvent& event);
    bool handleBack();  ///< true: it closed something
    void react2Resize();
    const VisualInformers& gauges() const { return *gameInfrs_; }
    double findRoomFor(double height) const;    ///< the topmost y where a note of this height hides no band
    void runCommand(std::string_view txtCode);  ///< an unknown one does nothing

private:
    enum Expandable { SHOP, BUTTONS, LANGUAGES };

    void createButtons();
    void distributeTopTabButtons();
    void restack();
    void setSelectedTopTabButton(const TopTabButton* tab);
    void openPanel(std::optional<Expandable> which);
    void react2NewState();
    void updateEverySecond();
    void handleTopTabButtonTouch(const TopTabButton& tab);
    void handleBtnPreTouch(InterfaceButton& button);
    void showToggleState(std::string_view txtCode, int subFrame);
    void setupLang(int language);

    World* world_ = nullptr;
    const Ref<VisualInformers> gameInfrs_;
    const Ref<HorizontalPanel> hpTopTabs_, hpTabContent_;
    const Ref<CurrentGameStatusInformer> hpCurrentStateExplanation_;
    const std::vector<HorizontalPanel*> bands_;  // from the top down
    const std::vector<MenuWindow*> bigPanels_;   // in the order in which the back key closes them
    Ref<Image> ground_, groundEdge_;

    std::array<Ref<ExpandableBtnPanel>, 3> expandables_;
    Ref<TopTabButton> shopTab_, menuTab_;
    Ref<TopMoneyInformer> topMoneyInformer_;
    std::map<std::string_view, Ref<InterfaceButton>> buttons_;  // by their first command
    std::vector<InterfaceButton*> btns2DistributeInbetween_;
    Timer everySecond_{1000, Timer::FOREVER, [this] { updateEverySecond(); }};
};
