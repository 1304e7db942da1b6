#pragma once

#include <set>

#include "platform/Ref.h"
#include "platform/geometry.h"

class Cogwheel;
class Machine;
class MenuWindow;
class Mover;
class TutSprite;
class World;
struct Cue;
struct TouchEvent;

/// The tutorials of a world. Only the newest is shown; the others wait for it, and all wait while the game has something
/// else to say. Without a game screen there is nobody to teach. Texts are English literals.
class TutorSpritesController {
public:
    explicit TutorSpritesController(World& world);
    ~TutorSpritesController();

    bool hasActiveTutSprite() const { return !sprites_.empty(); }
    bool isTeaching(int flag) const;       ///< what a trigger with this flag has started
    std::set<int> findUnfinished() const;  ///< the flags of those under way, and of those that nobody followed
    const Cue* getCue() const;             ///< of the one on show
    bool needs(const Rect& screen) const;  ///< for its hand or its card

    void doStep(double seconds);
    void react2Touch(const TouchEvent& event);  ///< it only looks
    bool handleBack();                          ///< true: the one on show has gone
    void clearAll();

    // Lessons: a hand at the very place, until the player has done it
    /// `at`: where on the machine, if not in its middle.
    void createObjectTapTutorial(Machine& machine, std::string_view text, std::function<bool()> isDone = {},
                                 std::optional<Point> at = {}, int mostTaps = 12);
    void createPushButtonTutorial(Machine& machine, std::string_view subCode, std::string_view text);
    void createObjectLongTapTutorial(Machine& machine, std::string_view text = {});
    void createObjectLongTapTutorialExpanded(Machine& machine, std::string_view text = {});  ///< then names its buttons
    void createWheelTutorial(Cogwheel& cog, bool mustCenter = true);
    void createSwipeTutorial(Machine& machine);
    struct Way {
        Point from, to;  ///< in the world
    };
    void createWayHomeTutorial();
    /// Until no place is found for it any more.
    void createMoveTutorial(Machine& machine, std::string_view text, std::function<std::optional<Point>()> findPlace);
    /// Until there is no way any more.
    void createDragTutorial(Machine& machine, std::string_view text, std::function<std::optional<Way>()> findWay);
    /// Until its far end is led to that place in the world, and approved.
    void createAimTutorial(Machine& machine, Point goal);
    void createCoinTapTutorialOnTrack(Mover& roller);
    void createTapCoinTutorial(Machine& mint);
    /// `isNeeded`: until it is bought, something else may have made it needless.
    void createOpenShopTutorial(std::string_view kit, const Machine* on = nullptr, std::function<bool()> isNeeded = {},
                                std::string_view choice = "Choose this one");
    void createNewUpgradeTutorial(Machine& machine, std::string_view text, int levels = 1);
    void createUpgradeAllTutorial(Machine& machine, std::string_view text);  ///< and all like it, which are no lower
    void createNewAllClassUpgradeTutorial(int kit, std::string_view text);

    // Pages
    void createComicsPage(int page, const Machine* about = nullptr);
    void createComicsPage(int page, std::function<std::vector<const Machine*>()> findSubjects);
    enum CogsOccasion { FIRST_COG = 1, INEFFECTIVE_COGS = 2 };
    void createFullCogsTutorial(CogsOccasion occasion);
    void createFullCogsTutorial4Deepwick();
    void createFullPinsTutorial();
    void createFullPinsTutorial4Factory();
    void createFullPinsTutorial4Deepwick();
    void createFullFingerDragTutorial();

private:
    static std::optional<Cue> buyLevel(Point button);  ///< at its arrow, so that the price can be read
    static std::optional<Cue> leave(const MenuWindow& window);
    void start(Ref<TutSprite> sprite);
    TutSprite* findShown() const;

    World& world_;
    std::vector<Ref<TutSprite>> sprites_;
    std::set<int> ignored_;  // flags
};
