/*
 * Draws numbers and letters as cairo paths, in two independent ways. Figures are arcs and lines in
 * a box one unit high, scaled to the wanted height and stroked, for the edge and then for the
 * face. Installed fonts are found through fontconfig and kept as one scaled font, which measures
 * text and looks up glyphs; for outlines its face and options go to the canvas at the size asked
 * for.
 */
#include "lettering.h"

#include <cairo-ft.h>
#include <cairo.h>

#include <numbers>
#include <stdexcept>

using std::numbers::pi;

// Lays down the path of a figure, 1 high and .56 wide, which is then stroked.
static void figure(Canvas& c, char digit) {
    // The y axis points down, so pi to 2 * pi is an upper half circle: '0' reaches from .29 - .27
    // = .02 to .71 + .27 = .98. A character that is not a digit lays no path, yet number() still
    // advances by .80 of the height for it.
    switch (digit) {
        case '0': c.arc(.28, .29, .27, pi, 2 * pi).arc(.28, .71, .27, 0, pi).close(); break;
        case '1': c.from(.07, .20).to(.31, .02).to(.31, .98); break;
        case '2': c.arc(.28, .29, .27, pi * 1.04, pi * 2.17).curve(.44, .60, .10, .80, .02, .98).to(.56, .98); break;
        case '3': c.arc(.27, .255, .235, pi * 1.14, pi * 2.5).arc(.27, .735, .245, -pi / 2, pi * .86); break;
        case '4': c.from(.41, .98).to(.41, .02).to(0, .70).to(.58, .70); break;
        case '5': c.from(.51, .02).to(.10, .02).to(.06, .46).arc(.26, .69, .29, -pi * .74, pi * .82); break;
        case '6': c.disc(.28, .70, .27).from(.44, .02).curve(.20, .18, .01, .42, .01, .70); break;
        case '7': c.from(.02, .02).to(.55, .02).to(.20, .98); break;
        case '8': c.disc(.28, .255, .225).disc(.28, .735, .245); break;
        case '9': c.disc(.28, .30, .27).from(.12, .98).curve(.36, .82, .55, .58, .55, .30); break;
    }
}

void number(Canvas& c, const std::string& digits, double x, double y, double height, Color face, Color edge,
            double edgeWidth, double weight) {
    // A '1' gets a narrower cell. At height 20, "10" is 12 + 16 = 28 wide, so the pen starts 14
    // left of x.
    const auto advance = [&](char digit) { return height * (digit == '1' ? .60 : .80); };
    double width = 0;
    for (char digit : digits) width += advance(digit);

    const auto line = [&](double thickness, Color color) {
        double pen = x - width / 2;
        for (char digit : digits) {
            const double shift = digit == '1' ? -.22 : -.28;
            c.at(pen + advance(digit) / 2 + height * shift, y - height / 2, 0, height, [&] {
                figure(c, digit);
                // The canvas is scaled by `height` here, which would widen the stroke too, so the
                // thickness is divided by it first.
                c.stroke(thickness / height, color, 1, ROUND);
            });
            pen += advance(digit);
        }
    };
    // The edge of the whole number goes down first; done digit by digit, an edge could cover the
    // face of the digit before.
    if (edgeWidth > 0) line(height * weight + 2 * edgeWidth, edge);
    line(height * weight, face);
}

// ---- fonts
// -----------------------------------------------------------------------------------------------------

static constexpr double SIZE = 100;

Font::Font(const std::string& name) {
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>(name.c_str()));
    FcChar8* family = nullptr;
    // The family asked for is read before the substitutions add fallback families to the pattern.
    FcPatternGetString(wanted, FC_FAMILY, 0, &family);
    FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    // Fontconfig answers with the nearest font even if the wanted one is absent, so the family
    // names of the font found, which can be several, are compared with the one asked for.
    FcPattern* found = FcFontMatch(nullptr, wanted, &result);
    bool matches = false;
    FcChar8* candidate = nullptr;
    for (int i = 0; !matches && FcPatternGetString(found, FC_FAMILY, i, &candidate) == FcResultMatch; i++)
        matches = FcStrCmpIgnoreCase(candidate, family) == 0;
    cairo_font_face_t* face = cairo_ft_font_face_create_for_pattern(found);
    FcPatternDestroy(found);
    FcPatternDestroy(wanted);
    if (!matches) throw std::runtime_error("The font " + name + " is not installed");

    cairo_matrix_t size, identity;
    cairo_matrix_init_scale(&size, SIZE, SIZE);
    cairo_matrix_init_identity(&identity);
    cairo_font_options_t* options = cairo_font_options_create();
    // Without hinting, advances grow in proportion to the size, so those measured at 100 can be
    // scaled to any other.
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    font_ = cairo_scaled_font_create(face, &size, &identity, options);
    cairo_font_options_destroy(options);
    cairo_font_face_destroy(face);
}
Font::~Font() { cairo_scaled_font_destroy(font_); }

double Font::advance(const std::string& text, double size) const {
    cairo_text_extents_t extents;
    cairo_scaled_font_text_extents(font_, text.c_str(), &extents);
    return extents.x_advance * size / SIZE;
}

bool Font::has(const std::string& character) const {
    cairo_glyph_t* glyphs = nullptr;
    int count = 0;
    cairo_scaled_font_text_to_glyphs(font_, 0, 0, character.c_str(), -1, &glyphs, &count, nullptr, nullptr, nullptr);
    // Glyph 0 is the one a font shows for characters it lacks.
    const bool found = count > 0 && glyphs[0].index != 0;
    cairo_glyph_free(glyphs);
    return found;
}

Canvas& Font::write(Canvas& c, const std::string& text, double x, double y, double size) const {
    cairo_t* cairo = c.cairo();
    cairo_save(cairo);
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_scaled_font_get_font_options(font_, options);
    cairo_set_font_options(cairo, options);
    cairo_font_options_destroy(options);
    cairo_set_font_face(cairo, cairo_scaled_font_get_font_face(font_));
    cairo_set_font_size(cairo, size);
    cairo_move_to(cairo, x, y);
    cairo_text_path(cairo, text.c_str());
    // The path is not part of cairo's saved state, so the letters stay while the font settings go
    // back.
    cairo_restore(cairo);
    return c;
}
