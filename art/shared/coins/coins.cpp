#include "paintbox.h"

// Each coin is worth a hundred times the one before it.
SERIES("w999_coinBase4new", 8, 50, 50) {
    static const struct {
        Material rim, field;
    } coins[] = {{COPPER, COPPER}, {STEEL, STEEL},     {BRASS, BRASS},     {COPPER, STEEL},
                 {STEEL, BRASS},   {BRASS, VERDIGRIS}, {STEEL, VERDIGRIS}, {BRASS, NIGHT}};
    coin(c, coins[frame].rim, 25, 25, 22.5);
    c.disc(25, 25, 17.3).fill(mix(coins[frame].field.body, coins[frame].field.shade, .42), SEAM);
}

SERIES("w999_digitsCoins4new", 10, 20, 28) { number(c, std::to_string(frame), 10, 14, 19, BRASS.glint); }
