// A picture that is not loaded is a white square in play. Here it is missed.
#include "PlayedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/visitors/Gremlin.h"
#include "platform/Image.h"

namespace {
std::vector<int> listBuiltWorlds() {
    std::vector<int> ids;
    for (const WorldProps& props : ConstLibrary::worldsData)
        if (ConstLibrary::findWorldClassById(props.idOfWorld)) ids.push_back(props.idOfWorld);
    return ids;
}

class EveryWorld : public PlayedGame, public testing::WithParamInterface<int> {
protected:
    void SetUp() override {
        const int game = ConstLibrary::findWorldsPropsObjectByWorldId(GetParam())->idOfGameDefaultWorld;
        play({"edition " + std::to_string(game), "screen 270 480", "start"});
        Image::numLacking = 0;
        play({"world " + std::to_string(GetParam()), "veteran"});
    }

    static void expectPictures(std::string_view of) {
        EXPECT_EQ(0, std::exchange(Image::numLacking, 0)) << "pictures lack in " << of;
    }
};
}  // namespace

TEST_P(EveryWorld, hasPicturesForAllThatItShowsAndSells) {
    expectPictures("its start");
    make<Gremlin>(world());
    expectPictures("its gremlin");

    for (const ShopRow& row : ShopContents::purchasesDataArray.at(GetParam())) {
        const int kit = Purchaser::findIdOfStringCode(row.code);
        Purchaser::purchaser->makePurchase(kit, {400, 400});
        world().rollBackPrePurchasedObjects();
        expectPictures(row.code);
    }

    for (const char* fortune : {"1e3", "1e6", "1e9"}) play({std::string("money ") + fortune, "spend", "wait 20 .25"});
    expectPictures("its play");
}

INSTANTIATE_TEST_SUITE_P(, EveryWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
