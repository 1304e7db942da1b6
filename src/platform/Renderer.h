// The GPU as the display list uses it. Without an open one, pictures have a size but nothing is drawn.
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
    Rect filled;                ///< in shares of the texture's size
    int width = 0, height = 0;  ///< of the texture
};

namespace Renderer {
void open(SDL_Window* window, std::function<void(const std::string&)> onError);
void close();
bool isHidden();            ///< nobody sees what is drawn, which is little
std::string description();  ///< the GPU, its driver and its version
extern int session;         ///< counts the openings; a texture is good for its own only
extern int numDropped;      ///< textures so far, whose handles may come back as those of others

SDL_Texture* upload(const Bitmap& bitmap);  ///< with smaller copies of itself, so that far zooms do not shimmer
void drop(SDL_Texture* texture);

void clear();
void draw(SDL_Texture* texture, const Vertex* vertices, size_t count,
          const int* corners);  ///< six corners for four vertices
void show();
Bitmap picture();

/// Whatever is drawn until `endCanvas` lands on the canvas, in place of what was there. With a fill, what is solid takes
/// that colour, and shadows and veils fade away.
void beginCanvas(Canvas& canvas, int width, int height);
void endCanvas(std::optional<uint32_t> fill = {});
}  // namespace Renderer
