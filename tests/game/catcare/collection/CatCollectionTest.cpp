// The player leafs through all cats: what is listed, what each cat's button says and does, and where the screen opens.

#include <gmock/gmock.h>

#include "engine/interface/InputField.h"
#include "engine/interface/Label.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/catcare/collection/CatOffer.h"
#include "game/catcare/collection/CollectionCell.h"
#include "game/catcare/collection/CollectionFeatures.h"
#include "game/catcare/collection/CollectionPanel.h"
#include "game/catcare/collection/CollectionTabButton.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/DataController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/MyStuffPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// The record as the catalogue keeps it, for cats that the player need not have. The id must exist,
// since the item is used unchecked.
CatRecord CatalogueRecord(std::string_view id) {
    return RuredManager::Instance()->GetRuredItem(id)->Attributes();
}

// Asked of the catalogue, so that the expected numbers follow it when rare cats are added.
size_t RareCats() {
    return RuredManager::Instance()->GetKittiesWithRarity(Rarity::Rare).size();
}

// The player gets a cat of the catalogue, which waits in the collection.
CatRecord GiveCatalogueCat(std::string_view id) {
    PlayerKitties& player = *PlayerKitties::Instance();
    player.AddRuredToCollection(RuredManager::Instance()->GetRuredItem(id), false, "");
    // Looked up again by its id, so that tests change the record which the player holds.
    return player.GetRured(id);
}

// A player with 18 common cats, who does all that cats do.
void MakeCatsToShow() {
    // Static, because portraits are still written and read after this function has returned; a
    // local folder would be gone by then.
    static const TemporaryFolder folder;
    Engine::Current().files = std::make_unique<DataFolder>(folder.Path());  // portraits are files
    for (const char* name : {"RuredManager", "RuredGenerator", "CatLevelManager", "HatManager", "PlayerKitties",
                             "TreatsManager", "PlayerTreats"})
        Templates::Make("managers/" + std::string(name));
    SceneObject::Create("CatPortraits").Add<CatPortraits>();
    PlayerCurrency::Instance()->Coins() = 5000;
    hudFeatures->challengeEnabled = [] { return true; };
    hudFeatures->showProfile = [](const CatRecord&) {};
    PlayerKitties& player = *PlayerKitties::Instance();
    for (int i = 0; i < 18; ++i) {
        CustomRuredAttributes& cat = *player.CreateRured();
        cat.owned = true;
        // Spreads the levels over 1 to 8: the first four cats get 1, 4, 7 and 2.
        cat.level = 1 + i * 3 % 8;
        cat.levelXP = i;
        // Every third cat has a room: 0, 3, 6 and so on. Number 3 is at the same time out
        // exploring.
        cat.placed = i % 3 == 0;
        cat.exploring = i == 3;
    }
    // One cat with all three factors, so that their marks can be seen together.
    player.CatCollection()[2]->coinMultiplier = 2;
    player.CatCollection()[2]->luckMultiplier = player.CatCollection()[2]->xpMultiplier = 3;
    GiveCatalogueCat("R0003")->placed = true;
}

// Takes a function instead of a record because the cats do not exist until MakeCatsToShow() has
// run.
void ShowCats(std::function<CatRecord()> which) {
    MakeCatsToShow();
    // Portraits are taken one after another.
    for (int i = 0; i < 40; ++i) Engine::Current().Frame(0.1);
    PanelOf<InventoryCatCollectionPanel>().ShowWithRured(which());
}

const PanelPicture commonCats("InventoryCatCollectionPanel",
                              [] { ShowCats([] { return PlayerKitties::Instance()->CatCollection()[1]; }); });
const PanelPicture spoiltCat("InventoryCatCollectionPanel, a cat with a treat", [] {
    ShowCats([] {
        // Number 3 is the cat that is placed and exploring, so the treat is seen together with
        // that.
        const CatRecord cat = PlayerKitties::Instance()->CatCollection()[3];
        cat->SetTreat("Cookie", 0);
        return cat;
    });
});
const PanelPicture rareCats("InventoryCatCollectionPanel, rare cats",
                            [] { ShowCats([] { return CatalogueRecord("R0001"); }); });
