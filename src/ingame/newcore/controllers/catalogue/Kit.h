#pragma once

#include "ingame/newcore/basics/ObjectClass.h"

/// One thing that is made when a kit is built.
struct KitPart {
    enum Kind { OBJECT, LINK, LINK_ACROSS_LISTS, UPGRADE };

    Kind kind;
    ClassName type;
    std::vector<double> arguments;  ///< what it is made from; for a link, without its ends
    int from = -1, to = -1;         ///< the parts of the kit that a link joins
};

/// A row of the catalogue: objects that are bought as one, or the class of machines whose upgrades are sold.
struct Kit {
    std::string_view code;
    std::string_view name = {}, description = {};  ///< in English, the keys of their translations
    std::vector<KitPart> parts = {};               ///< none in a row that only keeps its place

    bool isUpgrade() const { return !parts.empty() && parts[0].kind == KitPart::UPGRADE; }
    bool holds(const ObjectClass* type) const;
};

extern const std::vector<Kit> KITS;
