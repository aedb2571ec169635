/*
 * Keeps a column of cells in step with the quest manager and opens at most one card beside them.
 * OnCreated gives the HUD its hooks and OnFirstFrame subscribes to the quest events; most of the
 * rest happens in OnFrame, which updates the cells, opens the card of a quest that has just
 * started and places card and reminder. OpenCard and HideDetails are the two places where
 * activeDetails changes. The reminder bubble gives way to a card, and needToRestoreReminder
 * records that it is to come back.
 */
#include "game/quests/list/QuestPopupPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/interface/Box.h"
#include "game/app/util/General.h"
#include "game/app/util/StepList.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/states/State.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(QuestPopupPanel)

namespace {

// When the introduction ends.
const bool unlocksQuests = StepList<HudLock>::Join(HudLock::QuestCells, [] {
    // This step is registered during static initialisation, so the panel can only be looked up
    // when the step runs, and it may be absent then.
    if (QuestPopupPanel* list = PanelManager::Find<QuestPopupPanel>()) {
        list->UnlockCells();
        list->UnlockDetails();
    }
});

}  // namespace

void QuestPopupPanel::OnCreated() {
    dismissButton->SetActive(false);
    // Once its text is cleared there is nothing left to bring back, so a card that closes later
    // must not show an empty bubble.
    storyMomementReminder->onTextCleared.Add(this, [this] { needToRestoreReminder = false; });
    hudFeatures->showQuests = [](bool show) {
        // Whoever furnishes is still told what the story waits for: often it is that very piece.
        const ItemPlacement* placement = ItemPlacement::Instance();
        const bool furnishes = placement && placement->IsFurnishing();
        if (QuestPopupPanel* list = PanelManager::Find<QuestPopupPanel>())
            list->SetQuestUIVisible(show, show || furnishes);
    };
    hudFeatures->lockQuests = [](bool lock) {
        QuestPopupPanel* list = PanelManager::Find<QuestPopupPanel>();
        if (!list) return;
        // Hidden as ended, so that closing the card doesn't bring the reminder back at the moment
        // the cells are locked.
        if (lock) list->HideDetails(true);
        list->SetCellsLocked(lock);
    };
    // The answer tells whether a card was open, not whether it closed: one held by LockDetails
    // stays and still gives true.
    hudFeatures->closeWish = [] {
        QuestPopupPanel* list = PanelManager::Find<QuestPopupPanel>();
        if (!list || !list->ActiveQuestDetailsPopup()) return false;
        list->OnDismissButtonPressed();
        return true;
    };
}

void QuestPopupPanel::OnFirstFrame() {
    if (RuredQuestManager::InstanceIsNull()) return;
    RuredQuestManager& manager = *RuredQuestManager::Instance();
    manager.Quests().onQuestStarted.Add(this, &QuestPopupPanel::OnQuestStarted);
    manager.Quests().onQuestEnded.Add(this, &QuestPopupPanel::OnQuestEnded);
    manager.onQuestsChanged.Add(this, &QuestPopupPanel::RefreshProgress);
    manager.onQuestIntroduced.Add(this, &QuestPopupPanel::ShowDetails);
    NamePanel::onRenamed->Add(this, [this](const CatRecord&, const std::string&) { RefreshProgress(); });
    // Whoever asks may have got a hat, or lost it.
    PlayerKitties::Instance()->onCollectionSaved.Add(this, &QuestPopupPanel::RefreshProgress);
}

void QuestPopupPanel::OnFrame() {
    // What is new is shown to somebody who can see it. The house has enough to do behind the cover.
    if (RuredQuestManager::InstanceIsNull() || SceneTransitionCanvas::Covers()) return;
    // The order counts: ShowNewQuest needs the cell that PopulateQuests makes, and PlaceCard
    // follows both, so that an open card keeps up with cells that have moved.
    PopulateQuests();
    ShowNewQuest();
    PlaceCard();
    PlaceReminder();
    // The wish for the hand is kept from frame to frame until the cell for place 0 exists.
    if (handIsWanted && GetQuestCell(0)) {
        handIsWanted = false;
        tutorialHand.TapOn(*cells.front().cell->Object().Get<Box>());
    }
}

void QuestPopupPanel::OnDisabled() {
    HideDetails(true);
}

// --- Cells

