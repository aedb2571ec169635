/*
 * Runs the rounds in which cats fill the chest places of the island. A found chest comes in
 * through UpdateChest, which puts it at FoundIndex, moves that index on, stores the list and
 * raises onChestsChanged. Once gatherDate is over, the game tick calls ResetChests, which empties
 * the places and begins the next round. Other modules reach the manager through the function
 * tables that AnswerFeatures fills at its creation. The stored places are read on the first frame,
 * or sooner if somebody asks FoundChests before that.
 */
#include "game/events/chests/RuredChestsManager.h"

#include "engine/core/Random.h"
#include "game/app/device/Notifications.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/DebugScreen.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/GameState.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredChestsManager)

namespace {

const std::string foundChestsKey = "RuredChestsManager_FoundChests";

// What is bought, and the area of the island that comes with it.
struct BonusPlace {
    // Counted from 0 in the list of places. The default list has to reach this far, since the
    // places are taken with at(), which throws beyond the end.
    size_t index;
    const char *product, *area;
};
// The order matters: slot 1 is the first entry, and UnlockChest sells the second only after it.
constexpr BonusPlace bonusPlaces[] = {{3, "chestSlot1", "Treasure Trail"}, {4, "chestSlot2", "Mount Meow"}};

// Joins both lists before the game starts, when there is no manager yet, so each step looks it up
// when it runs.
const bool chestsJoined = StepList<ReminderOf>::Join(ReminderOf::IslandChests,
                                                     [] {
                                                         if (auto* chests = RuredChestsManager::Instance())
                                                             chests->SetRuredChestsNotification();
                                                     }) &&
                          StepList<GameTick>::Join(GameTick::Chests, [] {
                              RuredChestsManager* chests = RuredChestsManager::Instance();
                              if (chests && chests->CanGatherChests()) chests->ResetChests();
                          });

void RevealChest(RuredChestType size) {
    if (auto* reveal = PanelManager::Find<CardRevealPanel>()) reveal->ShowWithChestType(size);
}

// Nobody has heard of the island before that level. While furniture is placed, the chest stands in the way.
bool ShowsChestsBesideHouse() {
    return !Utils::General::IsPlacingItem() && storyQuestions->hasCompletedMysteryIsland() &&
           PlayerLevel::Now() >= PlayerDataManager::Instance().ftu.levelToShowMysteryIslandStoryMoment;
}

}  // namespace

void RuredChestsManager::OnCreated() {
    Singleton::OnCreated();
    AnswerFeatures();
    SetDebugScreen("CardReveal", "Card Reveal", {this, [] { RevealChest(RuredChestType::Large); }});
}

// The entries without a captured manager look up Instance() at each call; those for the map hold a
// Ref and answer with an empty value once it is null.
void RuredChestsManager::AnswerFeatures() {
    explorationFeatures->areasNotBought = AreasNotBought;
    explorationFeatures->keepFoundChest = [](RuredChestType size) {
        if (Instance()) Instance()->UpdateChest({size, ChestFoundStates::Found});
    };
    explorationFeatures->chestRoundBegan = [] { return Instance() ? Instance()->gatherDate.Began() : DateTime(); };
    rewardFeatures->revealChest = RevealChest;
    rewardFeatures->closedChestPicture = [](RuredChestType size) {
        return SpriteWrapper(GetSpriteResourcePathForChestType(size, false));
    };
    // The map of another scene may still ask when this manager has gone.
    const Ref<RuredChestsManager> chests = this;
    mapFeatures->chestSlots = [chests] {
        if (!chests) return ChestSlots();
        return ChestSlots{chests->GetFoundCount(), chests->GetLockedCount(),
                          static_cast<int>(chests->FoundChests().size())};
    };
    mapFeatures->canFindChest = [chests] { return chests && chests->HasFreePlace(); };
    mapFeatures->timeToChests = [chests] { return chests ? chests->GatherDateTimeFormat() : ""; };
    mapFeatures->chestsAreDue = [chests] { return chests && chests->CanGatherChests(); };
    mapFeatures->resetChests = [chests] {
        if (chests) chests->ResetChests();
    };
    // Raises the event although no place has changed, so that listeners draw the chests again.
    mapFeatures->refreshChests = [chests] {
        if (chests) chests->onChestsChanged();
    };
    hudFeatures->islandCompleted = ShowsChestsBesideHouse;
}

