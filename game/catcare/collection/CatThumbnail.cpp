#include "game/catcare/collection/CatThumbnail.h"

#include "engine/core/Time.h"
#include "game/app/util/RendererExtensions.h"
#include "game/cats/CatPictures.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatThumbnail)

namespace {
constexpr float checkInterval = 0.1f;
}

void CatThumbnail::ShowCat(const CatRecord& whose) {
    cat = whose;
    hasPortrait = false;
    sinceCheck = checkInterval;
}

void CatThumbnail::OnFrame() {
    sinceCheck += Time::RealDelta();
    if (sinceCheck >= checkInterval) CheckSprite();
}

void CatThumbnail::CheckSprite() {
    sinceCheck = 0;
    Box& box = *Object().Get<Box>();
    box.Size();  // brings the list up to date
    const bool isVisible = cat && RendererExtensions::IsVisibleFrom(box);
    if (isVisible && !hasPortrait) hasPortrait = SetSprite(GetParameterWrapper(cat, asThumbnail));
    if (!isVisible && std::exchange(hasPortrait, false)) SetSpriteAsTransparent();
}

}  // namespace game
