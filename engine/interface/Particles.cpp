/*
 * Lets small pictures fly, either one after the other to a common end or all at once outwards from
 * a place. Throw only raises a count; OnAfterFrame turns that count into particles at the given
 * rate, ages them and reports those that have landed, while Draw works out place, size and opacity
 * from age alone.
 */
#include "engine/interface/Particles.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Brush.h"
#include "engine/paint/Painter.h"

namespace engine {

REGISTER_COMPONENT(Particles)

namespace {
Vector2 AnyDirection() {
    const float angle = Random::Between(0.f, glm::two_pi<float>());
    return {std::cos(angle), std::sin(angle)};
}
}  // namespace

void Particles::Start(Vector2 place, std::optional<Vector2> away) {
    all.push_back({place, away, AnyDirection() * spread * Random::Between(0.4f, 1.f)});
}

void Particles::Throw(int count) {
    if (waiting == 0) sinceLast = 1 / rate;  // the first one starts at once
    waiting += count;
}

void Particles::Burst(Vector2 place, int count) {
    for (int i = 0; i < count; ++i) Start(place, place + AnyDirection() * spread * Random::Between(0.4f, 1.f));
}

Vector2 Particles::PlaceOf(const Particle& particle) const {
    const float part = std::min(particle.age / lifetime, 1.f);
    if (particle.away) return glm::mix(particle.from, *particle.away, Eased(Ease::OutQuad, part));
    // They stray most on the first half of their way, and come together at its end.
    const float strayed = std::sin(std::sqrt(part) * glm::pi<float>());
    // The stray is widest after a quarter of the lifetime, where the root is a half and the sine
    // 1; at the full lifetime the sine is back at 0.
    return glm::mix(particle.from, to, Eased(ease, part)) + particle.stray * strayed;
}

void Particles::OnAfterFrame() {
    const float seconds = Time::RealDelta();
    for (Particle& particle : all) particle.age += seconds;
    const auto flying = std::partition(all.begin(), all.end(), [&](const Particle& one) { return one.age < lifetime; });
    std::vector<Vector2> ends;
    // Places are noted before the particles are erased. PlaceOf limits the age, so a long frame
    // doesn't carry one beyond its end.
    for (auto ended = flying; ended != all.end(); ++ended) ends.push_back(PlaceOf(*ended));
    all.erase(flying, all.end());

    // At a rate of 25 one starts every 0.04 seconds: a frame of 0.1 seconds starts two, and 0.02
    // are left for the next.
    for (sinceLast += seconds; waiting > 0 && sinceLast >= 1 / rate; sinceLast -= 1 / rate, --waiting) Start(from, {});
    // Told last, from a list of its own, so a listener may throw or burst again without disturbing
    // the loops above.
    for (const Vector2& end : ends) onEnded(end);
}

void Particles::OnDisabled() {
    Widget::OnDisabled();
    all.clear();
    waiting = 0;
}

void Particles::Draw(Brush& brush) {
    if (!picture || all.empty()) return;
    std::shared_ptr<const Painted> painted;
    if (picture->IsPainted()) {
        const std::string name = "particle " + picture->Name() + " " + std::to_string(size * brush.Scale());
        painted = brush.paintings.Get(name, [&] {
            return Painting{PaintPicture(brush.theme, picture->Name(), Vector2(size), "", brush.Scale()), {0, 0}};
        });
        if (!painted) return;
    }
    const Picture& shown = painted ? painted->picture : picture->Shown();
    for (const Particle& particle : all) {
        const float part = std::min(particle.age / lifetime, 1.f);
        // Begins at 0.3 of its size and has grown fully after 0.0875 of its lifetime, while
        // endSize works evenly all the way.
        const float now = size * std::min(1.f, part * 8 + 0.3f) * glm::mix(1.f, endSize, part);
        const Vector2 corner = PlaceOf(particle) - now / 2;
        // Those of a burst fade away.
        const float opacity = particle.away ? 1 - part * part : 1;
        brush.Draw(shown, {corner.x, corner.y, now, now}, Color{1, 1, 1, opacity});
    }
}

}  // namespace engine
