#pragma once
// A look ahead at the next level: how far it still is, and what it will give and open.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class LevelBar;
class ResultRow;
class RuredButton;

class LevelUnlocksPanel : public Panel {
public:
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> closeButton;
    engine::Ref<ResultRow> currencyContent, categoryContent;
    engine::Ref<engine::Label> description, levelProgressAmount, nextLevelStar;
    engine::Ref<LevelBar> levelProgress;
    engine::Ref<engine::SceneObject> cards;  // with the row of what the level opens

    BOOST_DESCRIBE_CLASS(LevelUnlocksPanel, (Panel), (),
                         (closeButton, currencyContent, categoryContent, description, levelProgressAmount,
                          nextLevelStar, levelProgress, cards),
                         ())

private:
    void Clear();
};

}  // namespace game
