/*
 * Raises the player's level from earned XP and sees to it that new levels are celebrated. AddXP
 * stores the sum, CheckLevelProgress compares it with the table, and LevelReached moves the level
 * on and sets shouldLevel. From then on Arrivals, or OnFrame while the map is in front, calls
 * Present, which lets flying stars land before ShowPresent opens the panel. firstNewLevel is a
 * stored value, so levels whose gifts were not handed out yet are found again after a restart,
 * until HandedOut moves it on.
 */
#include "game/economy/level/PlayerLevel.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentValue.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/math/SaturatedSum.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/ObservableNames.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/LevelBar.h"
#include "game/economy/level/LevelDebug.h"
#include "game/economy/level/LevelUpPanel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

REGISTER_COMPONENT(PlayerLevel)
OFFER_OBSERVABLE(PlayerLevel, Level)
OFFER_OBSERVABLE(PlayerLevel, XP)

namespace {
const engine::ContentValue<std::vector<LevelData>> playerLevels("catalogue/levels");

const bool levelsCome = Arrivals::Join(Arrival::Level, {.quiet = 0.3f,
                                                        .seesToLanding = true,
                                                        .waits = [] { return PlayerLevel::HasSomethingToShow(); },
                                                        .come = [] { PlayerLevel::Instance()->Present(); }});

// A map without a HomeButton, or with one that has no RuredButton, may be left; a single button
// that is not interactable forbids it.
bool MayLeave(const Panel& map) {
    return std::ranges::all_of(map.Object().FindByEnd("HomeButton"), [](const engine::SceneObject* home) {
        const auto* button = home->Get<RuredButton>();
        return !button || button->Interactable();
    });
}

// Where the stars land.
bool BarFillsUp() {
    // A missing link anywhere in this chain gives false, so PresentAfter does not wait for a bar
    // when the stars' target lies outside a LevelBar.
    const ParticleStorms* storms = ParticleStorms::Instance();
    const engine::Box* star = storms ? storms->starTarget.Get() : nullptr;
    const LevelBar* bar = star ? star->Object().GetInParents<LevelBar>() : nullptr;
    return bar && bar->FillsUp();
}

// The introduction waits for some levels by these names.
void TellOfLevel(int level) {
    GiveStoryCue("PlayerLevelUp");
    if (level == 2) GiveQuestCue("ReachLevelTwo");
    if (level == 3) GiveQuestCue("ReachLevelThree");
    if (level == 4) GiveQuestCue("ReachLevelFour");
}
}  // namespace

void PlayerLevel::Initialize() {
    level.Initialize("PlayerManager_Level", 1);
    xp.Initialize("PlayerManager_XP", 0);
    firstNewLevel.Initialize("PlayerManager_FirstNewLevel", 0);
    // The table and the three stored values must be there before NewLevels is asked below, since
    // it compares firstNewLevel and level with the rows.
    levelData = *playerLevels;
    // The game has ended before the player got it.
    shouldLevel = !NewLevels().empty();
    LevelUpPanelShown = !shouldLevel;
    AddLevelsToDebugMenu(*this);
    *CVAnalytics::playerLevel = [] { return InstanceIsNull() ? std::nullopt : std::optional(Now()); };
}

int PlayerLevel::Now() {
    return InstanceIsNull() ? 1 : Instance()->level.Value();
}

// --- The table

const LevelData* PlayerLevel::DataForLevel(int row) const {
    return row >= 0 && row < MaxLevel() ? &levelData[static_cast<size_t>(row)] : nullptr;
}

int PlayerLevel::PointsForLevel(int row) const {
    const LevelData* data = DataForLevel(row);
    return data ? data->pointsNeeded : -1;
}

const LevelData& PlayerLevel::CurrentRow() const {
    // Static, because the getters in the header return references into the row, which must stay
    // valid when the level lies outside the table.
    static const LevelData nothing;
    const LevelData* data = DataForLevel(level - 1);
    return data ? *data : nothing;
}

