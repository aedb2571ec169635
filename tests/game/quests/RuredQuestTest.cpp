// What quests say, what counts for them, and what they keep.

#include "game/quests/RuredQuest.h"

#include <gmock/gmock.h>

#include "engine/content/Texts.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/CatBioManager.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/PhotoEvents.h"
#include "game/quests/kinds/RuredGiveawayQuestFactory.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/quests/QuestsFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class RuredQuestTest : public QuestsFixture {
protected:
    // As after a start of the game.
    static RuredQuest& Reload() {
        Manager().OnAppPaused(true);
        Quests().LoadQuestData();
        return *Manager().GetQuest(0);
    }
    static std::string Stored() { return CVPlayerPrefs::GetString("RuredQuestManager_QuestDataJson"); }
    static const MaterialItem& Planks() { return *HardwareManager::Instance()->GetHardwareItem("Planks"); }

    // What stands for a tag, as the player reads it.
    static std::string Says(const RuredQuest& quest, std::string_view tag) {
        for (const auto& keyword : quest.Keywords())
            if (keyword.key == tag) return ReadableText(keyword.value);
        return "nothing";
    }

    template <class Popup>
    Popup* OnTop() {
        Frame(2);
        return dynamic_cast<Popup*>(PanelManager::Instance()->GetActivePanel());
    }
    void Close() {
        PanelManager::Instance()->GetActivePanel()->Hide();
        Wait(0.5);
    }
};

TEST_F(RuredQuestTest, TheLastBandThatReachesALevelCounts) {
    const auto with = [](const std::string& bands) {
        std::unique_ptr<RuredQuestFactory> factory;
        const std::string row = R"({"$type": "PlaceFurnitureQuestFactory", "name": "N", "questClass": "Quick",
            "questTitle": "T", "questRequirements": "Quests/QuickPlay", "tiers": [)" +
                                bands + "]}";
        ReadValue(ParseJson(row), factory, engine::Place("row"));
        return factory;
    };
    const auto overlapping = with(R"({"minLevel": 1, "maxLevel": 10}, {"minLevel": 5, "maxLevel": 20})");
    EXPECT_EQ(overlapping->GetTier(7), &overlapping->Tiers()[1]);
    EXPECT_EQ(overlapping->GetTier(25), &overlapping->Tiers()[1]);
    EXPECT_FALSE(overlapping->GetTier(0));
    const auto apart = with(R"({"minLevel": 1, "maxLevel": 10}, {"minLevel": 15, "maxLevel": 80})");
    EXPECT_FALSE(apart->CanGenerateQuest(12));
    EXPECT_EQ(apart->GetTier(81), &apart->Tiers()[1]);
}

TEST_F(RuredQuestTest, TheFactoryDecidesOnThePayButForPromisedMaterials) {
    PlayerLevel::Instance()->Level() = 12;
    const RuredQuest& quest = Ask(Factory("PlaceFurniture"));
    const std::string promised = quest.Tier().reward.rewards[1].itemId;
    EXPECT_NE(promised, "");

    auto& factory = const_cast<RuredQuest::RuredQuestTier&>(Manager().quickQuests.back()->Tiers()[0]);
    factory.reward.rewards[0].amount = 250;
    for (int i = 0; i < 5; ++i) {
        const auto& rewards = Reload().Tier().reward.rewards;
        EXPECT_EQ(rewards[0].amount, 250);
        EXPECT_EQ(rewards[1].itemId, promised);
    }
    // No band has its level any more.
    factory.minLevel = 20;
    factory.reward.rewards[0].amount = 1000;
    EXPECT_EQ(Reload().Tier().reward.rewards[0].amount, 250);
}

