#pragma once
// Flies over the house as it can be one day: every room furnished, and cats everywhere. Then the player's own house is
// back as it was. Nothing of what is shown is ever saved.

#include "game/cats/CustomRuredAttributes.h"
#include "game/story/StoryMoment.h"

namespace game {

class RoomManager;

class StoryMomentHousePreview : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentHousePreview";

    bool IsUIMoment() const override { return false; }

    BOOST_DESCRIBE_CLASS(StoryMomentHousePreview, (StoryMoment), (), (),
                         (previewCats, skipPreview, roomFurnitureTemplate, cameraFlight))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    engine::Task ShowPreview();

    void PreparePreviewData();
    void EmptyRooms() const;
    void AddPreviewCats() const;
    static void AddPreviewCat(const CatRecord& record);
    void TakeOff();
    static void SetSuitcaseVisible(bool visible);

    engine::Task ClearPreviewData();

    std::string previewCats = "cats/preview";                  // a file with their records
    std::string roomFurnitureTemplate = "house/PreviewHouse";  // all rooms, each of which its animator switches on
    std::string cameraFlight = "HousePreviewFlight";           // how the view moves meanwhile
    bool skipPreview = false;
    engine::Ref<engine::SceneObject> roomFurnitureObject;
};

}  // namespace game
