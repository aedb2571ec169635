/*
 * Checks how pools of interface cells are registered, handed out, taken back and ended. The
 * fixture builds a Shop panel with two hidden templates and two lists, and redirects the log into
 * a string, because a refused pool call shows itself only by a null result or a message. A pool
 * goes by the number that registering returns, and its scope decides what ends it: the hiding of a
 * panel, an explicit release or an event.
 */
#include "game/ui/pools/UIPoolManager.h"

#include "game/ui/panels/PanelManager.h"
#include "game/ui/pools/PoolID.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

namespace {
// Adds nothing to Panel, but gives the scene text a registered name for it; Shop() then finds it
// through its base class.
struct ShelfPanel : Panel {
    BOOST_DESCRIBE_CLASS(ShelfPanel, (Panel), (), (), ())
};
REGISTER_COMPONENT(ShelfPanel)
}  // namespace

class UIPoolManagerTest : public InterfaceFixture {
protected:
    UIPoolManagerTest() {
        // Closing has to take time (0.2 seconds here), or there would be no moment at which the
        // panel is hiding and its cells are still seen. The temporary stream closes at the end of
        // this statement, so the file is complete before Show builds the Animator that names it.
        std::ofstream(content.Path() / "animations/Slow.json") << R"({
            "parameters": { "Close": "trigger" }, "clips": { "Close": { "seconds": 0.2 } },
            "states": { "Open": {}, "Closing": { "clip": "Close", "hooks": { "PanelHideListener": {} } } },
            "anytime": [{ "to": "Closing", "when": ["Close"] }] })";
        Show(
            R"("Panels": { "PanelManager": {}, "children": { "Shop": {
                "ShelfPanel": {}, "Animator": { "controller": "Slow" },
                "children": { "Grid": { "Box": {} }, "Other": { "Box": {} },
                    "Cell": { "active": false, "Box": {} }, "Row": { "active": false, "Box": {} } } } } })");
    }
    ~UIPoolManagerTest() override { Log::Redirect(before); }

    static Box& At(const char* name) { return *Object(std::string("Shop/") + name).Get<Box>(); }
    static Panel& Shop() { return *Object("Panels/Shop").Get<Panel>(); }
    static int Register(const char* name = "Cell", bool keepAlive = false, UIPool::Scope scope = UIPool::Scope::Panel) {
        return UIPoolManager::RegisterPool(At(name), scope, 5, false, keepAlive, &At("Grid"));
    }
    static size_t CellsIn(const char* name) { return At(name).Object().Children().size(); }
    // Reading empties the log, so each check sees just what was written since the last one.
    std::string Logged() { return std::exchange(logged, ""); }
    static std::string Missing(int pool) {
        return "Pool " + std::to_string(pool) + " either doesn't exist, or has been released.";
    }

    // Must stay declared before the listener that appends to it. The destructor puts the former
    // listener back while this string still exists.
    std::string logged;
    Log::Listener before = Log::Redirect([this](Log::Level, std::string_view text) { logged += text; });
};

TEST_F(UIPoolManagerTest, HidingAPanelEndsItsPoolsAloneOnceNobodySeesThem) {
    EXPECT_FALSE(UIPoolManager::GetObject(1));
    EXPECT_EQ(Logged(), "Please register a pool before performing other pooling operations.");

    const int cells = Register(), rows = Register("Row");
    EXPECT_EQ(Register(), cells) << "one pool for each template";
    // The first pool is bound to the same panel twice; the empty log further down shows that it
    // still ends without complaint.
    for (int pool : {cells, cells, rows}) UIPoolManager::SetScope(pool, &Shop());
    Shop().Show();
    Frame(2);
    Box* cell = UIPoolManager::GetObject(cells);
    EXPECT_TRUE(cell->Object().ActiveInHierarchy());
    EXPECT_EQ(cell->Object().Get<PoolID>()->GetParentInstanceID(), cells);
    UIPoolManager::GetObject(rows);

    int heard = 0;
    Shop().poolScopeEvent.Add([&] { ++heard; });
    Shop().Hide();
    Frame(2);
    // One cell of each pool, as both use Grid as their parent.
    EXPECT_EQ(CellsIn("Grid"), 2u) << "while it closes, its cells are seen";
    Frame(60);
    EXPECT_EQ(CellsIn("Grid"), 0u);
    EXPECT_EQ(heard, 1) << "other listeners stay";
    EXPECT_EQ(Logged(), "");
    EXPECT_FALSE(UIPoolManager::GetObject(cells));
    EXPECT_EQ(Logged(), Missing(cells));
    // An ended pool's number isn't given out again, even for the same template, so an old number
    // can't reach the new pool.
    EXPECT_NE(Register(), cells);
}

TEST_F(UIPoolManagerTest, CellsThatAreTakenAgainWithinAFrameNeverDisappear) {
    const int pool = Register("Cell", true);
    Box* one = UIPoolManager::GetObject(pool);
    Box* two = UIPoolManager::GetObject(pool);
    Frame(2);
    // Registering again takes both cells back but leaves them active for now. The one returned
    // last is handed out first, so `two` stays on without a flicker and `one` is switched off
    // later.
    ASSERT_EQ(Register("Cell", true), pool);
    EXPECT_TRUE(one->Object().ActiveSelf() && two->Object().ActiveSelf());
    EXPECT_EQ(UIPoolManager::GetObject(pool), two);
    Frame(2);
    EXPECT_TRUE(two->Object().ActiveSelf());
    EXPECT_FALSE(one->Object().ActiveSelf()) << "those left over go in the next frame";

    UIPoolManager::RegisterPool(At("Cell"), UIPool::Scope::Panel, 5, true, false, &At("Other"));
    EXPECT_EQ(UIPoolManager::GetObject(pool)->Object().Parent()->name, "Other") << "cells follow to another list";
    UIPoolManager::ReturnAllToPool(pool, true);
    UIPoolManager::ClearPool(pool);
    // Cleared cells leave their parents by the next frame, so count them after it.
    Frame();
    EXPECT_EQ(CellsIn("Grid") + CellsIn("Other"), 0u);
}

TEST_F(UIPoolManagerTest, OnlyItsOwnScopeEndsAPool) {
    const int panels = Register(), manual = Register("Row", false, UIPool::Scope::Manual);
    UIPoolManager::ReleasePool(panels);
    EXPECT_EQ(Logged(), "Attempted to munually release a pool of type 'Panel'. Ignoring...");
    UIPoolManager::SetScope(manual, &Shop());
    const std::string name = std::to_string(manual);
    EXPECT_EQ(Logged(), "Attempted to set Panel on pool '" + name + "', which is actually scoped by Manual");
    UIPoolManager::ReturnToPool(manual, UIPoolManager::GetObject(panels), false);
    EXPECT_NE(Logged().find("to incorrect pool."), std::string::npos);
    UIPoolManager::ReleasePool(manual);
    // The second release is the one that logs; the exact comparison also proves that the first was
    // silent.
    UIPoolManager::ReleasePool(manual);
    EXPECT_EQ(Logged(), "Pool " + name + " has already been released.");

    Event<> closed;
    const int custom = Register("Row", false, UIPool::Scope::Custom);
    UIPoolManager::SetScope(custom, closed);
    EXPECT_TRUE(UIPoolManager::GetObject(custom));
    // Ends the pool within the call; no frame has to pass.
    closed();
    EXPECT_FALSE(UIPoolManager::GetObject(custom));
    EXPECT_EQ(Logged(), Missing(custom));
}

}  // namespace game
