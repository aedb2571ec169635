// The places of the map: what designers wrote fits together, and each opens when it should.

#include <gmock/gmock.h>

#include "engine/content/Texts.h"
#include "engine/data/JsonText.h"
#include "engine/interface/Grid.h"
#include "engine/interface/Skin.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/RuredItem.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/lures/LureRewardManager.h"
#include "game/exploration/lures/LuresManager.h"
#include "game/exploration/lures/PlayerLures.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// All that cats can find, place by place, to be looked at side by side.
const PanelPicture mapFinds("Finds of the map", [] {
    engine::Templates::Make("managers/SpriteManager");
    engine::Templates::Make("managers/RuredManager");
    const auto& map = *engine::Templates::Make("managers/LocationManager").Get<LocationManager>();
    engine::SceneObject& screen = engine::SceneObject::Create("Screen");
    screen.Add<engine::Canvas>();
    engine::SceneObject& sheet = engine::SceneObject::Create("Sheet", &screen);
    sheet.Add<engine::Grid>().SetCell({136, 136});
    const engine::Theme& theme = engine::Engine::Current().interface.Look();
    size_t shown = 0;
    // Works for cats, furniture and hats alike, as their lists hold entries with an item. The
    // count of tiles runs on from list to list, so the colours continue across places.
    const auto show = [&](const auto& finds, auto pathOf) {
        for (const auto& find : finds) {
            engine::SceneObject& tile = engine::SceneObject::Create("Tile", &sheet);
            engine::Skin& skin = tile.Add<engine::Skin>();
            skin.SetLook("Cell");
            skin.SetColors(theme.TileColors(shown++));
            tile.Add<engine::Image>().Show(SpriteManager::GetResourceSprite(pathOf(*find.item)));
        }
    };
    const auto picture = [](const auto& item) { return item.GetSpriteResourcePath(true); };
    for (const LocationItem* place : map.LocationsWithoutMysteryIslandAreas()) {
        show(place->LocationKitties(), picture);
        show(place->LocationFurniture(), picture);
        show(place->LocationHats(), picture);
    }
});

}  // namespace

// Checks the places of the map as the game's own data describe them, then the rules for opening,
// locking, trip lengths and fish. The tests that ask LocationManager enter the home first; the one
// about the share of fish builds its place from JSON and needs no home. Names turns places into
// ids in the order given, and SetLevel writes the player's level directly, so a test can cross a
// threshold at once. Loading the Home scene again, followed by a few frames, shows what outlasts a
// reload.
class LocationsTest : public HouseFixture {
protected:
    static LocationManager& Map() { return *LocationManager::Instance(); }
    static std::vector<std::string> Names(const LocationManager::Places& places) {
        std::vector<std::string> names;
        for (const LocationItem* place : places) names.push_back(place->Id());
        return names;
    }
    static void SetLevel(int level) { PlayerLevel::Instance()->Level() = level; }
};

