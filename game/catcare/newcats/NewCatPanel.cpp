/*
 * Leads new cats one after another from their announcement past the curtain into a room or the
 * collection. Announce stores a cat and queues it in meetings; GoOn shows the front one when the
 * stage is free, and EndMeeting removes it and calls GoOn again. The field phase tells where the
 * front cat stands: None between meetings, Meeting on the stage, ChoosingRoom while a room is
 * picked. The player's answers check it first, so a late tap does nothing. Ids of cats not yet
 * settled are also saved, and the next start of the house finishes for them.
 */
#include "game/catcare/newcats/NewCatPanel.h"

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "engine/interface/Label.h"
#include "engine/staging/Theatre.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/util/StoryCue.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/collection/MovingIn.h"
#include "game/catcare/newcats/CurtainStage.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/house/HouseController.h"
#include "game/house/HouseSteps.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AroundQuestion.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(NewCatPanel)

namespace {

Component* CoinShop() {
    return PanelManager::Instance()->GetPanel("ShopCurrencyPanel");
}

void ShutCurtain() {
    CVAudioManager::Play("CardSlide2", "Sounds");
    if (CurtainStage* curtains = CurtainStage::Instance()) curtains->Shut();
}

// Whom the player has met, and not seen to yet, and whom he keeps without having read where. If the game ends
// meanwhile, they wait in the collection.
const std::string meetingsKey = "NewCatPanel_Meetings", keptKey = "NewCatPanel_Kept";

// The id is taken out before it may be added again, so a cat stands in the list once at most, and
// last if it was announced again. With goesOn false it is only taken out. An empty list deletes
// the key.
void Note(const std::string& key, const std::string& catId, bool goesOn) {
    std::vector<std::string> ids = JsonHelper::FromCVNetJson<std::string>(key);
    std::erase(ids, catId);
    if (goesOn) ids.push_back(catId);
    if (ids.empty()) return CVPlayerPrefs::DeleteKey(key);
    JsonHelper::SaveCVNetJson(key, ids);
}

// Whoever wished for one hears of it.
void CountAsMet(const CatRecord& cat) {
    (*NewCatPanel::onCatAddedToCollection)(cat);
    Do(rewardFeatures->newCatMet, cat);
}

// Finishes for one cat what the last run left open. The note goes first, so it is gone even if the
// cat no longer exists. Only those from meetingsKey are counted as met here, because EndMeeting
// has already counted the kept ones.
void TellOfMeeting(const std::string& key, const std::string& catId) {
    const ByItself startDoesIt;
    Note(key, catId, false);
    const CatRecord cat = PlayerKitties::Instance()->GetRured(catId);
    if (!cat) return;
    if (key == meetingsKey) CountAsMet(cat);
    if (!cat->HasHome()) HouseCats::TellWhereItWaits(*cat);
}

// Joins the steps of the house's start while the program's statics are set up. Key and id are
// copied into the action, which may run after the loop has ended.
const bool lastMeetingsTold = StepList<HouseStarted>::Join(HouseStarted::LastMeetings, [] {
    for (const std::string& key : {meetingsKey, keptKey})
        for (const std::string& id : JsonHelper::FromCVNetJson<std::string>(key))
            Arrivals::Announce(Arrival::Welcome, [key, id] { TellOfMeeting(key, id); });
});

std::string TagWith(std::string_view picture, const std::string& word) {
    return Format("<sprite name=\"{0}\"> {1}", picture, word);
}

void LookAtLivingRoom() {
    if (HouseController* house = HouseController::Instance())
        house->FocusOnRoom(HouseController::LivingRoomR01Identifier, true);
}

// From the stage's end to the question for a room.
PerRun<Occupation> willChooseRoom;

// The house is seen before it, with all that would vanish again.
void HideWhatTheQuestionHides() {
    *willChooseRoom = Occupation(Doing::ChoosingRoom);
    AroundQuestion::ShowHud(false, false);
    AroundQuestion::ShowSigns(false);
}

// Whoever has gone on to one of his cats stays with it.
void ReturnToLivingRoom() {
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->ShowsCat()) LookAtLivingRoom();
}

}  // namespace

