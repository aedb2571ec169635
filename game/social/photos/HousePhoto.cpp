/*
 * Draws the stage from the main camera into a target of its own, pass after pass until the
 * renderer has no more to show, and reads the pixels back.
 */
#include "game/social/photos/HousePhoto.h"

#include "engine/Engine.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Theatre.h"

namespace game {

using namespace engine;

namespace {

constexpr int photoWidth = 1920, photoHeight = 1440;

Bitmap Photograph(Theatre& theatre, View view, float partOfHeight) {
    // The part is taken of the height, not of the angle: with a height of 1, half of it gives 28.1
    // degrees, not half of 53.1.
    view.fieldOfView = glm::degrees(2 * std::atan(view.Height() / 2 * partOfHeight));
    ModelView::PlaceAll();
    const TextureTarget target(photoWidth, photoHeight);
    theatre.renderer.staysInMoment = true;  // trees in the wind don't lie in new shade
    do theatre.renderer.Draw(theatre.stage, view, target);
    while (theatre.renderer.ShowsMoreNextTime());
    theatre.renderer.staysInMoment = false;
    return target.ReadPixels();
}

}  // namespace

Bitmap TakeHousePhoto(float partOfHeight) {
    Theatre* theatre = Engine::Current().theatre.get();
    const Camera* camera = Camera::Main();
    Bitmap photo = theatre && camera ? Photograph(*theatre, camera->SeenFrom(), partOfHeight)
                                     : Bitmap(photoWidth, photoHeight);
    // Four bytes a pixel, the last one alpha: the photo is made opaque throughout.
    for (size_t alpha = 3; alpha < photo.pixels.size(); alpha += 4) photo.pixels[alpha] = 255;
    return photo;
}

}  // namespace game
