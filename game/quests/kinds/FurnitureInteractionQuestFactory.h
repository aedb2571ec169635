#pragma once
// A cat is to use furniture: so many times, or a certain cat once. It may have to be the player who puts it there, or
// watches it.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class FurnitureItem;
class RuredController;

class FurnitureInteractionQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "FurnitureInteractionQuestFactory";

    class FurnitureInteractionQuest;

    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(FurnitureInteractionQuestFactory, (RuredQuestFactory), (), (),
                         (requireObservation, requirePlayerTrigger, requireCompletion, requireOutdoorLocation))

private:
    bool requireObservation = false;      // the camera follows the cat
    bool requirePlayerTrigger = false;    // the player dropped it there
    bool requireCompletion = true;        // to its end; else it counts as soon as the player drops the cat
    bool requireOutdoorLocation = false;  // in the garden
};

class FurnitureInteractionQuestFactory::FurnitureInteractionQuest : public RuredQuest {
public:
    static constexpr auto typeName = "FurnitureInteractionQuestFactory+FurnitureInteractionQuest, Whiskerholm";

    void Configure(const FurnitureInteractionQuestFactory& factory);

    float Progress() const override { return PartDone(interactionCount); }
    std::string QuestName() const override { return ClassQuestName("FurnitureInteractionQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("FurnitureInteractionQuest"); }
    std::vector<std::string> GetConditionalStrings() const override;
    std::string Sign() const override { return "InventorySubCategoryIcons/Icon_Seating"; }
    Ways WayOn() const override { return WayToUse(furnitureID); }

    BOOST_DESCRIBE_CLASS(FurnitureInteractionQuest, (RuredQuest), (), (),
                         (interactionCount, furnitureID, requireObservation, requirePlayerTrigger, requireCompletion,
                          requireOutdoor))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    bool Counts(RuredController& cat, FurnitureItem* furniture) const;
    void OnFurnitureUsed(RuredController& cat, FurnitureItem* furniture);

    int32_t interactionCount = 0;
    std::string furnitureID;  // only this piece counts; empty for any
    bool requireObservation = false, requirePlayerTrigger = false, requireCompletion = false, requireOutdoor = false;
};

}  // namespace game
