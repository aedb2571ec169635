#pragma once
// A cat has reached its next level: it celebrates on the stage of new cats, and then its sign says what the level
// brings.

#include <optional>

#include "game/cats/CustomRuredAttributes.h"
#include "game/house/hud/WithoutHud.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace engine {
class Label;
class Skin;
}  // namespace engine

namespace game {

class RoomManager;
class RuredController;
struct UnlockLevel;
struct UnlockTier;

class CatLevelUpPanel : public Panel {
public:
    // Puts the cat on the stage and lets it celebrate. Then the player is back in its room. While he meets a new cat
    // there, he only reads it.
    static void Celebrate(const CatRecord& kitty);
    // The same for a cat that stands there. It has that level already. Afterwards the player sees this room again;
    // none: the living room.
    void ShowWithRured(const CatRecord& kitty, RoomManager* returnTo);

    // From the celebration on, until the player has read what the level brings.
    bool IsCelebrating() const { return withoutHud.has_value(); }

    // What the level adds to the rewards that a cat earns, in percent.
    static float MultiplierAmount(int level);

    // A player who has cards left gives them away next.
    void OnDone();
    Doing WhatPlayerDoes() const override { return Doing::MeetingCat; }
    void OnBackPressed() override {}
    void OnHide() override;

protected:
    engine::Ref<engine::Skin> frame;
    engine::Ref<engine::Label> title, previousLevel, previousMultipliers, currentLevel, currentMultipliers;
    engine::Ref<engine::SceneObject> contentParent;
    std::string cellPrefab, particles;  // templates
    BOOST_DESCRIBE_CLASS(CatLevelUpPanel, (Panel), (OnDone),
                         (frame, title, previousLevel, previousMultipliers, currentLevel, currentMultipliers,
                          contentParent, cellPrefab, particles),
                         ())

private:
    void PopulateItems(const UnlockLevel* unlockLevel);
    void ClearItems();
    static SpriteWrapper GetReward(const UnlockTier& tier);
    // On the stage, fingers go through it.
    static void SetCatInteraction(bool on);
    static engine::Task ShowOnAnimComplete(engine::Ref<CatLevelUpPanel> panel);
    static engine::Task ShowParticles(engine::Ref<RuredController> target, std::string particles);

    CatRecord rured;
    engine::Ref<RoomManager> returnTo;
    std::optional<WithoutHud> withoutHud;  // from the celebration on
};

}  // namespace game
