#pragma once
// Lets a cat play in the toy home, in the room that belongs to its own, with a toy.

#include "engine/core/PerRun.h"
#include "game/app/attention/Occupation.h"
#include "game/catcare/toys/ToyInteraction.h"
#include "game/catcare/toys/ToyInteractionTypes.h"
#include "game/catcare/toys/ToyRoom.h"

namespace game {

class ToyInteractionManager : public engine::Component {
public:
    struct ToyInteractionItem {
        ToyInteractionTypes type = ToyInteractionTypes::LaserPointer;
        std::string toyInteractionPrefab;

        static constexpr auto required = {"type", "toyInteractionPrefab"};
    };

    // The newest one; none outside the toy home.
    static ToyInteractionManager* Instance() { return instance->Get(); }

    void StartToyInteraction(ToyInteractionTypes type, std::string_view roomId, const CatRecord& ruredAttributes);
    static void CompleteToyInteraction();
    // What the cat plays with; none before it has come.
    const ToyInteraction* Toy() const { return toy.Get(); }

    // The first one stands in for what there isn't.
    const ToyInteractionItem& GetToyInteractionItem(ToyInteractionTypes type) const;
    ToyRoom& GetRoom(std::string_view roomId) const;

    void OnCreated() override { *instance = this; }

    static constexpr auto required = {"toyRooms", "toyInteractions"};

protected:
    std::vector<engine::Ref<ToyRoom>> toyRooms;
    std::vector<ToyInteractionItem> toyInteractions;
    BOOST_DESCRIBE_CLASS(ToyInteractionManager, (), (), (toyRooms, toyInteractions), ())

private:
    engine::Ref<ToyInteraction> toy;
    const Occupation plays{Doing::PlayingWithCat};
    static inline engine::PerRun<engine::Ref<ToyInteractionManager>> instance;
};
BOOST_DESCRIBE_STRUCT(ToyInteractionManager::ToyInteractionItem, (), (type, toyInteractionPrefab))

}  // namespace game