// Any purchase makes OpenBoughtPlaces check both bonus places, so the name of the product isn't
// needed here.
void RuredChestsManager::OnFirstFrame() {
    LoadRuredChests();
    if (PurchaseManager* purchases = PurchaseManager::Instance())
        purchases->onPurchaseSuccessful.Add(this, [this](const std::string&) { OpenBoughtPlaces(); });
}

// --- The places of this round

const RuredChestsManager::Chests& RuredChestsManager::FoundChests() {
    // An empty list means that nothing was loaded yet, so callers may come before the first frame.
    if (foundChests.empty()) LoadRuredChests();
    return foundChests;
}

int RuredChestsManager::Count(ChestFoundStates state) {
    return static_cast<int>(std::ranges::count(FoundChests(), state, &RuredChestItem::foundState));
}

// Starts from the defaults and lays the stored places over them. With five defaults and three
// stored places, 0 to 2 come from the store and 3 and 4 stay as in a new game; a place that can't
// be read keeps its default, and surplus ones are dropped.
void RuredChestsManager::LoadRuredChests() {
    const bool isStored = CVPlayerPrefs::HasKey(foundChestsKey);
    const auto stored =
        JsonHelper::TryFromCVNetJson<RuredChestItem>(foundChestsKey).value_or(KeptList<RuredChestItem>());
    // Has to be filled before OpenBoughtPlaces below, which asks FoundChests and would otherwise
    // load again.
    foundChests = defaultChests;
    for (size_t i = 0; i < std::min(stored.Size(), foundChests.size()); ++i)
        foundChests[i] = stored.At(i).value_or(defaultChests[i]);
    // The stored index fits only a complete list. Where places were filled up from the defaults,
    // it is worked out from the list.
    if (stored.Size() < defaultChests.size() || !stored.IsWhole()) FoundIndex = NextPlace();
    // Only a new game begins a round here. BeginRound doesn't store the places, so a missing list
    // alone doesn't prove that no round is running; hence the look at gatherDate.
    if (!isStored && !gatherDate.HasBegun()) BeginRound();
    OpenBoughtPlaces();
}

// The first place without a chest, be it waiting or locked. Found, Found, Locate gives 2; when all
// are full the result is the size of the list, which HasFreePlace takes as no place.
int RuredChestsManager::NextPlace() const {
    const auto next = std::ranges::find_if(
        foundChests, [](const RuredChestItem& chest) { return chest.foundState != ChestFoundStates::Found; });
    return static_cast<int>(next - foundChests.begin());
}

// Stores first, so that listeners who read the prefs find the new places.
void RuredChestsManager::SaveRuredChests() {
    JsonHelper::SaveCVNetJson(foundChestsKey, foundChests);
    onChestsChanged();
}

// The index may point past the end when all places are full, or at a locked place when the open
// ones are. A negative one becomes huge in the cast and fails the same test against the size.
bool RuredChestsManager::HasFreePlace() {
    const auto next = static_cast<size_t>(FoundIndex.Value());
    return next < FoundChests().size() && foundChests[next].foundState != ChestFoundStates::Locked;
}

void RuredChestsManager::UpdateChest(const RuredChestItem& chest) {
    if (!HasFreePlace()) return;
    // The chest goes in before NextPlace looks through the list, or the same place would be filled
    // again. With places 0 and 1 full, a chest lands in 2 and FoundIndex becomes 3.
    foundChests[static_cast<size_t>(FoundIndex.Value())] = chest;
    FoundIndex = NextPlace();
    SaveRuredChests();
}

