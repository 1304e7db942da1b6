// Links from a booster to the machine that it makes faster or richer. None carries rotation. The machines at their ends add,
// read and use up the boost's points; points that a link itself stores are lost with it.
#pragma once

#include "ingame/newcore/descendants/connectors/ConnWithDeltas.h"
#include "ingame/newcore/descendants/connectors/fieldLinks.h"
#include "ingame/newcore/service/IDepletableBonusProvider.h"
#include "ingame/newcore/visuals/electric/LightningTrack.h"

template <class Base>
class LinkWithPoints : public Base, public IDepletableBonusProvider {
public:
    void saveProperties(SaveWriter& to) const override {
        Base::saveProperties(to);
        to.write(bonusStored);
    }
    void loadProperties(SaveReader& from) override {
        Base::loadProperties(from);
        bonusStored = from.amount();
    }
};

/// From the ore booster to the money machine.
class ClassicMachineBoostConnection : public LinkWithPoints<LinkWith<DECORATIVE | UNDRAWN>> {};

/// From a pump booster to its balloon pump.
class StandardBoosterConnection : public LinkWithPoints<LinkWith<DECORATIVE | UNDRAWN>> {
public:
    double convertBonusStored2Coef() const override { return 1 + .1 * bonusStored; }
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
};

/// From an amplifier to the ring of a portal, into which it sparks now and then.
class PortalAmplificationConn : public LinkWithPoints<ConnWithDeltas> {
public:
    PortalAmplificationConn() { layersIds = {6}; }
    void initVisuals() override;
    void calcStateInMoment(double) override {}
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<LightningTrack> lightning_;
};

/// From a booster that holds the points itself, for all the machines in its field.
class FieldBoostLink : public FieldLink {
public:
    FieldBoostLink() { layersIds = {5}; }
    IDepletableBonusProvider& fromBooster() const { return *fromBooster_; }
    void calcStateInMoment(double) override {}

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems&) const override;
    void onConnected(bool isFirstTime) override;

private:
    IDepletableBonusProvider* fromBooster_ = nullptr;
};

/// From a field generator to a hammer: the more points, the more sparks.
class HammerBoostingConnection : public FieldBoostLink {
public:
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<LightningTrack> lightning_;
};

/// From an accelerator to a wagon: a whirl wanders over for as long as there are points.
class WagonBoostingConnection : public FieldBoostLink {
public:
    void initVisuals() override { flight_ = buildWhirl(.3); }
    void actualizeVisualsFromCurrentPhaseAndState() override;

private:
    Ref<ImageModifier> flight_;
};
