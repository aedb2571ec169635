#pragma once
// Lets the player choose some of his cats, page by page. It doesn't know what for:
//
//     CatSelectionPanel::SelectCats({.title = title, .maxSelect = 3, .isValid = IsAtHome, .onSelect = {this, &Send}});
//
// A new player, who has no explorer yet, must choose before he can go on.

#include <functional>
#include <optional>

#include "game/exploration/trips/CatSelectCell.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class ScrollView;
}

namespace game {

class LocationItem;
class ScrollViewPagination;

class CatSelectionPanel : public Panel {
public:
    using Cats = std::vector<CatRecord>;
    using Cells = std::vector<engine::Ref<CatSelectCell>>;

    struct Choice {
        std::string title;
        int maxSelect = 1;
        bool requireMax = false;  // or as many as the player likes
        std::function<bool(const CatRecord&)> isValid;
        // Runs for the cells of each page. It may put them into another order.
        std::function<void(Cells&)> configure = {};
        // In the order in which they were chosen; nothing when the player has changed his mind. Runs once.
        engine::Action<const std::optional<Cats>&> onSelect;
    };
    static void SelectCats(Choice choice);

    // Marks those whom a quest wants to see at a place, and puts them first. For Choice::configure.
    static void CatSelectionConfigure(Cells& cells, const LocationItem& location);

    void OnSelectPressed();

    Doing WhatPlayerDoes() const override { return Doing::ChoosingCat; }
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> titleText, count, selectText;
    std::string cellPrefab;  // a template
    engine::Ref<engine::SceneObject> catListScrollParent, noCats;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<RuredButton> closeButton, selectButton;
    engine::Ref<ScrollViewPagination> scrollViewPagination;

    BOOST_DESCRIBE_CLASS(CatSelectionPanel, (Panel), (OnSelectPressed),
                         (titleText, count, selectText, cellPrefab, catListScrollParent, noCats, scrollView,
                          closeButton, selectButton, scrollViewPagination),
                         (SelectedCount))

private:
    Cats GetValidatedCats() const;
    void FillItems();
    void ClearItems();
    void OnCellSelected(CatSelectCell& cell);
    void UpdateSelection();
    void PointOn();
    int SelectedCount() const { return static_cast<int>(selectedKitties.size()); }

    Choice choice;
    Cells cells;
    Cats selectedKitties;
    bool isIntroduction = false;
    TapHand tutorialHand;
};

}  // namespace game
