/*
 * Lays a face over a base and turns symbols into frames and back.
 */
#include "ingame/newcore/visuals/gauges/DigitSegment.h"

#include "managers/Assets.h"
#include "service/display.h"

// A symbol's place here is its frame number, so the order must match that of the face's textures.
static constexpr std::string_view SYMBOLS = "0123456789kmbtqQsSondUDT-z.";
static constexpr double PAINTED_WIDTH = 42;

DigitSegment::DigitSegment(double width) {
    Routines::buildMCFromTextures(Assets::ARX_DIGITBASE, this);
    face_ = Routines::buildMCFromTextures(Assets::NEX_DIGITS, this);
    setScale(width / PAINTED_WIDTH);
}

void DigitSegment::showSymbol(char symbol) {
    const size_t frame = SYMBOLS.find(symbol);
    face_->setVisible(frame != SYMBOLS.npos);
    if (face_->visible()) face_->setFrame(int(frame));
}

// A hidden face still has a frame, hence the test.
char DigitSegment::symbol() const { return face_->visible() ? SYMBOLS[size_t(face_->frame())] : ' '; }
