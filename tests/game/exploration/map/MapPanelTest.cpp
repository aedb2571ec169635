// The map: which places are open, what their cards tell, and how a cat that is away comes home early.

#include "game/exploration/map/MapPanel.h"

#include <gmock/gmock.h>

#include "engine/interface/Slider.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/LevelBar.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapButton.h"
#include "game/exploration/map/MapFinds.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPictures.h"
#include "game/exploration/map/MapScenery.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/quests/list/QuestFind.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Plays the map from outside, as a finger, a story or another panel would, and checks what is then
// shown, opened or paid. Most tests set a level, open the map, tap a place for its card and let
// simulated time run with Wait before they look, since panels and cards come and go over several
// frames. Places, cards, cats and money are held by shared managers, so steps within a test build
// on each other and their order matters. Closing the map is itself such a step: it ends the
// newness of places seen open.
class MapPanelTest : public HouseFixture {
protected:
    MapPanelTest() { EnterHome(); }

    static PanelManager& Panels() { return *PanelManager::Instance(); }
    static MapPanel& Map() { return *Panels().GetPanel<MapPanel>(); }
    static MapManager& Manager() { return *MapManager::Instance(); }
    static const LocationItem* Item(const char* name) { return LocationManager::Instance()->GetLocationWithName(name); }
    // Goes from the name to the LocationItem and from there to its spot on the map. Both results
    // are used unchecked, so the name must be spelled as in the location data.
    static MapLocation& Place(const char* name) { return *Manager().GetMapLocationFromLocationItem(Item(name)); }
    static MapZoomedView& Card() { return *Manager().ZoomedLocation(); }
    static bool Pulses(const char* name) { return Place(name).LocationButton()->Pulsing(); }

    // A missing object and a hidden one both give an empty text. So comparing with "" proves that
    // nothing is shown, and comparing with words proves that the label is visible as well. If
    // several objects end with the path, the first one counts.
    static std::string Text(const SceneObject& above, const char* path) {
        const std::vector<SceneObject*> found = above.FindByEnd(path);
        return found.empty() || !found.front()->ActiveInHierarchy() ? "" : found.front()->Get<Label>()->Text();
    }

    // The level is set before the map is shown, so that the places open by it. Calling this
    // without a number puts the player back to level 1, even if an earlier step raised it.
    void OpenMap(int level = 1) {
        PlayerLevel::Instance()->Level() = level;
        Map().Show();
        Wait(0.5);
    }
    // Uses the handler of a tap, so the place may refuse: a closed area of the island or a locked
    // story leaves the card shut. Tests that expect this look at CurrentLocation afterwards.
    void OpenCard(const char* name) {
        Place(name).OnTap();
        Wait(0.4);
    }
    // This is the map's own way out. Hiding the panel through PanelManager is a different case,
    // and some tests depend on the difference: only this way leads back to the shop.
    void CloseMap() {
        Map().CloseMap();
        Wait(0.5);
    }

    // The template is chosen by the size of the collection, modulo 5, so cats sent one after
    // another differ: with five cats at home the next is R0010, with six R0011. The cat must join
    // the collection before its trip begins. The trip is started directly, without the choice of
    // cats or the packing of lures.
    static CatRecord SendCat(const char* place, float minutes) {
        static constexpr const char* cats[] = {"R0010", "R0011", "R0012", "R0013", "R0014"};
        const char* id = cats[PlayerKitties::Instance()->CatCollection().size() % std::size(cats)];
        const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(
            CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredItem(id)->Attributes()));
        cat->roomNumber = "R01";
        ExplorationManager::Instance()->AddExploringCat(cat, *Item(place), minutes);
        return cat;
    }
    // Needs an open card that shows at least one cat, as the first icon is used unchecked.
    static int Rush() { return Card().GetFirstIcon()->RushGemRequirement(); }

    // What somebody says, until it is answered.
    static DialoguePanel& Dialogue() { return *Panels().GetPanel<DialoguePanel>(); }
    static bool SomebodySpeaks() { return Dialogue().Object().ActiveInHierarchy(); }
    void Answer() {
        Dialogue().CloseDialogue();
        Wait(0.5);
    }
};

TEST_F(MapPanelTest, PlacesOpenWithTheLevelAndAreNewUntilTheMapCloses) {
    OpenMap(5);
    EXPECT_EQ(Manager().IndexOf(Item("Waverly Park")), 0);
    EXPECT_EQ(Manager().MapLocations().size(), LocationManager::Instance()->Locations().size());
    // Level 5 is one short of what Catnip Mill asks for, so that place is checked on both sides of
    // its limit: closed and still at 5, open and pulsing at 6.
    for (const char* open : {"Waverly Park", "Downtown", "Mlem Oasis", "Paw Paw Temple", "High Perch"}) {
        EXPECT_TRUE(Place(open).IsUnlocked()) << open;
        EXPECT_EQ(Text(Place(open).Object(), "Name"), Item(open)->NameText());
        EXPECT_TRUE(Pulses(open)) << open;
    }
    EXPECT_FALSE(Place("Catnip Mill").IsUnlocked() || Pulses("Catnip Mill"));
    EXPECT_THAT(Text(Place("Catnip Mill").Object(), "LevelTag"), testing::HasSubstr("<sprite name=\"Star\">6"));

    // Asks about a rectangle as large as the screen, so the map must cover all of it.
    EXPECT_TRUE(engine.interface.HidesWorld({0, engine.screen.width, engine.screen.height}));
    Map().OnBackPressed();
    Wait(0.5);
    EXPECT_TRUE(Map().Object().ActiveInHierarchy()) << "the back key leaves the map open";
    // This close ends the newness of the places open at level 5. When the map opens again at level
    // 6, Downtown is quiet and only what has opened since may call.
    CloseMap();
    OpenMap(6);
    EXPECT_FALSE(Pulses("Downtown"));
    EXPECT_TRUE(Pulses("Catnip Mill"));
    EXPECT_TRUE(PartOf(Place("Catnip Mill").Object(), "LightRays").ActiveSelf());
    EXPECT_FALSE(PartOf(Place("Downtown").Object(), "LightRays").ActiveSelf());
}

