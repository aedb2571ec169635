/*
 * Plays the game through the engine's input until a condition holds, and throws if nothing new has
 * been seen for too long. FollowUntil runs the frames, and at every tenth turn lets the wanderer,
 * if there is one, do as he likes, or else calls DoNext. DoNext tries one way of going on after
 * another and stops at the first that claims the look. Most of them end in Touch, which plays
 * frames itself. The counts of what was pressed and closed, and a turn that several of them share,
 * keep him from repeating for ever what leads nowhere.
 */
#include "tests/journey/Follower.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "engine/animation/Animator.h"
#include "engine/core/Contains.h"
#include "engine/data/Format.h"
#include "engine/interface/Box.h"
#include "engine/interface/InputField.h"
#include "engine/interface/Label.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/CatChoice.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/cats/visits/AlertPopup.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/presents/DrawerPresents.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomCountPopup.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/InventoryButton.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/placement/FurnishingPanel.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/StoryMomentManager.h"
#include "game/story/hands/PawManager.h"
#include "game/story/hands/TutorialFloatingImageSwap.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/journey/Reach.h"
#include "tests/journey/Wanderer.h"

namespace journey {

using namespace engine;
using namespace game;

namespace {

// Limits and waits are counted in frames at this rate, so a minute is 1800 of them.
constexpr int framesPerSecond = 30;

std::string Join(const std::vector<std::string>& words) {
    std::string all;
    for (const std::string& word : words) all += (all.empty() ? "" : ", ") + word;
    return all.empty() ? "nothing" : all;
}

std::vector<std::string> OpenPanels() {
    std::vector<std::string> names;
    if (const PanelManager* panels = PanelManager::Instance())
        for (const Ref<Panel>& panel : panels->ActivePanels())
            if (panel) names.emplace_back(panel->Type().name);
    return names;
}

// Where the player is.
std::string View() {
    const MasterCamera* camera = MasterCamera::Instance();
    const HouseController* house = HouseController::Instance();
    if (!camera || !house) return "outside of the house";
    const std::string what = Format("{0}", camera->CurrentCamType());
    return house->CurrentRoom() ? what + " in " + house->CurrentRoom()->RoomNumber() : what;
}

// "a place" stands for a paw that is shown but has no object as its target.
std::string PointedAt() {
    const PawManager* paws = PawManager::Instance();
    const TutorialHand* hand = paws ? paws->PointingHand() : nullptr;
    if (!hand) return "nothing";
    return hand->Target() ? hand->Target()->Path() : "a place";
}

// Where there are cats.
bool IsHome() {
    return HouseController::Instance() && !PlayerKitties::InstanceIsNull();
}

Panel* TopPanel() {
    const PanelManager* panels = PanelManager::Instance();
    return panels ? panels->GetActivePanel() : nullptr;
}

Vector2 OnScreen(const Vector3& place) {
    const Camera* camera = Camera::Main();
    return camera ? Vector2(PointOnScreen(*camera, place)) : Vector2(0);
}

}  // namespace

// --- The way

void Follower::FollowUntil(const std::function<bool()>& there) {
    // Who wanders finds his way again once he keeps to the story.
    constexpr int oneMinute = 60 * framesPerSecond;
    // With a wanderer, quiet may last 4200 + 1800 = 6000 turns: he may follow his whims for the
    // first 4200, and the story has the last minute to lead on. Without one, tired is 0 and the
    // limit is 1800.
    const int tired = wanderer ? 140 * framesPerSecond : 0, longestQuiet = tired + oneMinute;
    std::set<std::string> seen;
    std::string step = Step();
    // Where one thing leads to another for ever, nothing leads on either.
    const int longest = wanderer ? 90 * oneMinute : std::numeric_limits<int>::max(), passionate = 5 * oneMinute;
    // quiet counts the turns since something new was seen, all counts the turns since the start.
    // Frames that a touch plays within DoNext are in neither.
    for (int quiet = 0, all = 0; !there(); ++quiet, ++all) {
        if (Step() != step) {
            step = Step();
            seen.clear();
            pressed.clear();
        }
        // Only a sight that is new within this step sets quiet back, so opening and closing the
        // same panel over and over doesn't pass for progress. A new step has just emptied the set,
        // so its first sight counts in any case.
        if (seen.insert(Seen()).second) quiet = 0;
        if (quiet > longestQuiet || all > longest)
            throw std::runtime_error("nothing new has happened for a while\n  step: " + step + "\n  view: " + View() +
                                     "\n  locked: " + Join(Locked()) + "\n  panels: " + Join(OpenPanels()) +
                                     "\n  pointed at: " + PointedAt() + "\n  pressed last: " + Join(lastPressed));
        constexpr int look = framesPerSecond / 3;
        if (quiet % look == 0) {
            waitsLong = quiet > oneMinute / 2;
            // Without a wanderer tired is 0, so the first test fails and the null pointer is never
            // followed. With one, DoNext is left out only if he has indulged himself or rests in
            // the house. From turn 9000 on he is no longer allowed to indulge himself.
            const bool goesOn =
                quiet < tired && (Wander(all < passionate) || (wanderer->Rests() && HouseController::Instance()));
            // Asking for exactly 1800 makes this happen once in a quiet spell. The look isn't
            // missed, because 1800 is a multiple of the ten turns between looks.
            if (wanderer && quiet == oneMinute && OnlyWaits()) wanderer->ComeBackLater();
            if (!goesOn) DoNext();
        }
        play(1);
    }
}

bool Follower::OnlyWaits() {
    return IsHome() && PlayerKitties::Instance()->AreAnyKittiesExploring();
}

// While a cat is out exploring, the house doesn't count as empty, since waiting is enough then. It
// is empty when nobody is away and nobody could be sent.
bool Follower::IsHouseEmpty() {
    return IsHome() && !OnlyWaits() && PlayerKitties::Instance()->CatsAvailableForExploration().empty();
}

// Straying is remembered but doesn't count in the result, so DoNext still acts at the same look.
// Only something he indulged in takes its place.
bool Follower::Wander(bool passionately) {
    const std::string deed = wanderer->Stray(), liked = passionately ? wanderer->Indulge() : "";
    for (const std::string& done : {deed, liked}) {
        if (done.empty()) continue;
        Remember(done);
        // What he has opened again can be closed again.
        closed.clear();
    }
    return !liked.empty();
}

// A moment of the main story goes first; one of the other channel counts only if there is none. An
// empty text means that neither channel has a moment, or that there is no story manager.
std::string Follower::Step() {
    const StoryMomentManager* story = StoryMomentManager::Instance();
    if (!story) return "";
    const StoryMoment* moment = story->CurrentMoment(StoryChannel::Main);
    if (!moment) moment = story->CurrentMoment(StoryChannel::AnyTime);
    return moment ? moment->MomentId() : "";
}

// A step counts as reached as soon as it is the current one, not only when it is completed.
bool Follower::HasReached(const std::string& step) {
    return Step() == step || (StoryMomentManager::Instance() && CVPlayerPrefs::GetBool("Completed_Moments_" + step));
}

bool Follower::IsOver() {
    const StoryMomentManager* story = StoryMomentManager::Instance();
    return story && story->CurrentGroupId(StoryChannel::Main).empty() && story->HasCompletedIntroFTU();
}

// The name may be that of a group or of a single moment, so both flags are asked.
bool Follower::IsTold(const std::string& group) {
    return CVPlayerPrefs::GetBool("Completed_Moment_Groups_" + group) ||
           CVPlayerPrefs::GetBool("Completed_Moments_" + group);
}

// Gathers what may hold the player back, for the message when FollowUntil gives up. Camera,
// placement, rooms and HUD are each asked only if they exist, since he may be stuck where they
// don't.
std::vector<std::string> Follower::Locked() {
    std::vector<std::string> locks;
    const auto look = [&](const char* name, bool isLocked) {
        if (isLocked) locks.emplace_back(name);
    };
    look("levels", storyLocks->lockXP);
    look("visits", storyLocks->lockCatVisits);
    look("sleep", storyLocks->lockCatSleeping);
    look("presents", storyLocks->lockPassiveRewards || storyLocks->lockYardRewards);
    look("play of cats", *RuredController::lockRandomFurnitureInteraction);
    if (const MasterCamera* camera = MasterCamera::Instance()) {
        look("camera", camera->lockCamera || camera->PauseGestures());
        look("way out of the room", camera->lockPlayerInRoom);
        look("way into a room", camera->lockPlayerInPan);
        look("way back from a cat", camera->LockPlayerInRured());
        look("carrying cats", camera->lockRuredDrag);
        look("tapping cats", camera->LockRuredTap());
        look("suitcases", camera->lockSuitcaseTouch);
    }
    if (const ItemPlacement* placement = ItemPlacement::Instance()) {
        look("taking furniture away", placement->LockFurnitureRemoval);
        look("Done", placement->LockFurnitureDone);
        look("furnishing", placement->LockFurnitureEditing);
        look("looking at new furniture", placement->LockInteractionOnPlacement);
    }
    if (const RoomSelectionManager* rooms = RoomSelectionManager::Instance())
        look("all rooms but one", !rooms->ForceSingleRoomID.empty());
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    if (!hud) return locks;
    look("HUD", hud->HidingButtons());
    look("inventory", hud->InventoryButton() && !hud->InventoryButton()->Interactable());
    for (const Ref<RuredButton>& button : hud->PrimaryHUDButtons())
        if (!button->Interactable()) locks.push_back(button->Object().name);
    return locks;
}

// Puts what a player could notice into one text, which FollowUntil compares as a whole. Something
// that changes by itself, such as a clock, must not go in: each look would be new, and quiet would
// never reach its limit.
std::string Follower::Seen() const {
    std::ostringstream seen;
    seen << engine.scenes.Current() << '|' << Join(OpenPanels()) << '|';
    if (const DialoguePanel* dialogue = DialoguePanel::Instance())
        for (const Label* label : dialogue->Object().GetAllInChildren<Label>()) seen << label->Text();
    seen << '|' << PointedAt();
    if (const MasterCamera* camera = MasterCamera::Instance())
        seen << '|' << static_cast<int>(camera->CurrentCamType()) << IsHouseEmpty();
    // Experience is part of it, so that earning some counts as progress even if the screen looks
    // the same.
    if (PlayerLevel* level = PlayerLevel::InstanceIsNull() ? nullptr : PlayerLevel::Instance())
        seen << '|' << PlayerLevel::Now() << ' ' << level->XP().Value();
    return seen.str();
}

// --- What he does

void Follower::DoNext() {
    // With no panel open, an earlier struggle with a close button is over, and its three attempts
    // are granted anew.
    if (!TopPanel()) closed.clear();
    // The order matters. ComeIn must be first: it claims each look outside of the house, and later
    // ones follow the house's pointer without a test. The story's own hints come before ordinary
    // buttons, and ClosePanel comes late because it may press nearly anything on an open panel.
    const bool found = ComeIn() || ReadOn() || FollowPaw() || Pinch() || ChooseRoom() || ChooseCat() || SendCat() ||
                       PressWhatPulses() || TapSign() || EnterName() || LetCatMoveIn() || SendExplorer() ||
                       TryWheel() || ClosePanel() || EndFurnishing() || Collect();
    // Counts looks in a row at which nothing was found, not frames. LeaveRoom reads it right
    // below, so it must be up to date by then.
    idle = found ? 0 : idle + 1;
    if (!found && !LeaveRoom()) LetCatsPlay();
}

bool Follower::ComeIn() {
    if (HouseController::Instance()) return false;
    for (const RuredButton* button : ButtonsInReach())
        if (const std::string& name = button->Object().name;
            name == "Decline" || name == "PlayButton" || name.starts_with("Close"))
            return Press(*button), true;
    // True even though nothing was pressed, so that DoNext ends here and he simply waits for the
    // house.
    return true;
}

bool Follower::ReadOn() {
    const Panel* top = TopPanel();
    const DialoguePanel* dialogue = DialoguePanel::Instance();
    if (!top || top != dialogue) return false;
    for (const RuredButton* next : ButtonsInReach(dialogue->Object())) return Press(*next), true;
    // He has to answer what lies above the words.
    return ClosePanel();
}

bool Follower::FollowPaw() {
    const PawManager* paws = PawManager::Instance();
    const TutorialHand* hand = paws ? paws->PointingHand() : nullptr;
    const Places way = hand ? hand->Way() : Places();
    // Behind a panel that the player has opened himself, it points in vain.
    constexpr int often = 8;
    // Only looks at which the paw shows a way are counted. Seven in a row are followed, the eighth
    // falls through to the rest of DoNext, which can then close the panel in the way.
    if (way.empty() || ++pointed % often == 0) return false;
    Remember("the paw's " + PointedAt());
    constexpr float longPress = 1;
    // Up to a second counts as a plain tap: 0.5 becomes 0, while 1.5 is kept and holds the finger
    // down for 45 more frames.
    Touch(way, hand->TapHoldTime() > longPress ? hand->TapHoldTime() : 0);
    return true;
}

bool Follower::Pinch() {
    const SceneObject& house = engine.world.SceneRoot();
    const auto* hint = house.GetInChildren<TutorialFloatingImageSwap>();
    if (!hint || TopPanel()) return false;
    if (hint->Object().name == "TapHint") return Touch({OnScreen(hint->Object().Position())}), true;
    const Vector2 middle = engine.screen.Size() / 2.f;
    if (hasMouse) {
        constexpr float notchesAtATime = 3;
        engine.input.Move(Input::mouse, middle);
        play(1);
        engine.input.TurnWheel({0, notchesAtATime});
        return play(framesPerSecond), true;
    }
    constexpr int steps = 8;
    // Nine turns for eight steps: the first presses, seven move, and the last lifts both fingers
    // at their final places.
    for (int i = 0; i <= steps; ++i) {
        // Each finger goes from 0.15 to 0.5 of half the width away from the middle. On a screen
        // 1000 wide that is from 75 to 250, so the two are 150 apart at first and 500 at the end.
        const Vector2 apart = middle * Vector2(0.15f + 0.35f * static_cast<float>(i) / steps, 0);
        const auto touch = i == 0 ? &Input::Press : i == steps ? &Input::Lift : &Input::Move;
        (engine.input.*touch)(1, middle - apart);
        (engine.input.*touch)(2, middle + apart);
        play(1);
    }
    return true;
}

// One that is lit up.
bool Follower::ChooseRoom() {
    const RoomSelectionManager* rooms = RoomSelectionManager::Instance();
    if (!rooms || !rooms->IsSelectingRoom() || !TopPanel() || !TopPanel()->Object().Get<RoomSelectorPanel>())
        return false;
    std::vector<RoomManager*> open = HouseController::Instance()->RoomsRenovated();
    // Over each room that may be for a cat stands how full it is.
    const auto isTooFull = [](const RoomManager* room) {
        // Being full rules a room out only if such a count hangs over it; otherwise the choice
        // isn't about room for a cat.
        return room->IsFullRoom() && room->Object().GetInChildren<RoomCountPopup>();
    };
    std::erase_if(open, [&](const RoomManager* room) { return !rooms->CanChoose(*room) || isTooFull(room); });
    if (open.empty()) return false;
    // Whoever gets a treat or a hat may live in another one than the last.
    const auto timesChosen = [&](const RoomManager* room) -> int& { return pressed[room->Object().Path()]; };
    // Takes the room chosen least often in this step, and the first among equals: counts of 1, 0
    // and 0 give the second room. A path that isn't in the map yet starts at 0.
    const RoomManager* room = *std::ranges::min_element(open, {}, timesChosen);
    ++timesChosen(room);
    return TapRoom(*room), true;
}

// One over which there is a button for that.
bool Follower::ChooseCat() {
    if (!TopPanel() || !TopPanel()->Object().Get<SelectCatPanel>()) return false;
    for (const RuredButton* button : ButtonsInReach())
        if (button->Object().GetInParents<CatChoice>()) return Press(*button), true;
    return false;
}

// The first one, without fish. Only new players are shown how.
bool Follower::SendCat() {
    const Panel* top = TopPanel();
    if (!top || !(top->Object().Get<CatSelectionPanel>() || top->Object().Get<LuresPanel>())) return false;
    const std::vector<RuredButton*> live = ButtonsInReach(top->Object());
    const auto goesOn = std::ranges::find_if(live, [](const RuredButton* button) {
        return button->Object().name == "SelectButton" || button->Object().name == "VisitButton";
    });
    // Going on has precedence over choosing. A cat is pressed only while neither button can be
    // reached, so choosing and sending fall to different looks.
    if (goesOn != live.end()) return Press(**goesOn), true;
    const auto cat =
        std::ranges::find_if(live, [](const RuredButton* button) { return button->Object().Get<CatSelectCell>(); });
    if (cat != live.end()) Press(**cat);
    return cat != live.end();
}

bool Follower::PressWhatPulses() {
    constexpr int most = 3;  // what still pulses then wants something else
    const auto pulses = [](const RuredButton& button) {
        return button.Pulsing() || button.Object().GetInParents<AlertPopup>();
    };
    // The count rises only for what pulses, since the test before it fails first for the rest.
    // After three presses in a step, a button is passed over, and the next one that pulses gets
    // its turn.
    for (const RuredButton* button : ButtonsInReach())
        if (pulses(*button) && ++pressed[button->Object().Path()] <= most) {
            closed.clear();
            return Press(*button), true;
        }
    return OpenDrawer();
}

// Where something pulses that he doesn't see yet.
bool Follower::OpenDrawer() {
    const SlidingDrawer* drawer = SlidingDrawer::OfHouse();
    if (!drawer || drawer->IsSlideOpen() || !IsInReach(*drawer->SlideButton())) return false;
    // These lie in a closed drawer, so they can't be asked whether they are in reach, only whether
    // they would react and pulse.
    const std::vector<RuredButton*> inside = drawer->Object().GetAllInChildren<RuredButton>();
    const bool pulses = std::ranges::any_of(
        inside, [](const RuredButton* button) { return button->Interactable() && button->Pulsing(); });
    if (pulses) Press(*drawer->SlideButton());
    return pulses;
}

// A hint may speak of a sign over a room that only pulses.
bool Follower::TapSign() {
    const HouseController& house = *HouseController::Instance();
    if (TopPanel()) return false;
    for (const RoomManager* room : house.AllRooms()) {
        const RenovateInfo* info = room->RenovateInfo();
        Animator* sign = info && info->UnlockedImage() ? info->UnlockedImage()->Get<Animator>() : nullptr;
        if (!sign || !sign->Object().ActiveInHierarchy()) continue;
        // The bubble asks for the garden's, also when that no longer moves.
        const bool isAskedFor =
            Step() == "RR7_Renovation" && room->RoomNumber() == HouseController::TerracedGardenFY02Identifier;
        if (sign->Parameter("Pulse") == 0 && !isAskedFor) continue;
        Places places = PlacesInHouse(room->Object().name + "/RenovateInfo/UnlockedImage");
        const std::optional<Vector2> place = MiddleOf(sign->Object());
        // A place beyond the edge is kept, too: TapInHouse answers it by dragging the view, and a
        // later look can then tap the sign.
        if (MasterCamera::ShowsHouse() && place && !IsOnScreen(*place)) places.push_back(*place);
        // Where nothing happens, something else leads on.
        if (places.empty() || ++pressed[sign->Object().Path()] % 2 == 0) continue;
        Remember("the sign of " + room->RoomNumber());
        return TapInHouse(places.front()), true;
    }
    return false;
}

bool Follower::EnterName() {
    const Panel* top = TopPanel();
    const InputField* field = top ? top->Object().GetInChildren<InputField>() : nullptr;
    // Once there is text, the field is left alone, so the name isn't typed a second time at the
    // next look.
    if (!field || !field->Text().empty()) return false;
    Box& box = *field->Object().Get<Box>();
    // The 1 as third coordinate lets the matrix apply its shift as well, which brings the middle
    // of the box to its place on the screen.
    Touch({box.ToScreen() * Vector3(box.Size() / 2.f, 1)});
    engine.input.Type({.text = "Minkafan"});
    // The buttons are asked for only after typing, so that an Okay which becomes live with the
    // name is found.
    for (const RuredButton* okay : ButtonsInReach(top->Object()))
        if (okay->Object().name == "Okay") Press(*okay);
    return true;
}

// Any other button leads on, too, if a panel won't close. So he tries them in turn.
bool Follower::ClosePanel() {
    if (!TopPanel()) return false;
    // One that opened by itself may lie above the newest. Whoever furnishes needs no way out.
    const Panel* furnishing = FurnishingPanel::Instance();
    std::vector<RuredButton*> buttons;
    for (const Ref<Panel>& panel : PanelManager::Instance()->ActivePanels())
        if (panel && panel != furnishing)
            std::ranges::copy(ButtonsInReach(panel->Object()), std::back_inserter(buttons));
    std::erase_if(buttons, [](const RuredButton* button) { return IsNoPlay(button->Object()); });
    // Leaves the look to EndFurnishing. Any other panel on top claims the look even without a
    // button to press, and he waits.
    if (TopPanel() == furnishing && buttons.empty()) return false;
    const auto close = std::ranges::find_if(buttons, [](const RuredButton* button) {
        const std::string& name = button->Object().name;
        return name.starts_with("Close") || name == "HomeButton" || name == "Stay";
    });
    // Each close button gets three presses, counted by its path. From the fourth on this is false,
    // and the line below goes through all buttons in turn, the close button among them.
    const bool closes = close != buttons.end() && ++closed[(*close)->Object().Path()] <= 3;
    if (closes) Press(**close);
    if (!closes && !buttons.empty()) Press(*buttons[turn++ % buttons.size()]);
    return true;
}

bool Follower::EndFurnishing() {
    const ItemPlacement* placement = ItemPlacement::Instance();
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    if (!hud || !placement || !placement->IsFurnishing()) return false;
    // He takes what he has in storage, and buys nothing.
    const FurniturePurchasePopup& offer = *hud->FurniturePurchasePopup();
    // Taken only if nothing has to be paid for it.
    if (offer.ShopItem() && !offer.NeedToPurchaseItem() && IsInReach(*offer.BuyButton()))
        return Press(*offer.BuyButton()), true;
    // Confirming comes first, so a piece is given up only if its confirming button can't be
    // reached.
    for (const RuredButton* button : {hud->FurnitureConfirmButton(), hud->FurnitureCancelButton()})
        if (button && IsInReach(*button)) return Press(*button), true;
    // One piece stands in another one's way. A touch on "Done" shows which.
    const ItemPlacementGuide* chosen = placement->CurrentlySelectedFurniture();
    // With no piece chosen, or one that stands well, the obstacle must be another piece. The
    // button was just found out of reach, so its middle is touched directly.
    if (!chosen || chosen->IsValid()) return Touch({MiddleOf(*hud->FurnitureConfirmButton())}), true;
    for (const RuredButton* button : ButtonsInReach())
        if (button->Object().name == "PutAway") return Press(*button), true;
    // Claims the look even if nothing could be pressed, so that nothing after it disturbs the
    // furnishing.
    return true;
}

bool Follower::Collect() {
    // What cats have saved up, which floats over their room.
    for (const RuredButton* button : ButtonsInReach())
        if (button->Object().GetInParents<PassiveRewards>()) return Press(*button), true;
    const QuestPopupPanel* quests = PanelManager::Find<QuestPopupPanel>();
    if (!quests) return false;
    const auto isLive = [&](const RuredButton* button) {
        const std::vector<RuredButton*> live = ButtonsInReach(quests->Object());
        return Contains(live, button);
    };
    const QuestDetailsPopup* card = quests->ActiveQuestDetailsPopup();
    // An open card goes before the list. If it is complete and its button is live, that is
    // pressed; in any other case the card is closed, and the cells below are looked at only
    // without a card.
    if (card && card->Quest() && card->Quest()->IsComplete() && isLive(card->ActionButton()))
        return Press(*card->ActionButton()), true;
    // He has read it: a tap beside it closes it.
    if (card) return Touch({engine.screen.Size() * Vector2(0.7f, 0.75f)}), true;
    for (const QuestPopupCell* cell : quests->QuestPopupCells())
        if (cell->Quest() && cell->Quest()->IsComplete() && isLive(cell->Button())) return Press(*cell->Button()), true;
    return false;
}

// Whoever introduces a part of the game waits in the view of the whole house. A tap beside cats leads there.
bool Follower::LeaveRoom() {
    constexpr int patience = 15;
    const MasterCamera* camera = MasterCamera::Instance();
    const StoryMomentManager* story = StoryMomentManager::Instance();
    // It takes more than 15 fruitless looks in a row, so the sixteenth is the first that can
    // leave, and only while a moment of that channel is waiting.
    const bool waits = idle > patience && camera && story && story->CurrentMoment(StoryChannel::AnyTime);
    if (!waits || camera->CurrentCamType() == MasterCamera::CameraNodeTypes::Pan) return false;
    constexpr Vector2 places[] = {{0.3f, 0.75f}, {0.7f, 0.75f}, {0.5f, 0.3f}};
    // The three places take turns, since a cat or a piece of furniture may be under one of them.
    Touch({engine.screen.Size() * places[turn++ % std::size(places)]});
    return true;
}

// A cat that is free, onto a piece that is.
void Follower::LetCatsPlay() {
    const MasterCamera* camera = MasterCamera::Instance();
    const StoryMomentManager* story = StoryMomentManager::Instance();
    if (!camera || !story || !story->IsFreePlayMoment()) return;
    const HouseController& house = *HouseController::Instance();
    const RoomManager* room = house.CurrentRoom();
    const std::vector<RoomManager*> rooms = house.RoomsRenovated();
    // Only a room with both a piece and a cat will do, for the game needs one of each.
    const auto furnished = std::ranges::find_if(rooms, [](const RoomManager* each) {
        return !each->GetLoadedFurniture().empty() && !each->RoomKitties()->KittiesInRoom().empty();
    });
    const auto view = camera->CurrentCamType();
    // From the view of the whole house he first has to enter a room; the dragging follows at a
    // later look. If no room has both, the default room must serve.
    if (view == MasterCamera::CameraNodeTypes::Pan)
        return TapRoom(furnished == rooms.end() ? *house.DefaultRoom() : **furnished);
    // Beside the cat that he looks at.
    if (view == MasterCamera::CameraNodeTypes::Rured) return Touch({engine.screen.Size() * Vector2(0.3f, 0.75f)});
    if (!room || view != MasterCamera::CameraNodeTypes::Room) return;
    const std::vector<RuredController*> cats = room->RoomKitties()->KittiesInRoom();
    const std::vector<FurnitureItem*> pieces = room->GetLoadedFurniture();
    // In an empty room there is nothing to do.
    if (pieces.empty() && furnished == rooms.end()) return PlaceFurniture();
    // Something is missing here, but another room may have it, so he taps beside everything to get
    // out.
    if (pieces.empty() || cats.empty()) return Touch({engine.screen.Size() * Vector2(0.3f, 0.75f)});
    for (size_t i = 0; i < cats.size(); ++i) {
        // Starts at turn and wraps around: with three cats and turn at 1, the order is 1, 2, 0. As
        // turn rises with each drag, the next one begins with another cat and another piece.
        const RuredController& cat = *cats[(turn + i) % cats.size()];
        if (cat.NonFurnitureInteractions() || cat.CurrentAction() == RuredController::CurrentActions::RunningPropAnim)
            continue;
        for (size_t k = 0; k < pieces.size(); ++k) {
            FurnitureItem& piece = *pieces[(turn + k) % pieces.size()];
            if (!piece.IsAvailableForDrop() || !piece.DropPosition()) continue;
            ++turn;
            return Touch({OnScreen(cat.RuredFollowTarget().Position()), OnScreen(piece.DropPosition()->Position())});
        }
    }
}

// He has put all of it away.
void Follower::PlaceFurniture() {
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    if (!hud || !hud->InventoryButton() || !IsInReach(*hud->InventoryButton())) return;
    Press(*hud->InventoryButton());
    // Each press brings up the next buttons, so they are asked for anew after a second. A button
    // that isn't there is passed over without an error.
    for (const char* next : {"CategoryButtons/Furniture", "Preview/Buttons/MainButton"}) {
        play(framesPerSecond);
        const std::vector<RuredButton*> buttons = ButtonsInReach();
        const auto found = std::ranges::find_if(
            buttons, [&](const RuredButton* button) { return button->Object().Path().ends_with(next); });
        if (found != buttons.end()) Press(**found);
    }
}

// Nobody can go anywhere, or wear a hat, while all cats wait in the album.
bool Follower::LetCatMoveIn() {
    // Holds back until FollowUntil has seen more than half a minute of quiet, so that the story
    // can first lead on by itself.
    if (!waitsLong || !IsHouseEmpty()) return false;
    const auto isOwn = [](const std::string& id) { return PlayerKitties::Instance()->ContainsRuredId(id); };
    const auto* album = TopPanel() ? TopPanel()->Object().Get<InventoryCatCollectionPanel>() : nullptr;
    const CatRecord chosen = album ? album->SelectedRured() : nullptr;
    // The last of several looks: the album is opened, a cat of his own is chosen in it, and only
    // then is the main button pressed.
    if (chosen && isOwn(chosen->catId) && IsInReach(*album->MainButton())) return Press(*album->MainButton()), true;
    std::vector<RuredButton*> tabs;
    for (RuredButton* button : ButtonsInReach()) {
        if (button->Object().name == "CatsButton" || isOwn(button->Object().name)) return Press(*button), true;
        if (album && button->Object().name == "SubCategoryButton") tabs.push_back(button);
    }
    // No cat of his own is in sight, so he leafs through the tabs, one at each look.
    if (!tabs.empty()) Press(*tabs[turn++ % tabs.size()]);
    return !tabs.empty();
}

// Its lamp shines until he does.
bool Follower::TryWheel() {
    const SlidingDrawer* drawer = SlidingDrawer::OfHouse();
    // Only when no step of the story is left, so that the wheel never gets in its way.
    if (!waitsLong || !drawer || !Step().empty() || storyQuestions->hasCompletedLuckySpin()) return false;
    const RuredButton& wheel = *drawer->Object().GetInChildren<DrawerPresents>(true)->LuckySpinButton();
    // While the drawer is closed, its own button is pressed, and the wheel at a later look.
    const RuredButton& next = drawer->IsSlideOpen() ? wheel : *drawer->SlideButton();
    return wheel.Interactable() && IsInReach(next) && (Press(next), true);
}

// Some stories go on with what any explorer brings home.
bool Follower::SendExplorer() {
    if (!waitsLong || !IsOver() || Step().empty() || OnlyWaits() || IsHouseEmpty()) return false;
    const std::vector<RuredButton*> buttons = ButtonsInReach();
    // The furthest point of the way comes first. Each look thus goes one press further, where the
    // opposite order could press the map again and again.
    for (const char* next : {"Card/VisitButton", "Waverly Park/Zone", "MainButtonPanel/Map"})
        for (const RuredButton* button : buttons)
            if (button->Object().Path().ends_with(next)) return Press(*button), true;
    return false;
}

// --- Fingers

void Follower::TapRoom(const RoomManager& room) {
    TapInHouse(OnScreen(room.Centre()));
}

// A place out of sight isn't tapped but dragged towards the middle. With a width of 1000 and the
// place at 1200, the finger would go from 500 to -200 and is held at 100; the tap needs a later
// look.
void Follower::TapInHouse(const Vector2& place) {
    const Vector2 size = engine.screen.Size(), middle = size / 2.f;
    if (IsOnScreen(place)) return Touch({place});
    // It is out of sight: he moves the view there.
    Touch({middle, glm::clamp(2.f * middle - place, size * 0.1f, size * 0.9f)});
}

void Follower::Press(const RuredButton& button) {
    Remember(button.Object().Path());
    Touch({MiddleOf(button)});
}

void Follower::Remember(const std::string& deed) {
    // Beyond this number the oldest deed is dropped. A wanderer does more besides the story, so
    // more is kept for the message of FollowUntil.
    const size_t remembered = wanderer ? 30 : 8;
    lastPressed.push_back(deed);
    if (lastPressed.size() > remembered) lastPressed.erase(lastPressed.begin());
}

// Only the first and the last place of the way are used, joined by a straight line. The way must
// not be empty.
void Follower::Touch(const Places& way, float hold) {
    constexpr int steps = 8;
    const int64_t finger = hasMouse ? Input::mouse : 1;
    const Vector2 from = way.front(), to = way.back();
    // Nothing is touched if either end is off the screen, though the caller still takes the look
    // as used.
    if (!IsOnScreen(from) || !IsOnScreen(to)) return;
    engine.input.Press(finger, from);
    play(2 + static_cast<int>(hold * framesPerSecond));
    if (way.size() > 1) {
        for (int i = 1; i <= steps; ++i) {
            engine.input.Move(finger, glm::mix(from, to, static_cast<float>(i) / steps));
            play(1);
        }
        // The finger rests for half a second before it is lifted, so that what it drags can catch
        // up.
        play(framesPerSecond / 2);
    }
    engine.input.Lift(finger, to);
    play(2);
    // Only a short tap in one place may be repeated by the wanderer; a drag or a long press is
    // left as it is.
    if (wanderer && way.size() == 1 && hold == 0) wanderer->TapAgain(to);
}

}  // namespace journey
