/*
 * Plays the part of the person at the screen by calling the game's managers directly: the clock is
 * set by hand, questions are confirmed, panels are hidden, and finds and presents are applied at
 * once. The constructor sets up a player just past the introduction. After that ComeBack opens a
 * visit, Pass moves the clock and picks a room to look at, and LetCatsPlay uses the room in view
 * and gathers the news. Shop tries its purchases in a fixed order, because the first of them
 * decides how many coins the others must leave alone. What happened is left in news, lacks and
 * hasBought for the caller to read and empty.
 */
#include "tests/game/month/Household.h"

#include "engine/core/Random.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/collection/MovingIn.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/cats/HatManager.h"
#include "game/cats/RuredItem.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/LevelUnlocks.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/presents/LuckySpinManager.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/events/presents/TreeRewardsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/quests/PhotoEvents.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;
using Spend = PlayerCurrency::SpendTypes;

namespace {

// Also the start of levelBefore, so that what the levels up to this one unlock isn't told as news.
constexpr int levelAfterIntroduction = 4;
// Steps of the story give these as it shows how to renovate, and the island.
constexpr int levelOfGifts = 6, gifts = 7000 + 5000;
// The keys must be ones that GetHardwareItem knows. The materials are handed out together with the
// 12000 coins when NoteNews passes levelOfGifts.
const std::map<std::string, int> materialsOfStory = {{"Bricks", 4}, {"Planks", 3}};

// The list counts from zero: index 4 is the fifth entry, which is why NoteNews can use the last
// level it dealt with as the index of the next one.
const std::vector<LevelData>& Levels() {
    return PlayerLevel::Instance()->AllLevelData();
}

// A price of 0 doesn't count, so things that cost nothing are left out of what he buys.
bool IsForCoins(const ShopItem& item) {
    return item.ItemCost().costType == ShopItemCost::CostTypes::Coin && item.ItemCost().costAmount > 0;
}

}  // namespace

// The hooks must be in place before the first cat is met, and the level must be reached before the
// purse is filled. The object itself is captured by showNewCat, so that hook may be called only
// while this household lives.
Household::Household(bool spendsGems) : spendsGems(spendsGems) {
    // A fixed seed gives the same draws on each run, as long as the order of the calls that draw
    // stays the same.
    Random::Seed(3);
    WaitUntilIdle();
    photoEvents->canTakePhotos = [] { return true; };
    explorationFeatures->eventWithCandy = nullptr;
    explorationFeatures->challengeIsOn = nullptr;
    // Finds are applied here at once, as no player is there to look at them and close a panel.
    explorationFeatures->showFinds = [](const CatRecord&, const LocationItem&, const std::shared_ptr<Finds>& finds) {
        for (const auto& find : *finds) find->ApplyReward();
    };
    rewardFeatures->showNewCat = [this](const NewCat& cat) { Meet(cat); };

    // Comes before the purse is set, so that coins or gems gained on the way to this level are
    // replaced by the starting amounts from the tuning.
    Reach(levelAfterIntroduction);
    levelBefore = levelAfterIntroduction;
    Purse().Coins() = PlayerDataManager::Instance().currency.coins;
    Purse().Gems() = PlayerDataManager::Instance().currency.gems;
    Wait(6);
    // These two take the same way as cats met later: they are owned but have no room yet, and wait
    // for TakeIn.
    for (int i = 0; i < 2; ++i) Meet({.record = PlayerKitties::Instance()->CreateRured()});
    // Rooms that he starts with are marked as known, or the first NoteNews would report them as
    // new.
    for (const RoomManager* room : Rooms()) known.insert(room->Name());
    *RuredQuestManager::silenced = false;
}

// --- Time

void Household::ComeBack(DateTime now, int day) {
    // The clock comes first, since the presents below depend on the date.
    Time::SetUtc(now);
    MasterCamera::Instance()->ReturnToPan(instantly);
    House().ConfigureRoomStatuses();
    PassiveRewardsManager& presents = *PassiveRewardsManager::Instance();
    // Dismissing the first reward has to take it off the list, as the loop below runs until the
    // list is empty.
    if (presents.CanPresentPassiveRewards()) presents.CheckPassiveRewardsCollectionDate();
    while (!presents.Rewards().empty()) presents.Rewards().front()->OnDismiss();
    OpenPresents(day);
    Frame(5, 0.1);
    ClosePanels();
}

