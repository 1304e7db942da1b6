/*
 * Each filled single moves to the back of one list, which endAll empties from there.
 */
#include "platform/Single.h"

static std::vector<Singles*> enrolled;

void Singles::enrol() {
    std::erase(enrolled, this);
    enrolled.push_back(this);
}

void Singles::endAll() {
    while (!enrolled.empty()) {
        Singles* latest = enrolled.back();
        enrolled.pop_back();
        latest->end();
    }
}
