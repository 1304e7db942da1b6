// What holds in every world, whatever stands in it.
#include "EveryWorld.h"

#include <set>

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/visitors/Gremlin.h"
#include "managers/Assets.h"
#include "platform/Image.h"

namespace {
/// Stands in for a picture that is not loaded. Only what shows it keeps it alive.
struct StandIn : Texture {
    explicit StandIn(const char* of) : Texture(make<TexturePage>(Bitmap(1, 1))), picture(of) { all.insert(this); }
    ~StandIn() override { all.erase(this); }

    const std::string picture;
    static inline std::set<const StandIn*> all;
};

std::string nameLacking(const std::function<void()>& showAgain) {
#define PICTURE(field, name) \
    if (!Assets::field) Assets::field = make<StandIn>(name);
#define SERIES(field, name) \
    if (Assets::field.empty()) Assets::field = {make<StandIn>(name)};
#define PAIR(field, first, second)
#include "managers/textures.inc"
#undef PICTURE
#undef SERIES
#undef PAIR
    showAgain();
    Assets::setVariables();
    std::set<std::string> names;
    for (const StandIn* one : std::exchange(StandIn::all, {})) names.insert(one->picture);
    return testing::PrintToString(names);
}

/// In play, a picture that is not loaded is a white square. Here it is a failure.
void expectPictures(std::string_view of, const std::function<void()>& show) {
    Image::numLacking = 0;
    show();
    EXPECT_EQ(0, Image::numLacking) << "pictures lack in " << of << ": paint " << nameLacking(show)
                                    << ", or have the world's atlas.cmake take them from art/shared/";
}
}  // namespace

TEST_P(EveryWorld, hasPicturesForAllThatItShowsAndSells) {
    expectPictures("its start", [] {
        world().doRestart();
        world().createUnmovedParBGDs();
    });
    expectPictures("its gremlin", [gremlin = Ref<Gremlin>()]() mutable { gremlin = make<Gremlin>(world()); });
    for (const ShopRow& row : ShopContents::purchasesDataArray.at(GetParam()))
        expectPictures(row.code, [&row] {
            world().rollBackPrePurchasedObjects();
            Purchaser::purchaser->makePurchase(Purchaser::findIdOfStringCode(row.code), {400, 400});
        });
    world().rollBackPrePurchasedObjects();
    expectPictures("its play", [this] { grow(); });
}

INSTANTIATE_TEST_SUITE_P(, EveryWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