// A quest's own, and one for each empty place that will fill by itself.
std::vector<int64_t> QuestPopupPanel::WantedCells() const {
    RuredQuestManager& manager = *RuredQuestManager::Instance();
    std::vector<int64_t> ids;
    for (const QuestSystem::ActiveQuest& active : manager.Quests()) ids.push_back(active.id);
    if (manager.PostFtuQuestsEnabled())
        for (int64_t slot = 0; slot < manager.Quests().MaxActiveQuests; ++slot)
            if (!manager.Quests().GetQuest(slot)) ids.push_back(slot);
    // PopulateQuests searches this list with binary_search and takes each index as the position
    // among the siblings, so both depend on the order.
    std::sort(ids.begin(), ids.end());
    return ids;
}

void QuestPopupPanel::PopulateQuests() {
    const std::vector<int64_t> ids = WantedCells();
    // Cells that are no longer wanted go first, along with entries whose object has already been
    // destroyed elsewhere.
    std::erase_if(cells, [&](const Cell& known) {
        if (known.cell && std::binary_search(ids.begin(), ids.end(), known.id)) return false;
        if (known.cell) known.cell->Object().Destroy();
        return true;
    });
    for (size_t i = 0; i < ids.size(); ++i) {
        QuestPopupCell* cell = GetQuestCell(ids[i]);
        RuredQuest* quest = RuredQuestManager::Instance()->GetQuest(ids[i]);
        const bool isNew = !cell;
        if (!cell) cell = &MakeCell(ids[i]);
        cell->Object().SetSiblingIndex(static_cast<int>(i));
        // The comparison is by quest, not by id. A place whose timer gives way to a quest, or
        // whose quest is replaced by another, keeps its cell and is just filled again.
        if (!isNew && cell->Shows(quest)) continue;
        quest ? cell->SetQuest(*quest) : cell->SetTimer(ids[i]);
        cell->TriggerReveal();
        return;  // the others follow frame by frame: who gives the quest may have to sit for a portrait first
    }
}

QuestPopupCell& QuestPopupPanel::MakeCell(int64_t id) {
    auto& cell = Templates::Make<QuestPopupCell>(questCell, questContainer.Get());
    cell.Object().name = "QuestCell_" + std::to_string(id);
    cell.Button()->SetInteractable(!cellsLocked);
    cell.Configure({this, &QuestPopupPanel::OnCellTouched});
    // The new cell goes in front of the first one with a larger id, so 1 lands between 0 and 2 and
    // the cells stay sorted.
    const auto after = std::find_if(cells.begin(), cells.end(), [&](const Cell& known) { return known.id > id; });
    cells.insert(after, {id, &cell});
    return cell;
}

QuestPopupCell* QuestPopupPanel::GetQuestCell(int64_t id) const {
    for (const Cell& known : cells)
        if (known.id == id) return known.cell.Get();
    return nullptr;
}

std::vector<QuestPopupCell*> QuestPopupPanel::QuestPopupCells() const {
    std::vector<QuestPopupCell*> all;
    for (const Cell& known : cells)
        if (known.cell) all.push_back(known.cell.Get());
    return all;
}

void QuestPopupPanel::RefreshProgress() {
    for (QuestPopupCell* cell : QuestPopupCells()) cell->SetProgress();
    if (activeDetails) activeDetails->SetProgress();
}

void QuestPopupPanel::SetCellsLocked(bool locked) {
    cellsLocked = locked;
    for (QuestPopupCell* cell : QuestPopupCells()) cell->Button()->SetInteractable(!locked);
}

void QuestPopupPanel::OnQuestStarted(int64_t id, IQuest&) {
    UnlockDetails();
    // Only the id is noted here, as the cell may not exist yet; ShowNewQuest opens the card in a
    // later frame. If two quests start before that, the later one wins.
    justStartedId = id;
}

void QuestPopupPanel::OnQuestEnded(int64_t id, IQuest& quest, bool) {
    UnlockDetails();
    // A quest that ends before its card was shown must not open one afterwards, least of all for
    // whatever takes its place.
    if (justStartedId == id) justStartedId = QuestSystem::anyId;
    if (activeDetails && activeDetails->Quest() == &quest) HideDetails(true);
}

// --- The card

void QuestPopupPanel::OnCellTouched(QuestPopupCell& cell) {
    OnCellPressed(cell);
    // What the introduction waits for may still come.
    if (activeDetails && storyQuestions->allTutorialGroupsCompleted()) reading = Occupation(Doing::ReadingScreen);
}

// Expects a cell with a quest, because OpenCard dereferences it. QuestPopupCell::OnSelect and
// ShowDetails both turn back before this when the cell counts down.
void QuestPopupPanel::OnCellPressed(QuestPopupCell& cell) {
    if (!cells.empty() && cells.front().cell == &cell) tutorialHand.Remove();
    if (cellsLocked || lockDetails) return;
    // This has to be found out before HideDetails empties activeDetails; otherwise a second touch
    // would open the same card again instead of closing it.
    const bool wasOpen = activeDetails && activeDetails->Quest() == cell.Quest();
    HideDetails(false);
    if (!wasOpen && !*ForceHideDetailsPanel) OpenCard(cell);
}

