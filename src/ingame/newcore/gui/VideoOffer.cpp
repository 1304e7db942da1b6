/*
 * Puts a captioned video button into a machine's picture and asks for a reward after each press.
 * The offer starts hidden and disabled; show reveals it, writes the progress and enables the
 * button if a video can be seen.
 */
#include "ingame/newcore/gui/VideoOffer.h"

#include "Main.h"
#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/messages/Messages.h"
#include "managers/AdvertService.h"
#include "managers/EnhanceWrapper.h"

VideoOffer::VideoOffer(Machine& host, const Words& words, std::string event, Value::Record data)
    : button_(make<BitBtn>("", Seal::VIDEO)) {
    setVisible(false);
    add(make<ShadowedTextFieldOld>(words.width, say(words.english), words.size, words.color, words.shadow,
                                   words.english))
        ->setY(-65);
    add(button_)->setBaseWidth(160);
    enable(false);
    // The lambda holds a bare reference to the machine, which must outlive the button.
    button_->upFunction = [this, &host, event = std::move(event), data = std::move(data)](BasicButton*) {
        EnhanceWrapper::logEventObject(event, data);
        // Stops a second press during the same advert; only a later show can enable the button
        // again.
        enable(false);
        Messages::grantAfterVideo({REW_MACHINE_ADSVIEW, double(host.arId), 1, 0, &host});
    };
    host.registerPushButton(button_);
}

VideoOffer::~VideoOffer() = default;

bool VideoOffer::canBMade() { return Main::isReleasingWithSDKs && AdvertService::isAnyPluggedIn(); }

void VideoOffer::show(int numSeen, int numNeeded) {
    setVisible(true);
    // Seen and needed, such as 2/5.
    button_->setCaption(std::to_string(numSeen) + "/" + std::to_string(numNeeded));
    enable(Messages::canSeeVideo());
}

void VideoOffer::enable(bool isOn) {
    button_->setViewMode(isOn ? BitBtn::HIGHLIGHTED : BitBtn::UNAVAILABLE);
    button_->setEnabled(isOn);
    button_->touchable = isOn;  // or it would keep the finger from a cog behind it
}