const PanelPicture lentCat("InventoryCatCollectionPanel, a cat on a quest", [] {
    ShowCats([] {
        PlayerKitties& player = *PlayerKitties::Instance();
        const CatRecord cat = player.CatCollection().back();
        while (player.CatCollection().size() > 8) player.RemoveCatFromCollection(player.CatCollection()[1], true);
        // A created cat joins the collection by itself. The lent one has to be taken out again
        // before it goes to the visiting quests, or it would stand in both lists.
        const CatRecord lent = player.CreateRured();
        player.RemoveCatFromCollection(lent, true);
        lent->owned = lent->placed = true;
        lent->SetGiveawayTime();
        player.KittiesOnVisitingQuests = {lent};
        return lent;
    });
});
const PanelPicture noCats("InventoryCatCollectionPanel, nobody", [] {
    MakeCatsToShow();
    // Empties the collection after the cats were made, so that the managers and features are there
    // but no cat is.
    PlayerKitties::Instance()->SetCatCollection({});
    PanelManager::Instance()->ShowPanel<InventoryCatCollectionPanel>();
});
// In the open book: first its register, then the cat itself.
void ChooseInBook(const CatRecord& cat) {
    // The cells belong to the open register, so the register is turned first and the cells are
    // gathered after that. A register that cannot be pressed is left as it is. If no cell has this
    // very record, nothing is chosen.
    const SceneObject& book = PanelManager::Instance()->GetPanel<CollectionPanel>()->Object();
    for (CollectionTabButton* tab : book.GetAllInChildren<CollectionTabButton>())
        if (tab->Rarity() == cat->rarity && tab->Interactable()) tab->OnClick();
    for (CollectionCell* cell : book.GetAllInChildren<CollectionCell>())
        if (cell->Attributes() == cat) cell->OnClick();
}
void ShowBook(std::function<CatRecord()> which) {
    MakeCatsToShow();
    // Replaced by a function that does nothing, so that no naming gets between the book and the
    // picture.
    rewardFeatures->nameCat = [](const CatRecord&, Action<>) {};
    PanelManager::Instance()->ShowPanel<CollectionPanel>();
    // Four seconds in steps of a tenth, for the portraits.
    for (int i = 0; i < 40; ++i) Engine::Current().Frame(0.1);
    ChooseInBook(which());
}
const PanelPicture commonBook("CollectionPanel",
                              [] { ShowBook([] { return PlayerKitties::Instance()->CatCollection()[1]; }); });
const PanelPicture rareBook("CollectionPanel, a missing cat",
                            [] { ShowBook([] { return CatalogueRecord("R0001"); }); });
const PanelPicture emptyBook("CollectionPanel, nobody", [] {
    MakeCatsToShow();
    PlayerKitties::Instance()->SetCatCollection({});
    PanelManager::Instance()->ShowPanel<CollectionPanel>();
});

}  // namespace

// A place for a cat costs 75 coins.
class CatCollectionTest : public HouseFixture {
protected:
    CatCollectionTest() {
        EnterHome();
        Player().RemoveCatFromCollection(PlayerKitties::DevErezuzuRizadizIdentifier);
        Wait(1);
        // The same price eight times over, so that it does not matter how many cats live in the
        // house already.
        ReadValue(Json(std::vector(8, 75)), PlayerDataManager::Instance().house.costOfAddingCats,
                  engine::Place("prices"));
        // The tests count down from here: a place for 75 leaves 425, one for 37 leaves 463.
        PlayerCurrency::Instance()->Coins() = 500;
        // Maps, sales and the coin shop leave a note in deeds instead of opening. A test can then
        // compare what happened, and in which order, as one string.
        rewardFeatures->showMapAt = [this](const std::string& place) { deeds += "map " + place; };
        collectionFeatures->sell = [this](std::string_view product, Action<> then) {
            deeds += product;
            // The sale succeeds at once, so whatever the offer does after a purchase follows
            // directly.
            then();
        };
        onCannotAfford->Add([this](ShopItemCost::CostTypes) { deeds += "coin shop"; });
    }

