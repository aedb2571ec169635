#pragma once
// The player is to get a certain piece of furniture: to buy it, or to let cats find it.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class FurnitureItem;
class ShopItem;

class AcquireFurnitureQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "AcquireFurnitureQuestFactory";

    // Among what the piece is chosen, unless a condition names it.
    enum class AcquisitionType { Find, Purchase };
    BOOST_DESCRIBE_NESTED_ENUM(AcquisitionType, Find, Purchase)

    class AcquireFurnitureQuest;

    // None, too, when no piece suits.
    std::shared_ptr<RuredQuest> GenerateQuest() override;
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    // Whether a condition asks for this very piece.
    bool HasFurnitureCondition(std::string_view id) const;

    BOOST_DESCRIBE_CLASS(AcquireFurnitureQuestFactory, (RuredQuestFactory), (), (), (acquisitionType))

private:
    // What can be asked for now. Things of special events are left out if that is wanted.
    std::vector<ShopItem*> Pool(bool ignoreSpecialEventItems) const;

    AcquisitionType acquisitionType = AcquisitionType::Find;
};

class AcquireFurnitureQuestFactory::AcquireFurnitureQuest : public RuredQuest {
public:
    static constexpr auto typeName = "AcquireFurnitureQuestFactory+AcquireFurnitureQuest, Whiskerholm";

    void Configure(const AcquireFurnitureQuestFactory& factory);
    const std::string& FurnitureID() const { return furnitureID; }

    float Progress() const override;
    std::string QuestName() const override { return ClassQuestName("AcquireFurnitureQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("AcquireFurnitureQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {furnitureID}; }
    std::string Sign() const override { return "Shop"; }
    Ways WayOn() const override { return Ways::Get; }

    BOOST_DESCRIBE_CLASS(AcquireFurnitureQuest, (RuredQuest), (), (), (furnitureID, owned, previouslyOwnedCount))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    bool HasBeenAcquired() const;
    void OnItemOwned(const ShopItem* item);
    void OnItemPlaced(FurnitureItem* item);

    std::string furnitureID;
    mutable bool owned = false;  // once it was so, it stays so
    int32_t previouslyOwnedCount = 0;
};

}  // namespace game
