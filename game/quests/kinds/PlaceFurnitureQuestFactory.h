#pragma once
// The player is to place new pieces of furniture: any, those of one kind, or a certain one.

#include "game/economy/catalogue/ItemCategories.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class FurnitureItem;

class PlaceFurnitureQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "PlaceFurnitureQuestFactory";

    class PlaceFurnitureQuest;

    BOOST_DESCRIBE_CLASS(PlaceFurnitureQuestFactory, (RuredQuestFactory), (), (), ())
};

class PlaceFurnitureQuestFactory::PlaceFurnitureQuest : public RuredQuest {
public:
    static constexpr auto typeName = "PlaceFurnitureQuestFactory+PlaceFurnitureQuest, Whiskerholm";

    void Configure(const PlaceFurnitureQuestFactory& factory);

    float Progress() const override { return PartDone(placed); }
    std::string QuestName() const override { return ClassQuestName("PlaceFurnitureQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("PlaceFurnitureQuest"); }
    void OnQuestLoaded() override;
    std::vector<std::string> GetConditionalStrings() const override;
    std::string Sign() const override;
    Ways WayOn() const override { return Ways::Get; }

    BOOST_DESCRIBE_CLASS(PlaceFurnitureQuest, (RuredQuest), (), (), (furnitureID, furnitureCategory, placed))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    // A row that names no kind any more takes all, as its words say by then.
    bool CustomConfiguration(const RuredQuestFactory& factory) override;
    void Subscribe() override;

private:
    void OnItemPlaced(FurnitureItem* item);

    std::string furnitureID, furnitureCategory;  // only this piece, or this kind, counts; empty for any
    int32_t placed = 0;
};

}  // namespace game
