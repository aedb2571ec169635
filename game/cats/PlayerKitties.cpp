/*
 * Holds the player's cats in memory, and keeps the stored ones from being replaced by a damaged or
 * shorter list. Lookups, additions and ordinary saves go through LoadOnce, so the stored cats are
 * read at the first use. collectionCount is the number of cats there should be: SaveCats refuses
 * to write when fewer are present, so code that takes a cat out has to lower it as well. When the
 * house starts, LoadCats reads, mends and announces the cats in a fixed order. Arrivals and
 * departures are passed on as events. Filtered lists are copies whose records still point to the
 * same cats.
 */
#include "game/cats/PlayerKitties.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Contains.h"
#include "engine/core/Random.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/StoredCats.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/appearance/RuredGenerator.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

REGISTER_COMPONENT(PlayerKitties)

namespace {

const std::string adoptedKey = "PlayerKitties_Adopted";
const std::string visitingQuestKey = "PlayerKitties_VisitingQuest";
// Where a new cat waits to be presented.
const std::string stagingRoom = "NewCatRoom";

// Cats of the catalogue that can be found now.
std::vector<CatRecord> AvailableCats(Rarity rarity) {
    const RuredManager* cats = RuredManager::Instance();
    return cats ? cats->GetAttributesFromRarity(rarity) : std::vector<CatRecord>();
}

bool HasId(const std::vector<CatRecord>& cats, std::string_view catId) {
    return std::any_of(cats.begin(), cats.end(), [&](const CatRecord& cat) { return cat && cat->catId == catId; });
}

// With him the player may send several cats at once, and no longer has to be shown how.
void AddExplorer(PlayerKitties& player) {
    const RuredManager* cats = RuredManager::Instance();
    if (cats && storyQuestions->allTutorialGroupsCompleted() && !player.DevErezuzuRizadiz())
        player.AddRuredToCollection(cats->GetRuredItem(PlayerKitties::DevErezuzuRizadizIdentifier), false, "");
}

// Skips null records, so that a test can take a reference. The result is a list of its own, so a
// caller may add or remove cats in the collection while going through it.
template <class Test>
std::vector<CatRecord> Those(const std::vector<CatRecord>& cats, Test test) {
    std::vector<CatRecord> found;
    for (const CatRecord& cat : cats)
        if (cat && test(*cat)) found.push_back(cat);
    return found;
}

}  // namespace

// --- The collection

void PlayerKitties::LoadOnce() {
    if (!catCollectionInitialized) ForceLoadPlayerCats(false);
}

const std::vector<CatRecord>& PlayerKitties::CatCollection() {
    LoadOnce();
    return catCollection;
}

void PlayerKitties::SetCatCollection(std::vector<CatRecord> cats) {
    catCollection = std::move(cats);
    // The first flag keeps LoadOnce from reading the stored cats over the preview, the second
    // makes SaveCats return at once.
    catCollectionInitialized = previewing = true;
}

CatRecord PlayerKitties::GetRured(std::string_view catId) {
    LoadOnce();
    if (catId.empty()) return nullptr;
    for (const CatRecord& cat : catCollection)
        if (cat && cat->catId == catId) return cat;
    return nullptr;
}

CatRecord PlayerKitties::GetCustomRuredAttributes(std::string_view ruredId) {
    return InstanceIsNull() ? nullptr : Instance()->GetCat(ruredId);
}

CatRecord PlayerKitties::FindHomeOrLent(std::string_view catId) {
    if (InstanceIsNull()) return nullptr;
    if (CatRecord cat = Instance()->GetCat(catId)) return cat;
    const std::vector<CatRecord>& lent = Instance()->KittiesOnVisitingQuests;
    // Reads the id through each record without a null check, which is why LoadVisitingQuestCats
    // takes null records out of this list.
    const auto found = std::ranges::find(lent, catId, &CustomRuredAttributes::catId);
    return found == lent.end() ? nullptr : *found;
}

