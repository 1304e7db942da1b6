/*
 * Declares a world split by a ground line: buildings rise above it and coal lies hidden below.
 * createInitialObjects fixes that line and places the starting machines, and createTriggers4World
 * then registers the lessons and unlocks that respond to what gets built.
 */
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/worlds/assembly/DepositsFogOfWar.h"

class ScoutBalloon;
class SurfaceDeposit;
class UndergroundSearcher;

/// The assembly line: a mill that grows from the ground line, room by room, and the coal that lies hidden below it.
class FactoryWorld : public World {
public:
    FactoryWorld();

    static double getDepthOfFirstScreen();  ///< below the ground line
    // Y of the ground line. Y grows downwards, so what stands above ground has a smaller y.
    // createInitialObjects derives it from the screen: 800 high with 450 of ground gives 350.
    double groundLevel = 0;
    DepositsFogOfWar depositsFogOfWar{*this};

    void createInitialObjects() override;
    void createTriggers4World() override;
    bool isAdditionalStaticPinCheckOK(const ConnectorPin* pin, const Machine* dragged) const override;

    bool isSaveVersionSupported(std::string_view version) const override;
    void saveGeneralWorldParams2ar(SaveWriter& to) override;
    void loadGeneralWorldParams2ar(SaveReader& from) override;
    void afterLoadFunctions(std::string_view loadedVersion) override;

    std::optional<RewardDesc> getReward4Restart() const override;
    std::string buildRestartMessage() const override;
    void submitZozaStats() override;

protected:
    void resetTrigContProps() override;
    void react2GrownWorld() override;
    Point getHomeCorner() const override;

private:
    void makeRoomForRoom(const Machine* room);
    void defineBalloonsNextAim(ScoutBalloon* balloon) const;
    void assignCell2Research(UndergroundSearcher* sonar) const;
    void onNewCellUncoveredByUndergroundSearcher(UndergroundSearcher* sonar);
    void convertDeposit2Cavern(SurfaceDeposit* deposit);
};
