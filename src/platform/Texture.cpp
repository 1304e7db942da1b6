#include "platform/Texture.h"

#include "platform/Bitmap.h"
#include "platform/Renderer.h"

TexturePage::TexturePage(const Bitmap& bitmap)
    : width_(bitmap.width()),
      height_(bitmap.height()),
      handle_(Renderer::upload(bitmap)),
      session_(Renderer::session) {}

TexturePage::~TexturePage() {
    if (session_ == Renderer::session) Renderer::drop(handle_);
}

Texture::Texture(Ref<TexturePage> page, const Rect& area, double pixelsPerUnit, Point size, Point offset)
    : page_(std::move(page)),
      size_(size),
      filled_(Rect::at(offset.x, offset.y, area.width() / pixelsPerUnit, area.height() / pixelsPerUnit)),
      onPage_{area.left / page_->width(), area.top / page_->height(), area.right / page_->width(),
              area.bottom / page_->height()} {}

Texture::Texture(Ref<TexturePage> page, double pixelsPerUnit)
    : Texture(page, Rect::at(0, 0, page->width(), page->height()), pixelsPerUnit,
              {page->width() / pixelsPerUnit, page->height() / pixelsPerUnit}) {}
