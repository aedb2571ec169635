#pragma once
// A row of the list of treats: what it does, and how many the player has. Its button gives one away.

#include "engine/core/Action.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;

class TreatsCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<TreatsCell&, const TreatItem&>;

    void Configure(const TreatItem& item);
    // As a text; "0" for a treat that the stock doesn't know.
    std::string GetTreatAmount() const;
    void UpdateTreatAmount();

    void SetSelectionDelegate(SelectionDelegate delegate) { selectionDelegate = std::move(delegate); }
    void OnSelect();

    // Back from the treat shop or a present, there may be more.
    void OnEnabled() override {
        if (treat) UpdateTreatAmount();
    }

    const TreatItem* Item() const { return treat; }
    RuredButton* Button() const { return giveButton.Get(); }

protected:
    engine::Ref<ManagedImage> treatImage;
    engine::Ref<engine::Label> treatName, duration, packAmount;
    engine::Ref<game::MultipliersCell> multipliers;
    engine::Ref<RuredButton> giveButton;
    BOOST_DESCRIBE_CLASS(TreatsCell, (), (OnSelect),
                         (treatImage, treatName, duration, packAmount, multipliers, giveButton), ())

private:
    const TreatItem* treat = nullptr;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
