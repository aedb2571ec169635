// Many cats in one room, watched for an hour of their time.

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/util/StoryQuestions.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

namespace {

// What looks wrong, and for how long it has.
struct Oddity {
    double seconds = 0, longest = 0;
    std::string when;
    void Watch(bool odd, double time, double now, const std::function<std::string()>& describe) {
        seconds = odd ? seconds + time : 0;
        if (seconds <= longest) return;
        longest = seconds;
        when = std::to_string(now) + ": " + describe();
    }
};

std::string Describe(const RuredController& cat) {
    const Vector3 at = cat.Object().Position();
    std::ostringstream text;
    text << cat.Object().name << " at " << at.x << " " << at.y << " " << at.z << " does "
         << EnumName(cat.CurrentAction());
    if (cat.CurrentProp()) text << " with " << cat.CurrentProp()->Object().name;
    return text.str();
}

}  // namespace

class CrowdTest : public CatsAtHome, public testing::WithParamInterface<unsigned> {
protected:
    static constexpr float tooNear = 0.6f;
    static constexpr double briefly = 1.5;  // as long as it takes to turn round, or to let another cat pass

    static bool OnFloor(const RuredController& cat) {
        return cat.CurrentAction() != Action::Dragging &&
               cat.Object().Position().y < Room("R01").GroundHeight(true) + 0.3f;
    }
    static bool Walks(const RuredController& cat) { return cat.NavMeshAgent()->HasPath(); }
};

TEST_P(CrowdTest, NobodyStandsInAnotherOrWalksOnTheSpotOrTurnsAwayFromItsToy) {
    Random::Seed(GetParam());
    storyLocks->lockXP = true;  // the panel of a new level would stop the game
    std::vector<RuredController*> cats = {&Dive()};
    for (const auto& entry : RuredManager::Instance()->kitties) {
        if (cats.size() == 10) break;
        if (!PlayerKitties::IsHeroCat(entry->Attributes()->catId))
            cats.push_back(&MoveIn(entry->Attributes()->GeneratedOrUserDefinedName()));
    }
    Frame();
    std::map<std::pair<RuredController*, RuredController*>, Oddity> together;
    std::map<RuredController*, Oddity> onTheSpot, turnedAway;
    std::map<RuredController*, Vector3> before;
    std::map<const FurnitureItem*, int> used;
    constexpr double step = 0.2;
    for (double now = 0; now < 3600; now += step) {
        engine.Frame(step);
        for (RuredController* cat : cats) {
            const Vector3 at = cat->Object().Position();
            const bool stays = glm::distance(at, std::exchange(before[cat], at)) < 0.02f;
            onTheSpot[cat].Watch(stays && Walks(*cat), step, now, [&] { return Describe(*cat); });

            // Before it plays, it turns to the piece.
            const bool plays =
                cat->CurrentAction() == Action::RunningPropAnim && !cat->Animator()->State().starts_with("Turning");
            const FurnitureItem* toy = plays ? cat->CurrentProp() : nullptr;
            if (toy) ++used[toy];
            const Vector3 way = toy ? toy->Object().Position() - at : Vector3(0);
            const Vector3 ahead = cat->Object().Rotation() * Vector3(0, 0, 1);
            const bool away =
                OnFloor(*cat) && glm::length(way) > 0.9f && glm::dot(ahead, way) < 0.7f * glm::length(way);
            turnedAway[cat].Watch(away, step, now, [&] { return Describe(*cat); });

            for (RuredController* other : cats) {
                if (other <= cat) continue;
                const bool near = OnFloor(*cat) && OnFloor(*other) && !Walks(*cat) && !Walks(*other) &&
                                  glm::distance(at, other->Object().Position()) < tooNear;
                together[{cat, other}].Watch(near, step, now, [&] { return Describe(*cat) + "; " + Describe(*other); });
            }
        }
    }
    for (const auto& [pair, oddity] : together) EXPECT_LE(oddity.longest, 2) << "in each other, " << oddity.when;
    for (const auto& [cat, oddity] : onTheSpot) EXPECT_LE(oddity.longest, briefly) << "on the spot, " << oddity.when;
    for (const auto& [cat, oddity] : turnedAway) EXPECT_LE(oddity.longest, briefly) << "turned away, " << oddity.when;
    for (const FurnitureItem* item : Room("R01").GetLoadedFurniture())
        EXPECT_GT(used[item], 0) << "nobody uses " << item->Object().name;
}

INSTANTIATE_TEST_SUITE_P(Cats, CrowdTest, testing::Values(1u, 2u, 3u));

}  // namespace game
