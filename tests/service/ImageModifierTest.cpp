/*
 * The tests move an image through ImageModifier, which blends its properties between nodes placed
 * at a lambda from 0 to 1. Registering the image records its present state as the first and last
 * node, and further nodes are then added or changed by index. A test either sets lambda directly
 * through xAt, or starts the animation and feeds it time steps, which build up a phase that is
 * divided by the cycle to give lambda. Nodes must be in place before the position is read, since
 * the image changes only when a lambda or a step is applied.
 */
#include "service/ImageModifier.h"

#include <gtest/gtest.h>

#include "platform/Image.h"

namespace {
class Animation : public testing::Test {
protected:
    // Every test starts with an image at (10, 20) and a cycle of 4, so a step of 1 advances lambda
    // by .25.
    Animation() {
        dob->moveTo(10, 20);
        anim.registerDob(dob, 4);
    }
    double xAt(double lambda) {
        anim.setLambdaDirectly(lambda);
        return dob->x();
    }

    Ref<Image> dob = make<Image>();
    ImageModifier anim;
};
}  // namespace

TEST_F(Animation, drivesOnlyWhatDiffers) {
    anim.addAnimNode(.5, {.x = 30, .y = 20});
    // Y is 20 in all three nodes, so it is not driven and a value set from outside survives.
    dob->setY(-7);
    EXPECT_EQ(20, xAt(.25));
    EXPECT_EQ(30, xAt(.5));
    // Three quarters of the way from 30 at .5 back to 10 at 1.
    EXPECT_EQ(15, xAt(.875));
    EXPECT_EQ(-7, dob->y());

    anim.modNodeProperty(1, Property::Alpha, .5);
    xAt(.5);
    EXPECT_EQ(.5, dob->alpha());

    // Registering again drops the old nodes and takes the present state, so x now agrees in every
    // node and 99 stays, while y is driven to 3.
    anim.registerDob(dob, 4);
    anim.addAnimNode(.5, {.x = dob->x(), .y = 3, .alpha = .5});
    dob->setX(99);
    EXPECT_EQ(99, xAt(.5));
    EXPECT_EQ(3, dob->y());
}

TEST_F(Animation, drivesWhatIsLeftOutTowardsNeutral) {
    dob->setRotation(.5);
    anim.registerDob(dob, 4);
    // Rotation is left out here and so counts as 0, which differs from the registered .5. Halfway
    // to this node it is .25.
    anim.addAnimNode(.5, {.x = 10, .y = 20});
    xAt(.25);
    EXPECT_EQ(.25, dob->rotation());
}

TEST_F(Animation, keepsNodesInOrder) {
    anim.addAnimNode(.7, {.x = 70});
    anim.addAnimNode(.1, {.x = 0});
    // A node at an occupied lambda replaces the one there, so the indices are now 0, .1, .7 and 1,
    // and index 3 is the last node.
    anim.addAnimNode(1, {.x = 100});
    anim.modNodeProperty(3, Property::X, 40);
    EXPECT_EQ(5, xAt(.05));
    EXPECT_DOUBLE_EQ(35, xAt(.4));
    EXPECT_DOUBLE_EQ(55, xAt(.85));
    anim.modNodeLambda(2, .2);
    EXPECT_DOUBLE_EQ(35, xAt(.15));
    // Two nodes now share a lambda, and the zero width between them must not lead to a division by
    // zero.
    anim.modNodeLambda(2, .1);
    EXPECT_TRUE(std::isfinite(xAt(.1)));
    anim.modNodeLambda(3, .9);
    EXPECT_EQ(40, xAt(1));  // beyond the last node
}

TEST_F(Animation, showsAndHidesAfterANodeIsPassed) {
    anim.modNodeProperty(0, Property::Visible, 0);
    anim.addAnimNode(.5, {});
    // Visibility is not blended. It keeps the value of the node behind it, and a lambda exactly on
    // the next node still belongs to the stretch before.
    const std::pair<double, bool> cases[] = {{0, false}, {.5, false}, {.51, true}, {1, true}};
    for (const auto& [lambda, isVisible] : cases) {
        xAt(lambda);
        EXPECT_EQ(isVisible, dob->visible()) << lambda;
    }
}

