#pragma once
// Reads a find to the player, page by page: its picture, its story, and who tells it.

#include "engine/core/Action.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
}

namespace game {

class CollectableItem;
class ManagedImage;
class RuredButton;

class CollectableInfoPanel : public Panel {
public:
    using CompletionDelegate = engine::Action<>;

    // Shows it with this thing.
    void Configure(const CollectableItem* collectable);
    // Runs once, when the player has read it.
    void SetCompletionDelegate(CompletionDelegate completion) { completionDelegate = std::move(completion); }

    void NextPage() { ShowPage(index + 1); }
    void PreviousPage() { ShowPage(index - 1); }

    // For the introduction: points at the button that closes it, now or when it is shown.
    void HighlightClose();

    void OnShow() override { TryShowHand(); }
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title, description, pageNumber, characterName;
    engine::Ref<ManagedImage> collectableImage, characterImage;
    engine::Ref<RuredButton> previousButton, nextButton, closeButton;
    BOOST_DESCRIBE_CLASS(CollectableInfoPanel, (Panel), (NextPage, PreviousPage),
                         (title, description, pageNumber, characterName, collectableImage, characterImage,
                          previousButton, nextButton, closeButton),
                         (index))

private:
    // The nearest one there is.
    void ShowPage(int page);
    void ShowCharacter(const std::string& character);
    void TryShowHand();

    std::vector<std::string> pages;
    int index = 0;
    bool showHand = false;
    TapHand tutorialHand;
    CompletionDelegate completionDelegate;
};

}  // namespace game
