#pragma once

#include "platform/Sprite.h"
#include "platform/Value.h"

class BitBtn;
class Machine;

/// A push button in a machine's picture, under a few words: each press shows an advert, which counts for the machine.
class VideoOffer : public Sprite {
public:
    struct Words {
        std::string english;
        double width, size;
        uint32_t color, shadow;
    };
    /// Each press is reported to the analytics as this event, with this data.
    VideoOffer(Machine& host, const Words& words, std::string event, Value::Record data = {});
    ~VideoOffer() override;

    static bool canBMade();
    void show(int numSeen, int numNeeded);

private:
    void enable(bool isOn);

    Ref<BitBtn> button_;
};
