// What the code takes for granted about the cats in content.

#include "engine/content/Texts.h"
#include "engine/draw/model/Looks.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/CatTraitCatalogue.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using testing::Contains;
using testing::IsSupersetOf;

class CatCatalogueTest : public testing::Test {
protected:
    // Everybody, the weekly cats included.
    std::vector<const RuredItem*> All() const {
        std::vector<const RuredItem*> all;
        // Both lists own their cats. The pointers collected here are only borrowed from the
        // catalogue.
        for (const auto* cats : {&CatCatalogue::Get().kitties, &CatCatalogue::Get().adventureKitties})
            for (const auto& cat : *cats) all.push_back(cat.get());
        return all;
    }

    CatsRun run;
};

TEST_F(CatCatalogueTest, TheGameFindsTheCatsThatItNames) {
    const std::map<std::string, std::pair<std::string, Rarity>> named = {
        {"S0000", {"Dive", Rarity::Hero}},          {"S1000", {"Vivad", Rarity::Hero}},
        {"S2000", {"Custard", Rarity::Hero}},       {"S3000", {"Taco", Rarity::Hero}},
        {"R0011", {"Zarori", Rarity::Rare}},        {"LE005", {"Roza", Rarity::LimitedEdition}},
        {"P0001", {"Nosfurratu", Rarity::Special}}, {"P0002", {"Rudolph", Rarity::Special}},
        {"P0003", {"Zazid Eriv", Rarity::Special}}, {"UR004", {"Snowy", Rarity::UltraRare}}};
    for (const auto& [id, cat] : named) {
        // Looks the cat up by name and compares the id, so a renamed cat and one with a changed id
        // both show up here.
        const RuredItem* found = run.cats.GetRuredItemWithName(cat.first);
        ASSERT_TRUE(found) << cat.first;
        EXPECT_EQ(found->CatId(), id);
        EXPECT_EQ(found->Attributes()->rarity, cat.second);
    }
    for (const char* id : {"R0004", "LE008", "LE009", "LE010", "LE011", "LE012", "LE013", "UR005"})
        EXPECT_TRUE(run.cats.GetRuredItem(id)) << id;
    // The id of such a cat is found with a number behind it, so KADino17 leads to the item KADino.
    // An unknown name gives null even though it starts with the same two letters.
    for (const char* id : {"KADino", "KADonut", "KAPosh", "KAShark"})
        EXPECT_EQ(run.cats.GetRuredItem(id + std::string("17"))->CatId(), id);
    EXPECT_EQ(run.cats.GetRuredItem("KATuna"), nullptr);
    // The search for attributes by id gives null for this cat, so callers must be ready for that.
    EXPECT_EQ(run.cats.GetRuredAttributesWithId("KADino"), nullptr);
    for (const RuredItem* cat : run.cats.KittiesToIntroduce()) EXPECT_TRUE(cat);
}

TEST_F(CatCatalogueTest, NobodyOwnsACatOfTheCatalogue) {
    // These four have a room of their own. Every other cat must have an empty room number, which
    // the check below expects for ids that aren't listed.
    const std::map<std::string, std::string> homes = {
        {"S0000", "R01"}, {"S1000", "R02"}, {"S2000", "FY02"}, {"S3000", "R04"}};
    std::set<std::string> ids, names;
    for (const RuredItem* item : All()) {
        const CustomRuredAttributes& cat = *item->Attributes();
        // An insert fails for a value that is there already, so this finds ids and names used
        // twice, across both lists. After a repeated id the name is no longer looked at.
        EXPECT_TRUE(ids.insert(cat.catId).second && names.insert(cat.GeneratedOrUserDefinedName()).second) << cat.catId;
        EXPECT_FALSE(cat.owned || cat.placed || cat.isVisiting || cat.exploring) << cat.catId;
        EXPECT_EQ(cat.level, 1) << cat.catId;
        EXPECT_NE(cat.rarity, Rarity::Common) << cat.catId;
        EXPECT_EQ(cat.roomNumber, homes.contains(cat.catId) ? homes.at(cat.catId) : "") << cat.catId;
        // The same fact is kept in the attributes and in the item, and the two must agree. The
        // next check does this for adventure cats, whose ids tell what they are.
        EXPECT_EQ(cat.isSpecialEventCat, item->IsSpecialEventItem()) << cat.catId;
        EXPECT_EQ(cat.isRuredAdventuresCat, RuredManager::IsAdventuresRured(cat.catId)) << cat.catId;
        // The prefix has 18 characters, which leaves at most 46 for the id.
        EXPECT_LE(("RuredIntroduction_" + cat.catId).size(), 64u);
    }
}

TEST_F(CatCatalogueTest, EachCatHasALookAndWords) {
    // The path is relative, so the test has to run from the folder that holds content.
    const engine::Looks looks("content/looks");
    const std::vector<std::string>& toys = CatTraitCatalogue::Get().toys;
    for (const RuredItem* item : All()) {
        const CustomRuredAttributes& cat = *item->Attributes();
        EXPECT_THAT(looks.ModelNames(), IsSupersetOf({cat.headId, cat.bodyId})) << cat.catId;
        // A coat is looked up by a call that throws when there is none, while models are compared
        // with the list of names.
        EXPECT_NO_THROW(looks.FindCoat(cat.furId)) << cat.catId;
        for (const std::string& trait : {cat.Interests(), cat.Personalities(), cat.FavouriteFoods()})
            EXPECT_NE(trait, "") << cat.catId;
        EXPECT_THAT(toys, Contains(cat.favouriteToys)) << cat.catId;
        EXPECT_TRUE(engine::Texts::Has(cat.NameTerm())) << cat.catId;
        EXPECT_TRUE(engine::Texts::Has(item->IntroductionTerm())) << cat.catId;
        // The result isn't needed. The call makes the game look up its texts, and one that is
        // absent is expected to show in the list of missing texts at the end.
        if (item->Purchasable() || item->IsSpecialEventItem()) item->PopupDescription();
    }
    for (const CatBioItem* trait : run.cats.CatTraits()) EXPECT_TRUE(engine::Texts::Has(trait->Term())) << trait->name;
    EXPECT_TRUE(engine::Texts::Missing().empty());
}

TEST_F(CatCatalogueTest, TheLevelsStandInTheirOrder) {
    // Each number from 1 to the highest must lead to the level that carries it, so a gap, a repeat
    // or a wrong order in content fails here.
    for (int level = 1; level <= run.levels.MaxLevel(); ++level) EXPECT_EQ(run.levels.GetCatLevel(level)->level, level);
}

}  // namespace game
