#pragma once
// The house of a new player, in which nobody asks for anything until a test says so.

#include "engine/data/JsonText.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/quests/RuredQuestManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

class QuestsFixture : public HouseFixture {
protected:
    QuestsFixture() { EnterHome(); }

    static RuredQuestManager& Manager() { return *RuredQuestManager::Instance(); }
    static QuestSystem& Quests() { return Manager().Quests(); }

    // A factory from its row, as content has it.
    static std::unique_ptr<RuredQuestFactory> Factory(const std::string& kind, const std::string& more = "") {
        const std::string bands = R"("tiers": [{ "minLevel": 1, "maxLevel": 80, "requiredMin": 3, "requiredMax": 3,
            "skipCost": { "type": "Gem", "amount": 5 },
            "reward": { "rewards": [{ "type": "Coin", "amount": 100 }, { "type": "Hardware", "amount": 2 }] } }])";
        const std::string row = R"({ "$type": ")" + kind + R"(QuestFactory", "name": "Test)" + kind +
                                R"(", "questClass": "Quick", "questTitle": ")" + kind +
                                R"(", "questRequirements": "Quests/QuickPlay", )" + bands + more + "}";
        std::unique_ptr<RuredQuestFactory> factory;
        engine::ReadValue(engine::ParseJson(row), factory, engine::Place("row"));
        return factory;
    }
    // Makes it one of the quick quests, and starts one.
    static RuredQuest& Ask(std::unique_ptr<RuredQuestFactory> factory) {
        Manager().quickQuests.push_back(std::move(factory));
        const std::shared_ptr<RuredQuest> quest = Manager().quickQuests.back()->GenerateQuest();
        Quests().StartQuest(quest, 0);
        return *quest;
    }

    // What a player of that level has.
    void Reach(int level) {
        PlayerLevel::Instance()->Level() = level;
        for (const LevelData& row : PlayerLevel::Instance()->AllLevelData()) {
            if (row.level > level) break;
            if (!row.exploreLocation.empty()) LocationInventory::Instance()->AddItem(row.exploreLocation);
            if (!row.roomUnlock.empty() && !House().IsRoomRenovated(row.roomUnlock))
                House().SetRenovatedRoom(row.roomUnlock);
        }
    }

    // A common cat that lives in the living room.
    static CatRecord MoveIn(const std::string& name) {
        const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(
            std::make_shared<CustomRuredAttributes>("C1", Gender::Male, name, "R01"));
        cat->owned = cat->placed = true;
        return cat;
    }
};

}  // namespace game
