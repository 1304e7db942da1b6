// The shop of the earliest edition, where all is still of wood.
#include "kits.h"

KIT(154, cog2to1) { ratioCog(c, OAK, "2", 12); }
KIT(162, cog3to1) { ratioCog(c, OAK, "3", 12); }
KIT(155, engine) { springEngine(c, OAK, BRASS); }
KIT(156, pump) { balloonPump(c, OAK, BRASS, PARCHMENT); }
KIT(157, oreMine) { mine(c, OAK, BRASS); }
KIT(158, hammer) { mallet(c, OAK); }
KIT(159, oreWagon) {
    base(c, 66);
    c.at(0, 0, 0, 1.3, [&] { wagon(c, 0, 0, OAK); });
}
KIT(160, moneyBox) { safe(c, OAK); }
KIT(161, moneyMachine) { mint(c, PARCHMENT); }
