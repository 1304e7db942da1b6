#pragma once

/// Tells the makers of items that there are too many: they then make fewer and larger ones.
class PerformanceController {
public:
    bool hasTooManyItemsWarning() const { return framesLeft_ > 0; }
    void initTooManyItemsWarning() { framesLeft_ = 31; }
    void expireWarnings() { framesLeft_ = std::max(0, framesLeft_ - 1); }

private:
    int framesLeft_ = 0;
};
