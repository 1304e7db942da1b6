#pragma once

#include "platform/Sprite.h"

class BitBtn;
class Machine;

/// A push button in a machine's picture, under a few words: each press shows an advert, which the machine then receives.
class VideoOffer : public Sprite {
public:
    /// The words are English, and the event is told to the analytics.
    VideoOffer(Machine& host, const std::string& words, double width, std::string event);
    ~VideoOffer() override;

    static bool canBMade();
    void show(int numSeen, int numNeeded);

private:
    void enable(bool isOn);

    Ref<BitBtn> button_;
};
