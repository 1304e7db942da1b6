/*
 * Gets a feed of news, picks one item and offers it in a message box. The constructor starts the
 * fetch and the result lands in latest_, which stays nothing until then; showNewerThan can
 * therefore be asked again and again, and says false until there is an item to show. Items from a
 * feed must pass isSound first; the built-in one does not go through it.
 */
#include "ingame/newcore/messages/NewsReader.h"

#include "globals/Translator.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/sharing.h"
#include "platform/Web.h"
#include "screens/NewGameScreen.h"

namespace {
Value builtInNews() {
    const auto english = [](const char* text) { return Value::Record{{"en", text}}; };
    return Value::Record{{"id", 1},
                         {"caption", english("Word from the workshop")},
                         {"message", english("New machines and gift codes are announced in our chat. Drop in!")},
                         {"answer", english("Take a look")},
                         {"link", std::string(LocalParams::chatInvite)}};
}

// The link for this platform wins; without one, the common link is taken.
std::string linkOf(const Value& item) { return item["links"][LocalParams::platform].text(item["link"].text()); }

// Counts bytes, not letters: 150 bytes hold 75 Cyrillic letters in UTF-8. One empty or overlong
// translation refuses the whole item.
bool isWording(const Value& texts, size_t mostBytes) {
    return texts["en"].isText() && std::ranges::all_of(texts.record(), [&](const auto& translation) {
               const std::string& text = translation.second.text();
               return !text.empty() && text.size() <= mostBytes;
           });
}

bool isSound(const Value& item) {
    const double id = item["id"].number();
    const std::string link = linkOf(item);
    // The number must be whole and at most 1e9, so 2.5 is refused and the later conversion to int
    // cannot overflow.
    return id >= 1 && id <= 1e9 && id == std::floor(id) && isWording(item["caption"], 150) &&
           isWording(item["message"], 1500) && isWording(item["answer"], 90) && link.starts_with("https://") &&
           std::ranges::all_of(link, [](char symbol) { return symbol > ' ' && symbol <= '~'; });
}
}  // namespace

NewsReader::NewsReader(std::string_view address) : latest_(std::make_shared<Value>()) {
    // A feed whose list has no valid item leaves nothing to show; the built-in item is for a feed
    // that is missing or has no list.
    const auto receive = [latest = latest_](const std::optional<Value>& feed) {
        *latest = feed && (*feed)["news"].isList() ? findLatest(*feed) : builtInNews();
    };
    if (address.empty())
        receive({});
    else
        Web::fetchJson(std::string(address), receive);
}

Value NewsReader::findLatest(const Value& feed) {
    const Value none, *latest = &none;
    // Of two items with the same number the first stays, since a later one must be greater.
    for (const Value& item : feed["news"].list())
        if (isSound(item) && item["id"].number() > (*latest)["id"].number()) latest = &item;
    return *latest;
}

bool NewsReader::showNewerThan(double& idOfLastRead) const {
    const Value& item = *latest_;
    if (item.isNothing() || item["id"].number() <= idOfLastRead || !NewGameScreen::screen) return false;
    const ScreenMessagesController& messages = NewGameScreen::screen->getMsgController();
    if (messages.isSmallTextShowing() || messages.isMessageShownNow()) return false;

    // The item counts as read as soon as it is shown, whatever the player answers.
    idOfLastRead = item["id"].number();
    const std::string id = std::to_string(int(idOfLastRead));
    const auto read = [&](const char* part) {
        return Translator::translator->selectTextOfLanguageFromObOrAutoTranslateFromEn(item[part]);
    };
    Messages::show(Call2Action{.caption = read("caption"),
                               .text = read("message"),
                               .answers = {{.text = read("answer"),
                                            .effect = Messages::visit(linkOf(item)),
                                            .analyticsTag = "openNewsID_" + id}},
                               .type = "newsInfo",
                               .addition = "readNewsOfCode_" + id});
    return true;
}