TEST_F(RuredQuestTest, AllKindsComeBackAsTheyWere) {
    MoveIn("Al");
    photoEvents->canTakePhotos = [] { return true; };
    const std::map<std::string_view, std::string> own = {
        {"AcquireFurniture", R"(, "acquisitionType": "Purchase")"},
        {"RenovateRoom", R"(, "conditions": [{"type": "Room", "value": "R05"}])"},
        {"Exploration", R"(, "conditions": [{"type": "Location"}, {"type": "CatInterests", "value": "Music"}])"},
        {"Photo", R"(, "conditions": [{"type": "Cat"}, {"type": "PersonalityTrait", "value": "Shy"}])"}};
    for (const char* kind :
         {"FtuTrigger", "AcquireFurniture", "PlaceFurniture", "FurnitureInteraction", "HardwareRequest",
          "CurrencyRequest", "FurnitureGiveaway", "RuredGiveaway", "AddCatToCollection", "MeetCat", "TreatRured",
          "Photo", "Exploration", "RenovateRoom", "LevelUp"}) {
        const std::string more = own.contains(kind) ? own.at(kind) : "";
        const std::string said = Ask(Factory(kind, more)).RequirementString();
        const std::string before = Stored();
        EXPECT_THAT(before, HasSubstr(std::string("{\"0\":{\"$type\":\"") + kind + "QuestFactory+"));
        RuredQuest& loaded = Reload();
        EXPECT_EQ(loaded.RequirementString(), said);
        EXPECT_EQ(Stored(), before);
        EXPECT_FALSE(loaded.IsComplete()) << kind;
        EXPECT_THAT(loaded.QuestName() + loaded.QuestHelperInfo(), Not(HasSubstr("QuestFactory/")));
    }
}

