#include "game/house/furniture/RoomFurnitureLoader.h"

#include "engine/content/Templates.h"
#include "engine/data/ReadValue.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/FurnitureUse.h"

namespace game {

using namespace engine;

namespace {

using Uses = std::map<std::string, FurnitureUse>;
PerRun<Uses> uses;

const FurnitureUse& UseOf(const std::string& itemId) {
    if (uses->empty()) {
        const ContentFile& file = Templates::File("furniture/uses");
        ReadValue(file.json, *uses, Place(file));
    }
    // What has no line of its own is looked at.
    static const FurnitureUse other{"Watch", {}, {}};
    const auto found = uses->find(itemId);
    return found == uses->end() ? other : found->second;
}

}  // namespace

ShopFurnitureItem* RoomFurnitureLoader::GetFurnitureDataItemForId(std::string_view id) {
    return dynamic_cast<ShopFurnitureItem*>(ItemManager::GetShopItem(id));
}

FurnitureItem& RoomFurnitureLoader::CreateFurnitureItem(ShopFurnitureItem& data, SceneObject* parent,
                                                        const Vector3& position, float yaw) {
    const FurnitureUse& use = UseOf(data.ItemId());
    SceneObject& object = Templates::MakeInactive("furniture/" + use.way, parent);
    object.name = data.ItemNameAsUniqueID();
    object.SetLocalPosition(position);
    object.SetRotation(FromEuler({0, yaw, 0}));
    FurnitureItem& item = *object.Get<FurnitureItem>();
    item.Become(data, use);
    object.SetActive(true);
    return item;
}

}  // namespace game
