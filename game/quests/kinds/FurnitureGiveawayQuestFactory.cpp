/*
 * Asks the player to part with a certain piece of furniture. Configure finds the asker and the
 * item and puts the item into the text. DonationQuest then checks, asks and pays through the
 * overrides here, where CanDonate, Ask and Donate each look the item up again by its id. Changes
 * in how many the player owns are followed too, so that the quest is refreshed when they concern
 * its item.
 */
#include "game/quests/kinds/FurnitureGiveawayQuestFactory.h"

#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using namespace engine;
using FurnitureGiveawayQuest = FurnitureGiveawayQuestFactory::FurnitureGiveawayQuest;

static const bool furnitureGiveawaysKnown =
    RuredQuestFactory::Join<FurnitureGiveawayQuestFactory, FurnitureGiveawayQuestFactory::FurnitureGiveawayQuest>();

bool FurnitureGiveawayQuestFactory::CanGenerateQuest(int playerLevel) const {
    ItemManager* items = ItemManager::Instance();
    // The manager is tested before it is used; without one, or with an empty list, there is no
    // quest.
    return RuredQuestFactory::CanGenerateQuest(playerLevel) && items &&
           !items->AllPurchasableItems({.buyQuest = true}).empty();
}

void FurnitureGiveawayQuest::Configure(const FurnitureGiveawayQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    AskedByCharacter();
    // Conditions of other types aren't even processed. Of two furniture conditions the later one
    // wins.
    for (const RuredQuestCondition& condition : factory.Conditions())
        if (condition.type == ConditionType::Furniture) furnitureID = ProcessCondition(condition).value;
    GenerateRequirementTerm(factory.QuestRequirements());
}

void FurnitureGiveawayQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddFurnitureReplacement(furnitureID);
}

void FurnitureGiveawayQuest::TryDonate() {
    // An id without a shop item ends here, with no message: the steps that follow rely on the
    // item, Ask for its name.
    if (ItemManager::GetShopItem(furnitureID)) DonationQuest::TryDonate();
}

bool FurnitureGiveawayQuest::CanDonate() const {
    return ItemManager::Instance()->GetItemOwned(ItemManager::GetShopItem(furnitureID));
}

void FurnitureGiveawayQuest::Ask(Action<> confirm) const {
    const std::string question = Format(GetDonationMessageTerm("FurnitureGiveawayQuest"), numberRequired,
                                        ItemManager::GetShopItem(furnitureID)->ItemName());
    MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure, {question})
        ->SetMessageDelegate(std::move(confirm));
}

void FurnitureGiveawayQuest::Donate() {
    // Comes before the removal: if that fires onItemOwnedCountChange, OnCountChanged already finds
    // Progress at 1.
    donated = true;
    ItemManager::Instance()->RemoveItemOwned(ItemManager::GetShopItem(furnitureID), numberRequired);
}

void FurnitureGiveawayQuest::Subscribe() {
    if (ItemManager* items = ItemManager::Instance())
        items->onItemOwnedCountChange.Add(this, &FurnitureGiveawayQuest::OnCountChanged);
}

void FurnitureGiveawayQuest::OnCountChanged(const ShopItem* item, int) {
    // The new count isn't needed, as CanDonate asks afresh whether the item is owned.
    if (item && item->ItemId() == furnitureID) DataChanged(false);
}

}  // namespace game
