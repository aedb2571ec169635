#pragma once
// Many small copies of one picture that fly through its box: coins on their way to a purse, sparks around them. They
// go on while the game stands still.

#include "engine/animation/Ease.h"
#include "engine/core/Event.h"
#include "engine/interface/Sprite.h"
#include "engine/interface/Widget.h"

namespace engine {

class Particles : public Widget {
public:
    // Each is told where one ended its flight, seen from the upper left corner of the box, with y downwards.
    Event<Vector2> onEnded;

    void Show(std::shared_ptr<const Sprite> sprite) { picture = std::move(sprite); }
    const std::shared_ptr<const Sprite>& Shown() const { return picture; }

    // Throws so many, one after the other, from one place to another. Later changes of the places count for those that
    // have yet to start, and for where the others land.
    void Throw(int count);
    void SetWay(Vector2 newFrom, Vector2 newTo) { from = newFrom, to = newTo; }
    // Throws so many at once in all directions.
    void Burst(Vector2 place, int count);
    void Stop() { waiting = 0; }

    int Flying() const { return static_cast<int>(all.size()); }
    float Rate() const { return rate; }
    float Lifetime() const { return lifetime; }

    void OnAfterFrame() override;
    void OnDisabled() override;
    void Draw(Brush& brush) override;

protected:
    std::shared_ptr<const Sprite> picture;
    float rate = 25;  // how many start in a second
    float lifetime = 0.6f;
    float size = 44;
    float endSize = 1;  // what is left of the size in the end
    float spread = 80;  // how far they stray from the straight way
    Ease ease = Ease::InQuad;

    BOOST_DESCRIBE_CLASS(Particles, (), (), (picture, rate, lifetime, size, endSize, spread, ease), ())

private:
    struct Particle {
        Vector2 from;
        std::optional<Vector2> away;  // where one of a burst goes; the others go to the common end
        Vector2 stray;
        float age = 0;
    };

    Vector2 PlaceOf(const Particle& particle) const;
    void Start(Vector2 place, std::optional<Vector2> away);

    std::vector<Particle> all;
    int waiting = 0;
    float sinceLast = 0;
    Vector2 from{0, 0}, to{0, 0};
};

}  // namespace engine
