// The player's account in the social network: logins, their present, friends, and a visit to one of them.

#include <gmock/gmock.h>

#include "engine/core/Random.h"
#include "engine/interface/Label.h"
#include "game/app/util/Connectivity.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/social/friends/FacebookConnectPanel.h"
#include "game/social/friends/FacebookSettings.h"
#include "game/social/friends/FriendHouseController.h"
#include "game/social/friends/FriendHouseData.h"
#include "game/social/friends/FriendHouseLoader.h"
#include "game/social/friends/FriendsConnectPanel.h"
#include "game/social/friends/FriendsHousePanel.h"
#include "game/social/friends/FriendsPanel.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/settings/SettingsPanel.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/social/FakeNetwork.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using Origin = FacebookLogin::UserLoginOrigin;

namespace {

// Logged in on the simulated network, whose people can be seen.
void LogInForPicture() {
    FacebookManager::AutoInstantiateBetterSingletonPrefab("managers/FacebookManager");
    Engine::Current().Frame(0.05);
    FacebookManager::Instance()->LogInToFacebook(false);
    // Ten frames of 0.05 make half a second, in which the login can be answered and the greeting
    // can open.
    for (int i = 0; i < 10; ++i) Engine::Current().Frame(0.05);
    // The cast gives null for any other panel and for none, so only a greeting that really stands
    // on top is confirmed.
    if (auto* greeting = dynamic_cast<CharacterMessagePanel*>(PanelManager::Instance()->GetActivePanel()))
        greeting->OnConfirm();
    // Another half second lets the greeting go before the caller opens the panel that is to be
    // pictured.
    for (int i = 0; i < 10; ++i) Engine::Current().Frame(0.05);
}

}  // namespace

// Puts the house together with a network answered by hand and a connection that a test switches
// off through the online field. The connection is asked through a lambda, so a change of that
// field counts from the next question on.
class FriendsTest : public HouseFixture {
protected:
    FriendsTest() {
        auto made = std::make_unique<FakeNetwork>();
        // The pointer is taken before the ownership moves to SocialNetwork. The fixture only
        // borrows the fake afterwards.
        network = made.get();
        SocialNetwork::Use(std::move(made));
        *Utils::Connectivity::answer = [this] { return online; };
        // The manager is made last, so that it meets the fake network and the test's connection
        // from its first question on.
        Templates::Make("managers/FacebookManager");
    }

    static FacebookManager& Manager() { return *FacebookManager::Instance(); }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }
    template <class T>
    static bool Shows() {
        return PanelManager::Instance()->IsPanelActive<T>();
    }
    static Panel* Top() { return PanelManager::Instance()->GetActivePanel(); }
    // Reads what Dive says.
    void Confirm() {
        // The message may still be on its way when a test calls this, so half a second passes
        // before it is looked for, and another one after it is confirmed.
        Wait(0.5);
        auto* message = dynamic_cast<CharacterMessagePanel*>(Top());
        // A failed ASSERT leaves only this helper. The calling test goes on, so its later
        // expectations may fail as well.
        ASSERT_TRUE(message);
        message->OnConfirm();
        Wait(0.5);
    }
    void EnterHomeIdle() {
        EnterHome();
        WaitUntilIdle();
    }
    void Close(Panel& panel) {
        panel.Hide();
        Wait(0.5);
    }

    FakeNetwork* network;
    bool online = true;
};

