#pragma once
// Gives a cat its name: typed, or thrown by the dice. Whoever asked hears the name that the cat has in the end, however
// the panel closes.

#include "engine/interface/InputField.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class ManagedImage;
class RuredButton;

class NamePanel : public Panel {
public:
    using OnConfirmDelegate = engine::Action<const std::string&>;

    void Configure(const CatRecord& kitty);
    // Right after that. Runs once.
    void SetConfirmDelegate(OnConfirmDelegate whenNamed) { confirmDelegate = std::move(whenNamed); }

    // A cat has another name than this old one: for quests and menus that show it.
    static inline engine::PerRun<engine::Event<const CatRecord&, const std::string&>> onRenamed;

    // Empties the field, to type another name.
    void OnClear();
    void OnRandomise();
    // A name that nobody can read, or wants to, is not taken: the dice offer one in its place.
    void OnConfirm();
    void OnCancel() { Hide(); }

    // --- For the introduction

    void LockClose(bool lockClose);
    // The player has to think of a name, or throw the dice: a hand shows how.
    void ForceRandom();

    Doing WhatPlayerDoes() const override { return Doing::NamingCat; }
    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::InputField> input;
    engine::Ref<engine::Label> letters;  // how many the name has, and may have
    engine::Ref<ManagedImage> catImage;
    engine::Ref<RuredButton> closeButton, randomButton, confirmButton;
    BOOST_DESCRIBE_CLASS(NamePanel, (Panel), (OnClear, OnRandomise, OnConfirm, OnCancel),
                         (input, letters, catImage, closeButton, randomButton, confirmButton), ())

private:
    void ShowCat();
    void OnValueChanged(const std::string& name);
    void CountLetters();
    void CheckHand();
    // There is a new name, so "Okay" leads on.
    void EndLesson();

    CatRecord attributes;
    OnConfirmDelegate confirmDelegate;
    bool showHand = false;
    TapHand tutorialHand;
};

}  // namespace game
