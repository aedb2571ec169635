/*
 * Checks that DataReset::ClearUserData wipes the player's values except for a few listed ones, and
 * that those are there at each commit on the way and not just at the end.
 */
#include "game/app/save/DataReset.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

TEST(DataResetTest, OnlyWhatIsListedSurvives) {
    engine::Engine engine;
    CVPlayerPrefs::SetBool("PlayerManager_GDPR", true);
    CVPlayerPrefs::SetString("CV_PurchaseItems", "sleigh,coffin");
    CVPlayerPrefs::SetInt("PlayerManager_Level", 14);
    // Goes straight to the engine's preferences, past CVPlayerPrefs, and has to be gone as well.
    engine.preferences->SetInt("CanCreateNewCVNetUser", 1);

    // A kill leaves what one of these has written.
    std::vector<bool> hasConsent;
    engine.preferences->onCommit.Add([&] { hasConsent.push_back(CVPlayerPrefs::GetBool("PlayerManager_GDPR")); });
    DataReset::ClearUserData();
    // Each alone would also hold for an empty list, so there must have been at least one commit.
    EXPECT_THAT(hasConsent, testing::AllOf(testing::Not(testing::IsEmpty()), testing::Each(true)));

    EXPECT_TRUE(CVPlayerPrefs::GetBool("PlayerManager_GDPR"));
    EXPECT_EQ(CVPlayerPrefs::GetString("CV_PurchaseItems"), "sleigh,coffin");
    EXPECT_TRUE(CVUserData::HasKey("PlayerManager_GDPR")) << "it goes to the back end again";
    // CV_MusicEnabled was never set here: the reset must not write it either.
    for (const char* gone : {"PlayerManager_Level", "CanCreateNewCVNetUser", "CV_MusicEnabled"})
        EXPECT_FALSE(CVPlayerPrefs::HasKey(gone)) << gone;
}

}  // namespace game
