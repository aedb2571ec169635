/*
 * Shows the weekly ranking in a scrolling list that reuses a few cells, with a separate row for
 * the player laid over it. OnShow asks the back end for news and fills in what is known already;
 * PopulateItemsUsingEvent can then run again at any time and keeps the player's scroll position.
 * The scroll offset drives everything: OnScrolled picks the rows for the cells, and PlaceOwnRow
 * puts the player's row where it belongs in the window. When the rank has changed, OnFrame lets
 * list and row glide to the new place.
 */
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"

#include "engine/animation/Ease.h"
#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/interface/Group.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/events/challenge/ChallengeItemView.h"
#include "game/events/challenge/RibbonBar.h"
#include "game/events/challenge/RuredAdventuresButton.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredAdventuresLeaderboardPanel)

namespace {
// The pitch is a row and the gap of 12 below it.
constexpr float rowHeight = 104, pitch = 116, margin = 12;  // above the first row and below the last
}  // namespace

void RuredAdventuresLeaderboardPanel::ShowWithAdventureEvent(std::shared_ptr<RuredAdventureEvent> challenge) {
    // Another challenge has another ranking, so the rank seen last must not be where the glide
    // starts. The comparison has to come before the move.
    if (ruredAdventureEvent != challenge) seenRank = 0;
    ruredAdventureEvent = std::move(challenge);
    if (ruredAdventureEvent) Show();
}

void RuredAdventuresLeaderboardPanel::OnShow() {
    if (!ruredAdventureEvent) return;
    challengeItem = ruredAdventureEvent->ChallengeItem();
    if (!ShowChallengeItem(challengeItem, "Panels/RuredAdventuresLeaderboardPanel/Description", *description,
                           *challengePicture))
        return Hide();
    const RuredAdventuresManager& manager = *RuredAdventuresManager::Instance();
    card->SetColors(manager.CurrentChallengeTheme().leaderboardPanelTheme.backgroundTheme);
    // Removed first, so that showing the panel again doesn't leave the handler registered twice.
    scrollView->onScrolled.Remove(this, &RuredAdventuresLeaderboardPanel::OnScrolled);
    scrollView->onScrolled.Add(this, &RuredAdventuresLeaderboardPanel::OnScrolled);
    ShowLeague();
    RefreshTimer();
    UpdateLeaderboard();
    PopulateItemsUsingEvent();
}

void RuredAdventuresLeaderboardPanel::OnHide() {
    // Kept for the next opening, which starts at this rank and glides to the new one. ClearItems
    // empties rows, and that marks the next filling as the first.
    seenRank = playerRank;
    ClearItems();
}

void RuredAdventuresLeaderboardPanel::OnFrame() {
    if (refresh.IsOver(Time::RealDelta())) RefreshTimer();
    if (knownWidth.HasChanged(*scrollContent)) PopulateItemsUsingEvent();
    if (ahead > 0) Glide();
}

void RuredAdventuresLeaderboardPanel::RefreshTimer() {
    refresh.Restart();
    if (RuredAdventuresManager::CurrentChallenge()) timer->SetText(RuredAdventuresButton::RemainingTime());
}

void RuredAdventuresLeaderboardPanel::ShowLeague() {
    constexpr float own = 78, other = 34;
    const RuredAdventuresManager& manager = *RuredAdventuresManager::Instance();
    const int now = static_cast<int>(manager.PlayersLeague());
    int place = 0;
    for (SceneObject* shield : leagues->Children()) {
        // In the third league, now is 2: the third shield measures 78 and the others 34, and those
        // from the fourth on are paler. The children must therefore stand in the order of the
        // enum.
        const float size = place == now ? own : other;
        shield->Get<Box>()->SetSize({size, size});
        shield->Get<Image>()->SetTint(Color(1, 1, 1, place > now ? 0.6f : 1));
        ++place;
    }
    league->SetText(manager.GetLeagueData(manager.PlayersLeague()).LeagueName());
    leagueHint->SetText(Translation::Get("Panels/RuredAdventuresLeaderboardPanel/League"));
    leagueHint->SetText(Format(leagueHint->Text(), PlayerDataManager::Instance().leaderboardRanges.promotionRange.max));
    leagueHint->Object().SetActive(manager.PlayersLeague() != manager.TopLeague());
}

// --- The rows

void RuredAdventuresLeaderboardPanel::UpdateLeaderboard() {
    if (!RuredAdventuresManager::IsRuredAdventuresDisabled())
        RuredAdventuresManager::Instance()->ServerQuery(RuredAdventuresManager::ServerQueryCalls::LeaderboardUpdate);
}