    static PlayerKitties& Player() { return *PlayerKitties::Instance(); }
    static InventoryCatCollectionPanel& Collection() { return PanelOf<InventoryCatCollectionPanel>(); }
    static SceneObject& Part(const std::string& path) { return PartOf(Collection().Object(), path); }
    static std::string Text(const std::string& path) { return Part(path).Get<Label>()->Text(); }
    // The cells of the open page in the order shown. Those that are switched off stay among the
    // children and are left out.
    static std::vector<SceneObject*> Cells() {
        std::vector<SceneObject*> cells = Part("Cells/Window/Content").Children();
        std::erase_if(cells, [](auto* cell) { return !cell->ActiveSelf(); });
        return cells;
    }
    // Looks at the open page alone: "none" may also mean that the chosen cat is on another one.
    static std::string Chosen() {
        for (const SceneObject* cell : Cells())
            if (cell->Get<Skin>()->State() == "selected") return cell->name;
        return "none";
    }
    // Without a cat the screen decides by itself where to open, which some tests are about.
    void Open(const CatRecord& cat = nullptr) {
        hudFeatures->showInventoryCatCollection(cat);
        Wait(0.5);
    }
    void Close() {
        Collection().Hide();
        Wait(0.5);
    }
    // The cat is common and waits in the collection without a room. Because it is owned, a place
    // for it costs half: 37 of 75.
    static CatRecord NewCat() {
        const CatRecord cat = Player().CreateRured();
        cat->owned = true;
        return cat;
    }
    // Adds as many as are lacking and removes none. It comes to an end because a new cat is common
    // and is counted at once.
    void FillCollection(int count) {
        while (Player().GetCollectionCount(Rarity::Common) < count) NewCat();
    }

    // What a press of the cat's button does.
    std::string Press(const CatOffer& offer) {
        // Emptied first, so that the answer tells of this press alone.
        deeds.clear();
        // Handed over as what to do when the screen should go. The comma appears if something else
        // was noted before, as in "catZarori, leaves".
        offer.Accept([this] { deeds += deeds.empty() ? "leaves" : ", leaves"; });
        Wait(0.7);
        // A room chooser is noted and then cancelled, so that the next offer starts from the house
        // again and no cat has moved.
        if (RoomChooser().IsSelecting()) {
            deeds += "chooses a room";
            RoomChooser().OnCancel();
            Wait(0.5);
        }
        return deeds;
    }

    std::string deeds;
};

// What a button says, and what it does.
struct OfferCase {
    // Names the case in the message of a failed check.
    const char* what;
    // Called when the turn of the case comes. Two cases share the cat P0002 in different states,
    // so records made beforehand would overwrite one another.
    std::function<CatRecord()> cat;
    // An empty press means that the button does nothing and cannot be accepted.
    const char *title, *press;
    CatOffer::Options options = {};
};

TEST_F(CatCollectionTest, EachCatHasOneThingToOffer) {
    const auto own = [](auto change) {
        const CatRecord cat = NewCat();
        change(*cat);
        return cat;
    };
    // Gives the same catalogue cat with or without a room. The room is emptied as well, so nothing
    // is left over from another case.
    const auto special = [](bool placed) {
        const CatRecord cat = GiveCatalogueCat("P0002");
        cat->placed = placed;
        cat->roomNumber = placed ? "R01" : "";
        return cat;
    };
    // The options that differ in the book of cats: the last two cases show the same cats as the
    // two above with other answers.
    const CatOffer::Options book{
        .sellsSeasonalPacks = false, .keepsEventCatsSecret = false, .knowsWhereStCatrickIs = false};
    // Prices come from the 75 coins of the fixture: the whole for a cat that is not owned yet, and
    // 37, half of it rounded down, for one that is. "map " with nothing behind it means that the
    // map opens without a certain place.
    const OfferCase cases[] = {
        {"no cat", [] { return CatRecord(); }, "View", ""},
        {"away", [&] { return own([](auto& cat) { cat.exploring = cat.placed = true, cat.location = "Wood"; }); },
         "Find", "map Wood"},
        {"special, waits", [&] { return special(false); }, "Add", "chooses a room"},
        {"special, at home", [&] { return special(true); }, "View", "leaves"},
        {"had a room", [&] { return own([](auto&) {}); }, "<sprite name=\"Coin\">37", "chooses a room"},
        {"kept", [&] { return own([](auto& cat) { cat.owned = false; }); }, "<sprite name=\"Coin\">75",
         "chooses a room"},
        {"at home", [] { return Player().Dive(); }, "View", "leaves"},
        {"for sale", [] { return CatalogueRecord("R0011"); }, "Buy", "catZarori, leaves"},
        {"limited, for sale", [] { return CatalogueRecord("LE005"); }, "Buy", "catRoza, leaves"},
        {"out of season", [] { return CatalogueRecord("P0001"); }, "Buy", ""},
        {"daily reward", [] { return CatalogueRecord("LE001"); }, "Day 14", ""},
        {"the next one", [] { return CatalogueRecord("LE002"); }, "Day 28", ""},
        {"hero", [] { return CatalogueRecord("S3000"); }, "View", ""},
        {"of an event", [] { return CatalogueRecord("UR004"); }, "View", "map "},
        {"St Catrick", [] { return CatalogueRecord("LE013"); }, "Explore", "map Castle Purr"},
        {"rare", [] { return CatalogueRecord("R0007"); }, "Explore", "map Waverly Park"},
        {"nowhere to be met", [] { return CatalogueRecord("R0004"); }, "Explore", "map "},
        {"of an event, in the book", [] { return CatalogueRecord("UR004"); }, "Explore", "map ", book},
        {"St Catrick, in the book", [] { return CatalogueRecord("LE013"); }, "Explore", "", book},
    };
    for (const OfferCase& each : cases) {
        const CatOffer offer(each.cat(), each.options);
        EXPECT_EQ(offer.Title(), each.title) << each.what;
        EXPECT_EQ(Press(offer), each.press) << each.what;
        // Ties both answers together: CanAccept() must be true exactly where a press has an
        // effect.
        EXPECT_EQ(offer.CanAccept(), *each.press != '\0') << each.what;
    }
}

