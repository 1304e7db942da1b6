// Paints pages of the interface's widgets in all their states, to be looked at:  gallery [folder] [language] [scale]
#include <iostream>

#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "gui/SilentFilmMessage.h"
#include "gui/Tooltip.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/SmallButton.h"
#include "gui/colors.h"
#include "gui/elements/AchToastShower.h"
#include "gui/elements/ArrowIndicator.h"
#include "gui/elements/GearsOrnament.h"
#include "gui/elements/NinePartsBgd.h"
#include "gui/text/MultilangTextField.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/ProvingGround.h"
#include "ingame/ProvingWorld.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/StoryMessage.h"
#include "localparams/ConstLibrary.h"
#include "machineParts.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Stage.h"
#include "service/MyPool.h"
#include "service/display.h"

namespace {
// Places a new widget on the page and returns it by reference, so that its state can be set in the
// same statement. The reference remains good after the local Ref is gone because the page holds
// the widget.
template <class Widget>
Widget& put(Sprite* page, Ref<Widget> widget, double x, double y) {
    widget->moveTo(x, y);
    page->add(widget);
    return *widget;
}

// Shows the four view modes in rows, on the left with the button's default look and on the right
// with a numbered one. Below them come the pressed and disabled states, captions that are too
// long, and buttons with sizes of their own.
void pushButtons(Sprite* page, double x, double y) {
    constexpr const char* CAPTIONS[]{"Start", "Got it!", "Continue", "Restart!"};
    for (int mode = 0; mode < 4; ++mode) {
        const double row = y + 95 * mode;
        put(page, make<BitBtn>(CAPTIONS[mode]), x, row).setViewMode(BitBtn::ViewMode(mode));
        put(page, make<BitBtn>(CAPTIONS[mode], mode), x + 300, row).setViewMode(BitBtn::ViewMode(mode));
    }
    put(page, make<BitBtn>("Pressed", 7), x, y + 380).setDownState();
    put(page, make<BitBtn>("Not enabled", 1), x + 300, y + 380).setEnabled(false);
    put(page, make<BitBtn>("A caption that is too long to fit", 4), x, y + 475);
    put(page, make<BitBtn>("Two lines hold a text that is too long", 4), x + 300, y + 475);
    BitBtn& launch = put(page, make<BitBtn>("", 7), x + 520, y + 380);
    launch.setBaseWidth(62);
    launch.setBaseHeight(60);
    put(page, make<BitBtn>("12.5K", 1), x + 540, y + 475).setBaseWidth(170);
}

void smallButtons(Sprite* page, double x, double y) {
    int column = 0;
    // The column counter runs on after the loop: seven icons take 0 to 540, then the caption
    // stands at 630 and the pressed button at 720.
    for (const char* code : {"close", "sound_on", "music_off", "question", "bonus", "lang_sv", "lang_ja"})
        put(page, make<SmallButton>(0), x + 90 * column++, y).setIconByCode(code);
    put(page, make<SmallButton>(0), x + 90 * column++, y).setCaption("x12");
    put(page, make<SmallButton>(74), x + 90 * column++, y).setDownState();
}

void interfaceButtons(Sprite* page, double x, double y) {
    // The return type is written out because a lambda would otherwise return a copy of the button,
    // and the states set below would miss the one on the page.
    const auto button = [&](int icon, double dx, double dy = 0) -> InterfaceButton& {
        return put(page, make<InterfaceButton>(icon, ""), x + dx, y + dy);
    };
    button(3, 0);
    button(67, 80).showShadow(true);
    button(82, 160).setDownState();
    button(40, 240).showText("12");
    button(23, 320).showUpdateInformer();
    InterfaceButton& aside = button(69, 430);
    aside.showShadow(true);
    // These are coordinates of the page, not of the button: 60 to the right of it and 40 above.
    aside.showVisAtCoords({x + 490, y - 40});
    InterfaceButton& asking = button(65, 0, 90);
    // With the double click required and the hint set beforehand, a single touch leaves the button
    // asking for confirmation, which is the state to be seen.
    asking.requiresDoubleClick = true;
    asking.setHint("Cancel the purchase", "Tap once more, and the machine goes back to the shop");
    asking.changeStateFromTouch();
}

void gallery(Sprite* page, double width) {
    // A page wider than 960 has the push buttons on the left and the rest beside them from 850 on.
    // A narrow one puts the rest underneath, at 740, since the last row of push buttons begins at
    // 150 + 475 = 625.
    const double x = width > 960 ? 180 : 200;
    pushButtons(page, x, 150);
    const double below = width > 960 ? 100 : 740, right = width > 960 ? 850 : 0;
    smallButtons(page, right + 110, below);
    interfaceButtons(page, right + 110, below + 120);
    for (int value = 0; value <= 4; ++value)
        put(page, make<ArrowIndicator>(), right + 130 + 170 * value, below + 450).showValue(value, 4);
    put(page, make<NinePartsBgd>(), right + 250, below + 600).setDims(360, 160);
    put(page, make<NinePartsBgd>(), right + 600, below + 600).setDims(200, 100);
}

// Switches the language for the whole program. The code must be in the list, since its index there
// is what setupLang gets.
void speak(std::string_view code) {
    const auto language = std::ranges::find(GameLanguage::gameLangsList, code, &GameLanguage::Language::code);
    GameLanguage::setupLang(int(language - GameLanguage::gameLangsList.begin()));
}

// What texts can do, side by side in languages with long words, with other letters and without spaces.
void texts(Sprite* page, double width) {
    // Remembered because speak changes a global setting; without putting it back at the end, the
    // following pages would come out in the last language of the loop.
    const int ownLanguage = GameLanguage::gameLanguageId, columns = width > 960 ? 4 : 2;
    int place = 0;
    for (const char* language : {"en", "ru", "de", "ja"}) {
        speak(language);
        // Fills the rows from left to right. On a page 960 wide, two columns are centered at 240
        // and 720, and the third language begins a second row at 850.
        const double x = width / columns * (place % columns + .5), top = 10 + 840 * (place / columns);
        ++place;
        put(page, make<NinePartsBgd>(), x, top + 40).setDims(400, 740);
        // Takes y from the top of the language's own panel. The style comes by value, so the
        // common width can be put into it here instead of in each call.
        const auto write = [&](const char* text, double y, TextStyle style) -> MultilangTextField& {
            style.maxWidth = 350;
            return *page->add(make<ShadowedTextField>(text, Point{x, top + y}, style));
        };
        const char* const sentence = "Locked. Gain more resources in other worlds to unlock it";
        write("Welcome back!", 90, {.boxHeight = 60, .fontScale = 1.3, .color = 0xFFC65C});
        write(sentence, 170, {.fontScale = .8});
        // The same sentence is repeated under tighter limits, to compare how it is scaled into two
        // lines and cropped to one.
        write(sentence, 310, {.maxLines = 2, .fontScale = .8, .color = Colors::VERDIGRIS, .wrapMode = WrapMode::Scale});
        write(sentence, 430, {.maxLines = 1, .fontScale = .8, .color = 0x9A9090, .wrapMode = WrapMode::Crop});
        // Begins empty, as the text comes in pieces. Those without a color, here the commas, keep
        // the one of the style.
        write("", 500, {.fontScale = .8})
            .showTextsOfDifferentColors({{"Workshop", 0xFFC65C},
                                         {", "},
                                         {"Floating islands", Colors::VERDIGRIS},
                                         {", "},
                                         {"Assembly line", 0xDE7C5C}});
        // Unlike the heights given to write, this one already contains top, because put works with
        // coordinates of the page.
        double y = top + 620;
        for (const char* text : {"Start", "Clockwork city", "Build a factory by arranging machines as you like"}) {
            put(page, make<ShadowedTextFieldOld>(350, say(text), 36), x, y);
            y += 50;
        }
    }
    GameLanguage::setupLang(ownLanguage);
}

void question(Sprite* page, double) {
    // A message without an owner is enough here: showOnScreen builds its contents, and the page
    // then takes it like another widget.
    const Ref<SilentFilmMessage> message = make<SilentFilmMessage>(nullptr);
    message->showOnScreen(
        {.text = "Your machines have earned 12.5M coins while you were away.\nDo you really want to restart now?",
         .answers = {{.text = "Wait, I want to reconsider"},
                     {.text = "Restart!", .reward = "+1.2M coins"},
                     {.text = "Send the save to the makers, so that they can find out what has happened"}},
         .defaultAnswer = 1});
    page->add(message);
}

void ornament(Sprite* page, double) {
    const Ref<SilentFilmMessage> message = make<SilentFilmMessage>(nullptr);
    message->showOnScreen({.text = "Please, accept our terms of use and privacy policy",
                           .answers = {{.text = "Accept & Play!"}, {.text = "View privacy policy"}},
                           .defaultAnswer = 0,
                           .fontSize = 28,
                           .payload = make<GearsOrnament>()});
    page->add(message);
}

void notices(Sprite* page, double) {
    // Holds the tooltips beyond this function, as the frames that show them are played after it
    // returns. Those of an earlier page stay in the list.
    static std::vector<Ref<Tooltip>> shown;
    int height = 60;
    for (const auto& [caption, description] : {std::pair{"not enough money", ""},
                                               {"Free purchase", "The money machine is waiting for you in the shop"},
                                               {"A caption that needs more than one line of the box",
                                                "And a description that is so long that it also takes two of them"}}) {
        shown.push_back(make<Tooltip>(page));
        // No delay, so the tooltip has the frames of this page to appear in. The three stand at
        // 60, 310 and 560, and the story message after the loop goes to 810 + 60 = 870.
        shown.back()->showAfterDelay(0, {.caption = caption, .description = description, .height = height});
        height += 250;
    }
    page->add(make<StoryMessage>())
        ->show("Chapter 2", "The wheels of the old city have stood still for years", height + 60);
}

void toast(Sprite* page, double) {
    for (const auto& [name, description] : {std::pair{"TXID_ACH_ITWORKS_NAME", "TXID_ACH_ITWORKS_DESC"},
                                            {"TXID_ACH_FACTORY_MILLION_NAME", "TXID_ACH_FACTORY_MILLION_DESC"}}) {
        AchToastShower* const plates = page->add(make<AchToastShower>());
        // The painter's wall is the first child of the page. With the first plate the count is 2,
        // which gives height 0; the second plate gets 170.
        plates->setY(170 * (page->count() - 2));
        plates->enqueueAch2Show({name, description});
        // Thirty steps taken at once bring the plate onto the page before the painter's own frames
        // begin.
        for (int i = 0; i < 30; ++i) plates->doFrameStep();
    }
}

/// A cog is being placed: whatever it could be joined to is marked, and another machine shows its buttons.
void placing(Sprite* page, double) {
    // Static for the same reason as on the effects page: the picture is taken after this function
    // has returned.
    static std::unique_ptr<ProvingWorld> place;
    place = std::make_unique<ProvingWorld>(make<ProvingGround>());
    VisibleWorld& view = *place->view;
    view.setScreenSize({double(ConstLibrary::gameWidth()), double(ConstLibrary::gameHeight())});
    page->add(place->view);
    place->begin();
    Cogwheel* cog = place->put<Cogwheel>({480., 700., 1., 2., 90., 45.});
    view.setNewCoordsAndScale({0, -150}, .9);
    VisibleWorld::Pins teeth;
    // Collects the first pin of every other cogwheel. The dragged cog is left out, as it can't be
    // joined to itself.
    for (const Machine* other : place->world->objects)
        if (other != cog && is<const Cogwheel>(other)) teeth.push_back(other->getPin(0));
    view.visualizePossiblePins(teeth);
    view.visualizeDraggedPins({cog->getPin(0)});
    // Comes after visualizeDraggedPins, as it recolors the mark which that call has made for the
    // same pin.
    view.colorVisPins({cog->getPin(0)}, 0xFF0000);
    Machine* chosen = place->world->objects[3];
    // The buttons hang on the world's fourth object, a different one from the cog that is being
    // dragged, so both kinds of marks are seen together.
    for (int icon : {33, 66, 65, 55})
        view.createVisButton({.icon = icon, .machine = chosen, .at = chosen->position(), .txtCode = "machineButtons"});
    place->play(.1);
}

// The name becomes part of the picture's file name, and fill draws the page for a given width. A
// new page needs just a row here and a function with this signature.
constexpr struct {
    const char* name;
    void (*fill)(Sprite*, double);
} PAGES[]{{"gallery", gallery},   {"texts", texts},        {"question", question},
          {"ornament", ornament}, {"notices", notices},    {"toast", toast},
          {"placing", placing},   {"parts", machineParts}, {"effects", effects}};

// Pictures can be drawn only on the screen that was open when they were loaded.
void open(Stage& stage) {
    StageSizeManager::self.setupScales(stage);
    Assets::loadCommon(true);
    Assets::init(4, {[] { return "none"; }, [](const std::string&) {}});
    // Loading may put work off until later. It is finished here, so that setVariables and the
    // pages find the pictures ready.
    Later::finish();
    Assets::setVariables();
    // The player and the pool are replaced for each stage, so that the second shape doesn't go on
    // with objects of the first.
    SoundPlayer::player = make<SoundPlayer>();
    MyPool::pool = make<MyPool>();
}

// Clears the stage, lays a tinted wall over the whole page, lets fill draw on it and then plays
// some frames. The wall has to come before fill, both to lie behind the widgets and because the
// toasts count it among the children.
void paint(Stage& stage, void (*fill)(Sprite*, double)) {
    const double width = ConstLibrary::gameWidth(), height = ConstLibrary::gameHeight();
    stage.root()->removeAll();
    const Ref<Image> wall = Routines::buildImageFromTexture(nullptr, stage.root(), 0, 0, TOP_LEFT);
    wall->setSize(width, height);
    wall->setTint(0x4A3330);
    fill(stage.root(), width);
    // Thirty-six frames of 16 make 576 of the clock's time, enough for widgets to appear and for
    // timers set by a page to fire. The clock moves by hand, so the speed of the computer has no
    // influence.
    for (int frame = 0; frame < 36; ++frame) {
        Clock::advance(16);
        stage.playFrame();
    }
}
}  // namespace

