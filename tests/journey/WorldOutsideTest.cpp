// Somebody presses whatever can be pressed, while the world outside goes on: the store, the account, the back end and
// another device answer late, days pass, and calls come. He always finds the way back into the house.

#include "game/app/device/DesktopSocialNetwork.h"
#include "game/app/device/DesktopStore.h"
#include "game/ui/debug/DebugMenu.h"
#include "tests/game/PlayedGame.h"
#include "tests/journey/CuriousHands.h"
#include "tests/journey/HouseOrder.h"

namespace game {

using namespace engine;

// Plays the game with random presses while its surroundings change at random, and checks between
// rounds that the player still finds home and the house is in order. ComeHome starts the game and
// makes the hands, so it comes before anything that uses them. Each press is preceded by new plans
// for the store and the account and followed by some frames, sometimes also by an event. What
// happens goes into the trail of the hands, which the failure messages print.
class WorldOutside : public PlayedGame, public testing::WithParamInterface<int> {
protected:
    void Play(int count, double seconds) {
        for (int i = 0; i < count; ++i) {
            // The game's clock can jump by hours, so the back end is given the same time before
            // every frame.
            backend.SetTime(Time::UtcNow());
            game->engine.Frame(seconds);
            // Frames don't wait for real time, but requests need it: without the pause, many game
            // seconds could pass before an answer arrives.
            if (game->engine.http.IsBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    void ComeHome() {
        Start();
        Time::SetUtc(now);
        backend.SetTime(now);
        CVUserData::SetBool("PlayerManager_GDPR", true);
        // Only the first start sets the level; a later one would take back what was reached since.
        if (starts == 0) CVUserData::SetInt("PlayerManager_Level", 12);
        PlayUntil([&] { return Shows("PlayButton") || Scene() == "Home"; });
        if (Scene() != "Home") Press("PlayButton");
        PlayUntil([&] { return CuriousHands::IsHome() || Scene() == "Home"; });
        hands.emplace(game->engine, [this](int count, double seconds) { Play(count, seconds); });
        // Every start gets its own repeatable sequence: player 2 draws from seed 102 first, then
        // from 202 and 302.
        Random::Seed(static_cast<uint64_t>(GetParam() + 100 * ++starts));
    }

    // Whatever is asked of the outside from now on is answered so, and after so long.
    void PlanAnswers() {
        using Answer = DesktopStore::Answer;
        static const std::vector answers{Answer::Buys, Answer::Buys, Answer::Cancels, Answer::LosesConnection};
        auto& store = dynamic_cast<DesktopStore&>(Purchasing::Current());
        store.nextAnswer = Random::Pick(answers);
        store.reportedAfter = Random::Between(0.f, 20.f);
        auto& account = static_cast<DesktopSocialNetwork&>(SocialNetwork::Current());
        account.nextLogin =
            Random::Chance(0.7f) ? DesktopSocialNetwork::Login::Agrees : DesktopSocialNetwork::Login::Refuses;
        account.answersAfter = Random::Between(0.f, 15.f);
    }

    void Note(const char* what) { hands->trail += std::string("\n  --- ") + what; }

    // With the house as it was at any time. The phone hears of that when it saves, or when the player comes back to it,
    // and he doesn't wait for a late answer.
    void TheTabletGetsFurther() {
        const std::string user = game->engine.preferences->GetString("CVNet_UserID");
        const bool savesFirst = Random::Chance(0.5f);
        Note("the tablet gets further, and a call");
        if (savesFirst) {
            game->engine.SetPaused(true);
            Play(10, 1 / 30.0);
        }
        // Version 0 means there is no save to build on, so only the call remains.
        if (backend::Save save = backend.Save(user); save.version > 0) {
            houses.push_back(save.values);
            save.values = Random::Pick(houses);
            backend.Restore(user, save);
            backend::PlayerValues changes;
            // Counted up before the level is worked out: the first time gives 10 XP and level 12,
            // the fourth 40 XP and level 13.
            changes.integers["PlayerManager_XP"] = 10 * ++further;
            changes.integers["PlayerManager_Level"] = 12 + further / 4;
            backend.SaveFrom("tablet", user, changes);
        }
        game->engine.SetPaused(true);
        Play(2, 1 / 30.0);
        // Planned while the game is still paused, because coming back is what makes it ask.
        backend.Next("userdata", {.delay = std::chrono::milliseconds(Random::Below(200))});
        game->engine.SetPaused(false);
    }

    void SomethingHappens() {
        switch (Random::Below(7)) {
            case 0:
                Note("a call");
                game->engine.SetPaused(true);
                Play(2, 1 / 30.0);
                return game->engine.SetPaused(false);
            case 1:
                return TheTabletGetsFurther();
            case 2:
                Note("hours pass, and a call");
                game->engine.SetPaused(true);
                Play(2, 1 / 30.0);
                // The clock moves during the pause, so the game finds the hours gone when it comes
                // back.
                Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(Random::Between(1, 40)));
                return game->engine.SetPaused(false);
            case 3:
                Note("no network");
                return backend.Stop();
            case 4:
                Note("a network");
                return backend.Start();
            case 5:
                Note("the back end fails");
                return backend.Next(Random::Chance(0.5f) ? "userdata" : "leaderboards",
                                    {.reply = backend::Reply{500, ""}});
            // Only 6 is left for this one.
            default:
                Note("the back key");
                game->engine.input.PressBack();
        }
    }

    // Where ComeHome sets the clock; moved on before each restart.
    engine::DateTime now{2026, 12, 10, 12, 0, 0, engine::DateTime::Kind::Utc};
    int further = 0, starts = 0;
    std::vector<backend::PlayerValues> houses;  // all that the back end has seen
    std::optional<CuriousHands> hands;
};

TEST_P(WorldOutside, DisturbsNobodyForGood) {
    ComeHome();
    ASSERT_TRUE(hands->FindsHome()) << hands->trail;
    for (const char* gift : {"PlayerCurrency_AddOneMillionCoins", "PlayerCurrency_AddOneThousandGems", "Add10000Candy",
                             "Add100Ribbons", "Add3OfEachHat"})
        EXPECT_TRUE(DebugMenu::Run(gift)) << gift;
    const int rounds = std::getenv("ROUNDS") ? std::atoi(std::getenv("ROUNDS")) : 6;
    for (int round = 0; round < rounds; ++round) {
        // With six rounds this is rounds 2 and 5, so the presses of the round before are judged
        // after a restart.
        if (round % 3 == 2) {
            // Without this, ComeHome would turn the clock back to the first day.
            now = Time::UtcNow();
            // ComeHome makes new hands with a trail of their own, so the old one is carried over.
            const std::string trail = hands->trail + "\n  --- killed";
            ComeHome();
            hands->trail = trail;
        }
        ASSERT_TRUE(hands->FindsHome()) << "in round " << round << " after" << hands->trail;
        EXPECT_EQ(HouseOrder::Disorder(), "") << "in round " << round << " after" << hands->trail;
        // The next message then tells only what happened since this check.
        hands->trail.clear();
        for (int press = 0; press < 25; ++press) {
            PlanAnswers();
            hands->PressAny(false);
            Play(Random::Between(1, 12), 0.1);
            // About four times in a round of 25 presses.
            if (Random::Chance(0.15f)) SomethingHappens();
        }
    }
}

// The end is left out: players 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Players, WorldOutside, testing::Range(1, 4));

}  // namespace game
