/*
 * Loads and drops a portrait as the image comes into view and leaves it, checking at intervals
 * instead of in each frame. ShowCat only stores the cat and ends the interval; CheckSprite does
 * the rest.
 */
#include "game/catcare/collection/CatThumbnail.h"

#include "engine/core/Time.h"
#include "game/app/util/RendererExtensions.h"
#include "game/cats/CatPictures.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatThumbnail)

void CatThumbnail::ShowCat(const CatRecord& whose) {
    cat = whose;
    hasPortrait = false;
    betweenChecks.Finish();
}

void CatThumbnail::OnFrame() {
    if (betweenChecks.IsOver(Time::RealDelta())) CheckSprite();
}

void CatThumbnail::CheckSprite() {
    betweenChecks.Restart();
    Box& box = *Object().Get<Box>();
    box.Size();  // brings the list up to date
    const bool isVisible = cat && RendererExtensions::IsVisibleFrom(box);
    // If SetSprite returns false, hasPortrait stays false and the next check tries again.
    if (isVisible && !hasPortrait) hasPortrait = SetSprite(GetParameterWrapper(cat, asThumbnail));
    if (!isVisible && std::exchange(hasPortrait, false)) SetSpriteAsTransparent();
}

}  // namespace game