CatRecord PlayerKitties::AddToCatCollection(const CatRecord& cat) {
    if (!cat) {
        CVLog::Log("Invalid cat attributes. Unable to add to cat collection");
        return nullptr;
    }
    LoadOnce();
    // A cat that is already present wins over a new record with its id. Callers have to go on with
    // what is returned, since changes to their own record wouldn't reach the collection.
    if (CatRecord present = GetRured(cat->catId)) return present;
    catCollection.push_back(cat);
    SaveCats();
    return cat;
}

void PlayerKitties::RemoveCatFromCollection(std::string_view catId) {
    RemoveCatFromCollection(GetRured(catId), false);
}

// Takes the record by value, so that the cat outlives its place in the list and listeners can
// still use it.
void PlayerKitties::RemoveCatFromCollection(CatRecord cat, bool instant) {
    if (!cat || std::erase(catCollection, cat) == 0) return;
    // Lowered before SaveCats, which would otherwise take the cat for lost: of 5 cats 4 remain,
    // and 4 against an expected 5 would be refused.
    --collectionCount;
    onCatLeaves(cat, instant);
    SaveCats();
}

void PlayerKitties::LetVisitorGo(const CatRecord& cat, bool instant) {
    // The id has to be read before ClearHat takes it off the cat.
    if (HatManager* hats = HatManager::Instance()) hats->ReturnHatToInventory(cat->hatId);
    cat->ClearHat();
    RemoveCatFromCollection(cat, instant);
}

// Without `saveClear` only the memory is emptied and collectionCount stays: after 5 cats, an
// ordinary save finds 0 of 5 and leaves the stored ones alone. With it a preview ends too, since
// SaveCats would otherwise return before writing.
void PlayerKitties::ClearAllCatsInCollection(bool saveClear) {
    catCollection.clear();
    catCollectionInitialized = true;
    if (!saveClear) return;
    previewing = false;
    SaveCats(true);
}

void PlayerKitties::SaveCats(bool ignoreClear) {
    if (previewing) return;
    // Reads first, so that a save before the first use doesn't write an empty list over the stored
    // cats.
    if (!ignoreClear) LoadOnce();
    const int count = static_cast<int>(catCollection.size());
    // More cats than expected are fine, because that is how an added cat looks: 6 against 5 is
    // written, and 6 are expected from then on.
    if (!ignoreClear && (unreadable || count < collectionCount)) {
        const std::string line(32, '=');
        CVLog::Log(line, "red");
        CVLog::Log("CAT COLLECTION MISMATCH DETECTED", "orange");
        CVLog::Log(engine::Format("EXPECTED {0} AND FOUND {1}", collectionCount, count), "yellow");
        CVLog::Log("DO NOT SAVE CHANGES TO CAT COLLECTION", "green");
        CVLog::Log(line, "blue");
        return;
    }
    unreadable = false;
    collectionCount = count;
    StoredCats::Write(catCollection);
    onCollectionSaved();
}

bool PlayerKitties::KeepsNewCats() {
    LoadOnce();
    return !previewing && !unreadable && std::ssize(catCollection) >= collectionCount;
}

// --- Loading

void PlayerKitties::ForceLoadPlayerCats(bool createObject) {
    // Set before anything is loaded, because AddDive and AddToCatCollection come back through
    // LoadOnce, which would otherwise start loading again.
    catCollectionInitialized = true;
    if (std::exchange(previewing, false)) catCollection.clear();
    if (!StoredCats::Exist()) return AddDive(createObject);

    // Cats that joined before the read are put aside, as ReadStoredCats replaces the list. They
    // are added again afterwards, so a stored cat with the same id wins.
    const std::vector<CatRecord> gathered = catCollection;
    collectionCount = StoredCats::Count();
    unreadable = !ReadStoredCats();
    if (unreadable) {
        CVLog::Log("Failed to load Player CatCollection from json");
        // If GiveUp returns false, `unreadable` stays set and ordinary saves are refused.
        // Otherwise the expected count starts again at 0, so that the collection with Dive can be
        // saved.
        if (!StoredCats::GiveUp()) return;
        unreadable = false;
        collectionCount = 0;
        return AddDive(createObject);
    }
    for (const CatRecord& cat : gathered) AddToCatCollection(cat);
    RemoveLeftVisitors();
}

