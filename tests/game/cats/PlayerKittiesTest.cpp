/*
 * Follows the player's collection of cats from the stored text to the cats in memory and back. The
 * text and the number of cats are kept under two keys, and comparing them is how a loss is
 * noticed. The collection is read on its first use, so tests write both keys before they ask the
 * manager anything, or call LoadCats to read again. Listeners are added before the call that is to
 * reach them. Later tests ask what is counted, what a cat earns and how hero cats are added.
 */
#include "game/app/persist/JsonHelper.h"
#include "game/economy/availability/StandardAvailabilityItem.h"
#include "game/house/HouseSteps.h"
#include "game/netclient/transport/CVLog.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

namespace {

const std::string collectionKey = "PlayerKitties_Collection", countKey = "PlayerKitties_CollectionCount";

// Ids run from C00000 upwards. Ten cats are the most that keep five digits, as an eleventh would
// be called C000010.
std::vector<CatRecord> Cats(int count) {
    std::vector<CatRecord> cats;
    for (int i = 0; i < count; ++i) cats.push_back(CatsRun::MakeCat("C0000" + std::to_string(i), "R01"));
    return cats;
}

// Goes past the manager and writes both keys itself, so that a test can claim more cats than it
// stores.
void Store(const std::vector<CatRecord>& cats, int count) {
    JsonHelper::SaveCVNetJson(collectionKey, cats);
    CVPlayerPrefs::SetInt(countKey, count);
}

std::vector<std::string> Ids(const std::vector<CatRecord>& cats) {
    std::vector<std::string> ids;
    for (const CatRecord& cat : cats) ids.push_back(cat->catId);
    return ids;
}

// Reads what is stored rather than what the manager has in memory, which tells a saved change from
// one that was held back.
std::vector<std::string> StoredIds() {
    return Ids(JsonHelper::FromCVNetJson<CatRecord>(collectionKey));
}

}  // namespace

TEST(PlayerKittiesTest, DiveLivesInTheHouseFromTheStart) {
    CatsRun run;
    EXPECT_THAT(Ids(run.player.CatCollection()), ElementsAre("S0000"));
    EXPECT_TRUE(run.player.Dive()->IsInHouse());
    EXPECT_EQ(run.player.Dive()->roomNumber, "R01");
    EXPECT_EQ(CVPlayerPrefs::GetInt(countKey), 1);
}

TEST(PlayerKittiesTest, DoesNotSaveWhileCatsAreMissing) {
    CatsRun run;
    Store(Cats(10), 12);
    const std::string stored = CVPlayerPrefs::GetString(collectionKey);
    // The first use of the collection: it loads 10 cats where 12 are expected, which forbids the
    // save that was asked for.
    run.player.SaveCats();
    EXPECT_EQ(run.player.CatCollection().size(), 10u);
    EXPECT_FALSE(run.player.KeepsNewCats());
    EXPECT_EQ(CVPlayerPrefs::GetInt(countKey), 10) << "the next start saves again";
    const std::vector<std::string>& log = CVLog::Logs();
    const std::string line(32, '=');
    // The end of the lines is compared, because the log may put something before the text.
    EXPECT_THAT(
        std::vector(log.end() - 5, log.end()),
        ElementsAre(EndsWith(line), EndsWith("CAT COLLECTION MISMATCH DETECTED"), EndsWith("EXPECTED 12 AND FOUND 10"),
                    EndsWith("DO NOT SAVE CHANGES TO CAT COLLECTION"), EndsWith(line)));

    // Brings the collection to 11, still short of 12, so the stored text must not change. The next
    // cat makes it 12, and from then on it is saved.
    run.player.AddToCatCollection(CatsRun::MakeCat("C00010"));
    EXPECT_EQ(CVPlayerPrefs::GetString(collectionKey), stored);
    run.player.AddToCatCollection(CatsRun::MakeCat("C00011"));
    EXPECT_EQ(StoredIds().size(), 12u);
}

