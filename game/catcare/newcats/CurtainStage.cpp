#include "game/catcare/newcats/CurtainStage.h"

#include "engine/animation/Animator.h"
#include "engine/staging/ModelView.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CurtainStage)

void CurtainStage::Prepare(Rarity rarity) {
    const std::string coat = "stage " + std::string(EnumName(rarity));
    drum->Show({.model = "stage drum", .coat = coat, .colors = {}});
    back->Show({.model = "stage back", .coat = coat, .colors = {}});
    Enlarge(1);
    Object().Get<Animator>()->SetBool("Shuts", false);
    Object().Get<Animator>()->SetBool("Open", false);
}

void CurtainStage::OpenFor(Rarity rarity, float widthByHeight) {
    Prepare(rarity);
    // The front row sees more than who meets a new cat: cats jump for joy here, some of them in tall hats. On narrow
    // screens it sees as much from side to side, and even more above. All of that is theatre.
    constexpr float height = 1.78f, narrow = 4 / 3.f;  // half its picture's, unless that is narrower
    constexpr float usual = 1.65f, ofNarrow = 1.2f;
    Enlarge(std::max(usual, ofNarrow / widthByHeight));
    PlaceDrapes(height * std::max(narrow, widthByHeight));
    Open();
}

void CurtainStage::Open() {
    Object().Get<Animator>()->SetBool("Open", true);
}

void CurtainStage::Shut() {
    Object().Get<Animator>()->SetBool("Shuts", true);
    Object().Get<Animator>()->SetBool("Open", false);
}

void CurtainStage::Frame(float widthByHeight) {
    constexpr float height = 1.4f;  // half the picture's, where the cat stands
    PlaceDrapes(height * widthByHeight);
}

void CurtainStage::Enlarge(float by) {
    larger = by;
    for (const Ref<SceneObject>& part : hall) part->SetLocalScale({by, by, 1});
}

void CurtainStage::PlaceDrapes(float edge) {
    // How far they keep from the picture's edge, and from the cat.
    constexpr float fromEdge = 1.17f, fromCat = 0.99f, usual = 1.32f, wider = 1.25f;
    const float away = std::max(fromCat / larger, edge / larger - fromEdge);
    // Seen from the front, x grows to the left.
    for (const auto& [drape, side] : {std::pair(leftDrape, 1.f), {rightDrape, -1.f}}) {
        const Vector3 place = drape->LocalPosition();
        drape->SetLocalPosition({side * away, place.y, place.z});
    }
    // The curtain reaches as far as they do.
    curtain->SetLocalScale({wider * std::max(1.f, away / usual), 1, 1});
}

}  // namespace game
