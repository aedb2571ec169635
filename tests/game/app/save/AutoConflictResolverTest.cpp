/*
 * Tests who wins when the saved game of this device and that of the back end differ. The static
 * ConflictResolver is the bare rule: level first, then XP, then the time of the save, and this
 * device when all else is equal. RunDataRecoveryCheck hooks the component into the events of
 * CVUserData, where it also watches for games that stopped in an old introduction and for
 * purchases that the loser alone knows. The first load or save that completes answers the check
 * and unhooks the resolver again.
 */
#include "game/app/save/AutoConflictResolver.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/app/start/IntroFTU.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using enum ConflictResolutionType;

namespace {

// A saved game that has integers and neither floats nor strings.
CVUserDataCollection Progress(std::map<std::string, int32_t> integers) {
    return {std::move(integers), {}, {}};
}

class AutoConflictResolverTest : public testing::Test {
protected:
    // The answer of the store's resolver to a conflict; none when it leaves the conflict open.
    std::optional<ConflictResolutionType> Answer(const CVUserDataCollection& local,
                                                 const CVUserDataCollection& remote) {
        // The callback writes into this local variable, so the answer has to come before the call
        // returns. No answer by then counts as a conflict left open.
        std::optional<ConflictResolutionType> answer;
        (*CVUserData::conflictResolver)(local, remote, [&](ConflictResolutionType winner) { answer = winner; });
        return answer;
    }

    engine::Engine engine;
    // Must be declared after the engine, because creating a scene object needs a running one.
    AutoConflictResolver& resolver = engine::SceneObject::Create("Resolver").Add<AutoConflictResolver>();
};

}  // namespace

TEST_F(AutoConflictResolverTest, ThePlayerWhoGotFurtherWins) {
    struct Case {
        std::map<std::string, int32_t> local, remote;
        ConflictResolutionType winner;
    };
    const std::string level = "PlayerManager_Level", xp = "PlayerManager_XP";
    // Level 12 with 0 XP beats level 11 with 900, so XP counts only between equal levels. The last
    // two cases show what missing values are worth: an empty game doesn't lose to level 1 with 0
    // XP, but it does lose to 1 XP.
    for (const Case& test : {Case{{{level, 12}, {xp, 0}}, {{level, 11}, {xp, 900}}, Local},
                             Case{{{level, 11}, {xp, 900}}, {{level, 12}}, Remote},
                             Case{{{level, 5}, {xp, 40}}, {{level, 5}, {xp, 41}}, Remote},
                             Case{{{level, 5}, {xp, 41}}, {{level, 5}, {xp, 41}}, Local},
                             Case{{}, {{level, 1}, {xp, 0}}, Local}, Case{{}, {{xp, 1}}, Remote}})
        EXPECT_EQ(AutoConflictResolver::ConflictResolver(Progress(test.local), Progress(test.remote)), test.winner)
            << testing::PrintToString(test.local) << " here, " << testing::PrintToString(test.remote) << " there";
}

TEST_F(AutoConflictResolverTest, WithEqualProgressTheLaterSaveWins) {
    const std::string morning = "12/25/2026 08:00:00", evening = "12/25/2026 20:00:00";
    // This device has 5 XP in all cases. With 6 there, the other one wins though it saved earlier;
    // with 4, it loses though it saved later. A time that is missing on one side or no date, such
    // as "soon", isn't compared at all, and the tie goes to this device.
    const struct {
        std::string local, remote;
        int remoteXP;
        ConflictResolutionType winner;
    } cases[] = {{morning, evening, 5, Remote},
                 {evening, morning, 5, Local},
                 {evening, evening, 5, Local},
                 {evening, morning, 6, Remote},
                 {morning, evening, 4, Local},
                 // An older version of the game saved one of them.
                 {"", evening, 5, Local},
                 {morning, "", 5, Local},
                 {"soon", evening, 5, Local}};
    for (const auto& [local, remote, remoteXP, winner] : cases) {
        CVUserDataCollection here = Progress({{"PlayerManager_XP", 5}}),
                             there = Progress({{"PlayerManager_XP", remoteXP}});
        here.SetString(LAST_SAVED_SERVER_TIME, local);
        there.SetString(LAST_SAVED_SERVER_TIME, remote);
        EXPECT_EQ(AutoConflictResolver::ConflictResolver(here, there), winner)
            << local << " here, " << remote << " there";
    }
}

TEST_F(AutoConflictResolverTest, LookingIntoAHouseMakesItNoNewer) {
    CVUserDataCollection here, there;
    here.SetString(LAST_SAVED_SERVER_TIME, "12/25/2026 20:00:00");
    there.SetString(LAST_SAVED_SERVER_TIME, "12/25/2026 12:00:00");
    EXPECT_EQ(AutoConflictResolver::ConflictResolver(here, there), Local);
    // The time of the last news takes the place of the time of the last save, but only when both
    // sides have one. This device saved at 20:00 but had its last news at 08:00, so it loses to
    // news from 12:00 as soon as the other side has that key too.
    here.SetString(LAST_NEWS_SERVER_TIME, "12/25/2026 08:00:00");
    EXPECT_EQ(AutoConflictResolver::ConflictResolver(here, there), Local) << "an older version saved there";
    there.SetString(LAST_NEWS_SERVER_TIME, "12/25/2026 12:00:00");
    EXPECT_EQ(AutoConflictResolver::ConflictResolver(here, there), Remote);
}

