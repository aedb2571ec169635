#pragma once
// The weekly ranking: what is collected, the time that is left, and a row for each place. Only the rows in sight exist.
// The player's own one is always seen: out of sight, it sticks to the edge of the list.

#include "engine/core/Interval.h"
#include "engine/interface/ScrollView.h"
#include "game/events/challenge/RuredAdventuresCell.h"
#include "game/netclient/services/LeaderboardMessages.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/KnownWidth.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredAdventureEvent;
class RuredAdventuresGiftBox;

class RuredAdventuresLeaderboardPanel : public Panel {
public:
    // Does nothing for none.
    void ShowWithAdventureEvent(std::shared_ptr<RuredAdventureEvent> challenge);

    // --- The rows

    // Fills them in anew, by what is known of the ranking.
    void PopulateItemsUsingEvent();
    void ClearItems();
    void UpdateLeaderboard();

    // --- For them

    // That of the first places, counted from 0; none for the others.
    SpriteRef MedalForPosition(int index) const;
    // What a place, counted from 1, would bring. Who is alone gets what everybody gets for taking part.
    const RuredAdventuresGiftBox* PresentFor(int place) const;
    // A small picture of what is collected.
    SpriteRef Collectable() const;
    int GetChallengeItemIndex() const;

    // --- What its buttons do

    void OnInfo();
    void OnStoreSelection();
    RuredButton* StoreButton() const { return storeButton.Get(); }
    RuredButton* CloseButton() const { return closeButton.Get(); }

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Box> scrollContent;
    std::string ruredAdventuresCellPrefab;  // a template
    engine::Ref<RuredAdventuresCell> ownRow;
    engine::Ref<engine::Label> timer, description, league, leagueHint, empty;
    engine::Ref<engine::Image> challengePicture;
    engine::Ref<engine::Skin> card;
    engine::Ref<engine::SceneObject> leagues;  // a picture of each, from the bottom up
    engine::Ref<RuredButton> storeButton, closeButton;
    std::vector<SpriteRef> medals, collectables;
    BOOST_DESCRIBE_CLASS(RuredAdventuresLeaderboardPanel, (Panel), (OnInfo, OnStoreSelection),
                         (scrollView, scrollContent, ruredAdventuresCellPrefab, ownRow, timer, description, league,
                          leagueHint, empty, challengePicture, card, leagues, storeButton, closeButton, medals,
                          collectables),
                         ())

private:
    void ShowLeague();
    void RefreshTimer();
    void OnScrolled();
    void ShowRow(RuredAdventuresCell& cell, int place);
    float WindowHeight() const;

    // --- The way to the player's place. His row and the list glide there together, until he scrolls himself.

    // Where he saw himself last; at the bottom if he never did.
    void BeginAt(int rank);
    void SetOut(float seconds);
    void Glide();
    // How much of the way is left, of 1.
    float WayAhead() const;
    void ScrollTo(float offset);
    // With that row in the middle, or as near to it as the ends of the list allow.
    float OffsetOf(int rank) const;
    // In the window. Out of sight, a row sticks to its edge.
    float PlaceOf(int rank, float offset) const;
    float LowestPlace() const;
    void PlaceOwnRow();

    std::shared_ptr<RuredAdventureEvent> ruredAdventureEvent;
    std::string challengeItem;
    std::vector<CVLeaderboardRow> rows;
    int playerRank = 0;
    std::vector<engine::Ref<RuredAdventuresCell>> cells;
    engine::Interval refresh{1};
    KnownWidth knownWidth;
    int seenRank = 0;                     // when it was closed; 0 before the first time
    float scrolledTo = 0;                 // by the panel
    bool followsPlayer = true;            // whoever has scrolled looks for somebody else
    float ahead = 0, secondsToGlide = 1;  // of the time for the way, which is 1
    float listFrom = 0, ownRowFrom = 0, ownRowAt = 0;
};

}  // namespace game
