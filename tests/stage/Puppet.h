#pragma once

#include <sstream>

#include "Ear.h"
#include "Fumbler.h"
#include "platform/geometry.h"

class Main;
class Player;
struct FrameCost;

/// Hands, eyes and a clock for the game: it touches the screen, looks at it and lets time pass.
class Puppet {
public:
    explicit Puppet(const std::string& playerFolder);
    ~Puppet();

    /// Performs one step of a script. Returns what went wrong, in a few words, or nothing.
    std::string perform(const std::string& line);

    Point toPixels(Point onStage) const;
    struct ShownText {
        std::string text;
        Point middle;  ///< in pixels
    };
    std::vector<ShownText> shownTexts() const;

    FrameCost costOfFrame(int frames);  ///< draws that many frames; the cost is that of the last

    Fumbler fumbler{*this};
    std::unique_ptr<Ear> ear;  ///< there after the step `listen`

private:
    static constexpr double FRAME = 1. / 60;
    using Step = void (Puppet::*)(std::istringstream&);
    static const std::map<std::string, Step> STEPS;

    void screen(std::istringstream& words);
    void edition(std::istringstream& words);
    void seed(std::istringstream& words);
    void start(std::istringstream&);
    void world(std::istringstream& words);
    void load(std::istringstream& words);
    void keep(std::istringstream& words);
    void wait(std::istringstream& words);
    void tap(std::istringstream& words);
    void tapon(std::istringstream& words);
    void answer(std::istringstream& words);
    void hold(std::istringstream& words);
    void drag(std::istringstream& words);
    void pinch(std::istringstream& words);
    void wheel(std::istringstream& words);
    void finger(std::istringstream& words);
    void press(std::istringstream& words);
    void pick(std::istringstream& words);
    void carry(std::istringstream& words);
    void slot(std::istringstream& words);
    void buy(std::istringstream& words);
    void follow(std::istringstream& words);
    void veteran(std::istringstream&);
    void money(std::istringstream& words);
    void look(std::istringstream& words);
    void fumble(std::istringstream& words);
    void spoil(std::istringstream& words);
    void sweep(std::istringstream& words);
    void key(std::istringstream& words);
    void away(std::istringstream& words);
    void quit(std::istringstream&);
    void playWell(std::istringstream& words);
    void spend(std::istringstream&);
    void days(std::istringstream& words);
    void see(std::istringstream& words);
    void listen(std::istringstream&);
    void shot(std::istringstream& words);
    void print(std::istringstream& words);

    Main& game() const;
    void enter(int worldId);
    void play(double seconds, double frame = FRAME);
    bool playFrame(double seconds);  ///< false: the game has ended
    Player& player();
    void leave();
    void tapAt(Point pixel, double seconds = .1);
    void dragAlong(Point from, Point to, double seconds);
    void spin(Point middle, Point rim);
    void emptyChest();

    std::optional<ShownText> findText(const std::string& english) const;
    ShownText find(std::istringstream& words) const;  ///< by its English wording

    Ref<Main> game_;
    std::unique_ptr<Player> player_;  // of the world that is shown
    int width_ = 1080, height_ = 1920;
    double notch_ = 0;
};
