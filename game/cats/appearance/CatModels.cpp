#include "game/cats/appearance/CatModels.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/staging/Theatre.h"
#include "game/cats/appearance/RuredHats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

std::optional<ModelView::Look> CatModels::LookOf(const CustomRuredAttributes& cat) {
    if (cat.headId.empty() || cat.bodyId.empty() || cat.furId.empty()) return std::nullopt;
    return ModelView::Look{.model = cat.bodyId + " + " + cat.headId,
                           .coat = cat.furId,
                           .colors = {{"fur", cat.mainColor},
                                      {"light", cat.secondaryColor},
                                      {"pattern", cat.tertiaryColor},
                                      {"outline", cat.outlineColor},
                                      {"eye", cat.eyeColor}}};
}

SceneObject* CatModels::LoadRured(const CatRecord& record) {
    const auto look = record ? LookOf(*record) : std::nullopt;
    if (!look) return nullptr;
    SceneObject& object = Templates::MakeInactive("cat/Cat");
    object.name = record->catId;
    object.Find("Model")->Get<ModelView>()->Show(*look);
    RuredController& cat = *object.Get<RuredController>();
    cat.SetAttributes(record);
    if (const HouseController* house = HouseController::Instance()) cat.SetRoom(house->GetRoom(record->roomNumber));
    object.SetActive(true);
    object.GetInChildren<RuredHats>(true)->ShowHat(record->hatId, false);
    return &object;
}

Bitmap CatModels::TakePortrait(const ModelView::Look& cat, const std::string& pose, const std::string& hat, int size) {
    Theatre& theatre = *Engine::Current().theatre;
    Stage stage;
    stage.background = {0, 0, 0, 0};
    const std::shared_ptr<Figure> figure = stage.Add(theatre.looks.FindModel(cat.model, cat.coat));
    figure->colors = cat.colors;
    figure->joints = figure->model->Joints()->Place(theatre.looks.FindPose(pose));

    std::shared_ptr<Figure> worn;
    if (!hat.empty()) {
        const int head = figure->model->Joints()->Find("Head_M");
        worn = stage.Add(theatre.looks.FindModel(hat), figure->joints[static_cast<size_t>(head)]);
    }

    // From a little above and to the side, so near that the cat fills the picture.
    const Quaternion turn = FromEuler({9, 180 - 24, 0});
    const Vector3 middle{0, hat.empty() ? 0.62f : 0.7f, 0.06f};
    const View view{.place = middle - turn * Vector3(0, 0, 12), .turn = turn, .fieldOfView = hat.empty() ? 6.9f : 7.9f};
    const TextureTarget target(size, size);
    Renderer renderer(theatre.looks.HouseLight(), 4);
    renderer.Draw(stage, view, target);
    return target.ReadPixels();
}

}  // namespace game