TEST_F(RuredQuestTest, LargeNumbersReadAsInThePurse) {
    RuredQuest& quest = Ask(Factory("CurrencyRequest", R"(, "questRequirements": "Quests/CharacterClock",
        "questGiver": {"type": "Character", "identifier": "Provost Whitcombe"},
        "tiers": [{"minLevel": 1, "maxLevel": 80, "requiredMin": 1296, "requiredMax": 1296}])"));
    EXPECT_THAT(quest.RequirementString(), HasSubstr("1,296"));
    PlayerCurrency::Instance()->Coins() = 5000;
    quest.TryDonate();
    auto* question = OnTop<CharacterMessagePanel>();
    ASSERT_TRUE(question);
    EXPECT_EQ(question->Object().Find("Frame/Content/Message")->Get<Label>()->Text(),
              "Give Mayor Whitcombe 1,296 coins?");
    Texts::SetLanguage(Language::German);
    EXPECT_THAT(Reload().RequirementString(), HasSubstr("1.296"));
    Texts::SetLanguage(Language::English);
}

TEST_F(RuredQuestTest, NamesAreThoseOfThisMoment) {
    const CatRecord cat = MoveIn("Al");
    RuredQuest& quest = Ask(Factory("FurnitureInteraction", R"(, "questGiver": {"type": "Cat", "identifier": "C1"},
        "conditions": [{"type": "Cat"}])"));
    EXPECT_EQ(Says(quest, "{character}"), "Al");
    cat->SetGeneratedOrUserDefinedName("<b>{count}");
    EXPECT_EQ(Says(quest, "{character}"), "<b>{count}");
    EXPECT_EQ(Says(Reload(), "{cat}"), "<b>{count}");
    EXPECT_EQ(Says(Reload(), "{count}"), "1");
}

TEST_F(RuredQuestTest, WhoAsksInSeveralWaysKeepsToOne) {
    RuredQuestFactory& fence =
        *Manager().FindQuestFactory([](auto& factory) { return factory.QuestFactoryID() == "CharacterFence"; });
    std::set<std::string> terms;
    for (int i = 0; i < 20; ++i) {
        const std::shared_ptr<RuredQuest> quest = fence.GenerateQuest();
        Quests().StartQuest(quest, 0);
        terms.insert(quest->RequirementTerm());
        EXPECT_EQ(Reload().RequirementTerm(), quest->RequirementTerm());
    }
    EXPECT_TRUE(terms.contains("Quests/CharacterFence/Again"));
    EXPECT_TRUE(terms.contains("Quests/CharacterFence/Plural"));
}

TEST_F(RuredQuestTest, NobodyAsksForFurnitureOutOfItsSeason) {
    PlayerLevel::Instance()->Level() = 30;
    MoveIn("Al");
    // A cat that lives in no room has none that stands there.
    const auto factory = Factory("FurnitureInteraction", R"(, "conditions": [{"type": "Cat", "value": "C2"},
        {"type": "Furniture"}])");
    for (int i = 0; i < 300; ++i) {
        const auto quest = factory->GenerateQuest();
        const ShopItem* wanted = ItemManager::GetShopItem(quest->GetConditionalStrings().back());
        ASSERT_TRUE(wanted);
        EXPECT_FALSE(wanted->IsSpecialEventItem()) << wanted->ItemId();
    }
}

TEST_F(RuredQuestTest, NobodyAsksToBuyWhatWasPutAway) {
    const auto factory = Factory("AcquireFurniture", R"(, "acquisitionType": "Purchase")");
    ItemManager& items = *ItemManager::Instance();
    for (const ShopItem* item : items.AllPurchasableItems({})) {
        if (!items.IsFreeItem(item)) items.SetItemOwned(item, 1, false);
        items.SetItemPurchaseDate(item, true);
    }
    EXPECT_FALSE(factory->GenerateQuest());
    const ShopItem* basket = ItemManager::GetShopItem("00001a");
    items.SetItemPlaced(basket, true);
    items.SetItemPurchaseDate(basket, true);
    ASSERT_TRUE(factory->GenerateQuest());
    EXPECT_EQ(factory->GenerateQuest()->GetConditionalStrings().front(), "00001a");
}

TEST_F(RuredQuestTest, ACatThatThePlayerDropsOnFurnitureCounts) {
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    MoveIn("Al");
    Frame(2);
    const RuredQuest& quest =
        Ask(Factory("FurnitureInteraction", R"(, "requirePlayerTrigger": true, "requireCompletion": false)"));
    RuredController& dive = *Room("R01").RoomKitties()->KittiesInRoom().front();
    FurnitureItem& sofa = *Furniture("R01").LoadedItems().front();
    dive.Play().InstantFurnitureInteraction(&sofa);
    EXPECT_EQ(quest.Progress(), 0);
    dive.Play().PropAnimComplete(true);
    for (int i = 1; i <= 3; ++i) {
        dive.PickUp();
        dive.DropProp(&sofa);
        EXPECT_FLOAT_EQ(quest.Progress(), static_cast<float>(i) / 3);
    }
    EXPECT_TRUE(quest.IsComplete());
}

TEST_F(RuredQuestTest, ADonationIsPaidOnceOrNotAtAll) {
    HardwareManager& materials = *HardwareManager::Instance();
    RuredQuest& quest = Ask(Factory("HardwareRequest", R"(, "conditions": [{"type": "Hardware", "value": "Planks"}])"));
    materials.SetHardware(&Planks(), 2);
    quest.TryDonate();
    const auto* refusal = OnTop<MessagePanel>();
    ASSERT_TRUE(refusal);
    EXPECT_EQ(refusal->Object().Find("Frame/Title")->Get<Label>()->Text(), "Oh no!");
    EXPECT_THAT(refusal->Object().Find("Frame/Content/Description")->Get<Label>()->Text(), HasSubstr("1 more"));
    Close();

    materials.SetHardware(&Planks(), 3);
    quest.TryDonate();
    auto* question = OnTop<CharacterMessagePanel>();
    ASSERT_TRUE(question);
    materials.SetHardware(&Planks(), 1);  // spent meanwhile
    question->OnConfirm();
    EXPECT_FALSE(quest.IsComplete());
    EXPECT_EQ(materials.GetHardwareCount("Planks"), 1);
    Wait(1);
    Close();

    materials.SetHardware(&Planks(), 7);
    quest.TryDonate();
    auto* first = OnTop<CharacterMessagePanel>();
    quest.TryDonate();
    auto* second = OnTop<CharacterMessagePanel>();
    ASSERT_TRUE(first && second && first != second);
    second->OnConfirm();
    first->OnConfirm();
    EXPECT_TRUE(quest.IsComplete());
    EXPECT_EQ(materials.GetHardwareCount("Planks"), 4);
}

TEST_F(RuredQuestTest, AnotherMaterialWillDoForOneThatNobodyKnows) {
    RuredQuest& quest =
        Ask(Factory("HardwareRequest", R"(, "conditions": [{"type": "Hardware", "value": "Moonstone"}])"));
    EXPECT_THAT(quest.GetConditionalStrings(), ElementsAre("Planks")) << "its card shows where to find them";
    HardwareManager::Instance()->SetHardware(&Planks(), 7);
    quest.TryDonate();
    auto* question = OnTop<CharacterMessagePanel>();
    ASSERT_TRUE(question);
    question->OnConfirm();
    EXPECT_TRUE(quest.IsComplete());
    EXPECT_EQ(HardwareManager::Instance()->GetHardwareCount("Planks"), 4);
    EXPECT_THAT(Stored(), HasSubstr("Moonstone")) << "a newer version of the game knows it";
}

TEST_F(RuredQuestTest, ACatVisitsSomebodyAndIsNotLost) {
    const CatRecord cat = MoveIn("Al");
    auto& quest = dynamic_cast<RuredGiveawayQuestFactory::RuredGiveawayQuest&>(Ask(Factory("RuredGiveaway")));
    PlayerKitties& cats = *PlayerKitties::Instance();
    cat->rarity = Rarity::Rare;
    quest.TryDonate();
    auto* excuse = OnTop<MessagePanel>();
    ASSERT_TRUE(excuse) << "none of the cats suits";
    excuse->OnConfirm();
    cat->rarity = Rarity::Common;
    quest.GiveawayRured(cats.Dive());
    EXPECT_FALSE(OnTop<CharacterMessagePanel>()) << "nobody can do without Dive";
    quest.GiveawayRured(cat);
    auto* question = OnTop<CharacterMessagePanel>();
    ASSERT_TRUE(question);
    question->OnConfirm();
    EXPECT_TRUE(quest.IsComplete());
    EXPECT_FALSE(cats.GetRured("C1"));
    ASSERT_EQ(cats.KittiesOnVisitingQuests.size(), 1u);
    EXPECT_EQ(cats.KittiesOnVisitingQuests.front(), cat);

    const auto about = [](const std::string& id) {
        return Factory("Exploration", R"(, "conditions": [{"type": "Cat", "value": ")" + id + R"("}])")
            ->GenerateQuest();
    };
    EXPECT_EQ(Says(*about("C1"), "{cat}"), "Al") << "it keeps its name";
    Manager().QuestBlackboard().WriteToBlackboard("LastQuestCat", "C1");
    EXPECT_EQ(about("LastQuestCat")->AssignedCat(), PlayerKitties::DiveIdentifier) << "who is away can't go there";
}

TEST_F(RuredQuestTest, NobodyAsksForWhatCantBeDone) {
    photoEvents->canTakePhotos = [] { return true; };
    const CatRecord cat = MoveIn("Al");
    const auto again = [] {
        Manager().QuestBlackboard().WriteToBlackboard("LastQuestCat", "C1");
        return Factory("Photo", R"(, "conditions": [{"type": "Cat", "value": "LastQuestCat"}, {"type": "Furniture"}])")
            ->GenerateQuest();
    };
    cat->placed = false;
    EXPECT_EQ(again()->AssignedCat(), PlayerKitties::DiveIdentifier) << "it waits in the collection";
    cat->exploring = true;
    for (int i = 0; i < 20; ++i) {
        const auto photo = again();
        EXPECT_EQ(photo->AssignedCat(), "C1") << "it comes home again";
        EXPECT_TRUE(Room("R01").GetFurnitureWithId(photo->GetConditionalStrings().back())) << "to its own furniture";
    }
    Furniture("R01").ClearRoom(true);
    Frame();
    Place("R01", "00043a", {-5, 0, -8});
    const FurnitureItem& chair = Place("R01", "00027a", {-5, 0, -6});
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(again()->GetConditionalStrings().back(), chair.ItemId()) << "nobody can lie before that fireplace";

    const auto invitation = Factory("AddCatToCollection", R"(, "requireFreePlace": true)");
    EXPECT_TRUE(invitation->CanGenerateQuest());
    int guests = 0;
    while (const RoomManager* free = RuredSpawner::FindNextRoomWithAvailableSpace()) {
        const CatRecord guest = PlayerKitties::Instance()->AddToCatCollection(std::make_shared<CustomRuredAttributes>(
            "G" + std::to_string(++guests), Gender::Female, "Bo", free->RoomNumber()));
        guest->exploring = true;
    }
    EXPECT_GT(guests, 0);
    EXPECT_FALSE(invitation->CanGenerateQuest()) << "nobody has a free place beside him";
}

TEST_F(RuredQuestTest, ATripCountsThatBeganAtTheRightPlace) {
    const CatRecord cat = MoveIn("Al");
    const LocationManager& places = *LocationManager::Instance();
    const LocationItem &park = *places.GetLocationWithName("Waverly Park"),
                       &town = *places.GetLocationWithName("Downtown");
    RuredQuest& quest =
        Ask(Factory("Exploration", R"(, "conditions": [{"type": "Location", "value": "Waverly Park"}])"));
    ExplorationManager& exploration = *ExplorationManager::Instance();
    const auto travel = [&](const LocationItem& place) {
        exploration.onCatExplorationStart(cat, place);
        exploration.onCatExplorationEnd(cat, place);
        return static_cast<int>(std::lround(quest.Progress() * 3));
    };
    EXPECT_EQ(travel(town), 0);
    EXPECT_EQ(travel(park), 1);
    EXPECT_EQ(travel(town), 2) << "it has learnt the way";
    Quests().CompleteQuest(0);
    EXPECT_EQ(Manager().QuestBlackboard().TryReadFromBlackboard("LastQuestCat", false), "C1");

    Texts::SetLanguage(Language::German);
    EXPECT_THAT(Ask(Factory("Exploration", R"(, "questRequirements": "Quests/QuickNews",
        "conditions": [{"type": "Location", "value": "Waverly Park"}])"))
                    .RequirementString(),
                HasSubstr("Waverly-Park"));
    Texts::SetLanguage(Language::English);
}

TEST_F(RuredQuestTest, SomebodyOfTheTownSendsForCatsOfAKind) {
    const CatRecord cat = MoveIn("Al");
    cat->personalities = "Shy";
    Manager().characterQuests.clear();
    std::unique_ptr<RuredQuestFactory> factory = Factory("Exploration", R"(, "conditions":
        [{"type": "Location", "value": "High Perch"}, {"type": "PersonalityTrait"}])");
    factory->OverrideQuestGiver({RuredQuest::GiverType::Character, "Greta Halvorsen"});
    Quests().StartQuest(factory->GenerateQuest(), 1);
    const std::optional<Errand> errand = tripFeatures->errand();
    ASSERT_TRUE(errand && errand->giver);
    EXPECT_EQ(errand->giver->ID(), "Greta Halvorsen");
    EXPECT_EQ(errand->location + errand->personality, "High PerchShy");
    EXPECT_FALSE(mapFeatures->whoSent(*cat)) << "only stories mark their cats on the map";
}

TEST_F(RuredQuestTest, APhotoCountsIfItShowsWhatIsWanted) {
    photoEvents->canTakePhotos = [] { return true; };
    RuredQuest& decorated = Ask(Factory("Photo", R"(, "requiresEdit": true, "requiredStickerType": "Any")"));
    photoEvents->onPhotoTaken();
    photoEvents->onPhotoEdited({});
    EXPECT_EQ(decorated.Progress(), 0);
    photoEvents->onPhotoEdited({StickerType::Food});
    EXPECT_GT(decorated.Progress(), 0);

    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    const CatRecord cat = MoveIn("Al");
    Frame(2);
    const RuredQuest& portrait = Ask(Factory("Photo", R"(, "conditions": [{"type": "Cat", "value": "S0000"}])"));
    photoEvents->onPhotoTaken();
    EXPECT_FLOAT_EQ(portrait.Progress(), 1 / 3.f);
    MasterCamera::Instance()->EnterRoomCam(&Room("R02"), instantly);
    photoEvents->onPhotoTaken();
    EXPECT_FLOAT_EQ(portrait.Progress(), 1 / 3.f) << "nobody is there";
}

TEST_F(RuredQuestTest, TreatsAndNewCatsCount) {
    const CatRecord cat = MoveIn("Al");
    RuredController& dive = *Room("R01").RoomKitties()->KittiesInRoom().front();
    Ask(Factory("TreatRured", R"(, "conditions": [{"type": "Cat", "value": "S0000"}])"));
    Json stored = ParseJson(Stored());
    stored["0"]["assignedCat"] = "";
    stored["0"]["catID"] = "C1";
    CVPlayerPrefs::SetString("RuredQuestManager_QuestDataJson", JsonText(stored));
    Quests().LoadQuestData();
    const RuredQuest& older = *Manager().GetQuest(0);
    EXPECT_EQ(older.AssignedCat(), "C1") << "an early version kept it there";
    (*RuredController::onTreatGiven)(dive);
    EXPECT_EQ(older.Progress(), 0);

    const RuredQuest& meeting = Ask(Factory("MeetCat"));
    rewardFeatures->newCatMet(cat);
    EXPECT_FLOAT_EQ(meeting.Progress(), 1 / 3.f);

    const RuredQuest& search = Ask(Factory("AddCatToCollection", R"(, "conditions":
        [{"type": "PersonalityTrait", "value": "Shy"}, {"type": "CatInterests", "value": "Music"}])"));
    cat->personalities = "Shy";
    (*NewCatPanel::onCatAddedToCollection)(cat);
    EXPECT_EQ(search.Progress(), 0) << "both are wanted";
    cat->interests = "Music";
    EXPECT_FALSE((*CatBioManager::wantedInterests)().front().isCatValid(*cat)) << "it wants a new one";
    (*NewCatPanel::onCatAddedToCollection)(cat);
    EXPECT_FLOAT_EQ(search.Progress(), 1 / 3.f);
}

TEST_F(RuredQuestTest, RoomsAndLevelsCountWheneverTheyAreReached) {
    const RuredQuest& level = Ask(Factory("LevelUp"));
    EXPECT_FLOAT_EQ(level.Progress(), 1 / 3.f);
    PlayerLevel::Instance()->Level() = 3;
    EXPECT_TRUE(level.IsComplete());

    const RuredQuest& room = Ask(Factory("RenovateRoom", R"(, "conditions": [{"type": "Room", "value": "R05"}])"));
    EXPECT_EQ(room.Progress(), 0);
    House().SetRenovatedRoom("R05");
    EXPECT_TRUE(room.IsComplete());
    EXPECT_TRUE(Ask(Factory("RenovateRoom", R"(, "conditions": [{"type": "Room", "value": "R01"}])")).IsComplete());
}

}  // namespace game