TEST_F(LocationsTest, EachPlaceHasItsOwnCatsThingsFishAndPeople) {
    EnterHome();
    const LocationManager::Places places = Map().LocationsWithoutMysteryIslandAreas();
    ASSERT_FALSE(places.empty());
    EXPECT_EQ(places[0]->Id(), "Waverly Park");
    std::set<std::string> finds;
    std::set<std::array<int, 3>> recipes;
    const int mostFish = PlayerDataManager::Instance().lures.maxLimit;
    for (const LocationItem* place : places) {
        SCOPED_TRACE(place->Id());
        EXPECT_TRUE(Translation::Has(place->NameTerm()));
        for (const auto& cat : place->LocationKitties()) {
            // One set serves the cats, furniture and hats of these places, so insert fails as soon
            // as an id turns up twice.
            EXPECT_TRUE(finds.insert(cat.item->CatId()).second) << cat.item->CatId();
            EXPECT_EQ(Map().FindLocationForRareCat(cat.item->Attributes().get()), place);
        }
        // A place without furniture passes; otherwise at least one piece needs a chance above
        // furnitureMediumFindChance.
        bool hasCommonPiece = place->LocationFurniture().empty();
        for (const auto& piece : place->LocationFurniture()) {
            EXPECT_TRUE(piece.item->IsFindable() && finds.insert(piece.item->ItemId()).second) << piece.item->ItemId();
            EXPECT_EQ(piece.item->Location(), place->Id());
            hasCommonPiece |= piece.Chance > PlayerDataManager::Instance().exploration.furnitureMediumFindChance;
        }
        EXPECT_TRUE(hasCommonPiece);
        for (const auto& hat : place->LocationHats())
            EXPECT_TRUE(hat.item->ExplorationReward() && finds.insert(hat.item->ItemId()).second) << hat.item->ItemId();
        const LocationItem::LureCombo& fish = place->LocationLureCombo();
        EXPECT_TRUE(recipes.insert({fish.salmon, fish.tuna, fish.mackerel}).second);
        EXPECT_GT(fish.TotalLures(), 0);
        EXPECT_LE(std::max({fish.salmon, fish.tuna, fish.mackerel}), mostFish);
    }
    // Checks both directions: a hat meant for exploration lies in some place, and one that is not
    // lies in none.
    for (const ShopHatItem* hat : ShopCatalogue::Hats())
        EXPECT_EQ(finds.contains(hat->ItemId()), hat->ExplorationReward()) << hat->ItemId();
    // The two sides below have to differ, so a findable piece is either in a place or kept for a
    // story, not both and not neither.
    for (const ShopFurnitureItem* item : ShopCatalogue::Furniture())
        if (item->IsFindable())  // in one place, or at the end of a story
            EXPECT_NE(finds.contains(item->ItemId()), item->StoryQuestFindable()) << item->ItemNameAsUniqueID();
    for (const LocationItem* area : Map().IslandLocations()) EXPECT_TRUE(Translation::Has(area->NameTerm()));
    EXPECT_THAT(engine::Texts::Missing(), IsEmpty());
    EXPECT_EQ(LuresManager::LureChances().size(), static_cast<size_t>(mostFish) + 1);
    EXPECT_EQ(CharacterManager::GetCharacterWithLocationID("Nowhere")->ID(), "Helena Winthrop");
}

TEST_F(LocationsTest, PlacesOpenWithTheLevelAndEachResidentOfALaterOneIsNew) {
    EnterHome();
    LocationManager::Places withoutLevel = Map().LocationsWithoutMysteryIslandAreas();
    // Level 0 means open from the start. An empty result compares unequal to 0, so a place for
    // which no level is known would be dropped here as well.
    std::erase_if(withoutLevel, [](const LocationItem* place) { return Map().GetUnlockedLevel(place) != 0; });
    const std::vector<std::string> open = Names(withoutLevel);
    EXPECT_EQ(open.front(), "Waverly Park");
    EXPECT_EQ(Map().IntroducedLocations(), open);
    for (const std::string& id : open)  // or the first fish would be of no use there
        EXPECT_GT(Map().GetLocationWithName(id)->LocationLureCombo().salmon, 0) << id;
    const LocationItem* mill = Map().GetLocationWithName("Catnip Mill");
    EXPECT_EQ(Map().GetUnlockedLevel(mill), 6);
    EXPECT_FALSE(Map().IsLocationAvailable(mill));
    SetLevel(6);
    EXPECT_TRUE(Map().IsLocationAvailable(mill));
    EXPECT_EQ(Map().GetUnlockedLevel(Map().GetLocationWithName("Mount Meow")), 5);
    EXPECT_EQ(Map().GetUnlockedLevel(nullptr), std::nullopt);
    EXPECT_FALSE(Map().GetLocationWithName("") || Map().GetLocationWithName("Mars"));

    engine.scenes.Load("Home");
    Frame(3);
    EXPECT_EQ(Map().IntroducedLocations(), open) << "who opens the mill still has to meet the miller";
}

TEST_F(LocationsTest, AreasOfTheIslandAreLockedOneByOne) {
    CVIAPManager::SetItemPurchased("chestSlot2");
    EnterHome();
    EXPECT_THAT(Map().LockedLocations(), ElementsAre("Treasure Trail"));
    const LocationItem* meow = Map().GetLocationWithName("Mount Meow");
    // Two locks and one unlock leave the area locked, so a single unlock doesn't undo both. After
    // the reload it is listed once all the same.
    for (const bool lock : {true, true, false}) Map().SetIslandLockState("Mount Meow", lock);
    EXPECT_TRUE(Map().IsLocationLocked(meow));
    // A place outside the island, an empty name and an unknown one are ignored; none of them may
    // turn up in the list below.
    for (const char* place : {"Downtown", "", "Mars"}) Map().SetIslandLockState(place, true);
    engine.scenes.Load("Home");
    Frame(3);
    EXPECT_THAT(Map().LockedLocations(), ElementsAre("Treasure Trail", "Mount Meow"));
}