std::vector<std::string> PlayerLevel::GetUnlockedLures() const {
    std::vector<std::string> lures;
    for (const LevelData& row : levelData)
        if (!row.lureUnlock.empty() && row.level <= level) lures.push_back(row.lureUnlock);
    return lures;
}

int PlayerLevel::GetLevelForLocation(std::string_view location) const {
    // Rows that open no place have an empty exploreLocation, so an empty name would otherwise
    // match the first of them.
    if (location.empty()) return -1;
    for (const LevelData& row : levelData)
        if (row.exploreLocation == location) return row.level;
    return -1;
}

// --- XP

void PlayerLevel::AddXP(int xpToAdd, XPSources source, bool overrideLock) {
    const int previous = xp;
    int sum = engine::SaturatedSum(previous, xpToAdd);
    const bool locked = storyLocks->lockXP && !overrideLock;
    // Keeps a locked player one point short: with 35 XP, 40 needed and 10 added, 45 becomes 39. At
    // the top level PointsForNextLevel is -1 and gives no bound, so the sum stays as it is.
    if (locked && !HasReachedMaxLevel()) sum = std::clamp(sum, 0, std::max(0, PointsForNextLevel() - 1));
    xp = sum;
    (*CVAnalytics::onXPGained)(std::string(engine::EnumName(source)), xpToAdd);
    CheckLevelProgress(previous);
}

int PlayerLevel::WithDoubler(int xp) {
    // The saturated sum stops at the limit of int instead of overflowing when a huge amount is
    // doubled.
    return !InstanceIsNull() && Instance()->HasXPDoubler ? engine::SaturatedSum(xp, xp) : xp;
}

std::string PlayerLevel::ProgressText() const {
    // AddXP holds a locked player at one point below the goal, so 39 of 40 already counts as
    // waiting.
    const bool waitsForStory = storyLocks->lockXP && xp + 1 >= PointsForNextLevel();
    return waitsForStory ? Translation::Get("PlayerLevel/Soon")
                         : engine::Format("{0:n0} / {1:n0}", xp.Value(), std::max(0, PointsForNextLevel()));
}

void PlayerLevel::CheckLevelProgress(int previousXP) {
    if (HasReachedMaxLevel()) return;
    // Read before LevelReached raises the level, after which PointsForNextLevel would look at the
    // following row. With 40 needed, 35 XP before and 45 now, the level rises, 5 XP remain and the
    // event carries 35, 5 and true. At the top level the return above skips the event, while XP
    // goes on adding up.
    const int points = PointsForNextLevel();
    const bool overflow = xp >= points;
    if (overflow) {
        LevelReached();
        xp -= points;
    }
    onLevelBarProgress(previousXP, xp, overflow);
}

void PlayerLevel::LevelReached() {
    level += 1;
    // Only the first level still to be handed out is noted. If 5 and then 6 are reached before the
    // panel has given anything, this stays 5 and NewLevels returns both.
    if (firstNewLevel == 0) firstNewLevel = level.Value();
    LevelUpPanelShown = false;
    for (const LevelData& row : levelData)
        if (row.level == level && !row.roomUnlock.empty()) RoomOpened(row.roomUnlock);

    PlayerCurrency* currency = PlayerCurrency::InstanceIsNull() ? nullptr : PlayerCurrency::Instance();
    const ItemManager* items = ItemManager::Instance();
    PlayerKitties* cats = PlayerKitties::InstanceIsNull() ? nullptr : PlayerKitties::Instance();
    CVAnalytics::ReportRuredEvent("level_up", {{"new_level_index", level.Value()},
                                               {"total_coins", currency ? currency->Coins().Value() : 0},
                                               {"total_gems", currency ? currency->Gems().Value() : 0},
                                               {"total_furniture_owned", items ? items->TotalItemsOwned() : 0},
                                               {"total_cats", cats ? cats->CatCollection().size() : 0}});
    shouldLevel = true;
}

