/*
 * Owns the paws on the screen, in one list for the interface and one for the house, and steers the
 * single light that they share. The Play methods make a paw and add it to its list, and the
 * Cleanup methods destroy it or let it hide. After each frame the lists are tidied, the camera may
 * be brought back to a place out of reach, and the light follows the paw that PointingHand picks.
 * OnCreated also ties in other parts of the game that ask for paws or about them.
 */
#include "game/story/hands/PawManager.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/util/General.h"
#include "game/app/util/TooEarly.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/map/MapPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/camera/SeenCats.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/quests/list/QuestDetailsPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PawManager)

void PawManager::OnCreated() {
    Singleton::OnCreated();
    // Only the instance in charge may set the hooks below, or a second one would add its own
    // again.
    if (Instance() != this) return;
    TapHand::maker->show = [](Box& target, bool darkens) -> SceneObject* {
        // The hooks look the manager up when they are called instead of capturing it, so they can
        // be called after it is gone.
        PawManager* paws = Instance();
        if (!paws) return nullptr;
        return &paws->PlayTapHandOnUI(target, {.delay = 0.3f, .darkens = darkens})->Object();
    };
    TapHand::maker->remove = [](SceneObject& hand) { hand.Destroy(); };
    onTouchedTooEarly->Add(this, &PawManager::PointAgain);
    hudFeatures->pawPointsInto = [](const SceneObject& part) {
        return Instance() && std::ranges::any_of(Instance()->activeHandsUI, [&](const Ref<TutorialHand>& hand) {
                   return hand && !hand->Object().Going() && hand->Target() && hand->Target()->IsUnder(part);
               });
    };
    SeenCats::askedFor->push_back([](const RuredController& cat) {
        const TutorialHand* hand = Instance() ? Instance()->PointingHand() : nullptr;
        return hand && hand->Target() && hand->Target()->IsUnder(cat.Object());
    });
}

TutorialHand& PawManager::Make(Hands& among) {
    auto& made = Templates::Make<TutorialHand>("hands/Hand", &Object());
    // Added at the end, so a list runs from the oldest paw to the newest, on which PointingHand
    // relies.
    among.emplace_back(&made);
    return made;
}

TutorialHand* PawManager::PlayTapHandOnUI(Box& target, const Pace& pace) {
    TutorialHand& hand = Make(activeHandsUI);
    hand.PlayTap(target.Object(), pace);
    return &hand;
}

TutorialHand* PawManager::PlayTapHandInWorld(Anchor at, const Pace& pace) {
    TutorialHand& hand = Make(activeHandsWorld);
    hand.PlayTap(std::move(at), pace);
    return &hand;
}

TutorialHand* PawManager::PlayDragHandInWorld(Anchor from, Anchor to, const Pace& pace) {
    TutorialHand& hand = Make(activeHandsWorld);
    hand.PlayDrag(std::move(from), std::move(to), pace);
    return &hand;
}

// --- Taking them away

void PawManager::Remove(TutorialHand& hand, bool instant) {
    if (instant)
        hand.Object().Destroy();
    else
        hand.ForceHide(true);
}

void PawManager::Cleanup(const Hands& hands, bool instant) {
    // Goes through a copy, so that the loop stays valid if removing a paw changes the list.
    for (const Ref<TutorialHand>& hand : Hands(hands))
        if (hand) Remove(*hand, instant);
}

void PawManager::CleanupAllHands(bool instant) {
    CleanupWorldHands(instant);
    CleanupUIHands(instant);
}

void PawManager::CleanupWorldHands(bool instant) {
    Cleanup(activeHandsWorld, instant);
}

void PawManager::CleanupUIHands(bool instant) {
    Cleanup(activeHandsUI, instant);
}

void PawManager::CleanupHand(TutorialHand* hand, bool instant) {
    if (!hand) return;
    Log::Info("CLEAN UP HAND!");
    Remove(*hand, instant);
}

// --- While they point

