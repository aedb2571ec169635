/*
 * Pins down how a cat's record is saved, how its waits stand up to a changed clock, and what its
 * name, treats and picture paths depend on. Most tests build a record with MakeCat, change it
 * through its setters and read its public fields back. Time is moved with SetUtc, so hours pass
 * without waiting. Treats are looked up through a replaceable function, which the tests set before
 * they give one, since the length and factors of a treat come from there.
 */
#include "engine/core/Time.h"
#include "game/app/persist/JsonHelper.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using engine::DateTime;
using engine::Time;
using engine::TimeSpan;

// Saved games and the back end have this form.
TEST(CustomRuredAttributesTest, IsSavedWithItsFiftyMembersInOrder) {
    CatsRun run;
    const CatRecord cat = CatsRun::MakeCat("C00007", "R01");
    cat->SetVisiting(false);
    cat->SetComponents("cat head", "cat body", "grey");
    cat->mainColor = {0.5f, 0.25f, 0.1f, 1};
    // Set on purpose although the expected text has no such member: the last line of the test
    // finds it unset again after reading, so it lives no longer than the run.
    cat->lastUsedDate = Time::Now();
    cat->lastUsedItemId = "00028a";
    cat->unlockLocations = {{3, "High Perch"}};
    const std::string color = R"({"r":0.0,"g":0.0,"b":0.0,"a":0.0})", unset = R"({"value":0})";
    const std::string expected =
        R"({"Items":[{"owned":true,"placed":true,"isNew":true,"isLocked":false,"isVisiting":false,"name":"Minka",)"
        R"("gender":1,"rarity":0,"catId":"C00007","roomNumber":"R01","playerAgeOnCreation":1,)"
        R"("playerSessionCountOnCreation":1,"isSpecialEventCat":false,"isRuredAdventuresCat":false,"level":1,)"
        R"("levelXP":0,"cardId":"","lastUsedItemId":"00028a","interests":"","personalities":"","favouriteFoods":"",)"
        R"("favouriteToys":"","interest":{},"personality":{},"favouriteFood":{},"exploring":false,"location":"",)"
        R"("explorationStart":)" +
        unset + R"(,"explorationReturn":)" + unset +
        R"(,"chanceModifier":0.0,)"
        R"("bodyId":"cat body","headId":"cat head","furId":"grey","hatId":"","hatStart":)" +
        unset + R"(,"hatNotAllowed":false,"giveawayStart":)" + unset +
        R"(,"mainColor":{"r":0.5,"g":0.25,"b":0.1,"a":1.0},)"
        R"("secondaryColor":)" +
        color + R"(,"tertiaryColor":)" + color + R"(,"outlineColor":)" + color + R"(,"eyeColor":)" + color +
        R"(,"visitingStart":{"value":2650467743999999999},"treatId":"","treatIdx":0,)"
        R"("treatStart":)" +
        unset +
        R"(,"xpMultiplier":1.0,"luckMultiplier":1.0,"coinMultiplier":1.0,)"
        R"("unlockLocations":[{"level":3,"location":"High Perch"}]}]})";
    EXPECT_EQ(JsonHelper::ToJson(std::vector{cat}), expected);
    // A new game already has a cat, so the collection is emptied first. Otherwise the stored text
    // would hold two cats. Adding the cat saves the collection without a further call.
    run.player.ClearAllCatsInCollection(false);
    run.player.AddToCatCollection(cat);
    EXPECT_EQ(JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString("PlayerKitties_Collection")), expected);

    // What other versions have written for the notes on traits does no harm.
    std::string older = expected;
    // The first empty object in the text is the value of "interest". Reading must ignore the
    // unknown member inside it, and writing must give an empty object again.
    older.replace(older.find("{}"), 2, R"({"instanceID":-1204})");
    const std::vector<CatRecord> read = JsonHelper::FromJson<CatRecord>(older);
    EXPECT_EQ(JsonHelper::ToJson(read), expected);
    EXPECT_TRUE(read.at(0)->lastUsedDate.IsNever());
}

// Each takes an hour or more. What a clock does while it is turned back by some minutes, or set right after a year.
TEST(CustomRuredAttributesTest, NoClockKeepsACatWaiting) {
    CatsRun run;
    *CustomRuredAttributes::findTreat = [](const std::string&) { return TreatTier{.duration = 3}; };
    using Cat = CustomRuredAttributes;
    for (Waiting (Cat::*wait)() const : {&Cat::Trip, &Cat::Treat, &Cat::Visit, &Cat::Giveaway}) {
        // Hours by which the clock is turned: 12 minutes back, then a year of 365 days back. The
        // clock isn't put right between rounds, which does no harm because the next cat's waits
        // start from the time that holds then.
        for (const double turned : {-0.2, -24.0 * 365}) {
            const CatRecord cat = CatsRun::MakeCat("C00007", "R01");
            cat->SetExploring(true, Time::UtcNow() + TimeSpan::FromHours(2), "Downtown");
            cat->SetTreat("Fish", 0);
            cat->SetVisiting(true);
            cat->SetGiveawayTime();
            // Taken before the clock moves, as the measure for what is left afterwards. The trip
            // lasts 2 hours and the treat 3.
            const TimeSpan length = ((*cat).*wait)().length;
            EXPECT_GE(length, TimeSpan::FromHours(1));
            Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(turned));
            // After 12 minutes back, a plain subtraction would leave the length plus 12 minutes,
            // so what is left is capped at the length. A start that lies a year ahead isn't
            // believed, and nothing is left.
            EXPECT_EQ(((*cat).*wait)().Left(), turned < -1 ? TimeSpan() : length);
            // The first call changes the stored times and says so. The second finds nothing to
            // change, so a caller can use the result to tell whether anything was mended.
            EXPECT_TRUE(cat->CorrectWaits());
            EXPECT_FALSE(cat->CorrectWaits());
            Time::SetUtc(Time::UtcNow() + length);
            EXPECT_TRUE(((*cat).*wait)().IsOver());
        }
    }
}

