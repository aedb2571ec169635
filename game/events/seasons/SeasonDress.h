#pragma once
// Dresses the house up for the event that is on, and takes it all down again when that is over.

#include "game/events/seasons/ThemeUIGroup.h"

namespace game {

class RoomManager;
struct SeasonLook;

class SeasonDress : public engine::Component {
public:
    // Looks which event is on.
    void Update();
    // Dresses a room that isn't one of the house, and the garden around it.
    void DressGuestRoom(const RoomManager& room, const engine::SceneObject& garden);

    void OnCreated() override;
    void OnFrame() override { Update(); }

protected:
    engine::Ref<engine::SceneObject> grounds;
    ThemeUIGroup::List themesUIGroups;      // what stands in the garden
    std::vector<std::string> pavedGardens;  // all others are lawns
    BOOST_DESCRIBE_CLASS(SeasonDress, (), (), (grounds, themesUIGroups, pavedGardens), (ShownEvent))

private:
    void PutOn(const SeasonLook& look);
    void TakeOff();
    void Light(const SeasonLook& look) const;
    void DressGrounds(const engine::SceneObject& garden, const SeasonLook& look);
    // What is seen of the house from the garden.
    static void DressRoof(const engine::SceneObject& roof, const SeasonLook& look);
    void DressRoom(const RoomManager& room, const SeasonLook& look);
    void DressGardens(const SeasonLook& look);
    // Hangs a model on a wall, which takes it along wherever it goes.
    void Hang(engine::SceneObject& wall, const std::string& thingName, const std::string& model, float width);
    std::string ShownEvent() const { return shown ? shown->Name() : ""; }

    const SpecialEvent* shown = nullptr;
    size_t renovated = 0;  // rooms and gardens, when the gardens were dressed
    std::vector<engine::Ref<engine::SceneObject>> hidden, hanging;
};

}  // namespace game
