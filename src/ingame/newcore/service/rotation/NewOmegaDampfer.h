#pragma once

class SaveReader;
class SaveWriter;

/// Gathers the rotation that its owner receives between two steps and deals it out in the next one: steady speeds,
/// which last one step and must be sent again, angles, and impulses, which fade over many steps.
struct NewOmegaDampfer {
    // Of the last step
    double phi2Self = 0;              ///< how far the owner turned
    double phi2TransmitThisStep = 0;  ///< passed on through its links
    double omega2TransmitThisStep = 0;
    double omega2Self4Informer = 0;  ///< effective speed, for display
    double smoothedOmega4Inf = 0;    ///< its mean over about half a second

    // The impulse in play
    double omega0AtImpulse = 0;
    double phiTotAtImpulse = 0;  ///< still to be turned

    double lastCalculatedTime = 0;

    void receiveOmega(double omega) { omegaReceived_ += omega; }
    void receivePhi(double phi) { phiReceived_ += phi; }
    void receiveImpulse2Transmit(double phi, double omega);

    void processNewTime(double moment);
    void getOutParamsFromDamper(const NewOmegaDampfer& other, double coef);
    void clearAcceptingBuffers(double moment);
    void clearAll();

    void saveProperties(SaveWriter& to) const;
    void loadProperties(SaveReader& from);

private:
    double phiReceived_ = 0, omegaReceived_ = 0;
    double smoothingTime_ = 0, smoothingPhi_ = 0;
};
