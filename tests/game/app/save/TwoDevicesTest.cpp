// Somebody plays on a phone and on a tablet. What was gained or changed on one of them is there on both, whenever they
// meet, though the other one was opened later.

#include <random>
#include <set>

#include <boost/describe/enumerators.hpp>
#include <boost/mp11.hpp>

#include "game/app/save/ServerSaveUtil.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/PendingReward.h"
#include "game/events/candy/EventCatOffers.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/states/GameState.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

namespace {

// Makes Local callable from the tests, which read the changes that wait to be sent and those
// already on their way.
struct Inside : CVUserData {
    using CVUserData::Local;
};

// Something the player can gain, under the name of its reward kind; play can be called repeatedly.
struct Deed {
    std::string name;
    std::function<void()> play;
};

// A reward of each kind. Those that no ledger keeps come in other ways.
std::vector<Deed> Rewards() {
    std::vector<Deed> deeds;
    // Goes through the described enumerators, so a new kind of reward joins these tests without
    // being listed here.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<PlayerReward::Reward>>([&](auto kind) {
        // Kinds differ in the identifiers they accept. The samples are tried in order, and the
        // first one that yields a reward is used; a kind that accepts none of them is left out.
        for (const char* thing : {"Planks", "Cookie", "00026a", "HAT0001", "R0001", "Small"}) {
            const PendingItem item{
                .pendingIdentifier = "x", .identifier = thing, .amount = 3, .rewardType = kind.value};
            if (!MakePendingReward(item)) continue;
            // The item is copied into the function and a fresh reward is made for each call, so a
            // deed doesn't depend on the loop that made it or on an earlier play.
            deeds.push_back({kind.name, [item] { MakePendingReward(item)->ApplyReward(); }});
            break;
        }
    });
    return deeds;
}

}  // namespace

// Two devices of one player. The phone, and at times the tablet, is a real game with a data folder
// of its own, chosen through device; elsewhere the tablet is just a save put into the back end by
// SaveFrom. News tells what the running device knows alone, which is what makes its house worth
// keeping when the two meet.
class TwoDevicesTest : public PlayedGame {
protected:
    using Values = std::map<std::string, std::string>;

    void ComeHome() {
        GoHome();
        // Arriving in the scene isn't enough: the house has to reach its playing state before the
        // tests touch it.
        PlayUntil([] { return HouseController::Instance()->StateMachine().IsState<GameState>(); });
    }

    // Somebody who has played before, as the back end knows.
    void PlayALittle() {
        StartAgain();
        // The back end has its own clock, which must agree with the game's, as the times of saves
        // are compared later.
        backend.SetTime(engine::Time::UtcNow());
        // No presents today.
        for (const char* key : {"HouseController_LastPassiveRewardsCollectedDate", "DailyRewardLastCheckDate"})
            CVUserData::SetDateTime(key, engine::Time::Now());
        ComeHome();
        Seconds(10);
        // Leaves the game paused, with nothing untold. Tests that go on with the same run must
        // resume it first.
        PutAway();
    }
    // The back end hears of all.
    void PutAway() {
        game->engine.SetPaused(true);
        // Being idle alone doesn't do, since a change may still be waiting for its turn.
        PlayUntil([] { return CVUserData::CurrentState() == CVUserData::State::Idle && News().empty(); });
    }

    // What this device knows alone.
    static Values News() {
        // Starts with a copy of what was sent without an answer yet and merges the newer pending
        // changes over it, so the latest value of a key counts and the record itself stays as it
        // is.
        CVRequestUserDataChanges changes = Inside::Local().record.outstanding.value_or(CVRequestUserDataChanges());
        changes.Merge(Inside::Local().record.pending);
        Values news;
        for (const std::string& key : changes.deleteKeys) news[key] = "deleted";
        changes.changes.ForEach(
            [&](const std::string& key, const auto& value) { news[key] = engine::FormatValue(value).Text(); });
        const std::vector<std::string> known = Inside::Local().record.News();
        // Many changes are sent without being the player's doing. What remains are the keys that
        // the record itself counts as news.
        std::erase_if(news, [&](const auto& entry) { return std::ranges::count(known, entry.first) == 0; });
        return news;
    }

