/*
 * Builds the in-game menu, stacks its bands and windows, and routes touches and game states to
 * them. registerWorld() has to come before calls that read world_, such as closeEverything() and
 * react2MoneyChange(). handleTouch() offers a touch to the expandable panels first, then to a tab
 * or a button, and a confirmed button ends in runCommand() or its own handler. Visibility changes
 * of bands and windows lead to restack(), which computes where the stack ends and passes that on
 * to the gauges, the windows and the world's view.
 */
#include "ingame/newcore/gui/menu/MenuController.h"

#include "Main.h"
#include "gui/pages/AchPage.h"
#include "gui/pages/MainHUD.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/CodeEnterPanel.h"
#include "ingame/newcore/gui/menu/CurrentGameStatusInformer.h"
#include "ingame/newcore/gui/menu/ExpandableBtnPanel.h"
#include "ingame/newcore/gui/menu/LanguageChooser.h"
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/menu/TopMoneyInformer.h"
#include "ingame/newcore/gui/menu/TopTabButton.h"
#include "ingame/newcore/gui/menu/VisualInformers.h"
#include "ingame/newcore/gui/menu/kitwide/AllUpgradesPanel.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "managers/GameService.h"
#include "screens/NewGameScreen.h"
#include "service/display.h"

constexpr double BAR_HEIGHT = 66, BAR_OVERHANG = 14;  // its buttons reach a little further down than its tabs
constexpr double TABS_Y = 36, BUTTONS_Y = 38, SHOP_TAB_WIDTH = 220, MENU_TAB_WIDTH = 80, TOP_BUTTON_ROOM = 74;
constexpr int MENU_ICON = 3, SHOP_ICON = 5;

MenuController* MenuController::menu;

MenuController::MenuController()
    : shop(make<SliderShop>()),
      mchPanel(make<MachineDetailsPanel>()),
      mchUpgrPanel(make<NewMachineUpgradePanel>()),
      allUpgradesPanel(make<AllUpgradesPanel>()),
      codePanel(make<CodeEnterPanel>()),
      gameInfrs_(make<VisualInformers>()),
      hpTopTabs_(make<HorizontalPanel>(BAR_HEIGHT)),
      hpTabContent_(make<HorizontalPanel>()),
      hpCurrentStateExplanation_(make<CurrentGameStatusInformer>("Place the purchase")),
      bands_{hpTopTabs_, gameInfrs_, hpCurrentStateExplanation_, mchPanel, hpTabContent_},
      bigPanels_{codePanel, mchUpgrPanel, allUpgradesPanel} {
    menu = this;
    ground_ = Routines::buildImageFromTexture(Assets::NEW_INT_MACHINEDETAILSBGD, this, 0, 0, TOP_LEFT);
    groundEdge_ = Routines::buildImageFromTexture(Assets::NEW_INT_MACHINEDETAILSBGD_DOWN, this, 0, 0, BOTTOM_LEFT);
    // Hints hang down from their buttons, so each band lies over those below it.
    add(gameInfrs_);
    for (MenuWindow* window : bigPanels_) add(window);
    // gameInfrs_ already has a parent and is skipped, so it stays beneath the windows. The others
    // go in from the last band to the first, which puts hpTopTabs_ on top.
    for (size_t i = bands_.size(); i-- > 0;)
        if (!bands_[i]->parent()) add(bands_[i]);

    shopTab_ = hpTopTabs_->add(make<TopTabButton>(SHOP_ICON, Assets::DPW_INT_LONGTABBTN));
    menuTab_ = hpTopTabs_->add(make<TopTabButton>(MENU_ICON, Assets::DPW_INT_TABBTNBASE));
    topMoneyInformer_ = hpTopTabs_->add(make<TopMoneyInformer>());
    const Ref<LanguageChooser> languages = make<LanguageChooser>([this](int language) { setupLang(language); });
    // The order must match the enum Expandable, as openPanel() uses its values as indices into
    // this array.
    expandables_ = {make<ExpandableBtnPanel>(shop), make<ExpandableBtnPanel>(), make<ExpandableBtnPanel>(languages)};
    for (ExpandableBtnPanel* panel : expandables_) hpTabContent_->add(panel);
    createButtons();

    // restack() uses the ground images, the shop tab and topMoneyInformer_, so these callbacks are
    // attached only after those exist.
    for (HorizontalPanel* band : bands_) band->onVisibilityChanged = [this] { restack(); };
    for (MenuWindow* window : bigPanels_) window->onVisibilityChanged = [this] { restack(); };
    shop->onRowsChanged = [this] { hpTabContent_->setPanelHeight(shop->getPayloadHeight()); };
    game().onNewState = [this] { react2NewState(); };
    hpTopTabs_->setShown(true);
    setVisible(false);  // until there is a world
}

