/*
 * Plays the cat's animations on each piece of furniture in the shop and measures how the body, or
 * the tail alone, meets the piece. MovesOn works out which animator states a piece can start,
 * Watch samples one clip at the piece's anchor, and the tests put limits on the measured depths
 * and gaps. Nothing waits for a live cat: the poses are computed straight from the clips.
 */
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/model/Looks.h"
#include "game/house/furniture/FurnitureMoves.h"
#include "tests/game/cats/appearance/CatStrips.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/house/Overlap.h"

namespace game {

using namespace engine;

class CatsOnFurnitureTest : public HouseFixture {
protected:
    CatsOnFurnitureTest() {
        EnterHouse();
        cat.model = looks.FindModel("cat", "ginger tabby");
    }

    // What cats do there, by the names that furniture has for it.
    std::set<const AnimatorController::State*> MovesOn(const FurnitureItem& item) const {
        // A set, so a state that several triggers lead to is watched once.
        std::set<const AnimatorController::State*> moves;
        const std::string& then = item.Object().Get<FurnitureMoves>()->use.then;
        for (const std::string& trigger : {item.WalkUpTrigger(), item.DropTrigger(), then}) {
            // A copy in which this trigger alone is 1 and all else 0, as if it had just been
            // fired; the shared controller stays untouched.
            std::vector<AnimatorParameter> told = cats.parameters;
            for (AnimatorParameter& parameter : told) parameter.value = parameter.name == trigger ? 1 : 0;
            const auto holds = [&](const Condition& when) { return when.Holds(told); };
            // The first transition whose conditions all hold wins, so the order of `anytime`
            // matters.
            const auto way = std::ranges::find_if(
                cats.anytime, [&](const auto& each) { return std::ranges::all_of(each.when, holds); });
            if (way != cats.anytime.end()) moves.insert(&cats.states[way->to]);
        }
        return moves;
    }

    // How deep the cat lies in the piece, and how far above it, in centimetres, each time so many seconds later.
    struct Seen {
        std::vector<float> depths, gaps;
    };
    Seen Watch(const FurnitureItem& item, const AnimationClip& clip, float step = 0.5f) {
        const Overlap piece({.model = looks.FindModel(item.ItemId()), .place = item.Object().ToWorld()});
        const Stance stance = item.AnimationOffsetAnchor();
        constexpr float catSize = 1.25f;
        // Read from right to left: the cat is scaled, then turned, then moved to the anchor. In
        // another order the scale would also stretch the offset.
        cat.place =
            glm::scale(glm::translate(Matrix(1), stance.position) * glm::mat4_cast(stance.rotation), Vector3(catSize));
        Seen seen;
        // The end of the clip is left out: 2 seconds at a step of 0.5 give four samples, the last
        // at 1.5.
        for (float time = 0; time < clip.seconds; time += step) {
            cat.joints = cat.model->Joints()->Place(PoseAt(cats, clip, time));
            seen.depths.push_back(piece.DeepestOf(cat) * 100);
            seen.gaps.push_back(piece.GapBelow(cat) * 100);
        }
        return seen;
    }

    const AnimatorController& cats = AnimatorController::Get("Cat");
    Looks looks;
    Figure cat;
};

// Fur sinks into cushions and straw, and paws reach into a toy. But no body runs through an armrest.
TEST_F(CatsOnFurnitureTest, NobodySitsInsideAPieceOrInTheAir) {
    for (const ShopItem* entry : ItemManager::Instance()->ShopItems()) {
        FurnitureItem& item = Place("R01", entry->ItemId(), {-5, 0, -5});
        for (const AnimatorController::State* move : MovesOn(item)) {
            Seen seen = Watch(item, *move->clip);
            // Once sorted, the last depth is the greatest and the middle one the median, so a
            // short dip may reach nearly 8 while the usual depth stays under 6.
            std::ranges::sort(seen.depths);
            const std::string what = entry->ItemName() + ": " + move->name;
            EXPECT_LT(seen.depths.back(), 8) << what;
            EXPECT_LT(seen.depths[seen.depths.size() / 2], 6) << what << ", most of the time";
            // The smallest gap counts, so a cat may leap as long as it touches down at some
            // moment.
            EXPECT_LT(*std::ranges::min_element(seen.gaps), 2) << what << " in the air";
        }
        // The next piece goes to the same spot, so this one has to leave first.
        Furniture("R01").ClearRoom(true);
    }
}

// It lays itself round the cat, and never through the back of an armchair, not even for a moment.
TEST_F(CatsOnFurnitureTest, TailsFindTheirWayRoundBacksAndCushions) {
    cat.model = looks.FindModel("cat tail");
    for (const ShopItem* entry : ItemManager::Instance()->ShopItems()) {
        FurnitureItem& item = Place("R01", entry->ItemId(), {-5, 0, -5});
        if (!item.SleepingTrigger().empty())
            for (const AnimatorController::State* move : MovesOn(item)) {
                // Finer steps than the default, since a tail could slip through a back between two
                // samples half a second apart.
                const std::vector<float> depths = Watch(item, *move->clip, 0.1f).depths;
                const auto deepest = std::ranges::max_element(depths);
                EXPECT_LT(*deepest, 6) << entry->ItemName() << ": " << move->name << " after "
                                       << 0.1f * static_cast<float>(deepest - depths.begin()) << " s";
            }
        Furniture("R01").ClearRoom(true);
    }
}

}  // namespace game
