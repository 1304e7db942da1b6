// The materials and the few plain colours that every picture is painted with.
#pragma once

struct Color {
    double r, g, b;
};

constexpr Color rgb(unsigned hex) { return {(hex >> 16 & 255) / 255.0, (hex >> 8 & 255) / 255.0, (hex & 255) / 255.0}; }
constexpr Color mix(Color a, Color b, double t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t};
}

// Five tones, from the spot that catches the lamp down to the darkest fold. Shadows lean to plum, lights to
// yellow. Polished metal shows a second, softer sheen on its flat faces.
struct Material {
    Color glint, light, body, shade, deep;
    double polish = 0;
};

// The same material further back, in the shadow
constexpr Material darker(const Material& m) { return {m.light, m.body, m.shade, m.deep, m.deep}; }

constexpr Material BRASS{rgb(0xFFF2C2), rgb(0xF4CC70), rgb(0xCF9638), rgb(0x8C531F), rgb(0x54301C), 1};
constexpr Material COPPER{rgb(0xFFDCC0), rgb(0xE99E74), rgb(0xBC6542), rgb(0x7D3B2C), rgb(0x4A2323), 1};
constexpr Material IRON{rgb(0xD8CFCA), rgb(0x9A9090), rgb(0x625A60), rgb(0x40383F), rgb(0x2A232A), .5};
constexpr Material STEEL{rgb(0xFFFBF2), rgb(0xD9D1C8), rgb(0xA39A98), rgb(0x655B60), rgb(0x3C343B), 1};
constexpr Material OAK{rgb(0xD6A876), rgb(0xAC7846), rgb(0x80502F), rgb(0x573424), rgb(0x38211C)};
constexpr Material VERDIGRIS{rgb(0xD2F0E0), rgb(0x7FC2AE), rgb(0x3F8C82), rgb(0x265E5C), rgb(0x173C40)};
constexpr Material GLASS{rgb(0xCDEBE2), rgb(0x5E9A98), rgb(0x27525A), rgb(0x16343D), rgb(0x0E2229)};
constexpr Material PARCHMENT{rgb(0xFFF9E8), rgb(0xF5E7C4), rgb(0xE6D2A4), rgb(0xBF9F6E), rgb(0x87683F)};
constexpr Material ENAMEL{rgb(0xFFFFFF), rgb(0xFFF8E8), rgb(0xF3E8D0), rgb(0xCBB998), rgb(0x8C7A60)};
constexpr Material SIGNAL{rgb(0xFFD0B0), rgb(0xDE7C5C), rgb(0xB0402F), rgb(0x762826), rgb(0x48191C)};
constexpr Material NIGHT{rgb(0x8C6660), rgb(0x5E4143), rgb(0x3D2A30), rgb(0x2A1D24), rgb(0x1C1319)};
constexpr Material PALE{rgb(0xFFFFFF), rgb(0xF7F4F0), rgb(0xE2DCD6), rgb(0xB3A9A6), rgb(0x7C7071)};

constexpr Color INK = rgb(0x24141A);     // every outline
constexpr Color SHADOW = rgb(0x12080E);  // every soft shadow
constexpr Color WHITE = PALE.glint;
constexpr Color BLAZE = rgb(0xFFFDF0);   // the heart of lamp light
constexpr Color CANDLE = rgb(0xFFEDB0);  // round that heart
constexpr Color FLAME = rgb(0xFFC65C);   // lamp light
constexpr Color EMBER = rgb(0xF08A34);   // the outer part of lamp light
constexpr Color WALL = rgb(0x2E1F27);    // behind the pictures of a contact sheet