// Hides a map that was never shown. The work done on closing must not run then: it would bring
// back the drawer, forget the chosen cat or use up the newness of places nobody has looked at.
TEST_F(MapPanelTest, PuttingAwayWhatNobodyHasOpenedChangesNothing) {
    CatRecord chosen = PlayerKitties::Instance()->Dive();
    Manager().SetCurrentExplorerRured(chosen);
    auto& hud = *Panels().GetPanel<HUDPanel>();
    // Puts the drawer away first, so that the check below notices if hiding the map brings it
    // back.
    hud.ShowRuredVisitTimer(false);
    Panels().HidePanel<MapPanel>();
    Wait(0.5);
    EXPECT_FALSE(hud.SlidingDrawer()->ActiveSelf()) << "it covers the house in which a room is chosen";
    EXPECT_EQ(Manager().CurrentExplorerRured(), chosen);
    OpenMap();
    EXPECT_TRUE(Pulses("Waverly Park")) << "it isn't new any more";
}

TEST_F(MapPanelTest, VisitorsStayAwayWhileARoomIsChosen) {
    const SceneObject& drawer = *Panels().GetPanel<HUDPanel>()->SlidingDrawer();
    auto& question = *Panels().GetPanel<RoomSelectorPanel>();
    OpenMap();
    Panels().HidePanel<MapPanel>();
    // Follows the hiding at once, without a wait, so that the map is still closing when the
    // question begins.
    question.Configure(RoomSelectorPanel::For::Cat);
    // Looks after each single frame, because a drawer that flashes up for one frame would be
    // missed by one look at the end. ASSERT stops at the first bad frame and tells its number.
    for (int frame = 0; frame < 60; ++frame) {
        Frame();
        ASSERT_FALSE(drawer.ActiveSelf()) << "after " << frame << " frames";
    }
    question.Hide();
    Wait(0.5);
    EXPECT_TRUE(drawer.ActiveSelf());
}

TEST_F(MapPanelTest, WhoLivesAtANewPlaceSpeaksOnce) {
    // Level 6 opens Catnip Mill, the place with an introduction, and also Waverly Park, which has
    // none.
    OpenMap(6);
    OpenCard("Waverly Park");
    EXPECT_FALSE(SomebodySpeaks()) << "the first places need no introduction";
    Card().ClosePanel();
    Wait(0.4);
    OpenCard("Catnip Mill");
    ASSERT_TRUE(SomebodySpeaks());
    Answer();
    Card().ClosePanel();
    Wait(0.4);
    OpenCard("Catnip Mill");
    EXPECT_FALSE(SomebodySpeaks());

    // Entering the home again shows that the introduction is remembered beyond the panels that
    // gave it.
    EnterHome();  // as after a restart
    OpenMap(6);
    OpenCard("Catnip Mill");
    EXPECT_FALSE(SomebodySpeaks());
}

TEST_F(MapPanelTest, ACardTellsWhatCanBeFoundAndWhetherCatsMayGo) {
    OpenMap(10);
    const LocationItem& park = *Item("Waverly Park");
    const std::string cat = park.LocationKitties()[0].item->CatId();
    // The player gets one of the park's own cats, which makes the count of rare cats 1 while
    // furniture and hats stay at 0.
    PlayerKitties::Instance()->AddRuredToCollection(RuredManager::Instance()->GetRuredItem(cat), false, "");
    OpenCard("Waverly Park");
    const SceneObject& card = Card().Object();
    EXPECT_EQ(Text(card, "Frame/Title"), "Waverly Park");
    // Builds the expected heading. One found of four gives "Rare cats <size=-10>(1/4)</size>", and
    // a kind the place doesn't have gives no heading at all, which Text reports as "".
    const auto title = [](const char* kind, int found, size_t all) {
        return all == 0 ? "" : Format("{0} <size=-10>({1}/{2})</size>", kind, found, static_cast<int>(all));
    };
    EXPECT_EQ(Text(card, "RareCats/Title"), title("Rare cats", 1, park.LocationKitties().size()));
    EXPECT_EQ(Text(card, "Furniture/Title"), title("Furniture", 0, park.LocationFurniture().size()));
    EXPECT_EQ(Text(card, "Hats/Title"), title("Hats", 0, park.LocationHats().size()));
    EXPECT_TRUE(PartOf(card, "VisitButton").ActiveSelf());

    Card().ClosePanel();
    Wait(0.4);
    // A closed card is hidden and has also let go of its place. Other tests rely on this and take
    // an empty CurrentLocation as the sign of a closed card.
    EXPECT_FALSE(card.ActiveSelf() || Card().CurrentLocation());
    // Level 10 is below the 45 of Castle Purr. The card opens nevertheless, with the needed level
    // in place of the button.
    OpenCard("Castle Purr");
    EXPECT_THAT(Text(card, "LevelLockedIndicator"), testing::HasSubstr("<sprite name=\"Star\">45"));
    EXPECT_FALSE(PartOf(card, "VisitButton").ActiveSelf());

    Card().ClosePanel();
    Wait(0.4);
    // Three cats fill Downtown. They leave while the map is open and without its help, so the
    // place is configured again before its card is opened.
    for (int i = 0; i < 3; ++i) SendCat("Downtown", 60);
    Place("Downtown").ConfigureLocation();
    OpenCard("Downtown");
    EXPECT_EQ(Text(card, "LocationFullText"), "No room for more cats");
    EXPECT_FALSE(PartOf(card, "VisitButton").ActiveSelf());
}

