// 10,000 moving, turning, tinted sprites from one atlas, in 100 containers: the time from a changed tree to submitted
// triangles, and beside it the time to submit the same triangles ready made.
#include <benchmark/benchmark.h>

#include "platform/Bitmap.h"
#include "platform/Image.h"
#include "platform/Stage.h"

namespace {
struct Sprites {
    Sprites() {
        stage->setSize(1000, 1000);
        const Ref<TexturePage> atlas = make<TexturePage>(Bitmap(1024, 1024, 0xFFFFFFFF));
        Textures pictures;
        for (int k = 0; k < 100; ++k)
            pictures.push_back(make<Texture>(atlas, Rect::at(k % 10 * 20, k / 10 * 20, 16, 16), 2, Point{8, 8}));
        for (int i = 0; i < 100; ++i) {
            Sprite* group = stage->root()->add(make<Sprite>());
            group->moveTo(i % 10 * 100, i / 10 * 100);
            for (int k = 0; k < 100; ++k) {
                Image* image = group->add(make<Image>(pictures[size_t(k)]));
                image->setPivot(CENTER);
                image->moveTo(k % 10 * 10, k / 10 * 10);
                // k = 0 gives 0 and k = 99 gives 0xC72A8C, so the hundred tints of a group differ
                // and none grows past 24 bits.
                image->setTint(uint32_t(k) * 0x020304);
                images.push_back(image);
            }
        }
    }
    void move() {
        for (Image* image : images) {
            // Sprites drift towards x = 50 and stay near their cells: one from 40 is at about 43
            // after 300 rounds, one from 50 goes to 49.99 and back.
            image->setX(image->x() + (image->x() < 50 ? .01 : -.01));
            image->setRotation(image->rotation() + .05);
        }
    }

    Ref<Stage> stage = make<Stage>(Stage::Settings{"bench", 1000, 1000, true});
    // Plain pointers into the tree under `stage`; they hold as long as the stage keeps its groups
    // and these keep their images.
    std::vector<Image*> images;
    Painter painter;
};

void fromChangedTree(benchmark::State& state) {
    Sprites crowd;
    for (auto _ : state) {
        // Moving 10,000 sprites happens off the clock; what is timed is the walk through the tree
        // and the flush.
        state.PauseTiming();
        Renderer::show();
        crowd.move();
        state.ResumeTiming();
        crowd.painter.begin({0, 0, 1000, 1000});
        crowd.stage->root()->draw(crowd.painter, {}, 1);
        crowd.painter.flush();
    }
}

void fromTurningGroups(benchmark::State& state) {
    Sprites crowd;
    for (auto _ : state) {
        state.PauseTiming();
        Renderer::show();
        state.ResumeTiming();
        // Only the 100 containers change, and on the clock this time. The sprites keep their own
        // values, yet each lands elsewhere because its container has turned.
        for (const Ref<DisplayObject>& group : crowd.stage->root()->children())
            group->setRotation(group->rotation() + .0001);
        crowd.painter.begin({0, 0, 1000, 1000});
        crowd.stage->root()->draw(crowd.painter, {}, 1);
        crowd.painter.flush();
    }
}

/// The same turning, worked out sprite by sprite into an array of vertices.
void filledByHand(benchmark::State& state) {
    Sprites crowd;
    std::vector<Vertex> vertices(4 * crowd.images.size());
    std::vector<int> corners;
    // Two triangles share the diagonal of each sprite: sprite 2 owns vertices 8 to 11 and gets the
    // corners 8, 9, 10 and 8, 10, 11. These do not change, so they are filled in once, off the
    // clock.
    for (int i = 0; i < int(crowd.images.size()); ++i)
        for (int corner : {0, 1, 2, 0, 2, 3}) corners.push_back(4 * i + corner);
    SDL_Texture* atlas = crowd.images[0]->texture()->page()->handle();
    float angle = 0;
    for (auto _ : state) {
        state.PauseTiming();
        Renderer::show();
        state.ResumeTiming();
        angle += .0001f;
        Vertex* vertex = vertices.data();
        // i / 100 is the group and i % 100 the sprite in it. For i = 1234 that is group 12 at
        // (200, 100) and a sprite at (40, 30) within it, which is turned about the group's origin
        // before the group's place is added.
        for (int i = 0; i < int(crowd.images.size()); ++i) {
            const float turned = angle + float(i / 100) * 1e-6f, sine = std::sin(turned), cosine = std::cos(turned);
            for (const auto& [dx, dy] : {std::pair{0.f, 0.f}, {8.f, 0.f}, {8.f, 8.f}, {0.f, 8.f}}) {
                const float x = float(i % 10 * 10) + dx, y = float(i / 10 % 10 * 10) + dy;
                *vertex++ = {float(i / 100 % 10 * 100) + x * cosine - y * sine,
                             float(i / 1000 * 100) + x * sine + y * cosine, 0xFFFFFFFF, dx / 1024, dy / 1024};
            }
        }
        Renderer::draw(atlas, vertices.data(), vertices.size(), corners.data());
    }
}

void readyMade(benchmark::State& state) {
    Sprites crowd;
    std::vector<Vertex> vertices;
    std::vector<int> corners;
    for (int i = 0; i < int(crowd.images.size()); ++i) {
        // One flat grid without groups or angles, 100 sprites to a row: i = 1234 lies at (340,
        // 120). The vertices stay as they are, so the loop times nothing but the draw call.
        const float x = float(i % 100 * 10), y = float(i / 100 * 10);
        for (const auto& [dx, dy] : {std::pair{0.f, 0.f}, {8.f, 0.f}, {8.f, 8.f}, {0.f, 8.f}})
            vertices.push_back({x + dx, y + dy, 0xFFFFFFFF, dx / 1024, dy / 1024});
        for (int corner : {0, 1, 2, 0, 2, 3}) corners.push_back(4 * i + corner);
    }
    SDL_Texture* atlas = crowd.images[0]->texture()->page()->handle();
    for (auto _ : state) {
        state.PauseTiming();
        Renderer::show();
        state.ResumeTiming();
        Renderer::draw(atlas, vertices.data(), vertices.size(), corners.data());
    }
}
}  // namespace

BENCHMARK(fromChangedTree)->Unit(benchmark::kMicrosecond)->Iterations(300);
BENCHMARK(fromTurningGroups)->Unit(benchmark::kMicrosecond)->Iterations(300);
BENCHMARK(filledByHand)->Unit(benchmark::kMicrosecond)->Iterations(300);
BENCHMARK(readyMade)->Unit(benchmark::kMicrosecond)->Iterations(300);
