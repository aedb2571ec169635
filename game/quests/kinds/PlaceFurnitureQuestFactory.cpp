/*
 * Counts pieces of furniture as they are placed, optionally only a certain piece or one kind.
 * Configure settles both limits, and OnItemPlaced checks them on each event before it raises
 * placed. The kind is kept as the name of an enum value, which serves the comparison, the
 * translation key and the icon alike. Loading may exchange it for another, and CustomConfiguration
 * may clear it.
 */
#include "game/quests/kinds/PlaceFurnitureQuestFactory.h"

#include "engine/core/Random.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"

namespace game {

using namespace engine;
using PlaceFurnitureQuest = PlaceFurnitureQuestFactory::PlaceFurnitureQuest;

static const bool placeQuestsKnown =
    RuredQuestFactory::Join<PlaceFurnitureQuestFactory, PlaceFurnitureQuestFactory::PlaceFurnitureQuest>();

namespace {

// One that the shop has, or the wish could never come true.
std::string AnyFurnitureCategory() {
    std::vector<std::string> names;
    ForEachEnumValue<FurnitureSubCategories>([&](std::string_view name, FurnitureSubCategories category) {
        if (HasShelf(category)) names.emplace_back(name);
    });
    return Random::Pick(names);
}

}  // namespace

void PlaceFurnitureQuest::Configure(const PlaceFurnitureQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    // Only a missing giver is filled in; one that is already set stays, whatever its type.
    if (questClass == QuestClasses::Character && questGiver.type == GiverType::None) questGiver = GetRandomQuestGiver();
    for (const RuredQuestCondition& condition : factory.Conditions()) {
        if (condition.type == ConditionType::Furniture) {
            furnitureID = condition.value;
            // A condition for a certain piece sets the goal to one, so a tier's draw of 4 is
            // dropped.
            numberRequired = 1;
        }
        // An empty value or "Any" is settled here as one concrete kind, which the text can then
        // name. Without such a condition the field stays empty and the kind does not matter.
        if (condition.type == ConditionType::FurnitureCategory)
            furnitureCategory =
                condition.value.empty() || condition.value == "Any" ? AnyFurnitureCategory() : condition.value;
    }
    GenerateRequirementTerm(factory.QuestRequirements());
}

void PlaceFurnitureQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddFurnitureReplacement(furnitureID);
    if (!furnitureCategory.empty())
        AddKeywordReplacement("{category}",
                              Translation::Get("QuestFactory/PlaceFurnitureQuest/Category/{0}", {furnitureCategory}));
}

// While the factory still has a condition for a kind, the stored one is kept, so a kind drawn
// earlier does not change.
bool PlaceFurnitureQuest::CustomConfiguration(const RuredQuestFactory& factory) {
    if (std::ranges::none_of(factory.Conditions(), [](const RuredQuestCondition& condition) {
            return condition.type == ConditionType::FurnitureCategory;
        }))
        furnitureCategory.clear();
    return true;
}

void PlaceFurnitureQuest::OnQuestLoaded() {
    // A saved wish may be for a kind of which the shop no longer has anything.
    const auto category = EnumByName<FurnitureSubCategories>(furnitureCategory);
    // An empty or unknown name gives no enum value and is left alone. The exchange comes before
    // the base class does its part of the loading.
    if (category && !HasShelf(*category)) furnitureCategory = AnyFurnitureCategory();
    RuredQuest::OnQuestLoaded();
}

std::vector<std::string> PlaceFurnitureQuest::GetConditionalStrings() const {
    return furnitureID.empty() ? std::vector<std::string>() : std::vector{furnitureID};
}

std::string PlaceFurnitureQuest::Sign() const {
    return furnitureCategory.empty() ? "Shop" : "InventorySubCategoryIcons/Icon_" + furnitureCategory;
}

void PlaceFurnitureQuest::Subscribe() {
    if (ItemPlacement* placement = ItemPlacement::Instance())
        placement->onItemPlaced.Add(this, &PlaceFurnitureQuest::OnItemPlaced);
}

void PlaceFurnitureQuest::OnItemPlaced(FurnitureItem* item) {
    const ShopFurnitureItem* piece = item ? item->Data() : nullptr;
    // Something without shop data never counts. If both a piece and a kind are set, the item must
    // match both.
    if (!piece || (!furnitureID.empty() && piece->ItemId() != furnitureID)) return;
    if (!furnitureCategory.empty() && EnumName(piece->SubCategory()) != furnitureCategory) return;
    ++placed;
    DataChanged();
}

}  // namespace game
