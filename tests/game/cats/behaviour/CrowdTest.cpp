// Many cats in one room, watched for an hour of their time.

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/placement/Footprint.h"
#include "game/house/placement/ItemPlacement.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

namespace {

// What looks wrong, and for how long it has.
struct Oddity {
    // The length of the run that goes on now, and of the longest run so far. Both start at 0, so
    // whatever never looked odd keeps 0 and passes any limit.
    double seconds = 0, longest = 0;
    std::string when;
    // Adds up only an unbroken run. Three odd frames of 0.2 seconds make 0.6, and a single frame
    // that looks right sets it back to 0. Therefore callers have to pass the good frames as well,
    // or separate moments would be joined into one.
    void Watch(bool odd, double time, double now, const std::function<std::string()>& describe) {
        seconds = odd ? seconds + time : 0;
        // Only a new record gets past this, and that takes an odd frame, since otherwise seconds
        // is 0. So describe runs only while the oddity is there, and may use what exists only
        // then. The text it leaves behind tells of the last frame of the longest run.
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
    // Measured between the positions of the two cats, height included.
    static constexpr float tooNear = 0.6f;
    static constexpr double briefly = 1.5;  // as long as it takes to turn round, or to let another cat pass

    // A cat in the player's hand never counts, however low it hangs. The margin of 0.3 above the
    // ground leaves out those that sit or lie on something.
    static bool OnFloor(const RuredController& cat) {
        return cat.CurrentAction() != Action::Dragging &&
               cat.Object().Position().y < Room("R01").GroundHeight(true) + 0.3f;
    }
    static bool Walks(const RuredController& cat) { return cat.NavMeshAgent()->HasPath(); }

    // Ten cats in the living room.
    CrowdTest() {
        // Seeded before the cats move in, so that the parameter of the test settles the random
        // numbers from the start.
        Random::Seed(GetParam());
        storyLocks->lockXP = true;  // the panel of a new level would stop the game
        // Dive comes first, then cats that are no heroes in the order of the manager's list, until
        // there are ten. If the list ends sooner, the crowd is smaller.
        cats = {&Dive()};
        for (const auto& entry : RuredManager::Instance()->kitties) {
            if (cats.size() == 10) break;
            if (!PlayerKitties::IsHeroCat(entry->Attributes()->catId))
                cats.push_back(&MoveIn(entry->Attributes()->GeneratedOrUserDefinedName()));
        }
        Frame();
    }

    // Has to be called once for each frame that is watched, with the length of that frame, as the
    // runs in together are made of these calls. Who stands is found out once for each cat and then
    // compared in pairs.
    void WatchWhoIsInAnother(double time, double now) {
        std::map<RuredController*, bool> stands;
        for (RuredController* cat : cats) stands[cat] = !Walks(*cat) && OnFloor(*cat);
        for (const auto& [cat, catStands] : stands)
            for (const auto& [other, otherStands] : stands) {
                // Comparing the pointers leaves out a cat with itself and takes each pair once, so
                // ten cats make 45 pairs. It also keeps the smaller pointer first in the key of
                // together, without which one pair could have two runs.
                if (other <= cat) continue;
                // Both have to stand. Whoever walks may pass close by another, and as soon as one
                // of the two sets out, their run ends.
                const bool near = catStands && otherStands &&
                                  glm::distance(cat->Object().Position(), other->Object().Position()) < tooNear;
                // The names of a structured binding are captured with an initialiser, since not
                // every compiler lets a lambda capture them directly.
                together[{cat, other}].Watch(near, time, now, [&, cat = cat, other = other] {
                    return Describe(*cat) + "; " + Describe(*other);
                });
            }
    }
    // Judges the longest run of each pair and not the sum, so two cats may meet often as long as
    // they part within two seconds.
    void ExpectNobodyInAnother() {
        for (const auto& [pair, oddity] : together) EXPECT_LE(oddity.longest, 2) << "in each other, " << oddity.when;
    }

    std::vector<RuredController*> cats;
    std::map<std::pair<RuredController*, RuredController*>, Oddity> together;
};

TEST_P(CrowdTest, NobodyStandsInAnotherOrWalksOnTheSpotOrTurnsAwayFromItsToy) {
    std::map<RuredController*, Oddity> onTheSpot, turnedAway;
    std::map<RuredController*, Vector3> before;
    std::map<const FurnitureItem*, int> used;
    constexpr double step = 0.2;
    // An hour in steps of 0.2 seconds, about 18000 frames.
    for (double now = 0; now < 3600; now += step) {
        engine.Frame(step);
        for (RuredController* cat : cats) {
            const Vector3 at = cat->Object().Position();
            // The exchange hands out the place of the last frame and stores the new one in the
            // same go. Less than 0.02 in 0.2 seconds is slower than 0.1 a second, which is no
            // walk.
            const bool stays = glm::distance(at, std::exchange(before[cat], at)) < 0.02f;
            // A cat that has a path and yet doesn't get on is walking on the spot.
            onTheSpot[cat].Watch(stays && Walks(*cat), step, now, [&] { return Describe(*cat); });

            // Before it plays, it turns to the piece.
            const bool plays =
                cat->CurrentAction() == Action::RunningPropAnim && !cat->Animator()->State().starts_with("Turning");
            // Null unless the cat plays. Then way below is zero, its length is not above 0.9, and
            // the cat doesn't count as turned away.
            const FurnitureItem* toy = plays ? cat->CurrentProp() : nullptr;
            if (toy) ++used[toy];
            const Vector3 way = toy ? toy->Object().Position() - at : Vector3(0);
            const Vector3 ahead = cat->Object().Rotation() * Vector3(0, 0, 1);
            // The dot product is the length of way times the cosine of the angle between the two,
            // as ahead has length 1. Below 0.7 the cat looks more than about 45 degrees past its
            // toy. Within 0.9 of the piece the direction says little, so such cats are not judged.
            const bool away =
                OnFloor(*cat) && glm::length(way) > 0.9f && glm::dot(ahead, way) < 0.7f * glm::length(way);
            turnedAway[cat].Watch(away, step, now, [&] { return Describe(*cat); });
        }
        WatchWhoIsInAnother(step, now);
    }
    ExpectNobodyInAnother();
    for (const auto& [cat, oddity] : onTheSpot) EXPECT_LE(oddity.longest, briefly) << "on the spot, " << oddity.when;
    for (const auto& [cat, oddity] : turnedAway) EXPECT_LE(oddity.longest, briefly) << "turned away, " << oddity.when;
    // Asking the map for a piece that was never played with adds it with 0, so it fails here
    // instead of being passed over.
    for (const FurnitureItem* item : Room("R01").GetLoadedFurniture())
        EXPECT_GT(used[item], 0) << "nobody uses " << item->Object().name;
}

INSTANTIATE_TEST_SUITE_P(Cats, CrowdTest, testing::Values(1u, 2u, 3u));

// A player who feeds them all, carries them onto each other and onto furniture, and keeps looking into another room.
class DisturbedCrowdTest : public CrowdTest {
protected:
    static constexpr double step = 0.2;