// Goes through two origins, with and without a connection, and four kinds of failure, which makes
// 16 logins. Each caller must hear false exactly once, because a second call would show up as a
// second element in the list.
TEST_F(FriendsTest, EachLoginIsAnsweredOnce) {
    const struct {
        const char* name;
        // No value here stands for a null pointer given to the answer, which is a different case
        // from a reply whose fields are all empty.
        std::optional<SocialNetwork::Reply> reply;
        const char* status;
    } failures[] = {{"nothing", std::nullopt, ""},
                    {"empty", SocialNetwork::Reply{}, ""},
                    {"error", SocialNetwork::Reply{.error = "secret is wrong"}, "Error - Check log for details"},
                    {"cancelled", SocialNetwork::Reply{.cancelled = true}, "Cancelled - Check log for details"}};
    for (const Origin origin : {Origin::SplashScreen, Origin::SettingsPanel})
        for (const bool connected : {true, false})
            for (const auto& [name, reply, status] : failures) {
                online = connected;
                // The text of the round before would otherwise still stand here, and the first two
                // failures expect an empty status.
                Manager().Status.clear();
                std::vector<bool> answers;
                Manager().UserLogin(origin, [&](bool success) { answers.push_back(success); });
                // The status is expected offline as well, so UserLogin has to pass the request on
                // to the network whatever the connection says.
                network->login.RunOnce(reply ? &*reply : nullptr);
                EXPECT_THAT(answers, ElementsAre(false)) << name;
                EXPECT_EQ(Manager().Status, status);
                EXPECT_FALSE(Manager().DeviceFacebookLoginOptIn()) << "the loader's button would be gone for good";
            }
    // The fake keeps the list of the latest login, and the order counts here too.
    EXPECT_THAT(network->permissions, ElementsAre("public_profile", "email", "user_friends"));

    // Before the house nobody can greet the player.
    online = true;
    std::vector<bool> answers;
    // Two requests meet a single agreement. Neither caller may be left without an answer: one
    // hears false, and after that one hears true.
    Manager().UserLogin(Origin::SplashScreen, [&](bool success) { answers.push_back(success); });
    Manager().UserLogin(Origin::SplashScreen, [&](bool success) { answers.push_back(success); });
    network->LogIn();
    EXPECT_THAT(answers, ElementsAre(false, true));
    EXPECT_TRUE(Manager().IsLoggedIn());
    // The fake's raw result contains the token, so this fails if the reply is kept word for word.
    EXPECT_THAT(Manager().LastAuthCallbackResponse, testing::Not(HasSubstr("secret")));
    EXPECT_FALSE(Manager().HasCollectedFirstLoginReward());

    // There, Dive makes up for it, and the present follows.
    EnterHome();
    // Read after the house has opened and before the message is confirmed, so the difference is
    // the present alone.
    const int before = Coins();
    Confirm();
    EXPECT_EQ(Coins(), before + FacebookManager::firstLoginCoins);
    EXPECT_TRUE(Manager().HasCollectedFirstLoginReward());
}

// The connect panel must not stay open behind the message, and the attempt must count as finished,
// once the player has read that there is no connection.
TEST_F(FriendsTest, WhoIsOfflineHearsThatNobodyAnswers) {
    EnterHomeIdle();
    online = false;
    PanelManager::Instance()->ShowPanel<FacebookConnectPanel>();
    Wait(0.5);
    PanelOf<FacebookConnectPanel>().LoginPressed();
    Confirm();
    EXPECT_FALSE(Manager().IsLoggingIn());
    EXPECT_FALSE(Shows<FacebookConnectPanel>());
}

// Two logins are open at the same time and get different answers. The agreement must win whether
// the refusal comes before it or after it, so both orders are played through.
TEST_F(FriendsTest, WhoTapsTwiceIsLoggedInIfHeAgreesOnce) {
    const SocialNetwork::Reply refuses{.cancelled = true};
    for (const bool refusesFirst : {true, false}) {
        Manager().UserLogin(Origin::SettingsPanel, {});
        // Takes the first answer out of the fake, because the second login would overwrite the
        // only field there is for it.
        SocialNetwork::Answer other = std::exchange(network->login, {});
        Manager().UserLogin(Origin::SettingsPanel, {});
        if (refusesFirst) other(&refuses);
        network->LogIn();
        if (!refusesFirst) other(&refuses);
        EXPECT_TRUE(Manager().IsLoggedIn()) << refusesFirst;
        EXPECT_TRUE(Manager().DeviceFacebookLoginOptIn()) << refusesFirst;
        EXPECT_FALSE(Manager().IsLoggingIn()) << refusesFirst;
        // The second round has to start logged out, or its expectations would hold without any
        // login.
        Manager().LogOutOfFacebook();
    }

    // A new game has begun between the two.
    Manager().UserLogin(Origin::SettingsPanel, {});
    // This answer belongs to a login from before the logout. It arrives while a new login is
    // waiting and must not end that one.
    const SocialNetwork::Answer earlier = std::exchange(network->login, {});
    Manager().LogOutOfFacebook();
    Manager().UserLogin(Origin::SplashScreen, {});
    earlier(&refuses);
    network->LogIn();
    EXPECT_TRUE(Manager().IsLoggedIn());
}