bool PlayerKitties::ReadStoredCats() {
    std::optional<std::vector<CatRecord>> stored = StoredCats::Read();
    if (!stored) return false;
    catCollection = std::move(*stored);
    const int found = static_cast<int>(catCollection.size());
    collectionCount = StoredCats::Count(found);
    // Suppose 10 cats are expected and 8 are read. CorrectCount gets the 8, but collectionCount
    // stays at 10, so ordinary saves are refused in this run.
    if (collectionCount > found) StoredCats::CorrectCount(found);
    // Null records leave the list and the expected count together, so they aren't taken for lost
    // cats: 10 of 10 with 2 null ones become 8 of 8.
    collectionCount -= static_cast<int>(std::erase(catCollection, nullptr));
    return true;
}

void PlayerKitties::LoadCats(bool dontAddToHouse) {
    ForceLoadPlayerCats(true);
    if (dontAddToHouse) return;
    AddDive(false);
    RemoveDuplicateCats();
    // Rooms and levels are mended before listeners hear of the collection, and before
    // AddCatsToMansion asks who lives in the house.
    CheckRuredAttributes();
    AddExplorer(*this);
    onCollectionLoaded();
    AddCatsToMansion();
}

// A visitor whom nobody took in is still here when the game was killed. One with a place in a room was taken in.
void PlayerKitties::RemoveLeftVisitors() {
    const ByItself nobodyDidThis;
    for (const CatRecord& cat : Those(catCollection, [](auto& any) { return any.isVisiting; }))
        cat->placed ? cat->SetVisiting(false) : LetVisitorGo(cat, true);
}

void PlayerKitties::RemoveDuplicateCats() {
    // While cats are missing, duplicates stay. Setting the count to the size of the list, as
    // below, would let SaveCats write the incomplete one: with 6 expected and 5 read, the count
    // must remain 6.
    if (static_cast<int>(catCollection.size()) != collectionCount) return;
    std::vector<CatRecord> single;
    for (const CatRecord& cat : catCollection)
        if (cat && !HasId(single, cat->catId)) single.push_back(cat);
    catCollection = std::move(single);
    collectionCount = static_cast<int>(catCollection.size());
}

void PlayerKitties::CheckRuredAttributes() {
    const CatLevelManager* levels = CatLevelManager::Instance();
    for (const CatRecord& cat : catCollection) {
        if (!cat) continue;
        cat->owned = true;
        // Has to come before the check for an empty room, which then takes away the cat's place as
        // well.
        if (cat->roomNumber == stagingRoom) {
            onCatLeaves(cat, true);
            cat->roomNumber.clear();
        }
        if (cat->roomNumber.empty()) cat->placed = false;
        if (IsHeroCat(cat->catId)) cat->rarity = Rarity::Hero;
        if (cat->level == 0) cat->SetLevel(1);
        if (!levels || !levels->HasReachedMaxLevel(cat->level)) continue;
        // Keeps the level and its XP as they were, before SetLevel puts the highest level in their
        // place.
        cat->grownElsewhere = {cat->level, cat->levelXP};
        cat->SetLevel(levels->MaxLevel());
    }
}

void PlayerKitties::AddCatsToMansion(std::string_view roomId) {
    const auto livesThere = [&](const CustomRuredAttributes& cat) {
        return cat.IsInHouse() && !cat.exploring && (roomId.empty() || cat.roomNumber == roomId);
    };
    for (const CatRecord& cat : Those(CatCollection(), livesThere)) BringHome(cat);
}

void PlayerKitties::BringHome(const CatRecord& cat) {
    const HouseController* house = HouseController::Instance();
    // Without a house there is no room to check, and the cat is announced all the same. In a house
    // that lacks the room, the cat loses its place but keeps its room number, and is marked as
    // living elsewhere.
    if (!house || house->GetRoom(cat->roomNumber)) return onCatMovedIn(cat);
    cat->placed = false;
    cat->livesElsewhere = !cat->roomNumber.empty();
}

