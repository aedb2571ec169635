#pragma once
// The materials that renovations need, and how many of each the player has.

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/app/persist/ObservablePrefDictionary.h"
#include "game/economy/materials/MaterialItem.h"

namespace game {

class HardwareManager : public engine::Component {
public:
    using Materials = std::vector<const MaterialItem*>;

    // The first one of the house.
    static HardwareManager* Instance() { return instance->Get(); }

    // --- The materials; none for an unknown name

    Materials AllHardware() const;
    Materials GetHardwareWithCategory(MaterialItem::MaterialCategories category) const;
    const MaterialItem* GetHardwareItem(std::string_view key) const;
    const MaterialItem* GetHardwareItemWithName(std::string_view name) const;  // by its id
    // Its place in the catalogue, which decides on the tint that it has everywhere.
    size_t PlaceOf(const MaterialItem& item) const { return &item - hardware.data(); }
    // Any, but for those of the list. When nothing else is left, any at all.
    const MaterialItem* GetRandomItem(const Materials& omit = {}) const;

    // --- How many the player has; 0 of no material

    int GetHardwareCount(const MaterialItem* item);
    int GetHardwareCount(std::string_view key) { return GetHardwareCount(GetHardwareItem(key)); }
    int GetHardwareCountWithName(std::string_view name) { return GetHardwareCount(GetHardwareItemWithName(name)); }
    // All of them by their ids, as texts, for reports.
    engine::Json GetHardwareDictionary();
    bool CanRemoveHardware(const MaterialItem* item, int cost) { return item && GetHardwareCount(item) >= cost; }

    void AddHardware(const MaterialItem* item, int count);
    void SetHardware(const MaterialItem* item, int count);  // tells nobody
    // As many as there are.
    void RemoveHardware(const MaterialItem* item, int count);
    // All of them or none.
    void SpendHardware(const MaterialItem* item, int cost);

    // A material and by how many it changed.
    engine::Event<const MaterialItem*, int> onHardwareAdded, onHardwareRemoved;

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(HardwareManager, (), (), (), (hardware))

private:
    std::vector<MaterialItem> hardware;
    ObservablePrefDictionary<ObservablePrefInt> ownedMaterials{"HardwareManager_Owned_Hardware_", 0};

    static inline engine::PerRun<engine::Ref<HardwareManager>> instance;
};

}  // namespace game