TEST_F(MapPanelTest, GemsBringACatHome) {
    struct Case {
        float minutes;
        int price;
    };
    int asked = 0;
    // Adds 1 for a request for gems and 0 for other currencies.
    onCannotAfford->Add([&](ShopItemCost::CostTypes currency) { asked += currency == ShopItemCost::CostTypes::Gem; });
    for (const Case& trip : {Case{40, 6}, {119, 12}}) {
        const CatRecord cat = SendCat("High Perch", trip.minutes);
        OpenMap(10);
        OpenCard("High Perch");
        EXPECT_EQ(Rush(), trip.price);

        // One gem short: the tap must ask for gems once, take none and leave the cat on its trip.
        PlayerCurrency::Instance()->Gems() = trip.price - 1;
        Card().GetFirstIcon()->OnRush();
        Wait(0.3);
        // Reads the count and sets it back to 0, so that the second trip is counted on its own. A
        // request caused by the double tap of the first trip would show up here as a 2.
        EXPECT_EQ(std::exchange(asked, 0), 1);
        EXPECT_TRUE(cat->exploring);
        EXPECT_EQ(PlayerCurrency::Instance()->Gems(), trip.price - 1);

        PlayerCurrency::Instance()->Gems() = trip.price;
        // The player now has the exact price. The second tap comes in the same frame, while the
        // card still has its icon, and must neither pay nor fail.
        Card().GetFirstIcon()->OnRush();
        Card().GetFirstIcon()->OnRush();  // a finger that taps twice pays once
        Wait(0.5);
        EXPECT_FALSE(cat->exploring);
        EXPECT_EQ(PlayerCurrency::Instance()->Gems(), 0);
        EXPECT_FALSE(Card().CurrentLocation());
        CloseMap();
    }
}

TEST_F(MapPanelTest, OnTheOpenMapACatComesHomeWhenItsTimeIsUp) {
    explorationFeatures->showFinds = nullptr;  // they would cover the map
    const CatRecord cat = SendCat("Downtown", 1);
    OpenMap(10);
    EXPECT_EQ(Place("Downtown").RuredIcon()->Rured(), cat);
    // Two seconds more than the trip of one minute. Nobody taps: the open map itself has to notice
    // that the time is up.
    Wait(62);
    EXPECT_FALSE(cat->exploring);
    // The cat's record changes first and its icon leaves the place a little later, hence the
    // second wait.
    Wait(1.5);
    EXPECT_FALSE(Place("Downtown").RuredIcon()->Object().ActiveSelf());
}

TEST_F(MapPanelTest, TheCardStaysOpenWhileSomethingCoversTheMap) {
    OpenMap(10);
    OpenCard("Mlem Oasis");
    Panels().ShowPanel("MyStuffPanel");
    Wait(0.5);
    EXPECT_FALSE(Map().Object().ActiveInHierarchy());
    EXPECT_EQ(Card().CurrentLocation(), &Place("Mlem Oasis"));
    // The cat leaves while the map is covered, so the card has to be filled anew when it comes
    // back into sight.
    const CatRecord cat = SendCat("Mlem Oasis", 30);
    Panels().HidePanel("MyStuffPanel");
    Wait(0.6);
    EXPECT_TRUE(Card().Object().ActiveInHierarchy());
    ASSERT_TRUE(Card().GetFirstIcon()) << "it shows who left meanwhile";
    EXPECT_EQ(Card().GetFirstIcon()->Rured(), cat);

    // What covers the map may lead to another place.
    Panels().ShowPanel("MyStuffPanel");
    Wait(0.5);
    // The request comes while the map is still covered and must replace the place the card would
    // otherwise return to.
    MapManager::ShowMap(Item("Downtown"));
    Panels().HidePanel("MyStuffPanel");
    Wait(0.6);
    EXPECT_EQ(Card().CurrentLocation(), &Place("Downtown"));

    // Closing differs from being covered: the card lets go of its place, and the next opening
    // starts without it.
    CloseMap();
    EXPECT_FALSE(Card().CurrentLocation());
    OpenMap(10);
    EXPECT_FALSE(Card().Object().ActiveSelf());
}

TEST_F(MapPanelTest, WhoIsOnTheIslandIsFoundThere) {
    // The level is set by hand because the map is opened by QuestFind here and not by OpenMap.
    PlayerLevel::Instance()->Level() = 20;
    const CatRecord sailor = SendCat("Shell Beach", 30);
    // One call has to open the map, turn it to the island and open the card of the area where the
    // cat is.
    QuestFind::Of(sailor->catId)->Show();  // from the card of a wish
    Wait(0.6);
    EXPECT_TRUE(Map().IslandMap()->ActiveSelf());
    ASSERT_TRUE(Card().GetFirstIcon());
    EXPECT_EQ(Card().GetFirstIcon()->Rured(), sailor);
    // On the island a card counts chests, and the heading for rare cats is hidden.
    EXPECT_EQ(Text(Card().Object(), "Chests/Title"), "Chests");
    EXPECT_EQ(Text(Card().Object(), "RareCats/Title"), "");
    // A place in the town has to take the map back from the island before its card can be of use.
    MapManager::ShowMap(Item("Downtown"));
    Wait(0.5);
    EXPECT_FALSE(Map().IslandMap()->ActiveSelf());
    EXPECT_EQ(Card().CurrentLocation(), &Place("Downtown"));
    QuestFind::Of(sailor->catId)->Show();
    Wait(0.6);
    EXPECT_EQ(Card().CurrentLocation(), &Place("Shell Beach")) << "from the wishes beside the map";
}

