/*
 * Does for a wish what a player would do to fulfil it. Attend reads the stored facts of the wish,
 * picks a way by its type and runs it; the ways act through Household or raise the game's events
 * themselves. Many need several calls: one call may just move in a cat, buy a piece or send out
 * explorers, and a later one finds that done and goes on. True therefore doesn't promise that the
 * wish is complete.
 */
#include "tests/game/month/Wishes.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/PhotoEvents.h"
#include "game/quests/kinds/ExplorationQuestFactory.h"
#include "game/quests/kinds/RuredGiveawayQuestFactory.h"

namespace game {

using namespace engine;
using Spend = PlayerCurrency::SpendTypes;

namespace {

// A missing member and one of another type both give an empty text, which the ways below mostly
// take as "any will do".
std::string TextOf(const Json& facts, const char* member) {
    return facts.contains(member) && facts[member].is_string() ? facts[member].get<std::string>() : "";
}
bool IsSet(const Json& facts, const char* member) {
    return facts.contains(member) && facts[member].is_boolean() && facts[member].get<bool>();
}

std::vector<CatRecord> CatsAtHome() {
    return PlayerKitties::Instance()->CatsAvailableForExploration();
}

}  // namespace

// A new kind of wish needs an entry here, as at() throws for an unknown one. The facts must have
// been stored under the number of the slot before this is called.
bool Wishes::Attend(RuredQuest& wish) {
    static const std::map<std::string, Way> ways = {{"FurnitureInteraction", &Wishes::LetCatPlay},
                                                    {"PlaceFurniture", &Wishes::PlaceFurniture},
                                                    {"AcquireFurniture", &Wishes::GetFurniture},
                                                    {"TreatRured", &Wishes::GiveTreat},
                                                    {"Photo", &Wishes::TakePhoto},
                                                    {"Exploration", &Wishes::SendExplorers},
                                                    {"HardwareRequest", &Wishes::Donate},
                                                    {"CurrencyRequest", &Wishes::Donate},
                                                    {"FurnitureGiveaway", &Wishes::Donate},
                                                    {"RuredGiveaway", &Wishes::Lend},
                                                    {"MeetCat", &Wishes::Wait},
                                                    {"AddCatToCollection", &Wishes::Wait},
                                                    {"RenovateRoom", &Wishes::Wait},
                                                    {"LevelUp", &Wishes::Wait}};
    const Json facts =
        ParseJson(CVPlayerPrefs::GetString("RuredQuestManager_QuestDataJson")).at(std::to_string(wish.QuestSlotID()));
    const std::string type = TextOf(facts, "$type");
    // The name is cut before "QuestFactory", so a type that begins with PhotoQuestFactory gives
    // Photo. A complete wish is left alone.
    return !wish.IsComplete() && (this->*ways.at(type.substr(0, type.find("QuestFactory"))))(wish, facts);
}

// --- Cats and furniture

RuredController* Wishes::Find(const std::string& catId, bool outdoor) const {
    // An empty id fits any cat. Cats in rooms without furniture aren't found even if their id
    // fits; Prepare then sees to the furniture.
    for (RuredController* cat : Household::CatsThatCanPlay())
        if ((catId.empty() || cat->Attributes()->catId == catId) && (!outdoor || cat->Room()->IsOutsideRoom()))
            return cat;
    return nullptr;
}

// Brings about what Find missed, one step per call: first a cat for an empty room, then a piece of
// furniture. For outdoor wishes the cat's own room doesn't matter, and the last outside room in
// the list is used.
bool Wishes::Prepare(const std::string& catId, bool outdoor) {
    RoomManager* room = outdoor ? nullptr : HouseCats::FindRoomWithCat(catId);
    for (RoomManager* garden : Household::Rooms())
        if (outdoor && garden->IsOutsideRoom()) room = garden;
    if (!room) return false;
    if (room->RoomKitties()->KittiesInRoom().empty())
        return !CatsAtHome().empty() && house.MoveIn(CatsAtHome().front(), AddCatToHouseCost() / 2, *room);
    ShopFurnitureItem* piece = house.Affordable([](auto&) { return true; });
    return piece && house.Buy(*piece, *room);
}

// Without a suitable cat or the wanted piece, this call only prepares, and the playing is left to
// a later one.
bool Wishes::LetCatPlay(RuredQuest& wish, const Facts& facts) {
    RuredController* cat = Find(wish.AssignedCat(), IsSet(facts, "requireOutdoor"));
    if (!cat) return Prepare(wish.AssignedCat(), IsSet(facts, "requireOutdoor"));
    RoomManager& room = *cat->Room();
    const std::string piece = TextOf(facts, "furnitureID");
    // front() is valid, since Find returns cats from furnished rooms only.
    FurnitureItem* on = piece.empty() ? room.GetLoadedFurniture().front() : room.GetFurnitureWithId(piece);
    if (!on) return GetFurniture(wish, facts);
    house.LookAt(room);
    // Has to follow LookAt, which would otherwise turn the camera from the cat back to the room.
    if (IsSet(facts, "requireObservation")) MasterCamera::Instance()->EnterRuredCam(cat, instantly);
    if (IsSet(facts, "requireCompletion")) return Household::Play(*cat, on), true;
    // Here the cat is lifted and dropped onto the piece, as a player's hand would do it, in place
    // of the direct interaction in Household::Play.
    cat->Play().PropAnimComplete(false);
    cat->PickUp();
    cat->DropProp(on);
    cat->Play().PropAnimComplete(true);
    return true;
}

// An id or category that isn't given lets each piece pass: with a category alone, any piece of
// that category will do.
bool Wishes::PlaceFurniture(RuredQuest&, const Facts& facts) {
    const std::string id = TextOf(facts, "furnitureID"), category = TextOf(facts, "furnitureCategory");
    const auto suits = [&](const ShopFurnitureItem& piece) {
        return (id.empty() || piece.ItemId() == id) && (category.empty() || EnumName(piece.SubCategory()) == category);
    };
    // If the shop has something suitable that he can't pay for, Buy fails and that is the result;
    // the pieces he owns are tried only when nothing suitable is left to buy.
    if (ShopFurnitureItem* piece = house.Affordable(suits)) return house.Buy(*piece, house.LeastFurnished());
    // Who has all of them puts one into storage, and up again.
    for (const RoomManager* room : Household::Rooms())
        for (FurnitureItem* item : room->GetLoadedFurniture())
            if (item->Data() && suits(*item->Data())) return ItemPlacement::Instance()->onItemPlaced(item), true;
    return false;
}

// A findable piece can't be bought, so cats go to its place, and true means just that they have
// left. A bought one goes to the room of the assigned cat, where LetCatPlay looks for it.
bool Wishes::GetFurniture(RuredQuest& wish, const Facts& facts) {
    auto* piece = dynamic_cast<ShopFurnitureItem*>(ItemManager::GetShopItem(TextOf(facts, "furnitureID")));
    if (!piece) return false;
    if (piece->IsFindable())
        return house.Send(CatsAtHome(), *LocationManager::Instance()->GetLocationWithName(piece->Location()));
    RoomManager* room = HouseCats::FindRoomWithCat(wish.AssignedCat());
    return house.Buy(*piece, room ? *room : house.LeastFurnished());
}

// --- Treats and photos

bool Wishes::GiveTreat(RuredQuest& wish, const Facts&) {
    const std::vector<CatRecord> cats = CatsAtHome();
    // With no cat assigned the first one at home gets the treat; if nobody is at home either, the
    // id stays empty.
    const std::string id = wish.AssignedCat().empty() && !cats.empty() ? cats.front()->catId : wish.AssignedCat();
    RuredController* cat = HouseCats::Find(id);
    if (!cat) return false;
    PlayerTreats& treats = *PlayerTreats::Instance();
    const auto& stock = treats.TreatsCollection();
    const auto some = std::ranges::find_if(stock, [](const Treat& treat) { return treat.amount > 0; });
    // The name is copied, so it doesn't depend on the stock that Add changes below. With an empty
    // stock he pays for a single Cookie, which is eaten at once and doesn't enter the stock.
    const std::string treat = some == stock.end() ? "Cookie" : some->name;
    const int price = PlayerDataManager::Instance().treats.GetTreatCostWithPack(treat, 1);
    if (some == stock.end() && !Household::Purse().SpendCoins(price, Spend::Treats)) return false;
    if (some != stock.end()) treats.Add(treat, -1);
    (*RuredController::onTreatGiven)(*cat);
    (*RuredController::onTreatAnimationComplete)(*cat);
    return true;
}

bool Wishes::TakePhoto(RuredQuest& wish, const Facts& facts) {
    RuredController* cat = Find(wish.AssignedCat(), false);
    // Find wants furniture in the cat's room even for a photo, so a bare room is furnished first.
    if (!cat) return Prepare(wish.AssignedCat(), false);
    house.LookAt(*cat->Room());
    cat->Play().PropAnimComplete(false);
    // If the named piece isn't in the room, the photo is taken without it.
    if (FurnitureItem* on = cat->Room()->GetFurnitureWithId(TextOf(facts, "furnitureID")))
        cat->Play().InstantFurnitureInteraction(on);
    if (IsSet(facts, "requiresSleeping")) cat->Rest().ForceIdle(5);
    // An edited photo raises just the one event and doesn't count as taken as well.
    if (IsSet(facts, "requiresEdit"))
        photoEvents->onPhotoEdited({StickerType::Headware});
    else
        photoEvents->onPhotoTaken();
    return true;
}

// --- Trips, and what is given away

bool Wishes::SendExplorers(RuredQuest& wish, const Facts&) {
    // The cast throws if the wish is of another kind, so the table in Attend must send only
    // explorations here.
    const auto& trip = dynamic_cast<ExplorationQuestFactory::ExplorationQuest&>(wish);
    const LocationManager& places = *LocationManager::Instance();
    size_t wanted = static_cast<size_t>(wish.NumberRequired());
    // Tracked cats that are already out count towards the number: of 3 required with 1 under way,
    // 2 are still wanted. The test for more than 0 keeps the unsigned number from wrapping round.
    for (const CatRecord& cat : ExplorationManager::Instance()->ExploringCats())
        wanted -= wanted > 0 && trip.IsCatTracked(cat->catId);
    std::vector<CatRecord> cats = CatsAtHome();
    std::erase_if(cats, [&](const CatRecord& cat) { return !trip.IsCatValid(*cat); });
    // The smaller number makes sure that the list is only ever shortened. If it ends up empty,
    // Send refuses at each place and the result is false.
    cats.resize(std::min(cats.size(), wanted));
    return std::ranges::any_of(places.LocationsWithoutMysteryIslandAreas(), [&](const LocationItem* place) {
        return places.IsLocationAvailable(place) && (trip.LocationID().empty() || trip.LocationID() == place->Id()) &&
               house.Send(cats, *place);
    });
}

// Serves three kinds of wishes. Those that name no furniture skip the first step; otherwise a
// piece that he doesn't own is fetched first and given on a later call.
bool Wishes::Donate(RuredQuest& wish, const Facts& facts) {
    const ShopItem* piece = ItemManager::GetShopItem(TextOf(facts, "furnitureID"));
    if (piece && !ItemManager::Instance()->GetItemOwned(piece)) return GetFurniture(wish, facts);
    wish.TryDonate();
    // TryDonate may ask before it takes anything, so the answer has to follow it, and only then
    // does IsComplete tell whether the gift went through.
    house.Agree();
    return wish.IsComplete();
}

// Offers the first cat at home that fits and no other, even if the wish isn't complete afterwards.
bool Wishes::Lend(RuredQuest& wish, const Facts&) {
    auto& visit = dynamic_cast<RuredGiveawayQuestFactory::RuredGiveawayQuest&>(wish);
    for (const CatRecord& cat : CatsAtHome()) {
        if (!visit.IsCatValid(*cat)) continue;
        visit.GiveawayRured(cat);
        house.Agree();
        return wish.IsComplete();
    }
    return false;
}

}  // namespace game
