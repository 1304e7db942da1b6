// Compiled once for each game, whose code is in GAME.
#include "Main.h"
#include "globals/GameLanguage.h"
#include "globals/Translator.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "platform/Device.h"
#include "platform/Folder.h"
#include "screens/Refusal.h"
#include "service/numbers.h"

/// Better no game than one that cannot keep its saves, or that writes over them.
static int refuse(std::string_view reason) {
    // A refusal can come before Main exists, so the language and the translator are set up here;
    // say() below needs them.
    GameLanguage::setupLang(-1);
    Translator::translator = make<Translator>();
    const std::string words = say(reason, {Folder::own().path()});
    Device::trace(words);
    // The reason is traced in either case, since one of the refusals is that there is no screen to
    // show it on.
    if (Device::hasScreen()) Refusal::show(words);
    return 1;
}

int main(int, char**) {
    LocalParams::choose({.game = GAME, .platform = "Itch", .platformGroup = "PC"});
    if (!Device::hasScreen()) return refuse("There is no screen to play on");
    const std::string name(MultiplatformManager::currentGameName());
    Folder::nameOwn(name);  // a folder for each game, as their worlds use the same save slots
    if (Folder::own().path().empty()) return refuse("There is no home folder in which the game could be saved");
    // Taken before the saves are opened. As a local made ahead of the stores and the game, it is
    // destroyed after those references, so it is held until main is nearly over.
    const FolderLock lock(Folder::own());
    if (lock.isHeldByAnother()) return refuse("The game is running already");
    const Ref<Store> saves = make<Store>("Rivetmark2/Saves");
    if (saves->isOutOfReach())
        return refuse("Your saved game in _0_ can't be opened just now. It is left as it is: please try again.");

    Device::writeCrashesTo(Folder::own().path() + "/" + EnhanceWrapper::LOG);
    const Ref<Store> desktop = make<Store>("desktop");
    Stage::Settings screen{.title = name, .icon = MultiplatformManager::currentGameIcon()};
    // Only a complete set of four numbers is used; on a first run, with nothing stored, the stage
    // keeps its default place.
    if (const Value::Numbers& place = desktop->get("window").numbers(); place.size() == 4)
        screen.place = Rect::at(toWhole(place[0]), toWhole(place[1]), toWhole(place[2]), toWhole(place[3]));
    screen.isMaximized = desktop->get("isMaximized").flag();
    const Ref<Main> game = make<Main>(screen);
    // The body is empty because playFrame does the work and returns false when the game is to end.
    while (game->playFrame()) {
    }
    // Read while the game still holds its stage, then flushed, so that the next start finds the
    // window where it was left.
    const Rect place = game->stage->windowPlace();
    (*desktop)["window"] = Value::Numbers{place.left, place.top, place.width(), place.height()};
    (*desktop)["isMaximized"] = game->stage->isMaximized();
    desktop->flush();
}