void PawManager::LookAfter(Hands& hands) {
    // Paws that are gone are dropped first, so the loop can use each one without a test. One
    // destroyed in the loop leaves the list on the next call.
    std::erase_if(hands, [](const Ref<TutorialHand>& hand) { return !hand || hand->Object().Going(); });
    for (const Ref<TutorialHand>& hand : Hands(hands)) {
        if (hand->IsLost()) {
            hand->Object().Destroy();
            continue;
        }
        // A paw that is already hiding is left to finish, and isn't switched on or off any more.
        if (!hand->Hiding()) hand->Object().SetActive(hand->CanPoint());
        hand->LookForGoingScreen();
    }
}

TutorialHand* PawManager::PointingHand() const {
    HandSpot spot;
    // The newest paw with something to light wins, and the interface comes before the house: with
    // A and then B on the interface and C in the house, the order is B, A, C.
    for (const Hands* hands : {&activeHandsUI, &activeHandsWorld})
        for (auto hand = hands->rbegin(); hand != hands->rend(); ++hand)
            if (*hand && !(*hand)->Object().Going() && (*hand)->FindLit(spot)) return hand->Get();
    return nullptr;
}

void PawManager::BringBack() {
    constexpr float patience = 1;
    MasterCamera* camera = MasterCamera::Instance();
    const TutorialHand* hand = PointingHand();
    const Input& input = Engine::Current().input;
    // Whoever pauses between two swipes, or two notches of the wheel, still looks around.
    if (camera && (camera->PanningActive() || input.Touches().size() > 1 || input.Wheel().y != 0))
        secondsOutOfReach = 0;
    // A touch or a moving camera only halts the count, while panning, a second finger or the wheel
    // has set it back to zero above.
    if (!camera || camera->Moving() || !hand || input.Touched()) return;
    const std::optional<Vector3> place = hand->OutOfReach();
    // Counts real time for as long as the place stays out of reach, and starts again at zero once
    // it is back. After one second the camera moves.
    secondsOutOfReach = place ? secondsOutOfReach + Time::RealDelta() : 0;
    if (secondsOutOfReach < patience) return;
    secondsOutOfReach = 0;
    camera->BringBack(*place);
}

// Whether words stand close to it, which its full light would drown.
static bool IsAmongWords(const SceneObject& target) {
    const auto* sign = target.GetInParents<RenovateInfo>();
    // Of a sign in the house, only the timer counts, not its other parts.
    return target.GetInParents<QuestDetailsPopup>() || target.GetInParents<FurniturePurchasePopup>() ||
           (sign && target.IsUnder(*sign->ConstructionTimer()));
}

void PawManager::OnAfterFrame() {
    LookAfter(activeHandsUI);
    LookAfter(activeHandsWorld);
    // Runs before the test for the light, so the camera is brought back even without one.
    BringBack();
    const TutorialHand* hand = PointingHand();
    HandSpot spot;
    if (!light) return;
    // FindLit also fills the spot that is used below, so it has to be the last of these tests.
    if (!hand || hand->Resting() || hand->BehindGoingScreen() || !hand->FindLit(spot)) return light->Dim();
    const PanelManager* panels = PanelManager::Instance();
    // Places of the map have their names beside them.
    SceneObject* target = spot.inWorld ? nullptr : hand->Target();
    const bool onCard = target && IsAmongWords(*target);
    const bool onPopup = onCard || (panels && panels->IsAnyPanelSeen() && !Utils::General::IsPlacingItem());
    // Parts of the map are lit but not lifted. A paw that only reminds darkens nothing, even on a
    // popup, because that case is asked first.
    light->Shine(spot, target, target && !target->GetInParents<MapPanel>(), onPopup,
                 hand->OnlyReminds() ? 0
                 : onPopup           ? 0.3f
                                     : 1);
}

void PawManager::PointAgain() {
    for (const Hands* hands : {&activeHandsUI, &activeHandsWorld})
        for (const Ref<TutorialHand>& hand : Hands(*hands))
            if (hand) hand->Repeat();
}

void PawManager::OnPress(TutorialHand& hand) {
    // The light follows one paw at a time, so a press by another sends out no ring.
    if (light && PointingHand() == &hand) light->Press();
}

}  // namespace game
