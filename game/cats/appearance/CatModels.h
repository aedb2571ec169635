#pragma once
// Gives the cat of a record its body: as an object that lives in the house, or as a picture.

#include "engine/interface/Sprite.h"
#include "engine/paint/Bitmap.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Portrait.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class CatModels {
public:
    // Its model, fur and colours: those of the catalogue for a cat that is in there. Nothing when the record names no
    // look, or parts that this version doesn't have.
    static std::optional<engine::ModelView::Look> LookOf(const CustomRuredAttributes& cat);

    // A cat that lives where its record says. None without a look.
    static engine::SceneObject* LoadRured(const CatRecord& record);

    // The same cat in another template with a "Model", such as one that only plays a part. None without a look.
    static engine::SceneObject* LoadFigure(const CatRecord& record, std::string_view figureTemplate);

    // How cats sit for their portraits.
    static constexpr const char* sitting = "sit + tail in the sun";
    // The cat alone, on nothing, with a hat that has a model or without one, so many pixels wide and high. Only where
    // something is drawn.
    static engine::Bitmap TakePortrait(const engine::ModelView::Look& cat, const std::string& hat, int pixels) {
        return TakePortrait(cat, hat, sitting, {.pixels = pixels, .above = 9, .left = 24});
    }
    // The same of its head alone, for small pictures.
    static engine::Bitmap TakeFace(const engine::ModelView::Look& cat, const std::string& hat, int pixels);
    static engine::Bitmap TakePortrait(const engine::ModelView::Look& cat, const std::string& hat,
                                       const std::string& pose, const engine::PortraitView& view);
    // The same of a cat as it looks now, seen from so many degrees to the left; none without a look, or where
    // nothing is drawn.
    static std::shared_ptr<const engine::Sprite> PictureInPose(const CustomRuredAttributes& cat,
                                                               const std::string& pose, float left, int pixels = 512);
};

}  // namespace game