TEST(CustomRuredAttributesTest, ACopyOfTheCatalogueLeavesItsNotesBehind) {
    CatsRun run;
    const CustomRuredAttributes& original = *run.cats.GetRuredItem("KADino")->Attributes();
    const CatRecord cat = CustomRuredAttributes::FromTemplate(original);
    EXPECT_EQ(cat->rarity, Rarity::RuredAdventures);
    EXPECT_EQ(cat->interests, original.interests);
    EXPECT_EQ(cat->mainColor, original.mainColor);
    // Both flags are set in the catalogue and must be off in the copy, while rarity, interests and
    // colours are carried over.
    EXPECT_TRUE(original.hatNotAllowed && original.isRuredAdventuresCat);
    EXPECT_FALSE(cat->hatNotAllowed || cat->isRuredAdventuresCat);
    EXPECT_EQ(cat->visitingStart.value, 0);
}

TEST(CustomRuredAttributesTest, TheCatalogueNamesItsCatsAndPlayersTheOthers) {
    CatsRun run;
    const CatRecord captain = CustomRuredAttributes::FromTemplate(*run.cats.GetRuredItem("R0002")->Attributes());
    captain->SetGeneratedOrUserDefinedName("Fish Finger");
    // The id decides: R0002 is in the catalogue, so the name given to the record doesn't show.
    // C00001 isn't, and keeps the name it was made with.
    EXPECT_EQ(captain->Name(), "Captain Whiskers");
    EXPECT_EQ(CatsRun::MakeCat("C00001")->Name(), "Minka");
}

TEST(CustomRuredAttributesTest, ATreatWorksUntilItsTimeIsUp) {
    CatsRun run;
    *CustomRuredAttributes::findTreat = [](const std::string& id) -> std::optional<TreatTier> {
        // A tier holds its hours first, then what it adds to the factors for experience, coins and
        // luck.
        if (id == "Catnip") return TreatTier{4, 1, 2, 3};
        return std::nullopt;
    };
    const CatRecord cat = CatsRun::MakeCat("C00001");
    const auto factors = [&] { return std::vector{cat->xpMultiplier, cat->coinMultiplier, cat->luckMultiplier}; };
    cat->SetHat("HAT0001");
    const float hat = run.hats.CowboyHat()->XpMultiplier();
    ASSERT_GT(hat, 0);
    cat->SetTreat("Catnip", 1);
    // The treat adds to the base of 1, giving 1 + 1, 1 + 2 and 1 + 3. The hat's share is added to
    // the first factor and not multiplied with it.
    EXPECT_EQ(factors(), (std::vector{2 + hat, 3.f, 4.f}));

    const DateTime given = Time::UtcNow();
    Time::SetUtc(given + TimeSpan::FromHours(3.9));
    EXPECT_FALSE(cat->IsTreatComplete());
    EXPECT_EQ(cat->coinMultiplier, 3);
    Time::SetUtc(given + TimeSpan::FromHours(4) + TimeSpan::FromSeconds(1));
    // More than a question: no frame runs here, so asking after the end is what takes the treat
    // away and puts the factors back. The hat's share must survive that.
    EXPECT_TRUE(cat->IsTreatComplete());
    EXPECT_FALSE(cat->HasTreat());
    EXPECT_EQ(factors(), (std::vector{1 + hat, 1.f, 1.f}));

    cat->SetTreat("Chocolate", 0);
    EXPECT_TRUE(cat->IsTreatComplete());
    EXPECT_EQ(cat->treatId, "Chocolate") << "one that is unknown neither works nor ends";
}

TEST(CustomRuredAttributesTest, OnlyAPlainIdNamesAFile) {
    TemporaryFolder folder;
    CatsRun run(folder.Path());
    EXPECT_EQ(CatsRun::MakeCat("C00001")->GetSpriteTexturePath(true), folder.Path() / "C00001-thumb.png");
    // The path is empty for an id that is empty, has a slash, a dot or a letter beyond ASCII, or
    // is 33 characters long. As ids become file names, this keeps a picture from being written
    // outside the data folder.
    for (const char* id : {"", "../secret", "a/b", "C\xC3\xA4t", "C0.1", "123456789012345678901234567890123"})
        EXPECT_EQ(CatsRun::MakeCat(id)->GetSpriteTexturePath(false), "") << id;
}

}  // namespace game