TEST(PlayerKittiesTest, AddsAndRemovesCatsOneByOne) {
    CatsRun run;
    Store(Cats(3), 3);
    std::vector<std::string> left;
    run.player.onCatLeaves.Add([&](const CatRecord& cat, bool) { left.push_back(cat->catId); });
    // The id is already there, so the cat in the collection is returned, the new record is dropped
    // and the number stays at 3.
    EXPECT_EQ(run.player.AddToCatCollection(CatsRun::MakeCat("C00001")), run.player.GetRured("C00001"));
    run.player.RemoveCatFromCollection("C00001");
    // This record shares its id with a cat of the collection but is another object. C00002 stays
    // stored, and no listener hears of it.
    run.player.RemoveCatFromCollection(CatsRun::MakeCat("C00002"), false);
    EXPECT_THAT(StoredIds(), ElementsAre("C00000", "C00002"));
    EXPECT_EQ(CVPlayerPrefs::GetInt(countKey), 2);
    EXPECT_THAT(left, ElementsAre("C00001"));

    run.player.ClearAllCatsInCollection(true);
    EXPECT_EQ(JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString(collectionKey)), R"({"Items":[]})");
    EXPECT_EQ(CVPlayerPrefs::GetInt(countKey), 0);
}

TEST(PlayerKittiesTest, MendsWhatOlderVersionsLeftBehind) {
    CatsRun run;
    std::vector<CatRecord> cats = Cats(6);
    // One fault per cat: not owned, in the staging room, an id used twice, a level above the last,
    // a level below the first, and a hero stored with the rarity of a common cat.
    cats[0]->owned = false;
    cats[1]->roomNumber = "NewCatRoom";
    cats[2]->catId = "C00001";
    cats[3]->SetLevel(25);
    cats[3]->levelXP = 7;
    cats[4]->SetLevel(0);
    cats[5]->catId = "S1000";
    Store(cats, 6);
    std::vector<std::string> movedIn;
    run.player.onCatMovedIn.Add([&](const CatRecord& cat) { movedIn.push_back(cat->catId); });
    run.player.LoadCats(false);
    // Six were stored. The second C00001 is dropped, which leaves five, and Dive and the explorer
    // are added at the end to make seven.
    EXPECT_THAT(Ids(run.player.CatCollection()),
                ElementsAre("C00000", "C00001", "C00003", "C00004", "S1000", "S0000", "R0004"))
        << "the explorer comes once the introduction is over";
    // Reports the cats that have a room: C00001 lost its place with the staging room, and the
    // explorer has just been added without being reported.
    EXPECT_THAT(movedIn, ElementsAre("C00000", "C00003", "C00004", "S1000", "S0000"));
    EXPECT_FALSE(run.player.GetCat("C00001")->placed) << "the staging room is no home";
    EXPECT_EQ(run.player.GetCat("C00003")->level, run.levels.MaxLevel());
    // The 7 points go when the level is cut from 25 to 20.
    EXPECT_EQ(run.player.GetCat("C00003")->levelXP, 0);
    EXPECT_EQ(run.player.GetCat("C00004")->level, 1);
    EXPECT_EQ(run.player.Vivad()->rarity, Rarity::Hero);
    run.player.SaveCats();
    EXPECT_EQ(StoredIds().size(), 7u);
}

TEST(PlayerKittiesTest, TheHouseLoadsThem) {
    CatsRun run;
    run.generator.GenerateNewRuredAttributes(Gender::Female, "R01", false)->MoveIn("R01");
    run.player.SaveCats();
    std::vector<std::string> movedIn;
    // Added after the cat has moved in, so what is heard comes from the loading of the house and
    // not from MoveIn.
    run.player.onCatMovedIn.Add([&](const CatRecord& cat) { movedIn.push_back(cat->catId); });
    StepList<HouseLoad>::Run();
    EXPECT_THAT(movedIn, ElementsAre("S0000", "C00000"));
    EXPECT_FALSE(run.player.GetCat("C00000")->isNew);
}

TEST(PlayerKittiesTest, AVisitorWhomNobodyTookInIsGoneAfterTheGameWasKilled) {
    CatsRun run;
    std::vector<CatRecord> cats = Cats(3);
    for (const CatRecord& cat : {cats[0], cats[1]}) cat->SetVisiting(true);
    // Two visitors now differ in one thing: C00000 has no place and goes, while C00001 has one and
    // stays as an ordinary cat.
    cats[0]->placed = false;
    Store(cats, 3);
    EXPECT_THAT(Ids(run.player.CatCollection()), ElementsAre("C00001", "C00002"));
    EXPECT_FALSE(run.player.GetCat("C00001")->isVisiting) << "it has a place in a room, which was paid for";
    // The question above has loaded the cats and stored the result, though nobody asked for a
    // save.
    EXPECT_THAT(StoredIds(), ElementsAre("C00001", "C00002"));
}

