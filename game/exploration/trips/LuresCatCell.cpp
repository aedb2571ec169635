/*
 * Shows one cat and animates its picture: a small hop when its mood rises, and a jump and run to
 * the right when it leaves. SetCat comes first, as the mood is ignored without a cat.
 */
#include "game/exploration/trips/LuresCatCell.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/paint/RichText.h"
#include "game/cats/CatPictures.h"
#include "game/cats/appearance/CatModels.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LuresCatCell)

void LuresCatCell::SetCat(const CatRecord& kitty) {
    rured = kitty;
    happy = false;
    nameText->SetText(kitty->Name());
    // An earlier Leave ends far to the right, so the picture is brought back for the next cat.
    Tweens::Stop(cat->OwnBox());
    cat->OwnBox().SetPosition({0, 0});
    ShowPicture();
}

void LuresCatCell::SetHappy(bool to) {
    constexpr float height = 16, seconds = 0.13f;
    // An unchanged mood returns early; otherwise every recalculation of the chance would make the
    // cat hop again.
    if (!rured || std::exchange(happy, to) == to) return;
    ShowPicture();
    if (to) MoveTo(cat->OwnBox(), {0, height}, seconds).BackAndForth(1).InRealTime();
}

void LuresCatCell::ShowPicture() {
    constexpr float left = 24;  // as on the usual portrait
    const std::string pose = std::string(CatModels::sitting) + " + eyes smiling";
    // Where there is no picture in this pose, the cat keeps its usual portrait, even when happy.
    const SpriteRef beaming = happy ? CatModels::PictureInPose(*rured, pose, left) : nullptr;
    if (beaming)
        cat->SetSprite(SpriteWrapper(beaming, LoadOrigins::Texture));
    else
        cat->SetSprite(GetParameterWrapper(rured, inFull, SpriteManager::TransparentSprite()));
}

void LuresCatCell::Leave(float delay) {
    constexpr float up = 70, away = 1500, jump = 0.12f, run = 0.4f;
    Tweens::Finish(cat->OwnBox());
    MoveTo(cat->OwnBox(), {50, up}, jump)
        .After(delay)
        .InRealTime()
        .Then(MoveTo(cat->OwnBox(), {away, up / 2}, run).Ease(Ease::InQuad).InRealTime());
}

void LuresCatCell::ClearCats() {
    rured = nullptr;
    cat->SetSpriteAsTransparent();
}

}  // namespace game