TEST_F(CatCollectionTest, ASeasonChangesOffers) {
    *RuredManager::isSpecialEventOn = [] { return true; };
    // In season the cat that was not for sale before comes with a pack, unless the options rule
    // such packs out. The event cat UR004, which led to the map out of season, now leads nowhere.
    EXPECT_EQ(Press(CatOffer(CatalogueRecord("P0001"))), "halloweenPack, leaves");
    EXPECT_EQ(Press(CatOffer(CatalogueRecord("P0001"), {.sellsSeasonalPacks = false})), "");
    EXPECT_EQ(Press(CatOffer(CatalogueRecord("UR004"))), "");
    // While the special offer runs, R0011 is sold in its pack. Once the flag says that the offer
    // has been shown, the ordinary product is back.
    DataController::Instance()->specialCatZaroriOfferTargetDate.Begin();
    EXPECT_EQ(Press(CatOffer(CatalogueRecord("R0011"))), "coinsGemsSpecialPack2, leaves");
    DataController::Instance()->hasShownSpecialCatZaroriOffer = true;
    EXPECT_EQ(Press(CatOffer(CatalogueRecord("R0011"))), "catZarori, leaves");
}

TEST_F(CatCollectionTest, TheCatsOfASeasonAreNotListedBeforeTheyAreFound) {
    // UR004 is found, UR005 is not. The season may hide the second but not the first.
    GiveCatalogueCat("UR004");
    for (const bool isSeason : {false, true}) {
        *RuredManager::isSpecialEventOn = [=] { return isSeason; };
        std::set<std::string> listed;
        // Asks the collection type directly, so no screen has to be open.
        for (const CatRecord& cat : CollectionType().CatsOn({.picture = "", .rarity = Rarity::UltraRare}))
            listed.insert(cat->catId);
        EXPECT_TRUE(listed.contains("UR001") && listed.contains("UR004"));
        EXPECT_EQ(listed.contains("UR005"), !isSeason);
    }
}

TEST_F(CatCollectionTest, WhoIsShortOfCoinsSeesTheShopBeforeChoosingARoom) {
    // One coin short of the 37 that a place for an owned cat costs.
    PlayerCurrency::Instance()->Coins() = 36;
    const CatOffer offer(NewCat());
    // The answer holds no "chooses a room": the money is checked before the player has to decide
    // anything.
    EXPECT_EQ(Press(offer), "coin shop");
    EXPECT_TRUE(offer.CanAccept()) << "the shop has coins";
}

TEST_F(CatCollectionTest, ACatGoesFromTheCollectionToItsRoom) {
    std::vector<std::string> cues;
    // Both signals write into one list, since the move has to be told to the story and to the
    // quests.
    for (auto* given : {&*onStoryCue, &*onQuestCue}) given->Add([&](std::string_view cue) { cues.emplace_back(cue); });
    const CatRecord cat = NewCat();
    // Not owned, so the full 75 are due.
    cat->owned = false;
    Open(cat);
    EXPECT_EQ(Text("MainButton"), "<sprite name=\"Coin\">75");
    Collection().MainButtonPressed();
    Wait(1);
    ChooseRoom("R01");
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));
    // Paid when the room was chosen: 500 - 75.
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 425);
    EXPECT_FALSE(Collection().Object().ActiveSelf());
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured()->Attributes(), cat.get());
    // Asks for both cues in whatever order and allows others beside them.
    EXPECT_THAT(cues, testing::IsSupersetOf({"MovedCatIntoHouse", "AddCollectionCatToHouse"}));

    // Without an answer the collection is back, and nothing has changed.
    const CatRecord other = NewCat();
    Open(other);
    Collection().MainButtonPressed();
    Wait(1);
    EXPECT_FALSE(Collection().Object().ActiveSelf());
    // Goes back from the room chooser to the collection. The 37 coins for this cat must not have
    // been taken, because no room was chosen.
    RoomChooser().OnCollection();
    Wait(1);
    EXPECT_TRUE(Collection().Object().ActiveSelf());
    EXPECT_EQ(Chosen(), other->catId);
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 425);
}