TEST_F(MapPanelTest, OnlyItsOwnButtonLeadsBackToWhatHasLedToIt) {
    // A panel that counts as active but whose object is switched off is not in sight, so the
    // answer is the house then.
    const auto top = [] {
        const Panel* panel = Panels().GetActivePanel();
        return panel && panel->Object().ActiveSelf() ? panel->Object().name : "the house";
    };
    const auto openFromShop = [&] {
        Panels().ShowPanel("StorePanel");
        Wait(0.5);
        OpenMap(10);
    };
    openFromShop();
    CloseMap();
    EXPECT_EQ(top(), "StorePanel");
    OpenMap(10);
    // Put away from outside, the map must not bring the shop back, although the shop had led to
    // it.
    Panels().HidePanel<MapPanel>();
    Wait(0.5);
    EXPECT_EQ(top(), "the house");

    openFromShop();
    // The way to the armchair leads into the same shop the map was opened from. The shop has to
    // come up with the armchair's preview and not merely as the panel to return to.
    QuestFind::Of("00027a")->ShowWhereToGet();
    Wait(1);
    EXPECT_EQ(top(), "StorePanel") << "it is wanted for something else now";
    EXPECT_EQ(TextIn(Panels().GetPanel("StorePanel")->Object(), "PreviewTitle"), "Armchair");
    Panels().HidePanel("StorePanel");
    Wait(0.5);

    // Presents are the exception to the rule above. The order is present, shop, map; after the map
    // is hidden the shop is skipped, but the present comes back.
    for (const char* present : {"LevelUpPanel", "DailyRewardsPanel"}) {
        Panels().ShowPanel(present);
        Wait(0.5);
        openFromShop();
        Panels().HidePanel<MapPanel>();
        Wait(0.5);
        EXPECT_EQ(top(), present) << "nobody has collected it";
    }
}

// The round button lists who is away, or lets in who is back, whose finds nothing may cover.
TEST_F(MapPanelTest, TheFirstToComeHomeLooksOutOfAButton) {
    // The trips last 60 and 30 minutes, so the cat on the island is back first although the map
    // shows the town.
    SendCat("Downtown", 60);
    const CatRecord sailor = SendCat("Shell Beach", 30);  // whose place isn't in sight
    OpenMap(20);
    const SceneObject& button = PartOf(Map().Object(), "ReturningCatsButton");
    const SceneObject& badge = PartOf(Map().Object(), "CollectBadge");
    EXPECT_FALSE(badge.ActiveSelf());
    // While everybody is still away, the button opens the list.
    button.Get<MapButton>()->OnCollectExplorationRewards();
    Wait(0.5);
    ASSERT_TRUE(Panels().IsPanelActive<ReturningExplorationCatsPanel>());
    Panels().HidePanel<ReturningExplorationCatsPanel>();
    Wait(0.5);

    // After 31 minutes the trip of 30 is over and the one of 60 isn't, so exactly one cat waits to
    // be let in.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(31));
    Wait(0.1);
    EXPECT_TRUE(badge.ActiveSelf());
    // The same button now does something else: it ends the trip and brings up the finds, not the
    // list.
    button.Get<MapButton>()->OnCollectExplorationRewards();
    Wait(0.5);
    EXPECT_FALSE(sailor->exploring);
    EXPECT_TRUE(dynamic_cast<ExplorationPanel*>(Panels().GetActivePanel()));
}

// The list has nobody from the island.
TEST_F(MapPanelTest, TheFaceOfACatLeadsToThatCat) {
    const CatRecord sailor = SendCat("Shell Beach", 30), walker = SendCat("Downtown", 60);
    OpenMap(20);
    auto& button = *PartOf(Map().Object(), "ReturningCatsButton").Get<MapButton>();
    // The cat in the town is shown although the other one is back earlier.
    EXPECT_EQ(button.Rured(), walker);
    PlayerKitties::Instance()->RemoveCatFromCollection(walker, false);  // lent, as a wish beside the map asks for
    Frame();
    EXPECT_EQ(button.Rured(), sailor);
    // With only the sailor left the list would be empty, so the tap has to go straight to the card
    // of Shell Beach.
    button.OnCollectExplorationRewards();
    Wait(0.5);
    EXPECT_FALSE(Panels().IsPanelActive<ReturningExplorationCatsPanel>());
    EXPECT_EQ(Card().CurrentLocation(), &Place("Shell Beach"));
    PlayerKitties::Instance()->RemoveCatFromCollection(sailor, false);
    Frame();
    // With nobody away there is no face to show, and the button itself goes.
    EXPECT_FALSE(button.Object().ActiveSelf());
}

TEST_F(MapPanelTest, TheLevelsBarFillsHereAsInTheHouse) {
    OpenMap(9);
    Wait(1);
    const SceneObject& slider = PartOf(Map().Object(), "LevelSlider");
    PlayerLevel& level = *PlayerLevel::Instance();
    // Half of the points for the next level should fill half of the bar. The tolerance leaves room
    // for rounding and for the end of the movement.
    level.AddXP(level.PointsForNextLevel() / 2, PlayerLevel::XPSources::QuestReward);
    Wait(1);
    EXPECT_NEAR(slider.Get<Slider>()->Value(), 0.5, 0.01);
    // A press on the bar replaces its text by the exact progress.
    slider.GetInParents<LevelBar>()->OnPointerDown({});
    EXPECT_EQ(Text(slider, "Text"), level.ProgressText());
}

