// Whoever taps everywhere, or loses the game in the middle of a step, gets on all the same.

#include "engine/core/Random.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

class RestlessPlayerTest : public LessonFixture {
protected:
    void TapEverywhere(double seconds) {
        for (int taps = static_cast<int>(seconds * 5); taps > 0; --taps) {
            TapAt(engine.screen.Size() * Vector2(Random::Between(0.f, 1.f), Random::Between(0.f, 1.f)));
            Wait(0.07);
        }
    }
    // From one step to the next: taps, the end of the game, and at last what the paw shows.
    void Play(const std::vector<std::string>& steps) {
        EnterHomeFor(steps);
        PlayerCurrency::Instance()->AddCoins(6000, PlayerCurrency::CurrencyTypes::Soft, "Test");
        PlayerCurrency::Instance()->AddGems(30, PlayerCurrency::CurrencyTypes::Soft, "Test");
        HardwareManager& materials = *HardwareManager::Instance();
        materials.SetHardware(materials.GetHardwareItem("Wallpaper"), 3);
        for (const std::string& step : steps) {
            TapEverywhere(5);
            if (!IsDone(step)) Restart();
            TapEverywhere(5);
            FollowToEndOf(step);
            if (HasFailure()) return;
        }
    }
};

TEST_F(RestlessPlayerTest, GetsASeat) {
    Play({"FTUEnterHome", "FTULookAround", "FTUBuySeat", "FTUPlaceSeat"});
}

TEST_F(RestlessPlayerTest, GetsAFriendAndABedroom) {
    Play({"FTUNewFriend", "FTULevelUp", "FTUTryBedroom", "FTURenovate", "FTUEnterBedroom"});
}

}  // namespace game
