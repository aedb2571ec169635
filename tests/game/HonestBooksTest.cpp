// Somebody plays on a phone and a tablet with one account: buys, redeems codes, wins and collects, while the back end,
// the store, the network and the game itself fail. The books of it are kept here, and not by the game.
//
//   DAYS=1000 ./test HonestBooks     plays for longer than the thirty days of each test
//   SEED=7 ./test HonestBooks        plays other days

#include <random>

#include "engine/core/Time.h"
#include "engine/data/Secret.h"
#include "game/app/device/DesktopStore.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/ContentCodePanel.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

namespace {

int FromEnvironment(const char* name, int otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

}  // namespace

class HonestBooksTest : public PlayedGame {
protected:
    static constexpr int gemsBought = 50, coinsOfCode = 10, mostDeeds = 4;
    static constexpr auto pageKey = "Test_Page";

    HonestBooksTest() {
        backend.content.accounts.tokenKey = "key";
        for (int code = 1; code <= days * mostDeeds; ++code)
            backend.content.codes["DAY" + std::to_string(code)] = {
                .content = engine::ParseJson(R"({"rewards":[{"type":"Coins","amount":10}]})")};
    }

    int Chance(int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); }
    void Note(const std::string& what) { diary += "\n" + device + ": " + what; }

    // --- The books. What was paid for and what codes gave counts wherever the player goes on. What was won belongs to
    // a house, and another device's house may take its place: so each house carries the number of its page.

    void EarnCoins(int coins) {
        wonOnPage.push_back(wonOnPage[static_cast<size_t>(CVUserData::GetInt(pageKey))] + coins);
        CVUserData::SetInt(pageKey, static_cast<int32_t>(wonOnPage.size()) - 1);
    }
    int CoinsWon() const { return wonOnPage.at(static_cast<size_t>(CVUserData::GetInt(pageKey))); }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }
    static int Gems() { return PlayerCurrency::Instance()->Gems(); }

    // --- A run of the game

    static bool IsHome() {
        return !PlayerCurrency::InstanceIsNull() && PendingManager::Instance() &&
               CVIAPManager::ReadyToProcessPurchases();
    }
    // The store tells its sales apart by their time, too.
    void StartLater() {
        Start();
        now = now + engine::TimeSpan::FromMinutes(1);
        engine::Time::SetUtc(now);
        backend.SetTime(now);
    }
    void ComeHome() {
        PlayUntil([&] { return Shows("PlayButton") || Scene() == "Home"; });
        if (Scene() != "Home") Press("PlayButton");
        Settle();
    }
    // Another device's house may come at any time, and the ledger gives one thing after the other.
    void Settle() {
        for (int quiet = 0; quiet < 60; ++quiet) {
            Frames(1);
            if (Scene() != "Home" || !IsHome()) quiet = 0;
        }
    }
    void Leave(bool kill) {
        Note(kill ? "killed" : "left");
        if (!kill) {
            game->engine.SetPaused(true);
            Frames(Chance(20));
            game->engine.Close();
        }
        game.reset();
    }

    // --- What goes wrong

    void PlanFault() {
        const char* endpoint = std::array{"userdata", "userdata", "contentcode", "users"}[Chance(4)];
        const Fault faults[] = {{.reply = backend::Reply{500, ""}},
                                {.reply = backend::Reply{200, R"({"responseData":"{]"})"}},
                                {.cut = Fault::BeforeApplying},
                                {.cut = Fault::AfterApplying}};
        const int which = Chance(4);
        Note(std::string("fault ") + std::to_string(which) + " at " + endpoint);
        // The game asks twice when no answer comes.
        for (int i = 0; i < 2; ++i) backend.Next(endpoint, faults[which]);
    }

    // --- What the player does

    void Buy() {
        using Answer = DesktopStore::Answer;
        auto& store = dynamic_cast<DesktopStore&>(Purchasing::Current());
        const Answer answer = std::array{Answer::Buys, Answer::Buys, Answer::LosesConnection, Answer::Cancels,
                                         Answer::IsRefused}[Chance(5)];
        store.nextAnswer = answer;
        store.isDeaf = Chance(4) == 0;
        const bool pays = answer == Answer::Buys || answer == Answer::LosesConnection;
        Note(pays ? "buys" : "buys nothing");
        gemsPaid += pays ? gemsBought : 0;
        CVIAPManager::PurchaseItem("pileOfGems", {}, {}, "", false);
    }
    void Win() {
        Note("wins");
        const auto prize = std::make_shared<CoinReward>(PlayerReward{PlayerReward::Reward::Coins, 7, "test"});
        prize->SetPendingRewardInfo("Coins", 7);
        PendingManager::Instance()->AddPendingItem(*prize, PendingManager::PendingType::LuckySpin);
        EarnCoins(7);
        Frames(Chance(10));
        if (Chance(2) && IsHome()) prize->ApplyReward();  // or else the ledger gives it
    }
    void Collect() {
        Note("collects");
        PlayerCurrency::Instance()->AddCoins(3, PlayerCurrency::CurrencyTypes::Soft, "test");
        EarnCoins(3);
    }
    void Redeem(const std::string& code) {
        Note("types " + code);
        auto* panel = PanelManager::Instance()->GetPanel<ContentCodePanel>();
        PanelManager::Instance()->ShowPanel<ContentCodePanel>();
        PartOf(panel->Object(), "CodeInput").Get<engine::InputField>()->SetText(code);
        panel->ButtonEvent_RedeemCode();
    }
    void RedeemNewCode() {
        const std::string code = "DAY" + std::to_string(++codes);
        typed[device].push_back(code);
        Redeem(code);
    }

    static void GetFurther(int xp) {
        CVUserData::SetInt("PlayerManager_XP", CVUserData::GetInt("PlayerManager_XP") + xp);
    }

    void PlayADay() {
        device = Chance(2) ? "phone" : "tablet";
        const bool isOffline = Chance(4) == 0;
        Note(isOffline ? "starts without a network" : "starts");
        if (isOffline) backend.Stop();
        if (Chance(4) == 0) PlanFault();
        StartLater();
        ComeHome();
        EXPECT_LE(Gems(), gemsPaid) << "something was given twice" << diary;
        EXPECT_LE(Coins(), CoinsWon() + codes * coinsOfCode) << "something was given twice" << diary;
        for (int deeds = 1 + Chance(mostDeeds); deeds > 0; --deeds) {
            if (Chance(3) == 0) PlanFault();
            const int deed = Chance(5);
            deed == 0 ? RedeemNewCode() : deed == 1 ? Win() : deed == 2 ? Collect() : Buy();
            Frames(Chance(45));
            PlayUntil([&] { return Scene() == "Home" && IsHome(); });
        }
        if (Chance(4) == 0) GetFurther(1);
        Leave(Chance(2));
        backend.ForgetFaults();  // those that nobody met: it is well again by tomorrow
        if (isOffline) backend.Start();
    }

    // All goes well again, and whoever got no answer to a code types it once more.
    void PlayInPeace(const std::string& on) {
        device = on;
        StartLater();
        ComeHome();
        for (const std::string& code : std::exchange(typed[device], {})) {
            Redeem(code);
            Seconds(1);
        }
        Settle();
        game->engine.SetPaused(true);
        Seconds(1);  // all that is new goes to the back end
        Leave(false);
    }

    const int days = FromEnvironment("DAYS", 30);
    std::mt19937 random{static_cast<unsigned>(FromEnvironment("SEED", 1))};
    engine::DateTime now{2026, 6, 13, 12, 0, 0, engine::DateTime::Kind::Utc};
    std::string diary;
    std::vector<int> wonOnPage{0};
    int gemsPaid = 0, codes = 0;
    std::map<std::string, std::vector<std::string>> typed;  // codes, by the device
};