// --- Announcing cats

void NewCatPanel::ShowWithRured(const CatRecord& kitty, NewCatSource newCatSource, ButtonAddStates buttonAddStates) {
    if (kitty) Announce({.record = kitty, .source = newCatSource, .buttonAddStates = buttonAddStates});
}

void NewCatPanel::ShowWithRured(const RuredItem* kitty, NewCatSource newCatSource, ButtonAddStates buttonAddStates) {
    if (!kitty) return;
    // Added first, because the record for the meeting is then looked up in the collection by its
    // id.
    PlayerKitties::Instance()->AddRuredToCollection(kitty, false, "");
    Announce({.record = PlayerKitties::Instance()->GetRured(kitty->CatId()),
              .ruredItem = kitty,
              .source = newCatSource,
              .buttonAddStates = buttonAddStates});
}

// Queues a cat for its meeting. One that is on a visiting quest keeps its record as it is. Any
// other is stored as owned, and if it stands in no room, its old room is wiped, so that
// StillNeedsHome doesn't take it for settled.
void NewCatPanel::Announce(NewCat cat) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // The collection is one tap away from whoever was met before. There this one may have got its room, or was lent.
    if (!Contains(cats.KittiesOnVisitingQuests, cat.record)) {
        // From here on the collection's own record counts, which may be another one than the
        // caller's. Without it there is no meeting.
        cat.record = cats.AddToCatCollection(cat.record);
        if (!cat.record) return;
        cat.record->owned = true;
        if (!HouseCats::FindCatInRooms(cat.record->catId)) {
            cat.record->placed = false;
            cat.record->roomNumber.clear();
        }
        cats.SaveCats();
    }

    // Both overrides count for one cat: exchange takes the value and resets the field, so the next
    // announcement starts without it. The room from the field replaces the one that came with the
    // cat, even if the field is empty.
    const ButtonAddStates forced = std::exchange(OverrideButtonAddStates, ButtonAddStates::None);
    if (forced != ButtonAddStates::None) cat.buttonAddStates = forced;
    cat.forceAddToRoom = std::exchange(ForceAddToRoom, {});
    // Noted before the move below, which would leave cat.record unusable here.
    Note(meetingsKey, cat.record->catId, true);
    meetings.push_back(std::move(cat));
    GoOn();
}

void NewCatPanel::SetCompletionDelegate(CompletionDelegate whenAdopted) {
    if (meetings.empty()) return whenAdopted();  // it lives here already
    // The back of the queue is the cat announced last, so this has to be called right after
    // ShowWithRured, before another cat is announced.
    meetings.back().onCompletion = std::move(whenAdopted);
}

// Called whenever the stage may have become free: after an announcement, a meeting's end and the
// hiding of the panel. Waiting cats come first. Only when none is left is the message about the
// kept ones started and the house's adoption state left.
void NewCatPanel::GoOn() {
    if (phase != Phase::None || isBeingPresented) return;
    // The player still looks at the one before.
    if (!meetings.empty()) return CatMomentPanel::Afterwards({this, &NewCatPanel::ShowNext});
    if (!kept.empty() && !telling.Running()) telling = PanelManager::Instance()->StartTask(TellWhoIsKept());
    // The field is emptied before Exit runs, so the state is left once, even if Exit should lead
    // back here.
    if (adoption) std::exchange(adoption, nullptr)->Exit();
}

// Checks again what GoOn has checked, since time may have passed in between. A cat that has found
// a room or left the collection meanwhile gets no stage; its meeting ends at once, which leads on
// to the next one.
void NewCatPanel::ShowNext() {
    if (phase != Phase::None || isBeingPresented || meetings.empty()) return;
    StillNeedsHome() ? Show() : EndMeeting("PlacementComplete");
}

