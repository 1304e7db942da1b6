#pragma once

#include <span>

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "platform/Timer.h"

class AssetManager;

/// The hall behind all that is shown before play begins, with wheels that turn and coins that roll. It needs only the
/// preloader's pictures, and moves by the clock alone: one hall can replace another unnoticed.
class StartHall : public Sprite {
public:
    explicit StartHall(const AssetManager& pictures);

    static double railTop();  ///< with its coins; if a text reaches further down, the rail must be hidden
    const Ref<Sprite> rail = make<Sprite>();
    const Ref<Sprite> landmark = make<Sprite>();  ///< of the game; to be faint behind writing

    void react2Resize(double pageTop = INFINITY);  ///< `pageTop`: where the text begins; lamp and dial stay above it

private:
    struct Wheel {
        Ref<Image> picture;
        double rotation, speed;  // the rotation at time 0, the speed in radians a second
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

    const Ref<const AssetManager> pictures_;  // `StarApp` may let go of them while the hall is shown
    std::vector<Wheel> wheels_;
    std::vector<Ref<Image>> coins_, bubbles_;
    Ref<Image> lampLight_, needle_;
    Timer frameTimer_;
};