TEST_F(HonestBooksTest, WhatIsPaidForOrWonArrivesOnce) {
    for (const char* on : {"phone", "tablet"}) {
        device = on;
        StartLater();
        CVUserData::SetBool("PlayerManager_GDPR", true);
        ComeHome();
        PlayerCurrency::Instance()->Coins() = 0;
        PlayerCurrency::Instance()->Gems() = 0;
        CVUserData::SetInt(pageKey, 0);
        dynamic_cast<DesktopStore&>(Purchasing::Current()).nextAnswer = DesktopStore::Answer::Buys;
        CVIAPManager::PurchaseItem("pileOfGems", {}, {}, "", false);
        gemsPaid += gemsBought;
        Seconds(1);
        // From now on both have one player.
        CVUserID::ConnectFacebook("fb", engine::Sign("fb", "key"), [](bool success) { EXPECT_TRUE(success); });
        Settle();
        Leave(false);
    }
    for (int day = 0; day < days && !HasFailure(); ++day) PlayADay();

    // The tablet gets further in a tunnel. It wins, and needs the phone no more for what was paid for there.
    device = "tablet";
    backend.ForgetFaults();
    backend.Stop();
    StartLater();
    ComeHome();
    GetFurther(20);
    Leave(false);
    backend.Start();
    for (const char* on : {"phone", "tablet", "tablet"}) PlayInPeace(on);
    for (const char* on : {"tablet", "phone"}) {
        device = on;
        StartLater();
        ComeHome();
        EXPECT_EQ(Gems(), gemsPaid) << diary;
        EXPECT_EQ(Coins(), CoinsWon() + codes * coinsOfCode) << diary;
        Leave(false);
    }
}

}  // namespace game