bool NewCatPanel::StillNeedsHome() const {
    const CustomRuredAttributes& cat = *meetings.front().record;
    return !cat.HasHome() && PlayerKitties::Instance()->ContainsRuredId(cat.catId);
}

bool NewCatPanel::CanAddToCollection(ButtonAddStates states) {
    return states == ButtonAddStates::Collection || states == ButtonAddStates::HouseAndCollection;
}

bool NewCatPanel::CanAddToHouse() {
    const HouseController* house = HouseController::Instance();
    return house && std::ranges::any_of(house->RoomsRenovated(), &RoomManager::HasAvailableRoom);
}

// --- Behind the curtain

void NewCatPanel::OnCreated() {
    PanelManager::Instance()->onPanelHidden.Add(this, &NewCatPanel::OnPanelHidden);
}

// Also when a panel goes that has covered it.
void NewCatPanel::OnEnabled() {
    // The reveal is remembered while another panel covers this one, so the curtain doesn't have to
    // be opened twice for the same cat.
    const bool revealed = phase == Phase::Meeting && revealState == RevealState::Revealed;
    Object().Get<Animator>()->SetBool("Revealed", revealed);
    if (!revealed) return;
    // There the cat may have got another name, or another cat the last place.
    catName->SetText(meetings.front().record->Name());
    UpdateAdoptButton();
}

// Sets the stage for the front cat behind a closed curtain. The phase changes before
// LookAfterFirst starts, because that task gives up as soon as it sees another phase.
void NewCatPanel::OnShow() {
    if (meetings.empty()) return Hide();
    const CatRecord& cat = meetings.front().record;
    phase = Phase::Meeting;
    PanelManager::Instance()->StartTask(LookAfterFirst());
    // Each cat gets its own chance at the coin shop. OnPanelHidden sets this when the shop closes
    // during the meeting.
    forceAddToCollection = false;
    // Entered once for a whole row of cats; the next one finds adoption still set, until GoOn
    // leaves it.
    if (HouseController* house = HouseController::Instance(); house && !adoption) {
        adoption = std::make_shared<AdoptionState>(house->StateMachine().SharedState());
        house->StateMachine().ChangeState(adoption);
    }
    // What the cat's finder has brought is still on its way to purses that the stage covers.
    if (ParticleStorms* storms = ParticleStorms::Instance()) storms->GoBehindScreens();
    if (NewCatRoom* room = NewCatRoom::Instance()) {
        room->ConfigureRoom(cat, false);
        room->RoomCamera()->Object().SetActive(true);
    }
    if (CurtainStage* curtains = CurtainStage::Instance()) curtains->Prepare(cat->rarity);
    rarityTag->SetText(TagWith(EnumName(cat->rarity), cat->GetRarityString()));
    personalityTag->SetText(TagWith("Yarn", cat->Personalities()));
    UpdateRevealState(RevealState::Unknown);
}

// Switches the controls between the closed and the open curtain. While it is closed, the reveal
// button shows and the name stays unknown; then the tags and the buttons for adopting and renaming
// take over. Needs a cat in meetings.
void NewCatPanel::UpdateRevealState(RevealState to) {
    // Set first, because UpdateAdoptButton at the end reads it.
    revealState = to;
    const bool revealed = to == RevealState::Revealed;
    const NewCat& meeting = meetings.front();
    for (const auto& part : {tags, Ref(&adoptButton->Object()), Ref(&renameButton->Object())})
        part->SetActive(revealed);
    revealButton->Object().SetActive(!revealed);
    (revealed ? adoptButton : revealButton)->SetPulsing(true);
    // Only common cats can be renamed from here.
    renameButton->SetInteractable(meeting.record->rarity == Rarity::Common);
    addToCollectionButton->SetInteractable(CanAddToCollection(meeting.buttonAddStates));
    collectionButton->Object().SetActive(revealed && PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>());
    catName->SetText(revealed ? meeting.record->Name() : Translation::Get("Cats/UnknownName"));
    Object().Get<Animator>()->SetBool("Revealed", revealed);
    UpdateAdoptButton();
}