void RuredAdventuresLeaderboardPanel::PopulateItemsUsingEvent() {
    if (!ruredAdventureEvent) return;
    const std::vector<CVLeaderboardRow>* known = ruredAdventureEvent->CurrentLeaderboard(false);
    empty->Object().SetActive(!known && rows.empty());
    // Rows shown earlier stay, since no news doesn't make them wrong.
    if (!known) return RuredAdventuresManager::Log("No leaderboard entries found");
    const bool isFirst = rows.empty();
    const int rankBefore = isFirst ? seenRank : playerRank;
    // Must be read before rows is replaced and the height changes. If the list is no longer where
    // the panel left it, the player has scrolled and isn't pulled back.
    followsPlayer = isFirst || scrollContent->Position().y == scrolledTo;
    rows = *known;
    // Who is alone has no rank, but a row.
    const bool isAlone = rows.size() == 1 && rows.front().user.userId == CVUserID::GetCurrentOrCachedUserId();
    playerRank = isAlone ? 1 : RuredAdventuresManager::Instance()->GetCurrentLeaderboardRank(false);
    // Ten rows need 10 * 116 - 12 + 24 = 1172, as the last has no gap below it. OffsetOf and
    // ScrollTo read this height, so it is set before them.
    scrollContent->SetHeight(static_cast<float>(rows.size()) * pitch - (pitch - rowHeight) + 2 * margin);
    // ShowRow passes over a cell that already stands at the wanted place. Without this, new scores
    // at unchanged places would not appear.
    for (const Ref<RuredAdventuresCell>& cell : cells) cell->Forget();
    ownRow->Forget();
    // Seen at 12 and now at 7, the list opens at 12 and glides to 7. With no rank seen before, it
    // opens at the player's place and only the row comes up from the bottom.
    if (isFirst) BeginAt(rankBefore);
    if (playerRank != rankBefore)
        SetOut(0.8f);
    else if (followsPlayer && ahead == 0)
        ScrollTo(OffsetOf(playerRank));
    OnScrolled();
}