void QuestPopupPanel::ShowDetails(int64_t id) {
    QuestPopupCell* cell = GetQuestCell(id);
    if (!cell || !cell->Quest()) return;
    // Going through OnCellPressed would close a card that is already open. It is enough to stop
    // its timer, so that it stays until somebody closes it.
    if (activeDetails && activeDetails->Quest() == cell->Quest())
        closingByItself.Stop();
    else
        OnCellPressed(*cell);
}

// The player is told what is new as soon as his hands are free.
void QuestPopupPanel::ShowNewQuest() {
    // The new quest is forgotten here, not postponed: one that starts while the cells are locked
    // doesn't open its card after they are unlocked.
    if (autoShowDuration <= 0 || cellsLocked || *ForceHideDetailsPanel) justStartedId = QuestSystem::anyId;
    if (activeDetails || !questContainer->ActiveInHierarchy() || Utils::General::IsProcessingAction()) return;
    const RuredQuestManager& manager = *RuredQuestManager::Instance();
    QuestPopupCell* cell = GetQuestCell(justStartedId);
    // PopulateQuests fills one cell per frame, so this cell may still show what stood there
    // before. The id is kept, and the next frame tries again.
    if (!cell || !cell->Quest() || !cell->Shows(manager.GetQuest(justStartedId))) return;
    if (manager.WillIntroduce(justStartedId)) return;
    OpenCard(*cell);
    // This must come after OpenCard, which stops closingByItself and would end the new task at
    // once.
    closingByItself = StartTask(CloseLater(activeDetails));
}

// Counts real time, but only in frames in which nobody speaks: with a duration of 3 seconds and 2
// seconds of speech, the card closes after about 5. The reference is compared at the end, so that
// the task can't close a different card.
Task QuestPopupPanel::CloseLater(Ref<QuestDetailsPopup> card) {
    // Whoever listens to somebody reads it afterwards.
    for (float read = 0; read < autoShowDuration;) {
        co_await NextFrame();
        const DialoguePanel* words = DialoguePanel::Instance();
        if (!words || !words->IsSpeaking()) read += Time::RealDelta();
    }
    if (card && card == activeDetails && !lockDetails) HideDetails(false);
}

void QuestPopupPanel::OpenCard(QuestPopupCell& cell) {
    closingByItself.Stop();
    // However the card was opened, its quest no longer counts as new, so ShowNewQuest won't open
    // it a second time.
    if (GetQuestCell(justStartedId) == &cell) justStartedId = QuestSystem::anyId;
    // A lock that was asked for while no card was open passes to this one and is used up.
    lockDetails = std::exchange(lockDetailsPending, false);
    activeDetails = &Templates::Make<QuestDetailsPopup>(questDetails, questDetailsParent.Get());
    activeDetails->Configure(*cell.Quest(), *this);
    dismissButton->SetActive(true);
    PlaceCard();
    onDetailsShown(*cell.Quest());
    // The bubble would lie below the card.
    needToRestoreReminder = storyMomementReminder->IsWanted();
    if (needToRestoreReminder) storyMomementReminder->Hide();
}

void QuestPopupPanel::PlaceCard() {
    const auto isItsCell = [&](const QuestPopupCell* cell) { return cell->Quest() == activeDetails->Quest(); };
    const std::vector<QuestPopupCell*> all = activeDetails ? QuestPopupCells() : std::vector<QuestPopupCell*>();
    const auto cell = std::find_if(all.begin(), all.end(), isItsCell);
    if (cell == all.end()) return;
    // From the upper edge, as designers measure: all cards stand at one height, as long as the pointer gets to its
    // cell.
    constexpr float usualTop = 110, earsAbove = 44, below = 20, pointerFromCorner = 72;
    Box& around = *questDetailsParent->Get<Box>();
    Box& card = *activeDetails->Object().Get<Box>();
    Box& pointer = *activeDetails->Pointer()->Get<Box>();
    const float room = around.Size().y, height = card.Size().y;
    const std::array<Vector3, 4> edges = around.Corners(), cellEdges = (*cell)->Object().Get<Box>()->Corners();
    // Corners are in another scale than sizes and positions, and unit converts between them. If
    // the surrounding box is 1080 high and its corners lie 5.4 apart, unit is 0.005, and a cell
    // whose middle is 1.0 below the upper edge gets middle = 200.
    const float unit = (edges[1].y - edges[0].y) / room;
    const float middle = (edges[1].y - (cellEdges[0].y + cellEdges[1].y) / 2) / unit;
    // Take a card 300 high. With middle = 200 the bounds are -28 and 128, so top stays at 110.
    // With middle = 500 they are 272 and 428, so the card moves down to 272 and the pointer sits
    // 72 above its lower end. The bounds are only in order for cards at least 144 high, which
    // std::clamp requires.
    float top = std::clamp(usualTop, middle - height + pointerFromCorner, middle - pointerFromCorner);
    // The screen has the last word. The inner std::max keeps the upper bound from falling below
    // the lower one when a card is too high for the room, which then starts at 44.
    top = std::clamp(top, earsAbove, std::max(earsAbove, room - height - below));
    card.SetPosition({0, -top});
    pointer.SetPosition({0, -(middle - top - pointer.Size().y / 2)});
}