// Follows the present through several loads from the server: one while the settings are open, one
// after they are closed, one while the box is on the screen and one after it is claimed. The coins
// may change only at the claim, and by one present.
TEST_F(FriendsTest, ThePresentComesOnceHoweverOftenTheServerLoads) {
    EnterHomeIdle();
    PanelManager::Instance()->ShowPanel<SettingsPanel>();
    Wait(0.5);
    SettingsPanel& settings = PanelOf<SettingsPanel>();
    auto& toggle = *settings.Object().GetInChildren<FacebookConnectButton>();
    const auto badge = &PartOf(settings.Object(), "Present/Badge");
    // Raises the event for a finished load by hand, so it can come at moments when a real server
    // would seldom send it.
    const auto load = [] { (*CVUserData::onServerLoadComplete)(true); };
    const int before = Coins();

    // The badge advertises the present, so it has to show before the login and vanish after it.
    EXPECT_TRUE(badge->ActiveSelf());
    toggle.OnClick();
    // One frame lets the switch bring its look up to date. It must still be off, since the network
    // has not answered yet.
    Frame();
    EXPECT_FALSE(toggle.IsChecked()) << "the login is still under way";
    network->LogIn();
    load();
    // Two seconds would be time enough for a message to come up, yet the settings have to stay the
    // place where the player is.
    Wait(2);
    EXPECT_TRUE(toggle.IsChecked());
    EXPECT_FALSE(badge->ActiveSelf());
    Close(settings);
    load();
    // Confirm also checks that the message is there, so this line fails if the load has not
    // brought the greeting.
    Confirm();
    ASSERT_TRUE(Shows<GiftBoxRevealPanel>());
    load();
    // The box is on the screen but unopened, and another load must not pay out in its place.
    EXPECT_EQ(Coins(), before);
    // Tapping comes before claiming, as it does for a player. The coins are counted only after
    // both.
    GiftBoxRevealPanel::Find()->OnGiftTapped();
    GiftBoxRevealPanel::Find()->OnGiftClaimed();
    EXPECT_EQ(Coins(), before + FacebookManager::firstLoginCoins);
    Wait(1);
    load();
    // A second login after a logout still brings the greeting, but no second box and no more
    // coins.
    Manager().LogOutOfFacebook();
    EXPECT_FALSE(Manager().IsLoggedIn());
    Manager().LogInToFacebook(true);
    network->LogIn();
    Confirm();  // the settings are closed, so nothing has to wait for them
    EXPECT_FALSE(Shows<GiftBoxRevealPanel>());
    EXPECT_EQ(Coins(), before + FacebookManager::firstLoginCoins);
}

// Here the player is already logged in when the game starts and has not had the present. Entering
// the house has to make up for it once, and a second entry must add nothing.
TEST_F(FriendsTest, APresentThatNobodyUnwrappedIsThereAtTheNextStart) {
    FacebookManager::SetDeviceFacebookLoginOptIn(true);
    network->loggedIn = true;
    // The manager has asked for this refresh before the test gets here. A null reply is enough for
    // it, because the fake has a current token as long as loggedIn is set.
    network->refresh(nullptr);
    EXPECT_TRUE(Manager().IsLoggedIn());
    EXPECT_FALSE(Manager().FacebookConnectedToCVNet()) << "nobody knows yet who is playing";
    EnterHome();
    EXPECT_TRUE(Manager().HasCollectedFirstLoginReward());
    const int coins = Coins();
    // Other coins may have come with the start, so only a lower bound is checked. The exact
    // comparison follows after the second entry.
    EXPECT_GE(coins, FacebookManager::firstLoginCoins);
    EnterHome();
    EXPECT_EQ(Coins(), coins);
}

