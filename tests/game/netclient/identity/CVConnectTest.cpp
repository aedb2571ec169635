/*
 * Moves the game's time by hand and counts the connection tests that reach the server, while a
 * listener records how the connected state changes.
 */
#include "game/netclient/identity/CVConnect.h"

#include "game/netclient/identity/CVNetTime.h"
#include "tests/game/netclient/OnlineTest.h"

namespace game {

using testing::ElementsAre;

class CVConnectTest : public OnlineTest {
protected:
    CVConnectTest() {
        CVConnect::onConnectedStateChanged->Add([this](bool connected) { changes.push_back(connected); });
    }
    // Lets so many seconds go by, and then the requests that this brought.
    void Pass(double seconds, size_t requests) {
        CVNetTime::OnApplicationPaused();  // forgets that it was refreshed
        run->Frame(seconds);
        PlayUntil([&] { return backend.Requests().size() == requests; });
        PlayUntil(CVNetTime::RefreshedSinceStartOrResume);
    }
    std::vector<bool> changes;
};

TEST_F(CVConnectTest, AsksNowAndThenAndTellsOfChanges) {
    CVNet::Init();
    // Together 29.5 seconds, still short of the 30 that OnlineTest sets between tests, and the
    // second Init has not brought one early. The one second that Pass adds makes the first request
    // due.
    run->Frame(29);
    run->Frame(0.5);
    EXPECT_TRUE(backend.Requests().empty());
    backend.Next("connect", {.reply = backend::Reply{500, ""}});
    Pass(1, 1);
    EXPECT_THAT(changes, ElementsAre(false));
    Pass(30, 2);
    Pass(30, 3);
    // The second request succeeds after the failure and is told. The third succeeds too, but adds
    // no entry, since nothing changed.
    EXPECT_THAT(changes, ElementsAre(false, true));
    EXPECT_TRUE(CVConnect::Connected());

    run->SetPaused(true);
    EXPECT_FALSE(CVNetTime::RefreshedSinceStartOrResume());
    backend.Next("connect", {.cut = Fault::BeforeApplying});
    run->SetPaused(false);
    PlayUntil([&] { return changes.size() == 3; });
    EXPECT_FALSE(CVConnect::Connected());
    EXPECT_TRUE(errors.empty());
    EXPECT_EQ(backend.Requests().size(), 4u);
}

}  // namespace game
