#pragma once

#include "platform/Ref.h"
#include "platform/geometry.h"

class Cogwheel;
class Machine;
class MenuWindow;
class Mover;
class PlannedMachineSlot;
class TutSprite;
class World;
struct Cue;
struct TouchEvent;

/// The tutorials of a world. Only the newest is shown; the others wait for it, and all wait while the game has
/// something else to say. Without a game screen there is nobody to teach. Texts are English literals.
class TutorSpritesController {
public:
    explicit TutorSpritesController(World& world);
    ~TutorSpritesController();

    bool hasActiveTutSprite() const { return !sprites_.empty(); }
    const Cue* getCue() const;  ///< of the tutorial on show

    void doStep(double seconds);
    void react2Touch(const TouchEvent& event);  ///< only watches: others still get the touch
    void clearAll();

    // Lessons: a hand shows what to do and where, until the player has done it
    void createObjectTapTutorial(Machine& machine, std::string_view text, std::function<bool()> isDone = {});
    void createPushButtonTutorial(PlannedMachineSlot& slot);  ///< at the button that buys it
    void createObjectLongTapTutorial(Machine& machine, std::string_view text = {});
    void createObjectLongTapTutorialExpanded(Machine& machine, std::string_view text = {});  ///< then names its buttons
    void createWheelTutorial(Cogwheel& cog, bool mustCenter = true, std::string_view text = {});
    void createSwipeTutorial(Machine& machine);
    struct Way {
        Point from, to;  ///< in the world
    };
    /// Ends when `findWay` returns nothing.
    void createDragTutorial(Machine& machine, std::string_view text, std::function<std::optional<Way>()> findWay);
    void createCoinTapTutorialOnTrack(Mover& roller);
    void createTapCoinTutorial(Machine& mint);
    void createOpenShopTutorial(std::string_view kit);
    void createNewUpgradeTutorial(Machine& machine, std::string_view text);
    void createNewAllClassUpgradeTutorial(int kit, std::string_view text);

    // Pages
    void createComicsPage(int page, const Machine* about = nullptr);
    enum CogsOccasion { FIRST_COG = 1, INEFFECTIVE_COGS = 2 };
    void createFullCogsTutorial(CogsOccasion occasion);
    void createFullCogsTutorial4Deepwick();
    void createFullPinsTutorial();
    void createFullPinsTutorial4Factory();
    void createFullPinsTutorial4Deepwick();
    void createFullFingerDragTutorial();

private:
    static std::optional<Cue> buyLevel(Point button);  ///< at a point that leaves the price readable
    static std::optional<Cue> leave(const MenuWindow& window);
    void start(Ref<TutSprite> sprite);
    TutSprite* findShown() const;

    World& world_;
    std::vector<Ref<TutSprite>> sprites_;
};