TEST_F(FriendsTest, OfflineTheSwitchSaysSoAndIsOffAgain) {
    EnterHomeIdle();
    online = false;
    PanelManager::Instance()->ShowPanel<SettingsPanel>();
    Wait(0.5);
    auto& toggle = *PanelOf<SettingsPanel>().Object().GetInChildren<FacebookConnectButton>();
    toggle.OnClick();
    EXPECT_FALSE(toggle.IsChecked());
    // The fake would have kept an answer here if the switch had gone to the network, so the
    // missing connection was noticed before that.
    EXPECT_FALSE(network->login);
    Confirm();
    // Whoever is logged in can change that here, too.
    FacebookManager::SetDeviceFacebookLoginOptIn(true);
    // The setting was changed behind the switch's back, and it takes a frame until the switch
    // shows it.
    Frame();
    EXPECT_TRUE(toggle.IsChecked());
    // Switching off works without a connection, since online is still false here.
    toggle.OnClick();
    EXPECT_FALSE(Manager().DeviceFacebookLoginOptIn());
}

TEST_F(FriendsTest, PicturesStayAndAReplyReplacesTheFriends) {
    EnterHomeIdle();
    Manager().LogInToFacebook(false);
    network->LogIn();
    Confirm();
    PanelManager::Instance()->ShowPanel<FriendsConnectPanel>();
    Wait(0.5);
    FriendsConnectPanel& few = PanelOf<FriendsConnectPanel>();
    const auto isOpen = [&](const char* group) { return PartOf(few.Object(), group).ActiveInHierarchy(); };
    // The friends have been asked for but not answered, so the panel must show that it is loading.
    EXPECT_TRUE(isOpen("LoadingParent"));
    // An answer that fails is no reason to wait for ever.
    network->asked.erase("/me/friends");
    // The request has been struck from the fake's map. Tell would throw below unless the panel
    // asks for the friends again within these five seconds.
    Wait(5);
    // The first name has an opening tag that is never closed. It has to appear letter by letter
    // and must not change how the label is drawn.
    const std::string friends = R"({"data":[{"name":"<b>Ann","id":"1"},{"name":"Ben","id":"2"}]})";
    network->Tell("/me/friends", friends);
    // The same two friends come a second time. The count below must be 2 and not 4, so a reply
    // takes the place of the list before it.
    network->Tell("/me/friends", friends);
    Frame(2);
    EXPECT_TRUE(isOpen("FriendsParent"));
    few.OnExpand();
    Wait(0.5);
    FriendsPanel& all = PanelOf<FriendsPanel>();
    EXPECT_EQ(TextIn(all.Object(), "Pill/Count"), "Friends: 2");
    const auto cells = [&] { return all.Object().GetAllInChildren<FacebookFriendCell>(); };
    ASSERT_EQ(cells().size(), 2u);
    EXPECT_EQ(PartOf(cells()[0]->Object(), "FriendName").Get<Label>()->Layout(1000).Text(), "<b>Ann");

    // It comes late, and is still there when the screen opens for the second time.
    const auto shown = [&] { return cells()[0]->Object().GetInChildren<ManagedImage>()->Shown(); };
    // Whatever the cell shows before the picture has arrived, kept to tell the two apart.
    const auto before = shown();
    // The path begins with Ann's id. Send throws if her cell has not asked for exactly this size.
    network->Send("1/picture?width=100&height=100", std::make_shared<Bitmap>(100, 100));
    Wait(0.3);
    const auto picture = shown();
    EXPECT_NE(picture, before);
    Close(all);
    all.Show();
    Wait(0.5);
    // No second picture was sent, so the same one must have been kept while the panel was closed.
    EXPECT_EQ(shown(), picture);
    all.InvitePressed();
    EXPECT_EQ(network->invitation, "Come play this great game!");

    Manager().LogOutOfFacebook();
    // What belongs to the account has to go with it, or the next player on this device would see
    // these friends.
    EXPECT_TRUE(Manager().FriendsList().empty());
    EXPECT_FALSE(FacebookManager::HasProfilePictureTexture());
}

