/*
 * Has a cat fetch a certain hat from town. ForceFind puts the hat into the next finds, and the map
 * is narrowed to one place until a cat has been sent there. The step then stays open while the
 * player does other things, and ends when he owns more of these hats than at the cat's return. Two
 * saved keys carry it over a restart: the id of the cat that was sent, and the number of hats
 * owned when one came home. TriggerComplete deletes both and takes back the forced find.
 */
#include "game/story/features/StoryMomentHatsIntroduction.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/story/RewardsManager.h"

namespace game {

using namespace engine;

static const bool hatsKnown = StoryMoment::Join<StoryMomentHatsIntroduction>();

bool StoryMomentHatsIntroduction::SomebodyCanGo() const {
    // The location has to name a known place, as the result of FindPlace is used unchecked. There
    // must be both room for another explorer and a cat that is free to go.
    return ExplorationManager::Instance()->FreePlacesAt(*FindPlace(location)) > 0 &&
           !PlayerKitties::Instance()->CatsAvailableForExploration().empty();
}

// Who comes from the island brings no hat.
bool StoryMomentHatsIntroduction::CanBegin() const {
    const ExplorationManager& explorers = *ExplorationManager::Instance();
    // If nobody can go, a cat that is already out somewhere else will do. With 3 exploring and 1
    // of them on the island, 3 > 1 holds; with 1 and 1 it does not, and the step has to wait.
    return SomebodyCanGo() || explorers.ExploringCats().size() > explorers.ExploringMysteryIslandCats().size();
}

void StoryMomentHatsIntroduction::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    // The game has ended right after the find.
    if (IsFound()) return Complete();
    ForceRoom("");
    // The find is set at each start, also after a restart, and before BringFind can generate the
    // rewards from it.
    ForceFind();
    HouseController::Instance()->foundDelegate.Add(this, &StoryMomentHatsIntroduction::OnFound);
    ExplorationManager::Instance()->onCatExplorationEnd.Add(this, &StoryMomentHatsIntroduction::OnCatReturned);
    // A saved id means that the cat left before the restart, so the lesson on the map is not
    // repeated. If it is still away, the listener above waits for its return. If it is home
    // already, the find is brought once its arrival is announced.
    if (const CatRecord sent = PlayerKitties::Instance()->GetRured(CVPlayerPrefs::GetString(SentKey()))) {
        if (!sent->exploring) Arrivals::Announce(Arrival::Explorers, {this, [this, sent] { BringFind(sent); }});
        return;
    }
    ExplorationManager::Instance()->onCatExplorationStart.Add(this, &StoryMomentHatsIntroduction::OnCatSent);
    // Nothing is locked on this way and the words lead nowhere. The step just stays open until a
    // cat comes home with the hat.
    if (!SomebodyCanGo()) return SayLater(0.2f, dialogueCharacter, {dialogueComponents.at(0)}, {});

    // What is set from here on for the lures, the card and the map is taken back by FreeMap, when
    // a cat sets out or at the latest when the step completes.
    Lures()->forceFreeExploringCost = true;
    MapPanel& map = *Map();
    map.ReturnToNormal();
    Card()->FtuMode = true;
    map.LockAll(false);
    map.HideMysteryIsland();
    map.Show();
    ListenToHiddenPanels();
    SayLater(0.2f, dialogueCharacter, {dialogueComponents.at(0)}, {this, &StoryMomentHatsIntroduction::LeadToPlace});
}

// Whichever cat comes home from town next has it.
void StoryMomentHatsIntroduction::ForceFind() const {
    auto hat = RewardsManager::GenerateHatReward(HatManager::Instance()->GetHatWithId(hatItem), 1);
    if (!hat) return;
    hat->FtuMode = true;
    hat->FtuText = dialogueComponents.at(1).Text();
    auto finds = std::make_shared<Finds>();
    finds->push_back(std::move(hat));
    ExplorationManager::Instance()->ForceNextRewards(std::move(finds));
}

// The player was away when the cat came home, and it was let in before this step went on.
void StoryMomentHatsIntroduction::BringFind(const CatRecord& kitty) {
    if (!GoesOn()) return;
    const LocationItem* place = FindPlace(location);
    // The event of the return was missed, so its handler is called by hand. It must come before
    // the finds are shown: without the number saved there, IsFound would stay false even with the
    // hat in hand.
    OnCatReturned(kitty, *place);
    Do(explorationFeatures->showFinds, kitty, *place,
       ExplorationManager::Instance()->GenerateRewardsForRured(kitty, place));
}

