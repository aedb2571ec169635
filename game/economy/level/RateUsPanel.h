#pragma once
// Asks somebody who has played for a while to rate the game in the store.

#include "game/ui/panels/Panel.h"

namespace game {

class RateUsPanel : public Panel {
public:
    // False for beginners, and for those who did it.
    bool ShowIfPossible();
    // The same as soon as the player has time for it, also after the next start.
    void AskSoon() const;

    void OnSurePressed();
    void OnLaterPressed() { Hide(); }

    // The question wants an answer.
    void OnBackPressed() override {}

protected:
    int minLevel = 7;

    BOOST_DESCRIBE_CLASS(RateUsPanel, (Panel), (OnSurePressed, OnLaterPressed), (minLevel), ())

private:
    bool MayAsk() const;
};

}  // namespace game
