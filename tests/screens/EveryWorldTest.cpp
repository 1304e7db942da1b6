// What is not built is stepped around in play, so that a save can always be opened. Here it is missed.
#include "PlayedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/service/placing/PossiblePosition.h"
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

    void notePins(const ProcessorOfItems& host) {
        for (const Ref<ConnectorPin>& pin : host.connectionPins()) pinTypes[pin->connectionType] |= pin->pinType;
    }

    std::map<ConnectionType, int> pinTypes;
};
}  // namespace

TEST_P(EveryWorld, hasAllThatItSellsLinksAndDraws) {
    expectPictures("its start");
    make<Gremlin>(world());
    expectPictures("its gremlin");

    for (const ShopRow& row : ShopContents::purchasesDataArray.at(GetParam())) {
        const int kit = Purchaser::findIdOfStringCode(row.code);
        EXPECT_TRUE(Purchaser::getKit(kit).canBeMade()) << row.code;
        for (const Ref<BasicGameObject>& part : Purchaser::purchaser->makePurchase(kit, {400, 400}))
            if (const ProcessorOfItems* host = as<ProcessorOfItems>(part)) notePins(*host);
        world().rollBackPrePurchasedObjects();
        expectPictures(row.code);
    }

    for (const char* fortune : {"1e3", "1e6", "1e9"}) play({std::string("money ") + fortune, "spend", "wait 20 .25"});
    expectPictures("its play");

    for (const Machine* machine : world().objects) notePins(*machine);
    for (const auto& [type, sides] : pinTypes) {
        const std::optional<ClassName> link = PinPair::findLinkClass(type);
        EXPECT_TRUE(sides != TYPE_BOTH || !link || ObjectClass::find(*link)) << CLASS_NAMES[link->id];
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