TEST(PlayerKittiesTest, KeepsCatsThatItCannotReadUntilTheNextStartFailsToo) {
    TemporaryFolder folder;
    const std::string damaged = "H4sIAAAA";
    {
        CatsRun run(folder.Path());
        CVPlayerPrefs::SetString(collectionKey, damaged);
        CVPlayerPrefs::SetInt(countKey, 1);
        run.player.LoadCats(false);
        // A second failure in the same run doesn't count as the next start, so the unreadable text
        // must still be there after this and after a new cat.
        run.player.LoadCats(false);
        run.player.AddToCatCollection(CatsRun::MakeCat("C00001"));
        EXPECT_EQ(CVPlayerPrefs::GetString(collectionKey), damaged);
        // Closing writes the settings to the folder. Without it the second run would find neither
        // the text nor the trace of the first failure.
        run.engine.Close();
    }
    CatsRun run(folder.Path());
    run.player.LoadCats(false);
    // On the second start that fails, the game begins with new cats and moves the old text to a
    // key of its own, where it can still be found.
    EXPECT_THAT(StoredIds(), ElementsAre("S0000", "R0004"));
    EXPECT_EQ(CVPlayerPrefs::GetString(collectionKey + "_Unreadable"), damaged);
}

TEST(PlayerKittiesTest, OneCatThatCantBeReadLeavesTheOthersAtHome) {
    CatsRun run;
    const std::string damaged = R"({"Items":[{"catId":"S0000"},{"catId":"C00001","level":"high"},{"catId":"C00002"}]})";
    CVPlayerPrefs::SetString(collectionKey, damaged);
    CVPlayerPrefs::SetInt(countKey, 3);
    run.player.LoadCats(false);
    run.player.AddToCatCollection(CatsRun::MakeCat("C00003"));
    // One bad level costs neither the other cats nor the saving: C00003 is stored although fewer
    // cats were read than the count of 3. The whole text is set aside on this first failure. What
    // becomes of C00001 is left open here.
    EXPECT_THAT(StoredIds(), testing::IsSupersetOf({"S0000", "C00002", "C00003"}));
    EXPECT_EQ(CVPlayerPrefs::GetString(collectionKey + "_Unreadable"), damaged);
}

TEST(PlayerKittiesTest, ACatComesHomeFromAQuest) {
    TemporaryFolder folder;
    {
        CatsRun run(folder.Path());
        run.player.KittiesOnVisitingQuests = Cats(1);
        run.player.SaveVisitingQuestCats();
        run.engine.Close();
    }
    CatsRun run(folder.Path());
    // Cats on quests are kept in a list of their own, which has its own calls for saving and
    // loading. ReturnToHouse brings one back into the collection.
    run.player.LoadVisitingQuestCats();
    ASSERT_EQ(run.player.KittiesOnVisitingQuests.size(), 1u);
    run.player.ReturnToHouse(run.player.KittiesOnVisitingQuests[0]);
    EXPECT_TRUE(run.player.GetCat("C00000")->IsInHouse());
}

TEST(PlayerKittiesTest, APreviewLeavesThePlayersCatsAlone) {
    CatsRun run;
    run.player.SetCatCollection(Cats(3));
    EXPECT_EQ(run.player.CatCollection().size(), 3u);
    run.player.SaveCats();
    run.player.LoadCats(true);
    // With true, the cats that were just saved aren't read, and Dive is there alone.
    EXPECT_THAT(Ids(run.player.CatCollection()), ElementsAre("S0000"));
}

// --- Questions