int main(int argc, char** argv) {
    // Without arguments, the pictures go to the current folder, in English and at their plain
    // size.
    const std::string out = argc > 1 ? argv[1] : ".";
    const int scale = argc > 3 ? std::stoi(argv[3]) : 1;
    // Has to be set before SDL opens its sound device. The dummy driver lets the program run on
    // computers that have none.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // A fixed start makes the time the same in every run, so pictures from two runs can be
    // compared.
    Clock::takeOver(1'700'000'000);
    Translator::translator = make<Translator>();

    // Both shapes show the same pages. Each has a stage of its own, and the assets are loaded anew
    // for it, as pictures belong to the screen that was open at the time.
    for (const auto& [shape, width, height] : {std::tuple{"tall", 540, 960}, {"wide", 960, 540}}) {
        const Ref<Stage> stage =
            make<Stage>(Stage::Settings{.width = scale * width, .height = scale * height, .isHidden = true});
        open(*stage);
        speak(argc > 2 ? argv[2] : "en");  // only now, as letters are pictures too
        for (const auto& [name, fill] : PAGES) {
            paint(*stage, fill);
            // The first page of the tall shape, for example, becomes gallery-tall.png.
            const std::string file = std::string(name) + '-' + shape + ".png";
            Folder(out).write(file, stage->picture().toPng());
            std::cout << out << '/' << file << '\n';
        }
    }
}