TEST_F(CatCollectionTest, PagesAreAsManyAsTheGridNeeds) {
    // Eight cats fill a page exactly, and no empty second one may follow.
    FillCollection(8);
    Open();
    EXPECT_EQ(Text("CurrentPage"), "1 / 1");
    Close();
    const CatRecord lent = NewCat();
    // The lent cat leaves the collection and is kept with the visiting quests. It is still listed,
    // as the ninth, and so needs a second page.
    Player().RemoveCatFromCollection(lent, true);
    lent->placed = true;
    lent->SetGiveawayTime();
    Player().KittiesOnVisitingQuests = {lent};
    Open();
    EXPECT_EQ(Text("CurrentPage"), "1 / 2");
    Part("Pages").Get<ScrollViewPagination>()->OnNextPage();
    Frame(2);
    ASSERT_EQ(Cells().size(), 1u);
    // Turning the page chooses its first cat, here the lent one, as it stands behind the others.
    EXPECT_EQ(Chosen(), lent->catId);
    EXPECT_FALSE(Part("MainButton").ActiveSelf()) << "it will be back";
    EXPECT_TRUE(Part("QuestInfo").ActiveSelf());
    EXPECT_TRUE(PartOf(*Cells()[0], "GiveawayContainer").ActiveSelf());
    EXPECT_FALSE(PartOf(*Cells()[0], "HouseImage").ActiveSelf());
    // Ends the quest while the screen is open. The cat must stay chosen on its page, with its
    // button back and the note about the quest gone.
    HouseCats::CheckCatsFromGiveawayQuests(true);
    Wait(0.2);
    EXPECT_TRUE(Part("MainButton").ActiveSelf()) << "it is back while the player looks";
    EXPECT_FALSE(Part("QuestInfo").ActiveSelf());
    EXPECT_EQ(Chosen(), lent->catId);
    EXPECT_EQ(Text("CurrentPage"), "2 / 2");
    Close();

    // Taken out again so that the next count is of common cats in the collection alone.
    Player().RemoveCatFromCollection(lent, true);
    // 25 cats make three full pages of eight and a fourth with a single cat.
    FillCollection(25);
    Open();
    for (const char* page : {"1 / 4", "2 / 4", "3 / 4", "4 / 4"}) {
        EXPECT_EQ(Text("CurrentPage"), page);
        EXPECT_EQ(Cells().size(), page[0] == '4' ? 1u : 8u);
        Part("Pages").Get<ScrollViewPagination>()->OnNextPage();
        Frame(2);
    }
}

TEST_F(CatCollectionTest, ItOpensOnTheCatThatIsAskedFor) {
    FillCollection(20);
    // Far enough into the 20 cats to stand on the second of three pages, which holds the 9th to
    // the 16th.
    const CatRecord cat = Player().CatCollection()[13];
    Open(cat);
    EXPECT_EQ(Chosen(), cat->catId);
    EXPECT_EQ(Text("CurrentPage"), "2 / 3");
    EXPECT_EQ(Text("PreviewTitle"), cat->Name());
    Close();
    // No cat is named this time, so the screen has to remember the last one.
    Open();
    EXPECT_EQ(Chosen(), cat->catId) << "also the next time";
    Close();
    // A cat that the player does not have, in another tab: the screen must open that tab as well.
    Open(CatalogueRecord("UR002"));
    EXPECT_EQ(Chosen(), "UR002");
    // A tab begins with its first cat.
    Collection().ForceSubCategory(0);
    Frame(2);
    EXPECT_EQ(Chosen(), Player().GetCollectionWithRarity(Rarity::Common, false, false).front()->catId);
    Close();
    // Once bought, a cat stands among the player's own, on another page.
    const CatRecord rare = RuredManager::Instance()->GetKittiesWithRarity(Rarity::Rare).back()->Attributes();
    Open(rare);
    const std::string page = Text("CurrentPage");
    GiveCatalogueCat(rare->catId);
    // The cat was given while the screen was open, so the list is built anew. The choice goes by
    // the id and the page follows it.
    Collection().Refresh();
    EXPECT_EQ(Chosen(), rare->catId);
    EXPECT_NE(Text("CurrentPage"), page);
}

