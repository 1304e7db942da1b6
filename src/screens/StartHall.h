#pragma once

#include <span>

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"

class AssetManager;

/// The hall behind all that is shown before play begins, with wheels that turn and coins that roll. It needs only the
/// preloader's pictures, and moves by the clock alone: one can take the place of another unnoticed.
class StartHall : public Sprite {
public:
    explicit StartHall(const AssetManager& pictures);

    static double railTop();  ///< with its coins; what is written further down must hide it
    const Ref<Sprite> rail = make<Sprite>();
    const Ref<Sprite> landmark = make<Sprite>();  ///< of the game; to be faint behind writing

    void react2Resize(double pageTop = INFINITY);  ///< where the writing begins; lamp and dial keep above it

private:
    struct Wheel {
        Ref<Image> picture;
        double rotation, speed;  // when the clock began; radians a second
    };
    struct Gear;

    Image* put(std::string_view thing, Sprite* where, Point place, Anchor anchor = CENTER) const;
    void lineUp(std::string_view thing, Sprite* where, double y) const;
    void buildWalls();
    void light(std::string_view world);
    void buildLandmark();
    void buildMachine();
    void buildRail();
    void buildTrain(Sprite* where, Point place, double teethPerSecond, std::span<const Gear> gears);
    void buildFittings(double pageTop);
    void letBubblesRise();
    void move();

    const Ref<const AssetManager> pictures_;  // they may be let go of while the hall stands
    std::vector<Wheel> wheels_;
    std::vector<Ref<Image>> coins_, bubbles_;
    Ref<Image> lampLight_, needle_;
    Timer frameTimer_;
};
