// The earliest edition: one train behind the money machine, a tower of pumps above it, and mines along the rail.
#include "stage/Wishes.h"

#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloon.h"
#include "ingame/newcore/descendants/machines/earliest/OldEngine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/descendants/machines/earliest/OldWagon.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"

namespace {
class EarliestWishes : public Wishes {
public:
    using Wishes::Wishes;

    void tapWhatPays() override {
        for (ItemTransported* coin : world.items)
            if (!coin->isPooled() && !coin->mustGo2Pool) return Player::tap(coin);
        for (OldBalloon* balloon : factory.findAll<OldBalloon>())
            if (balloon->stage() == OldBalloon::BRINGING && balloon->y() > 0) return Player::tap(balloon);
        if (OldMine* mine = factory.find<OldMine>()) Player::tap(mine);
    }

private:
    static bool isOrePiledUp(const OldMine* mine) {
        return mine->oreOutside > 3 * mine->findConnectedObjectOfType<OldWagon>()->getMaxOreInside();
    }

    double findUseOfLevel(const Machine& machine) const override {
        if (is<const OldMoneyMachine>(&machine) || is<const OldEngine>(&machine)) return GOOD;
        const auto* mine = as<const OldMine>(&machine);
        if (!mine) mine = machine.findConnectedObjectOfType<OldMine>();
        if (!mine) return SOME;
        const bool isJammed = isOrePiledUp(mine);
        return isJammed == is<const OldWagon>(&machine) ? SOME : LITTLE / 10;
    }

    double findUseOfKit(std::string_view kit) const override { return kit == "PURC_OLDHAMMER" ? SOME : GOOD; }

    /// A pump is of use only on a rope, and goes straight above the wheel that drives it.
    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override {
        if (!spot.on) return Player::NEVER;
        if (kit != "PURC_OLDBALLOONSPUMP") return Wishes::judgeSpot(kit, spot);
        return -std::abs(spot.at.x - 173 - spot.on->outer().x) - std::abs(spot.at.y - spot.on->outer().y);
    }

    /// Cogs don't make this world grow: the train goes down to its edge, then to the left as far as there is room.
    std::vector<Train> planTrains() const override {
        constexpr double COG = 180;
        Machine* mint = factory.find<OldMoneyMachine>();
        Rect built = Rect{} + mint->position();
        for (const ClassicCog* cog : factory.findAll<ClassicCog>())
            if (cog->baseMode == ClassicCog::OLD) built = built.joined(Rect{} + cog->position());
        const Rect& room = world.maxShownRect;
        const bool hasTurned = built.width() > 2 * COG || built.bottom + 2 * COG > room.bottom;
        return {{.driven = mint,
                 .heading = (hasTurned ? 1.5 : 1.08) * PI,
                 .use = VITAL,
                 .numEngines = 3,
                 .mayGrow = built.left - COG > room.left}};
    }
};

const RegisteredWishes<EarliestWishes> earliestWishes(31);
}  // namespace
