/*
 * Keeps the catalogue of materials and the player's stock of each. The stock is stored by material
 * key, while reports use the id. Changes through AddHardware and RemoveHardware raise an event
 * after the new count is stored, so listeners already read the new number; SetHardware stays
 * silent.
 */
#include "game/economy/materials/HardwareManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/Random.h"
#include "engine/math/SaturatedSum.h"
#include "game/ui/panels/PluralString.h"

namespace game {

REGISTER_COMPONENT(HardwareManager)

static const engine::ContentValue<std::vector<MaterialItem>> allMaterials(
    "catalogue/materials", [](const auto& materials, const auto& file) {
        engine::NeedTexts(materials, file.json, engine::Place(file), [](const MaterialItem& material) {
            // The results are dropped, as the calls serve only to look the texts up. Counts 1 and
            // 2 cover the wording for a single piece and for several.
            material.Name(), material.MaterialDescription();
            for (const int count : {1, 2}) material.QuestRequirementForCount(count);
        });
    });

std::string MaterialItem::Name() const {
    return Translation::Get(NameTerm());
}

std::string MaterialItem::MaterialDescription() const {
    return Translation::Get(Term() + "/Description");
}

std::string MaterialItem::QuestRequirementForCount(int count) const {
    return PluralStringTerm(Term() + "/QuestStringName").GetString(count);
}

void HardwareManager::OnCreated() {
    // Only the first manager becomes the instance and loads the catalogue; a later one keeps an
    // empty list.
    if (*instance) return;
    *instance = this;
    hardware = *allMaterials;
}

HardwareManager::Materials HardwareManager::AllHardware() const {
    Materials all;
    // These point into the hardware vector itself, as does the address arithmetic of PlaceOf, so
    // it must not grow or be reordered while they are in use.
    for (const MaterialItem& item : hardware) all.push_back(&item);
    return all;
}

HardwareManager::Materials HardwareManager::GetHardwareWithCategory(MaterialItem::MaterialCategories category) const {
    Materials found = AllHardware();
    std::erase_if(found, [&](const MaterialItem* item) { return item->Category() != category; });
    return found;
}

const MaterialItem* HardwareManager::GetHardwareItem(std::string_view key) const {
    for (const MaterialItem& item : hardware)
        if (item.MaterialKey() == key) return &item;
    return nullptr;
}

const MaterialItem* HardwareManager::GetHardwareItemWithName(std::string_view name) const {
    for (const MaterialItem& item : hardware)
        if (item.ID() == name) return &item;
    return nullptr;
}

const MaterialItem* HardwareManager::GetRandomItem(const Materials& omit) const {
    Materials candidates = AllHardware();
    std::erase_if(candidates, [&](const MaterialItem* item) {
        return std::any_of(omit.begin(), omit.end(), [&](const MaterialItem* omitted) {
            // Compared by key, not by address, and null entries in the list are passed over.
            return omitted && omitted->MaterialKey() == item->MaterialKey();
        });
    });
    // With two materials and both omitted, the choice is made among both again. Null comes back
    // only when the catalogue is empty.
    if (candidates.empty()) candidates = AllHardware();
    return candidates.empty() ? nullptr : engine::Random::Pick(candidates);
}

int HardwareManager::GetHardwareCount(const MaterialItem* item) {
    return item ? ownedMaterials[item->MaterialKey()].Value() : 0;
}

engine::Json HardwareManager::GetHardwareDictionary() {
    engine::Json counts = engine::Json::object();
    for (const MaterialItem& item : hardware) counts[item.ID()] = std::to_string(GetHardwareCount(&item));
    return counts;
}

void HardwareManager::AddHardware(const MaterialItem* item, int count) {
    if (!item) return;
    SetHardware(item, engine::SaturatedSum(GetHardwareCount(item), count));
    onHardwareAdded(item, count);
}

void HardwareManager::SetHardware(const MaterialItem* item, int count) {
    if (item) ownedMaterials[item->MaterialKey()] = count;
}

void HardwareManager::RemoveHardware(const MaterialItem* item, int count) {
    if (!item) return;
    // With 3 in stock and 5 asked for, 3 are removed, the stock ends at 0 and the event says 3.
    const int removed = std::min(count, GetHardwareCount(item));
    ownedMaterials[item->MaterialKey()] -= removed;
    onHardwareRemoved(item, removed);
}

void HardwareManager::SpendHardware(const MaterialItem* item, int cost) {
    // With 3 in stock and a cost of 5 nothing is taken and no event is raised. The caller is not
    // told, so it has to ask CanRemoveHardware itself if that matters.
    if (CanRemoveHardware(item, cost)) RemoveHardware(item, cost);
}

}  // namespace game