// The trees are drawn for at each visit, each on its own. A negative day stands for a visit
// without the daily part and ends the method after the trees.
void Household::OpenPresents(int day) {
    const auto take = [](const Gift& gift) {
        if (const auto reward = gift.MakeReward("Present")) reward->ApplyReward();
    };
    const PlayerDataManager& tuning = PlayerDataManager::Instance();
    for (int tree = 0; tree < tuning.yardRewards.totalYardRewards; ++tree)
        if (Random::Below(100) >= tuning.yardRewards.showRewardChance) take(TreeRewardsManager::DrawReward());
    if (day < 0) return;
    // The week repeats: day 9 takes the entry at index 2. The list for a day therefore needs seven
    // entries, or at() throws.
    take(*Gift::From(tuning.dailyRewards.GetRewardsForDay(day).at(day % 7)));
    // Below this level there is no turn of the wheel, but the calendar's present has already been
    // taken.
    if (PlayerLevel::Now() < tuning.ftu.levelToShowLuckySpinStoryMoment) return;
    LuckySpinManager& wheel = *LuckySpinManager::Instance();
    wheel.GenerateRewardTypes();
    take(*wheel.GetReward(wheel.GetRandomWeightedReward()));
}

// Needs at least one renovated room, as the choice below divides by the number of rooms. The count
// of half minutes runs on from visit to visit.
void Household::Pass(DateTime now) {
    Time::SetUtc(now);
    ++halfMinutes;
    // Explorers come home before the rooms are ranked, so that they count in the room they return
    // to.
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(false);

    // He stays for two minutes where most cats are, then looks at the next room.
    std::vector<RoomManager*> rooms = Rooms();
    // Fullest room first; rooms with equally many cats keep the order of the house. The ranking is
    // made anew each time, so the index below means a rank and not a certain room.
    std::ranges::stable_sort(rooms, std::greater(),
                             [](auto* room) { return room->RoomKitties()->KittiesInRoom().size(); });
    // Four half minutes share an index, and no more than the three fullest rooms get a turn. With
    // five rooms, half minutes 4 to 7 give index 1, and 12 to 15 give 3 % 3, the fullest room
    // again.
    RoomManager& room = *rooms[static_cast<size_t>(halfMinutes / 4) % std::min<size_t>(rooms.size(), 3)];
    Frame(4, 0.1);
    ClosePanels();
    LookAt(room);
}

// Every second cat plays, and the start shifts with the half minute: at 1 the first and third cat
// play, at 2 the second and fourth. A room without an unused prop gives null, which Play passes
// over.
void Household::LetCatsPlay() {
    RoomManager& room = *House().CurrentRoom();
    size_t turn = static_cast<size_t>(halfMinutes);
    for (RuredController* cat : room.RoomKitties()->KittiesInRoom())
        if (turn++ % 2) Play(*cat, room.GetRandomUnusedProp(""));
    NoteNews();
}

// Goes through a copy, because hiding a panel can change the list of active ones. A reference may
// be empty by the time its turn comes, hence the test.
void Household::ClosePanels() {
    for (const Ref<Panel>& panel : std::vector(PanelManager::Instance()->ActivePanels()))
        if (panel) panel->Hide();
}

// Catches up level by level, so that a jump from 4 to 7 still deals with 5, 6 and 7, and the gifts
// of level 6 aren't skipped. Rooms, pieces and cats share the one set of known names and ids.
void Household::NoteNews() {
    for (; levelBefore < PlayerLevel::Now(); ++levelBefore) {
        const LevelData& level = Levels().at(static_cast<size_t>(levelBefore));
        if (level.level == levelOfGifts) TakeGiftsOfStory();
        if (!level.exploreLocation.empty()) LocationInventory::Instance()->AddItem(level.exploreLocation);
        LevelUnlocks unlocks;
        unlocks.Add(level);
        for (const ShopItem* item : unlocks.items) news.push_back(item->ItemName());
        for (const RoomManager* room : unlocks.rooms) news.push_back("way to " + room->Name());
        for (const std::string& id : {level.exploreLocation, level.toy, level.lureUnlock})
            if (!id.empty()) news.push_back(id);
    }
    // The insertion succeeds the first time only, which makes each room news once.
    for (const RoomManager* room : Rooms())
        if (known.insert(room->Name()).second) news.push_back(room->Name());
    for (const Item& item : ItemManager::Instance()->FurnitureItems()) {
        const auto* piece = dynamic_cast<const ShopFurnitureItem*>(ItemManager::GetShopItem(item.identifier));
        // The insertion must stay last in this condition: made before the test of ownedCount, it
        // would mark a piece as known before he has found it, and the find would go untold.
        if (piece && piece->IsFindable() && item.ownedCount > 0 && known.insert(item.identifier).second)
            news.push_back(piece->ItemName());
    }
    // Common cats are left out here and don't become news.
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection())
        if (cat->rarity != Rarity::Common && known.insert(cat->catId).second) news.push_back(cat->Name());
}

