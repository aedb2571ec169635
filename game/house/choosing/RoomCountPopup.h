#pragma once
// Floats over a room while a cat looks for a home: how full the room is, and a button for more places. Who buys some
// for a cat lets it move in with that.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"

namespace engine {
class Label;
}

namespace game {

class RoomManager;
class RuredButton;

class RoomCountPopup : public engine::Component {
public:
    static constexpr auto needs = {"catCount", "expandButton"};

    void Configure(RoomManager& room);
    bool IsFull() const;
    bool CanExpand() const;

    void OnExpand();
    // It pays for its place, unless it only moves. The question for its room is answered with that.
    void AddCatToHouse(const CatRecord& kitty);
    // The cat that moved in. Whoever shows it as a find can go.
    static inline engine::PerRun<engine::Event<const CatRecord&>> onCatAddedToCollection;

protected:
    engine::Ref<engine::Label> catCount;
    engine::Ref<RuredButton> expandButton;
    BOOST_DESCRIBE_CLASS(RoomCountPopup, (), (OnExpand), (catCount, expandButton), ())

private:
    void OnPlacesBought();

    engine::Ref<RoomManager> room;
};

}  // namespace game
