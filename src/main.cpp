/*
 * Makes the game and plays frames until `playFrame` returns false.
 */
#include "Main.h"

int main(int, char**) {
    const Ref<Main> game = make<Main>();
    while (game->playFrame()) {
    }
}
