// A family's tablet: each of them logs in with an account of her own.

#include "engine/data/Secret.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/save/ConflictResolverPanel.h"
#include "game/ui/settings/SettingsPanel.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/social/FakeNetwork.h"

namespace game {

class TwoHousesTest : public PlayedGame {
protected:
    struct Player {
        std::string user;
        int level = 0;
        bool operator==(const Player&) const = default;
    };

    TwoHousesTest() { backend.content.accounts.tokenKey = "key"; }

    void PlayOn(const std::string& where, int level) {
        device = where;
        StartAgain();
        auto made = std::make_unique<FakeNetwork>();
        network = made.get();
        SocialNetwork::Use(std::move(made));
        GoHome();
        PlayUntil(IsSettled);
        CVUserData::SetInt("PlayerManager_Level", level);
        Frames(1);
    }
    void Leave() {
        game->engine.SetPaused(true);
        PlayUntil([&] { return Saved().values.integers["PlayerManager_Level"] == Here().level; });
    }
    void BeginLogin(const std::string& account) {
        FacebookManager::Instance()->LogOutOfFacebook();
        network->account = account;
        network->token = engine::Sign(account, "key");
        FacebookManager::Instance()->LogInToFacebook(false);
        network->LogIn();
    }
    // Calls `eachFrame` until the account has found its house.
    void LogIn(
        const std::string& account, const std::function<void()>& eachFrame = [] {}) {
        BeginLogin(account);
        PlayUntil([&] {
            eachFrame();
            return !FacebookManager::MustLink() && Scene() == "Home" && IsSettled();
        });
    }
    // The daughter's house is on her phone, and the mother's on the tablet.
    void BothMoveIn() {
        PlayOn("phone", 5);
        LogIn("daughter");
        daughter = Here();
        Leave();
        PlayOn("tablet", 12);
        LogIn("mother");
        mother = Here();
        CVUserData::SetInt("PlayerCurrency_Coins", 4321);
        Frames(1);
    }
    static bool IsSettled() { return CVUserData::CurrentState() == CVUserData::State::Idle; }

    Player Here() const { return PlayerIn(*game->engine.preferences); }
    // Whom a game would find that is killed at this moment.
    Player AfterKill() const {
        const std::filesystem::path copy = folder.Path() / "killed";
        std::filesystem::remove_all(copy);
        std::filesystem::copy(folder.Path() / device, copy, std::filesystem::copy_options::recursive);
        return PlayerIn(engine::PreferenceStore(copy / "preferences.db"));
    }
    static Player PlayerIn(const engine::PreferenceStore& store) {
        return {store.GetString(USER_ID_KEY), store.GetInt("PlayerManager_Level")};
    }

    FakeNetwork* network = nullptr;
    Player daughter, mother;
};

TEST_F(TwoHousesTest, EachAccountFindsItsOwnHouse) {
    BothMoveIn();
    ASSERT_NE(mother.user, daughter.user);

    // Nobody is asked, and the further house displaces no other.
    LogIn("daughter", [&] { EXPECT_THAT(AfterKill(), testing::AnyOf(mother, daughter)); });
    EXPECT_EQ(Here(), daughter);
    EXPECT_EQ(backend.Save(mother.user).values.integers["PlayerCurrency_Coins"], 4321);
    EXPECT_EQ(Saved().values.integers["PlayerManager_Level"], 5);
    LogIn("mother");
    EXPECT_EQ(Here(), mother);
    EXPECT_EQ(CVUserData::GetInt("PlayerCurrency_Coins"), 4321);

    // The son has no house yet. He doesn't get hers.
    LogIn("son");
    EXPECT_EQ(Here(), mother);
    PlayOn("laptop", 1);
    const Player son = Here();
    LogIn("son");
    EXPECT_EQ(Here(), son);
}

// Nobody is asked, as the new game is as good as nothing.
TEST_F(TwoHousesTest, AHouseStaysWhoseAccountHasSeenANewGame) {
    PlayOn("phone", 1);
    CVUserData::SetInt(NEW_GAMES_KEY, 1);
    LogIn("daughter");
    Leave();
    PlayOn("tablet", 9);
    LogIn("daughter");
    Leave();
    device = "phone";
    StartAgain();
    PlayUntil([&] { return Here().level == 9; });
}

// Another device has taken the mother's account, and this one hasn't heard of it.
TEST_F(TwoHousesTest, WhereNoAccountLeadsBackThePlayerIsAsked) {
    BothMoveIn();
    bool isTaken = false;
    CVUserID::DisconnectFacebook("mother", engine::Sign("mother", "key"), [&](bool success) { isTaken = success; });
    PlayUntil([&] { return isTaken; });
    PanelManager::Instance()->ShowPanel<SettingsPanel>();
    BeginLogin("daughter");
    PlayUntil([] { return PanelManager::Instance()->IsPanelActive<ConflictResolverPanel>(); });
    EXPECT_EQ(Here(), mother);
}

// The mother's last coins would be gone.
TEST_F(TwoHousesTest, WithoutASaveNobodyMoves) {
    BothMoveIn();
    BeginLogin("daughter");
    PlayUntil([&] { return Scene() == "RemoteDataReplace"; });
    backend.Next("userdata", {.reply = backend::Reply{503, ""}});
    PlayUntil([&] { return Scene() == "Home"; });
    EXPECT_EQ(Here(), mother);
    EXPECT_FALSE(FacebookManager::Instance()->IsLoggedIn());
    EXPECT_TRUE(FacebookManager::MustLink()) << "the next start tries it again";
}

}  // namespace game
