#pragma once
// The story that is told, as a list of its chapters: what was done, what there is to do, and what it will bring.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;
class RuredTextButton;
class StoryChain;

class StoryOverviewPanel : public Panel {
public:
    // Shows a story. Without this, the panel shows the one that is told.
    void ConfigureAndShow(const StoryChain* newChain);
    // Collects the last chapter, if all is done.
    void OnActionButtonPressed();

    void OnShow() override;
    void OnHide() override;

protected:
    std::string line;  // the template of a line
    engine::Ref<engine::SceneObject> lines;
    engine::Ref<engine::Label> questTitle, progress;
    engine::Ref<RuredTextButton> actionText;
    engine::Ref<ManagedImage> rewardImage;
    std::string nonFurnitureSprite;  // a preloaded one, for a story without furniture

    BOOST_DESCRIBE_CLASS(StoryOverviewPanel, (Panel), (OnActionButtonPressed),
                         (line, lines, questTitle, progress, actionText, rewardImage, nonFurnitureSprite), (canClaim))

private:
    void ShowLines();
    void ShowReward() const;
    bool IsStageDone(int stage) const;

    const StoryChain* chain = nullptr;
    bool canClaim = false;
};

}  // namespace game
