/*
 * Fills a storage card from a thing or a material and opens its description on a tap. Refresh asks
 * the count function anew, so the card keeps no number of its own.
 */
#include "game/economy/storage/StorageCell.h"

#include "engine/data/Format.h"
#include "engine/interface/Label.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/panels/DescriptionPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorageCell)

void StorageCell::Configure(StoredThing stored) {
    thing = std::move(stored);
    item->SetSprite(thing.picture);
    Refresh();
}

void StorageCell::Configure(const MaterialItem& material) {
    // Holds the material by reference, so it must outlive the card.
    const auto count = [&material] { return HardwareManager::Instance()->GetHardwareCount(&material); };
    Configure({material.ImageResourcePath(), count, material.Name(), material.MaterialDescription()});
}

void StorageCell::Refresh() {
    // A thing without a count function shows 0.
    amount->SetText(Format("{0:n0}", thing.count ? thing.count() : 0));
}

void StorageCell::OnSelection() {
    // Either text alone is enough to open the panel.
    if (thing.title.empty() && thing.info.empty()) return;
    if (auto* panel = PanelManager::Instance()->GetPanel<DescriptionPanel>()) panel->Configure(thing.title, thing.info);
}

}  // namespace game
