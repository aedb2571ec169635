#pragma once
// A quest for which the player gives something away. It says what is missing, or asks, and looks again when the player
// has answered: it is paid and complete together, once, or not at all.

#include "game/quests/RuredQuest.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class DonationQuest : public RuredQuest {
public:
    bool IsDonation() const override { return true; }
    void TryDonate() override;

    BOOST_DESCRIBE_CLASS(DonationQuest, (RuredQuest), (), (), ())

protected:
    // Whether the player has what it takes, and if not, in words.
    virtual bool CanDonate() const = 0;
    virtual std::string WhatIsMissing() const = 0;
    // Shows the question. The action follows a Yes.
    virtual void Ask(engine::Action<> confirm) const = 0;
    // Takes it from the player, and notes that.
    virtual void Donate() = 0;

    // Who gets it. None, with a line in the log, for somebody who isn't known any more.
    struct Receiver {
        std::string name;
        SpriteWrapper picture;
    };
    std::optional<Receiver> FindReceiver() const;

private:
    void Confirmed();
    void SayWhatIsMissing() const;
};

}  // namespace game
