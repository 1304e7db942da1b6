/*
 * Assembles a small button from three layers and chooses its pictures by number or by name. Base
 * and cover are plain images whose texture is looked up by a name made from the number; the icon
 * is a clip whose frame is set, and an icon's name is first turned into a frame number by
 * findIcon(). Icon and caption lie in top_ between the other two, so a press shrinks them while
 * base and cover keep their size.
 */
#include "gui/buttons/SmallButton.h"

#include "globals/GameLanguage.h"
#include "gui/text/MultilangTextField.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace {
constexpr std::pair<std::string_view, int> ICONS[] = {
    {"statistics", 93},     {"achievements", 10}, {"todo", 22},
    {"download", 80},       {"upload", 81},       {"unselected_radio", 12},
    {"selected_radio", 13}, {"twitter", 75},      {"facebook", 76},
    {"discord", 98},        {"reddit", 54},       {"fandom", 53},
    {"upgrade", 40},        {"buy", 67},          {"ruby", 68},
    {"close", 74},          {"upg_p1", 43},       {"upg_p10", 44},
    {"upg_max", 45},        {"upg_next", 46},     {"selected", 8},
    {"unselected", 9},      {"settings", 10},     {"sell", 67},
    {"empty", 7},           {"sound_on", 3},      {"sound_off", 4},
    {"music_on", 5},        {"music_off", 6},     {"menu", 11},
    {"bonus", 21},          {"langselect", 56},   {"info", 91},
    {"recycle", 87},        {"gdpr", 88},         {"exclamation", 1},
    {"question", 77},       {"photo", 79},        {"edit", 78},
    {"zoomin", 82},         {"zoomout", 83}};
constexpr std::string_view FLAG = "lang_";
constexpr int FIRST_FLAG = 100;

// Looks in the table first, then takes the rest of a "lang_" name as a language code. The third
// language in gameLangsList gives 102, so the order of that list must match the order of the flag
// frames. An unknown name gives nothing.
std::optional<int> findIcon(std::string_view code) {
    const auto icon = std::ranges::find(ICONS, code, &std::pair<std::string_view, int>::first);
    if (icon != std::end(ICONS)) return icon->second;
    if (!code.starts_with(FLAG)) return {};
    const auto& languages = GameLanguage::gameLangsList;
    const auto language = std::ranges::find(languages, code.substr(FLAG.size()), &GameLanguage::Language::code);
    if (language == languages.end()) return {};
    return FIRST_FLAG + int(language - languages.begin());
}

void show(Image& image, const char* kind, int number) {
    // Kind "TEX_SMALLBTNCOVER" and number 0 ask for "TEX_SMALLBTNCOVER0".
    image.setTexture(Assets::allTextures.texture(kind + std::to_string(number)));
    image.setPivot(CENTER);
}
}  // namespace

SmallButton::SmallButton(int icon, int base, int cover) : base_(make<Image>()), cover_(make<Image>()) {
    add(base_);
    add(top_);
    icon_ = Routines::buildMCFromTextures(Assets::NEX_SMALLSCREENNBUTTONS, top_);
    caption_ =
        make<ShadowedTextField>("", Point{}, TextStyle{.maxWidth = 60, .boxHeight = 50, .isTranslatable = false});
    top_->add(caption_);
    add(cover_);
    setBaseFrame(base);
    setTopFrame(cover);
    setIconFrame(icon);
}

SmallButton::~SmallButton() = default;

// max() keeps the remainder from dividing by zero if the clip has no frames.
void SmallButton::setIconFrame(int icon) { icon_->setFrame(icon % std::max(icon_->numFrames(), 1)); }

void SmallButton::setIconByCode(std::string_view code) {
    const std::optional<int> icon = findIcon(code);
    iconCode_ = icon ? code : "";
    if (icon) setIconFrame(*icon);
}

void SmallButton::setBaseFrame(int base) { show(*base_, "TEX_SMALLBTNBASE", base); }
void SmallButton::setTopFrame(int cover) { show(*cover_, "TEX_SMALLBTNCOVER", cover); }
void SmallButton::setCaption(std::string_view caption) { caption_->showText(caption); }