TEST_F(CatCollectionTest, ItOpensOnACatOfThePlayerWhenNoneWasChosen) {
    // No other cat is left, so the one given next is the sole choice, and it is not in the common
    // tab with which the screen could begin.
    Player().SetCatCollection({});
    const CatRecord cat = GiveCatalogueCat("R0003");
    Open();
    EXPECT_EQ(Chosen(), "R0003");
    Collection().ForceSubCategory(0);
    Frame(2);
    // The common tab is empty, and the rare cat must not stay chosen there.
    EXPECT_EQ(Chosen(), "none");
    Close();
    // One that is lent stands behind those that he misses.
    Player().RemoveCatFromCollection(cat, true);
    Player().KittiesOnVisitingQuests = {cat};
    Open();
    EXPECT_EQ(Chosen(), "R0003");
}

TEST_F(CatCollectionTest, MissingCatsAreSilhouettesThatSayWhatTheyAreLike) {
    const CatRecord own = GiveCatalogueCat("R0003");
    own->placed = true;
    own->SetHat("HAT0001");
    Open(CatalogueRecord("R0001"));
    EXPECT_EQ(Text("Counts/Home"), "1");
    EXPECT_EQ(Text("Counts/All"), "1");
    // The rare cats of the catalogue without the one that the player has.
    EXPECT_EQ(Text("Counts/Findable"), Format("{0}", RareCats() - 1));
    // Says false also for a cat that is not on the open page. The checks that expect true for the
    // same id make sure that its cell is there.
    const auto shows = [](std::string_view id, const std::string& part) {
        for (SceneObject* each : Cells())
            if (each->name == id) return PartOf(*each, part).ActiveSelf();
        return false;
    };
    EXPECT_EQ(Cells().front()->name, "R0003") << "the player's own come first";
    EXPECT_TRUE(shows("R0003", "HouseImage"));
    EXPECT_TRUE(shows("R0003", "LevelImage"));
    EXPECT_FALSE(shows("R0003", "LockImage"));
    EXPECT_FALSE(shows("R0003", "XpParent")) << "a hat's few percent are no factor";
    EXPECT_TRUE(shows("R0001", "LockImage"));
    EXPECT_FALSE(shows("R0001", "LevelImage"));
    // A missing cat stands right behind the player's own, and its title tells its traits where a
    // name would be.
    EXPECT_EQ(TextIn(*Cells()[1], "TitleText"), CatalogueRecord("R0001")->Personalities());
}

// The cat is out, where nobody looks after its treat.
TEST_F(CatCollectionTest, ATreatGoesOnceItIsOver) {
    const CatRecord cat = NewCat();
    cat->SetTreat("Cookie", 0);
    // Out for eight hours. The clock goes forward by three hours twice, so after six the cat is
    // still away while each treat has run out.
    cat->SetExploring(true, Time::UtcNow() + TimeSpan::FromHours(8), "Downtown");
    // Looks at both places that tell of a treat: the mark on the cell and the view beside the
    // preview. The cat is the first cell, being the one common cat.
    const auto shown = [] {
        return std::pair(PartOf(*Cells().front(), "LuckParent").Shown(), Part("BuffView").ActiveSelf());
    };
    Open(cat);
    EXPECT_EQ(shown(), std::pair(true, true));
    // The clock jumps while the screen is open, and two frames must be enough for it to notice.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(3));
    Frame(2);
    EXPECT_EQ(shown(), std::pair(false, false)) << "while the player looks at it";
    Close();

    // A new treat, which runs out this time while the screen is closed.
    cat->SetTreat("Cookie", 0);
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(3));
    Open(cat);
    EXPECT_EQ(shown(), std::pair(false, false)) << "before he does";
}

TEST_F(CatCollectionTest, ANewLevelIsCelebrated) {
    const CatRecord cat = NewCat();
    cat->levelXP = 9;
    Open(cat);
    Wait(1.5);
    auto& bar = *Part("Preview/Level").Get<LevelProgress>();
    EXPECT_EQ(Text("LevelSlider/Text"), "9 / 10");
    // Shows one point more on top of 9. That fills the 10 of the first level, and the record must
    // change at once and not when the bar has arrived.
    bar.Animate(9, 1, {});
    EXPECT_EQ(cat->level, 2) << "at once";
    Wait(3);
    EXPECT_FALSE(Collection().Object().ActiveSelf());
    // The collection goes first, and the celebration follows within the next seconds.
    Wait(4);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<CatLevelUpPanel>());
}