    void LookInto(RuredButton& button) {
        button.OnPointerDown({});
        button.OnPointerClick({});
        Seconds(2);
        // Closes whatever the button has opened. The limit of ten keeps a panel that won't close
        // from hanging the test.
        for (int i = 0; i < 10 && PanelManager::Instance()->GetActivePanel(); ++i) {
            game->engine.input.PressBack();
            Seconds(1);
        }
    }
};

TEST_F(TwoDevicesTest, EachGainIsNewsAndLookingIsNone) {
    PlayALittle();
    // With the back end out of reach nothing can be sent, so any news would pile up and be seen in
    // the checks below.
    backend.Stop();
    // The second start finds what the first one has left on the disk, so things that a start does
    // by itself are covered too.
    for (int day = 0; day < 2; ++day) {
        Start();
        ComeHome();
        for (HUDPanel::Buttons button : HUDPanel::AllButtons()) {
            LookInto(*PanelOf<HUDPanel>().Button(button));
            EXPECT_THAT(News(), testing::IsEmpty()) << "after the button " << static_cast<int>(button);
        }
        Seconds(60);
        game->engine.SetPaused(true);
        Seconds(1);
        game->engine.SetPaused(false);
        Seconds(5);
        EXPECT_THAT(News(), testing::IsEmpty()) << "after the day " << day;
        game->engine.Close();
    }

    Start();
    ComeHome();
    for (const Deed& deed : Rewards()) {
        // Compares keys and values, so a second reward that raises the same counter counts as a
        // change too.
        const Values before = News();
        deed.play();
        Seconds(1);
        // These count only while a challenge or a season is on.
        if (deed.name != "ChallengeItem" && deed.name != "Candy") EXPECT_NE(News(), before) << deed.name;
    }
}

TEST_F(TwoDevicesTest, CatsThatComeAndGoByThemselvesAreNoNews) {
    PlayALittle();
    game->engine.SetPaused(false);
    PlayerKitties& cats = *PlayerKitties::Instance();
    const CatRecord lent = cats.CreateRured(), visitor = cats.CreateRured();
    // The ids are copied because the game is started anew below, and the cats have to be looked
    // for in the new collection.
    const std::string lentId = lent->catId, visitorId = visitor->catId;
    cats.RemoveCatFromCollection(lent, false);
    const engine::DateTime later = engine::Time::UtcNow() + engine::TimeSpan::FromMinutes(10);
    // Chosen so that the giveaway ends exactly at later: the start is that moment less the length.
    // With the clock set to it after the restart, the lent cat is due home.
    lent->giveawayStart = later - lent->Giveaway().length;
    cats.KittiesOnVisitingQuests = {lent};
    cats.SaveVisitingQuestCats();
    visitor->SetVisiting(true);
    cats.SaveCats();
    // The back end knows of both cats from here on, so whatever News shows at the end comes from
    // their return and departure.
    PutAway();

    backend.Stop();
    Start();
    engine::Time::SetUtc(later);
    ComeHome();
    Seconds(5);
    EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId(lentId));
    EXPECT_FALSE(PlayerKitties::Instance()->ContainsRuredId(visitorId));
    {
        // While this object lives, changes count as made by the game itself. The visitor that is
        // created and saved inside the block must therefore leave no news. The block ends before
        // the visitors are removed, which has to be no news without such help.
        const ByItself somebodyKnocks;
        PlayerKitties::Instance()->CreateRured()->SetVisiting(true);
        PlayerKitties::Instance()->SaveCats();
    }
    HouseCats::RemoveVisitingCats();
    EXPECT_TRUE(HouseCats::GetVisitingCats().empty());
    EXPECT_THAT(News(), testing::IsEmpty());
}