int NewCatPanel::PriceOfRoom() const {
    return AddCatToHouseCost(*meetings.front().record);
}

// Decides what the adopt button offers. It leads home if a room is free and the coins suffice, or
// if they don't but the coin shop can still be tried. With a price of 500 and 300 coins it offers
// the house, and a tap goes to OnCannotAfford. If the shop then closes with 300 coins still, it
// offers the collection; with 600 it still offers the house.
bool NewCatPanel::LeadsHome() const {
    return CanAddToHouse() &&
           (PlayerCurrency::Instance()->CanSpendCoins(PriceOfRoom()) || (!forceAddToCollection && CoinShop()));
}

void NewCatPanel::UpdateAdoptButton() {
    const bool home = LeadsHome();
    adoptLabel->SetText(home ? Format("{0} <sprite name=\"Coin\"> {1:n0}",
                                      Translation::Get("Panels/Common/Term/AddToHouse"), PriceOfRoom())
                             : Translation::Get("Panels/Common/Term/AddToCollection"));
    // One button that keeps the cat is enough.
    addToCollectionButton->Object().SetActive(home && revealState == RevealState::Revealed);
}

// --- The curtain opens

void NewCatPanel::OnReveal() {
    StartTask(Unveil());
}

Task NewCatPanel::Unveil() {
    // Whoever is quicker than the stage waits until all of it is there.
    co_await Until([animator = Object().Get<Animator>()] { return animator->State() != "Opening"; });
    // Two quick taps start two tasks, and the second one finds the cat revealed already. The
    // meeting may also have ended during the wait.
    if (phase != Phase::Meeting || revealState == RevealState::Revealed) co_return;
    // Read before the pauses below, because the meeting may end during them. For the same reason
    // the meow looks at the queue again.
    const bool isRare = meetings.front().record->rarity != Rarity::Common;
    UpdateRevealState(RevealState::Revealed);
    CVAudioManager::Play("ChestRattle", "Sounds");
    if (CurtainStage* curtains = CurtainStage::Instance()) curtains->Open();
    NewCatRoom* room = NewCatRoom::Instance();
    // Its entrance begins while the curtain still hides what it did before.
    if (room) room->ResetRuredPosition();
    if (room) room->ShowAdoptionIntroAnim();
    // The pauses add up: the curtain's sound comes after 0.25 s, the meow after 0.7 s, and the
    // fanfare with the confetti after 0.95 s.
    co_await RealSeconds(0.25f);
    CVAudioManager::Play("CardSlide1", "Sounds");
    co_await RealSeconds(0.45f);
    if (!meetings.empty()) Meow(*meetings.front().record);
    co_await RealSeconds(0.25f);
    CVAudioManager::Play(isRare ? "LevelUp" : "LevelSparkle", "Sounds");
    if (room) room->ShowConfetti(true);
}

// As large as the screen, which may change.
void NewCatPanel::ShowStage() {
    const Engine& engine = Engine::Current();
    const NewCatRoom* room = NewCatRoom::Instance();
    if (!engine.theatre || !room) return;
    const Screen& screen = engine.screen;
    // A new picture is made on the first frame and whenever the screen has another size. The
    // drapes then follow its shape: 1920 by 1080 gives about 1.78, where a division of whole
    // numbers would give 1.
    if (!view || !view->HasSize(screen.width, screen.height)) {
        view = std::make_unique<LivePicture>(*room->RoomCamera(), screen.width, screen.height);
        roomImage->Show(view->Shown());
        if (CurtainStage* curtains = CurtainStage::Instance())
            curtains->Frame(static_cast<float>(screen.width) / static_cast<float>(screen.height));
    }
    const std::string& state = Object().Get<Animator>()->State();
    view->fillsScreen = state == "Waiting" || state == "Revealing" || state == "Open";
}

