/*
 * Builds pieces of furniture from templates. The id of a catalogue entry leads to its use, the use
 * names a way, and the way is the template that is instantiated. CreateFurnitureItem then names,
 * places and configures the piece before it wakes. A content check registered at start-up goes
 * through the same table and templates.
 */
#include "game/house/furniture/RoomFurnitureLoader.h"

#include "engine/content/ContentValue.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/FurnitureUse.h"

namespace game {

using namespace engine;

namespace {

const ContentValue<std::map<std::string, FurnitureUse>> furnitureUses("furniture/uses");

const FurnitureUse& UseOf(const std::string& itemId) {
    // What has no line of its own is looked at.
    static FurnitureUse other;
    // One shared fallback serves all ids without an entry, so the returned reference stays valid
    // after the call.
    other.way = "Watch";
    const auto found = furnitureUses->find(itemId);
    return found == furnitureUses->end() ? other : found->second;
}

std::string TemplateOf(const FurnitureUse& use) {
    return "furniture/" + use.way;
}

// Each way to use furniture makes a piece of it, and each use names a way.
void CheckWays() {
    const ContentFile& file = Templates::File("furniture/uses");
    for (const auto& [itemId, use] : *furnitureUses)
        if (!Templates::Exists(TemplateOf(use)))
            Place(file).Field(itemId).Fail(file.json[itemId],
                                           "there is no way \"" + use.way + "\" in content/furniture");
    // Builds a piece from each template and throws it away again, without activating it here. The
    // table of uses lies in the same folder but is no template, so it is passed over.
    for (const std::string& path : Templates::In("furniture"))
        if (path != "furniture/uses") Templates::MakeInactive<FurnitureItem>(path).Object().Destroy();
}
const bool waysKnown = ContentCheck::Add("furniture", CheckWays);

}  // namespace

ShopFurnitureItem* RoomFurnitureLoader::GetFurnitureDataItemForId(std::string_view id) {
    // Gives null as well for an entry that exists but isn't furniture.
    return dynamic_cast<ShopFurnitureItem*>(ShopCatalogue::Find(id));
}

FurnitureItem& RoomFurnitureLoader::CreateFurnitureItem(ShopFurnitureItem& data, SceneObject* parent,
                                                        const Vector3& position, float yaw) {
    const FurnitureUse& use = UseOf(data.ItemId());
    // Stays inactive until Become has given it its entry and use, so it doesn't start half
    // configured.
    FurnitureItem& item = Templates::MakeInactive<FurnitureItem>(TemplateOf(use), parent);
    SceneObject& object = item.Object();
    object.name = data.ItemNameAsUniqueID();
    object.SetLocalPosition(position);
    object.SetRotation(FromEuler({0, yaw, 0}));
    item.Become(data, use);
    object.SetActive(true);
    return item;
}

}  // namespace game
