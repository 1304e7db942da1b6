/*
 * Checks that MyPool hands back returned objects of the requested type, the latest returned first,
 * and that they are hidden while in the pool and set up again through setProperties.
 */
#include "service/MyPool.h"

#include <gtest/gtest.h>

namespace {
struct Puff : PooledObject {
    Point place;
    void setProperties(Point at) { place = at; }
};
struct Smoke : PooledObject {
    void setProperties() {}
};
}  // namespace

TEST(MyPool, HandsOutWhatIsFreeBeforeItBuilds) {
    const Ref<MyPool> pool = MyPool::pool = make<MyPool>();
    Puff* const first = pool->get<Puff>(Point{1, 2});
    Puff* const second = pool->get<Puff>(Point{});
    Smoke* const smoke = pool->get<Smoke>();
    EXPECT_NE(first, second);
    EXPECT_EQ(first->place, (Point{1, 2}));
    EXPECT_TRUE(first->visible() && !first->isInPool);

    // The smoke goes back first and must not turn up when a Puff is requested.
    smoke->back2Pool();
    second->back2Pool();
    first->back2Pool();
    EXPECT_FALSE(first->visible());
    EXPECT_EQ(pool->get<Puff>(Point{}), first);
    EXPECT_EQ(pool->get<Puff>(Point{}), second);
    MyPool::pool = nullptr;
}