TEST_F(MapPanelTest, VisitAsksForCatsAndThenForFish) {
    Card().FtuMode = true;  // one for each trip
    OpenMap(10);
    OpenCard("Downtown");
    std::vector<std::string> asked;
    // Stands in for the packing of lures and notes the place and the first cat, such as "Downtown
    // S0000". Nothing further happens, so the card stays usable for the next step.
    mapFeatures->packLures = [&](const MapFeatures::Cats& cats, const LocationItem& place) {
        asked.push_back(place.Id() + " " + cats.front()->catId);
    };
    Card().VisitButtonPressed();
    Wait(0.5);
    EXPECT_TRUE(Panels().IsPanelActive<CatSelectionPanel>());
    EXPECT_TRUE(MapZoomedView::CatSelectValidation(PlayerKitties::Instance()->Dive()));
    // No value means that the choice was left without a cat, and then nothing may be packed.
    Card().OnCatSelectionMade(std::nullopt);
    EXPECT_THAT(asked, testing::IsEmpty());
    Card().OnCatSelectionMade(std::vector{PlayerKitties::Instance()->Dive()});
    EXPECT_THAT(asked, testing::ElementsAre("Downtown S0000"));
    Panels().HidePanel<CatSelectionPanel>();
    Wait(0.5);

    // Who was chosen in its own menu goes at once.
    asked.clear();
    CloseMap();
    // Opens the map with the cat already chosen. The visit button then skips the selection and
    // reaches the lures in the same call, so no wait is needed before the check.
    hudFeatures->showMapFor(PlayerKitties::Instance()->Dive());
    Wait(0.5);
    OpenCard("Downtown");
    Card().VisitButtonPressed();
    EXPECT_THAT(asked, testing::ElementsAre("Downtown S0000"));
}

TEST_F(MapPanelTest, EachReasonToPulseEndsAlone) {
    // Opening and closing once uses up the newness, which would otherwise make places pulse and
    // hide the two reasons tested here.
    OpenMap(10);
    CloseMap();
    Manager().SetCurrentExplorerRured(PlayerKitties::Instance()->Dive());
    OpenMap(10);
    EXPECT_TRUE(Pulses("Downtown"));
    EXPECT_FALSE(Pulses("Castle Purr"));
    // The second reason is added while the first still holds, and then the first is taken away.
    // Downtown must go on pulsing while High Perch, which had only the chosen cat as a reason,
    // stops.
    Map().ForceTapLocation(Item("Downtown"));
    Manager().SetCurrentExplorerRured(nullptr);
    Wait(0.2);
    EXPECT_TRUE(Pulses("Downtown"));
    EXPECT_FALSE(Pulses("High Perch"));
    Map().ReturnToNormal();
    Wait(0.2);
    EXPECT_FALSE(Pulses("Downtown"));
}

TEST_F(MapPanelTest, AChosenCatThatIsLentMeanwhileStaysAtHome) {
    PlayerKitties& player = *PlayerKitties::Instance();
    const CatRecord cat = player.CreateRured();
    cat->SetGeneratedOrUserDefinedName("Rudolph & Zazid Eriv");
    Manager().SetCurrentExplorerRured(cat);
    OpenMap();
    const SceneObject& cell = PartOf(Map().Object(), "VisitCatCell");
    EXPECT_TRUE(cell.ActiveSelf());
    EXPECT_GE(PartOf(cell, "CatName").Get<Box>()->Corners()[0].x, 0) << "a long name stays on the screen";
    // The checks follow without a frame in between, so the removal itself has to clear the choice
    // and hide the cell.
    player.RemoveCatFromCollection(cat, false);
    EXPECT_FALSE(Manager().CurrentExplorerRured());
    EXPECT_FALSE(cell.ActiveSelf());
}

TEST_F(MapPanelTest, WhoReadsACardIsShownTheButtonOnItAndNoPlaceBelow) {
    SendCat("Downtown", 20);
    OpenMap(10);
    // There may be no hand at all, which counts as not shown. Otherwise its target has to lie
    // somewhere below the given object.
    const auto shown = [](const SceneObject& below) {
        const TutorialHand* hand = PawManager::Instance()->PointingHand();
        return hand && hand->Target()->IsUnder(below);
    };
    OpenCard("Downtown");
    Map().SoftRush(Item("Downtown"));
    Wait(1);
    EXPECT_TRUE(shown(Card().GetFirstIcon()->Object()));
    // With the card gone, the hand has to move by itself from the icon to the place on the map.
    Card().ClosePanel();
    Wait(1);
    EXPECT_TRUE(shown(Place("Downtown").Object()));
    // The open card belongs to another place, so neither it nor the covered map has a button worth
    // pointing at, and the hand stays away.
    OpenCard("High Perch");
    Map().SoftRush(Item("Downtown"));
    Wait(1);
    EXPECT_FALSE(PawManager::Instance()->PointingHand());
}

TEST_F(MapPanelTest, TheStoryLeavesOneWayOpen) {
    OpenMap(10);
    const auto open = [](const char* name) { return Place(name).LocationButton()->Interactable(); };
    // The argument decides about the button of the island: false locks it together with the
    // places, true leaves it usable while the places stay locked.
    Map().LockAll(false);
    EXPECT_FALSE(open("Waverly Park") || open("Downtown") || Map().MysteryIslandButton()->Interactable());
    EXPECT_FALSE(Place("Downtown").RuredIcon()->Object().Get<RuredButton>()->Interactable()) << "it leads there, too";
    Map().LockAll(true);
    EXPECT_TRUE(Map().MysteryIslandButton()->Interactable());
    MapManager::ShowMap(Item("High Perch"));
    Wait(0.4);
    EXPECT_FALSE(Card().CurrentLocation()) << "its card couldn't be closed";
    // Opens exactly one place in the locked map. With nullptr, as further down, all open places
    // may be tapped, but the lock on closing a card remains.
    Map().ForceTapLocation(Item("Downtown"));
    EXPECT_TRUE(open("Downtown"));
    EXPECT_FALSE(open("Waverly Park"));
    Map().ForceTapLocation(nullptr);
    EXPECT_TRUE(open("Waverly Park"));
    OpenCard("Waverly Park");
    // The close is ignored until ReturnToNormal lifts the lock; the same call works after it.
    Card().ClosePanel();
    Wait(0.4);
    EXPECT_TRUE(Card().CurrentLocation()) << "a locked card stays";
    Map().ReturnToNormal();
    EXPECT_TRUE(open("Downtown"));
    Card().ClosePanel();
    Wait(0.4);
    EXPECT_FALSE(Card().CurrentLocation());

    // Before the introduction ends, a closed place only tells its level.
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    OpenCard("Castle Purr");
    EXPECT_FALSE(Card().CurrentLocation());
    EXPECT_THAT(Text(Map().Object(), "LockLevel"), testing::HasSubstr("45"));
    // The note with the level goes by itself, within two and a half seconds.
    Wait(2.5);
    EXPECT_EQ(Text(Map().Object(), "LockLevel"), "");
}

