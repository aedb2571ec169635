#pragma once
// Of the renovated room in the middle of the screen, while the whole house is seen: how many cats live there, how many
// would like a treat, and a button to dress them all up.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class RoomManager;
class RuredButton;

class RoomInfoPanel : public engine::Component {
public:
    // Shows how many cats want a treat, and returns the number.
    int UpdateTreatCount();
    int CheckForBuffs() const;
    // There are cats here, and the player has a hat.
    bool CheckForAvailableHats() const;

    // Switches it on a frame after that may be: whoever has just answered a question leaves for a room first.
    void Show(bool may);
    // Stays away until the player has been in the room that was just renovated.
    void HideUntilEntered();
    void RoomEntered();

    // Says how full the room in the middle of the screen is, and offers treats and hats there, locked while no cat
    // could have them. Signs of all others would lie over their cats.
    void Reveal(bool reveal);

    // What its two buttons do.
    void EnterRoom();
    void OnRandomiseHats();
    // Who has the treats gives them to the cats of a room, which the camera shows by then.
    static inline engine::PerRun<engine::Event<RoomManager&>> onTreatAll;
    // Who has the hats puts them onto the cats of a room.
    static inline engine::PerRun<engine::Event<RoomManager&>> onRandomHats;

    void OnCreated() override;
    void OnEnabled() override;

protected:
    engine::Ref<engine::Label> kittieCount, catsToTreat;
    engine::Ref<RuredButton> treatButton, randomHatsButton;
    BOOST_DESCRIBE_CLASS(RoomInfoPanel, (), (EnterRoom, OnRandomiseHats),
                         (kittieCount, catsToTreat, treatButton, randomHatsButton), ())

private:
    static engine::Task EnterRoomIE(engine::Ref<RoomManager> room, float delay);

    engine::Ref<RoomManager> room;
    bool mayShow = false;
};

}  // namespace game
