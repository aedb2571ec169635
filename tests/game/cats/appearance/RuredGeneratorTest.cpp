/*
 * Checks the cats that the generator makes up: their ids, colours, names and looks. Each test
 * starts a CatsRun of its own, with a player and a generator that belong together, so that cats
 * made in one test don't count in another. Cats come from the generator itself or by way of the
 * player. The last test makes none, and compares the components with the models and coats of
 * content/looks.
 */
#include "engine/draw/model/Looks.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using testing::IsSupersetOf;

TEST(RuredGeneratorTest, EachNewCatHasAnIdOfItsOwn) {
    CatsRun run;
    const auto next = [&] { return run.generator.GenerateNewRuredAttributes(Gender::Male, "R01", false)->catId; };
    EXPECT_EQ(next(), "C00000");
    EXPECT_EQ(next(), "C00001");

    // An older saved game counts less far than its cats.
    run.player.KittiesOnVisitingQuests = {CatsRun::MakeCat("C00002")};
    // The count says 0 while C00000 to C00002 are taken, so the generator has to pass over them to
    // C00003.
    CVPlayerPrefs::SetInt("Custom_Rured_Count", 0);
    EXPECT_EQ(next(), "C00003");
    // Five digits are the least an id has, not the most: a higher count makes it longer.
    CVPlayerPrefs::SetInt("Custom_Rured_Count", 100000);
    EXPECT_EQ(next(), "C100000");
    EXPECT_EQ(run.player.CatCollection().size(), 5u) << "with Dive";
}

TEST(RuredGeneratorTest, ACatWearsThreeColoursOfOnePaletteAndANameThatFits) {
    CatsRun run;
    std::set<std::string> names;
    for (int i = 0; i < 50; ++i) {
        const CatRecord cat = run.player.CreateRured();
        const RuredComponentColorPalette* worn = nullptr;
        // A cat doesn't tell which palette it was given, so it is found again by outline and main
        // colour. If several fit, the last one counts.
        for (const RuredComponentColorPalette& palette : run.generator.components.colorPalettes)
            if (palette.outlineColor == cat->outlineColor && palette.ContainsMainColour(cat->mainColor))
                worn = &palette;
        ASSERT_TRUE(worn);
        EXPECT_TRUE(worn->ContainsMainColour(cat->secondaryColor) && worn->ContainsMainColour(cat->tertiaryColor));
        EXPECT_FALSE(cat->mainColor == cat->secondaryColor || cat->mainColor == cat->tertiaryColor ||
                     cat->secondaryColor == cat->tertiaryColor);
        EXPECT_NE(cat->favouriteToys, "");
        EXPECT_LE(cat->Name().size(), 14u) << cat->Name();
        names.insert(cat->Name());
    }
    // Names may repeat now and then: of 50 cats at least 36 have to be called differently.
    EXPECT_GT(names.size(), 35u);
}

// Twins are cats with the same fur and the same main colour. The other colours don't count here.
TEST(RuredGeneratorTest, AHouseOfTwentyCatsHasNoTwins) {
    CatsRun run;
    for (int i = 0; i < 20; ++i) run.player.CreateRured();
    std::set<std::string> looks;
    for (const CatRecord& cat : run.player.CatCollection())
        EXPECT_TRUE(looks.insert(cat->furId + " " + cat->mainColor.ToHex()).second) << cat->furId;

    // Once there is nothing else, twins are better than nobody.
    run.generator.components.ruredFurs = {"grey"};
    // With one fur and one palette left, new pairs soon run out, and a cat has to come all the
    // same.
    run.generator.components.colorPalettes.resize(1);
    for (int i = 0; i < 5; ++i) EXPECT_TRUE(run.player.CreateRured());
}

TEST(RuredGeneratorTest, TheComponentsOfContentHaveALook) {
    CatsRun run;
    // The path is relative, so the tests have to be started from the folder that holds content.
    const engine::Looks looks("content/looks");
    const RuredComponents& components = run.generator.components;
    EXPECT_THAT(looks.ModelNames(), IsSupersetOf(components.ruredHeads));
    EXPECT_THAT(looks.ModelNames(), IsSupersetOf(components.ruredBodies));
    for (const std::string& fur : components.ruredFurs) EXPECT_NO_THROW(looks.FindCoat(fur));
    // Three colours at least, because a cat wears three different ones of its palette.
    for (const RuredComponentColorPalette& palette : components.colorPalettes)
        EXPECT_TRUE(palette.colors.size() >= 3 && !palette.eyeColors.empty()) << palette.componentId;
}

}  // namespace game