TEST_F(MapPanelTest, TheStoryLetsOneTripEndBeforeTheNext) {
    OpenMap(10);
    OpenCard("Downtown");
    // Asking for the lock is not enough: while no cat is away, the button keeps its usual words.
    Card().SetVisitButtonLocked(true);
    EXPECT_EQ(Text(Card().Object(), "VisitButton"), "Send a cat") << "nobody is away";
    // The cat goes to another place than the one on the card, as a trip anywhere holds up the next
    // one.
    SendCat("Waverly Park", 20);
    Card().SetVisitButtonLocked(true);
    EXPECT_THAT(Text(Card().Object(), "VisitButton"), testing::HasSubstr("One trip at a time"));
}

TEST_F(MapPanelTest, AfterAnAdvertThatFailedTheCardIsStillOpen) {
    const CatRecord cat = SendCat("Downtown", 20);
    OpenMap(10);
    OpenCard("Downtown");
    Card().GetFirstIcon()->OnWatch();  // there is nobody who could show one
    Wait(0.5);
    // The message has to be on top, since it is what the player answers next.
    auto* message = dynamic_cast<MessagePanel*>(Panels().GetActivePanel());
    ASSERT_TRUE(message);
    message->OnBackPressed();
    Wait(0.5);
    // Without an advert nothing was earned, so the trip goes on.
    EXPECT_TRUE(cat->exploring);
    EXPECT_TRUE(Card().Object().ActiveInHierarchy());
}

TEST_F(MapPanelTest, LeavingTellsWhoWaitsOnce) {
    OpenMap(10);
    int home = 0;
    // Added once, while the map is closed twice. A count of 1 shows that listeners are dropped
    // after they were told, so whoever wants to hear of the next close has to add itself again.
    Manager().returnToHouseDelegate.Add([&] { ++home; });
    CloseMap();
    OpenMap(10);
    CloseMap();
    EXPECT_EQ(home, 1);
}

TEST_F(MapPanelTest, TheIslandInTheMistOpensWithItsChests) {
    // Takes away the source of the chests and keeps it, to put it back below. At the same level 20
    // the island is then locked without it and open with it.
    const auto chests = std::exchange(mapFeatures->chestSlots, nullptr);
    OpenMap(20);
    EXPECT_FALSE(Map().MysteryIslandButton()->Interactable());
    EXPECT_TRUE(Map().IslandIsLocked()) << "no tap on a chest leads there either";
    CloseMap();
    mapFeatures->chestSlots = chests;
    OpenMap(20);
    EXPECT_TRUE(Map().MysteryIslandButton()->Interactable());
    EXPECT_FALSE(Map().IslandIsLocked());
    Map().OnMysteryIsland();
    Wait(0.3);
    EXPECT_TRUE(Place("Shell Beach").IsUnlocked());
    EXPECT_FALSE(Place("Mount Meow").IsUnlocked());
    // A closed area of the island opens no card at all, unlike a closed place in the town, whose
    // card can show the needed level.
    OpenCard("Mount Meow");
    EXPECT_FALSE(Card().CurrentLocation());
    OpenCard("Shell Beach");
    EXPECT_EQ(Card().CurrentLocation(), &Place("Shell Beach"));
}

TEST_F(MapPanelTest, WhatIsSeenGoesSlowly) {
    SendCat("Downtown", 30);
    OpenMap(20);
    OpenCard("Downtown");
    Card().ClosePanel();
    // Three frames lie well within the closing movement. The icons must not be cleared at its
    // start, or the cats would vanish from a card that is still visible.
    Frame(3);
    EXPECT_TRUE(Card().Object().ActiveInHierarchy() && Card().GetFirstIcon()) << "who is there goes with the card";
    Wait(0.4);
    EXPECT_FALSE(Card().GetFirstIcon());

    const auto seen = [] {
        return std::pair(Place("Downtown").Object().ActiveInHierarchy(),
                         Place("Shell Beach").Object().ActiveInHierarchy());
    };
    // Goes there and back. During the change both pictures are active; afterwards only one is, so
    // for the way to the island the pair ends as false, true.
    for (const bool island : {true, false}) {
        island ? Map().OnMysteryIsland() : Map().HideMysteryIsland();
        Frame(3);
        EXPECT_EQ(seen(), std::pair(true, true)) << "one comes over the other";
        Wait(0.4);
        EXPECT_EQ(seen(), std::pair(!island, island));
    }
}

TEST_F(MapPanelTest, AnAreaOfTheIslandCallsForNobodyUntilItsCatIsHome) {
    PlayerLevel::Instance()->Level() = 20;
    SendCat("Shell Beach", 1);
    // The cat is chosen anew in each round. Coconut Cove is open and empty and serves as a
    // control: if it didn't pulse, a quiet Shell Beach would prove nothing.
    const auto pulses = [&] {
        Map().ShowMysteryIsland();
        Manager().SetCurrentExplorerRured(PlayerKitties::Instance()->Dive());
        Wait(0.5);
        const bool calls = Pulses("Shell Beach");
        EXPECT_TRUE(Pulses("Coconut Cove"));
        CloseMap();
        return calls;
    };
    // The first round only uses up the newness of the areas, so its result is ignored.
    pulses();  // all are new
    EXPECT_FALSE(pulses());
    // Two minutes end the trip of one minute while the map is closed. The cat is back but hasn't
    // been let in, and its area still counts as taken.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(2));
    EXPECT_FALSE(pulses()) << "it waits at the door";
}

