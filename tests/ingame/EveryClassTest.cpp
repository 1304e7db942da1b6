// What holds for every class of world object.
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "globals/Translator.h"

namespace {
// Numbers for which find gives null are skipped. A class found under two numbers is listed twice,
// since duplicates are not removed.
std::vector<const ObjectClass*> findClasses(ObjectKind kind) {
    std::vector<const ObjectClass*> found;
    for (int id = 0; id < int(std::size(CLASS_NAMES)); ++id)
        if (const ObjectClass* type = ObjectClass::find(id); type && type->kind == kind) found.push_back(type);
    return found;
}

/// Makes a link between the first two processors that it suits.
BasicGameObject* makeLink(MainFactory& factory, const ObjectClass* type, const Group& processors) {
    // Joints and this one connector take four arguments, the number and the class code of both
    // ends; other links take just the two numbers.
    const bool namesClasses = type->kind == ObjectKind::Joint || type == ObjectClass::find("EmptyCrossVecsConnector");
    for (const Ref<BasicGameObject>& a : processors)
        for (const Ref<BasicGameObject>& b : processors) {
            // Both loops run over the whole group, so a pair is tried in both directions and just
            // the pairing of a processor with itself is left out.
            if (a.get() == b.get()) continue;
            BasicGameObject* link = factory.createObjectOfClass(
                type, namesClasses ? Arguments{a->arId, a->objCodeId(), b->arId, b->objCodeId()}
                                   : Arguments{a->arId, b->arId});
            // A link that does not suit its ends shows it by being queued for removal once it is
            // created; the search then goes on with the next pair.
            if (!link->isQueued4Removal) return link;
        }
    return nullptr;
}

std::vector<double> recordOf(const BasicGameObject& object) {
    std::vector<double> cells;
    SaveWriter to(cells);
    object.saveProperties(to);
    return cells;
}
}  // namespace

TEST(EveryClass, isRegisteredUnderEachOfItsNumbers) {
    for (int id = 0; id < int(std::size(CLASS_NAMES)); ++id) {
        const ObjectClass* type = ObjectClass::find(id);
        // A number without a class is still compared with its table entry, not skipped as in
        // findClasses.
        EXPECT_EQ(CLASS_NAMES[id], type ? type->name : "") << id;
    }
}

TEST(EveryClass, readsItsRecordExactlyToTheEnd) {
    Translator::translator = make<Translator>();
    ProvingWorld place;
    Group processors;
    // The order matters: connections and joints come last because makeLink needs the processors
    // that the earlier kinds have left in the group.
    for (ObjectKind kind : {ObjectKind::Machine, ObjectKind::Track, ObjectKind::Background, ObjectKind::Item,
                            ObjectKind::Connection, ObjectKind::Joint})
        for (const ObjectClass* type : findClasses(kind)) {
            SCOPED_TRACE(type->name);
            const bool isLink = kind == ObjectKind::Connection || kind == ObjectKind::Joint;
            const Ref<BasicGameObject> made = isLink ? makeLink(*place.factory, type, processors)
                                                     : place.factory->createObjectOfClass(type, {300, 400});
            ASSERT_TRUE(made) << "it suits no two processors";
            if (is<ProcessorOfItems>(made)) processors.push_back(made);

            const std::vector<double> record = recordOf(*made);
            SaveReader from(record, std::string(ConstLibrary::NGsaveNum));
            // The loaded object itself is not looked at; the test is how far the reader got in the
            // record.
            place.factory->loadObjectFromAr(from, kind);
            EXPECT_FALSE(from.isDamaged()) << "it reads more than it writes";
            EXPECT_EQ(0, from.left()) << "it writes more than it reads";
        }
}
