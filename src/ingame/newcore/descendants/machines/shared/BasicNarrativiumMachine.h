#pragma once

#include "ingame/newcore/basics/Machine.h"

class CoinInformer;

/// Holds the narrativium of the last run. The more is left, the faster it turns. It sells rewards for narrativium, each
/// dearer and stronger than the one before; in every world, a game of luck can make them stronger still.
class BasicNarrativiumMachine : public Machine {
public:
    BasicNarrativiumMachine();
    ~BasicNarrativiumMachine() override;

    double narrativiumStored() const { return narrativiumStored_; }
    void setNarr(double amount);
    double calcNarrPrice4NextCharge() const { return std::min(narrativiumStored_, std::ldexp(1, chargesMade_)); }
    double calcPowerOfNextBoost() const { return (1 + chargesMade_) * getLuckFactor(); }
    void payForCharge(double price);

    double getOmegaCoefFromParams() const override;
    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }
    void createOnscreenButtons4PossibleActions() override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    virtual double getLuckFactor() const = 0;
    virtual bool canSpend() const { return narrativiumStored_ > 0; }
    int getLeadingDigit() const;  ///< of what is stored

    Point spendButtonPoint_{0, -250};
    Ref<CoinInformer> storeLabel_;  // made in `insideInitVisuals` of each subclass

private:
    double narrativiumStored_ = 0;
    int chargesMade_ = 0;
};
