/*
 * Decides in advance what the next returning cat brings, then has a character explain how to hurry
 * it home. PrepareMoment builds the list of finds and gives it to the exploration manager; after a
 * restart it also sends a cat out again, and a stored flag tells what the player may have had
 * already. Once the words are read, LetRush either forces the rush on the map, frees the map, or
 * lets a paw follow the player between the map and its button. The step ends through TriggerMoment
 * or, for the special cat, when that cat joins the collection. TriggerComplete takes back the
 * locks and listeners.
 */
#include "game/story/moments/StoryMomentRushExploration.h"

#include "engine/data/Format.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/Date.h"
#include "game/app/util/TooEarly.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/XPReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/states/GameState.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/RewardsManager.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

static const bool rushExplorationKnown = StoryMoment::Join<StoryMomentRushExploration>();

static ReturningExplorationCatsPanel* ReturningCats() {
    return PanelManager::Instance()->GetPanel<ReturningExplorationCatsPanel>();
}

void StoryMomentRushExploration::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    // Asked before finds are forced or buttons locked, so a player who has this cat already passes
    // without a trace of the step.
    if (forceHerberbSherbert && PlayerKitties::Instance()->ContainsRuredId(PlayerKitties::DevErezuzuRizadizIdentifier))
        return Complete();
    isExplained = false;
    const auto finds = std::make_shared<Finds>();
    // This flag alone gives 10 XP, 500 coins and 5 of rewardMaterial. The special cat's flag alone
    // gives the cat with the same XP and coins, but no material.
    if (forceStandardReward) {
        AddXPAndCoins(*finds);
        AddMaterial(*finds);
    }
    RoomManager* room = HouseController::Instance()->GetRoom(targetRoomNumber);
    if (forceHerberbSherbert) {
        PrepareForSpecialCat();
        AddSpecialCat(*finds);
        AddXPAndCoins(*finds);
    }
    if (MapPanel* map = Map(); map && forceRush) map->LockAll(false);
    // The names must be on before the finds are handed over, and before SendCatAgain asks the
    // ledger about them.
    NameFinds(*finds);
    // The list goes out as a shared pointer, and SendCatAgain may still remove finds from that
    // same object below. A copy taken before then would keep what the player has already
    // collected.
    ExplorationManager::Instance()->ForceNextRewards(finds);
    if (ReturningExplorationCatsPanel* panel = ReturningCats()) panel->ConfigurePanelForFTU(true, false);
    if (firstMomentAfterRestart) SendCatAgain(room, *finds);
    Listen(ExplorationManager::Instance()->onCatExplorationEnd, this, &StoryMomentRushExploration::OnCatReturned, true);
    if (lockHardwarePurchase) LockHardwarePurchase();
    if (forceShowMapPanelOnStart) StartTask(ShowMap());
    if (auto* newCats = PanelManager::Instance()->GetPanel<NewCatPanel>(); newCats && forceHerberbSherbert)
        newCats->OverrideButtonAddStates = ButtonAddStates::House;
    if (forceRush) ListenToHiddenPanels();
    // Whoever set out now would come home in the middle of a later lesson.
    LockVisitButton(true);
    LetInWhoIsBack(true);
    speaking = StartTask(SpeakLater());
}

// The cat may still be leaving the panel from which it was sent, or the house has just begun, and a quick player has
// found something else to do there.
Task StoryMomentRushExploration::ShowMap() {
    // Either the map is open already, or the player's hands are free and the house is in its usual
    // state. Opening it sooner would cut into whatever is going on.
    co_await Until([] {
        return PanelManager::Instance()->IsPanelActive<MapPanel>() ||
               (Occupation::HandsAreFree() && HouseController::Instance()->StateMachine().IsState<GameState>());
    });
    MapPanel* map = Map();
    // The wait has no time limit, so the step may have ended meanwhile.
    if (GoesOn() && map) map->Show();
}

// --- What the cat brings

void StoryMomentRushExploration::AddXPAndCoins(Finds& finds) {
    constexpr int xp = 10, coins = 500;
    finds.push_back(NoteFind<XPReward>(Kind::XP, xp, "XP"));
    finds.push_back(NoteFind<CoinReward>(Kind::Coins, coins, "Coins"));
}

void StoryMomentRushExploration::AddMaterial(Finds& finds) const {
    constexpr int amount = 5;
    // A key that the hardware manager doesn't know adds no find, and the cat brings the rest.
    if (const MaterialItem* material = HardwareManager::Instance()->GetHardwareItem(rewardMaterial))
        finds.push_back(NoteFind<HardwareReward>(Kind::Hardware, amount, rewardMaterial, material, rewardLocation));
}

