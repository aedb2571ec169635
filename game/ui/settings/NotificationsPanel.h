#pragma once
// Asks once whether the cats may call the player back when something waits.

#include "game/ui/panels/Panel.h"

namespace game {

class NotificationsPanel : public Panel {
public:
    // It has asked, or the introduction is over. Only then the settings offer reminders.
    static bool HaveNotificationsBeenIntroduced();

    void OnOkPressed();
    void OnLaterPressed();

    // The question wants an answer.
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

    BOOST_DESCRIBE_CLASS(NotificationsPanel, (Panel), (OnOkPressed, OnLaterPressed), (), ())
};

}  // namespace game