// Compares the player's stored values before and after a visit, in which two rooms are seen, the
// cameras are used, a minute passes and the game is paused once.
TEST_F(FriendsTest, AVisitLeavesThePlayersHouseAsItWas) {
    EnterHomeIdle();
    // Picks the values for furniture, cats, coins, items and experience. Others may change during
    // a visit without failing the test.
    const auto kept = [&] {
        std::map<std::string, PreferenceStore::Value> values;
        for (const auto& [key, value] : engine.preferences->Values())
            if (key.starts_with("Furniture_In_Room_") || key.starts_with("PlayerKitties_") ||
                key.starts_with("PlayerCurrency_") || key.starts_with("ItemManager_F") || key == "PlayerManager_XP")
                values[key] = value;
        return values;
    };
    const auto before = kept();
    // Two empty maps would be equal as well, so this makes sure that there is something to
    // compare.
    EXPECT_GE(before.size(), 3u);

    FriendHouseLoader::Instance()->LoadFriendData("1");
    // The second request comes while the first is still under way, as when a player taps two
    // friends in a row. It must not upset the visit.
    FriendHouseLoader::Instance()->LoadFriendData("2");
    Wait(2.5);
    ASSERT_EQ(engine.scenes.Current(), FriendHouseLoader::friendHouse);
    Frame(2);
    const FriendHouseController& house = *FriendHouseController::Instance();
    ASSERT_EQ(house.RoomsRenovated().size(), 2u);
    size_t cats = 0;
    for (const RoomManager* room : house.RoomsRenovated()) {
        cats += room->RoomKitties()->KittiesInRoom().size();
        EXPECT_GE(room->GetLoadedFurniture().size(), 6u);
        EXPECT_TRUE(room->IsRenovated());
    }
    // Counted over both rooms, so a cat that is missing or placed twice shows up here.
    EXPECT_EQ(cats, 4u);
    EXPECT_FALSE(CatPortraits::Instance()) << "one of these cats has the portrait of the player's own";

    // The player looks into a room, at a cat, and waits until the cats have played.
    MasterCamera& camera = *MasterCamera::Instance();
    RoomManager& room = *house.GetRoom("R01");
    camera.EnterRoomCam(&room);
    Wait(1);
    EXPECT_EQ(camera.CurrentCamType(), CameraNode::CameraNodeTypes::Room);
    camera.EnterRoomCam(house.GetRoom("R03"));
    // The camera must still belong to R01 after the attempt to enter R03.
    EXPECT_EQ(camera.CameraNode(), room.RoomCameraNode()) << "that room is closed";
    camera.EnterRuredCam(room.RoomKitties()->KittiesInRoom().front());
    Wait(60);
    // Pausing must not store the visited house as the player's own, which the comparison below
    // would show.
    engine.SetPaused(true);
    engine.SetPaused(false);
    PanelOf<FriendsHousePanel>().ReturnHomePressed();
    Wait(1);
    EXPECT_EQ(engine.scenes.Current(), "Home");
    // The values are read only when the house has come to rest, so that nothing is still being
    // changed.
    WaitUntilIdle();
    EXPECT_EQ(kept(), before);
    EXPECT_TRUE(House().GetRoom("R01")->IsRenovated());
}

