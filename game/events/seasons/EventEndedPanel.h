#pragma once
// Sums up an event that is over: what there was to get, what the player got of it, and the coins that the rest of the
// candy turns into, if there is any. The same button leads from one to the next. Whoever closes it before gets the
// coins all the same.

#include "engine/interface/Label.h"
#include "game/events/seasons/EventEndedItemsCell.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class EventEndedPanel : public Panel {
public:
    // Before it is shown.
    void Configure(const SpecialEvent* ended);
    // Lights up what the player got; the next time, turns what candy there is into coins and closes.
    void OnGo();
    void OnClose();

    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> goButton;
    engine::Ref<engine::SceneObject> framePanel, contentParent, candyConversion, titleTransform;
    engine::Ref<engine::Image> candyConversionImage;
    engine::Ref<engine::Label> description;
    std::vector<engine::Ref<engine::SceneObject>> panelBackground;  // all parts of the frame
    std::string itemsCellPrefab;
    ThemeUIGroup::List themesUIGroups;
    BOOST_DESCRIBE_CLASS(EventEndedPanel, (Panel), (OnGo, OnClose),
                         (goButton, framePanel, contentParent, candyConversion, titleTransform, candyConversionImage,
                          description, panelBackground, itemsCellPrefab, themesUIGroups),
                         (RevealedCount))

private:
    bool SetTitle(const std::string& titlePrefab);
    void UpdateThemeUI(const SpecialEvent* event);
    void ListRewards();
    // What the button does next.
    void Offer(std::string_view term);
    engine::Task RevealRewards(float secondsBetween);
    static engine::Task ConvertAndHide(engine::Ref<EventEndedPanel> panel, float seconds);
    // Somebody is glad about a hat that lies free, and shows where it is.
    static void ThankForHats(const SpecialEvent& event);
    int RevealedCount() const { return revealedCount; }  // for journeys

    bool finishedReveal = false;
    int revealedCount = 0;
    const SpecialEvent* specialEvent = nullptr;
    std::vector<engine::Ref<EventEndedItemsCell>> specialEventRewardCells;
    engine::TaskHandle converting;
};

}  // namespace game
