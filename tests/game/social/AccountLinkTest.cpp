// A family's tablet: each of them logs in with an account of her own.

#include "engine/data/Secret.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/save/DeleteAllDataScene.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/economy/PlayerCurrency.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/save/ConflictResolverPanel.h"
#include "game/ui/settings/SettingsPanel.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/social/FakeNetwork.h"

namespace game {

class AccountLinkTest : public PlayedGame {
protected:
    struct Player {
        std::string user;
        int level = 0;
        bool operator==(const Player&) const = default;
    };

    AccountLinkTest() { backend.content.accounts.tokenKey = "key"; }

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
        PanelManager::Instance()->ShowPanel<SettingsPanel>();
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
    // A question that waits for "Yes" or "No".
    MessagePanel* Question() const {
        Panel* top = PanelManager::Instance() ? PanelManager::Instance()->GetActivePanel() : nullptr;
        return top ? top->Object().Get<MessagePanel>() : nullptr;
    }
    void Answer() const {
        if (MessagePanel* question = Question()) question->OnConfirm();
    }
    // Says which house is the player's, and means it.
    static constexpr size_t theOther = 1;
    void Choose(size_t card) const {
        Answer();
        Panel* top = PanelManager::Instance() ? PanelManager::Instance()->GetActivePanel() : nullptr;
        if (top && top->Object().Get<ConflictResolverPanel>())
            top->Object().GetAllInChildren<DataSummaryDisplay>(true).at(card)->Choose();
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
    // The father plays on his phone, and has just got to level 11 on his tablet.
    void GetFurtherOnTablet() {
        PlayOn("phone", 10);
        LogIn("father");
        Leave();
        game->engine.SetPaused(false);
        PlayUntil(IsSettled);
        backend::PlayerValues further;
        further.integers["PlayerManager_Level"] = 11;
        backend.SaveFrom("tablet", Here().user, further);
    }
    void BeginNewGame() {
        DeleteAllDataScene::BeginNewGame();
        PlayUntil([&] { return Scene() == "LoaderScene"; });
    }
    static int Gems() { return PlayerCurrency::Instance()->Gems(); }
    void BuyGems() {
        const int before = Gems();
        dynamic_cast<DesktopStore&>(Purchasing::Current()).nextAnswer = DesktopStore::Answer::Buys;
        CVIAPManager::PurchaseItem("pileOfGems");
        PlayUntil([&] { return Gems() >= before + 50; });
    }
    // Another device takes the mother's account, and this one doesn't hear of it.
    void LoseAccount() {
        bool isTaken = false;
        CVUserID::DisconnectFacebook("mother", engine::Sign("mother", "key"), [&](bool success) { isTaken = success; });
        PlayUntil([&] { return isTaken; });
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

TEST_F(AccountLinkTest, EachAccountFindsItsOwnHouse) {
    BothMoveIn();
    ASSERT_NE(mother.user, daughter.user);

    LogIn("daughter", [&] {
        Choose(theOther);
        EXPECT_THAT(AfterKill(), testing::AnyOf(mother, daughter));
    });
    EXPECT_EQ(Here(), daughter);
    EXPECT_EQ(backend.Save(mother.user).values.integers["PlayerCurrency_Coins"], 4321);
    EXPECT_EQ(Saved().values.integers["PlayerManager_Level"], 5);
    LogIn("mother", [&] { Choose(theOther); });
    EXPECT_EQ(Here(), mother);
    EXPECT_EQ(CVUserData::GetInt("PlayerCurrency_Coins"), 4321);
}

// His old account is closed, or he has two.
TEST_F(AccountLinkTest, ANewAccountMayLeadToTheSameHouse) {
    BothMoveIn();
    BeginLogin("son");
    PlayUntil([&] { return Question(); });
    EXPECT_TRUE(FacebookManager::MustLink());
    Question()->OnCancel();
    EXPECT_FALSE(FacebookManager::Instance()->IsLoggedIn());
    EXPECT_EQ(Here(), mother);

    LogIn("mother's second", [&] { Answer(); });
    EXPECT_EQ(Here(), mother);
    Leave();
    for (const char* account : {"mother", "mother's second"}) {
        PlayOn("laptop of " + std::string(account), 1);
        LogIn(account);
        EXPECT_EQ(Here(), mother) << account;
        Leave();
    }
    // Nobody has taken the son's account.
    PlayOn("his phone", 1);
    const Player son = Here();
    LogIn("son");
    EXPECT_EQ(Here(), son);
}

// He has bought gems on his new phone before he logs in on the old one, and loses it.
TEST_F(AccountLinkTest, WhatWasPaidForInABeginnersHouseComesAlong) {
    PlayOn("new phone", 1);
    LogIn("father");
    BuyGems();
    Leave();
    PlayOn("old phone", 12);
    const int before = Gems();
    for (int login = 0; login < 2; ++login) {
        LogIn("father");
        EXPECT_EQ(Here().level, 12);
        EXPECT_EQ(Gems(), before + 50);
    }
    Leave();
    PlayOn("new phone", 1);
    LogIn("father");
    EXPECT_EQ(Here().level, 12);
    Seconds(1);
    EXPECT_EQ(Gems(), before + 50) << "it isn't lost after all";
}

// He has got further on another device, and begins anew on this one, where he has just bought gems.
TEST_F(AccountLinkTest, WhatWasPaidForStaysWithTheOldHouse) {
    GetFurtherOnTablet();
    const int before = Gems();
    BuyGems();
    BeginNewGame();
    PlayOn("tablet", 1);
    LogIn("father");
    Seconds(1);
    EXPECT_EQ(Here().level, 11);
    EXPECT_EQ(Gems(), before + 50);
}

// No account leads back to what he has bought.
TEST_F(AccountLinkTest, WhatWasPaidForInALostHouseComesAlong) {
    PlayOn("tablet", 12);
    LogIn("father");
    const int before = Gems();
    Leave();
    PlayOn("phone", 10);
    BuyGems();
    backend.Stop();
    PlayOn("phone", 10);
    BeginNewGame();
    backend.Start();
    PlayOn("phone", 1);
    LogIn("father");
    Seconds(1);
    EXPECT_EQ(Here().level, 12);
    EXPECT_EQ(Gems(), before + 50);
}

// Else the question before a new game would promise that it leads back.
TEST_F(AccountLinkTest, TheSettingsNoticeALostAccount) {
    BothMoveIn();
    PanelManager::Instance()->HidePanel<SettingsPanel>();
    LoseAccount();
    EXPECT_TRUE(CVUserID::HasAccount());
    Seconds(1);
    PanelManager::Instance()->ShowPanel<SettingsPanel>();
    PlayUntil([] { return !CVUserID::HasAccount(); });
}

TEST_F(AccountLinkTest, TheWarningKnowsWhoseHouseStays) {
    BothMoveIn();
    const auto warning = [&] {
        BeginLogin("daughter");
        PlayUntil([] { return PanelManager::Instance()->IsPanelActive<ConflictResolverPanel>(); });
        Choose(theOther);
        PlayUntil([&] { return Question(); });
        const std::string text = Question()->Object().FindByEnd("Description").front()->Get<engine::Label>()->Text();
        Question()->OnCancel();
        PanelManager::Find<ConflictResolverPanel>()->KeepBoth();
        Seconds(1);
        return text;
    };
    EXPECT_EQ(warning(), Translation::Get("CVNet/UserData/OtherStays"));

    LoseAccount();
    EXPECT_EQ(warning(), Translation::Get("CVNet/UserData/ResolveWarning"));
}

// The mother's last coins would be gone.
TEST_F(AccountLinkTest, WithoutASaveNobodyMoves) {
    BothMoveIn();
    BeginLogin("daughter");
    PlayUntil([&] {
        Choose(theOther);
        return Scene() == "RemoteDataReplace";
    });
    backend.Next("userdata", {.reply = backend::Reply{503, ""}});
    PlayUntil([&] { return Scene() == "Home"; });
    EXPECT_EQ(Here(), mother);
    EXPECT_FALSE(FacebookManager::Instance()->IsLoggedIn());
    EXPECT_TRUE(FacebookManager::MustLink()) << "the next start tries it again";
}

// Else the settings would say that his cats come along.
TEST_F(AccountLinkTest, ALoginThatLeadsNowhereIsNone) {
    BothMoveIn();
    const auto comesHome = [&] {
        engine::Engine::Current().scenes.Load("Home");
        Frames(2);
        PanelManager::Instance()->ShowPanel<SettingsPanel>();
        Seconds(2);
        EXPECT_FALSE(FacebookManager::Instance()->IsLoggedIn());
        EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<ConflictResolverPanel>());
    };
    CVNet::SetRestrictedTracking(true);
    BeginLogin("daughter");
    EXPECT_FALSE(FacebookManager::Instance()->IsLoggedIn());
    CVNet::SetRestrictedTracking(false);
    comesHome();

    // A new game begins while he is asked.
    BeginLogin("daughter");
    PlayUntil([] { return PanelManager::Instance()->IsPanelActive<ConflictResolverPanel>(); });
    BeginNewGame();
    comesHome();
}

// He logs out again while the back end looks for the house to which the account leads.
TEST_F(AccountLinkTest, ALoginThatIsBrokenOffMovesNobody) {
    BothMoveIn();
    for (int framesBetween = 0; framesBetween < 8; ++framesBetween) {
        BeginLogin("daughter");
        Frames(framesBetween);
        FacebookManager::Instance()->LogOutOfFacebook();
        Seconds(1);
        EXPECT_EQ(Here(), mother) << framesBetween;
    }
}

// He says yes to a new game in the very frame in which newer values arrive, regrets it, and logs in.
TEST_F(AccountLinkTest, ANewGameLeavesTheWayToTheOldHouseOpen) {
    GetFurtherOnTablet();
    CVUserData::conflictResolver->Add(
        [](const auto&, const auto&, const auto&) { DeleteAllDataScene::BeginNewGame(); });
    CVUserData::LoadFromServer();
    PlayUntil([&] { return Scene() == "LoaderScene"; });
    CVUserData::SetBool("PlayerManager_GDPR", true);
    GoHome();
    LogIn("father");
    EXPECT_EQ(Here().level, 11);
}

// Newer values arrive, and in the next frame the answer to a login.
TEST_F(AccountLinkTest, NobodyMovesWhileHisHouseIsReplaced) {
    BothMoveIn();
    for (const int framesBetween : {0, 1, 2, 3}) {
        RemoteDataReplace::ResolveWithRemoteData([](ConflictResolutionType) {});
        Frames(framesBetween);
        RemoteDataReplace::MoveToHouseOf(AccountOwner({}, "daughter", ""), [](bool) { FAIL(); });
        PlayUntil([&] { return Scene() == "Home"; });
        EXPECT_EQ(Here(), mother) << framesBetween;
    }
}

}  // namespace game
