#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/worlds/islands/HexMapOfIslands.h"

class DiscoveryTarget;

/// The third chapter: one island in an open sky, and all that its scout planes find around it.
class FloatingIslandsWorld : public World {
public:
    FloatingIslandsWorld();

    HexMapOfIslands hmp;  ///< not saved: it follows from what floats on it

    /// The chance that the next discovery is a thunder cloud. It keeps clouds at about a fifth of all discoveries.
    static double calcChanceOfCloud(int islands, int clouds);

    void createInitialObjects() override;
    void createUnmovedParBGDs() override;
    void createTriggers4World() override;
    void afterLoadFunctions(std::string_view loadedVersion) override;
    bool isAdditionalStaticPinCheckOK(const ConnectorPin*, const Machine* placed) const override;
    void submitZozaStats() override;

protected:
    void resetTrigContProps() override;
    Point getHomeCorner() const override;

private:
    void defineIslandHexCellCoords(ElementOnHexCellGrid* found);
    void handleDiscoveryCompletion(DiscoveryTarget* target);
    void discoverNewIslandAt(HexCell cell);
};
