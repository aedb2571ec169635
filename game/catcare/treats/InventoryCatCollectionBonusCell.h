#pragma once
// A badge that tells what a cat enjoys at the moment: its treat, and how long that still works; its hat; or, while it
// wears none, a button that offers one.

#include "engine/core/PerRun.h"
#include "engine/data/TimeSpan.h"
#include "game/cats/CustomRuredAttributes.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;
class MultipliersCell;
class RuredButton;

class InventoryCatCollectionBonusCell : public engine::Component {
public:
    enum class BonusType { None, Hat, Treat, EquipHat };
    BOOST_DESCRIBE_NESTED_ENUM(BonusType, None, Hat, Treat, EquipHat)

    void Configure(const CatRecord& cat, BonusType bonus);
    // What all of it comes to, in place of a single thing.
    void ShowSummary(const CustomRuredAttributes& cat);

    void OnEquipHat();
    // Who has the hats lets the player choose one for this cat.
    static inline engine::PerRun<std::function<void(const CatRecord&)>> chooseHat;

    engine::Label* BonusTimerText() const { return bonusTimerText.Get(); }
    game::MultipliersCell* MultipliersCell() const { return multipliersCell.Get(); }

    void OnEnabled() override { UpdateDisplay(); }
    void OnDisabled() override;
    void OnFrame() override { UpdateTimer(); }

protected:
    engine::Ref<ManagedImage> bonusImage;
    engine::Ref<engine::Label> bonusTimerText;
    engine::Ref<RuredButton> equipHatButton;
    engine::Ref<game::MultipliersCell> multipliersCell;
    BOOST_DESCRIBE_CLASS(InventoryCatCollectionBonusCell, (), (OnEquipHat),
                         (bonusImage, bonusTimerText, equipHatButton, multipliersCell), (type))

private:
    void ShowFactors();
    void UpdateDisplay();
    void UpdateTimer();
    engine::TimeSpan GetRemainingTimeSpan() const;

    CatRecord attributes;
    BonusType type = BonusType::None;
    int shownSeconds = -1;
};

}  // namespace game
