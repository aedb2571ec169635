/*
 * Plays an engine frame by frame and judges navigation by where agents get to and how far they
 * stray. Each test lays a floor first, puts agents and walls on it, and gives destinations that
 * the following frames carry out. Most walks lead along z = -5, the middle of a floor that reaches
 * from -10 to 0, so the distance from that line tells whether an agent went round something.
 * Floors and agents are matched by the bits of an area mask.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavObstacle.h"

namespace engine {

class NavigationTest : public testing::Test {
protected:
    // A floor of 10 by 10 whose largest corner is at its object.
    NavSurface& Floor(const Vector3& at, int areaMask) {
        SceneObject& object = SceneObject::Create("floor");
        // Inactive until all is set, so that the surface first becomes active with its right
        // place, size and mask.
        object.SetActive(false);
        object.SetLocalPosition(at);
        NavSurface& floor = object.Add<NavSurface>();
        // Relative to the object: at the origin, the floor covers -10 to 0 in x and z.
        floor.from = {-10, -10};
        floor.areaMask = areaMask;
        object.SetActive(true);
        return floor;
    }
    NavAgent& Agent(const Vector3& at) {
        SceneObject& object = SceneObject::Create("agent");
        object.SetPosition(at);
        return object.Add<NavAgent>();
    }
    SceneObject& Wall(const Vector3& at, const Vector3& size) {
        SceneObject& object = SceneObject::Create("wall");
        object.SetActive(false);
        object.SetPosition(at);
        object.Add<NavObstacle>().size = size;
        object.SetActive(true);
        return object;
    }
    // Plays until the agent has arrived. Returns the farthest it came to the side.
    float Walk(NavAgent& agent) {
        float aside = 0;
        // Gives up after 900 frames, which are 30 seconds. The velocity is asked for before the
        // frame is played, so an agent must be under way as soon as it has a destination.
        for (int frame = 0; agent.RemainingDistance() >= agent.stoppingDistance && frame < 900; frame++) {
            EXPECT_GT(glm::length(agent.Velocity()), 0.f);
            engine.Frame(1 / 30.);
            // Adding 5 makes this the distance from the line z = -5. For walks along another line
            // the result would mean nothing.
            aside = std::max(aside, std::abs(agent.Object().Position().z + 5));
        }
        EXPECT_LT(agent.RemainingDistance(), agent.stoppingDistance) << "it never arrives";
        return aside;
    }
    Engine engine;
};

TEST_F(NavigationTest, AgentsWalkRoundWhatStandsInTheirWay) {
    Floor({0, 1, 0}, 1);
    NavAgent& agent = Agent({-9, 1, -5});
    ASSERT_TRUE(agent.SetDestination({-1, 1, -5}));
    EXPECT_NEAR(agent.RemainingDistance(), 8, 0.1);
    EXPECT_LT(Walk(agent), 0.1f);
    EXPECT_NEAR(agent.Object().Position().x, -1, 0.2);
    EXPECT_EQ(agent.Object().Position().y, 1);

    // Reaches from z -8 to -2, so the way round either end leads more than 3 from the middle.
    SceneObject& wall = Wall({-5, 1, -5}, {1, 1, 6});
    agent.SetDestination({-9, 1, -5});
    engine.Frame(0.1);
    EXPECT_GT(Walk(agent), 3.f) << "round the wall";
    wall.SetActive(false);
    agent.SetDestination({-1, 1, -5});
    EXPECT_LT(Walk(agent), 0.2f) << "the wall is gone";
    // A turn of 90 degrees about y looks along positive x, the way from -9 to -1.
    EXPECT_NEAR(ToEuler(agent.Object().Rotation()).y, 90, 1) << "it looks where it goes";
}

TEST_F(NavigationTest, AWallThatComesLaterChangesTheWay) {
    Floor({0, 0, 0}, 1);
    NavAgent& agent = Agent({-9, 0, -5});
    agent.SetDestination({-1, 0, -5});
    // By now the agent is walking straight ahead. The wall then cuts a way that was already found,
    // and no new destination is given.
    engine.Frame(0.1);
    Wall({-5, 0, -5}, {1, 1, 6});
    EXPECT_GT(Walk(agent), 3.f);
}

TEST_F(NavigationTest, EachAgentStaysOnItsOwnFloor) {
    Floor({0, 0, 0}, 1);
    Floor({10, 0, 0}, 2);
    // The point lies on the second floor, 5 away from the first, while the search reaches 3. With
    // the mask of the second it is found.
    EXPECT_FALSE(SampleNavigation({5, 0, -5}, 3, 1));
    EXPECT_TRUE(SampleNavigation({5, 0, -5}, 3, 2));
    // -1 has all bits set, so both floors count and the height alone can rule the point out.
    EXPECT_FALSE(SampleNavigation({5, 4, -5}, 3, -1)) << "too high above";
    // The nearest place isn't the edge at x = 0 itself but lies inside it by the radius of an
    // agent.
    EXPECT_NEAR(SampleNavigation({1, 0, -5}, 3, 1)->x, -NavSurface::agentRadius, 0.15);

    // Covers the whole first floor. The agent has no place to go to, and the frame at the end must
    // cope with one that has no way.
    Wall({-5, 0, -5}, {20, 1, 20});
    EXPECT_FALSE(SampleNavigation({-5, 0, -5}, 3, 1)) << "furniture everywhere";
    NavAgent& agent = Agent({-5, 0, -5});
    EXPECT_FALSE(agent.SetDestination({-1, 0, -5}));
    engine.Frame(0.1);
}

TEST_F(NavigationTest, WalkersPassEachOther) {
    Floor({0, 0, 0}, 1);
    NavAgent& first = Agent({-9, 0, -5});
    NavAgent& second = Agent({-1, 0, -5});
    // Both use the same line in opposite directions, so they would meet in the middle if neither
    // gave way.
    first.SetDestination({-1, 0, -5});
    second.SetDestination({-9, 0, -5});
    float nearest = 10;
    for (int frame = 0; frame < 400; frame++) {
        engine.Frame(1 / 30.);
        nearest = std::min(nearest, glm::distance(first.Object().Position(), second.Object().Position()));
    }
    EXPECT_GT(nearest, 0.8f) << "they are about as wide";
    EXPECT_LT(first.RemainingDistance(), first.stoppingDistance);
    EXPECT_LT(second.RemainingDistance(), second.stoppingDistance);
}

TEST_F(NavigationTest, NobodyIsCaughtBetweenFurnitureAndOthers) {
    Floor({0, 0, 0}, 1);
    // Keeps half a unit away from the edges of the floor.
    const auto anywhere = [] { return Vector3(-Random::Between(0.5f, 9.5f), 0, -Random::Between(0.5f, 9.5f)); };
    // The nearest free place within 5 of a random point. value() throws if there is none.
    const auto free = [&] { return SampleNavigation(anywhere(), 5, 1).value(); };
    for (unsigned seed = 1; seed <= 20; ++seed) {
        // Sown anew for each round, so that a failure can be repeated from the seed in its
        // message.
        Random::Seed(seed);
        std::vector<SceneObject*> made;
        for (int i = 0; i < 7; ++i)
            made.push_back(&Wall(anywhere(), {Random::Between(0.5f, 3.f), 1, Random::Between(0.5f, 2.f)}));
        for (int i = 0; i < 3; ++i) {
            NavAgent& resting = Agent(free());
            // Switched off, it no longer walks but still lies in the way of the others.
            resting.SetEnabled(false);
            made.push_back(&resting.Object());
        }
        std::vector<std::pair<NavAgent*, int>> still;  // in the same order each time, whatever their addresses
        for (int i = 0; i < 5; ++i) {
            NavAgent& walker = Agent(free());
            made.push_back(&walker.Object());
            still.emplace_back(&walker, 0);
        }
        // 50 seconds for each seed. Whoever arrives is sent on at once, so nobody has a reason to
        // stand still.
        for (int frame = 0; frame < 1500; ++frame) {
            for (const auto& [walker, frames] : still)
                if (walker->RemainingDistance() < walker->stoppingDistance) walker->SetDestination(free());
            engine.Frame(1 / 30.);
            for (auto& [walker, frames] : still) {
                // Counts slow frames in a row; a single faster one starts again from 0. Ten of
                // them, a third of a second, mean that the walker is caught.
                frames = glm::length(walker->Velocity()) < 0.1f ? frames + 1 : 0;
                ASSERT_LT(frames, 10) << "seed " << seed << ", frame " << frame;
            }
        }
        // Takes away what this seed made, while the floor stays for the next. The frame comes
        // before anything new is placed.
        for (SceneObject* object : made) object->Destroy();
        engine.Frame(1 / 30.);
    }
}

TEST_F(NavigationTest, WalkersGoRoundWhoRests) {
    Floor({0, 0, 0}, 1);
    NavAgent& walker = Agent({-9, 0, -5});
    NavAgent& resting = Agent({-5, 0, -5});
    walker.SetDestination({-1, 0, -5});
    // The walker sets out while the other is still an agent, and must change its way when that one
    // lies down.
    engine.Frame(0.1);
    resting.SetEnabled(false);
    resting.Object().SetRotation(FromEuler({0, 90, 0}));
    const float aside = Walk(walker);
    EXPECT_GT(aside, 0.8f) << "it lay down after the other one had set out";
    EXPECT_LT(aside, 1.2f);

    // Two doors in a wall, one of which is taken.
    Wall({-5, 0, -7.75f}, {1, 1, 4.5f});
    // The walls leave two gaps: z -5.5 to -4.5, where the resting one lies, and -2 to 0, which is
    // at least 3 from the middle.
    Wall({-5, 0, -3.25f}, {1, 1, 2.5f});
    walker.SetDestination({-9, 0, -5});
    EXPECT_GT(Walk(walker), 3.f) << "through the other door";
    // Closes the second gap, so the one with the resting agent is all that is left.
    Wall({-5, 0, -1}, {1, 1, 2});
    walker.SetDestination({-1, 0, -5});
    EXPECT_LT(Walk(walker), 0.5f) << "there is no way but past it";

    // Somebody lies down right beside it, and it is sent to the other side of that one.
    resting.Object().SetPosition({-1.4f, 0, -5});
    // The walker stands near x = -1 and the resting one at -1.4, so the straight way to -2 leads
    // right through it.
    walker.SetDestination({-2, 0, -5});
    EXPECT_GT(Walk(walker), 0.5f);
}

}  // namespace engine