void StoryMomentRushExploration::AddSpecialCat(Finds& finds) const {
    auto cat = RewardsManager::GenerateRareCatReward(std::string(PlayerKitties::DevErezuzuRizadizIdentifier));
    if (!cat) return;
    cat->ForceAddToRoom = forceRoomSelectionRoom;
    finds.push_back(std::move(cat));
}

// The same names each time that the step begins, so that what is still in the ledger doesn't come twice.
void StoryMomentRushExploration::NameFinds(const Finds& finds) const {
    // The name is made of the step and the type of reward alone: a step M7 gives its coins the
    // name M7_Coins. Two finds of one type in the same list would therefore share a name.
    for (const auto& find : finds)
        find->OverrideUniqueIdentifier(MomentId() + "_" + std::string(EnumName(find->GetRewardType())));
}

void StoryMomentRushExploration::PrepareForSpecialCat() {
    if (RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef()) rooms->LockClose(true);
    // Without coins for a room, he waits in the collection, and the story goes on without the cue of a new flatmate.
    Listen(*NewCatPanel::onCatAddedToCollection, this, &StoryMomentRushExploration::OnCatMet, true);
}

// The cat came home, and the game has ended before the player had all that it brought. It need not be hurried again.
void StoryMomentRushExploration::SendCatAgain(const RoomManager* room, Finds& finds) const {
    if (MasterCamera* camera = Camera(); camera && room) {
        camera->EnterPanCam(instantly);
        camera->SetPassiveCamPosition(room->RoomCameraNode()->Object().Position());
    }
    PlayerKitties& cats = *PlayerKitties::Instance();
    const LocationItem* place = FindPlace(rewardLocation);
    // A cat that is still away will bring the finds itself, so no second one is sent. Without a
    // cat or a known place there is nobody to send or nowhere to go.
    if (cats.AreAnyKittiesExploring() || cats.CatCollection().empty() || !place) return;
    constexpr float moment = 0.01f;  // minutes
    const bool wasHome = CVPlayerPrefs::GetBool(KeyOfReturn());
    // With the flag set the trip takes 0.01 minutes, which is 0.6 seconds, so the player hardly
    // waits a second time for the same cat.
    ExplorationManager::Instance()->AddExploringCat(cats.CatCollection().front(), *place, wasHome ? moment : 0);
    // Somebody special may have been met and not moved in. All else was collected unless the ledger has it.
    const PendingManager* ledger = PendingManager::Instance();
    // If the ledger notes just the coins out of XP, coins and material, the XP and the material
    // are dropped and the coins stay. A cat stays in either case, and without a ledger the list is
    // left whole.
    if (wasHome && ledger)
        std::erase_if(finds,
                      [&](const auto& find) { return find->GetRewardType() != Kind::Cat && !ledger->IsNoted(*find); });
}

void StoryMomentRushExploration::OnCatReturned(const CatRecord&, const LocationItem&) {
    // Stored under a key with the id of the step, so that it outlasts a restart and doesn't speak
    // for other steps.
    CVPlayerPrefs::SetBool(KeyOfReturn(), true);
}

void StoryMomentRushExploration::OnCatMet(const CatRecord& cat) {
    if (cat && cat->catId == PlayerKitties::DevErezuzuRizadizIdentifier) Complete();
}

// --- The way home

// Also with a cat at the door: whoever furnishes lets it in when he likes.
bool StoryMomentRushExploration::TakesTime() const {
    return PlayerKitties::Instance()->AreAnyKittiesExploring();
}

// Who waits at the door comes in as soon as nothing else goes on, and needn't hurry.
bool StoryMomentRushExploration::SomebodyIsOnTheWay() {
    // With one cat at the door and one still walking this is true. With nobody away it is false,
    // as all_of holds for an empty list.
    return !std::ranges::all_of(ExplorationManager::Instance()->ExploringCats(),
                                [](const CatRecord& cat) { return cat->HasFinishedExploring(); });
}

Task StoryMomentRushExploration::SpeakLater() {
    co_await RealSeconds(2);
    // If the cat is at the door by now, nothing is said. LetRush then isn't called, and
    // isExplained stays false.
    if (!SomebodyIsOnTheWay()) co_return;
    Say(dialogueCharacter, dialogueComponent, {this, &StoryMomentRushExploration::LetRush}, true);
}

