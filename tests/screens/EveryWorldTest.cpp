// A picture that is not loaded is a white square in play. Here it is missed.
#include "EveryWorld.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/visitors/Gremlin.h"

static void expectPictures(std::string_view of) {
    EXPECT_EQ(0, std::exchange(Image::numLacking, 0)) << "pictures lack in " << of;
}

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

    grow();
    expectPictures("its play");
}

INSTANTIATE_TEST_SUITE_P(, EveryWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