TEST_F(TwoDevicesTest, WhatHappensWhileThePlayerLooksIsNoNews) {
    PlayALittle();
    const CatRecord cat = PlayerKitties::Instance()->CatCollection().front();
    for (const char* panel : {"MapPanel", "ReturningExplorationCatsPanel"}) {
        game->engine.SetPaused(false);
        ExplorationManager::Instance()->AddExploringCat(
            cat, *LocationManager::Instance()->GetLocationWithName("Downtown"), 0.2f);
        // Sending the cat away was the player's deed and is news. It is sent to the back end
        // first, so the check after the return sees just what the return did.
        PutAway();
        game->engine.SetPaused(false);
        PanelManager::Instance()->ShowPanel(panel);
        // The cat comes home while the panel is open; that the player happens to be looking must
        // not turn it into a deed.
        PlayUntil([&] { return !cat->exploring; });
        EXPECT_THAT(News(), testing::IsEmpty()) << panel;
        Seconds(5);
    }

    // The offers are shown and run out without the player buying anything, so they are no gain.
    SpecialCatOffers::ShowSpecialDeal(RuredManager::Instance()->Roza());
    SpecialDealBanner::Find()->OfferExpired();
    EXPECT_TRUE(EventCatOffers::ShowEventDeal(RuredManager::Instance()->GetRuredItem("P0001")));
    EXPECT_THAT(News(), testing::IsEmpty()) << "after the offers";
}

// On the other one, somebody only looks, or gains as much.
TEST_F(TwoDevicesTest, WhatWasGainedIsThereWheneverTheyMeet) {
    PlayALittle();
    const std::string user = game->engine.preferences->GetString("CVNet_UserID");
    // The state from which all six cases start. The phone's folder stays untouched from here on
    // and is copied for each of them.
    const backend::Save before = Saved();
    game.reset();

    CVUserDataCollection gained;
    // Plays all rewards and collects the news with their typed values from the harvested data,
    // since News itself gives them as text.
    const auto gain = [&] {
        for (const Deed& deed : Rewards()) deed.play();
        Seconds(1);
        gained = {};
        for (const auto& [key, value] : News())
            CVUserData::HarvestLocalData().ForEach([&, &key = key](const std::string& one, const auto& its) {
                if (one == key) gained.Set(key, its);
            });
        // Whoever comes home changes the cats, and their number is never more than there are.
        for (const char* key : {"PlayerKitties_Collection", "PlayerKitties_CollectionCount"}) gained.Remove(key);
        gained.Remove("NewCatPanel_Meetings");  // the next start tells of them, once
        // Without a fair number of gains, the comparisons at the end would pass by checking next
        // to nothing.
        ASSERT_GT(gained.TotalPrefs(), 5);
    };
    // The tablet's save is an hour later than anything before. Without gains it changes nothing
    // but a session count, which is the look that must not beat a real gain made earlier.
    const auto tabletSaves = [&](bool gains) {
        CVUserDataCollection changes = gains ? gained : CVUserDataCollection();
        changes.SetInt("CV_Analytics_sessionCount", 100);
        engine::Time::SetUtc(engine::Time::UtcNow() + engine::TimeSpan::FromHours(1));
        backend.SetTime(engine::Time::UtcNow());
        backend.SaveFrom("tablet", user, {changes.integers, changes.floats, changes.strings});
    };

    for (const char* moment : {"start", "return", "running house"})
        for (bool here : {true, false}) {
            SCOPED_TRACE(std::string(moment) + (here ? ", gained here" : ", gained there"));
            backend.Restore(user, before);
            // Names the copy as well, for instance "start1" and "start2", so that no round meets
            // the files of another.
            device = std::string(moment) + (here ? "1" : "2");
            std::filesystem::copy(folder.Path() / "phone", folder.Path() / device);

            const bool atStart = moment == std::string("start"), onReturn = moment == std::string("return");
            if (!atStart || here) {
                Start();
                ComeHome();
            }
            // For these two moments the gain has to stay on the device, unsent, until the tablet
            // has saved.
            if (atStart || onReturn) backend.Stop();
            if (here && (atStart || onReturn)) gain();
            if (atStart && here) game->engine.Close();
            if (onReturn) game->engine.SetPaused(true);
            Frames(here || onReturn ? 10 : 0);
            if (atStart || onReturn) backend.Start();
            // Raises the version by one. If the gain was made here, the wait below asks for one
            // more, the save in which this device answers; otherwise the tablet's own save is
            // enough.
            tabletSaves(!here);
            if (atStart) Start();
            if (onReturn) game->engine.SetPaused(false);
            if (!atStart && !onReturn) {
                if (here) gain();
                // The running house has no start or return to make it meet the back end, so a
                // renovated room gives it a reason to save.
                ServerSaveUtil::Instance()->OnRoomRenovated("R02");
            }

            // Both agree, and the house is there.
            PlayUntil([&] { return Saved().version > before.version + (here ? 1 : 0); });
            if (Scene() != "Home" && atStart) PlayUntil([&] { return Shows("PlayButton") || Scene() == "Home"; });
            PlayUntil([&] {
                // Taking over the other house goes through a scene of its own. Looking at the
                // values before it is left could show the old ones.
                return CVUserData::CurrentState() == CVUserData::State::Idle && Scene() != "RemoteDataReplace";
            });
            Seconds(2);
            gained.ForEach([&](const std::string& key, const auto& value) {
                // Type and value must agree on both sides: the gain may neither be lost here nor
                // be missing from what the back end hands to the next device.
                EXPECT_TRUE(CVUserData::HarvestLocalData().Has(key, value)) << key;
                const backend::PlayerValues saved = Saved().values;
                EXPECT_TRUE(CVUserDataCollection(saved.integers, saved.floats, saved.strings).Has(key, value))
                    << key << " at the back end";
            });
            game.reset();
        }
}

