#pragma once

#include "service/SavedNumbers.h"

/// Keeps the schedule of the visitors that appear over a world with a bonus.
class BonusSpritesController {
public:
    void initDefaultVals(double realMoment) { created_ = realMoment; }

    void save2Ar(SaveWriter& to) const {
        to.write(created_);
        to.write(0);  // visitors
    }
    void loadFromAr(SaveReader& from) {
        created_ = from.number();
        from.count();
    }

private:
    double created_ = 0;
};
