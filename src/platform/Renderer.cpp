#include "platform/Renderer.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include "platform/Bitmap.h"

namespace {
SDL_Renderer* renderer = nullptr;
bool isWindowHidden = false;
std::function<void(const std::string&)> report;

// Colours are multiplied by their opacity from the start: pictures then blend at their edges without a seam.
const SDL_BlendMode over =
    SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                               SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
const SDL_BlendMode recolor =
    SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDFACTOR_ZERO, SDL_BLENDOPERATION_ADD,
                               SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD);
const SDL_BlendMode squareOpacity =
    SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDOPERATION_ADD,
                               SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDOPERATION_ADD);

/// What goes wrong in one frame goes wrong in every frame, so it is reported only once.
void check(bool isGood) {
    static std::string told;
    if (!isGood && report && told != SDL_GetError()) report(told = SDL_GetError());
}

void addSmallerCopies(SDL_Texture* texture) {
    if (SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return;  // not drawn by OpenGL
    using GenerateMipmap = void (*)(GLenum);
    using TexParameteri = void (*)(GLenum, GLenum, GLint);
    const auto generate = reinterpret_cast<GenerateMipmap>(SDL_GL_GetProcAddress("glGenerateMipmap"));
    const auto parameter = reinterpret_cast<TexParameteri>(SDL_GL_GetProcAddress("glTexParameteri"));
    if (generate && parameter) {
        generate(GL_TEXTURE_2D);
        parameter(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }
    SDL_GL_UnbindTexture(texture);
}
}  // namespace

#ifdef __SANITIZE_ADDRESS__
// The graphics driver keeps some tables in its globals for good. Once it is unloaded they look like leaks, and nothing
// tells them from ours: so while leaks are looked for, no library is unloaded.
extern "C" int dlclose(void*) { return 0; }

// Without this option the search for leaks itself crashes now and then: it guesses where a library keeps its
// thread-local variables, and guesses wrong when they begin a page.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif

int Renderer::session = 0;
int Renderer::numDropped = 0;

void Renderer::open(SDL_Window* window, std::function<void(const std::string&)> onError) {
    ++session;
    report = std::move(onError);
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    isWindowHidden = SDL_GetWindowFlags(window) & SDL_WINDOW_HIDDEN;
    const Uint32 vsync = isWindowHidden ? 0 : SDL_RENDERER_PRESENTVSYNC;
    renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_TARGETTEXTURE | vsync);
    if (renderer) check(SDL_SetRenderDrawBlendMode(renderer, over) == 0);
}

void Renderer::close() {
    if (renderer) SDL_DestroyRenderer(renderer);  // and every texture with it
    renderer = nullptr;
}

bool Renderer::isHidden() { return isWindowHidden; }

std::string Renderer::description() {
    SDL_RendererInfo info{};
    if (!renderer || SDL_GetRendererInfo(renderer, &info) != 0) return "none";
    std::string text = info.name;
    using GetString = const char* (*)(GLenum);
    const auto ask =
        reinterpret_cast<GetString>(SDL_GL_GetCurrentContext() ? SDL_GL_GetProcAddress("glGetString") : nullptr);
    for (GLenum what : {GL_VENDOR, GL_RENDERER, GL_VERSION})
        if (const char* answer = ask ? ask(what) : nullptr) text += std::string("; ") + answer;
    return text;
}

SDL_Texture* Renderer::upload(const Bitmap& bitmap) {
    if (!renderer) return nullptr;
    SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                             bitmap.width(), bitmap.height());
    check(texture);
    if (!texture) return nullptr;
    check(SDL_UpdateTexture(texture, nullptr, bitmap.pixels().data(), bitmap.width() * 4) == 0);
    SDL_SetTextureBlendMode(texture, over);
    addSmallerCopies(texture);
    return texture;
}

void Renderer::drop(SDL_Texture* texture) {
    if (!renderer || !texture) return;
    SDL_DestroyTexture(texture);
    ++numDropped;
}

void Renderer::clear() {
    check(renderer);
    if (!renderer) return;
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
}

void Renderer::draw(SDL_Texture* texture, const Vertex* vertices, size_t count, const int* corners) {
    if (!renderer || count == 0) return;
    check(SDL_RenderGeometryRaw(renderer, texture, &vertices->x, sizeof(Vertex),
                                reinterpret_cast<const SDL_Color*>(&vertices->color), sizeof(Vertex), &vertices->u,
                                sizeof(Vertex), int(count), corners, int(count / 4 * 6), sizeof(int)) == 0);
}

void Renderer::show() {
    if (renderer) SDL_RenderPresent(renderer);
}

Bitmap Renderer::picture() {
    int width = 0, height = 0;
    if (renderer) SDL_GetRendererOutputSize(renderer, &width, &height);
    Bitmap bitmap(width, height);
    if (renderer)
        check(SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, bitmap.pixels().data(), width * 4) ==
              0);
    for (uint32_t& pixel : bitmap.pixels()) pixel |= 0xFF000000;
    return bitmap;
}

void Renderer::beginCanvas(Canvas& canvas, int width, int height) {
    constexpr int STEP = 128;  // so that a canvas that grows slowly is not a new texture in every frame
    if (!renderer) return;
    if (width > canvas.width || height > canvas.height) {
        drop(canvas.texture);
        canvas.width = std::max(canvas.width, (width + STEP - 1) / STEP * STEP);
        canvas.height = std::max(canvas.height, (height + STEP - 1) / STEP * STEP);
        canvas.texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, canvas.width,
                                           canvas.height);
        check(canvas.texture);
        if (canvas.texture) SDL_SetTextureBlendMode(canvas.texture, over);
    }
    canvas.filled = {0, 0, double(width) / canvas.width, double(height) / canvas.height};
    check(SDL_SetRenderTarget(renderer, canvas.texture) == 0);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
}

void Renderer::endCanvas(std::optional<uint32_t> fill) {
    if (!renderer) return;
    if (fill) {
        SDL_SetRenderDrawColor(renderer, Uint8(*fill >> 16), Uint8(*fill >> 8), Uint8(*fill), 255);
        for (const SDL_BlendMode mode : {squareOpacity, squareOpacity, squareOpacity, recolor}) {
            SDL_SetRenderDrawBlendMode(renderer, mode);
            SDL_RenderFillRect(renderer, nullptr);
        }
        SDL_SetRenderDrawBlendMode(renderer, over);
    }
    SDL_SetRenderTarget(renderer, nullptr);
}