MenuController::~MenuController() {
    // Another controller may have put itself into menu since; its pointer must stay.
    if (menu == this) menu = nullptr;
}

// ---- the world -------------------------------------------------------------------------------------------------------

void MenuController::registerWorld(World& world) {
    // closeEverything() dereferences world_ to attach the shop, so this must come first.
    world_ = &world;
    closeEverything();
    topMoneyInformer_->showVal(world.money);
    gameInfrs_->registerWorld(&world);
    allUpgradesPanel->registerWorld(&world);
    world.shop->onUpdate = [this] { shop->react2ShopUpdate(); };
    world.shop->onNewPurchaseAvailable = [this] { shopTab_->showNewContentMarker(); };
    showWorldSettings();
    updateEverySecond();
    everySecond_.restart();
    setVisible(true);
}

void MenuController::closeEverything() {
    closeBigPanels();
    closeAllTabs();
    mchPanel->setShown(false);
    shopTab_->hideNewContentMarker();
    shop->attach2Shop(*world_);
    topMoneyInformer_->forgetEarnings();
}

void MenuController::react2MoneyChange(double delta) {
    topMoneyInformer_->showVal(world_->money);
    // Spending changes only the total shown: a delta of -50 records no earning, while 0 still
    // counts as one.
    if (delta >= 0) topMoneyInformer_->fixMoneyEarningAtTime(delta, world_->getCurrentModelledMomentInWorldTime());
}

void MenuController::updateEverySecond() {
    topMoneyInformer_->showPercentageOnGauge(world_->explPercController->exploredShare());
    if (world_->isLoadingNow()) return;
    gameInfrs_->updateView();
    topMoneyInformer_->react2NewMoment(world_->getCurrentModelledMomentInWorldTime());
}

// DragPurchase shows the explanation band and closes the windows. MachineWithButtons fills and
// shows mchPanel and closes the tabs, but leaves the windows open, since closeAllTabs() passes a
// null tab. In DragExisting mchPanel stays as it was, shown or hidden; the other states hide it.
void MenuController::react2NewState() {
    const bool isPlacing = game().stateCode() == GameState::DragPurchase;
    setAlpha(isPlacing ? .8 : 1);
    hpCurrentStateExplanation_->setShown(isPlacing);
    if (isPlacing) closeBigPanels();

    if (game().stateCode() == GameState::MachineWithButtons) {
        mchPanel->initFromMachine(*game().selectedMachine());
        mchPanel->setShown(true);
        closeAllTabs();
    } else if (game().stateCode() != GameState::DragExisting) {
        mchPanel->setShown(false);
    }
    mchUpgrPanel->react2NewState();
}

// ---- layout ----------------------------------------------------------------------------------------------------------

void MenuController::react2Resize() {
    showToggleState("windowscreen", !Main::self->stage->isFullScreen());
    distributeTopTabButtons();
    for (ExpandableBtnPanel* panel : expandables_)
        if (panel->isOpen()) {
            panel->open();
            hpTabContent_->setPanelHeight(panel->getContentHeight());
        }
    for (HorizontalPanel* band : bands_)
        if (band->visible()) band->react2Resize();
    restack();
    // Through restack(), a window is laid out again only if its upper limit has changed. A new
    // screen size can move it even when that limit is the same.
    for (MenuWindow* window : bigPanels_)
        if (window->visible()) window->react2Resize();
}