bool RuredChestsManager::CanFindChestCells() {
    const int waiting = GetAvailableCount();
    const LocationManager* places = LocationManager::Instance();
    const ExplorationManager* explorers = ExplorationManager::Instance();
    if (!storyQuestions->hasCompletedMysteryIsland() || waiting == 0 || !places || !explorers) return false;
    // Each cat on the island is expected to take one waiting place. With three waiting and cats in
    // two areas there is room for one more; with cats in three there isn't.
    return waiting != std::ranges::count_if(places->IslandLocations(),
                                            [&](const LocationItem* area) { return explorers->IsAnybodyAt(*area); });
}

// --- The next round

TimeSpan RuredChestsManager::RoundLength() {
    // Handed to gatherDate as a function, because the hours come from the tuning and not from a
    // constant.
    return TimeSpan::FromHours(PlayerDataManager::Instance().ruredChests.cooldownDuration);
}

std::string RuredChestsManager::GatherDateTimeFormat() {
    return Utils::Date::TimeFormat(gatherDate.Left());
}

// The wait must begin before the reminder is set, which reads its end. The places themselves are
// the caller's business.
void RuredChestsManager::BeginRound() {
    FoundIndex = 0;
    gatherDate.Begin();
    SetRuredChestsNotification();
}

void RuredChestsManager::ResetChests() {
    // Lives to the end of the method, so everything that is stored below happens within its scope.
    const ByItself clockDoesIt;
    // Called only to load the list if that hasn't happened; the loop below would otherwise run
    // over nothing.
    FoundChests();
    // Places that are locked in a new game are passed over, so a bonus place that wasn't bought
    // stays locked. Both lists have the same length, as foundChests begins as a copy of the
    // defaults.
    for (size_t i = 0; i < foundChests.size(); ++i)
        if (defaultChests[i].foundState != ChestFoundStates::Locked) foundChests[i] = {};
    // Bought places are locked in the defaults, so the loop above doesn't empty them. An empty
    // item is a waiting place.
    for (const BonusPlace& place : bonusPlaces)
        if (CVIAPManager::HasPurchasedItem(place.product)) foundChests.at(place.index) = {};
    if (LocationManager* places = LocationManager::Instance()) places->LockOnly(AreasNotBought());
    // Comes before the save, whose event lets listeners read the index and the time of the new
    // round.
    BeginRound();
    SaveRuredChests();
}

// Who hasn't been to the island yet doesn't know what the mist is about.
void RuredChestsManager::SetRuredChestsNotification() {
    if (Notifications::IsActive() && storyQuestions->hasCompletedMysteryIsland())
        Notifications::Remind(NotificationID::MysteryIslandExplorationReady, gatherDate.Ends().ToLocal());
}

// --- Places that are bought

bool RuredChestsManager::HasPurchasedBonusChestSlot(int slot) {
    // Slot 1 is entry 0. Only 1 and 2 are allowed, as the table is read without a check.
    return CVIAPManager::HasPurchasedItem(bonusPlaces[slot - 1].product);
}

// Goes by the purchases and not by the places, so it also answers while there is no manager.
std::vector<std::string> RuredChestsManager::AreasNotBought() {
    std::vector<std::string> areas;
    for (const BonusPlace& place : bonusPlaces)
        if (!CVIAPManager::HasPurchasedItem(place.product)) areas.emplace_back(place.area);
    return areas;
}

// Brings places and areas in line with the purchases. It may run as often as needed: only a place
// that is still locked is opened, so a chest in a bought place isn't lost.
void RuredChestsManager::OpenBoughtPlaces() {
    int locked = 0;
    bool opens = false;
    for (const BonusPlace& place : bonusPlaces) {
        if (!CVIAPManager::HasPurchasedItem(place.product)) {
            ++locked;
        } else if (FoundChests().at(place.index).foundState == ChestFoundStates::Locked) {
            // FoundIndex needs no change. If places 0 to 2 are full, it stands at 3 already, and
            // opening place 3 is enough for the next chest to fit.
            foundChests[place.index] = {};
            if (LocationManager* places = LocationManager::Instance()) places->SetIslandLockState(place.area, false);
            opens = true;
        }
    }
    LockedChestsCount = locked;
    // Without a change there is no save, and so no event at each load or purchase.
    if (opens) SaveRuredChests();
}

