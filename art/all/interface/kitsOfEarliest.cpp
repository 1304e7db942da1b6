// The shop of the earliest edition, where everything is still made of wood.
#include "../../shared/woodwork/woodwork.h"
#include "kits.h"

using woodwork::SEASONED;

// The pegs go first, so that the wheel covers their roots; the badge and its number follow on top.
static void peggedCog(Canvas& c, const Material& wood, const char* times) {
    woodwork::pegs(c, 25, 12);
    woodwork::plainWheel(c, wood, 25);
    c.disc(0, 0, 13.5).solid(ENAMEL, STOUT);
    number(c, times, 0, 0, 15, INK, INK, 0, .2);
}

KIT(154, cog2to1) { peggedCog(c, SEASONED, "2"); }
KIT(162, cog3to1) { peggedCog(c, LIMEWOOD, "3"); }
KIT(155, engine) {
    woodwork::pegs(c, 25, 11);
    c.disc(0, 0, 25).even(OAK, {0, 0, 34});
    woodwork::windingKey(c, .72);
}
KIT(156, pump) {
    c.at(0, -13, 0, .36, [&] { woodwork::patchedBalloon(c); });
    c.at(4, 26, 0, .52, [&] { woodwork::cask(c); });
}
KIT(157, oreMine) {
    // Here and in the kits below, what is piled up comes before what holds it: the container then
    // hides the heap's foot.
    c.at(0, 18, 0, .26, [&] { woodwork::boulders(c); });
    c.at(3, 25, 0, .45, [&] { woodwork::ore(c, 0, 0); });
}
KIT(158, hammer) {
    // The namespace is needed, as kits.h declares a mallet of its own with other parameters.
    c.at(-20, 28, .6, .68, [&] { woodwork::mallet(c); });
}
KIT(159, oreWagon) {
    c.at(0, 30, 0, .8, [&] {
        // The ore stands on -44, behind the tub, and the wheels come last, in front of it.
        woodwork::ore(c, 0, -44);
        woodwork::tub(c);
        for (double x : {-21., 21.}) woodwork::wagonWheel(c, x, -12);
    });
}
KIT(160, moneyBox) {
    c.at(0, -19, 0, .65, [&] { woodwork::basket(c); });
    woodwork::crate(c, -29, -4, 58, 34);
    money(c, 0, 13, 11);
}
KIT(161, moneyMachine) {
    woodwork::crate(c, -26, -12, 52, 42);
    c.at(0, -10, 0, .6, [&] { woodwork::thatch(c, 0, 56, 34); });
    money(c, 0, 11, 12);
}