// Notes for later how far the player was then.
void PlayerLevel::RoomOpened(const std::string& room) {
    if (HouseController* house = HouseController::Instance()) {
        house->RenovateStartPlayerAgeDict()[room] = CVAnalytics::DaysPlayed();
        house->RenovateStartPlayerSessionsDict()[room] = CVAnalytics::SessionCount();
    }
    HardwareManager* hardware = HardwareManager::Instance();
    CVAnalytics::ReportRuredEvent("hardware_when_room_unlocked",
                                  {{"hardware", hardware ? engine::JsonText(hardware->GetHardwareDictionary()) : "{}"},
                                   {"level_index", level.Value()},
                                   {"room_name", room}});
}

// --- New levels

std::vector<const LevelData*> PlayerLevel::NewLevels() {
    // The pointers lead into levelData and hold only as long as that vector is not changed.
    std::vector<const LevelData*> rows;
    if (firstNewLevel <= 0) return rows;
    for (const LevelData& row : levelData)
        if (row.level >= firstNewLevel && row.level <= level) rows.push_back(&row);
    return rows;
}

void PlayerLevel::HandedOut(int upToLevel) {
    // Another one may have been reached while the panel showed.
    firstNewLevel = upToLevel < level ? upToLevel + 1 : 0;
    // With level 6 reached, HandedOut(5) leaves 6 as the first new level and this false;
    // HandedOut(6) stores 0 and makes it true.
    LevelUpPanelShown = firstNewLevel == 0;
}

bool PlayerLevel::HasSomethingToShow() {
    return !InstanceIsNull() && Instance()->shouldLevel;
}

// The map alone makes room for it at once, unless a lesson keeps the player there: nothing else would lead him back.
void PlayerLevel::OnFrame() {
    // While a presentation is already running, the map is left alone, so it is not hidden a second
    // time for the same level.
    PanelManager* panels = shouldLevel && !presenting.Running() ? PanelManager::Instance() : nullptr;
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    if (!top || top->Type().name != "MapPanel" || !MayLeave(*top)) return;
    panels->HidePanel("MapPanel");
    // The present of the last one may lie below the map, and is collected first.
    if (!panels->IsPanelActive<LevelUpPanel>()) Present();
}

void PlayerLevel::Present() {
    HouseController* house = HouseController::Instance();
    const engine::Wait landing = ParticleStorms::LandingOfAll();
    // Without a house there is nothing to run the task on, and with no stars in the air there is
    // nothing to wait for.
    if (!house || landing.over) return ShowPresent();
    if (!presenting.Running()) presenting = house->StartTask(PresentAfter(landing));
}

engine::Task PlayerLevel::PresentAfter(engine::Wait landing) {
    constexpr double patience = 2;  // seconds, for a bar that takes one
    // He sees the numbers rise, and whoever came in between would be first.
    Occupation watching(Doing::ReadingWords);
    co_await landing;
    // The lambda is made after the landing, so the two seconds count from there. They bound the
    // wait should the bar never stop filling.
    co_await engine::Until(
        [until = engine::Time::Real() + patience] { return !BarFillsUp() || engine::Time::Real() >= until; });
    // Given up before the next question, so that this task's own occupation cannot keep the hands
    // from being free.
    watching = {};
    // If the player is busy by now, shouldLevel stays true and a later Present tries again.
    if (Occupation::HandsAreFree()) ShowPresent();
}

void PlayerLevel::ShowPresent() {
    // Cleared first, so neither OnFrame nor Arrivals starts the same celebration again. The cues
    // below go out for each new level, even when no panel was found.
    shouldLevel = false;
    if (LevelUpPanel* panel = PanelManager::Find<LevelUpPanel>()) panel->Show();
    for (const LevelData* reached : NewLevels()) TellOfLevel(reached->level);
}

}  // namespace game
