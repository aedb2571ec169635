#pragma once
// A popup that waits for the player's answer; the back key is none. Each request shows a copy of the popup that the
// scene holds, so several can be open at once, and a copy goes for good when it closes.

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"

namespace game {

class AnsweredPopup : public Panel {
public:
    using OnMessageDelegate = engine::Action<>;

    // What follows the answer, once.
    void SetMessageDelegate(OnMessageDelegate confirm, OnMessageDelegate cancel = {});

    // --- For its buttons

    void OnConfirm() { Answer(confirmDelegate); }
    void OnCancel() { Answer(cancelDelegate); }
    void Cleanup() { Answer({}); }

    void OnBackPressed() override {}
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title;

    BOOST_DESCRIBE_CLASS(AnsweredPopup, (Panel), (OnConfirm, OnCancel, Cleanup), (title), ())

private:
    void Answer(OnMessageDelegate answer);

    OnMessageDelegate confirmDelegate, cancelDelegate;
};

}  // namespace game