// The call comes while the next scene is built.
TEST_F(TwoDevicesTest, WhoeverComesBackFromACallOnTheDoorstepGetsWhatTheOtherOneSaved) {
    PlayALittle();
    game->engine.SetPaused(false);
    PlayUntil([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });
    game->engine.scenes.Load("ToyHome");
    // One frame, so that the pause falls into the change of scenes and not before it.
    Frames(1);
    game->engine.SetPaused(true);
    backend.SaveFrom("tablet", game->engine.preferences->GetString(USER_ID_KEY),
                     {.integers = {{"PlayerManager_Level", 9}}});
    game->engine.SetPaused(false);
    // The level can come from nowhere but the tablet's save, so coming back must ask the back end
    // even with the scene half built.
    PlayUntil([] { return CVUserData::GetInt("PlayerManager_Level") == 9; });
}

// Else the phone would pass for a new one, to which any house of that level is welcome.
TEST_F(TwoDevicesTest, AnAnswerThatSaysNothingLetsNoOlderHouseIn) {
    PlayALittle();
    const std::string user = game->engine.preferences->GetString(USER_ID_KEY);
    int xp = CVUserData::GetInt("PlayerManager_XP");
    for (const bool onReturn : {true, false}) {
        // A reply that reports success but has no content. The phone must not conclude from it
        // that it has no saved game.
        backend.Next("userdata", {.reply = backend::Reply{200, R"({"responseData":"{}"})"}});
        if (onReturn) {
            game->engine.SetPaused(false);
            PlayUntil([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });
        } else {
            Start();
            ComeHome();
        }
        // News that the other house lacks. The expected XP grows with each round, so the second
        // one also proves that the first gain is still there.
        CVUserData::SetInt("PlayerManager_XP", xp += 5);
        Frames(1);
        // This save has coins and neither level nor XP, so taking it over in place of the phone's
        // house would show as lost XP.
        backend.SaveFrom("tablet", user, {.integers = {{"PlayerCurrency_Coins", 7}}});
        Start();
        PlayUntil([&] { return Shows("PlayButton") || Scene() == "Home"; });
        // At least as much, since a start may add some of its own.
        EXPECT_GE(CVUserData::GetInt("PlayerManager_XP"), xp) << (onReturn ? "on return" : "at the start");
    }
}