TEST_F(CatCollectionTest, QuestsAskWhereACatIs) {
    const CatRecord cat = NewCat();
    // The answer depends on where the cat is: one that waits is shown in the collection, one at
    // home by the camera, and one that is out on the map.
    Player().FindCat(cat);
    Wait(0.5);
    EXPECT_TRUE(Collection().Object().ActiveSelf());
    EXPECT_EQ(Chosen(), cat->catId);
    Close();
    Player().FindCat(Player().Dive());
    Wait(0.5);
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured()->Attributes(), Player().Dive().get());
    cat->exploring = true;
    cat->location = "Wood";
    Player().FindCat(cat);
    EXPECT_EQ(deeds, "map Wood");
}

TEST_F(CatCollectionTest, ThePawOpensItUnlessTheStoryIsInARoom) {
    HUDPanel& hud = PanelOf<HUDPanel>();
    // While the lock is set, the button must do nothing at all. The same call works as soon as the
    // lock is gone.
    hud.LockTutorialRoomButtons = true;
    hud.ShowInventoryCatCollectionPanel();
    Wait(0.5);
    EXPECT_FALSE(Collection().Object().ActiveSelf());
    hud.LockTutorialRoomButtons = false;
    hud.ShowInventoryCatCollectionPanel();
    Wait(0.5);
    EXPECT_TRUE(Collection().Object().ActiveSelf());
    EXPECT_FALSE(Part("EmptyMessage").ActiveSelf()) << "there is one, though no common one";
}

// What the book of cats adds to the collection: registers, its own order, and a meow for each cat that is chosen.
class CollectionPanelTest : public CatCollectionTest {
protected:
    static CollectionPanel& Book() { return PanelOf<CollectionPanel>(); }
    static SceneObject& Page(const std::string& path) { return PartOf(Book().Object(), path); }
    static std::string Name() { return Page("CatName").Get<Label>()->Text(); }
    // Cells that are being removed are still among the children for a while, so they are left out
    // here.
    static std::vector<std::string> Listed() {
        std::vector<std::string> names;
        for (const SceneObject* cell : Page("Cells/Window/Content").Children())
            if (!cell->Going()) names.push_back(cell->name);
        return names;
    }
    // Finds a register by its rarity among those that stay. It throws if there is none, so a test
    // fails here with a reason and not at a null pointer.
    static CollectionTabButton& Register(Rarity rarity) {
        for (SceneObject* each : Page("Registers").Children()) {
            auto* tab = each->Get<CollectionTabButton>();
            if (!each->Going() && tab->Rarity() == rarity) return *tab;
        }
        throw std::logic_error("no such register");
    }
    // A clip that may not be played again within this time has been heard within it. Each clip
    // counts once, so two meows from the same clip come out as one.
    static size_t MeowsWithin(float seconds) {
        size_t heard = 0;
        for (const char* clip : {"meow 1", "meow 2", "meow 3", "meow 4", "meow 5"})
            heard += !CVAudioManager::CanPlayClip(SoundLibrary::Current().FindClip(clip), seconds);
        return heard;
    }
    void OpenBook() {
        hudFeatures->showCatCollection();
        Wait(0.5);
    }
};

TEST_F(CollectionPanelTest, TheHubOpensItOnItsFirstCat) {
    FillCollection(5);
    OpenBook();
    const std::vector<std::string> cats = Listed();
    ASSERT_EQ(cats.size(), 5u);
    // Position 3 among the children is also cats[3], since no cell is being removed at this
    // moment.
    Page("Cells/Window/Content").Children()[3]->Get<CollectionCell>()->OnClick();
    EXPECT_EQ(Name(), Player().GetRured(cats[3])->Name());
    // Closing leads back to the panel from which the book is opened, and the rounds below start
    // there.
    Book().CloseButtonPressed();
    Wait(1);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<MyStuffPanel>());

    // Each meow is any of five: now and then both are the same.
    size_t meows = 0;
    // Tries again, up to 40 times, until two different clips are heard. If two are picked at
    // random out of five, they are the same in one of five tries, so 40 such tries in a row are as
    // good as impossible.
    for (int i = 0; i < 40 && meows < 2; ++i) {
        PanelOf<MyStuffPanel>().OnAlbumSelected();
        Wait(0.5);
        meows = std::max(meows, MeowsWithin(0.5f));
        Page("Cells/Window/Content").Children()[3]->Get<CollectionCell>()->OnClick();
        Book().CloseButtonPressed();
        // Longer than the half second that is counted, so the meow of the last click does not add
        // to the next round.
        Wait(1);
    }
    EXPECT_EQ(meows, 2u);
    PanelOf<MyStuffPanel>().OnAlbumSelected();
    Wait(0.5);
    // The fourth cat was the last one chosen in each round, yet the book opens on the first.
    // Unlike the collection, it does not remember.
    EXPECT_EQ(Name(), Player().GetRured(cats[0])->Name());
}

