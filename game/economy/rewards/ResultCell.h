#pragma once
// A card that shows a reward: its picture, how much of it there is, and what it is called. It can appear some time
// after its panel, and lead somewhere once.

#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class BaseReward;

class ResultCell : public engine::Component {
public:
    using SelectDelegate = engine::Action<>;

    // It appears after so many seconds of real time; with less than 0.1 at once.
    void ConfigureCell(const BaseReward& reward, float revealDelay);
    void Reveal();

    // Where it leads.
    void SetSelectDelegate(SelectDelegate to) { selectDelegate = std::move(to); }
    // Goes there, once. Until the first chapter of the introduction is over, nothing happens.
    void OnSelect();

    RuredButton* Button() const { return button.Get(); }

    // What would have revealed it, or still counts, ends now.
    void OnDisabled() override;

protected:
    SelectDelegate selectDelegate;
    engine::Ref<ManagedImage> item;
    std::vector<engine::Ref<ManagedImage>> others;  // show the same, where a card has a heap of it
    engine::Ref<engine::Label> amount, titleText;
    engine::Ref<engine::Label> itemName;  // of furniture, on cards that have room for it
    engine::Ref<engine::Label> shopTag;   // what it costs, on cards of things that only come into the shop
    engine::Ref<engine::Skin> tile;       // takes the item's colours
    engine::Ref<engine::SceneObject> revealAnchor;
    engine::Ref<RuredButton> button;
    // Shows things standing on one line, in pictures that stay sharp at that size.
    bool large = false;
    bool countsUp = false;  // the amount, once it appears

    BOOST_DESCRIBE_CLASS(ResultCell, (), (OnSelect),
                         (item, others, amount, titleText, itemName, shopTag, tile, revealAnchor, button, large,
                          countsUp),
                         ())

private:
    void ShowPicture(const BaseReward& reward);
    void ShowTitle(const BaseReward& reward);
    engine::Task RevealAfter(float seconds);
    void ShowAmount(int now);
    engine::Task CountUp(int to);

    engine::TaskHandle revealing;
    int shownAmount = 0;
};

}  // namespace game