// Weeks on both, with tunnels, kills and lost answers. The test keeps its own books of the deeds that must be in each
// house.
TEST_F(TwoDevicesTest, NoDeedIsLostToALookThroughoutRandomDays) {
    // What the test expects of a house, kept apart from the game: one for each device, and one for
    // what the back end has.
    struct House {
        std::set<std::string> deeds;
        int version = 0;         // of the back end's house that this one grew from
        engine::DateTime moved;  // when the last deed was done
        bool hasNews = false;    // deeds that the back end doesn't know
    };
    PlayALittle();
    const std::string user = game->engine.preferences->GetString(USER_ID_KEY);
    engine::DateTime now = engine::Time::UtcNow();
    game->engine.Close();
    game.reset();
    std::filesystem::copy(folder.Path() / "phone", folder.Path() / "tablet");
    // Without this the copy would pass for the same device as the phone.
    std::filesystem::remove(folder.Path() / "tablet" / "device-id");
    House saved{.version = backend.Save(user).version};
    std::map<std::string, House> houses{{"phone", saved}, {"tablet", saved}};

    // The fixed seed and the plain remainder give the same days in each run, so a failure can be
    // repeated.
    std::mt19937 random(7);
    const auto roll = [&](int sides) { return static_cast<int>(random() % static_cast<unsigned>(sides)); };
    std::string diary;
    // Stops at the first failure, as the books no longer match the houses after it. The diary then
    // tells how it came to that.
    for (int round = 0; round < 8 && !HasFailure(); ++round) {
        device = roll(2) ? "phone" : "tablet";
        House& house = houses[device];
        const bool online = roll(3) > 0;
        diary += "\n" + device + (online ? "" : " in a tunnel");
        SCOPED_TRACE(diary);
        // Between 1 and 20 hours later, so no two rounds share a moment and the later deed is well
        // defined.
        now = now + engine::TimeSpan::FromHours(1 + roll(20));
        backend.Stop();
        if (online) backend.Start();
        backend.SetTime(now);
        Start();
        engine::Time::SetUtc(now);

        // What must be in the house now
        if (online && house.version != saved.version) {
            // The rule under test. A device without news of its own takes the newer house; with
            // news, it gives way only if the other one's last deed was later. If the phone did
            // something at 10:00 in a tunnel and the tablet saved a deed of 15:00, the phone takes
            // the tablet's house; had the tablet merely been opened at 15:00, the phone would keep
            // its own.
            const bool takes = !house.hasNews || saved.moved > house.moved;
            // Takes over the deeds, the version and the time together, and with them that there is
            // nothing untold.
            if (takes) house = saved;
            diary += takes ? ": takes the other house" : ": keeps its house";
        }
        PlayUntil([&] { return Shows("PlayButton") || Scene() == "Home"; });
        if (Scene() != "Home") GoHome();
        PlayUntil([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });
        std::set<std::string> found;
        CVUserData::HarvestLocalData().ForEach([&](const std::string& key, const auto&) {
            if (key.starts_with("Deed")) found.insert(key);
        });
        // Compares the whole sets, so a deed that should have gone with a dropped house is an
        // error just like a lost one.
        EXPECT_EQ(found, house.deeds);

        const int fate = roll(4);
        // A round that ends in a kill has no deed. The books would otherwise have to know whether
        // it had reached the disk in time.
        if (fate != 2 && roll(2)) {
            const std::string deed = "Deed" + std::to_string(round);
            CVUserData::SetInt(deed, 1);
            house.deeds.insert(deed);
            house.hasNews = true;
            house.moved = now;
            diary += ", does something";
        }
        Frames(2);
        // The back end has applied the save, but the device doesn't learn of it. In the other case
        // the request is lost before it has any effect, and the device must send its news again.
        if (online && fate == 0) backend.Next("userdata", {.cut = Fault::AfterApplying});
        if (online && fate == 1) backend.Next("userdata", {.cut = Fault::BeforeApplying});
        diary += fate == 0 ? ", an answer gets lost" : fate == 1 ? ", a request gets lost" : fate == 2 ? ", dies" : "";
        // A kill skips the pause, and with it the save on leaving. The other fates pause, and half
        // of them also close the game properly.
        if (fate != 2) {
            game->engine.SetPaused(true);
            Seconds(1);
            if (roll(2)) game->engine.Close();
        }
        game.reset();
        // Only the back end knows what has reached it.
        if (const int version = backend.Save(user).version; version != saved.version) {
            // The version decides, not what the device has heard: after a lost answer it has still
            // risen, and the deeds count as known. If the request was lost, it stands, and hasNews
            // stays set for the next meeting. The house is brought up to date before it is copied
            // to saved, so that both have the same version.
            house.version = version;
            house.hasNews = false;
            saved = house;
        }
    }
}

}  // namespace game
