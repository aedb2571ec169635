#pragma once
// Walks its object over a surface to where it was sent, round furniture and past others: those that walk there, and
// those that rest, as an agent does while it is disabled.

#include "engine/navigation/AgentBody.h"
#include "engine/navigation/NavSurface.h"

namespace engine {

class NavAgent : public Component {
public:
    // Finds the way at once. False when the agent stands on no surface, or the surface has no point near the end.
    bool SetDestination(const Vector3& destination);
    void ResetPath();
    bool HasPath() const { return !path.empty(); }
    // Whether a way leads there from where it stands, but for a step.
    bool Reaches(const Vector3& destination) const;
    // Where the way there ends: furniture may shut the agent in. Where it stands, if there is none.
    Vector3 EndOfWay(const Vector3& destination) const;
    // Along the way; 0 without one.
    float RemainingDistance() const;
    // As it got on in the last frame. Nothing while something holds it up.
    const Vector3& Velocity() const { return velocity; }
    // Puts it elsewhere, and forgets its way.
    void Warp(const Vector3& position);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnDestroyed() override;

    float speed = 1.5f;              // units a second
    float angularSpeed = 360;        // degrees a second
    float stoppingDistance = 0.15f;  // it has arrived when less than this is left
    // Who meets one with a smaller number may let it go first.
    int avoidancePriority = 50;
    int areaMask = -1;
    bool updatePosition = true, updateRotation = true;
    bool autoBraking = true;  // slows down before it arrives

    BOOST_DESCRIBE_CLASS(NavAgent, (),
                         (speed, angularSpeed, stoppingDistance, avoidancePriority, areaMask, updatePosition,
                          updateRotation, autoBraking),
                         (), ())

private:
    // None where the agent stands on no surface, or the surface has no point so near to the goal.
    std::optional<Vector3> EndOfWayTo(const Vector3& goal, float nearby) const;
    void FindPath(bool pastResting = true);
    // All that rest on its floor, if it would bump into one of them.
    std::vector<NavSurface::Other> RestingInTheWay() const;
    // Lets the way keep its distance from them, as far as there is room.
    void LeadPast(std::vector<NavSurface::Other> others);
    void Walk(float distance);
    // The way past other walkers, shorter where it lets one of them go first.
    Vector3 PastOthers(const Vector3& straight) const;
    bool CanStep(const Vector3& way) const;
    AgentBody Body() const;
    bool IsOnFloorWith(const NavAgent& other) const;
    void TurnTowards(const Vector3& direction);

    Ref<NavSurface> surface;
    NavSurface::Place place;  // where the last step ended
    int surfaceVersion = 0;
    std::vector<Vector3> path;    // the corners still to come, the last one first
    float lengthAfterCorner = 0;  // from the next corner to the end
    Vector3 destination{0}, velocity{0};
    double looksAhead = 0;  // when it next asks whether somebody came to rest in its way
};

}  // namespace engine
