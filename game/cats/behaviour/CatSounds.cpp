#include "game/cats/behaviour/CatSounds.h"

#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

namespace {

// How much higher than written the cat speaks. It follows from its id, and so is the same on each day and each device.
// Somebody whom nobody has on record speaks as written.
float PitchOf(const CustomRuredAttributes* cat) {
    if (!cat) return 1;
    constexpr float deepest = 0.88f, highest = 1.15f;
    constexpr uint32_t steps = 1000;
    uint32_t mixed = 0;
    for (const char letter : cat->catId) {
        mixed = (mixed ^ static_cast<uint8_t>(letter)) * 0x9E3779B1;
        mixed ^= mixed >> 15;  // so that neighbours don't sound alike
    }
    return glm::mix(deepest, highest, static_cast<float>(mixed % steps) / steps);
}

}  // namespace

SoundSource* Meow(const CustomRuredAttributes& cat, const std::optional<Vector3>& place) {
    const SoundOptions voice{.pitch = PitchOf(&cat)};
    return place ? CVAudioManager::Play3D("Meow", Utils::SoundLibraries::Sounds, *place, voice)
                 : CVAudioManager::Play("Meow", Utils::SoundLibraries::Sounds, voice);
}

SoundSource* MeowInHouse(const RuredController& cat) {
    return MasterCamera::IsClose() && cat.Attributes() ? Meow(*cat.Attributes(), cat.Object().Position()) : nullptr;
}

SoundSource* Trill(const RuredController& cat) {
    return CVAudioManager::Play3D("Trill", "FurnitureSounds", cat.Object().Position(),
                                  {.pitch = PitchOf(cat.Attributes())});
}

}  // namespace game
