/*
 * Turns a row of the catalogue into objects in the world and charges for them. makePurchase() only
 * builds, numbers and places the parts, while the price is dealt with separately.
 * makePurchaseAndFinalize() goes the whole way: it builds a group, connects it, launches it and
 * then pays. Each object carries a code made of its kit's id and an ordinal, from which the shop's
 * counters are restored after loading.
 */
#include "ingame/newcore/controllers/catalogue/Purchaser.h"

#include "globals/Translator.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "managers/EnhanceWrapper.h"

Single<Purchaser> Purchaser::purchaser;

// ---- the catalogue -------------------------------------------------------------------------------------------------

bool Kit::holds(const ObjectClass* type) const {
    // Null is in no kit.
    return type && std::ranges::any_of(parts, [type](const KitPart& part) { return part.type.id == type->id; });
}

const Kit& Purchaser::getKit(int id) {
    // Any id out of range, such as the -1 from findIdOfStringCode(), gets this blank kit, so
    // callers need no check. It is static because a reference to it is returned.
    static const Kit none;
    return id >= 0 && size_t(id) < KITS.size() ? KITS[size_t(id)] : none;
}

int Purchaser::findIdOfStringCode(std::string_view code) {
    const auto found = std::ranges::find(KITS, code, &Kit::code);
    // The id is the row's place in KITS, and it also goes into purchase codes. Moving or removing
    // a row would therefore change what existing codes mean.
    return found == KITS.end() ? -1 : int(found - KITS.begin());
}

std::string Purchaser::getNameOfPurchaseLoc(int id) { return say(getKit(id).name); }

std::string Purchaser::getExplOfPurchaseLoc(int id) { return say(getKit(id).description); }

// ---- the purchase --------------------------------------------------------------------------------------------------

static Arguments findArguments(const KitPart& part, const Group& made) {
    std::vector<Arguments::Argument> all;
    // A link between objects with `arId` 7 and 8 and the argument 2 gets 7, 8, 2. Across lists,
    // each end is followed by its class code. Both ends must come before the link in the kit, as
    // `made` holds only the parts built so far.
    for (int end : {part.from, part.to}) {
        if (end < 0) continue;
        const BasicGameObject& object = *made[size_t(end)];
        all.push_back(double(object.arId));
        if (part.kind == KitPart::LINK_ACROSS_LISTS) all.push_back(double(object.objCodeId()));
    }
    all.insert(all.end(), part.arguments.begin(), part.arguments.end());
    return Arguments(std::move(all));
}

Group Purchaser::makePurchase(int id, Point at) {
    const Kit& kit = getKit(id);
    if (kit.isUpgrade() || kit.parts.empty()) return {};
    const World& world = factory_->world();
    // Runs from 1 to MAX_ORDINAL and then starts again at 1, so it is never 0.
    const int ordinal = world.shop->getNumPurchasesOfType(id) % MAX_ORDINAL + 1;
    world.shop->setNumPurchasesOfType(id, ordinal);

    Group made;
    for (const KitPart& part : kit.parts) {
        BasicGameObject* object =
            factory_->createObjectOfClass(ObjectClass::find(part.type), findArguments(part, made), true);
        // The second purchase of kit 3 gets 3 + 2 * CODES. Ids must stay below CODES, or they
        // would run into the ordinal.
        object->setPurchaseCode(uint32_t(id) + CODES * uint32_t(ordinal));
        // Before it gets links, as those may carry their ends along. Links themselves are placed by their ends.
        if (part.kind == KitPart::OBJECT)
            object->changePos(object->position() + Point{std::trunc(at.x), std::trunc(at.y)});
        made.push_back(object);
    }
    // The main machine can be told only when the whole group exists, so a second pass passes it
    // on.
    Machine* const main = World::findMainMachineInGroup(made);
    for (const Ref<BasicGameObject>& object : made)
        if (Machine* machine = as<Machine>(object)) machine->setMainMachineInPurchase(main);

    EnhanceWrapper::logEventObject(
        "purchase", {{"W", world.worldTypeId}, {"Iteration", world.iterationNumber}, {"desc", std::string(kit.code)}});
    return made;
}

void Purchaser::calcMoneySpendings4PurchaseOfCodeAndNextPurchasePriceIncrease(int id, Machine* mainMachine,
                                                                              bool mustPay) {
    World& world = factory_->world();
    const Ref<PurchaseParam> entry = world.shop->getPurchaseParamOfCode(id);
    if (!entry) return;
    // Number and price are read before fixPurchaseOfNextId() moves the entry on to the next
    // purchase.
    if (mainMachine) mainMachine->purchasedNumber = uint32_t(entry->nextIdOfPurchase());
    const bool isFree = entry->numFreeAvailable > 0;
    const double price = mustPay && !isFree ? entry->getMachineCurrentPrice() : 0;
    // A free item is used up only where payment is due: with two left, the price is 0 and one
    // remains. If `mustPay` is false, the price is 0 and the free ones stay.
    if (mustPay && isFree) --entry->numFreeAvailable;
    if (mainMachine) mainMachine->purchasedPrice = price;
    entry->fixPurchaseOfNextId();  // before the money changes, so that the shop sees the new price
    if (price > 0) world.fixMoneyEarnings(-price);
    world.timeController->keepProgress();
    world.countPlayersAct("purchevent_" + std::string(entry->textCodeInPurchaser));
}

Machine* Purchaser::makePurchaseAndFinalize(int id, Point at, const PurchaseOptions& how) {
    World& world = factory_->world();
    // Without a group nothing is placed or charged.
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromPurchase(world, id, at);
    if (!group) return nullptr;
    Machine* main = group->mainMachine;
    // Mirroring comes before snapping, and snapping before the connections are approved, because
    // those are made for the position the group has by then.
    if (how.isReflected) group->getReflected();
    group->snap2ConnectedPosition({.connectAsIs = how.isFromSlot, .ignoreIntersections = how.isFromSlot});
    group->approvePreparedConnections4CurrentPosition();
    world.launchPurchasedObjects(group->draggedGroup);
    calcMoneySpendings4PurchaseOfCodeAndNextPurchasePriceIncrease(id, main, how.mustPay);
    // Follows the payment, so that the shop judges its items by the money that is left.
    world.shop->updateItemsAvailabilityWithMoney(world.money);
    if (how.needsPostMoveFunctions) world.react2NewLayout(group->draggedGroup);
    return main;
}

void Purchaser::react2LoadedPurchase(uint32_t purchaseCode) {
    const int id = getKitOfPurchase(purchaseCode);
    ShopContents& shop = *factory_->world().shop;
    // Objects may load in any order, so the highest ordinal wins: after 5 and then 2 the counter
    // stays at 5, and the next purchase gets 6.
    shop.setNumPurchasesOfType(id, std::max(shop.getNumPurchasesOfType(id), int(purchaseCode / CODES)));
}
