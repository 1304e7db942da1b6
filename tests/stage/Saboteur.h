#pragma once

#include "SaveMap.h"

class Machine;

/// Writes wrong numbers into the save of the world that is shown, and sees whether the game can still be played: it
/// loads, is touched and drawn, passes a night, is saved and loads again. A crash or a hang ends the program, so each case
/// is named on the standard output before it is tried. The GPU is let go, as nobody looks.
class Saboteur {
public:
    struct Case {
        std::string record;  ///< "head", the name of a class for its first record, or "all" for every object's record
        size_t cell;
        double number;
    };

    Saboteur();
    std::vector<Case> listCases() const;     ///< each wrong number in each cell
    std::string attempt(const Case& wrong);  ///< what went wrong, or nothing
    size_t numRefused = 0;                   ///< saves that the game refused with a message

private:
    using Cells = std::vector<double>;
    std::vector<double> listWrongNumbers(const SaveMap::Record& record, size_t cell) const;
    std::string playThrough(const Cells& cells, const SaveMap::Record& suspect);

    const Cells sound_;
    const double savedAt_;
    const SaveMap map_{sound_};
    std::vector<SaveMap::Record> firsts_;  // the head, and one of each class
};
