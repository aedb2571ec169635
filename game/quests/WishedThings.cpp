/*
 * Looks up the ids that quest conditions and quest givers name, and fails at the row in question
 * when an id leads nowhere. For conditions, a table pairs each checked type with a lookup and with
 * the word used in the message; givers are looked up directly as a cat or a person. Both ways end
 * in Need, which reports the failure. Empty ids pass.
 */
#include "game/quests/WishedThings.h"

#include "engine/content/Templates.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/CatTraitCatalogue.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/house/dialogue/CharacterItem.h"

namespace game {

using namespace engine;
using Type = RuredQuest::ConditionType;

namespace {

// Whether one of the rows has that id.
bool IsAmong(const Json& rows, const char* field, const std::string& id) {
    // The search stops at the first match. Each row it reaches must have the field, since at()
    // throws without it.
    return std::ranges::any_of(rows, [&](const Json& row) { return row.at(field) == id; });
}

bool IsMaterial(const std::string& id) {
    return IsAmong(Templates::File("catalogue/materials").json, "id", id);
}
// The two lists count alike: an id in either of them is a place.
bool IsPlace(const std::string& id) {
    const Json& map = Templates::File("catalogue/locations").json;
    return IsAmong(map.at("places"), "id", id) || IsAmong(map.at("islandAreas"), "id", id);
}
bool IsRoom(const std::string& number) {
    const Json& house = Templates::File("house/Rooms").json;
    const Json::json_pointer rooms("/children"), itsNumber("/RoomManager/roomNumber");
    // A slip in there is named when that file is read, which comes later.
    if (!house.contains(rooms)) return true;
    // A room without a number matches whatever is asked for, so a single such room lets "9" pass
    // even if no room has it. Numbers are compared as text: "3" in the file matches, a bare 3
    // doesn't.
    return std::ranges::any_of(
        house.at(rooms), [&](const Json& room) { return !room.contains(itsNumber) || room.at(itsNumber) == number; });
}
bool IsCat(const std::string& id) {
    return std::ranges::any_of(CatCatalogue::Get().kitties, [&](const auto& cat) { return cat->CatId() == id; });
}
// The key stands in a condition in place of a cat's id and isn't in the catalogue, so it is
// accepted before the search. Givers are checked with IsCat and can't use it.
bool IsCatOrLastOne(const std::string& id) {
    return id == RuredQuest::BLACKBOARD_LAST_CAT_KEY || IsCat(id);
}
bool IsSomebody(const std::string& name) {
    return std::ranges::any_of(CharacterItem::All(), [&](const CharacterItem& person) { return person.ID() == name; });
}
bool IsFurniture(const std::string& id) {
    return ShopCatalogue::Find(id) != nullptr;
}
// The kinds are the top-level keys of this file, not ids within rows.
bool IsKindOfFurniture(const std::string& name) {
    return Templates::File("catalogue/furniture").json.contains(name);
}
// Personality traits and interests share this list, so an interest given as a personality isn't
// noticed here.
bool IsTrait(const std::string& name) {
    return std::ranges::any_of(CatTraitCatalogue::Get().traits,
                               [&](const CatBioItem& trait) { return trait.name == name; });
}

struct Kind {
    Type type;
    const char* name;
    bool (*exists)(const std::string& id);
};
constexpr Kind kinds[] = {{Type::Hardware, "material", IsMaterial},
                          {Type::Cat, "cat", IsCatOrLastOne},
                          {Type::Character, "person", IsSomebody},
                          {Type::Furniture, "furniture", IsFurniture},
                          {Type::Room, "room", IsRoom},
                          {Type::Location, "place", IsPlace},
                          {Type::PersonalityTrait, "trait", IsTrait},
                          {Type::FurnitureCategory, "kind of furniture", IsKindOfFurniture},
                          {Type::CatInterests, "trait", IsTrait}};

// For the kind "room" and the id "9" the message reads: there is no room "9".
void Need(bool exists, const char* kind, const std::string& id, const Place& place, const Json& row) {
    if (!exists) place.Fail(row, Format("there is no {0} \"{1}\"", kind, id));
}

}  // namespace

void WishedThings::Check(const RuredQuest::RuredQuestCondition& condition, const Place& place, const Json& row) {
    // Without a value, chance decides.
    if (condition.value.empty()) return;
    // A condition whose type has no row in the table passes unchecked. A new type needs a row
    // there to be covered.
    for (const Kind& kind : kinds)
        if (kind.type == condition.type) Need(kind.exists(condition.value), kind.name, condition.value, place, row);
}

// Any type but Cat is looked up among the people.
void WishedThings::Check(const RuredQuest::QuestGiverItem& giver, const Place& place, const Json& row) {
    if (giver.identifier.empty()) return;
    const bool isCat = giver.type == RuredQuest::GiverType::Cat;
    Need(isCat ? IsCat(giver.identifier) : IsSomebody(giver.identifier), isCat ? "cat" : "person", giver.identifier,
         place, row);
}

}  // namespace game
