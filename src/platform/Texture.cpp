/*
 * Uploads bitmaps as pages for the renderer, at once or on first use if the stage is hidden, and
 * works out which part of a page each texture shows.
 */
#include "platform/Texture.h"

#include "platform/Renderer.h"

TexturePage::TexturePage(Bitmap bitmap)
    : width_(bitmap.width()), height_(bitmap.height()), waiting_(std::move(bitmap)), session_(Renderer::session) {
    if (!Renderer::isHidden()) handle();
}

TexturePage::~TexturePage() {
    // A handle from an earlier session is not passed to the present renderer.
    if (session_ == Renderer::session) Renderer::drop(handle_);
}

SDL_Texture* TexturePage::handle() {
    if (waiting_.width() > 0 && session_ == Renderer::session) handle_ = Renderer::upload(std::exchange(waiting_, {}));
    return handle_;
}

// At 2 pixels per unit, an area 100 pixels wide fills 50 units; a left edge at 256 on a page of
// 1024 becomes 0.25.
Texture::Texture(Ref<TexturePage> page, const Rect& area, double pixelsPerUnit, Point size, Point offset)
    : page_(std::move(page)),
      size_(size),
      filled_(Rect::at(offset.x, offset.y, area.width() / pixelsPerUnit, area.height() / pixelsPerUnit)),
      onPage_{area.left / page_->width(), area.top / page_->height(), area.right / page_->width(),
              area.bottom / page_->height()} {}

Texture::Texture(Ref<TexturePage> page, double pixelsPerUnit)
    : Texture(page, Rect::at(0, 0, page->width(), page->height()), pixelsPerUnit,
              {page->width() / pixelsPerUnit, page->height() / pixelsPerUnit}) {}

Ref<Texture> Texture::cutStrip(double left, double right) const {
    // `fineness` recovers the pixels per unit. With 2, `filled_.left` 10 and the area at pixel
    // 100, x = 30 is column 140.
    const double width = page_->width(), height = page_->height(), fineness = onPage_.width() * width / filled_.width();
    const auto column = [&](double x) { return onPage_.left * width + (x - filled_.left) * fineness; };
    return make<Texture>(page_, Rect{column(left), onPage_.top * height, column(right), onPage_.bottom * height},
                         fineness, Point{right - left, size_.y}, Point{0, filled_.top});
}