// Of four cats the first is exploring, the second is not placed, the third is exploring too and
// the last is left as it was. The third is not a common cat, so it is seen all the same, and the
// house shows the third and the fourth.
TEST_F(FriendsTest, OfCommonCatsOnlyThoseAreSeenThatAreAtHome) {
    EnterHomeIdle();
    FriendHouseLoader::Instance()->LoadFriendData("1");
    Wait(2.5);
    // A CatRecord is a shared pointer, so this copies the handles and not the cats. The changes
    // below reach the records the house is built from.
    const std::vector<CatRecord> cats = friendHouseData->FriendCatCollection;
    ASSERT_EQ(cats.size(), 4u);
    cats[0]->exploring = true;
    cats[1]->placed = false;
    cats[2]->exploring = true;  // Vivad
    // The scene is loaded again because the cats were already placed before their records were
    // changed.
    engine.scenes.Load(FriendHouseLoader::friendHouse);
    Frame(3);
    std::vector<std::string> seen;
    for (const RoomManager* room : FriendHouseController::Instance()->RoomsRenovated())
        for (const RuredController* cat : room->RoomKitties()->KittiesInRoom())
            seen.push_back(cat->Attributes()->catId);
    EXPECT_THAT(seen, ElementsAre(cats[2]->catId, cats[3]->catId));
}

// Plays 300 rounds of random taps and drags. The test passes if nothing breaks and the player is
// still at the friend's house.
TEST_F(FriendsTest, AVisitorMayTouchEverything) {
    EnterHomeIdle();
    FriendHouseLoader::Instance()->LoadFriendData("1");
    Wait(2.5);
    // A fixed seed makes the touches the same in each run, so that a failure can be repeated.
    Random::Seed(3);
    // The first coordinate stays within the left 80 percent: on a screen 1000 wide it goes up to
    // 800. The second covers the full height.
    const auto somewhere = [&] {
        // Beside the way home.
        return Vector2(Random::Value() * 0.8f, Random::Value()) * engine.screen.Size();
    };
    for (int round = 0; round < 300; ++round) {
        // About six rounds in ten are taps, where both ends are the same point, and the others are
        // drags. The start has to be declared first, since the end may be a copy of it.
        const Vector2 from = somewhere(), to = Random::Chance(0.6f) ? from : somewhere();
        engine.input.Press(1, from);
        Frame(2);
        // The finger covers the way in quarters, at 0.25, 0.5, 0.75 and 1, so that the game sees a
        // drag and not a jump.
        for (int step = 1; step <= 4; ++step) {
            engine.input.Move(1, glm::mix(from, to, float(step) / 4));
            Frame();
        }
        engine.input.Lift(1, to);
        Frame(2, Random::Between(0.f, 0.4f));
    }
    EXPECT_EQ(engine.scenes.Current(), FriendHouseLoader::friendHouse);
}

namespace {

const PanelPicture few("FriendsConnectPanel, friends", [] {
    LogInForPicture();
    PanelManager::Instance()->ShowPanel<FriendsConnectPanel>();
});
// Without a login, this is the panel as a player sees it who has not connected yet.
const PanelPicture login("FriendsConnectPanel", [] { PanelManager::Instance()->ShowPanel<FriendsConnectPanel>(); });
const PanelPicture all("FriendsPanel", [] {
    LogInForPicture();
    PanelManager::Instance()->ShowPanel<FriendsPanel>();
});
const PanelPicture invitation("FriendsPanel, invitation", [] {
    LogInForPicture();
    PanelManager::Instance()->ShowPanel<FriendsPanel>();
    // The tab is clicked only after two frames, so that the panel has been set up when its button
    // is looked for.
    Engine::Current().Frame(0.1);
    Engine::Current().Frame(0.1);
    PartOf(World::Current().SceneRoot(), "Tabs/Invite").Get<RuredButton>()->OnClick();
});
const PanelPicture withFriends("SettingsPanel, with friends", [] {
    LogInForPicture();
    FacebookManager::Instance()->LogOutOfFacebook();
    PanelManager::Instance()->ShowPanel<SettingsPanel>();
});

}  // namespace

}  // namespace game
