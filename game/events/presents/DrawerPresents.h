#pragma once
// In the drawer of the HUD: the way to the lucky wheel, coins or gems for an advert every few hours, what is on offer
// for money, and the game's pages on social networks.

#include "engine/core/Action.h"
#include "engine/core/Interval.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class SlidingDrawer;

class DrawerPresents : public engine::Component {
public:
    // --- What its buttons do

    void OnLuckySpin();
    void OnWatchAdvert();
    void OnSpecials();
    void OnFacebookLike() { OpenPage("Facebook"); }
    void OnInstagramFollow() { OpenPage("Instagram"); }
    // What an advert pays, without a box round it.
    void OnFreeCurrency();

    // --- For the introduction

    RuredButton* LuckySpinButton() const { return luckySpinButton.Get(); }
    // Runs once, when the wheel was opened.
    void SetFtuCompletionDelegate(engine::Action<> completion) { ftuCompletionDelegate = std::move(completion); }

    void OnEnabled() override;
    void OnFrame() override;

protected:
    engine::Ref<RuredButton> luckySpinButton, watchAdButton;
    engine::Ref<engine::SceneObject> wheelLock, advertLock;  // on both, until the story has told of them
    engine::Ref<engine::SceneObject> lights;                 // round the button of the wheel, while a turn is free
    engine::Ref<engine::SceneObject> speechBubble;
    engine::Ref<engine::Label> speechText, speechAmount;
    engine::Ref<engine::Image> speechIcon;
    float lightOnDuration = 1, lightOffDuration = 0.5f;
    BOOST_DESCRIBE_CLASS(DrawerPresents, (),
                         (OnLuckySpin, OnWatchAdvert, OnSpecials, OnFacebookLike, OnInstagramFollow, OnFreeCurrency),
                         (luckySpinButton, watchAdButton, wheelLock, advertLock, lights, speechBubble, speechText,
                          speechAmount, speechIcon, lightOnDuration, lightOffDuration),
                         (isGems))

private:
    // In a box, which the player opens.
    void ShowGiftBoxReveal() const;
    // Draws what the next advert pays.
    void SetWatchAdRewards();
    static bool CanWatchAdvert();
    // The next turn of the wheel costs nothing.
    static bool CanHighlightSlidingDrawer();
    // The story of the wheel is still to be told, and it is time for it.
    static bool CanTriggerLuckySpinFTU();
    static void OpenPage(const std::string& network);
    void Blink();
    // The bubble comes when the open drawer stands still, and goes a moment after it was closed.
    void FollowDrawer();
    void Refresh();

    engine::Action<> ftuCompletionDelegate;
    bool isGems = false;
    float lightTime = 0;  // in this phase, in real time
    bool drawerIsOpen = false;
    float slidesFor = 0;  // seconds of real time
    engine::Interval refresh{0.3f, 0.3f};
};

}  // namespace game