// --- Cats that are elsewhere

void PlayerKitties::LoadAdoptedCats() {
    AdoptedCollection = StoredCats::ReadList(adoptedKey);
}

void PlayerKitties::SaveAdoptedCats() {
    StoredCats::WriteList(adoptedKey, AdoptedCollection);
}

void PlayerKitties::LoadVisitingQuestCats() {
    KittiesOnVisitingQuests = StoredCats::ReadList(visitingQuestKey);
    std::erase(KittiesOnVisitingQuests, nullptr);
}

void PlayerKitties::SaveVisitingQuestCats() {
    StoredCats::WriteList(visitingQuestKey, KittiesOnVisitingQuests);
}

// Changes only what the cat wears. The number of hats in store is up to the caller.
void PlayerKitties::KeepHat(const CatRecord& cat, const std::string& hatId, bool save) {
    cat->SetHat(hatId);
    CatPortraits* portraits = CatPortraits::Instance();
    if (portraits && RuredManager::IsSpriteCreatedFromTexture(cat.get())) portraits->SaveCatImage(cat);
    if (!save || !Instance()) return;
    const std::vector<CatRecord>& lent = Instance()->KittiesOnVisitingQuests;
    // Lent cats are stored in a list of their own, which SaveCats doesn't write.
    engine::Contains(lent, cat) ? Instance()->SaveVisitingQuestCats() : Instance()->SaveCats();
}

void PlayerKitties::ReturnToHouse(const CatRecord& cat) {
    if (!cat) return;
    AddToCatCollection(cat);
    BringHome(cat);
}

// --- Special cats

void PlayerKitties::AddRuredToCollection(const RuredItem* kitty, bool addToHouse, const std::string& roomNumber) {
    if (!kitty) return;
    const CatRecord cat = AddToCatCollection(CustomRuredAttributes::FromTemplate(*kitty->Attributes()));
    if (!cat) return CVLog::Log("Unable to add cat to collection");
    CVLog::Log("ADD RURED TO COLLECTION: " + cat->Name(), "yellow");
    cat->owned = true;
    if (addToHouse) cat->MoveIn(roomNumber);
    CatPortraits* portraits = CatPortraits::Instance();
    if (portraits && RuredManager::IsSpriteCreatedFromTexture(cat.get())) portraits->SaveCatImage(cat);
    // AddToCatCollection has already saved a new cat, but without the changes made to it since.
    SaveCats();
}

void PlayerKitties::AddHeroCat(std::string_view catId, bool createObject, std::optional<std::string> room) {
    const RuredItem* item = RuredManager::Find(catId);
    if (!item || ContainsRuredId(catId)) return;
    const ByItself comesWithRoom;
    AddRuredToCollection(item, true, room.value_or(item->Attributes()->roomNumber));
    if (createObject) onCatMovedIn(GetRured(catId));
}

CatRecord PlayerKitties::CreateRured() {
    RuredGenerator* generator = RuredGenerator::Instance();
    if (!generator) return nullptr;
    const Gender gender = engine::Random::Chance(0.5f) ? Gender::Female : Gender::Male;
    return generator->GenerateNewRuredAttributes(gender, "", true);
}

// --- Questions about a cat

bool PlayerKitties::CatIsAvailableToExplore(const CatRecord& cat) {
    return IsPlaced(cat) && !IsExploring(cat);
}

bool PlayerKitties::IsExploring(const CatRecord& cat) {
    const CatRecord owned = cat ? GetRured(cat->catId) : nullptr;
    return owned && owned->exploring;
}

bool PlayerKitties::IsPlaced(const CatRecord& cat) {
    const CatRecord owned = cat ? GetRured(cat->catId) : nullptr;
    return owned && owned->placed;
}