TEST_F(LocationsTest, TripsBecomeLongerWithThePlayersLevel) {
    EnterHome();
    const auto range = [](const LocationItem& place) {
        int shortest = std::numeric_limits<int>::max(), longest = 0;
        // With 4000 draws, the 270 values from 270 to 539 are as good as certain to include both
        // ends, which allows the exact comparison at level 9.
        for (int i = 0; i < 4000; ++i) {
            const int time = place.GetRandomVisitTime();
            shortest = std::min(shortest, time);
            longest = std::max(longest, time);
        }
        return std::pair(shortest, longest);
    };
    SetLevel(9);
    EXPECT_EQ(range(*Map().Locations()[0]), std::pair(270, 539));
    SetLevel(10);
    for (const LocationItem* place : Map().LocationsWithoutMysteryIslandAreas()) {
        const auto [shortest, longest] = range(*place);
        // Here about 17,400 lengths are possible, and 4000 draws would hit the very shortest in
        // about one run of five. A margin of 100 at both ends is practically certain to be met.
        EXPECT_TRUE(shortest >= 600 && shortest < 700 && longest > 17'900 && longest < 18'000) << place->Id();
    }
    EXPECT_EQ(range(*Map().GetLocationWithName("Shell Beach")), std::pair(10, 19));
}

TEST_F(LocationsTest, ThePlaceLikesItsOwnFishAndNoMoreThanEnough) {
    const auto place = engine::ReadJson<LocationItem>(R"({"locationLureCombo": {"salmon": 2, "mackerel": 4}})");
    // The share is taken for each kind the place likes and then averaged: 1 of 2 salmon is 0.5, 4
    // of 4 mackerel is 1, which makes 0.75. The five tuna neither help nor harm.
    EXPECT_FLOAT_EQ(place.CalculateChance({.salmon = 1, .tuna = 5, .mackerel = 4}), 0.75f);
    EXPECT_FLOAT_EQ(place.CalculateChance({.tuna = 5}), 0);
    // An empty recipe has no kinds to average over; the answer has to be 0 and not the result of a
    // division by zero.
    EXPECT_FLOAT_EQ(LocationItem().CalculateChance({.salmon = 5}), 0) << "a place that likes none";
    // The steps are not simply twelve times the chance: 0.07 gives 0.84 and lands on 0, 0.4 gives
    // 4.8 and lands on 5. The chance goes through SetLuresChanceModifier first, and the step is
    // worked out from what the record then returns.
    const std::pair<float, int> steps[] = {{0, 0},    {0.07f, 0}, {0.15f, 1},   {0.4f, 5},
                                           {0.5f, 6}, {0.8f, 10}, {0.875f, 10}, {1, 12}};
    for (const auto& [chance, step] : steps) {
        CustomRuredAttributes cat;
        cat.SetLuresChanceModifier(chance);
        EXPECT_EQ(LureRewardManager::CalculateChanceIndex(cat.LuresChanceModifier()), step) << chance;
    }
}

TEST_F(LocationsTest, RemembersTheFishOfEachPlace) {
    EnterHome();
    PlayerLures& lures = *PlayerLures::Instance();
    lures.UpdateLure({.location = "Downtown", .salmon = 1, .tuna = 2, .mackerel = 3, .candy = 12});
    lures.UpdateLure({.location = "Mars", .salmon = 1});
    // Reads the saved collection again, so the checks below see what was stored. There is no entry
    // for a name the map doesn't know.
    lures.LoadLures();
    EXPECT_EQ(lures.GetLure("Downtown")->mackerel, 3);
    EXPECT_EQ(lures.GetLure("Mars"), nullptr);

    // A save that knows one place. Loading adds an entry for an area of the island that is missing
    // from it, but none for an ordinary place such as Waverly Park.
    JsonHelper::SaveCVNetJson("PlayerLures_Collection", std::vector<Lures>{{.location = "Downtown"}});
    lures.LoadLures();
    EXPECT_TRUE(lures.GetLure("Shell Beach")) << "a new area of the island";
    EXPECT_FALSE(lures.GetLure("Waverly Park"));
}

}  // namespace game
