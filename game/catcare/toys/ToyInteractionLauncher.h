#pragma once
// Takes a cat from the house to the toy home, and the player back to that cat. It stays while the scenes change.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/catcare/toys/ToyInteractionTypes.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class ToyInteractionLauncher : public engine::Component {
public:
    // The first one; none before the house was entered.
    static ToyInteractionLauncher* Instance() { return instance->Get(); }

    // Remembers what is to be played, and goes there. The room is that of the cat in the house.
    void PrepareToyInteraction(ToyInteractionTypes type, const std::string& roomId, const CatRecord& ruredAttributes);
    // The cat that plays, or played last.
    const CatRecord& NextRured() const { return nextRured; }

    void OnCreated() override;

private:
    void OnSceneLoaded(const std::string& scene);
    engine::Task ReturnToRuredCam();
    void PlayWithAnyCat();

    ToyInteractionTypes nextInteractionType = ToyInteractionTypes::LaserPointer;
    std::string nextRoomId;
    CatRecord nextRured;

    static inline engine::PerRun<engine::Ref<ToyInteractionLauncher>> instance;

    BOOST_DESCRIBE_CLASS(ToyInteractionLauncher, (), (), (), (nextInteractionType, nextRoomId))
};

}  // namespace game
