#pragma once
// Lets the figure of a cat run after something on the floor, leap the last bit and land with both paws on it.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Interval.h"
#include "game/cats/CustomRuredAttributes.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace game {

class ChasingCat : public engine::Component {
public:
    CatRecord who;  // it looks like and speaks like this one

    // What it wants is there now.
    void Chase(const engine::Vector3& place) { prey = place; }

    void OnCreated() override;
    void OnFrame() override;

protected:
    float leap = 1.5f;    // how far it leaps
    float reach = 0.95f;  // from its middle to its paws
    std::string puffPrefab = "toys/Puff";
    BOOST_DESCRIBE_CLASS(ChasingCat, (), (), (leap, reach, puffPrefab), (doing))

private:
    enum class Doing { Watching, Running, Leaping };
    BOOST_DESCRIBE_NESTED_ENUM(Doing, Watching, Running, Leaping)

    void Begin(Doing what);
    // Some dust behind its paws.
    engine::Task Puff();
    engine::Task Leap(engine::Vector3 to);

    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::NavAgent> agent;
    std::optional<engine::Vector3> prey;
    engine::Vector3 preyBefore{0};
    Doing doing = Doing::Watching;
    engine::Interval betweenPuffs{0.2f};
};

}  // namespace game
