/*
 * Turns a phase into a look by blending the two key frames around it. `registerDob` comes first,
 * as it makes the two end frames between which `addAnimNode` sorts the others. After
 * `startAnimation`, each `doAnimStep` adds to the phase, wraps it at the cycle's length and has
 * `show` write the properties marked as driven.
 */
#include "service/ImageModifier.h"

#include "platform/Clock.h"

void ImageModifier::registerDob(DisplayObject* dob, double cycleLength) {
    dob_ = dob;
    setCycle(phiGathered_, cycleLength);
    driven_.reset();
    auto now = DobViewSnapshot{}.values();
    if (!isRelative)
        for (size_t i = 0; i < now.size(); ++i) now[i] = dob->get(Property(i));
    nodes_ = {{0, now}, {1, now}};
}

void ImageModifier::addAnimNode(double lambda, const DobViewSnapshot& look) {
    const Node node{lambda, look.values()};
    // A property once marked stays driven until `clear` or the next `registerDob`.
    for (size_t i = 0; i < node.values.size(); ++i)
        if (node.values[i] != (isRelative ? nodes_[0].values[i] : dob_->get(Property(i)))) driven_.set(i);
    if (lambda == 0) {
        nodes_.front() = node;
    } else if (lambda == 1) {
        nodes_.back() = node;
    } else {
        const auto isEarlier = [](double moment, const Node& each) { return moment < each.lambda; };
        // A frame at a share already taken goes behind the older one, which makes a sudden change
        // there.
        nodes_.insert(std::upper_bound(nodes_.begin(), nodes_.end(), lambda, isEarlier), node);
    }
}

void ImageModifier::modNodeProperty(int node, Property property, double value) {
    nodes_[size_t(node)].values[size_t(property)] = value;
    driven_.set(size_t(property));
}

void ImageModifier::setCycle(double phiGathered, double cycleLength) {
    phiGathered_ = phiGathered;
    // Keeps the divisor above zero.
    cycleLength_ = std::max(cycleLength, 1e-9);
}

void ImageModifier::clear() {
    nodes_.clear();
    driven_.reset();
    isAnimating_ = false;
    dob_ = nullptr;
}

void ImageModifier::startAnimation(int numCycles, double startPhi) {
    if (!dob_) return;
    isAnimating_ = true;
    maxNumCycles_ = numCycles;
    cyclesMade_ = 0;
    hasCycleCompleted_ = false;
    phiGathered_ = startPhi;
}

void ImageModifier::doAnimStep(double phi) {
    hasCycleCompleted_ = false;
    if (!isAnimating_) return;
    phiGathered_ += std::max(0., phi);
    if (phiGathered_ >= cycleLength_) {
        hasCycleCompleted_ = true;
        // One long step may complete several cycles: with a length of 2, a phase of 4.5 counts two
        // and leaves .5.
        cyclesMade_ += std::floor(phiGathered_ / cycleLength_);
        phiGathered_ = std::fmod(phiGathered_, cycleLength_);
        isAnimating_ = maxNumCycles_ <= 0 || cyclesMade_ < maxNumCycles_;
    }
    preLastLambda_ = lastLambda_;
    // The last step ends on the final key frame, whatever phase is left over.
    lastLambda_ = isAnimating_ ? phiGathered_ / cycleLength_ : 1;
    show(lastLambda_);
}

// Goes back by going forward the rest of the cycle: .5 back in a cycle of 2 is 1.5 ahead. Wrapping
// on the way counts as a completed cycle.
void ImageModifier::doBackwardsAnimStep(double phi) { doAnimStep(cycleLength_ - std::fmod(phi, cycleLength_)); }

void ImageModifier::setPhiGatheredDirectly(double phi) {
    phiGathered_ = std::max(0., phi);
    show(std::min(phiGathered_ / cycleLength_, 1.));
}

void ImageModifier::addRandomPush2PhiGathered() { phiGathered_ += Chance::next() * (cycleLength_ - phiGathered_); }

bool ImageModifier::hasJustCrossedLambda(double lambda) const {
    if (preLastLambda_ <= lastLambda_) return preLastLambda_ <= lambda && lambda <= lastLambda_;
    // The step has wrapped: from .9 to .1 it crossed .95 and .05, but not .5.
    return lambda >= preLastLambda_ || lambda <= lastLambda_;
}

void ImageModifier::show(double lambda) {
    if (nodes_.empty()) return;
    lambda = std::max(lambda, 0.);
    const auto isAround = [lambda](const Node& a, const Node& b) { return a.lambda <= lambda && lambda <= b.lambda; };
    const auto found = std::adjacent_find(nodes_.begin(), nodes_.end(), isAround);
    const Node& from = found == nodes_.end() ? nodes_.back() : found[0];
    const Node& to = found == nodes_.end() ? nodes_.back() : found[1];
    const double share = to.lambda > from.lambda ? (lambda - from.lambda) / (to.lambda - from.lambda) : 1;
    for (size_t i = 0; i < driven_.size(); ++i) {
        if (!driven_[i]) continue;
        const Property property = Property(i);
        if (property == Property::Visible) {
            // Visibility is not blended: the earlier frame's holds up to and including the moment
            // of the next.
            dob_->setVisible(from.values[i] == 1);
            continue;
        }
        double value = std::lerp(from.values[i], to.values[i], share);
        // Takes back the former share and adds the new one. At x = 103, of which 3 were applied, a
        // new value of 8 gives 108.
        if (isRelative) value += dob_->get(property) - std::exchange(applied_[i], value);
        dob_->set(property, value);
    }
}