void Household::TakeGiftsOfStory() {
    Purse().AddCoins(gifts, PlayerCurrency::CurrencyTypes::Soft, "Story");
    HardwareManager& materials = *HardwareManager::Instance();
    for (const auto& [key, count] : materialsOfStory) materials.AddHardware(materials.GetHardwareItem(key), count);
}

void Household::LookAt(RoomManager& room) {
    MasterCamera& camera = *MasterCamera::Instance();
    camera.lockCamera = false;
    camera.EnterRoomCam(&room, instantly);
}

// Whatever the cat was doing is broken off first, then the new interaction starts and is completed
// in the same call, without time passing. Without a piece nothing happens.
void Household::Play(RuredController& cat, FurnitureItem* on) {
    if (!on) return;
    cat.Play().PropAnimComplete(false);
    cat.Play().InstantFurnitureInteraction(on);
    cat.Play().PropAnimComplete(true);
}

// Leaving out bare rooms is a promise that Wishes relies on: it takes the first piece in the room
// of such a cat without looking whether there is one.
std::vector<RuredController*> Household::CatsThatCanPlay() {
    std::vector<RuredController*> cats;
    for (const RoomManager* room : Rooms())
        if (!room->GetLoadedFurniture().empty())
            for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) cats.push_back(cat);
    return cats;
}

// The frames come first to let a question open that was asked just before. Panels of other kinds
// get no answer and are merely closed.
void Household::Agree() {
    Frame(2, 0.1);
    for (const Ref<Panel>& panel : std::vector(PanelManager::Instance()->ActivePanels())) {
        if (auto* question = dynamic_cast<CharacterMessagePanel*>(panel.Get())) question->OnConfirm();
        if (auto* question = dynamic_cast<MessagePanel*>(panel.Get())) question->OnConfirm();
    }
    ClosePanels();
}

// --- Cats

void Household::Meet(const NewCat& cat) {
    // A cat comes either as an item, which is added first and then looked up by its id, or as a
    // finished record. With neither, the method ends before onCompletion.
    PlayerKitties& cats = *PlayerKitties::Instance();
    CatRecord record = cat.record;
    if (cat.ruredItem) {
        cats.AddRuredToCollection(cat.ruredItem, false, "");
        record = cats.GetRured(cat.ruredItem->CatId());
    }
    if (!record) return;
    // From here on the record that the collection returns is used, so that owned is set on that
    // one and the listeners get it too.
    record = cats.AddToCatCollection(record);
    record->owned = true;
    Do(rewardFeatures->newCatMet, record);
    (*NewCatPanel::onCatAddedToCollection)(record);
    cat.onCompletion();
}

// Renovate must come first: it sets savings anew, and CanPay adds them to the price of whatever
// the other three want.
void Household::Shop() {
    Renovate();
    TakeIn();
    Furnish();
    BuyHat();
}

// One step at a time: if no room has space, this call buys a place at most, and the cat moves in
// on a later one.
bool Household::TakeIn() {
    const std::vector<CatRecord>& cats = PlayerKitties::Instance()->CatCollection();
    const auto waiting = std::ranges::find_if(cats, [](auto& cat) { return !cat->placed && !cat->exploring; });
    if (waiting == cats.end()) return false;
    RoomManager* room = RuredSpawner::FindNextRoomWithAvailableSpace();
    if (!room) return BuyPlace();
    // Copied, because moving in may change the collection that the iterator points into.
    const CatRecord cat = *waiting;
    const int price = AddCatToHouseCost(*cat);
    return CanPay(price, "a cat") && MoveIn(cat, price, *room);
}

// Places are spread evenly: with 1, 0 and 1 extra places in three rooms, the second room is next,
// at the price for a first cat. If the gems don't suffice for that one, no other room is tried.
bool Household::BuyPlace() {
    const PlayerDataAdditionalCats& prices = PlayerDataManager::Instance().additionalCats;
    const std::array<int, 3> costs{prices.firstCatCost, prices.secondCatCost, prices.thirdCatCost};
    for (const int places : {0, 1, 2})
        for (const RoomManager* room : Rooms()) {
            RoomKitties& cats = *room->RoomKitties();
            if (cats.AdditionalNumberOfCats() != places) continue;
            if (!spendsGems || !Purse().SpendGems(costs.at(static_cast<size_t>(places))))
                return lacks.insert("places for cats"), false;
            cats.SetAdditionalCats(places + 1);
            return hasBought = true;
        }
    return lacks.insert("places for cats"), false;
}