// Who comes home has opened the only chest there.
TEST_F(MapPanelTest, TheCardOfAnAreaClosesWithIt) {
    explorationFeatures->showFinds = nullptr;  // they would cover the map
    PlayerLevel::Instance()->Level() = 20;
    const auto offersVisit = [] { return PartOf(Card().Object(), "VisitButton").ActiveInHierarchy(); };
    // The trips end one after the other, at one, two and three minutes, so that each wait below
    // can be tied to one of them.
    SendCat("Shell Beach", 1);
    SendCat("Coconut Cove", 2);
    SendCat("Downtown", 3);
    Map().ShowMysteryIsland();
    Wait(0.5);
    OpenCard("Coconut Cove");
    // After about a minute only the trip to Shell Beach is over, and the card of Coconut Cove must
    // not react to it. The next wait passes the second minute and ends its own trip.
    Wait(62);
    EXPECT_EQ(Card().CurrentLocation(), &Place("Coconut Cove")) << "it was another one's area";
    Wait(60);
    EXPECT_FALSE(Card().CurrentLocation());

    // The trip ends while something covers the map.
    SendCat("Whispering Cave", 1);
    MapManager::ShowMap(Item("Whispering Cave"));
    Wait(0.5);
    Panels().ShowPanel("MyStuffPanel");
    // The trip of one minute runs out entirely behind the other panel, so the map has to catch up
    // when it is uncovered.
    Wait(65);
    Panels().HidePanel("MyStuffPanel");
    Wait(0.6);
    EXPECT_FALSE(offersVisit());

    // In the town there is always something to find.
    MapManager::ShowMap(Item("Downtown"));
    Wait(70);
    EXPECT_EQ(Card().CurrentLocation(), &Place("Downtown"));
    EXPECT_TRUE(offersVisit());
}

TEST_F(MapPanelTest, AnAreaOfTheIslandIsNewUntilItWasSeenOpen) {
    // Asking changes the answer, because closing the map marks the open areas as seen. That is why
    // the same question gives true first and false the second time.
    const auto isNew = [&](const char* area) {
        Map().ShowMysteryIsland();
        Wait(0.5);
        const bool pulses = Pulses(area);
        CloseMap();
        return pulses;
    };
    LocationManager& places = *LocationManager::Instance();
    PlayerLevel::Instance()->Level() = 20;
    EXPECT_TRUE(isNew("Shell Beach"));
    EXPECT_FALSE(isNew("Shell Beach"));
    places.SetIslandLockState("Shell Beach", true);
    EXPECT_FALSE(isNew("Shell Beach"));
    // The next round of chests begins while the map is open.
    Map().ShowMysteryIsland();
    Wait(0.5);
    // The areas are set back while the map still shows them. The next call of isNew closes this
    // open map, and neither a reopened nor a never opened area may count as new after that.
    RuredChestsManager::Instance()->ResetChests();
    EXPECT_FALSE(isNew("Shell Beach")) << "it closes after each visit";
    EXPECT_FALSE(isNew("Mount Meow")) << "it was never open";
    // Earlier looks at Mount Meow didn't use up its newness, since it was closed each time. It is
    // new at its first opening and only then.
    places.SetIslandLockState("Mount Meow", false);
    EXPECT_TRUE(isNew("Mount Meow"));
    EXPECT_FALSE(isNew("Mount Meow"));
}

TEST_F(MapPanelTest, ManyFindsLeaveTheirCountInSight) {
    OpenMap();
    OpenCard("Waverly Park");
    auto& cats = *PartOf(Card().Object(), "AllFinds/RareCats").Get<MapFinds>();
    // Three more finds widen the row, so that it presses against the heading with the count.
    for (int more = 0; more < 3; ++more) cats.Add({}, false);
    Frame();
    const FlatMatrix title = PartOf(cats.Object(), "Title").Get<Box>()->ToScreen();
    const Box& faces = *PartOf(cats.Object(), "Container").Get<Box>();
    // Compares two points on the screen: the origin of the row of faces has to lie to the right of
    // the far edge of the title.
    EXPECT_GT((faces.ToScreen() * Vector3(0, 0, 1)).x,
              (title * Vector3(PartOf(cats.Object(), "Title").Get<Box>()->Size(), 1)).x);
}

