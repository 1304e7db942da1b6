#pragma once

#include "platform/Bitmap.h"
#include "platform/Ref.h"
#include "platform/geometry.h"

struct SDL_Texture;

/// A picture in the GPU's memory, drawn in parts by the textures cut from it.
class TexturePage : public Counted {
public:
    explicit TexturePage(Bitmap bitmap);  ///< with premultiplied colours
    ~TexturePage() override;

    int width() const { return width_; }
    int height() const { return height_; }
    SDL_Texture* handle();  ///< nothing before there is a stage

private:
    int width_, height_;
    Bitmap waiting_;  // until it is first drawn, if the stage is hidden
    SDL_Texture* handle_ = nullptr;
    int session_;
};

/// One picture of an atlas: where it lies on its page and how large the game shows it.
class Texture : public Counted {
public:
    /// `area` in the page's pixels; `size` and `offset` in game units: the full picture, and where in it the
    /// area begins when transparent margins were cut off.
    Texture(Ref<TexturePage> page, const Rect& area, double pixelsPerUnit, Point size, Point offset = {});
    Texture(Ref<TexturePage> page, double pixelsPerUnit = 1);

    double width() const { return size_.x; }
    double height() const { return size_.y; }
    Ref<Texture> cutStrip(double left, double right) const;  ///< upright, in game units

    TexturePage* page() const { return page_.get(); }
    const Rect& filled() const { return filled_; }  ///< the part of the picture that holds pixels, in game units
    const Rect& onPage() const { return onPage_; }  ///< the same part on the page, as fractions of its size

private:
    Ref<TexturePage> page_;
    Point size_;
    Rect filled_, onPage_;
};

using Textures = std::vector<Ref<Texture>>;
