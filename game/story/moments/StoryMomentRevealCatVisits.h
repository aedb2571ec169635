#pragma once
// The drawer opens and shows when the next cat looks in, which is in a moment.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentRevealCatVisits : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentRevealCatVisits";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    Pages dialogueCatVisit;  // Dive's
    BOOST_DESCRIBE_CLASS(StoryMomentRevealCatVisits, (StoryMoment), (), (dialogueCatVisit), ())

private:
    static void ShowDrawer(bool show);
    engine::Task LetCatCome();
    void OnRead();
    engine::Task EndLater();
};

}  // namespace game
