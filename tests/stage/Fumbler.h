#pragma once

#include <map>

#include "platform/Ref.h"

class DisplayObject;
class Machine;
class Puppet;

/// Clumsy fingers, and no plan: they tap, drag and get lost anywhere, and try every machine and every button that they
/// find, first those that they know least.
class Fumbler {
public:
    explicit Fumbler(Puppet& puppet) : puppet_(puppet) {}

    /// Returns what went wrong, or nothing. When tidy, he only builds, sells and upgrades, and uses no other menu.
    std::string fumble(double seconds, bool isTidy);

    std::map<std::string, int> tried;  ///< how often each was tried: buttons by their codes, the rest by their classes

private:
    using Steps = std::vector<std::string>;
    void perform(const Steps& steps);
    Steps planForTheWorld() const;
    void doAnything();
    void tryMachine();
    void tryKit();
    void handle(const Ref<Machine>& machine);
    void tryButton(const DisplayObject* within);
    void tryButtonsInTheWorld();
    void tryMenu();
    void restart();
    bool isAtHome() const;
    void comeBack();

    template <class T>
    T chooseLittleKnown(const std::vector<std::pair<std::string, T>>& named);

    Puppet& puppet_;
    struct {
        int world = 0, run = 0;
        std::vector<double> save;
    } home_;  // where he began
};
