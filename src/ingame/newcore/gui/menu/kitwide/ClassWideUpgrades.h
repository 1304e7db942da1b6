#pragma once

class UpgradedParam;

/// The level that all machines of one kit share.
struct ClassWideUpgrade {
    int intCodeInPurchaser;
    int upgradeLevel;
    std::string_view currency;  ///< the name of a resource of the world
    double price;               ///< of the next level
    const UpgradedParam* param;
};

/// A world whose machines are upgraded kit by kit, not one by one. The menu has other buttons and a panel for that.
class ClassWideUpgrades {
public:
    virtual std::vector<ClassWideUpgrade> getListOfUpgrades2Show() = 0;  ///< of the kits that the player has built
    virtual void upgradeKit(int kit) = 0;                                ///< by one level, and pays for it
    bool isDragMode = false;

protected:
    ~ClassWideUpgrades() = default;
};
