/*
 * Checks the pool of scene components and the shared pools of plain lists and arrays. The fixture
 * supplies the callbacks of a component pool and counts in them what is made and destroyed, while
 * a log listener gathers the messages. Logged() empties the text it returns, so each check covers
 * just the messages since the one before.
 */
#include "game/app/util/Pool.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/app/util/ObjectPool.h"

namespace game {

using namespace engine;

namespace {

struct Cell : Component {};

class PoolTest : public testing::Test {
protected:
    // This body runs before the members are destroyed, so the listener is gone before the string
    // it writes to.
    ~PoolTest() override { Log::Redirect(before); }

    // The callbacks hold the fixture's address, so the pool must not outlive the test.
    Pool<Cell> Make(int size, bool prewarm) {
        auto create = [this] {
            ++made;
            return &SceneObject::Create("cell").Add<Cell>();
        };
        auto destroy = [this](Cell* cell) {
            ++destroyed;
            cell->Object().Destroy();
        };
        auto show = [](Cell* cell) { cell->Object().SetActive(true); };
        auto hide = [](Cell* cell) { cell->Object().SetActive(false); };
        return Pool<Cell>(create, destroy, show, hide, size, prewarm);
    }
    std::string Logged() { return std::exchange(logged, ""); }

    const std::string full = "Pool has reached max capacity. Operations now == O(Instantiate)";
    std::string logged;
    // Members are set up in order of declaration: the string exists before the listener that fills
    // it, and the listener is in place before the engine starts.
    Log::Listener before = Log::Redirect([this](Log::Level, std::string_view text) { logged += text; });
    Engine engine;
    int made = 0, destroyed = 0;
};

}  // namespace

TEST_F(PoolTest, HandsOutIdleObjectsFirstAndShrinksBackToItsSize) {
    Pool<Cell> pool = Make(2, true);
    EXPECT_TRUE(pool.PoolFull());
    Cell* last = pool.GetObject();
    Cell* first = pool.GetObject();
    EXPECT_TRUE(last->Object().ActiveSelf());
    EXPECT_EQ(made, 2);
    EXPECT_EQ(Logged(), "");
    Cell* third = pool.GetObject();
    EXPECT_EQ(Logged(), full);

    pool.ReturnToPool(third);
    // Three objects exist for a size of 2, so the returned one is destroyed instead of kept.
    EXPECT_EQ(destroyed, 1);
    pool.ReturnToPool(first);
    EXPECT_FALSE(first->Object().ActiveSelf());
    EXPECT_EQ(pool.GetObject(), first);
    // The second argument leaves the object visible although it is back in the pool;
    // DisableZombies hides it later.
    pool.ReturnToPool(last, true);
    EXPECT_TRUE(last->Object().ActiveSelf());
    pool.DisableZombies();
    EXPECT_FALSE(last->Object().ActiveSelf());
    pool.ClearPool();
    // One was destroyed above. ClearPool adds two: the idle one and also the one in use.
    EXPECT_EQ(destroyed, 3);
    pool.GetObject();
    EXPECT_EQ(Logged(), "");
}

TEST_F(PoolTest, WarmsUpAgainAfterItsSizeGrew) {
    Pool<Cell> pool = Make(5, false);
    for (int i = 0; i < 5; ++i) pool.GetObject();
    pool.ReturnAllToPool();
    pool.GetObject();
    pool.SetMaxSize(8);
    // Five objects exist, one of them in use. ReWarm makes the missing three, and the loop below
    // gets eight without a ninth being made, so the one in use has to come back to the pool too.
    pool.ReWarm();
    EXPECT_TRUE(pool.PoolFull());
    EXPECT_EQ(made, 8);
    for (int i = 0; i < 8; ++i) pool.GetObject();
    EXPECT_EQ(made, 8);
    EXPECT_EQ(Logged(), "");

    Make(0, true).GetObject();
    EXPECT_EQ(Logged(), "Pool size is 0. No objects will be pre loaded." + full);
}

TEST_F(PoolTest, HandsOutNothingThatWentWithItsScene) {
    Pool<Cell> pool = Make(2, true);
    Cell* shown = pool.GetObject();
    for (SceneObject* object : engine.world.SceneRoot().Children()) object->Destroy();
    engine.Frame(0.1);
    EXPECT_NE(pool.GetObject(), nullptr);
    // The idle object went with the scene, so the pool makes a third instead of handing out the
    // dead one.
    EXPECT_EQ(made, 3);
    pool.ReturnAllToPool();
    pool.ClearPool();
    // Only the object that is still alive reaches the destroy callback.
    EXPECT_EQ(destroyed, 1);
    (void)shown;
}

TEST_F(PoolTest, PoolsOfPlainObjectsGiveThemBackClean) {
    std::vector<int>* list = ListPool<int>::Get();
    std::vector<int>* same = list;
    list->push_back(1);
    ListPool<int>::Release(list);
    // Release clears the caller's pointer, which is why the address is kept in a second one.
    EXPECT_EQ(list, nullptr);
    list = ListPool<int>::Get();
    EXPECT_EQ(list, same);
    EXPECT_TRUE(list->empty());
    ListPool<int>::Release(list);
    EXPECT_EQ(Logged(), "");
    ListPool<int>::Release(same);
    EXPECT_EQ(Logged(), "Internal error. Trying to destroy object that is already released to pool.");
    // Two different lists come out, so the refused release did not put the same list into the pool
    // twice.
    EXPECT_NE(ListPool<int>::Get(), ListPool<int>::Get());

    std::vector<int>* array = ArrayPool<int>::Get(3);
    (*array)[1] = 5;
    ArrayPool<int>::Release(3, array);
    // The 5 written above is gone: an array comes out filled with zeros.
    EXPECT_EQ(*ArrayPool<int>::Get(3), (std::vector<int>{0, 0, 0}));
    array = ArrayPool<int>::Get(3);
    // An array has to be released under the length it was asked for.
    EXPECT_THROW(ArrayPool<int>::Release(4, array), std::out_of_range);
}

}  // namespace game