// Looks whether the coins suffice but doesn't take them; the price is handed on to
// MovingIn::Enter. Savings don't count here, so a wish may use coins that TakeIn would have left
// alone.
bool Household::MoveIn(const CatRecord& cat, int price, RoomManager& room) {
    if (!room.HasAvailableRoom() || !Purse().CanSpendCoins(price)) return false;
    cat->MoveIn(room.RoomNumber());
    MovingIn::Enter({.cat = cat, .price = price, .isNew = true}, room);
    return hasBought = true;
}

// Takes the cats by value because it shortens the list. Of five that are free, the first three go
// to a place with three openings. True means that at least one has left.
bool Household::Send(std::vector<CatRecord> cats, const LocationItem& place) {
    ExplorationManager& exploration = *ExplorationManager::Instance();
    std::erase_if(cats, [](auto& cat) { return !PlayerKitties::Instance()->CatIsAvailableToExplore(cat); });
    const int room = exploration.FreePlacesAt(place);
    if (room <= 0 || cats.empty()) return false;
    if (cats.size() > static_cast<size_t>(room)) cats.resize(static_cast<size_t>(room));
    for (const CatRecord& cat : cats) exploration.AddExploringCat(cat, place);
    return true;
}

// Stops at the first place that takes somebody, so one call fills one place at most.
bool Household::SendCats() {
    const LocationManager& places = *LocationManager::Instance();
    const std::vector<CatRecord> cats = PlayerKitties::Instance()->CatsAvailableForExploration();
    return std::ranges::any_of(places.LocationsWithoutMysteryIslandAreas(), [&](const LocationItem* place) {
        return places.IsLocationAvailable(place) && Send(cats, *place);
    });
}

// --- What he buys

bool Household::CanPay(int price, const std::string& what) {
    // With 5000 saved for a room, a hat for 300 needs 5300 coins. If that fails, nothing is noted
    // as lacking, since the coins are held back by choice.
    if (Purse().CanSpendCoins(price + savings)) return true;
    if (!savings) lacks.insert("coins for " + what);
    return false;
}

// Buys piece by piece and keeps what it got when the gems run out. With 2 of 4 in stock it pays
// twice.
void Household::BuyMaterials(const RoomManager& room) {
    HardwareManager& materials = *HardwareManager::Instance();
    for (const auto& [key, cost] : room.RoomUnlock()->RequiredMaterials()) {
        const MaterialItem* material = materials.GetHardwareItem(key);
        const int price = PlayerDataManager::Instance().hardware.gemsCost;
        while (materials.GetHardwareCount(material) < cost && Purse().SpendGems(price, key, "hardware"))
            materials.AddHardware(material, 1);
    }
}

// While price is 0 no room has been found, so the first one is taken whatever it costs. Costs of
// 900, 400 and 700 give 400.
int Household::PriceOfNextRoom() {
    int price = 0;
    for (const RoomManager* room : House().AllRooms())
        if (const int cost = room->RoomUnlock()->RenovationCost(); !room->IsRenovated() && (!price || cost < price))
            price = cost;
    return price;
}

bool Household::Renovate() {
    // Must be cleared before CanPay is asked about the room, or the room's price would be counted
    // twice.
    savings = 0;
    std::vector<RoomManager*> rooms = House().AllUnlockedRooms();
    // A start time that isn't never means that work on the room has begun, so it mustn't be
    // ordered again.
    std::erase_if(rooms, [](const RoomManager* room) {
        return room->IsRenovated() || !House().GetRenovationStartTime(room->RoomNumber()).IsNever();
    });
    if (rooms.empty()) return false;
    RoomManager& room =
        **std::ranges::min_element(rooms, {}, [](auto* room) { return room->RoomUnlock()->RenovationCost(); });
    const int price = room.RoomUnlock()->RenovationCost();
    // Gems go into materials only when the coins for the room are there already.
    if (spendsGems && Purse().CanSpendCoins(price)) BuyMaterials(room);
    for (const auto& [key, cost] : room.RoomUnlock()->RequiredMaterials())
        if (HardwareManager::Instance()->GetHardwareCount(key) < cost) lacks.insert(key + " for " + room.Name());
    // Nothing is saved while materials are missing, so he goes on spending coins on other things.
    if (!room.RoomUnlock()->HasMaterials()) return false;
    // From here until the next Renovate, the price is kept back from cats, furniture and hats.
    if (!CanPay(price, room.Name())) return savings = price, false;
    House().ConfigureRoomStatuses();
    RenovatePanel& panel = PanelOf<RenovatePanel>();
    panel.Configure(room);
    panel.RenovateButtomPressed();
    ClosePanels();
    return hasBought = true;
}