// The collection is one tap away. From there the cat may move in, or go to somebody who wished for one.
Task NewCatPanel::LookAfterFirst() {
    const Ref<NewCatPanel> panel = this;
    co_await Until([panel] { return !panel || panel->phase != Phase::Meeting || !panel->StillNeedsHome(); });
    // The wait also ends when the panel is gone, so the reference is tested before phase is read.
    // In another phase the meeting is ended elsewhere.
    if (!panel || phase != Phase::Meeting) co_return;
    // Ended before Hide, so that OnHide finds the phase None and doesn't end the next cat's
    // meeting as well.
    EndMeeting("PlacementComplete");
    Hide();
}

void NewCatPanel::OnFrame() {
    ShowStage();
}

// The image lets go of the picture before the picture is destroyed. ShowStage makes a new one when
// frames run again.
void NewCatPanel::OnDisabled() {
    roomImage->Show(nullptr);
    view.reset();
}

// --- The player's answers

void NewCatPanel::OnAdopt() {
    if (phase != Phase::Meeting) return;
    // Asked anew, since coins and rooms may have changed after the label was set.
    if (!LeadsHome()) return OnAddToCollection(false);
    if (PlayerCurrency::Instance()->CanSpendCoins(PriceOfRoom())) return OnAddToHouse();
    OnCannotAfford(ShopItemCost::CostTypes::Coin);
}

// Hears of panels that hide, and acts only on the coin shop during a meeting. If the coins still
// don't suffice, the adopt button now keeps the cat in the collection instead of sending the
// player to the shop again.
void NewCatPanel::OnPanelHidden(Panel& panel) {
    const Component* shop = CoinShop();
    if (phase != Phase::Meeting || !shop || &shop->Object() != &panel.Object()) return;
    forceAddToCollection = true;
    UpdateAdoptButton();
}

void NewCatPanel::OnAddToHouse() {
    if (phase != Phase::Meeting) return;
    if (!PlayerCurrency::Instance()->CanSpendCoins(PriceOfRoom())) return OnAddToCollection(false);
    // Changed before the panel hides; otherwise OnHide would take it for a plain close and end the
    // meeting. It also makes GoOn hold back the next cat.
    phase = Phase::ChoosingRoom;
    ShutCurtain();
    LookAtLivingRoom();
    PanelManager::Instance()->HidePanel("MapPanel");
    HideWhatTheQuestionHides();
    HideThenDo({this, &NewCatPanel::ChooseRoom});
}

// The cat stays at the front of the queue while the question is open. OnMovedIn ends its meeting
// with a room; cancelling and choosing the collection both take withoutRoom, which says where the
// cat waits and keeps it.
void NewCatPanel::ChooseRoom() {
    *willChooseRoom = {};
    const NewCat& meeting = meetings.front();
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    // Off only during the call that asks for the room, and on again right after it.
    if (rooms) rooms->checkForExpansion = false;
    const Action<> withoutRoom(this, [this] {
        HouseCats::TellWhereItWaits(*meetings.front().record);
        Keep();
    });
    const bool asked = MovingIn::ChooseRoom({.cat = meeting.record,
                                             .price = PriceOfRoom(),
                                             .isNew = true,
                                             .onlyRoom = meeting.forceAddToRoom,
                                             .onMovedIn = {this, &NewCatPanel::OnMovedIn},
                                             .onCancel = withoutRoom,
                                             .onCollection = withoutRoom});
    if (rooms) rooms->checkForExpansion = true;
    // If no question came up, what was hidden for it is shown again here, and the cat is kept.
    if (asked) return;
    AroundQuestion::ShowHud(true, true);
    AroundQuestion::ShowSigns(true);
    Keep();
}

void NewCatPanel::OnMovedIn(RoomManager&) {
    // A cat that was announced as a RuredItem gives a story cue of its own.
    EndMeeting(meetings.front().ruredItem ? "AddSpecialCatToHouse" : "PlacementComplete");
}

