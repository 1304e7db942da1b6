// The GPU as the display list uses it. Until it is opened, pictures have a size but nothing is drawn.
#pragma once

#include "platform/geometry.h"

class Bitmap;
struct SDL_Texture;
struct SDL_Window;

struct Vertex {
    float x, y;
    uint32_t color;  ///< red, green, blue, alpha, a byte each; the first three multiplied by the last
    float u, v;
};

/// A texture that can be drawn into; its picture fills the upper left part.
struct Canvas {
    SDL_Texture* texture = nullptr;
    Rect filled;                ///< as fractions of the texture's size
    int width = 0, height = 0;  ///< of the texture
};

namespace Renderer {
void open(SDL_Window* window, std::function<void(const std::string&)> onError);
void close();
bool isHidden();            ///< the window is hidden, so little has to be drawn
std::string description();  ///< the GPU, its driver and its version
extern int session;         ///< counts the openings; a texture is only good in the session that made it
extern int numDropped;      ///< textures dropped so far; a new one may get the handle of an old one

SDL_Texture* upload(const Bitmap& bitmap);  ///< with mipmaps, so that it does not shimmer when zoomed far out
void drop(SDL_Texture* texture);

void clear();
void draw(SDL_Texture* texture, const Vertex* vertices, size_t count, const int* corners);  ///< six corners for a quad
void show();
Bitmap picture();

/// Whatever is drawn until `endCanvas` lands on the canvas, in place of what was there. With a fill, what is solid
/// takes that colour, and shadows and veils fade away.
void beginCanvas(Canvas& canvas, int width, int height);
void endCanvas(std::optional<uint32_t> fill = {});
}  // namespace Renderer
