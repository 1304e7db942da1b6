/*
 * Packs small painted galleries into a temporary folder, then reads the written JSON and PNG files
 * back and compares them with the canvases still in memory. The fixture keeps the folder and the
 * latest gallery, so a second pack within one test meets the files of the first. The last test
 * writes nothing: it compares each painted part with itself after a quarter turn.
 */
#include <cairo.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "atlas.h"
#include "paintbox.h"

namespace {
class Atlas : public testing::Test {
protected:
    // Tests in one process share the folder's name, so each has to clear it away for the next. The
    // process id in the name keeps test runs side by side apart.
    ~Atlas() override { std::filesystem::remove_all(folder); }

    void pack(const std::vector<Picture>& pictures) {
        gallery = paint(pictures, 2);
        packAtlas(gallery, folder, "test", 2);
    }
    bool exists(const std::string& file) const { return std::filesystem::exists(folder + "/" + file); }

    const std::string folder =
        (std::filesystem::temp_directory_path() / ("atlas-" + std::to_string(getpid()))).string();
    Gallery gallery;
};

// The frames of a page, read without the game's own code: name -> frame x, y, w, h; offset x, y; full w, h.
std::map<std::string, std::array<int, 8>> framesOf(const std::string& path) {
    std::ifstream file(path);
    std::map<std::string, std::array<int, 8>> frames;
    for (std::string line; std::getline(file, line);) {
        // This relies on the layout of the file: each picture has one line that begins with its
        // quoted name, and all other lines begin differently.
        if (line[0] != '"') continue;
        auto* next = frames[line.substr(1, line.find('"', 1) - 1)].data();
        // The order of these pairs is the order of the eight numbers. Each field is searched for
        // from its object's name onwards, or the x of "spriteSourceSize" would be read from
        // "frame". The 5 skips the field itself, as in "x": with its space.
        for (const auto& [object, field] : {std::pair{"\"frame\"", "\"x\": "},
                                            {"\"frame\"", "\"y\": "},
                                            {"\"frame\"", "\"w\": "},
                                            {"\"frame\"", "\"h\": "},
                                            {"\"spriteSourceSize\"", "\"x\": "},
                                            {"\"spriteSourceSize\"", "\"y\": "},
                                            {"\"sourceSize\"", "\"w\": "},
                                            {"\"sourceSize\"", "\"h\": "}})
            *next++ = std::atoi(&line[line.find(field, line.find(object)) + 5]);
    }
    return frames;
}

// The size is captured by value because the painter runs only later, when this function has
// returned.
Picture square(const std::string& name, double size) {
    return {name, size, size, [=](Canvas& c) { c.box(0, 0, size, size).fill(FLAME); }, "here"};
}
}  // namespace

TEST_F(Atlas, GivesEveryPictureBackWithItsEdgeRepeatedRoundIt) {
    pack({{"full0000", 21, 10,
           [](Canvas& c) {
               // Brass covers the full width and verdigris then its left 10 units, so the left and
               // right edges differ and a border repeated from the wrong side shows up.
               c.box(0, 0, 21, 10).fill(BRASS.body);
               c.box(0, 0, 10, 10).fill(VERDIGRIS.body);
           },
           "here"},
          {"margins0000", 40, 30, [](Canvas& c) { c.disc(25, 10, 6).solid(COPPER); }, "here"},
          {"clear0000", 9, 9, [](Canvas&) {}, "here"}});

    cairo_surface_t* page = cairo_image_surface_create_from_png((folder + "/test.png").c_str());
    ASSERT_EQ(cairo_surface_status(page), CAIRO_STATUS_SUCCESS);
    const auto pixel = [&](int x, int y) {
        // The stride counts bytes, so the row is found with a byte pointer before it is read as
        // 32-bit pixels.
        const unsigned char* row =
            cairo_image_surface_get_data(page) + ptrdiff_t(y) * cairo_image_surface_get_stride(page);
        return reinterpret_cast<const uint32_t*>(row)[x];
    };
    const auto frames = framesOf(folder + "/test.json");
    ASSERT_EQ(frames.size(), 3u);
    for (const auto& painted : gallery) {
        const auto [x, y, w, h, left, top, fullWidth, fullHeight] = frames.at(painted->name);
        EXPECT_EQ(fullWidth, painted->canvas->width());
        EXPECT_EQ(fullHeight, painted->canvas->height());
        int wrong = 0;
        for (int j = 0; j < fullHeight; j++)
            for (int i = 0; i < fullWidth; i++) {
                // Pixels outside the kept part were trimmed away, and count as right only if the
                // painted canvas is clear there too.
                const bool kept = i >= left && i < left + w && j >= top && j < top + h;
                const uint32_t expected = painted->canvas->row(j)[i];
                const uint32_t found = kept ? pixel(x + i - left, y + j - top) : 0;
                // Each of the four channels may be off by 1: PNG holds colours not multiplied by
                // alpha, and converting there and back rounds.
                for (int shift = 0; shift < 32; shift += 8)
                    wrong += std::abs(int(expected >> shift & 255) - int(found >> shift & 255)) > 1;
            }
        EXPECT_EQ(wrong, 0) << painted->name;
        // Samples the border to the left of the first pixel and diagonally beyond the last one,
        // out to the full padding.
        for (int away = 1; away <= PADDING; away++) {
            EXPECT_EQ(pixel(x - away, y), pixel(x, y)) << painted->name;
            EXPECT_EQ(pixel(x + w - 1 + away, y + h - 1 + away), pixel(x + w - 1, y + h - 1)) << painted->name;
        }
    }
    EXPECT_LT(frames.at("margins0000")[2], 40) << "clear margins take room";
    cairo_surface_destroy(page);
}