TEST_F(Animation, runsItsCycles) {
    anim.addAnimNode(1, {.x = 50});
    anim.startAnimation(2);
    EXPECT_EQ(10, dob->x());
    anim.doAnimStep(1);
    EXPECT_EQ(20, dob->x());
    EXPECT_FALSE(anim.hasCycleCompleted());
    // A negative step is ignored; going back has a method of its own.
    anim.doAnimStep(-1);
    EXPECT_EQ(20, dob->x());
    anim.pauseAnimation();
    anim.doAnimStep(1);
    EXPECT_EQ(20, dob->x());
    anim.resumeAnimation();
    anim.doAnimStep(9);  // both cycles and a half
    EXPECT_TRUE(anim.hasCycleCompleted());
    EXPECT_FALSE(anim.isAnimationRunning());
    EXPECT_EQ(50, dob->x());
    // The completed flag describes the latest step only, so a step after the end clears it.
    anim.doAnimStep(1);
    EXPECT_FALSE(anim.hasCycleCompleted());

    anim.startAnimation(ImageModifier::FOREVER, -1);  // a while before the first cycle
    anim.doAnimStep(.5);
    EXPECT_EQ(10, dob->x());
    // The phase goes from -.5 to 4001, which is a thousand cycles and 1, so lambda is .25 again.
    anim.doAnimStep(4000 + 1.5);
    EXPECT_EQ(20, dob->x());
    anim.doBackwardsAnimStep(.5);
    EXPECT_EQ(15, dob->x());
    EXPECT_TRUE(anim.isAnimationRunning());
}

TEST_F(Animation, keepsAPhaseBeyondTheCycle) {
    anim.addAnimNode(1, {.x = 50});
    anim.startAnimation(ImageModifier::FOREVER);
    // A phase set directly is not wrapped at once. It shows the end of the cycle until the next
    // step makes it 7, wraps it to 3 and reports the completion.
    anim.setPhiGatheredDirectly(6);
    EXPECT_EQ(50, dob->x());
    anim.doAnimStep(1);
    EXPECT_TRUE(anim.hasCycleCompleted());
    EXPECT_EQ(3, anim.getGatheredPhi());

    anim.addRandomPush2PhiGathered();
    EXPECT_GT(anim.getGatheredPhi(), 3);
    EXPECT_LT(anim.getGatheredPhi(), 4);
}

TEST_F(Animation, knowsWhatItCrossed) {
    // Both ends of the step count as crossed. A step that wraps covers two stretches: .8 plus .8
    // passes 1 and ends at .6, so .5 is crossed, while .8 plus .4 ends at .2 and misses it.
    const struct {
        double from, step, lambda;
        bool hasCrossed;
    } cases[] = {{.4, .2, .5, true}, {.4, .2, .6, true},  {.6, .1, .6, true}, {.4, .2, .7, false},
                 {.8, .8, .5, true}, {.8, .4, .5, false}, {.8, .4, .9, true}, {.8, .4, 1, true}};
    // With a cycle of 1 the phase and lambda are the same number.
    anim.setCycle(0, 1);
    for (const auto& [from, step, lambda, hasCrossed] : cases) {
        anim.startAnimation(ImageModifier::FOREVER, from);
        anim.doAnimStep(0);
        anim.doAnimStep(step);
        EXPECT_EQ(hasCrossed, anim.hasJustCrossedLambda(lambda)) << from << " + " << step << " over " << lambda;
        EXPECT_DOUBLE_EQ(std::fmod(from + step, 1), anim.lastLambda());
    }
}

TEST_F(Animation, addsToWhatOthersDo) {
    anim.isRelative = true;
    // Registered again after the flag is set, so that node values act as offsets: a quarter of the
    // way the offset is half of -55. Each step applies only the change of the offset, which is why
    // the 100 added from outside is kept to the end.
    anim.registerDob(dob, 4);
    anim.addAnimNode(.5, {.y = -55});
    anim.startAnimation(1);
    anim.doAnimStep(1);
    EXPECT_EQ(20 - 27.5, dob->y());
    dob->setY(dob->y() + 100);
    anim.doAnimStep(1);
    EXPECT_EQ(120 - 55, dob->y());
    anim.doAnimStep(5);
    EXPECT_EQ(120, dob->y());
    EXPECT_EQ(10, dob->x());
}

TEST_F(Animation, staysFiniteWithoutACycle) {
    anim.addAnimNode(1, {.x = 50});
    // Dividing the phase by this cycle would give 0 / 0, and a NaN would end up in the position.
    anim.setCycle(0, 0);
    anim.startAnimation(ImageModifier::FOREVER);
    anim.doAnimStep(0);
    anim.doAnimStep(1);
    EXPECT_TRUE(std::isfinite(dob->x()));
}

TEST_F(Animation, doesNothingOnceCleared) {
    anim.addAnimNode(1, {.x = 50});
    anim.startAnimation(1);
    anim.clear();
    anim.doAnimStep(4);
    anim.startAnimation(1);
    EXPECT_FALSE(anim.isAnimationRunning());
    EXPECT_EQ(10, xAt(1));
}