void RuredAdventuresLeaderboardPanel::ClearItems() {
    for (RuredAdventuresCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
    ownRow->Object().SetActive(false);
    rows.clear();
}

float RuredAdventuresLeaderboardPanel::WindowHeight() const {
    return scrollContent->Object().Parent()->Get<Box>()->Size().y;
}

void RuredAdventuresLeaderboardPanel::OnScrolled() {
    const float offset = scrollContent->Position().y, height = WindowHeight();
    // Two more than fit whole, for the rows cut off at both ends. A window of 600 needs 5 + 2 = 7
    // cells.
    const auto needed = std::min(rows.size(), static_cast<size_t>(height / pitch) + 2);
    while (cells.size() < needed)
        cells.emplace_back(&Templates::Make<RuredAdventuresCell>(ruredAdventuresCellPrefab, &scrollContent->Object()));
    // A row keeps its cell for as long as it is in sight.
    const int first = std::max(0, static_cast<int>((offset - margin) / pitch)), count = static_cast<int>(cells.size());
    for (int row = first; row < first + count; ++row) {
        // With 7 cells and first at 3, rows 3 to 9 are shown. When first becomes 4, row 10 takes
        // cell 3, which row 3 has just left, and the other cells keep their rows. Without rows
        // there are no cells and the loop doesn't run, so count is never a zero divisor.
        RuredAdventuresCell& cell = *cells[static_cast<size_t>(row % count)];
        // The player's place stays empty in the list, because ownRow is drawn for it.
        const bool isSeen = row < static_cast<int>(rows.size()) && row + 1 != playerRank;
        cell.Object().SetActive(isSeen);
        if (!isSeen) continue;
        ShowRow(cell, row + 1);
        cell.Object().Get<Box>()->SetPosition({0, -margin - static_cast<float>(row) * pitch});
    }
    ownRow->Object().SetActive(playerRank > 0);
    if (playerRank > 0) ShowRow(*ownRow, playerRank);
    PlaceOwnRow();
}

void RuredAdventuresLeaderboardPanel::ShowRow(RuredAdventuresCell& cell, int place) {
    if (cell.Position() == place) return;
    // Places count from 1 and rows from 0. The access is unchecked, so place must lie within the
    // ranking.
    const CVLeaderboardRow& row = rows[static_cast<size_t>(place - 1)];
    // The back end may not have heard of the player's new name yet.
    const bool isOwn = place == playerRank;
    cell.Configure(place, isOwn ? RuredAdventuresManager::Instance()->PlayerName() : row.user.name, row.score);
}

// --- The way to the player's place

float RuredAdventuresLeaderboardPanel::LowestPlace() const {
    return WindowHeight() - rowHeight - 14;
}

float RuredAdventuresLeaderboardPanel::OffsetOf(int rank) const {
    // In a window of 600 with 20 rows, rank 10 starts at 9 * 116 + 12 = 1056. Less 248, half of
    // the space the row leaves, this gives an offset of 808. Rank 1 would give -236 and stays at
    // 0.
    const float top = static_cast<float>(std::max(rank - 1, 0)) * pitch + margin;
    const float excess = std::max(scrollContent->Size().y - WindowHeight(), 0.f);
    return std::clamp(top - (WindowHeight() - rowHeight) / 2, 0.f, excess);
}

float RuredAdventuresLeaderboardPanel::PlaceOf(int rank, float offset) const {
    // Rank 10 at offset 808 stands at 248. Rank 1 would be at -796 and sticks at 6; a rank far
    // below sticks at LowestPlace.
    return std::clamp(static_cast<float>(rank - 1) * pitch + margin - offset, 6.f, LowestPlace());
}

void RuredAdventuresLeaderboardPanel::ScrollTo(float offset) {
    // At least 1, so a list that fits the window whole doesn't divide by zero.
    const float excess = std::max(scrollContent->Size().y - WindowHeight(), 1.f);
    scrollView->SetVerticalPosition(1 - offset / excess);
    // Read back instead of taking offset, since it is later compared for exact equality to notice
    // the player's own scrolling.
    scrolledTo = scrollContent->Position().y;
}

void RuredAdventuresLeaderboardPanel::BeginAt(int rank) {
    ahead = 0;
    const float offset = OffsetOf(rank > 0 ? rank : playerRank);
    ScrollTo(offset);
    ownRowAt = rank > 0 ? PlaceOf(rank, offset) : LowestPlace();
}

void RuredAdventuresLeaderboardPanel::SetOut(float seconds) {
    ahead = 1;
    secondsToGlide = seconds;
    listFrom = scrollContent->Position().y;
    ownRowFrom = ownRowAt;
}

float RuredAdventuresLeaderboardPanel::WayAhead() const {
    // The eased share still to go: with 0.75 of the time left it is 0.875, and it reaches 0
    // together with ahead.
    return 1 - Eased(Ease::InOutQuad, 1 - ahead);
}

void RuredAdventuresLeaderboardPanel::Glide() {
    constexpr float secondsToSettle = 0.25f;
    if (followsPlayer && scrollContent->Position().y != scrolledTo) {
        // The list is his, and the row only goes where it belongs there.
        followsPlayer = false;
        // Sets out again from where the row is now, so it doesn't jump when its target changes.
        SetOut(secondsToSettle);
    }
    ahead = std::max(0.f, ahead - Time::RealDelta() / secondsToGlide);
    if (followsPlayer) ScrollTo(glm::mix(OffsetOf(playerRank), listFrom, WayAhead()));
    PlaceOwnRow();
}

void RuredAdventuresLeaderboardPanel::PlaceOwnRow() {
    if (playerRank <= 0) return;
    const bool listGoesAlong = followsPlayer && ahead > 0;
    // While the list glides too, the row heads for where it will be once the list has arrived.
    // Otherwise it follows the list as it is.
    const float end = PlaceOf(playerRank, listGoesAlong ? OffsetOf(playerRank) : scrollContent->Position().y);
    ownRowAt = glm::mix(end, ownRowFrom, WayAhead());
    ownRow->Object().Get<Box>()->SetPosition({0, -ownRowAt});
    // It stays in sight at an edge of the list. What it covers there fades, instead of sticking out from under it.
    for (const auto& cell : cells) {
        // Cell positions count downwards as negative, so the sum is the distance between the tops
        // of the two rows. At 78 a quarter is covered and the opacity is 0.25; from a third on,
        // the cell is invisible.
        const float apart = std::abs(scrollContent->Position().y + cell->Object().Get<Box>()->Position().y + ownRowAt);
        const float covered = std::max(0.f, rowHeight - apart) / rowHeight;
        cell->Object().Get<Group>()->SetOpacity(std::max(0.f, 1 - 3 * covered));
    }
}

const RuredAdventuresGiftBox* RuredAdventuresLeaderboardPanel::PresentFor(int place) const {
    return RuredAdventuresManager::GetGiftBoxForRank(rows.size() == 1 ? 0 : place);
}

SpriteRef RuredAdventuresLeaderboardPanel::MedalForPosition(int index) const {
    return index >= 0 && index < static_cast<int>(medals.size()) ? medals[static_cast<size_t>(index)] : nullptr;
}

int RuredAdventuresLeaderboardPanel::GetChallengeItemIndex() const {
    return ChallengeItemIndex(challengeItem);
}

SpriteRef RuredAdventuresLeaderboardPanel::Collectable() const {
    // Unlike MedalForPosition this throws when the index is outside the list, so each item needs
    // its picture.
    return collectables.at(static_cast<size_t>(GetChallengeItemIndex()));
}

// --- What its buttons do

void RuredAdventuresLeaderboardPanel::OnInfo() {
    MessagePanel::ShowMessage(MessagePanel::MessageType::TitleAndMessage,
                              {Translation::Get("Panels/RuredAdventuresLeaderboardPanel/Info/Title"),
                               Translation::Get("Panels/RuredAdventuresLeaderboardPanel/Info/Message")});
}

void RuredAdventuresLeaderboardPanel::OnStoreSelection() {
    RibbonBar::OpenRibbonStore();
}

}  // namespace game
