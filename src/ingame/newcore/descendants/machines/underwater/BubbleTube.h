#pragma once

#include "ingame/newcore/descendants/machines/underwater/BubbleCatcher.h"
#include "ingame/newcore/visuals/underwater/AirPipeVisual.h"

/// Leads bubbles from its position up to its output; the player drags both ends. Made from: x, y, the output's offset.
class BubbleTube : public BubbleCatcher {
public:
    enum Pin { INPUT_SEAT, OUTPUT_SEAT, INPUT, OUTPUT };

    BubbleTube();

    void setOutputCoordsAfterCheck(Point world);

    void defineItemPosition(ItemTransported* item) override;
    void finalizeItemProcessing(ItemTransported* item) override;
    bool canPlacePin2WorldPositions(const ConnectorPin* pin, Point place) const override;
    void loadOtherDraggedPinsTogetherWith(ConnectorPin* pin, std::vector<ConnectorPin*>& pins) override;
    bool isPointInLongTapReactingRect(Point world) const override;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;

protected:
    void modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place) override;
    void insideInitVisuals() override;

private:
    void leadTo(Point top);  // relative to the tube
    void layOut();

    Ref<AirPipeVisual> pipe_;
    Ref<DisplayObject> upperMouth_;
};