void RuredChestsManager::UnlockChest(int index) {
    const auto place = std::ranges::find(bonusPlaces, static_cast<size_t>(index), &BonusPlace::index);
    // Taps on places that aren't for sale or are open already do nothing. A negative index matches
    // no entry after the cast.
    if (place == std::end(bonusPlaces) || FoundChests().at(place->index).foundState != ChestFoundStates::Locked) return;
    // Place 4 can't be bought before place 3. Chests fill the places in order, so a locked place 3
    // would keep 4 from being reached.
    if (place != std::begin(bonusPlaces) && !HasPurchasedBonusChestSlot(1)) {
        if (DialoguePanel* dialogue = DialoguePanel::Instance())
            dialogue->ShowDialogue(DialogueCharacters::Dive,
                                   {.term = "IAP/RuredChestsManager/PurchasePreviousSlotFirst"});
        return;
    }
    // The callback only plays the sound. The place is opened by the handler that OnFirstFrame adds
    // to the purchases.
    CVIAPManager::PurchaseItem(place->product,
                               [](const std::string&) { CVAudioManager::Play("buy with coin", "Sounds"); });
}

// --- What is in a chest

int RuredChestsManager::AmountOfCardsForChestType(RuredChestType type) const {
    switch (type) {
        case RuredChestType::Small:
            return cardsForSmallChest;
        case RuredChestType::Medium:
            return cardsForMediumChest;
        case RuredChestType::Large:
            return cardsForLargeChest;
    }
    // Reached only with a number outside the enum; the callers then draw no cards.
    return 0;
}

RuredCardManager::Cards RuredChestsManager::GetCardsThatMatchDive(RuredChestType type) const {
    RuredCardManager::Cards cards;
    const RuredCardManager::Cards liked = RuredCardManager::GetCardsThatMatch(PlayerKitties::Instance()->Dive());
    // Each draw is made from the whole list, so a card can come twice. If Dive likes none, the
    // result stays empty, and nothing is picked from an empty list.
    for (int i = 0; !liked.empty() && i < AmountOfCardsForChestType(type); ++i) cards.push_back(Random::Pick(liked));
    return cards;
}

RuredCardManager::Cards RuredChestsManager::GetCardsForGivenChestType(RuredChestType type) const {
    const std::vector<CatRecord>& cats = PlayerKitties::Instance()->CatCollection();
    RuredCardManager::Cards liked, cards;
    // A card goes in once, however many cats like it. The list holds pointers to the manager's own
    // cards, not copies.
    for (const RuredCard& card : RuredCardManager::RuredCards())
        if (std::ranges::any_of(cats, [&](const CatRecord& cat) { return RuredCardManager::Matches(card, *cat); }))
            liked.push_back(&card);
    // No chest is empty. Who likes these may still come.
    if (liked.empty())
        for (const RuredCard& card : RuredCardManager::RuredCards()) liked.push_back(&card);
    for (int i = 0; i < AmountOfCardsForChestType(type); ++i) cards.push_back(Random::Pick(liked));
    return cards;
}

std::string RuredChestsManager::GetSpriteResourcePathForChestType(RuredChestType type, bool open,
                                                                  const std::string& prefix) {
    // The picture for Large is called "Big": an open one gives "RuredChests/Chest_Big_Box" with
    // the default prefix.
    const char* size = type == RuredChestType::Large ? "Big" : type == RuredChestType::Medium ? "Medium" : "Small";
    return prefix + size + (open ? "_Box" : "");
}

}  // namespace game
