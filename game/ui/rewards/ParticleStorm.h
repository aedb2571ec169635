#pragma once
// A handful of coins, stars or other rewards on their way to where they are counted. It goes by itself, and flies on
// while the game stands still.

#include "engine/interface/Particles.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class ParticleStorm : public engine::Component {
public:
    enum class States { Emitting, Finishing, Finished };
    BOOST_DESCRIBE_NESTED_ENUM(States, Emitting, Finishing, Finished)

    static constexpr int maxParticles = 64;
    static constexpr float duration = 0.5f;  // the longest time, in seconds, in which new ones start

    // Where the middle of something is seen, also when it was shown just now.
    static engine::Vector2 MiddleOnScreen(engine::Box& place);

    // From a place on the screen, in pixels from its lower left corner, to a part of the interface. With an anchor it
    // comes from a thing in the house instead, wherever that goes.
    void Initialise(engine::Vector2 screenPos, engine::Box& newDestination, int count,
                    engine::SceneObject* worldAnchor);
    // For a screen that covers the places where things are counted.
    void GoBehindScreens();
    // The same for one that comes only now, as softly as it does.
    void SinkBehindScreens();
    // Shows this picture instead of its own.
    void SetImage(SpriteWrapper newImage);

    States State() const { return state; }
    bool FliesTo(const engine::Box* place) const { return destination == place; }
    bool ComesFromHouse() const { return hasAnchor; }
    // The first one is there, and what it brings can be counted.
    bool HasArrived() const { return arrived; }

    void OnFrame() override;

protected:
    engine::Ref<engine::Particles> particles;
    engine::Ref<engine::Particles> childParticles;  // what flies up where one arrives

    BOOST_DESCRIBE_CLASS(ParticleStorm, (), (), (particles, childParticles), (state, emitDuration, outDuration, timer))

private:
    void RefreshPositions();
    void OnArrived(engine::Vector2 place);

    engine::Ref<engine::SceneObject> worldSourceAnchor;
    bool hasAnchor = false;  // also once that has gone
    engine::Ref<engine::Box> destination;
    engine::Vector2 source{0, 0};  // on the screen
    SpriteWrapper image;
    States state = States::Emitting;
    bool arrived = false;
    float emitDuration = 0, outDuration = 0;  // in seconds of real time, both from the start
    float timer = 0;
};

}  // namespace game
