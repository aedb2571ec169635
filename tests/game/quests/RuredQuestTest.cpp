// What quests say, what counts for them, and what they keep.

#include "game/quests/RuredQuest.h"

#include <gmock/gmock.h>

#include "engine/content/Texts.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/kinds/RuredGiveawayQuestFactory.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/quests/QuestsFixture.h"

namespace game {

using namespace engine;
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
    for (const char* kind : {"FtuTrigger", "AcquireFurniture", "PlaceFurniture", "FurnitureInteraction",
                             "HardwareRequest", "CurrencyRequest", "FurnitureGiveaway", "RuredGiveaway"}) {
        const std::string more =
            std::string_view(kind) == "AcquireFurniture" ? R"(, "acquisitionType": "Purchase")" : "";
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

TEST_F(RuredQuestTest, NamesAreThoseOfThisMoment) {
    const CatRecord cat = MoveIn("Al");
    RuredQuest& quest = Ask(Factory("FurnitureInteraction", R"(, "questGiver": {"type": "Cat", "identifier": "C1"},
        "conditions": [{"type": "Cat"}])"));
    const auto says = [&](RuredQuest& asked, const std::string& tag) {
        for (const auto& keyword : asked.Keywords())
            if (keyword.key == tag) return ReadableText(keyword.value);
        return std::string("nothing");
    };
    EXPECT_EQ(says(quest, "{character}"), "Al");
    cat->SetGeneratedOrUserDefinedName("<b>{count}");
    EXPECT_EQ(says(quest, "{character}"), "<b>{count}");
    EXPECT_EQ(says(Reload(), "{cat}"), "<b>{count}");
    EXPECT_EQ(says(Reload(), "{count}"), "1");
}

TEST_F(RuredQuestTest, ACatThatThePlayerDropsOnFurnitureCounts) {
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), true);
    MoveIn("Al");
    Frame(2);
    const RuredQuest& quest =
        Ask(Factory("FurnitureInteraction", R"(, "requirePlayerTrigger": true, "requireCompletion": false)"));
    RuredController& dive = *Room("R01").RoomKitties()->KittiesInRoom().front();
    FurnitureItem& sofa = *Furniture("R01").LoadedItems().front();
    dive.InstantFurnitureInteraction(&sofa);
    EXPECT_EQ(quest.Progress(), 0);
    dive.PropAnimComplete(true);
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

TEST_F(RuredQuestTest, ACatVisitsSomebodyAndIsNotLost) {
    const CatRecord cat = MoveIn("Al");
    auto& quest = dynamic_cast<RuredGiveawayQuestFactory::RuredGiveawayQuest&>(Ask(Factory("RuredGiveaway")));
    PlayerKitties& cats = *PlayerKitties::Instance();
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
}

TEST_F(RuredQuestTest, WhatIsWrittenFitsTheCard) {
    for (const Language language : {Language::English, Language::German}) {
        Texts::SetLanguage(language);
        for (const std::string& term : Texts::TermsBelow("Quests")) {
            if (term.ends_with("/Thanks")) continue;
            size_t letters = 0;
            for (const char byte : Texts::Get(term)) letters += (byte & 0xC0) != 0x80;
            EXPECT_LE(letters, 60u) << term << ": " << Texts::Get(term);
        }
    }
    Texts::SetLanguage(Language::English);
}

}  // namespace game
