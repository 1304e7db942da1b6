#pragma once

#include <bitset>

#include "platform/DisplayObject.h"

/// How a display object looks at one moment.
struct DobViewSnapshot {
    double x = 0, y = 0, rotation = 0;
    double scaleX = 1, scaleY = 1, skewX = 0, skewY = 0;
    double alpha = 1;
    bool visible = true;

    /// In the order of `Property`.
    std::array<double, NUM_PROPERTIES> values() const {
        return {x, y, rotation, scaleX, scaleY, skewX, skewY, alpha, double(visible)};
    }
};

struct KeyFrame {
    double lambda;  ///< a share of the cycle
    DobViewSnapshot look;
};
using KeyFrames = std::initializer_list<KeyFrame>;

/// Animates a display object through key frames that are spread over a cycle. The owner feeds it the phase:
/// seconds, or the angle that a machine has turned. Only what differs between the key frames is ever changed.
class ImageModifier : public Counted {
public:
    static constexpr int FOREVER = -1;

    /// Adds its changes to how the object is, so that others may move it too. To be set before `registerDob`.
    bool isRelative = false;
    bool isPhiBased = true;  ///< for the owner: whether it feeds angles or seconds

    /// The cycle begins and ends with the object as it is now. The object is kept until `clear`.
    void registerDob(DisplayObject* dob, double cycleLength);

    /// A key frame at a share of the cycle; one at 0 or 1 replaces the first or the last. What `look` leaves
    /// out does not stay as it is but goes back to neutral.
    void addAnimNode(double lambda, const DobViewSnapshot& look);
    void modNodeProperty(int node, Property property, double value);
    void modNodeLambda(int node, double lambda) { nodes_[size_t(node)].lambda = lambda; }
    void setCycle(double phiGathered, double cycleLength);
    void clear();  ///< forgets the object and the key frames

    void startAnimation(int numCycles, double startPhi = 0);
    // Play one cycle, for animations that may be requested more often than they can be shown
    void startUnlessRunning() {
        if (!isAnimating_) startAnimation(1);
    }
    void startOrHurry() { isAnimating_ ? addRandomPush2PhiGathered() : startAnimation(1); }
    void doAnimStep(double phi);
    void doBackwardsAnimStep(double phi);
    void pauseAnimation() { isAnimating_ = false; }
    void resumeAnimation() { isAnimating_ = true; }
    bool isAnimationRunning() const { return isAnimating_; }

    /// Shows a moment of the cycle, even when no animation runs.
    void setPhiGatheredDirectly(double phi);
    void setLambdaDirectly(double lambda) { setPhiGatheredDirectly(lambda * cycleLength_); }
    void addRandomPush2PhiGathered();  ///< so that identical machines do not move in step

    double getGatheredPhi() const { return phiGathered_; }
    double lastLambda() const { return lastLambda_; }
    bool hasCycleCompleted() const { return hasCycleCompleted_; }  ///< in the latest step
    bool hasJustCrossedLambda(double lambda) const;                ///< in the latest step

private:
    using Values = std::array<double, NUM_PROPERTIES>;
    struct Node {
        double lambda;
        Values values;
    };
    void show(double lambda);

    Ref<DisplayObject> dob_;
    std::vector<Node> nodes_;                      // in the order of the cycle
    std::bitset<NUM_PROPERTIES> driven_;           // only these are ever written
    Values applied_ = DobViewSnapshot{}.values();  // what a relative animation has added so far
    double phiGathered_ = 0, cycleLength_ = 1;
    double lastLambda_ = 0, preLastLambda_ = 0;
    bool isAnimating_ = false;
    int maxNumCycles_ = 1;
    double cyclesMade_ = 0;
    bool hasCycleCompleted_ = false;
};