void StoryMomentRushExploration::LetRush() {
    MapPanel* map = Map();
    // This runs when the words have been read, and the cat may have ended the step before that.
    if (!GoesOn() || !map) return;
    isExplained = true;
    // Three ways from here: a rush that is forced, a map that is simply free, or the soft paw
    // below, for which the panels are listened to.
    if (forceRush) return map->ForceRush();
    if (!softHandHold) return map->ReturnToNormal();
    map->SoftRush(FindPlace(rewardLocation));
    // On its way out it is still seen, and has told so already.
    if (!PanelManager::Instance()->IsPanelActive<MapPanel>()) OnPanelHidden(*map);
    // Listening begins this late, so a map that closed during the words has sent its event
    // unheard. That is why OnPanelHidden is called directly above.
    ListenToPanels(true);
}

bool StoryMomentRushExploration::NeedsMap() const {
    return MapLesson::NeedsMap() && PlayerKitties::Instance()->AreAnyKittiesExploring();
}

void StoryMomentRushExploration::LeadOverMap() {
    // Until the words are read the map may be open, but the rush isn't forced on it.
    if (isExplained) Map()->ForceRush();
}

void StoryMomentRushExploration::OnPanelHidden(Panel& panel) {
    // A forced rush leads back to the map whichever panel was closed. The soft way reacts to the
    // map alone.
    if (forceRush) return ReturnToMap();
    if (!panel.Object().Get<MapPanel>()) return;
    using enum HUDPanel::Buttons;
    UnlockOnly(mayFurnish ? std::vector{Map, Shop} : std::vector{Map});
    Listen(*onTouchedTooEarly, this, &StoryMomentRushExploration::SayWhenCatIsBack, true);
    const HUDPanel* hud = HUDPanelRef();
    // A cat that waits at the door needs no rush, so no paw points to the map for it.
    if (hud && SomebodyIsOnTheWay()) PointSoftly(hud->GetButtonRect(Map));
    // Stopped first, so that opening and closing the map quickly leaves one reminder pending and
    // not several.
    returning.Stop();
    returning = StartTask(SayWhenHome());
}

Task StoryMomentRushExploration::SayWhenHome() {
    co_await GameSeconds(1);
    SayWhenCatIsBack();
}

void StoryMomentRushExploration::SayWhenCatIsBack() {
    const std::string words = GetReminderText(0);
    const std::vector<CatRecord>& away = ExplorationManager::Instance()->ExploringCats();
    // Stays silent without words for it, with nobody away, or under an open panel. Otherwise it
    // tells of the first cat in the list, however many are out.
    if (words.empty() || away.empty() || PanelManager::Instance()->GetActivePanel()) return;
    const Waiting trip = away.front()->Trip();
    if (!trip.IsOver())
        FloatingTextPopup::SayInPassing(Format(words, away.front()->Name(), Utils::Date::TimeFormat(trip.Left())));
}

void StoryMomentRushExploration::OnPanelShown(Panel& panel) {
    if (!panel.Object().Get<MapPanel>()) return;
    returning.Stop();
    ShowPlace();
}

void StoryMomentRushExploration::ShowPlace() {
    PointSoftly(nullptr);
    if (MapPanel* map = Map()) map->SoftRush(FindPlace(rewardLocation));
    ListenToCard(true);
}

void StoryMomentRushExploration::OnCard(bool shown) {
    if (shown) return;
    // ShowPlace listens to the card again, so the listener is taken off first to keep the two
    // calls in pairs.
    ListenToCard(false);
    ShowPlace();
}

void StoryMomentRushExploration::PointSoftly(Box* place) {
    constexpr float pause = 2.2f;
    // Old paws go before a new one is placed. Callers pass null when no new place is to follow.
    if (PawManager* paws = PawManager::Instance()) paws->CleanupUIHands(true);
    tutorialHand = PointAt(place, pause);
}

// --- It ends

void StoryMomentRushExploration::TriggerMoment() {
    Complete();
    if (MapPanel* map = Map()) map->ReturnToNormal();
    HideMap();
}

void StoryMomentRushExploration::TriggerComplete() {
    // The tasks are stopped before anything is undone, so that neither can speak or point again
    // halfway through.
    speaking.Stop();
    returning.Stop();
    LetInWhoIsBack(false);
    StoryMoment::TriggerComplete();
    Listen(ExplorationManager::Instance()->onCatExplorationEnd, this, &StoryMomentRushExploration::OnCatReturned,
           false);
    // Taken off whether or not this step ever put it on, since that depends on its flags and on
    // how far the player came.
    Listen(*NewCatPanel::onCatAddedToCollection, this, &StoryMomentRushExploration::OnCatMet, false);
    Listen(*onTouchedTooEarly, this, &StoryMomentRushExploration::SayWhenCatIsBack, false);
    if (ReturningExplorationCatsPanel* panel = ReturningCats()) panel->ReturnPanelToNormal();
    LockVisitButton(false);
    ListenToCard(false);
    ListenToPanels(false);
    PointSoftly(nullptr);
}

}  // namespace game
