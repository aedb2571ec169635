#pragma once
// Offers to meet a stray now: for gems, or for a video.

#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class WatchAdPanel : public Panel {
public:
    static constexpr int GemCost = 30;

    void OnHurry();
    void OnWatch();

    void OnFrame() override;

protected:
    engine::Ref<RuredButton> hurryButton, watchButton;

    BOOST_DESCRIBE_CLASS(WatchAdPanel, (Panel), (OnHurry, OnWatch), (hurryButton, watchButton), ())

private:
    void LetCatVisit();
};

}  // namespace game
