#include "game/story/hands/PawSide.h"

#include <limits>
#include <optional>

#include "engine/Engine.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/story/hands/WordsOnScreen.h"
#include "game/ui/panels/BelowPanels.h"

namespace game {

using namespace engine;

namespace {

constexpr float armLength = 80;              // of that part of it that nobody misses
constexpr float leanBesideCats = 52;         // degrees that this one is turned down
const Vector2 toes(-0.3f, -0.42f);           // from the picture's middle, in parts of it, for one from the upper right
const Vector2 armDirection(0.616f, 0.788f);  // of the same paw

// How far to the right of its cat something lies that floats round one.
std::optional<float> BesideItsCat(const SceneObject* target, const HandSpot& spot, float scale) {
    const RuredController* cat = spot.inWorld || !target ? nullptr : target->GetInParents<RuredController>(true);
    HandSpot ofCat;
    if (!cat || !HandSpot::FindInWorld(cat->Object().Position(), scale, ofCat)) return {};
    return spot.middle.x - ofCat.middle.x;
}

}  // namespace

// Its arm may reach beyond the screen, rather than over words, but not much more.
PawSide PawSide::Best(const SceneObject* target, const HandSpot& spot, bool tap, float scale) {
    const Vector2 half = Engine::Current().screen.Size() / scale / 2.f;
    // What floats round a cat is touched from beside it, or the arm would lie on its face.
    const std::optional<float> besideCat = BesideItsCat(target, spot, scale);
    const Vector2 room = (besideCat ? Vector2(0.85f, 0.4f) : Vector2(0.5f, 0.75f)) * (pawSize + before);
    const std::vector<WordsOnScreen> words = WordsOnScreen::All();
    PawSide best;
    float fewest = std::numeric_limits<float>::max();
    for (const Vector2 from : {Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        if (besideCat && from.x * *besideCat < -spot.half.x) continue;
        const PawSide side{from, besideCat ? leanBesideCats : 0};
        const Vector2 reach = from * spot.middle + spot.half + room;
        const Vector2 beyond = glm::max(reach - half, 0.f);
        const float ofArm = beyond.x + beyond.y, ofMitten = std::max(ofArm - armLength, 0.f);
        const HandSpot touched = tap ? side.TappedPart(spot) : spot;
        const float hidden = ofArm * 15 + ofMitten * pawSize + side.HiddenWords(words, target, touched, scale);
        if (hidden >= fewest) continue;
        fewest = hidden;
        best = side;
    }
    return best;
}

float PawSide::HiddenWords(const std::vector<WordsOnScreen>& words, const SceneObject* target, const HandSpot& spot,
                           float scale) const {
    const Vector2 arm = Arm(), tip = spot.middle + arm * spot.EdgeTowards(arm);
    const Vector2 middleOfScreen = Engine::Current().screen.Size() / 2.f;
    float hidden = 0;
    for (const WordsOnScreen& text : words) {
        if (target && text.object->IsUnder(*target)) continue;
        const Vector2 low = (text.low - middleOfScreen) / scale, high = (text.high - middleOfScreen) / scale;
        float part = 0;
        for (const float along : {50.f, 120.f, 190.f, 260.f}) {  // mitten, wrist, arm and cuff
            constexpr float halfWidth = 45;
            const Vector2 at = tip + arm * along;
            const Vector2 both = glm::min(high, at + halfWidth) - glm::max(low, at - halfWidth);
            if (both.x > 0 && both.y > 0) part += both.x * both.y;
        }
        // What lies under another screen can't be read anyway.
        if (part > 0 && !BelowPanels::Covered(text.object, (text.low + text.high) / 2.f)) hidden += part;
    }
    return hidden;
}

// A long button is tapped near its end, so that the arm lies beside what stands above it.
HandSpot PawSide::TappedPart(HandSpot spot) const {
    if (const float longer = spot.half.x - spot.half.y; longer > 0) {
        spot.middle.x += corner.x * longer;
        spot.half.x = spot.half.y;
    }
    return spot;
}

Vector2 PawSide::Turn(Vector2 way) const {
    const float turn = glm::radians(lean), cosine = std::cos(turn), sine = std::sin(turn);
    return corner * Vector2(way.x * cosine + way.y * sine, way.y * cosine - way.x * sine);
}

Vector2 PawSide::Arm() const {
    return Turn(armDirection);
}

Vector2 PawSide::Toes() const {
    return Turn(toes) * pawSize;
}

std::string PawSide::Name() const {
    return std::string(corner.y > 0 ? "Top" : "Bottom") + (corner.x > 0 ? "Right" : "Left");
}

}  // namespace game