    // On a piece, a cat is where the piece says, or just getting there.
    static const FurnitureItem* PieceAround(const RuredController& cat) {
        // The footprint shrinks by this much on every side, so that a cat may brush against a
        // piece. Of one that is 2 by 2, just the inner 1.6 by 1.6 counts.
        constexpr float edge = 0.2f;
        const Vector3 at = cat.Object().Position();
        for (const FurnitureItem* item : Room("R01").GetLoadedFurniture()) {
            // A footprint is flat: the y of its corners is the z of the room.
            const Footprint floor = Footprint::Of(*item);
            const bool inside = at.x > floor.low.x + edge && at.x < floor.high.x - edge && at.z > floor.low.y + edge &&
                                at.z < floor.high.y - edge;
            // Within 0.1 of the anchor, the cat is where the piece itself puts it.
            if (!inside || glm::distance(at, item->AnimationOffsetAnchor().position) <= 0.1f) continue;
            // Cats walk over what is flat.
            if (!SampleNavigation(item->Object().Position(), edge, Room("R01").NavMeshMask())) return item;
        }
        return nullptr;
    }

    // Counts its own seconds down, while now goes on from one call to the next and tells the test
    // when the hour is over.
    void Live(double seconds) {
        for (; seconds > 0; seconds -= step, now += step) {
            engine.Frame(step);
            // The loop still moves now on, but nothing is watched. A run is neither lengthened nor
            // ended while the player looks elsewhere, and goes on when the view returns.
            if (House().CurrentRoom() != &Room("R01")) continue;
            WatchWhoIsInAnother(step, now);
            for (RuredController* cat : cats) {
                // A cat in the hand gets null here, which ends its run. The description below may
                // use piece without a check, because Watch calls it only for a frame in which
                // piece isn't null.
                const FurnitureItem* piece = cat->CurrentAction() == Action::Dragging ? nullptr : PieceAround(*cat);
                inFurniture[cat].Watch(piece, step, now,
                                       [&] { return Describe(*cat) + " in " + piece->Object().name; });
            }
        }
    }
    void LookInto(const char* room) {
        MasterCamera::Instance()->EnterRoomCam(&Room(room), instantly);
        Live(3);
    }
    // What a cat still has is cleared first, and the stock is set to 99, so that a later round
    // begins like the first.
    void FeedAll() {
        for (const RuredController* cat : cats) cat->Attributes()->ClearTreat();
        PlayerTreats::Instance()->UpdateTreat("Cookie", 99);
        TreatsManager& treats = *TreatsManager::Instance();
        treats.GiveTreatsAll(PlayerTreats::Instance()->GetTreat("Cookie"), TreatsManager::GetTreatWithName("Cookie"));
    }
    void CarryOne() {
        // A finger that misses the cat would take the furniture behind it.
        ItemPlacement::Instance()->LockFurnitureEditing = true;
        // Four times in ten the cat is carried to a piece of furniture, otherwise to a cat. That
        // may be the carried one itself, which is then lifted and let go where it was.
        const RuredController& cat = *Random::Pick(cats);
        const std::vector<FurnitureItem*> pieces = Room("R01").GetLoadedFurniture();
        Carry(cat, Random::Chance(0.4f) ? Random::Pick(pieces)->Object().Position()
                                        : Random::Pick(cats)->Object().Position());
        LetGo();
    }