TEST_F(MapPanelTest, AnEventShowsWhatItLetsThePlayerFind) {
    const RuredItem* cat = RuredManager::Instance()->GetRuredItem("R0007");
    const auto furniture = Item("Downtown")->LocationFurniture();
    int offered = 0;
    bool wasTold = false;
    mapFeatures->showsEvent = [] { return true; };
    // Follows a variable of the test, so that the event can begin and end while the map is open.
    mapFeatures->leadsToEvent = [&] { return wasTold; };
    mapFeatures->offerEventCat = [&] { return ++offered > 0; };
    // One find is a cat without a place, the other a piece of furniture that is found in Downtown.
    // The two take different ways when they are tapped.
    mapFeatures->eventFinds = [&] {
        return std::vector<EventFind>{{.cat = cat}, {.furniture = furniture[0].item, .foundAt = Item("Downtown")}};
    };
    OpenMap(10);
    // The season's entry, and the button of its finds.
    const auto shown = [&] {
        // Configures the panel before it is read, so that the answers changed by the test are
        // taken up.
        Map().ConfigureEventsPanel();
        return std::pair(Map().EventsPanel()->ActiveSelf(), PartOf(Map().Object(), "EventFinds").ActiveSelf());
    };
    EXPECT_EQ(shown(), std::pair(true, false));
    wasTold = true;
    EXPECT_EQ(shown(), std::pair(true, true));
    const SceneObject& wishes = Panels().GetPanel("QuestPopupPanel")->Object();
    EXPECT_TRUE(wishes.ActiveSelf());
    Map().ToggleFindableItems();
    EXPECT_EQ(shown(), std::pair(false, false)) << "they would lie behind the finds";
    EXPECT_FALSE(wishes.ActiveSelf()) << "they would lie over the finds";
    // The cells come in the order of the finds: first the cat, then the furniture.
    const auto cells = PartOf(Map().Object(), "FindableItemsPanel").GetAllInChildren<MapFindableCell>();
    ASSERT_EQ(cells.size(), 2u);
    EXPECT_EQ(Text(Map().Object(), "EventCats/Title"), "Rare cats <size=-10>(0/1)</size>");
    // A cat without a place is offered by the event; the furniture opens the card of the place
    // where it is found.
    cells[0]->OnSelect();
    EXPECT_EQ(offered, 1);
    cells[1]->OnSelect();
    Wait(0.3);
    EXPECT_EQ(Card().CurrentLocation(), &Place("Downtown"));
    // The card now takes the place of the finds, and the entry, its button and the wishes still
    // have to stay out of its way.
    EXPECT_EQ(shown(), std::pair(false, false));
    EXPECT_FALSE(wishes.ActiveSelf());

    // The season ends while the player looks at its finds. They go softly.
    Card().ClosePanel();
    Wait(0.3);
    Map().ToggleFindableItems();
    Frame();
    // From here nobody calls the map: it has to notice the end by itself. Its cells must stay
    // until the panel has faded, or an empty frame would be seen.
    wasTold = false;
    Frame();
    const SceneObject& finds = PartOf(Map().Object(), "FindableItemsPanel");
    EXPECT_TRUE(finds.ActiveSelf());
    EXPECT_EQ(finds.GetAllInChildren<MapFindableCell>().size(), 2u);
    Wait(0.3);
    EXPECT_FALSE(finds.ActiveSelf());
    EXPECT_FALSE(PartOf(Map().Object(), "EventFinds").ActiveSelf());
    EXPECT_TRUE(wishes.ActiveSelf());
}

TEST_F(MapPanelTest, AStorysPageLiesOverTheWishesBesideTheMap) {
    storyQuestions->allTutorialGroupsCompleted = [] { return true; };
    OpenMap();
    // The place among the siblings decides what lies over what, a higher index being further in
    // front. The order to keep is map, wishes, page of the story.
    const auto place = [](const char* panel) { return Panels().GetPanel(panel)->Object().SiblingIndex(); };
    EXPECT_GT(place("QuestPopupPanel"), place("MapPanel"));
    EXPECT_GT(place("StoryOverviewPanel"), place("QuestPopupPanel"));
}

// The quests take the place of the map in the stack when it opens, and lie right above the HUD otherwise.
TEST(QuestsBesideTheMap, StayInSight) {
    struct QuestPopupPanel : Panel {};
    struct HUDPanel : Panel {};
    Engine engine;
    SceneObject& stack = Templates::MakeInactive("managers/PanelManager");
    // Something stands between the HUD and the quests, so "right above the HUD" isn't true from
    // the start and the last check needs a real move.
    for (const char* name : {"HUD", "Other", "Quests"}) SceneObject::Create(name, &stack);
    SceneObject &hud = *stack.Find("HUD"), &quests = *stack.Find("Quests");
    hud.Add<HUDPanel>();
    quests.Add<QuestPopupPanel>();
    const auto& map = Templates::Make("panels/MapPanel", &stack);
    // The stack is switched on only after its children and their panels are in place.
    stack.SetActive(true);

    HouseController::UpdateQuestPanelSiblingIndex(map.Get<Panel>(), true);
    EXPECT_GT(quests.SiblingIndex(), map.SiblingIndex());
    // Without a map the quests go back from the top to the spot directly after the HUD, before the
    // other panel.
    HouseController::UpdateQuestPanelSiblingIndex(nullptr, false);
    EXPECT_EQ(quests.SiblingIndex(), hud.SiblingIndex() + 1);
}

// Every place has its spot on one of the islands, and no two stand on each other.
TEST_F(MapPanelTest, EveryPlaceHasItsLandmark) {
    for (const LocationItem* place : LocationManager::Instance()->Locations()) {
        const char* island = LocationManager::IsIslandArea(place) ? "Isle" : "Town";
        const auto& places = MapPictures::SceneryOf(island).Look().places;
        // Stops here if the place has no spot, because the distances below look it up with at().
        ASSERT_TRUE(places.contains(place->Id())) << place->Id();
        // Only places on the same picture are compared, as the town and the island are never laid
        // out together. Spots have to be more than 100 apart.
        for (const auto& [name, other] : places)
            if (name != place->Id()) EXPECT_GT(glm::distance(other.at, places.at(place->Id()).at), 100) << name;
    }
}

// The card of his place would open, and the story keeps it open.
TEST_F(MapPanelTest, NobodyIsIntroducedWhileAStoryLeadsOverTheMap) {
    int introduced = 0;
    mapFeatures->introduceCat = [&](const RuredItem&) { ++introduced; };
    // Free play is granted throughout, so that it can't be the reason why nobody is introduced at
    // the first opening.
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return true; };
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "MysteryIsland");
    OpenMap();
    EXPECT_EQ(introduced, 0);
    CloseMap();
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "");
    OpenMap();
    EXPECT_GT(introduced, 0);
}

}  // namespace game
