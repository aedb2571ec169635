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
    Object().Get<Animator>()->SetBool("Shuts", false);
    Object().Get<Animator>()->SetBool("Open", false);
}

void CurtainStage::OpenFor(Rarity rarity, float widthByHeight) {
    Prepare(rarity);
    Frame(widthByHeight);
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
    // Half the picture's height where the cat stands, how far the drapes keep from its edge, and from the cat.
    constexpr float height = 1.4f, fromEdge = 1.17f, fromCat = 0.99f, usual = 1.32f, wider = 1.25f;
    const float away = std::max(fromCat, height * widthByHeight - fromEdge);
    // Seen from the front, x grows to the left.
    for (const auto& [drape, side] : {std::pair(leftDrape, 1.f), {rightDrape, -1.f}}) {
        const Vector3 place = drape->LocalPosition();
        drape->SetLocalPosition({side * away, place.y, place.z});
    }
    // The curtain reaches as far as they do.
    curtain->SetLocalScale({wider * std::max(1.f, away / usual), 1, 1});
}

}  // namespace game