TEST_F(AutoConflictResolverTest, AnOldIntroductionNeverComesBack) {
    IntroFTU::SetInstance({.versionNumber = 3});
    int failures = 0;
    std::vector<bool> answers;
    const auto check = [&] {
        resolver.RunDataRecoveryCheck([&](bool success) { answers.push_back(success); }, [&] { ++failures; });
    };
    const CVUserDataCollection local = Progress({{"PlayerManager_Level", 2}});
    // The introduction was begun in version 2 while the game now has version 3, and no key says
    // that it was completed. By the plain rule, level 14 would beat level 2.
    CVUserDataCollection remote = Progress({{"PlayerManager_Level", 14}, {"Story_Moment_Group_Version_IntroFTU", 2}});

    check();
    EXPECT_EQ(Answer(local, remote), Local) << "what was played since is little";
    // The limit lies between 14 and 15. From 15 on, too much would be lost by dropping the other
    // game, so neither side is chosen: the failure callback runs and the session stays offline.
    remote.SetInt("PlayerManager_Level", 15);
    EXPECT_EQ(Answer(local, remote), std::nullopt) << "the support has to look at it";
    EXPECT_EQ(failures, 1);
    EXPECT_TRUE(AutoConflictResolver::CurrentSessionIsOfflineOnly());

    // Neither of these stopped in the middle of an old introduction, so the rule decides.
    for (const auto& [key, value] :
         {std::pair("Completed_Moment_Groups_IntroFTU", 1), std::pair("Story_Moment_Group_Version_IntroFTU", 3)}) {
        // A completed introduction, or one of the present version, makes the same game an ordinary
        // one. Level 20 then beats 15 by the plain rule, and the count of failures stays at 1.
        CVUserDataCollection sound = remote;
        sound.SetInt(key, value);
        EXPECT_EQ(Answer(Progress({{"PlayerManager_Level", 20}}), sound), Local) << key;
    }
    EXPECT_EQ(failures, 1);
    // Deciding a conflict doesn't answer the check; a finished load or save does that.
    EXPECT_THAT(answers, testing::IsEmpty());
}

TEST_F(AutoConflictResolverTest, WhoeverWinsLacksWhatWasPaidForElsewhere) {
    IntroFTU::SetInstance({.versionNumber = 3});
    resolver.RunDataRecoveryCheck([](bool) {}, [] {});
    // The second of these stopped in the middle of an old introduction.
    for (const int version : {3, 2}) {
        // The receipt is put into the local data and harvested as the other device's game.
        // Deleting the local data afterwards leaves the other side as the one place that knows of
        // the purchase, hence nothing is missing until the two meet.
        purchaseReceipts.NoteAsGranted("pileOfGems", "one");
        CVUserDataCollection remote = CVUserData::HarvestLocalData();
        remote.SetInt("PlayerManager_Level", 1);
        remote.SetInt("Story_Moment_Group_Version_IntroFTU", version);
        CVUserData::DeleteAll(true);
        EXPECT_THAT(purchaseReceipts.Missing(), testing::IsEmpty());
        // Level 2 beats level 1, so the game with the receipt loses. Its receipt must be noted as
        // missing here all the same, on the ordinary path (version 3) and on that of the old
        // introduction (version 2).
        EXPECT_EQ(Answer(Progress({{"PlayerManager_Level", 2}}), remote), Local);
        EXPECT_THAT(purchaseReceipts.Missing(), testing::SizeIs(1)) << version;
    }
}

TEST_F(AutoConflictResolverTest, TheFirstLoadOrSaveAnswersTheCheck) {
    std::vector<bool> answers;
    const auto note = [&](bool success) { answers.push_back(success); };
    resolver.RunDataRecoveryCheck(note, {});
    (*CVUserData::onServerLoadComplete)(false);
    (*CVUserData::onServerSaveComplete)(true);
    // One check gets one answer. The load has failed, so the save that succeeds afterwards is no
    // longer passed on, and the session remains offline.
    EXPECT_THAT(answers, testing::ElementsAre(false));
    EXPECT_TRUE(AutoConflictResolver::CurrentSessionIsOfflineOnly());
    EXPECT_FALSE(CVUserData::conflictResolver->HasListeners());

    // A new check hooks everything up afresh, and a success takes back the offline state that the
    // last one left.
    resolver.RunDataRecoveryCheck(note, {});
    (*CVUserData::onServerSaveComplete)(true);
    EXPECT_THAT(answers, testing::ElementsAre(false, true));
    EXPECT_FALSE(AutoConflictResolver::CurrentSessionIsOfflineOnly());
}

}  // namespace game