// May return a piece that he can't pay for, if no other suits, and null if nothing does. Callers
// have to check both.
ShopFurnitureItem* Household::Affordable(const std::function<bool(const ShopFurnitureItem&)>& isWanted) const {
    const ItemManager& items = *ItemManager::Instance();
    ShopFurnitureItem* best = nullptr;
    const auto rank = [&](const ShopFurnitureItem& piece) {
        const int price = piece.ItemCost().costAmount;
        const bool isPayable = Purse().CanSpendCoins(price);
        // The smallest tuple wins: payable before unpayable, then fewer owned, then cheaper. A new
        // piece for 300 beats a second copy for 50. Among unpayable ones the copies count as 0, so
        // the price decides.
        return std::tuple(!isPayable, isPayable ? items.GetItemOwnedCount(&piece) : 0, price);
    };
    for (ShopItem* item :
         ItemManager::Instance()->AllPurchasableItems({.ignoreSpecialEventItems = true, .checkAvailability = true})) {
        auto* piece = dynamic_cast<ShopFurnitureItem*>(item);
        if (!piece || !IsForCoins(*piece) || items.GetItemOwnedCount(piece) >= piece->Quantity() || !isWanted(*piece))
            continue;
        if (!best || rank(*piece) < rank(*best)) best = piece;
    }
    return best;
}

// Pays first, so that nothing is placed if the coins don't suffice. It ignores savings; Furnish
// asks CanPay beforehand.
bool Household::Buy(ShopFurnitureItem& piece, RoomManager& room) {
    if (!Purse().SpendCoins(piece.ItemCost().costAmount, Spend::Furniture))
        return lacks.insert("coins for " + piece.ItemName()), false;
    // Pieces stand in rows of four, two units apart. The sixth finds a count of 5 and gets x = -4
    // and, in a room of depth 10, z = -4. The outer fmod starts again at the front when the rows
    // reach the back.
    const auto count = static_cast<float>(room.GetLoadedFurniture().size());
    const Vector3 at(-2 - 2 * std::fmod(count, 4.f), 0,
                     -2 - std::fmod(std::floor(count / 4) * 2, room.RoomSize().y - 3));
    FurnitureItem& item = Place(room.RoomNumber(), piece.ItemId(), at);
    ItemManager::Instance()->SetItemPlaced(&piece, true);
    ItemPlacement::Instance()->onItemPlaced(&item);
    return hasBought = true;
}

// Needs at least one renovated room. Among equals the first one wins.
RoomManager& Household::LeastFurnished() {
    const std::vector<RoomManager*> rooms = Rooms();
    return **std::ranges::min_element(rooms, {}, [](auto* room) { return room->GetLoadedFurniture().size(); });
}

// Up to seven pieces in the barest room, copies of what he owns will do. Once it has eight, so
// have the others, and only something new is wanted.
bool Household::Furnish() {
    constexpr size_t cosy = 8;
    RoomManager& room = LeastFurnished();
    const bool isBare = room.GetLoadedFurniture().size() < cosy;
    ShopFurnitureItem* piece =
        Affordable([&](auto& wanted) { return isBare || !ItemManager::Instance()->GetItemOwned(&wanted); });
    return piece && CanPay(piece->ItemCost().costAmount, piece->ItemName()) && Buy(*piece, room);
}

// One of each; cats that have none wait for the dearer ones.
bool Household::BuyHat() {
    HatManager& hats = *HatManager::Instance();
    for (const ShopHatItem* hat : hats.HatItems()) {
        if (!IsForCoins(*hat) || hat->MinimumLevel() > PlayerLevel::Now() || hats.GetHatOwned(hat)) continue;
        const int price = hat->ItemCost().costAmount;
        // A hat out of reach doesn't end the search, as a later one may be cheaper. CanPay comes
        // first, so that savings stay untouched.
        if (!CanPay(price, hat->ItemName()) || !Purse().SpendCoins(price, Spend::Hats)) continue;
        hats.IncreaseHatOwned(hat);
        return hasBought = true;
    }
    return false;
}

}  // namespace game
