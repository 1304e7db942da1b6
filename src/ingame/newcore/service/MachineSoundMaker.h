#pragma once

class ProcessorOfItems;

/// Keeps a busy machine from flooding the player with sound: after each one, it rests for a while and part of a turn.
class MachineSoundMaker {
public:
    explicit MachineSoundMaker(const ProcessorOfItems& owner) : owner_(owner) {}

    void initiateSound(std::string_view code, double secondsAfter, double phiAfter, double volume, int variant,
                       double pan);

private:
    const ProcessorOfItems& owner_;
    double timeWhenNextSoundIsAllowed_ = 0;
    double phiWhenSoundWasInitiated_ = 0;
    double deltaPhi2InitiateNextSound_ = 0;
};
