/*
 * Turns the state of a world into a list of things to buy, and into taps and spins while the money
 * comes in. Each wish carries its price, its use and a function that buys it later, so whoever
 * holds the list can compare first and act afterwards. The virtual judgements decide how much a
 * thing is worth; here they are only combined with the prices of the shop. The list is built
 * afresh from the world at each call.
 */
#include "Wishes.h"

#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "service/plane.h"

std::string Wish::name() const {
    if (!at) return std::string(row);
    return std::string(row) + " at " + std::to_string(toWhole(at->x())) + " " + std::to_string(toWhole(at->y()));
}

std::map<int, Wishes::Maker>& Wishes::makers() {
    // Worlds register themselves from constants in other files, before main begins; a static
    // inside the function is sure to exist by then, whatever the order of those files.
    static std::map<int, Maker> all;
    return all;
}

std::unique_ptr<Wishes> Wishes::of(Player& player) {
    const auto maker = makers().find(player.world().worldTypeId);
    return maker == makers().end() ? std::make_unique<Wishes>(player) : maker->second(player);
}

// ---- what he wants -------------------------------------------------------------------------------------------------

std::vector<Wish> Wishes::list() {
    const std::vector<Train> trains = findTrains();
    wishForSlots();
    wishForLevels();
    wishForKits(!trains.empty());
    wishForMore();
    wishForTrains(trains);
    // Hands the wishes over and leaves an empty list, so that the next call does not add to the
    // old one.
    return std::exchange(wishes_, {});
}

void Wishes::wish(Wish one) {
    // With use above zero, the price can be divided by it.
    if (one.use > NONE) wishes_.push_back(std::move(one));
}

bool Wishes::isOffered(std::string_view kit) const {
    const PurchaseParam* entry = world.shop->getPurchaseParamOfCode(kit);
    return entry && !entry->isUnlockedByTriggerOnly;
}

double Wishes::getPrice(std::string_view kit) const {
    return world.shop->getCurrentPrice4Purchase(Purchaser::findIdOfStringCode(kit));
}

void Wishes::wishForKit(std::string_view kit, double use, const Machine* at, Player::Where where) {
    if (use == NONE || !isOffered(kit)) return;
    // Runs later, so it holds copies of the code and of the places. Setting up needs a machine
    // that stands, hence the check in between.
    wish({kit, at, getPrice(kit), use, [=, this] {
              Machine* placed = player.place(kit, where);
              if (placed) setUp(*placed);
              return placed != nullptr;
          }});
}

void Wishes::wishForSlots() {
    for (PlannedMachineSlot* slot : findKindOf<PlannedMachineSlot>()) {
        if (!slot->canBUncovered()) continue;
        const std::string_view kit = Purchaser::getKit(slot->plannedPurchaseId).code;
        wish({kit, slot, slot->getPrice(), findUseOfSlot(kit, *slot), [slot] { return slot->purchase(); }});
    }
}

void Wishes::wishForLevels() {
    for (Machine* machine : world.objects) {
        const PurchaseParam* entry = world.shop->getUpgradePurchase4Machine(*machine);
        if (!entry || machine->getNextUpgradePrice() < 0) continue;
        const double use = findUseOfLevel(*machine);
        const auto upgrade = [=, this] {  // cheap levels he buys many at a time
            // Spends use / 200 of the money he has when the wish is fulfilled: at GOOD 5 out of
            // 1000, at VITAL 15. One level is bought even if that is too little for it, as the
            // wish was priced for one.
            const int levels = std::max(1, machine->calcMaxNumberOfUpgrades4Money(world.money * use / 200));
            world.receiveReward(
                {REW_MACHINE_UPGRADE, 0, machine->getNextUpgradePrice(levels), double(levels), machine});
            return true;
        };
        wish({entry->textCodeInPurchaser, machine, machine->getNextUpgradePrice(), use, upgrade});
    }
}

void Wishes::wishForKits(bool areThereTrains) {
    const std::string_view engine = chooseEngine();
    for (const Ref<PurchaseParam>& entry : world.shop->purchaseParams) {
        const std::string_view kit = entry->textCodeInPurchaser;
        // Where there are trains, engines and gears are left to wishForTrains, which knows their
        // places. Without trains they are wished for here like any other kit.
        if (entry->isUpgradePurchase || (areThereTrains && (kit == engine || getRadiusOfGear(kit) > 0))) continue;
        wishForKit(kit, findUseOfKit(kit), nullptr,
                   [=, this](const Player::Spot& spot) { return judgeSpot(kit, spot); });
    }
}

double Wishes::judgeSpot(std::string_view, const Player::Spot& spot) const {
    if (!world.getShownZone().contains(spot.at)) return Player::NEVER;
    // A link outweighs any distance below 1e5: two links 3000 away score 197000, one link at home
    // 100000.
    return 1e5 * spot.links - Routines::getDistBetweenPoints(spot.at, world.objects[0]->position());
}

// ---- what he does --------------------------------------------------------------------------------------------------

Machine* Wishes::findWheel() const {
    if (const std::vector<Train> trains = findTrains(); !trains.empty()) return trains[0].last;
    const std::vector<Cogwheel*> cogs = findKindOf<Cogwheel>();
    return cogs.empty() ? nullptr : cogs[0];
}

void Wishes::work() {
    const std::vector<Train> trains = findTrains();
    const auto isMotor = [](const Machine* machine) { return machine->ownOmega != 0; };
    // With trains, only an engine on the first one ends the spinning; without, any machine that
    // turns by itself does.
    if (trains.empty() ? std::ranges::any_of(findKindOf<Machine>(), isMotor) : !trains[0].engines.empty()) return;
    if (Machine* wheel = findWheel()) player.spin(wheel);
}

void Wishes::tapWhatPays() {
    std::vector<Machine*> machines = findKindOf<Machine>();
    std::erase_if(machines, [](Machine* machine) { return !machine->touchable || is<Cogwheel>(machine); });
    // The count runs on between calls: with five machines, tap number 7 goes to index 2.
    if (!machines.empty()) Player::tap(machines[size_t(numTaps_++) % machines.size()]);
}

void Wishes::skipLessons() {
    for (int flag = 0; flag < 32; ++flag) world.trigCont->setParamOfId(flag, 2);  // 2, as one lesson is given twice
    const Machine* const wheel = findWheel();
    for (Machine* machine : world.objects)
        if (is<Cogwheel>(machine) || machine == wheel) machine->totalPhiGeneratedByLifetime += 10 * PI;
}