TEST(PlayerKittiesTest, CountsWhatIsThereAndWhatCanBeFound) {
    CatsRun run;
    // Taken before any cat is added, as the measure for both the findable cats and the list below.
    const int findable = run.player.GetFindableCount(Rarity::Rare);
    run.player.AddRuredToCollection(run.cats.GetRuredItem("R0001"), true, "R01");
    run.player.AddRuredToCollection(run.cats.GetRuredItem("R0002"), false, "");
    // Both cats are in the collection and no longer findable, but R0002 has no room and doesn't
    // count as being at home.
    EXPECT_EQ(run.player.GetFindableCount(Rarity::Rare), findable - 2);
    EXPECT_EQ(run.player.GetCollectionCount(Rarity::Rare), 2);
    EXPECT_EQ(run.player.GetHomeCount(Rarity::Rare), 1);
    EXPECT_EQ(run.player.GetFindableCount(Rarity::Hero), 0);

    const auto shown = run.player.GetCollectionWithRarity(Rarity::Rare, true, true);
    // The sum is the earlier number again: the cats not found yet, R0001 from the collection, and
    // R0002 in its form to be found.
    EXPECT_EQ(static_cast<int>(shown.size()), findable) << "the owned cat without a room shows as one to be found";
    EXPECT_EQ(shown[0], run.player.GetCat("R0001"));
    EXPECT_THAT(Ids(run.player.GetCollectionWithRarity(Rarity::Rare, false, false)), ElementsAre("R0001", "R0002"));

    // A window that closed hides the cat from the counts, but never a common one.
    std::shared_ptr<AvailabilityItem> closed = std::make_shared<StandardAvailabilityItem>();
    run.cats.GetRuredItem("R0001")->AddAvailability(closed);
    run.player.AddToCatCollection(CatsRun::MakeCat("C00001"));
    EXPECT_EQ(run.player.GetCollectionCount(Rarity::Rare), 1);
    EXPECT_EQ(run.player.GetCollectionCount(Rarity::Common), 1);
}

TEST(PlayerKittiesTest, CatsOfAnEventHideDuringItUntilTheyAreOwned) {
    CatsRun run;
    const auto special = [&] { return Ids(run.cats.GetAttributesFromRarity(Rarity::Special)); };
    EXPECT_THAT(special(), ElementsAre("P0001", "P0002", "P0003"));
    *RuredManager::isSpecialEventOn = [] { return true; };
    run.player.AddRuredToCollection(run.cats.Rudolph(), false, "");
    EXPECT_THAT(special(), ElementsAre("P0002"));
}

TEST(PlayerKittiesTest, ACatEarnsByItsKindAndLevel) {
    CatsRun run;
    run.levels.catLevels = {{1, 0.1f, {}}, {2, 0.25f, {}}};
    const CatRecord common = CatsRun::MakeCat("C00001"), zarori = run.cats.Zarori()->Attributes();
    ASSERT_EQ(run.cats.Zarori()->Multiplier(), 25);
    // The base is 100. A common cat on level 1 gets 100 * 1.1 = 110. Zarori's multiplier of 25 is
    // a percentage, so it gets 125 * 1.1 = 137.5, rounded to 138. Level 2 gives the common cat 100
    // * 1.25 = 125.
    EXPECT_EQ(PlayerKitties::CalculateBaseXP(common.get()), 110);
    EXPECT_EQ(PlayerKitties::CalculateBaseXP(zarori.get()), 138);
    common->SetLevel(2);
    EXPECT_EQ(PlayerKitties::CalculateBaseXP(common.get()), 125);
    EXPECT_EQ(PlayerKitties::CalculateBaseXP(nullptr), 0);
}

TEST(PlayerKittiesTest, AHeroCatComesOnceAndIntoItsRoom) {
    CatsRun run;
    run.player.AddVivad(true);
    // Vivad is there already, so this neither adds a second one nor moves it from R02 to R05.
    run.player.AddHeroCat("S1000", false, "R05");
    run.player.AddHeroCat("S3000", false, "R05");
    // An id that the catalogue doesn't have adds nothing. The three in the house are Dive, Vivad
    // and Taco.
    run.player.AddHeroCat("S9999", false);
    EXPECT_EQ(run.player.Vivad()->roomNumber, "R02");
    EXPECT_EQ(run.player.Taco()->roomNumber, "R05");
    EXPECT_EQ(run.player.CatCollectionInHouse().size(), 3u);
    EXPECT_FALSE(PlayerKitties::IsHeroCat("R0004"));
}

}  // namespace game
