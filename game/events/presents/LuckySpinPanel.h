#pragma once
// The lucky wheel on its stage. A turn is paid for in gems, but for the first of a day; an advert pays for the second.
// The player sees the prize when the wheel stops, but owns it from the moment in which it starts to turn.

#include "game/app/persist/ObservablePref.h"
#include "game/events/presents/Gift.h"
#include "game/events/presents/LuckySpin.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class BaseReward;

class LuckySpinPanel : public Panel {
public:
    enum class SpinStates { Ready, Spinning, CollectingRewardWithPanels, CollectingRewardSimple };
    BOOST_DESCRIBE_NESTED_ENUM(SpinStates, Ready, Spinning, CollectingRewardWithPanels, CollectingRewardSimple)

    // --- For the introduction: the next turn is free, and stops beside a cat, or wins it

    bool ForcedFtuReward = false, ForcedFtuRewardWin = false;
    // It can't be closed before that. The delegate runs once the player has seen to the prize.
    void ShowWithFtuDelegate(engine::Action<> completion);

    // The device tells the player when a turn is free again.
    static void SetLuckySpinNotification();

    // --- What its buttons do

    void OnSpin();
    void OnCollectRewards();
    void OnWatchAdvert();

    int GemCost() const;  // of the next turn
    bool CanOfferAd() const;
    SpinStates SpinState() const { return spinState; }

    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    std::string segmentPrefab = "widgets/LuckySpinSegment";
    engine::Ref<LuckySpin> wheel;
    engine::Ref<engine::Animator> stage;  // lamps, and a cat that watches
    engine::Ref<engine::SceneObject> segments, freeTag, rewardsPanel;
    engine::Ref<RuredButton> spinButton, watchVideoButton, closeButton, collectRewardButton;
    engine::Ref<engine::Label> spinLabel, rewardAmount;
    engine::Ref<ManagedImage> rewardItem;
    engine::Ref<engine::Box> coinPurse, gemPurse;  // where coins and gems fly to
    BOOST_DESCRIBE_CLASS(LuckySpinPanel, (Panel), (OnSpin, OnCollectRewards, OnWatchAdvert),
                         (segmentPrefab, wheel, stage, segments, freeTag, rewardsPanel, spinButton, watchVideoButton,
                          closeButton, collectRewardButton, spinLabel, rewardAmount, rewardItem, coinPurse, gemPurse),
                         (spinState, GemCost))

private:
    int PriceOfTurn() const;  // in gems, whether or not an advert has paid for it
    bool IsForced() const { return ForcedFtuReward || ForcedFtuRewardWin; }
    void SetSpinState(SpinStates to);
    void Spin();
    int GetForcedPosition() const;
    // Makes the prize and notes it, so that it isn't lost if the game ends before the player has seen it.
    void NotePrize(const Gift& prize);
    void OnStopped(int position);
    // As the currency shop does: once for this screen's purses, and again for those behind it.
    void SwapPurses();
    // Whether coins or gems still fly to one of them.
    bool FillsPurse() const;

    // Nothing of an earlier turn is left on it. With so many turns of the day behind him, the player has no other.
    void BeginAnew(int mostSpins);
    // What was won has a screen of its own, which may lead on. The wheel that comes back then is a new one.
    void OnCovered();
    void PopulateRewards();
    void ShowRewards(bool show);
    // The same, as the player sees it: what was won fades, and the wheel gets bright again.
    void LetRewardsFade();
    void ShowAsWon(bool won);
    void ShowAdOffer(bool show);
    void LookForAdvert();
    void UpdateSpinDetails();
    // A new day may begin while the player looks at the wheel.
    void LookForNewDay();
    // The prize flies to where it is counted, and a new wheel takes its place before the player's eyes.
    static engine::Task GetReady(engine::Ref<LuckySpinPanel> panel);
    void EndFtu() { ftuCompletionDelegate.RunOnce(); }

    SpinStates spinState = SpinStates::Ready;
    std::optional<Gift> collectedReward;
    std::unique_ptr<BaseReward> baseCollectedReward;
    // Whoever has seen an advert turns for nothing once, also if the game ends before that.
    ObservablePrefBool adWatchFreeSpin{"LuckySpinPanel_AdWatchFreeSpin", false};
    bool offersAd = false, comesAgain = false;
    int turnsShown = 0;  // of the day, before the one that is offered
    engine::TaskHandle gettingReady;
    engine::Action<> ftuCompletionDelegate;
};

}  // namespace game