    double now = 0;
    std::map<RuredController*, Oddity> inFurniture;
};

TEST_P(DisturbedCrowdTest, NobodyEndsInAPieceOrInAnother) {
    House().SetRenovatedRoom("R05");
    Live(10);
    // Live moves now on. A round takes between 9 and 33 seconds of it: three random stretches of 1
    // to 9, and two looks of 3. They are fed in rounds 0, 4, 8 and so on.
    for (int round = 0; now < 3600; ++round) {
        if (round % 4 == 0) FeedAll();
        Live(Random::Between(1.f, 9.f));
        CarryOne();
        Live(Random::Between(1.f, 9.f));
        CarryOne();
        Live(Random::Between(1.f, 9.f));
        LookInto("R05");
        // Has to come last, as the next round carries cats through this room and Live watches only
        // here.
        LookInto("R01");
    }
    ExpectNobodyInAnother();
    for (const auto& [cat, oddity] : inFurniture) EXPECT_LE(oddity.longest, 2) << "in furniture, " << oddity.when;
}

INSTANTIATE_TEST_SUITE_P(Cats, DisturbedCrowdTest, testing::Values(1u, 2u, 3u, 4u, 5u));

// In a room with as many cats as most have.
TEST_F(CatsAtHome, BodiesKeepOutOfEachOtherAndOutOfFurniture) {
    Random::Seed(1);
    storyLocks->lockXP = true;
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi"), &MoveIn("Pepper")};
    // A cat is longer than its position tells, so the two checks below look at the ends of its
    // body, which follow from where it stands and where it faces.
    const auto body = [](const RuredController& cat) {
        return AgentBody{cat.Object().Position(), cat.Object().Rotation() * Vector3(0, 0, 1)};
    };
    const auto touch = [&](const RuredController& one, const RuredController& other) {
        constexpr float wide = 0.7f;
        for (const Vector3& end : body(one).Ends())
            for (const Vector3& otherEnd : body(other).Ends())
                if (glm::distance(end, otherEnd) < wide) return true;
        return false;
    };
    // An end that has no walkable floor within 0.2 is taken to be in a piece or a wall.
    const auto isInFurniture = [&](const RuredController& cat) {
        return std::ranges::any_of(body(cat).Ends(), [](const Vector3& end) {
            return !SampleNavigation(end, 0.2f, Room("R01").NavMeshMask());
        });
    };
    constexpr double seconds = 3600, step = 0.1;
    // Sums over the whole hour, not longest runs. Those of touching count per pair: if two pairs
    // touch in one frame, it counts twice.
    double walkInOthers = 0, restInOthers = 0, restInFurniture = 0;
    for (double now = 0; now < seconds; now += step) {
        engine.Frame(step);
        for (const RuredController* cat : cats) {
            const bool rests = cat->CurrentAction() == Action::Idle;
            restInFurniture += rests && isInFurniture(*cat) ? step : 0;
            for (const RuredController* other : cats) {
                if (other <= cat || !touch(*cat, *other)) continue;
                const bool bothRest = rests && other->CurrentAction() == Action::Idle;
                (bothRest ? restInOthers : walkInOthers) += step;
            }
        }
    }
    // Of 3600 seconds, walkers may spend 90 in touch with another cat, and resting cats 3.6 off
    // the floor. Two that both rest may not touch for a single frame, so that sum is still exactly
    // 0 and can be compared as such.
    EXPECT_LT(walkInOthers / seconds, 0.025);
    EXPECT_EQ(restInOthers, 0);
    EXPECT_LT(restInFurniture / seconds, 0.001);
}

}  // namespace game
