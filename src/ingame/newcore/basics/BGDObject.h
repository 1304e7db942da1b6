#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"
#include "ingame/newcore/service/ConnectionType.h"

class ConnectorPin;
class TmpBgdMachine;

/// Floors, walls, mountains: what frames a world. It grows with the part of the world that is shown and may offer pins
/// for machines to stand on.
class BGDObject : public BasicGameObject {
public:
    BGDObject();
    ~BGDObject() override;

    Rect maxExpansionRect, currentExpansionRect;  ///< what it may cover, and the part of that on show

    void react2ScreenViewExpansion(const Rect& shownWorld);
    virtual void react2Parallax(double, double) {}
    virtual void performAnimationInBGD() {}
    void pushCompatibleStaticPins2Vec(const std::vector<ConnectorPin*>& moved, std::vector<ConnectorPin*>& result,
                                      const Rect* area = nullptr) const;  ///< its pins that fit any of `moved`

    void setFactory(MainFactory* factory) override;
    void initProperties(Arguments& from) override;
    void distribute2Layers(const std::vector<Sprite*>& layers) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void changePos(Point to) override;

protected:
    virtual void updateArtWithNewWorldRect(const Rect&) {}  ///< receives what it covered before
    virtual void updatePins2FitRect() {}
    /// A rectangular pin, by its middle and half its size. `layPins` replaces all earlier ones.
    struct Seat {
        ConnectionType type;
        Point fromHost, halfSize;
    };
    void layPins(Point host, const std::vector<Seat>& seats);
    Rect getBuildingArea() const;  ///< what it covers of the world itself: a larger screen adds nothing to it
    void stretchOverCurrentRect(DisplayObject& picture) const;

private:
    void fit2World(const Rect& shownWorld);

    Ref<TmpBgdMachine> tmpPinMachine_;
};
