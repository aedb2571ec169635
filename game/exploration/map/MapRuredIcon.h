#pragma once
// Stands for a cat that is away: who it is, how long it will be, and what it costs in gems to have it back now. On the
// map, one stands for all cats at a place. When its time is up, it has the cat brought home.

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class CharacterItem;

class MapRuredIcon : public engine::Component {
public:
    void SetIcon(const CatRecord& kitty);
    // The first of them, and how many there are. Nobody: it isn't seen.
    void SetIconAsCounter(const std::vector<CatRecord>& kitties);

    const CatRecord& Rured() const { return rured; }
    int RushGemRequirement() const { return rushGemRequirement; }

    // --- Its buttons

    void OnRush();
    void OnWatch();
    void OnQuestPressed();
    // Says on whose errand a cat is.
    static void TellWhoSent(const CustomRuredAttributes& cat, const CharacterItem& who);
    // Pulses, and a hand shows where to tap.
    void PulseRush(bool pulse);

    void OnEnabled() override { ShowHand(); }
    void OnFrame() override;

protected:
    engine::Ref<ManagedImage> ruredImage, storyCharacter;
    engine::Ref<engine::Label> countText, timer, gemCost;
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<RuredButton> rushButton, watchButton;
    engine::Ref<engine::SceneObject> storyIcon, storyFrame;

    BOOST_DESCRIBE_CLASS(MapRuredIcon, (), (OnRush, OnWatch, OnQuestPressed),
                         (ruredImage, storyCharacter, countText, timer, gemCost, progressSlider, rushButton,
                          watchButton, storyIcon, storyFrame),
                         (rushGemRequirement))

private:
    // Lets in everybody whose time is up, which this has changed.
    static void SendRuredHome(const CatRecord& kitty, engine::DateTime returns);
    static engine::Task Rush(CatRecord kitty, int price);

    engine::TimeSpan TimeLeft() const;
    void UpdateExplorationProgress();
    void RushGemDisplay();
    void CheckAdAvailability();
    void CheckForQuest();
    void ShowHand();

    CatRecord rured;
    const CharacterItem* questCharacter = nullptr;
    int rushGemRequirement = 0;
    TapHand tutorialHand;
    engine::Ref<engine::Box> showHandTarget;
};

}  // namespace game
