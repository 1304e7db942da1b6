#pragma once

#include "ingame/newcore/basics/Machine.h"

class CoinInformer;

/// Holds the narrativium of the last run. It turns the faster the more is left, and sells rewards for it, each dearer
/// and stronger than the one before; every world's has a game of luck that makes them stronger still.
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
    Ref<CoinInformer> storeLabel_;  // made with the pictures

private:
    double narrativiumStored_ = 0;
    int chargesMade_ = 0;
};
