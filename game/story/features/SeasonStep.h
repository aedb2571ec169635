#pragma once
// The beginning of a season: its picture fills the screen, and then somebody tells what is on. Candy of an earlier one
// is gone by then. At the end, the season's special cat is on offer if it has one.

#include "game/story/features/FeatureStep.h"

namespace game {

class SpecialEvent;

class SeasonStep : public FeatureStep {
public:
    std::string KeptAs() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;
    // The words about the season were read.
    virtual void OnIntroduced() { Later(0.1f, WhenDone()); }

    // Nobody can be shown its store any more.
    bool IsSeasonOver() const { return CurrentSeason() != season; }
    // What everybody gets to begin with.
    static void GiveCandy();

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(SeasonStep, (FeatureStep), (), (dialogueComponents), ())

private:
    // The one that is on, if this step introduces it.
    const SpecialEvent* CurrentSeason() const;

    const SpecialEvent* season = nullptr;  // while this introduces it, which may last beyond its end
};

}  // namespace game
