/*
 * Fills the wheel, draws where it stops and counts the turns of a cycle. GenerateRewardTypes makes
 * the gifts and shuffles them; after that a field is known by its position in rewards, which
 * GetReward, the draw and the searches share. SpinCount and LastSpinDate belong together:
 * CountSpin begins the date with the first turn, and CheckForFreeSpin, which runs on loading the
 * house and on the game's tick, resets both when the time is up. The arrivals call OfferSpin when
 * MayOfferSpin agrees.
 */
#include "game/events/presents/LuckySpinManager.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/events/presents/LuckySpinPanel.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/HouseSteps.h"
#include "game/house/states/GameState.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LuckySpinManager)

namespace {

const PlayerDataLuckySpin& SpinTuning() {
    return PlayerDataManager::Instance().luckySpin;
}

void EndCycleThatIsOver() {
    if (LuckySpinManager* wheel = LuckySpinManager::Instance()) wheel->CheckForFreeSpin();
}

// Joined while the program starts. Because of the &&, a Join runs only if the one before it
// returned true.
[[maybe_unused]] const bool luckySpinJoined =
    StepList<HouseLoad>::Join(HouseLoad::FreeSpin, EndCycleThatIsOver) &&
    Arrivals::Join(Arrival::Wheel, {.isNews = true,
                                    .waits =
                                        [] {
                                            // Has to refuse while there is no wheel, because come
                                            // uses the instance without asking.
                                            const LuckySpinManager* wheel = LuckySpinManager::Instance();
                                            return wheel && wheel->MayOfferSpin();
                                        },
                                    .come = [] { LuckySpinManager::Instance()->OfferSpin(); }}) &&
    StepList<GameTick>::Join(GameTick::FreeSpin, EndCycleThatIsOver);

std::string DrawMaterial() {
    const HardwareManager* materials = HardwareManager::Instance();
    const HouseController* house = HouseController::Instance();
    if (!materials) return "";
    // Nothing takes paint before the terrace is done.
    HardwareManager::Materials omitted;
    // Without a house nobody can tell whether the terrace is done, so paint is left out then too.
    if (!house || !house->IsRoomRenovated(std::string(HouseController::TerracedGardenFY02Identifier)))
        omitted.push_back(materials->GetHardwareItem("Paint"));
    const MaterialItem* drawn = materials->GetRandomItem(omitted);
    return drawn ? drawn->MaterialKey() : "";
}

}  // namespace

void LuckySpinManager::OnCreated() {
    Singleton::OnCreated();
    GenerateRewardTypes();
    // Gives the turns of the cycle back and leaves the gifts on the wheel as they are.
    DebugMenu::SetFunction("ResetLuckySpin", "Reset Lucky Spin", {this, [this] {
                                                                      SpinCount = 0;
                                                                      LastSpinDate.Clear();
                                                                      DebugMenu::Close();
                                                                  }});
}

// --- The wheel

const Gift* LuckySpinManager::GetReward(int position) const {
    // Null for a position outside the wheel, which covers the -1 of the searches below. The
    // pointer leads into rewards, so it must not be kept beyond the next GenerateRewardTypes.
    return position >= 0 && position < static_cast<int>(rewards.size()) ? &rewards[static_cast<size_t>(position)]
                                                                        : nullptr;
}

void LuckySpinManager::GenerateRewardTypes() {
    rewards.clear();
    const std::pair<Kind, int> kinds[] = {
        {Kind::Cat, numberOfCatRewards},           {Kind::Furniture, numberOfFurnitureRewards},
        {Kind::Coins, numberOfCoinRewards},        {Kind::Gems, numberOfGemRewards},
        {Kind::Hardware, numberOfHardwareRewards}, {Kind::Treat, numberOfTreatRewards}};
    for (const auto& [kind, count] : kinds)
        for (int i = 0; i < count; ++i) rewards.push_back(GenerateReward(kind));
    // Without this, fields of the same kind would lie side by side in the order of the list above.
    // Positions found before it no longer hold.
    Random::Shuffle(rewards);
}

Gift LuckySpinManager::GenerateReward(Kind kind) const {
    const PlayerDataLuckySpin& tuning = SpinTuning();
    switch (kind) {
        case Kind::Coins:
            // Rounded after the draw, so the amount can lie a little outside the bounds: with a
            // minimum of 130, a draw of 140 gives 100.
            return {kind, Gift::RoundCoins(Random::Below(tuning.minCoins, tuning.maxCoins)), ""};
        case Kind::Gems:
            return {kind, Random::Below(tuning.minGems, tuning.maxGems), ""};
        case Kind::Hardware:
            return {kind, Random::Below(tuning.minHardware, tuning.maxHardware), DrawMaterial()};
        case Kind::Treat:
            return {kind, Random::Below(tuning.minTreats, tuning.maxTreats), Gift::DrawTreat()};
        case Kind::Furniture: {
            const int level = PlayerLevel::Now();
            // The offset is looked up by the player's level and added to it: at level 10 with an
            // offset of 2, pieces up to level 12 can come.
            return {kind, 1, Gift::DrawFurniture(level + tuning.GetFurnitureLevelOffset(level), true)};
        }
        // Cats end here. Their empty identifier makes them strangers, created when the gift is
        // turned into a reward.
        default:
            return {kind, 1, ""};
    }
}