void QuestPopupPanel::PlaceReminder() {
    const auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    const FurniturePurchasePopup* offer = hud ? hud->FurniturePurchasePopup() : nullptr;
    float width = 0;
    if (offer && offer->Object().ActiveInHierarchy()) {
        Box& around = *questDetailsParent->Get<Box>();
        const std::array<Vector3, 4> edges = around.Corners();
        const float left = offer->Object().Get<Box>()->Corners()[0].x;
        // Turns the distance from the offer's left edge to the right edge of the surrounding box
        // into layout units: with corners from 0 to 10, a width of 1000 and the offer starting at
        // 7, the margin is 300. Without a visible offer it is 0.
        width = (edges[3].x - left) * around.Size().x / (edges[3].x - edges[0].x);
    }
    if (std::abs(std::exchange(offerWidth, width) - width) < 1) return;
    storyMomementReminder->Object().Parent()->Get<Box>()->SetMargins(0, 0, width, 0);
}

void QuestPopupPanel::HideDetails(bool ended) {
    // Emptied first, so that listeners to onDetailsHidden already find no open card, and a nested
    // call returns at the next line.
    const Ref<QuestDetailsPopup> card = std::exchange(activeDetails, nullptr);
    if (!card) return;
    closingByItself.Stop();
    reading = {};
    lockDetails = false;  // it held this card, and would keep all others shut
    dismissButton->SetActive(false);
    card->Object().Destroy();
    if (card->Quest()) onDetailsHidden(*card->Quest());
    // If the card was hidden as ended, needToRestoreReminder stays set, and SetQuestUIVisible can
    // still bring the bubble back.
    if (needToRestoreReminder && !ended) storyMomementReminder->Show();
}

void QuestPopupPanel::OnDismissButtonPressed() {
    if (!lockDetails) HideDetails(false);
}

// --- The introduction

void QuestPopupPanel::LockDetails() {
    // Sets exactly one of the two flags: the lock itself if a card is open, otherwise the pending
    // one that OpenCard picks up.
    lockDetails = bool(activeDetails);
    lockDetailsPending = !lockDetails;
}

void QuestPopupPanel::ShowFTUHand() {
    activeDetails ? activeDetails->ShowFTUHandNow() : void(handIsWanted = true);
}

void QuestPopupPanel::SetQuestUIVisible(bool questVisible, bool reminderVisible) {
    if (!questVisible) HideDetails(true);
    questContainer->SetActive(questVisible);
    storyMomementReminder->Object().SetActive(reminderVisible);
    // While the reminder is to stay hidden, the exchange isn't reached, and the flag waits for the
    // call that makes it visible.
    if (reminderVisible && std::exchange(needToRestoreReminder, false)) storyMomementReminder->Show();
}

void QuestPopupPanel::SetStoryMomentReminder(const std::string& reminderText) {
    storyMomementReminder->SetReminderText(reminderText, true);
    // The exchange stands first, so that an empty text uses up the flag as well.
    if (std::exchange(IgnoreNextRestoreReminderText, false) || reminderText.empty()) return;
    if (activeDetails) storyMomementReminder->Hide();
    // A text that arrives while a card is open, or while the bubble is inactive, is remembered to
    // be shown later. An earlier wish is never cleared here.
    needToRestoreReminder |= activeDetails || !storyMomementReminder->Object().ActiveInHierarchy();
}

void QuestPopupPanel::SetStoryMomentReminderTick(bool ticked) {
    storyMomementReminder->SetTick(ticked);
}

void QuestPopupPanel::StoryMomentReminderVisibility(bool show) {
    show ? storyMomementReminder->Show() : storyMomementReminder->Hide();
}

}  // namespace game
