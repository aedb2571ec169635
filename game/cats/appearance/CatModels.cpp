/*
 * Turns a cat's record into a look, and the look into either a living object or a picture. LookOf
 * decides for both whether the cat can be shown at all; without a look, the loaders and
 * PictureInPose give null. Load makes the objects and differs only in the template and the
 * preparation, while the pictures all end in TakePortrait, which needs a theatre.
 */
#include "game/cats/appearance/CatModels.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/draw/stage/PutOn.h"
#include "engine/staging/Theatre.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/RuredHats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

namespace {

constexpr std::string_view joined = " + ";  // body and head

// Prepares the cat before it comes to life.
template <class Preparation>
SceneObject* Load(const CatRecord& record, std::string_view figureTemplate, Preparation prepare) {
    const auto look = record ? CatModels::LookOf(*record) : std::nullopt;
    if (!look) return nullptr;
    // Stays inactive until the look is shown and prepare has run, so that nothing wakes up with a
    // half-made cat.
    SceneObject& object = Templates::MakeInactive(figureTemplate);
    object.name = record->catId;
    object.Find("Model")->Get<ModelView>()->Show(*look);
    prepare(object);
    object.SetActive(true);
    object.GetInChildren<RuredHats>(true)->ShowHat(record->hatId, false);
    return &object;
}

}  // namespace

std::optional<ModelView::Look> CatModels::LookOf(const CustomRuredAttributes& record) {
    // One that the catalogue has lost keeps its old look.
    const RuredItem* known = record.rarity == Rarity::Common ? nullptr : RuredManager::Find(record.catId);
    // For a cat that the catalogue knows, the whole look comes from there, and what the player's
    // record says about fur or colors is ignored. Common cats are never looked up.
    const CustomRuredAttributes& cat = known ? *known->Attributes() : record;
    if (cat.headId.empty() || cat.bodyId.empty() || cat.furId.empty()) return std::nullopt;
    const std::string model = cat.bodyId + std::string(joined) + cat.headId;
    const Theatre* theatre = Engine::Current().theatre.get();
    // Without a theatre there is nothing to check against, so the look is returned unchecked.
    if (theatre && !theatre->looks.HasModel(model, cat.furId)) return std::nullopt;
    return ModelView::Look{.model = model,
                           .coat = cat.furId,
                           .colors = {{"fur", cat.mainColor},
                                      {"light", cat.secondaryColor},
                                      {"pattern", cat.tertiaryColor},
                                      {"outline", cat.outlineColor},
                                      {"eye", cat.eyeColor}}};
}

SceneObject* CatModels::LoadRured(const CatRecord& record) {
    return Load(record, "cat/Cat", [&](SceneObject& object) {
        RuredController& cat = *object.Get<RuredController>();
        cat.SetAttributes(record);
        // The room comes from the record's number. Without a house the cat gets none.
        if (const HouseController* house = HouseController::Instance()) cat.SetRoom(house->GetRoom(record->roomNumber));
    });
}

SceneObject* CatModels::LoadFigure(const CatRecord& record, std::string_view figureTemplate) {
    return Load(record, figureTemplate, [](SceneObject&) {});
}

Bitmap CatModels::TakePortrait(const ModelView::Look& cat, const std::string& hat, const std::string& pose,
                               const PortraitView& view) {
    Theatre& theatre = *Engine::Current().theatre;
    Figure sitter;
    // The look must name a model that the theatre has, since its joints are used right away.
    sitter.model = theatre.looks.FindModel(cat.model, cat.coat);
    sitter.colors = cat.colors;
    sitter.joints = sitter.model->Joints()->Place(theatre.looks.FindPose(pose));
    std::vector<Figure> together = {sitter};
    if (const std::string model = RuredHats::ModelOf(hat); !model.empty()) {
        // The list may move its figures when it grows, so the hat is fitted to sitter, which lies
        // outside the list.
        Figure& worn = together.emplace_back();
        worn.model = theatre.looks.FindModel(model);
        PutOn(worn, sitter, "Head_M");
    }
    return engine::TakePortrait(theatre, together, view);
}

Bitmap CatModels::TakeFace(const ModelView::Look& cat, const std::string& hat, int pixels) {
    ModelView::Look face = cat;
    // Cuts off the body and the joint text: "Body1 + Head2" becomes "Head2". The model must
    // therefore have both parts, as LookOf builds it.
    face.model = cat.model.substr(cat.model.find(joined) + joined.size());
    return TakePortrait(face, hat, "sit", {.pixels = pixels, .above = 6, .left = 16});
}

std::shared_ptr<const Sprite> CatModels::PictureInPose(const CustomRuredAttributes& cat, const std::string& pose,
                                                       float left, int pixels) {
    const auto look = LookOf(cat);
    // LookOf also succeeds without a theatre, but TakePortrait can't do without one, so it is
    // checked here.
    if (!look || !Engine::Current().theatre) return nullptr;
    const PortraitView view{.pixels = pixels, .above = 9, .left = left};
    return std::make_shared<Sprite>(cat.catId + ", " + pose, TakePortrait(*look, cat.hatId, pose, view));
}

}  // namespace game
