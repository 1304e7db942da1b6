#pragma once

#include "platform/Single.h"
#include "platform/Store.h"
#include "service/numbers.h"

class MiscSaveData;
class NewSavedGame;
class SpareSaves;

/// All that the game remembers of its player from one run to the next. Changes reach the disk when the account is made,
/// whenever the game is saved, and in `saveConsent`.
class PlayersAccount : public Counted {
public:
    static Single<PlayersAccount> account;

    PlayersAccount();
    ~PlayersAccount() override;

    /// The file of earlier runs was damaged: it was renamed, and whatever could be read of it is here.
    bool wasSetAside() const { return store_->wasSetAside(); }
    bool hasTakenSpares() const { return hasTakenSpares_; }  ///< for worlds that the store had lost

    std::string playerNewUID, playerName4Score;

    // Settings
    int getLangId() const { return toWhole(userInfo_[LANGUAGE]); }  ///< -1 for the system's
    void setLangId(int index) { userInfo_[LANGUAGE] = index; }
    bool isMute() const { return userInfo_[IS_MUTE] == 1; }  ///< effects only, music has its own switch
    void setMute(bool isMute) { userInfo_[IS_MUTE] = isMute; }
    bool isMusic() const { return userInfo_[IS_MUSIC] == 1; }
    void setMusic(bool isOn) { userInfo_[IS_MUSIC] = isOn; }

    // Consents: "unknown", "consentGiven" or "consentWithdrawn"
    std::string dataOptInResult, pushConsent;
    double pushConsentAskTime;
    void saveConsent();  ///< the one about data

    // Worlds
    std::unique_ptr<NewSavedGame> newSavedGame;
    std::unique_ptr<MiscSaveData> miscSaveData;
    std::unique_ptr<SpareSaves> spares;
    void clearSaves(int worldIndex);  ///< nothing of that world can come back
    bool save2DiscNew();              ///< false when the disk did not take it

    // Whatever else has to be remembered, by name; a default is remembered too
    std::string getParamOfName(std::string_view name, std::string_view otherwise);
    void setParamOfName(std::string_view name, std::string_view text) { (*store_)[name] = std::string(text); }
    int getIntParamOfName(std::string_view name, int otherwise);
    void setIntParamOfName(std::string_view name, int number) { (*store_)[name] = number; }

    std::vector<double>& getAdditionalAr() { return additionalVals_; }  ///< the statistics, to be written in place
    const std::string& getHistoryString() const { return store_->get("playerHistory").text(); }
    double getLastPlayedMoment() const { return userInfo_[LAST_START]; }  ///< of the latest start, in calendar seconds
    void setLastPlayedMoment(double moment) { userInfo_[LAST_START] = moment; }

    static bool hadPlayedWhorlo();  ///< the game's earlier edition

private:
    enum Setting { LAST_START = 5, IS_MUTE = 12, IS_MUSIC = 13, LANGUAGE = 14, NUM_SETTINGS = 17 };

    const Ref<Store> store_ = make<Store>("Rivetmark2/Saves");
    std::vector<double>& userInfo_ = (*store_)["UserInfo"].asNumbers();
    std::vector<double>& additionalVals_ = (*store_)["additionalVals"].asNumbers();
    bool hasTakenSpares_ = false;
};
