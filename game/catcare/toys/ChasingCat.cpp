#include "game/catcare/toys/ChasingCat.h"

#include <glm/gtc/quaternion.hpp>

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "engine/sound/SoundChance.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/cats/behaviour/CatSounds.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChasingCat)

void ChasingCat::OnCreated() {
    animator = Object().GetInChildren<Animator>(true);
    agent = Object().Get<NavAgent>();
}

void ChasingCat::Begin(Doing what) {
    if (std::exchange(doing, what) != what) animator->SetTrigger(EnumName(what));
}

void ChasingCat::OnFrame() {
    if (!prey || doing == Doing::Leaping) return;
    const bool rests = glm::distance(*prey, std::exchange(preyBefore, *prey)) < Time::Delta();
    const Vector3 place = Object().Position(), ahead = Object().Rotation() * Vector3(0, 0, 1);
    const Vector3 way = Vector3(prey->x, place.y, prey->z) - place;
    const float distance = glm::length(way);
    constexpr float underPaws = 0.45f;
    if (doing == Doing::Watching && glm::distance(way, ahead * reach) <= underPaws) return;

    Begin(Doing::Running);
    if (betweenPuffs.IsOver(Time::Delta())) StartTask(Puff());
    if (distance > reach + leap) return void(agent->SetDestination(*prey));
    const bool underBelly = distance < reach / 2;
    const Vector3 towards = underBelly ? ahead : way / distance;
    if (glm::dot(ahead, towards) < 0.95f) {
        agent->ResetPath();
        const Quaternion turned = FromEuler({0, YawAlong(way), 0});
        Object().SetRotation(glm::slerp(Object().Rotation(), turned, std::min(1.f, Time::Delta() * 12)));
    } else if (rests) {
        StartTask(Leap(place + way - towards * reach));
    }
}

Task ChasingCat::Puff() {
    const Ref<SceneObject> puff = &Templates::Make(puffPrefab);
    puff->SetPosition(Object().Position() - Object().Rotation() * Vector3(0, 0, 0.6f));
    co_await GameSeconds(0.45f);
    if (puff) puff->Destroy();
}

Task ChasingCat::Leap(Vector3 to) {
    constexpr float seconds = 0.4f;
    Begin(Doing::Leaping);
    agent->ResetPath();
    agent->SetEnabled(false);
    const Vector3 from = Object().Position();
    for (float part = 0; part < 1;) {
        co_await NextFrame();
        part = std::min(1.f, part + Time::Delta() / seconds);
        Object().SetPosition(glm::mix(from, to, part));
    }
    agent->SetEnabled(true);
    CVAudioManager::Play3D("Paws", "FurnitureSounds", to);
    constexpr float talkative = 0.3f;
    if (who && SoundChance() < talkative) Meow(*who, to);
    doing = Doing::Watching;  // its animation ends so by itself
}

}  // namespace game