bool PlayerKitties::IsOwned(const CatRecord& cat) {
    const CatRecord owned = cat ? GetRured(cat->catId) : nullptr;
    return owned && owned->owned;
}

void PlayerKitties::FindCat(const CatRecord& cat) {
    if (!cat) return;
    // The place on the map comes from the collection's record, as the one passed in may be another
    // with the same id.
    if (IsExploring(cat)) return Do(rewardFeatures->showMapAt, GetRured(cat->catId)->location);
    RuredController* there = HouseCats::Find(cat->catId);
    MasterCamera* camera = MasterCamera::Instance();
    if (there && camera) return camera->EnterRuredCam(there);
    Do(hudFeatures->showInventoryCatCollection, cat);
}

// --- Lists and counts

std::vector<CatRecord> PlayerKitties::CatCollectionInHouse() {
    return Those(CatCollection(), [](auto& cat) { return cat.IsInHouse(); });
}

std::vector<CatRecord> PlayerKitties::CatsAvailableForExploration() {
    return Those(CatCollection(), [](auto& cat) { return cat.placed && !cat.exploring; });
}

std::vector<CatRecord> PlayerKitties::CollectionWithoutHeroCats() {
    return Those(CatCollection(), [](auto& cat) { return cat.rarity != Rarity::Hero; });
}

bool PlayerKitties::AreAnyKittiesExploring() {
    return !Those(CatCollection(), [](auto& cat) { return cat.exploring; }).empty();
}

std::vector<CatRecord> PlayerKitties::GetCollectionWithRarity(Rarity rarity, bool showFindable, bool inHouse) {
    // With `inHouse`, a cat that the player has but hasn't placed is left out here. If
    // `showFindable` is set and the catalogue offers it, its catalogue record follows below
    // instead.
    const std::vector<CatRecord> own =
        Those(CatCollection(), [&](auto& cat) { return cat.rarity == rarity && (cat.placed || !inHouse); });
    std::vector<CatRecord> cats = own;
    if (rarity != Rarity::Common && showFindable)
        for (const CatRecord& cat : AvailableCats(rarity))
            if (!HasId(own, cat->catId)) cats.push_back(cat);
    return cats;
}

std::vector<CatRecord> PlayerKitties::GetFilteredList(const std::vector<CatRecord>& cats, Rarity rarity) {
    const std::vector<CatRecord> available = AvailableCats(rarity);
    return Those(cats, [&](auto& cat) { return cat.rarity == rarity && HasId(available, cat.catId); });
}

namespace {
// Common and weekly cats always count; of others, only those that can be found now.
int CountOf(const std::vector<CatRecord>& cats, Rarity rarity) {
    const bool all = rarity == Rarity::Common || rarity == Rarity::RuredAdventures;
    // Say the player has 5 cats of a rarity and the catalogue offers 3 of them now: the first
    // branch counts 5, the second 3. Without a RuredManager the second gives 0, since
    // AvailableCats is empty then.
    return static_cast<int>(all ? Those(cats, [&](auto& cat) { return cat.rarity == rarity; }).size()
                                : PlayerKitties::GetFilteredList(cats, rarity).size());
}
}  // namespace

int PlayerKitties::GetHomeCount(Rarity rarity) {
    return CountOf(CatCollectionInHouse(), rarity);
}

int PlayerKitties::GetCollectionCount(Rarity rarity) {
    return CountOf(CatCollection(), rarity);
}

int PlayerKitties::GetFindableCount(Rarity rarity) {
    if (CanIgnoreFindableCount(rarity)) return 0;
    const std::vector<CatRecord>& own = CatCollection();
    // Cats that the player has but hasn't placed don't count as missing. If 8 can be found and 3
    // of those are in the collection, 5 remain.
    return static_cast<int>(Those(AvailableCats(rarity), [&](auto& cat) { return !HasId(own, cat.catId); }).size());
}

bool PlayerKitties::CanIgnoreFindableCount(Rarity rarity) {
    return rarity == Rarity::Common || rarity == Rarity::Hero || rarity == Rarity::RuredAdventures;
}

}  // namespace game