void MenuController::distributeTopTabButtons() {
    const double width = ConstLibrary::gameWidth();
    shopTab_->moveTo(SHOP_TAB_WIDTH / 2, TABS_Y);
    topMoneyInformer_->moveTo(shopTab_->position());
    menuTab_->moveTo(width - MENU_TAB_WIDTH / 2, TABS_Y);

    const auto shown = std::ranges::count_if(btns2DistributeInbetween_, &InterfaceButton::visible);
    // Buttons that are too many for the bar first take up the margins beside the tabs, and then shrink.
    const double room = width - SHOP_TAB_WIDTH - MENU_TAB_WIDTH;
    // With a width of 1000, room is 700. Five buttons stand 700 / 6, about 117, apart. Nine get
    // max(70, min(74, 77.8)) = 74 and keep their full size; ten get max(63.6, min(74, 70)) = 70
    // and are scaled to 70 / 74. With none shown, room / 0 is infinite, min() picks 74, and the
    // loop below places nothing.
    const double step = std::max(room / double(shown + 1), std::min(TOP_BUTTON_ROOM, room / double(shown)));
    double x = SHOP_TAB_WIDTH + (room - step * double(shown - 1)) / 2;
    for (InterfaceButton* button : btns2DistributeInbetween_) {
        if (!button->visible()) continue;
        button->setScale(std::min(1., step / TOP_BUTTON_ROOM));
        button->setPos(Point{x, BUTTONS_Y});
        x += step;
    }
}

// One ground lies behind all bands. It begins at the screen's very edge; the bands begin under the notch, if any.
void MenuController::restack() {
    double offset = std::floor(ConstLibrary::topMenuDelta());
    const double barBottom = offset + BAR_HEIGHT + BAR_OVERHANG;
    double bottom = barBottom;
    // A hidden band gets a position but adds no height. gameInfrs_ pushes later bands down without
    // extending the ground itself: with no notch and a bar of 66, gauges of 40 alone leave bottom
    // at 80, while an mchPanel of 100 under them makes it 66 + 40 + 100 + 4 = 210.
    for (HorizontalPanel* band : bands_) {
        band->setY(offset);
        if (!band->visible()) continue;
        offset += band->panelHeight();
        if (band != gameInfrs_) bottom = std::max(bottom, offset + (band == hpTopTabs_ ? 0 : 4));
    }
    groundEdge_->setWidth(ConstLibrary::gameWidth());
    groundEdge_->setScaleY(2);
    groundEdge_->setY(bottom);
    ground_->setSize(ConstLibrary::gameWidth(), bottom - groundEdge_->height());

    // bottom starts as a copy of barBottom and changes only through max(), so comparing the
    // doubles exactly does tell whether a band has pushed the ground below the bar.
    topMoneyInformer_->showExplorationCaption(bottom == barBottom || gameInfrs_->visible());
    shopTab_->allowArrow(!mchPanel->visible() && !hpTabContent_->visible() &&
                         std::ranges::none_of(bigPanels_, &MenuWindow::visible));
    gameInfrs_->keepBelow(bottom);
    for (MenuWindow* window : bigPanels_) window->keepBelow(bottom + 8);
    shop->react2ShopUpdate();  // its approve box must stay on the screen
    if (world_) world_->visualization->setMenuHeight(bottom);
}

// Starts from the lower rim of the ground as restack() last set it, or from 50 below the approve
// button while a shop button is selected. The final min() keeps the note on the screen: at a game
// height of 640, a note of 100 gets at most 540.
double MenuController::findRoomFor(double height) const {
    double y = groundEdge_->y();
    if (isPanelWithSliderShopVisible() && shop->isButtonSelected()) y = shop->getApproveButtonCoords().y + 50;
    return std::min(y, ConstLibrary::gameHeight() - height);
}

// ---- tabs ------------------------------------------------------------------------------------------------------------

void MenuController::handleTopTabButtonTouch(const TopTabButton& tab) {
    setSelectedTopTabButton(tab.isSelected() ? nullptr : &tab);
    // Tested after the toggle above, so it holds only if this tap has just opened the shop, not if
    // it closed it or chose the other tab.
    if (shopTab_->isSelected() && game().stateCode() == GameState::MachineWithButtons)
        game().try2ChangeState(GameState::Normal, GameState::APPROVE);
}

// A null tab matches neither button, so both are deselected and the content band closes. The
// windows are closed only when a tab opens.
void MenuController::setSelectedTopTabButton(const TopTabButton* tab) {
    if (tab) closeBigPanels();
    shopTab_->setSelected(tab == shopTab_);
    menuTab_->setSelected(tab == menuTab_);
    openPanel(tab ? std::optional(tab == shopTab_ ? SHOP : BUTTONS) : std::nullopt);
}

void MenuController::openPanel(std::optional<Expandable> which) {
    for (ExpandableBtnPanel* panel : expandables_) panel->close();
    if (which) {
        expandables_[*which]->open();
        hpTabContent_->setPanelHeight(expandables_[*which]->getContentHeight());
    }
    hpTabContent_->setShown(which.has_value());
}