void NewCatPanel::OnAddToCollection(bool showMessage) {
    if (phase != Phase::Meeting) return;
    ShutCurtain();
    // Copied, because Keep takes the meeting out of the queue.
    const CatRecord cat = meetings.front().record;
    Keep();
    if (showMessage) {
        // The message waits in kept until GoOn, called again from OnHide, finds no more cats to
        // meet. The note lets the next start tell of it if the game ends before that.
        kept.push_back(cat);
        Note(keptKey, cat->catId, true);
    }
    Hide();
}

// Whoever else has come home waits behind the curtain, and is met first. It is said once for all of them.
Task NewCatPanel::TellWhoIsKept() {
    const Ref<NewCatPanel> panel = this;
    co_await Until([panel] { return !panel || panel->MayTellWhoIsKept(); });
    if (!panel) co_return;
    MessagePanel::ExtraData names;
    // The list is emptied at once, so a cat kept later gets a message of its own. Whoever has left
    // the collection meanwhile isn't named, and without names there is no message.
    for (const CatRecord& cat : std::exchange(kept, {})) {
        Note(keptKey, cat->catId, false);
        if (cat->IsInCollection() && PlayerKitties::Instance()->ContainsRuredId(cat->catId))
            names.push_back(cat->Name());
    }
    if (!names.empty()) MessagePanel::ShowMessage(MessagePanel::MessageType::CatAddedToCollection, names);
}

// Beside a cat that he looks at, it would seem to mean that one. Explorers at the door may bring another one.
bool NewCatPanel::MayTellWhoIsKept() const {
    return meetings.empty() && Occupation::HandsAreFree() && !MasterCamera::ShowsCat() &&
           !Arrivals::Waits(Arrival::Explorers) && !Arrivals::Waits(Arrival::Purchase);
}

// It is there already.
void NewCatPanel::Keep() {
    LookAtLivingRoom();
    EndMeeting("PlacementComplete");
}

// Ends the front cat's meeting, however it went; needs one in meetings. The cat leaves the queue
// and the phase is reset before anybody hears of it, because the cue or the action may announce
// another cat. GoOn comes last, when all that belongs to this cat is done.
void NewCatPanel::EndMeeting(std::string_view cue) {
    const NewCat cat = std::move(meetings.front());
    meetings.pop_front();
    Note(meetingsKey, cat.record->catId, false);
    phase = Phase::None;
    CountAsMet(cat.record);
    GiveStoryCue(cue);
    cat.onCompletion();
    GoOn();
}

void NewCatPanel::OnRenameRured() {
    auto* names = PanelManager::Instance()->GetPanel<NamePanel>();
    if (!names || phase != Phase::Meeting) return;
    names->Configure(meetings.front().record);
    names->SetConfirmDelegate({this, [this](const std::string& name) { catName->SetText(name); }});
}

void NewCatPanel::ShowCollection() {
    auto* allCats = PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>();
    if (!allCats || phase != Phase::Meeting) return;
    // What he saw before he met this one doesn't count.
    LookAtLivingRoom();
    allCats->SetHidePanelDelegate(ReturnToLivingRoom);
    // The phase stays Meeting under the collection. If the cat gets a room or leaves from there,
    // LookAfterFirst ends the meeting.
    allCats->ShowWithRured(meetings.front().record);
}

// Runs after the regular answers too. These have changed the phase before hiding, so only a plain
// close is settled here.
void NewCatPanel::OnHide() {
    // Whoever closed it otherwise leaves the cat in the collection.
    if (phase == Phase::Meeting) {
        ReturnToLivingRoom();
        EndMeeting("PlacementComplete");
    }
    // The room's camera is on only between OnShow and here.
    if (NewCatRoom* room = NewCatRoom::Instance()) {
        room->ClearRoom();
        room->RoomCamera()->Object().SetActive(false);
    }
    // A second try for the next cat, as the GoOn in EndMeeting holds back while the panel is still
    // being presented.
    GoOn();
}

}  // namespace game