TEST_F(Atlas, KeepsPicturesApart) {
    std::vector<Picture> many;
    // Sizes run from 5 to 44 in mixed order: 5, 12, 19, and for i = 6 it is 5 + 42 % 40 = 7.
    // Counting from 1000 keeps four digits at the end of every name.
    for (int i = 0; i < 300; i++) many.push_back(square("many" + std::to_string(1000 + i), 5 + i * 7 % 40));
    pack(many);
    const auto frames = framesOf(folder + "/test.json");
    ASSERT_EQ(frames.size(), many.size());
    // Two frames need a gap of twice the padding along at least one axis, since each brings its
    // own repeated border.
    for (const auto& [name, a] : frames)
        for (const auto& [other, b] : frames)
            EXPECT_TRUE(name == other || a[0] + a[2] + 2 * PADDING <= b[0] || b[0] + b[2] + 2 * PADDING <= a[0] ||
                        a[1] + a[3] + 2 * PADDING <= b[1] || b[1] + b[3] + 2 * PADDING <= a[1])
                << name << " and " << other;
}

TEST_F(Atlas, OpensPagesWhenOneIsFullAndRemovesThoseThatAreNoLongerNeeded) {
    // Either square fits a page, but not both: side by side they need 2200, and below even 2100 is
    // refused for a single picture.
    pack({square("a0000", 1100), square("b0000", 1100)});
    EXPECT_EQ(framesOf(folder + "/test.json").size(), 1u);
    EXPECT_EQ(framesOf(folder + "/test-1.json").size(), 1u);
    EXPECT_TRUE(exists("test-1.png"));
    pack({square("a0000", 10)});
    EXPECT_TRUE(exists("test.png"));
    EXPECT_FALSE(exists("test-1.json") || exists("test-1.png"));
    EXPECT_THROW(pack({square("a0000", 2100)}), std::runtime_error);
}

TEST_F(Atlas, RefusesNamesThatTheGameCouldNotFind) {
    EXPECT_THROW(pack({square("twice0000", 5), square("twice0000", 6)}), std::runtime_error);
    // The names accepted in these tests end in four digits; this one does not.
    EXPECT_THROW(pack({square("w004_safe4new", 5)}), std::runtime_error);
}

// The game turns these pictures: light that fell from one side would turn with them.
TEST(Turning, WheelsAndCoinsLookTheSameFromEverySide) {
    // One quarter turn is enough to test: what survives it survives the other three as well.
    for (const auto& paintPart : std::vector<std::function<void(Canvas&)>>{
             [](Canvas& c) { wheel(c, BRASS, 50, 50, 45, 4); }, [](Canvas& c) { cog(c, COPPER, 50, 50, 40, 12, 4); },
             [](Canvas& c) { coin(c, STEEL, BRASS, 50, 50, 40); }}) {
        Canvas canvas(100, 100, 1, 1);
        paintPart(canvas);
        double difference = 0;
        // Pixel (x, y) is held against (99 - y, x), so the top left corner meets the top right
        // one. The centre at 50, 50 stays in place. The limit is an average below 1 of 255 for
        // each channel, which leaves room for smoothed edges.
        for (int y = 0; y < 100; y++)
            for (int x = 0; x < 100; x++)
                for (int shift = 0; shift < 32; shift += 8)
                    difference +=
                        std::abs(int(canvas.row(y)[x] >> shift & 255) - int(canvas.row(x)[99 - y] >> shift & 255));
        EXPECT_LT(difference / (100 * 100 * 4), 1);
    }
}
