/*
 * Turns a symbol into a texture by trying three sources in turn: for Eastern symbols the atlas
 * that loadLettersOf puts in place, then the two shared fonts, and last the first texture of
 * TXS_MYFONT, marked as missing.
 */
#include "gui/text/FontsController.h"

#include "alphabet.h"
#include "managers/Assets.h"
#include "service/texts.h"

double FontsController::Glyph::width() const { return picture ? picture->width() : 0; }

FontsController::Glyph FontsController::getGlyph(std::string_view symbol) {
    struct Place {
        const Textures& font;
        size_t frame;
    };
    // A symbol's frame is its position in its font's list. For a symbol in both lists emplace
    // keeps the first entry, the one from TXS_MYFONT.
    static const auto places = [] {
        std::unordered_map<std::string_view, Place> all;
        for (auto [font, symbols] :
             {std::pair(&Assets::TXS_MYFONT, WESTERN_SYMBOLS), {&Assets::TXS_ASFONT, EASTERN_SYMBOLS}})
            for (size_t frame = 0; !symbols.empty(); ++frame)
                all.emplace(Routines::takeSymbol(symbols), Place{*font, frame});
        return all;
    }();

    if (Routines::isEastern(symbol) && Assets::manager)
        if (Texture* const own = Assets::manager->texture(std::string(symbol) + "0000")) return {own, false};
    const auto found = places.find(symbol);
    // The table knows positions, not what is loaded, so a font with too few textures also ends at
    // the substitute below.
    if (found != places.end() && found->second.frame < found->second.font.size())
        return {found->second.font[found->second.frame], false};
    return {Assets::TXS_MYFONT.empty() ? nullptr : Assets::TXS_MYFONT[0].get(), true};
}

void FontsController::loadLettersOf(std::string_view languageCode) {
    if (!Assets::manager) return;
    Assets::manager->removeTextureAtlas("letters");
    Assets::manager->loadAtlasAtOnce("data/" + std::string(languageCode));
}