std::string StoryMomentHatsIntroduction::SentKey() const {
    return MomentId() + "_Sent";
}

// Who came home meanwhile may have brought it.
bool StoryMomentHatsIntroduction::NeedsMap() const {
    return FeatureStep::NeedsMap() && ExplorationManager::Instance()->CanShowForcedRewards();
}

// Runs after the first words and again through LeadOverMap, so it has to bear being repeated.
void StoryMomentHatsIntroduction::LeadToPlace() {
    if (!GoesOn()) return;
    MapPanel& map = *Map();
    map.ForceZoomedView(FindPlace(location));
    map.ForceVisit();
}

void StoryMomentHatsIntroduction::OnCatSent(const CatRecord& kitty, const LocationItem& to) {
    // A cat sent to the island brings no hat. The listener stays, and the map stays narrowed for
    // the next one.
    if (LocationManager::IsIslandArea(&to)) return;
    // From now on a restart finds the cat by this id and does not open the map again.
    CVPlayerPrefs::SetString(SentKey(), kitty->catId);
    ExplorationManager::Instance()->onCatExplorationStart.Remove(this, &StoryMomentHatsIntroduction::OnCatSent);
    FreeMap();
    SayLater(0.2f, dialogueCharacter, {dialogueComponents.at(2)}, {});
}

void StoryMomentHatsIntroduction::FreeMap() const {
    Lures()->ReturnToNormal();
    MapPanel& map = *Map();
    Card()->FtuMode = false;
    map.ReturnToNormal();
}

// Worn hats count as well as those in store, so 2 in store and 1 on a cat make 3. Other hats are
// ignored.
int StoryMomentHatsIntroduction::HatsOwned() const {
    HatManager& hats = *HatManager::Instance();
    const auto worn = std::ranges::count_if(PlayerKitties::Instance()->CatCollection(),
                                            [&](const CatRecord& cat) { return cat->hatId == hatItem; });
    return hats.GetHatOwnedCount(hats.GetHatWithId(hatItem)) + static_cast<int>(worn);
}

std::string StoryMomentHatsIntroduction::HadKey() const {
    return MomentId() + "_Had";
}

bool StoryMomentHatsIntroduction::IsFound() const {
    // If 1 was saved at the return, the reveal makes it 2, and 2 > 1 means found. Before any
    // return there is no key, so hats bought earlier do not end the step.
    return CVPlayerPrefs::HasKey(HadKey()) && HatsOwned() > CVPlayerPrefs::GetInt(HadKey());
}

// The number is saved before the reveal adds the hat. It must not be saved again once the hat is
// found: with 1 saved and 2 owned, a second cat would raise it to 2, and 2 > 2 would no longer
// hold.
void StoryMomentHatsIntroduction::OnCatReturned(const CatRecord&, const LocationItem& from) {
    // Others may follow before the player has closed the reveal.
    if (LocationManager::IsIslandArea(&from) || IsFound()) return;
    const ByItself clockDoesIt;
    CVPlayerPrefs::SetInt(HadKey(), HatsOwned());
}

// Other things are found or bought meanwhile. One that is shown above the hat hides it until then.
void StoryMomentHatsIntroduction::OnFound() {
    if (IsFound() && !IsAnyOpen<UnlockSpecialPanel>()) Later(0.2f, WhenDone());
}

void StoryMomentHatsIntroduction::TriggerComplete() {
    ListenToPanels(false);
    // If the keys stayed, another run of this step would take the old cat for the one just sent
    // and compare with an old number.
    CVPlayerPrefs::DeleteKey(SentKey());
    CVPlayerPrefs::DeleteKey(HadKey());
    HouseController::Instance()->foundDelegate.Remove(this, &StoryMomentHatsIntroduction::OnFound);
    ExplorationManager& explorers = *ExplorationManager::Instance();
    // A hat that is still waiting to be found is withdrawn, so that no later explorer brings it
    // after the step is over.
    explorers.ForceNextRewards(nullptr);
    explorers.onCatExplorationStart.Remove(this, &StoryMomentHatsIntroduction::OnCatSent);
    explorers.onCatExplorationEnd.Remove(this, &StoryMomentHatsIntroduction::OnCatReturned);
    FreeMap();
    Map()->Hide();
    FeatureStep::TriggerComplete();
    // The next moment is triggered last, when this step has let go of the map and is complete.
    TriggerNext(MomentTriggers::H2_Found);
}

}  // namespace game