bool LuckySpinManager::IsSpecial(const Gift& reward) {
    return reward.kind == Kind::Cat || reward.kind == Kind::Furniture || reward.kind == Kind::Gems;
}

// Draws in two steps, first the group and then a field in it, so the number of special fields on
// the wheel doesn't change how often a special one comes.
int LuckySpinManager::GetRandomWeightedReward() const {
    std::vector<int> special, normal;
    for (int i = 0; i < static_cast<int>(rewards.size()); ++i)
        (IsSpecial(rewards[static_cast<size_t>(i)]) ? special : normal).push_back(i);
    // In percent: with a chanceSpecial of 15, draws from 85 on are special.
    const bool isSpecial = static_cast<float>(Random::Below(100)) >= 100 - SpinTuning().chanceSpecial;
    // An empty group gives way to the other one. If both are empty the result is 0, for which
    // GetReward returns null.
    std::vector<int>& chosen = (isSpecial || normal.empty()) && !special.empty() ? special : normal;
    return chosen.empty() ? 0 : Random::Pick(chosen);
}

int LuckySpinManager::GetPositionForRewardType(Kind kind) const {
    const auto found = std::ranges::find(rewards, kind, &Gift::kind);
    // The first field of that kind. SpinWheel takes the -1 for a missing kind as a field by
    // chance.
    return found == rewards.end() ? -1 : static_cast<int>(found - rewards.begin());
}

int LuckySpinManager::GetPositionCloseToReward(Kind kind) const {
    const int wanted = GetPositionForRewardType(kind), count = static_cast<int>(rewards.size());
    if (wanted < 0) return -1;
    const int next = (wanted + 1) % count;
    // Takes the field after the wanted one, or the one before it if furniture lies there. Both
    // wrap round: on 8 fields, 7 is followed by 0. Adding count - 1 steps back without going below
    // zero, so 0 leads to 7.
    return next != GetPositionForRewardType(Kind::Furniture) ? next : (wanted + count - 1) % count;
}

// --- The cycle

TimeSpan LuckySpinManager::CycleLength() {
    return TimeSpan::FromHours(SpinTuning().spinCountCooldown);
}

void LuckySpinManager::CountSpin() {
    // Has to come before the count goes up. The cycle runs from its first turn, and later turns
    // don't prolong it.
    if (SpinCount == 0) LastSpinDate.Begin();
    // The count stops at the maximum, where LuckySpinAvailability says no until the cycle is over.
    if (SpinCount < SpinTuning().maxSpinCount) SpinCount += 1;
}

void LuckySpinManager::CheckForFreeSpin() {
    // Without a first turn there is no cycle to end, and the count stays untouched.
    if (!LastSpinDate.HasBegun() || !LastSpinDate.IsOver()) return;
    // Lives to the end of the function, so that both changes below fall within its time.
    const ByItself clockDoesIt;
    SpinCount = 0;
    LastSpinDate.Clear();
}

bool LuckySpinManager::LuckySpinAvailability() const {
    HouseController* house = HouseController::Instance();
    // Besides turns that are left, this needs the house to be in its GameState; in another state
    // the wheel can't be used even if it is unlocked.
    return house && house->StateMachine().IsState<GameState>() && SpinCount < SpinTuning().maxSpinCount && IsUnlocked();
}

bool LuckySpinManager::IsUnlocked() {
    const StoryQuestions& story = *storyQuestions;
    return PlayerLevel::Now() >= PlayerDataManager::Instance().ftu.levelToShowLuckySpinStoryMoment &&
           story.allTutorialGroupsCompleted() && story.hasCompletedMysteryIsland() && story.hasCompletedHatsFtu();
}

bool LuckySpinManager::MayOfferSpin() const {
    // The wheel offers itself only after its story has been told, and not before the game time has
    // reached panelDelay.
    return storyQuestions->hasCompletedLuckySpin() && LuckySpinAvailability() &&
           DataController::Instance()->luckySpinLastCheckDate.IsOver() && Time::Game() >= SpinTuning().panelDelay;
}

void LuckySpinManager::OfferSpin() {
    // The wait until the next offer begins with this one, whether or not the player then turns the
    // wheel.
    DataController::Instance()->luckySpinLastCheckDate.Begin();
    PanelManager::Instance()->ShowPanel<LuckySpinPanel>();
}

}  // namespace game
