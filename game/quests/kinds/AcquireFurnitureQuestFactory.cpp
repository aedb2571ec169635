/*
 * Creates quests for one piece of furniture and follows whether the player gets it. The factory
 * gathers the pieces that can be asked for, and the quest settles on one in Configure, where it
 * also notes how many the player has already. From then on, events about owned and placed items
 * make it count again, and Progress turns the result into 0 or 1.
 */
#include "game/quests/kinds/AcquireFurnitureQuestFactory.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"

namespace game {

using namespace engine;
using AcquireFurnitureQuest = AcquireFurnitureQuestFactory::AcquireFurnitureQuest;

// The initialiser does the work of making the factory and its quest known; the value itself isn't
// read here.
static const bool acquireQuestsKnown = RuredQuestFactory::Join<AcquireFurnitureQuestFactory, AcquireFurnitureQuest>();

// --- The factory

std::vector<ShopItem*> AcquireFurnitureQuestFactory::Pool(bool ignoreSpecialEventItems) const {
    ItemManager* items = ItemManager::Instance();
    if (!items) return {};
    if (acquisitionType == AcquisitionType::Purchase) {
        auto pool = items->AllPurchasableItems({.buyQuest = true, .ignoreSpecialEventItems = ignoreSpecialEventItems});
        // The shop would offer the one that waits in the inventory.
        std::erase_if(pool, [&](const ShopItem* item) { return items->IsFreeItem(item); });
        return pool;
    }
    // The parameter has no effect on this branch: things of special events are left out in any
    // case.
    return items->AllFindableItems(
        {.locationCheck = true, .ignoreFoundItems = true, .ignoreStoryItems = true, .ignoreSpecialEventItems = true});
}

bool AcquireFurnitureQuestFactory::CanGenerateQuest(int playerLevel) const {
    // The pool is built only when the general conditions hold. It may contain things of special
    // events, which Configure leaves out, so a yes here doesn't promise a piece.
    return RuredQuestFactory::CanGenerateQuest(playerLevel) && !Pool(false).empty();
}

std::shared_ptr<RuredQuest> AcquireFurnitureQuestFactory::GenerateQuest() {
    const auto quest = std::static_pointer_cast<AcquireFurnitureQuest>(RuredQuestFactory::GenerateQuest());
    // An empty id means that no condition named a piece and the pool had none, so there is nothing
    // to ask for.
    return quest && !quest->FurnitureID().empty() ? quest : nullptr;
}

bool AcquireFurnitureQuestFactory::HasFurnitureCondition(std::string_view id) const {
    return std::any_of(conditions.begin(), conditions.end(), [&](const Condition& condition) {
        return condition.type == RuredQuest::ConditionType::Furniture && condition.value == id;
    });
}

// --- The quest

void AcquireFurnitureQuest::Configure(const AcquireFurnitureQuestFactory& factory) {
    numberRequired = 1;
    // With several furniture conditions the last one counts. An empty value there leaves the
    // choice to chance, as if there were no condition.
    for (const RuredQuestCondition& condition : factory.Conditions())
        if (condition.type == ConditionType::Furniture) furnitureID = condition.value;
    const std::vector<ShopItem*> pool = furnitureID.empty() ? factory.Pool(true) : std::vector<ShopItem*>();
    if (!pool.empty()) furnitureID = Random::Pick(pool)->ItemId();
    if (questClass == QuestClasses::Character && questGiver.type == GiverType::None)
        questGiver = GetRandomQuestGiver(GiverType::Character);
    // Has to follow the choice of the piece, because the override below puts furnitureID into the
    // text.
    GenerateRequirementTerm(factory.QuestRequirements());

    const ShopItem* item = ItemManager::GetShopItem(furnitureID);
    if (!item) return;
    // The count at the start is what later counts are measured against.
    previouslyOwnedCount = ItemManager::Instance()->GetItemOwnedCount(item);
    // A piece to be found is done at once if the player has one already, whereas one to be bought
    // must be bought anew.
    owned = factory.acquisitionType == AcquisitionType::Find && previouslyOwnedCount > 0;
}

void AcquireFurnitureQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddFurnitureReplacement(furnitureID);
}

bool AcquireFurnitureQuest::HasBeenAcquired() const {
    const ShopItem* item = ItemManager::GetShopItem(furnitureID);
    if (!item) {
        // A piece that is unknown could never be got, so the quest counts as done instead of
        // holding its place.
        Log::Error("Item not found. Auto Completing Quest");
        return true;
    }
    // Nobody can have more of it than there are.
    const int wanted = previouslyOwnedCount + numberRequired;
    // With 2 owned at the start, wanted is 3, and the third one completes the quest. If Quantity
    // is just 2, it is complete right away.
    return ItemManager::Instance()->GetItemOwnedCount(item) >= wanted || item->Quantity() < wanted;
}

float AcquireFurnitureQuest::Progress() const {
    // Counting is skipped once the answer is known. It is kept in a mutable field, since this
    // method is const.
    if (!forceComplete && !owned) owned = HasBeenAcquired();
    return forceComplete || owned ? 1 : 0;
}

void AcquireFurnitureQuest::Subscribe() {
    if (ItemManager* items = ItemManager::Instance()) items->onItemOwned.Add(this, &AcquireFurnitureQuest::OnItemOwned);
    if (ItemPlacement* placement = ItemPlacement::Instance())
        placement->onItemPlaced.Add(this, &AcquireFurnitureQuest::OnItemPlaced);
}

void AcquireFurnitureQuest::OnItemOwned(const ShopItem* item) {
    if (!item || item->ItemId() != furnitureID) return;
    owned = HasBeenAcquired();
    // Reported even when the count doesn't suffice yet.
    DataChanged();
}

void AcquireFurnitureQuest::OnItemPlaced(FurnitureItem* item) {
    // Placing a piece leads to the same count as owning it; a null from Data is caught there.
    if (item) OnItemOwned(item->Data());
}

}  // namespace game
