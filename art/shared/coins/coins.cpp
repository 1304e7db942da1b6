#include "paintbox.h"

// Each coin is worth a hundred times the one before it.
static const struct {
    const Material &rim, &field;
} COINS[] = {{COPPER, COPPER}, {STEEL, STEEL},     {BRASS, BRASS},     {COPPER, STEEL},
             {STEEL, BRASS},   {BRASS, VERDIGRIS}, {STEEL, VERDIGRIS}, {BRASS, NIGHT}};

SERIES("w999_coinBase4new", std::size(COINS), 50, 50) { coin(c, COINS[frame].rim, COINS[frame].field, 25, 25, 22.5); }

SERIES("w999_digitsCoins4new", 10, 20, 28) { number(c, std::to_string(frame), 10, 14, 19, BRASS.glint); }