TEST_F(CollectionPanelTest, ANewNameIsReadLetterByLetter) {
    const CatRecord cat = NewCat();
    OpenBook();
    ChooseInBook(cat);
    Book().OnInfoSelected();
    Wait(0.5);
    NamePanel& names = PanelOf<NamePanel>();
    // The name looks like the start of a tag. It must be shown as the letters that were typed and
    // not be taken as formatting.
    names.Object().GetInChildren<InputField>()->SetText("<b>Bo");
    names.OnConfirm();
    Wait(0.5);
    EXPECT_EQ(ReadableText(Name()), "<b>Bo");
    EXPECT_EQ(ReadableText(Page(cat->catId + "/TitleText").Get<Label>()->Text()), "<b>Bo") << "also in the list";
}

TEST_F(CollectionPanelTest, ARegisterOpensItsCats) {
    GiveCatalogueCat("R0003");
    OpenBook();
    Register(Rarity::Rare).OnClick();
    Frame();
    EXPECT_EQ(Listed().front(), "R0003");
    // The register holds the whole catalogue of this rarity, owned or not, with the player's own
    // in front.
    EXPECT_EQ(Listed().size(), RareCats());
    EXPECT_EQ(Page("Counts/Placed").Get<Label>()->Text(), Format("1/{0}", RareCats()));
    // The player has the first cat, so the map is not offered for it. The last one is missing and
    // has it.
    EXPECT_FALSE(Page("Preview/MapImage").ActiveSelf());
    Page("Cells/Window/Content").Children().back()->Get<CollectionCell>()->OnClick();
    EXPECT_TRUE(Page("Preview/MapImage").ActiveSelf());
    EXPECT_FALSE(Page("RenameButton").ActiveSelf()) << "the catalogue keeps its names";

    // Those that no day brings come first.
    Register(Rarity::LimitedEdition).OnClick();
    Frame();
    const std::vector<std::string> limited = Listed();
    ASSERT_GE(limited.size(), 3u);
    // The two cats of the daily reward stand at the end in the order of their days: LE001 on day
    // 14, LE002 on day 28.
    EXPECT_EQ(limited[limited.size() - 2], "LE001");
    EXPECT_EQ(limited.back(), "LE002");
}

TEST_F(CollectionPanelTest, ARegisterWithoutCatsSaysSo) {
    OpenBook();
    // Opens the register and checks that the message is shown exactly when the list is empty, then
    // returns which of the two it was.
    const auto saysSo = [&](Rarity rarity) {
        Register(rarity).OnClick();
        Frame();
        EXPECT_EQ(Listed().empty(), Page("EmptyMessage").ActiveInHierarchy());
        return Page("EmptyMessage").ActiveInHierarchy();
    };
    EXPECT_TRUE(saysSo(Rarity::Common));
    // The player has no rare cat either, but the missing ones are listed, so this register is not
    // empty.
    EXPECT_FALSE(saysSo(Rarity::Rare));
    EXPECT_TRUE(saysSo(Rarity::RuredAdventures));
    NewCat();
    // The cat came after the register had been opened once, so the click has to build the list
    // anew.
    EXPECT_FALSE(saysSo(Rarity::Common));
}

TEST_F(CollectionPanelTest, ItLetsACatMoveInAndGoes) {
    const CatRecord cat = NewCat();
    OpenBook();
    ChooseInBook(cat);
    EXPECT_EQ(Page("Action").Get<Label>()->Text(), "<sprite name=\"Coin\">37");
    Book().OnAction();
    Wait(1);
    ChooseRoom("R01");
    // 500 - 37, the lower price for a cat that is owned already.
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 463);
    EXPECT_FALSE(Book().Object().ActiveSelf());
    // The close button would lead back to that panel. After a move the player stays in the house
    // instead.
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<MyStuffPanel>());
    EXPECT_TRUE(cat->IsInHouse());
}

}  // namespace game
