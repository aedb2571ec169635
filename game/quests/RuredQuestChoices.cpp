// Who asks for a favour, and what chance decides about it.

#include "engine/core/Random.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/quests/RuredQuest.h"
#include "game/quests/RuredQuestManager.h"

namespace game {

using namespace engine;

namespace {

// An empty list stands for "no cats" while PlayerKitties has no instance, so callers needn't check
// for one.
std::vector<CatRecord> CatsAtHome() {
    return PlayerKitties::InstanceIsNull() ? std::vector<CatRecord>()
                                           : PlayerKitties::Instance()->CatCollectionInHouse();
}

// What it can use there.
std::vector<std::string> FurnitureAround(const CatRecord& cat) {
    std::vector<std::string> ids;
    // A null record, a cat without a home and a room that isn't found all end in an empty list.
    // HasHome is asked first, since the room number is only looked up for a cat that lives
    // somewhere.
    const RoomManager* room = cat && cat->HasHome() ? HouseController::FindRoom(cat->roomNumber) : nullptr;
    if (!room) return ids;
    // A piece counts only while it still has room for a cat. One that stands there twice is listed
    // twice, so AnyFurniture has two chances to draw it.
    for (const FurnitureItem* item : room->GetLoadedFurniture())
        if (item->Data() && item->HasRoomForCat()) ids.push_back(item->ItemId());
    return ids;
}

// A wish is easier to fulfil for cats that have furniture in their rooms: the others wait, unless all rooms are empty.
void PreferFurnished(std::vector<CatRecord>& cats) {
    const auto isFurnished = [](const CatRecord& cat) { return !FurnitureAround(cat).empty(); };
    // The any_of has to come first: without it, a house with nothing usable would lose all its
    // cats here. Cats with 2, 0 and 1 usable pieces become the first and the third; with 0, 0 and
    // 0 all three stay.
    if (std::ranges::any_of(cats, isFurnished)) std::erase_if(cats, std::not_fn(isFurnished));
}

// With a trait, only one that has any.
CatRecord AnyCommonCatAtHome(std::string CustomRuredAttributes::*trait = nullptr) {
    std::vector<CatRecord> cats = CatsAtHome();
    std::erase_if(cats, [&](const CatRecord& cat) {
        // The trait is a pointer to a member of the record, so one filter serves both interests
        // and personalities. A null trait skips that test.
        return cat->rarity != Rarity::Common || (trait && ((*cat).*trait).empty());
    });
    // A wish about a trait doesn't depend on furniture, so a cat from a bare room may be drawn for
    // it.
    if (!trait) PreferFurnished(cats);
    return cats.empty() ? nullptr : Random::Pick(cats);
}

// For a wish about some cat.
bool HasAnyCat() {
    // Mirrors the last steps of ProcessCondition, which falls back on a common cat and then on
    // Dive. Here Dive counts only with a home.
    const CatRecord dive = PlayerKitties::GetCustomRuredAttributes(PlayerKitties::DiveIdentifier);
    return (dive && dive->HasHome()) || AnyCommonCatAtHome();
}

// What a condition is about; none for one that is about something else.
std::string CustomRuredAttributes::*TraitOf(RuredQuest::ConditionType type) {
    // Null means that the condition needs no trait. CanDrawCats lets such a condition pass, and
    // ProcessCondition only asks for the two types that have one.
    if (type == RuredQuest::ConditionType::CatInterests) return &CustomRuredAttributes::interests;
    return type == RuredQuest::ConditionType::PersonalityTrait ? &CustomRuredAttributes::personalities : nullptr;
}

// Until then, the cats of the story don't ask for anything by themselves.
bool MainRoomsUnlocked() {
    const HouseController* house = HouseController::Instance();
    constexpr std::string_view mainRooms[] = {
        RoomIdentifiers::LivingRoomR01Identifier, RoomIdentifiers::MasterBedroomR02Identifier,
        RoomIdentifiers::TerracedGardenFY02Identifier, RoomIdentifiers::BallroomR04Identifier};
    return house && std::all_of(std::begin(mainRooms), std::end(mainRooms),
                                [&](std::string_view room) { return house->IsRoomRenovated(std::string(room)); });
}

// What stands in the cat's room; else what the player could buy at any time of the year.
std::string AnyFurniture(const std::string& catId) {
    // The shop is only asked when the room gives nothing, which includes a cat that has no home.
    std::vector<std::string> ids = FurnitureAround(PlayerKitties::GetCustomRuredAttributes(catId));
    if (ids.empty() && ItemManager::Instance())
        for (const ShopItem* item : ItemManager::Instance()->AllPurchasableItems(
                 {.buyQuest = true, .ignoreSpecialEventItems = true, .checkAvailability = true}))
            ids.push_back(item->ItemId());
    // Empty when neither the room nor the shop has anything, and then the condition's value stays
    // empty too.
    return ids.empty() ? "" : Random::Pick(ids);
}

}  // namespace

std::vector<const CharacterItem*> RuredQuest::GetAvailableQuestCharacters() {
    std::vector<const CharacterItem*> people;
    auto* places = LocationInventory::Instance();
    if (!places) return people;
    // Each place the player owns adds at most one person, the one GetCharacter returns for it. A
    // place where nobody lives adds none.
    for (const std::string& place : places->GetItems())
        if (const CharacterItem* resident =
                CharacterManager::GetCharacter([&](const CharacterItem& person) { return person.Location() == place; }))
            people.push_back(resident);
    return people;
}

// A kind that is neither Cat nor Character gathers both into one list before the draw. Three
// people and one cat make four candidates, so the mix follows from how many there are of each.
// With no candidate the result is a default item.
RuredQuest::QuestGiverItem RuredQuest::GetRandomQuestGiver(GiverType kind) {
    std::vector<QuestGiverItem> candidates;
    if (kind != GiverType::Cat)
        for (const CharacterItem* person : GetAvailableQuestCharacters())
            candidates.push_back({GiverType::Character, person->ID()});
    if (kind != GiverType::Character) {
        // Heroes may ask during the tutorial and again once all four main rooms are renovated.
        // Between the two, say with three rooms done, they are taken out before furniture is
        // looked at, so a hero's furnished room can't push out the others.
        const bool withHeroes = MainRoomsUnlocked() || !storyQuestions->allTutorialGroupsCompleted();
        std::vector<CatRecord> cats = CatsAtHome();
        if (!withHeroes) std::erase_if(cats, [](const CatRecord& cat) { return cat->rarity == Rarity::Hero; });
        PreferFurnished(cats);
        for (const CatRecord& cat : cats) candidates.push_back({GiverType::Cat, cat->catId});
    }
    return candidates.empty() ? QuestGiverItem() : Random::Pick(candidates);
}

void RuredQuest::AskedByCharacter() {
    // A character who is already set stays. Any other giver is replaced, by a default item if
    // nobody is available.
    if (questGiver.type != GiverType::Character) questGiver = GetRandomQuestGiver(GiverType::Character);
}

void RuredQuest::RememberCat(const std::string& catId) {
    // ProcessCondition reads this back for a cat condition whose value is the key itself.
    RuredQuestManager::Instance()->QuestBlackboard().WriteToBlackboard(BLACKBOARD_LAST_CAT_KEY, catId);
}

bool RuredQuest::HasLostItsCat() const {
    const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(assignedCat);
    // An unknown cat doesn't count as lost, nor does the cat of a complete quest, which can still
    // be claimed.
    return cat && !cat->HasHome() && !IsComplete();
}

// Asked before a quest is made, so that ProcessCondition will find a cat for what the conditions
// leave open.
bool RuredQuest::CanDrawCats(const std::vector<RuredQuestCondition>& conditions) {
    return std::ranges::all_of(conditions, [](const RuredQuestCondition& condition) {
        // A named cat passes without a look at it. The last cat is treated like an open value,
        // since it may have no home by now and another must then take its place.
        if (condition.type == ConditionType::Cat)
            return !(condition.value.empty() || condition.value == BLACKBOARD_LAST_CAT_KEY) || HasAnyCat();
        const auto trait = TraitOf(condition.type);
        return !trait || !condition.value.empty() || AnyCommonCatAtHome(trait);
    });
}

// Works on its own copy, so the caller's condition stays open and can be filled differently the
// next time.
RuredQuest::RuredQuestCondition RuredQuest::ProcessCondition(RuredQuestCondition condition) const {
    std::string& value = condition.value;
    switch (condition.type) {
        case ConditionType::Cat:
            if (value == BLACKBOARD_LAST_CAT_KEY) {
                // The value is the key at this point and is overwritten with the cat's id that was
                // stored under it.
                value = RuredQuestManager::Instance()->QuestBlackboard().TryReadFromBlackboard(value, true);
                // It may be on a visit to somebody, or have no room to live in.
                const CatRecord last = PlayerKitties::GetCustomRuredAttributes(value);
                if (!last || !last->HasHome()) value.clear();
            }
            // The order of choice is the remembered cat, the cat that asks, a common cat at home,
            // and at last Dive. Each step only runs while the value is still empty.
            if (value.empty() && questGiver.type == GiverType::Cat) value = questGiver.identifier;
            if (value.empty()) {
                const CatRecord cat = AnyCommonCatAtHome();
                value = cat ? cat->catId : std::string(PlayerKitties::DiveIdentifier);
            }
            break;
        case ConditionType::Furniture:
            // Draws from the room of assignedCat, so that has to be set before a furniture
            // condition is processed.
            if (value.empty()) value = AnyFurniture(assignedCat);
            break;
        case ConditionType::PersonalityTrait:
        case ConditionType::CatInterests:
            // A value from content stays as it is. If no common cat has the trait, the value stays
            // empty.
            if (const CatRecord cat = value.empty() ? AnyCommonCatAtHome(TraitOf(condition.type)) : nullptr)
                value = (*cat).*TraitOf(condition.type);
            break;
        default:
            break;
    }
    return condition;
}

}  // namespace game
