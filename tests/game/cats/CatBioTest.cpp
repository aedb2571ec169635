/*
 * Checks how a new cat gets its traits and how a trait is found by name. New cats join the
 * player's collection one after another, because each bio depends on the cats already there. The
 * wishes of quests are replaced by a fixed list.
 */
#include "game/cats/CatBioItem.h"
#include "game/cats/CatBioManager.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

TEST(CatBioTest, TheFirstCatsDifferAndTheNextSuitTheQuests) {
    CatsRun run;
    const CatBioManager bios = CatBioManager::FromContent();
    // The counter lives inside the lambda, so each call makes a cat with a new id, from C00000 on.
    auto adopt = [&, count = 0]() mutable {
        const CatRecord cat = CatsRun::MakeCat("C0000" + std::to_string(count++));
        cat->SetBio(bios.GenerateBio());
        run.player.AddToCatCollection(cat);
        return cat;
    };
    const auto wish = [](const std::string& trait) {
        // A wish pairs a trait with the question whether a cat has it. The empty one must not be
        // picked.
        return CatBioManager::Wish{trait, [trait](auto& cat) { return cat.interests == trait; }};
    };
    *CatBioManager::wantedInterests = [&] { return std::vector{wish(""), wish("Music"), wish("Boxes")}; };
    EXPECT_EQ(adopt()->personalities, "Smart");
    EXPECT_EQ(adopt()->personalities, "Confident");
    EXPECT_EQ(adopt()->interests, "Music");
    EXPECT_EQ(adopt()->interests, "Boxes") << "three cats like music now, and Dive likes boxes";
}

TEST(CatBioTest, ATraitIsFoundByItsKeysAndItsText) {
    CatsRun run;
    CatBioItem tuna, boxes;
    tuna.name = "Tuna";
    tuna.type = CatBioItem::CatBioType::FavouriteFood;
    tuna.alternativeSearchTerms = {"TunaFish"};
    boxes.name = "Boxes";
    run.cats.catTraits = {&boxes, &tuna};
    EXPECT_EQ(run.cats.TranslateTrait("TunaFish"), "Tuna");
    // A text that begins with a known name comes back whole, another search term gives the trait's
    // name, and an unknown word gives an empty text.
    EXPECT_EQ(run.cats.TranslateTrait("Boxes of every size"), "Boxes of every size");
    EXPECT_EQ(run.cats.TranslateTrait("Cucumber"), "");
    EXPECT_EQ(CatBioItem::Comparison(boxes, "Zebra"), -1);
}

}  // namespace game