bool MenuController::isPanelWithSliderShopVisible() const { return expandables_[SHOP]->isOpen(); }
Point MenuController::getShopTabCoords() const { return shopTab_->toStage({-70, 24}); }

// ---- windows ---------------------------------------------------------------------------------------------------------

void MenuController::showNewUpgradePanel4Machine(Machine& machine) {
    // First, as the window leaves room for the buttons of a selected machine
    if (mchUpgrPanel->associatedMachine() == &machine) game().select(machine.getMainMachineInPurchase());
    // This makes mchUpgrPanel forget its machine, so the comparison above has to come before it.
    // For the same reason initFromMachine() must run again before setShown(true), which highlights
    // the stored machine.
    closeBigPanels();
    closeAllTabs();
    mchUpgrPanel->initFromMachine(machine);
    mchUpgrPanel->setShown(true);
}

void MenuController::updateMachinesUpgradePanelIfNeeded(Machine* machine) {
    // associatedMachine() is null while the window is hidden; without the first test a null
    // machine would match it and be dereferenced.
    if (machine && machine == mchUpgrPanel->associatedMachine()) mchUpgrPanel->initFromMachine(*machine);
}

bool MenuController::hasNewUpgradeScreenOpen() const { return mchUpgrPanel->visible(); }

void MenuController::toggleAllUpgradesPanel() {
    // Read before closeBigPanels(), which hides this panel too; otherwise the toggle could only
    // ever open it.
    const bool wasShown = allUpgradesPanel->visible();
    closeBigPanels();
    allUpgradesPanel->setShown(!wasShown);
}

void MenuController::showCodePanel() {
    closeBigPanels();
    closeAllTabs();
    codePanel->setShown(true);
}

void MenuController::showAchievements() {
    NewGameScreen::screen->hud->showPageOfClass<AchPage>(Value::Record{{"leaderboard", GameService::EXPLORATION}});
}

bool MenuController::hasBigScreenOpen() const {
    return std::ranges::any_of(bigPanels_, &MenuWindow::visible) || NewGameScreen::screen->hud->hasOpenPage();
}

void MenuController::closeBigPanels() {
    for (MenuWindow* window : bigPanels_) window->setShown(false);
}

// ---- touches ---------------------------------------------------------------------------------------------------------

void MenuController::handleTouch(const TouchEvent& event) {
    if (const Touch* began = event.find(this, TouchPhase::Began))
        TouchController::controller->processButtonTouchViewChanges(as<InterfaceButton>(began->target));

    // A thumb that rests beside the buttons does not make them deaf.
    TouchEvent pressing;
    std::ranges::copy_if(event.touches, std::back_inserter(pressing.touches),
                         [](const Touch& touch) { return is<SoundingSprite>(touch.target); });
    for (ExpandableBtnPanel* panel : expandables_)
        if (panel->handleTouchByPayload(pressing)) return;
    const Touch* const touch = pressing.find(this);
    if (!touch) return;
    const TopTabButton* const tab = as<TopTabButton>(touch->target);
    // Tabs act when the finger goes down, buttons when it is lifted. A button whose parent is
    // hidden by then is ignored.
    if (tab && touch->phase == TouchPhase::Began) handleTopTabButtonTouch(*tab);
    InterfaceButton* const button = as<InterfaceButton>(touch->target);
    if (button && button->parent()->visible() && touch->phase == TouchPhase::Ended) handleBtnPreTouch(*button);
}

void MenuController::handleBtnPreTouch(InterfaceButton& button) {
    // Read before changeStateFromTouch() alters the button. Where requiresDoubleClick is set, the
    // first tap only changes the state, and the command runs on a tap that finds the button
    // waiting for confirmation.
    const bool isConfirmed = !button.requiresDoubleClick || button.isWaiting4Confirmation();
    const std::string command = button.txtCode;  // the tap turns a toggle over
    button.changeStateFromTouch();
    if (!isConfirmed) return;
    if (command == "handlerInside")
        button.runAttachedHandler();
    else
        runCommand(command);
}

// Closes one thing per call: with a window and a tab open, the first call hides the window, the
// second closes the tab and the third returns false.
bool MenuController::handleBack() {
    const auto window = std::ranges::find_if(bigPanels_, &MenuWindow::visible);
    if (window != bigPanels_.end())
        (*window)->setShown(false);
    else if (hpTabContent_->visible())
        closeAllTabs();
    else
        return false;
    return true;
}
