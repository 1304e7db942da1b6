/*
 * Runs each test body once for every listed world whose class is registered, started with the game
 * edition that its data names.
 */
#pragma once

#include "PlayedGame.h"
#include "localparams/ConstLibrary.h"

inline std::vector<int> listBuiltWorlds() {
    std::vector<int> ids;
    for (const WorldProps& props : ConstLibrary::worldsData)
        if (ConstLibrary::findWorldClassById(props.idOfWorld)) ids.push_back(props.idOfWorld);
    return ids;
}

/// A veteran at the start of the world whose number is the test's parameter.
class EveryWorld : public PlayedGame, public testing::WithParamInterface<int> {
protected:
    // The lookup result is used unchecked; parameters from listBuiltWorlds come from the same
    // worldsData table, so it finds them.
    void SetUp() override {
        const int game = ConstLibrary::findWorldsPropsObjectByWorldId(GetParam())->idOfGameDefaultWorld;
        play({"edition " + std::to_string(game), "screen 270 480", "start", "world " + std::to_string(GetParam()),
              "veteran"});
    }

    void grow() {
        for (const std::string fortune : {"1e3", "1e6", "1e9"}) play({"money " + fortune, "spend", "wait 20 .25"});
    }
};
