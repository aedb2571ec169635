#pragma once
// Lets rewards fly from where the player got them to where they are counted:
//
//     const int count = ParticleStorms::GetParticleCountForRewardSize(coins);
//     ParticleStorms::Instance()->SpawnCoinStorm(pointer.position, count);
//
// Places are on the screen, in pixels from its lower left corner. With an anchor, they come from that thing in the
// house. content/rewards says how each kind looks.

#include "game/app/modules/Singleton.h"
#include "game/ui/rewards/ParticleStorm.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class ParticleStorms : public Singleton<ParticleStorms> {
    using Vector2 = engine::Vector2;
    using Box = engine::Box;
    using Anchor = engine::SceneObject*;

public:
    static constexpr int smallCount = 32, largeCount = 128;
    // From 3 for nothing to 8 for 128 and more.
    static int GetParticleCountForRewardSize(int rewardCount);

    // Until the first of all that flies to a place right now has arrived there. What shows a balance waits for it.
    static engine::Wait ArrivalAt(const Box* place);
    // Until all that flies right now, wherever to, has landed. What starts later doesn't prolong it.
    static engine::Wait LandingOfAll();

    // Where each kind is counted. The scene says it.
    engine::Ref<Box> coinTarget, gemTarget, starTarget, hardwareTarget, treatsTarget, cardsTarget, candyTarget;

    // Lets coins and gems fly to the purses of another screen. The same call again takes that back.
    void SwapPurses(engine::Ref<Box>& coins, engine::Ref<Box>& gems);

    // Whether something is on its way there, or its sparks are still seen.
    bool FlyTo(const Box* place) const;
    // The same for all that the player was given. Payments count as well, but not what cats earn: somebody always
    // earns something. What would cover the places where it lands waits for it.
    static bool BringPresents();
    // All that is in the air.
    void GoBehindScreens();

    void SpawnCoinStorm(Vector2 screenPos, int count, Anchor anchor = nullptr);
    // The other way: coins leave the purse for what they pay.
    void SpawnPaymentStorm(int count, Box& target);
    void SpawnGemStorm(Vector2 screenPos, int count, Anchor anchor = nullptr);
    void SpawnXPStorm(Vector2 screenPos, int count, Anchor anchor = nullptr);
    // These show the picture of the material or treat.
    void SpawnHardwareStorm(Vector2 screenPos, int count, SpriteWrapper image, Anchor anchor = nullptr);
    void SpawnTreatsStorm(Vector2 screenPos, int count, SpriteWrapper image, Anchor anchor = nullptr);
    // These fly to where they are told; cards and what seasons are paid in to their usual place if that is nowhere.
    void SpawnCardStorm(Vector2 screenPos, int count, Box* target = nullptr, Anchor anchor = nullptr);
    // Each season may give the picture of its own candy.
    void SpawnCandyStorm(Vector2 screenPos, int count, Box* target = nullptr, Anchor anchor = nullptr,
                         SpriteRef image = {});
    void SpawnChristmasCandyStorm(Vector2 screenPos, int count, Box* target = nullptr, Anchor anchor = nullptr);
    void SpawnEasterEggStorm(Vector2 screenPos, int count, Box* target = nullptr, Anchor anchor = nullptr);
    void SpawnSmallGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor = nullptr);
    void SpawnMediumGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor = nullptr);
    void SpawnLargeGiftStorm(Vector2 screenPos, int count, Box* target, Anchor anchor = nullptr);
    void SpawnRibbonStorm(Vector2 screenPos, int count, Box* target, Anchor anchor = nullptr);
    void SpawnCowboyHatStorm(Vector2 screenPos, int count, Box* target, Anchor anchor = nullptr);

    BOOST_DESCRIBE_CLASS(ParticleStorms, (),
                         (coinTarget, gemTarget, starTarget, hardwareTarget, treatsTarget, cardsTarget, candyTarget),
                         (), ())

private:
    // Makes the storm of that name; none when there is no place for it to go.
    ParticleStorm* Spawn(const std::string& name, Vector2 screenPos, int count, Box* target, Anchor anchor);
};

}  // namespace game
