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
    // Brings the player's row into the middle.
    void ScrollToPlayer();
    void ShowRow(RuredAdventuresCell& cell, int place);
    void PlaceOwnRow();
    float WindowHeight() const;

    std::shared_ptr<RuredAdventureEvent> ruredAdventureEvent;
    std::string challengeItem;
    std::vector<CVLeaderboardRow> rows;
    int playerRank = 0;
    std::vector<engine::Ref<RuredAdventuresCell>> cells;
    engine::Interval refresh{1};
    KnownWidth knownWidth;
    float ownPlaceAt = 0;  // how far the list was scrolled to it
    float climb = 0;       // that part of the way to its place is before the player's row, which begins at the bottom
};

}  // namespace game
