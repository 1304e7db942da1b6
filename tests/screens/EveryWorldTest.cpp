// What holds in every world, whatever stands in it.
#include "EveryWorld.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/messages/backups.h"
#include "ingame/newcore/visitors/Gremlin.h"

// A picture that is not loaded is a white square in play. Here it is missed.
static void expectPictures(std::string_view of) {
    EXPECT_EQ(0, std::exchange(Image::numLacking, 0))
        << "pictures lack in " << of << ": paint them, or have the world's atlas.cmake take them from art/shared/";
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

// Each row of the list is tried out on a world of its own.
TEST_P(EveryWorld, isNotTouchedByALookAtItsBackups) {
    Messages::makeBkp();
    play({"money 1e4", "spend", "wait 1"});
    const auto save = [] {
        std::vector<double> cells;
        world().save2Ar(cells);
        return cells;
    };
    const std::vector<double> before = save();
    Messages::initLoadingSelectionDialogue();
    EXPECT_EQ(before, save());
}

INSTANTIATE_TEST_SUITE_P(, EveryWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
