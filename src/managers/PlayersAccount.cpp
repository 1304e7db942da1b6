/*
 * Opens the player's store, fills gaps with defaults and builds the save objects from it. Named
 * parameters go straight into the store, but the consents and the saved worlds live in members,
 * which `saveConsent` and `save2DiscNew` copy back before they flush.
 */
#include "managers/PlayersAccount.h"

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/SpareSaves.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "platform/Clock.h"
#include "service/formatting.h"

Single<PlayersAccount> PlayersAccount::account;

namespace {
constexpr const char* UNKNOWN = "unknown";
constexpr int64_t END_OF_2016 = 1'483'207'200'000;  // older ids count their milliseconds from then

// A random part of .042 becomes "042", which tells apart ids made in the same millisecond.
std::string buildUID(const std::string& prefix, int64_t moment, int length) {
    return prefix + Routines::getStringOfIntWithLeadingZeroes(moment, length) + "_" +
           Routines::getStringOfIntWithLeadingZeroes(int(Chance::next() * 1000), 3);
}
}  // namespace

PlayersAccount::PlayersAccount() {
    // Too short a list is replaced as a whole, so that every `Setting` is a valid index. Zero
    // means not muted, but music and language need other defaults.
    if (userInfo_.size() < NUM_SETTINGS) {
        userInfo_.assign(NUM_SETTINGS, 0);
        setMusic(true);
        setLangId(-1);
    }
    if (additionalVals_.empty()) additionalVals_.resize(10);

    const int64_t now = std::llround(Clock::seconds() * 1000);
    const std::string game = std::string(LocalParams::platform) + "_G_" + std::to_string(LocalParams::newDefaultWorld);
    // The cast wraps about every 49.7 days and keeps the number within ten digits. An id that is
    // already stored stays as it is.
    getParamOfName("playerUID", buildUID(LocalParams::isWebVersion ? "WPL_" : "PL_", uint32_t(now - END_OF_2016), 10));
    playerNewUID = getParamOfName("playerNewUID", buildUID("PL_" + game + "_", now, 13));
    // The name takes the last eight characters: an id ending in "12345_042" gives
    // "Player_2345_042". A shorter id would be used whole.
    const size_t end = std::max<size_t>(playerNewUID.size(), 8) - 8;
    playerName4Score = getParamOfName("playerName4Score", "Player_" + playerNewUID.substr(end));

    dataOptInResult = getParamOfName("dataOptInResult", UNKNOWN);
    pushConsent = getParamOfName("pushConsent", UNKNOWN);
    // A clock that was set back must not keep the question waiting.
    pushConsentAskTime = std::min(store_->get("pushConsentAskTime").number(), Clock::seconds());
    // Without a history the latest start may still be 0, which would mean 1970.
    if (getHistoryString().empty()) setLastPlayedMoment(std::floor(Clock::seconds()));

    newSavedGame = std::make_unique<NewSavedGame>(store_->get("newsave1"));
    miscSaveData = std::make_unique<MiscSaveData>((*store_)["allVals"].asNumbers());
    // The spares work on both objects, so these must exist first.
    spares = std::make_unique<SpareSaves>(*newSavedGame, *miscSaveData);
    // `|=` doesn't stop at the first success, so each world gets its chance.
    for (const int worldId : ConstLibrary::getIdsOfExistingWorldsInCurrentGame())
        hasTakenSpares_ |= spares->bringBack(worldId - 1);
    store_->flush();
}

// Defined here because `unique_ptr` needs the complete save classes to delete them.
PlayersAccount::~PlayersAccount() = default;

void PlayersAccount::saveConsent() {
    setParamOfName("dataOptInResult", dataOptInResult);
    store_->flush();
}

void PlayersAccount::clearSaves(int worldIndex) {
    // Both must go, or `bringBack` could restore the world at the next start.
    newSavedGame->clearSave(worldIndex);
    spares->forget(worldIndex);
}

bool PlayersAccount::save2DiscNew() {
    setParamOfName("pushConsent", pushConsent);
    (*store_)["pushConsentAskTime"] = pushConsentAskTime;
    newSavedGame->replicate2Object((*store_)["newsave1"]);
    return store_->flush();
}

std::string PlayersAccount::getParamOfName(std::string_view name, std::string_view otherwise) {
    // An empty text counts as missing and is replaced by the default.
    if (store_->get(name).text().empty()) setParamOfName(name, otherwise);
    return store_->get(name).text();
}

int PlayersAccount::getIntParamOfName(std::string_view name, int otherwise) {
    // Asks for presence, not for the value, so a stored 0 is kept.
    if (!store_->has(name)) setIntParamOfName(name, otherwise);
    return toWhole(store_->get(name).number());
}

bool PlayersAccount::hadPlayedWhorlo() {
    return LocalParams::platform == "GooglePlay" && !make<Store>("Whorlo2/Saves")->get("playerUID").text().empty();
}
