#pragma once

#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"

/// A narrativium machine whose field turns the cogs near it. Every two seconds, it shakes and lights random lamps.
class FieldNarrativiumMachine : public BasicNarrativiumMachine {
public:
    explicit FieldNarrativiumMachine(const Rect& footprint);
    ~FieldNarrativiumMachine() override;

    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void react2NewRealTime(double realMoment) override;

protected:
    virtual void drawLots() = 0;                                 ///< picks the lit lamps at random, and shows them
    void animate(DisplayObject* body, Ref<DisplayObject> bolt);  ///< shakes the body and turns the bolt

private:
    double time2NextDraw_ = 0;  // real seconds
    Ref<ImageModifier> shake_, boltTurn_;
};
