/*
 * Throws a burst of particles from a source to a destination box, follows both while it lasts, and
 * destroys its own object at the end. Initialise has to come before the first OnFrame: without it
 * both durations are 0, and that frame would already end the storm. OnFrame works out the way
 * again and drives the states by a timer in real time. The particles call OnArrived, which sets
 * what HasArrived tells the waiting code in ParticleStorms.
 */
#include "game/ui/rewards/ParticleStorm.h"

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/staging/ScreenPoints.h"
#include "game/ui/rewards/ArrivalSound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ParticleStorm)

Vector2 ParticleStorm::MiddleOnScreen(Box& place) {
    const Vector2 size = place.Size();  // first, since it brings the place up to date
    return place.ToScreen() * Vector3(size / 2.f, 1);
}

void ParticleStorm::Initialise(Vector2 screenPos, Box& newDestination, int count, SceneObject* worldAnchor) {
    source = screenPos;
    destination = &newDestination;
    worldSourceAnchor = worldAnchor;
    hasAnchor = worldAnchor != nullptr;
    RefreshPositions();
    particles->onEnded.Add(this, &ParticleStorm::OnArrived);
    count = std::min(count, maxParticles);
    particles->Throw(count);
    // The time that so many take at this rate and a tenth more, but never above `duration`. At a
    // rate of 20, 8 particles get 0.44 s, while 64 would need 3.52 s and get 0.5 s.
    emitDuration = std::min(duration, static_cast<float>(count) / particles->Rate() * 1.1f);
    // Counted from the start, not from the end of emission. The 0.5 matches `duration`, so even
    // one that starts last can live out its time; the two must change together.
    outDuration = particles->Lifetime() + 0.5f;
}

void ParticleStorm::GoBehindScreens() {
    Canvas* canvas = Object().Get<Canvas>();
    (canvas ? *canvas : Object().Add<Canvas>()).SetOrder(-1);
}

void ParticleStorm::SinkBehindScreens() {
    Group* known = Object().Get<Group>();
    Group& group = known ? *known : Object().Add<Group>();
    // The order changes while nothing can be seen, so no jump shows. Only then does the opacity
    // come back.
    FadeTo(group, 0, 0.2f).InRealTime().Then({this, [this, &group] {
                                                  GoBehindScreens();
                                                  group.SetOpacity(1);
                                              }});
}

void ParticleStorm::SetImage(SpriteWrapper newImage) {
    image = std::move(newImage);
    const SpriteRef& sprite = image.Sprite() ? image.Sprite() : image.FallbackSprite();
    particles->Show(sprite);
}

void ParticleStorm::RefreshPositions() {
    const Camera* camera = Camera::Main();
    // Without a camera, or once the anchor has gone, `source` keeps its last value and the storm
    // goes on from there.
    if (worldSourceAnchor && camera) {
        const Vector3 seen = PointOnScreen(*camera, worldSourceAnchor->Position());
        // What lies behind the player comes from below.
        source = seen.z > 0 ? Vector2(seen) : Vector2(Engine::Current().screen.Size().x / 2, 0);
    }
    if (!destination) return;
    const Vector2 target = MiddleOnScreen(*destination);
    // The first one starts before the new storm is laid out with all the rest.
    Box& sky = particles->OwnBox();
    // Called only because it brings the box up to date, which ToScreen needs here as it does in
    // MiddleOnScreen.
    sky.Size();
    const FlatMatrix toScreen = sky.ToScreen();
    particles->SetWay(PointBefore(toScreen, source), PointBefore(toScreen, target));
}

void ParticleStorm::OnFrame() {
    RefreshPositions();
    timer += Time::RealDelta();
    if (state == States::Emitting && timer >= emitDuration) {
        particles->Stop();
        state = States::Finishing;
    }
    // Not an else to the step above: after a very long frame a storm can stop and end in the same
    // call.
    if (state != States::Finishing || timer < outDuration) return;
    state = States::Finished;
    Object().Destroy();
}

void ParticleStorm::OnArrived(Vector2 place) {
    constexpr int sparks = 3;
    // Set before the steps that may be left out, so that those who wait go on even when the
    // destination has gone.
    arrived = true;
    if (childParticles) childParticles->Burst(place, sparks);
    if (ArrivalSound* sound = Object().Get<ArrivalSound>()) sound->Play();
    if (!destination) return;
    SceneObject& counter = destination->Object();
    // The counter is taken to rest at scale 1: it jumps to 1.15 and shrinks back to that, whatever
    // it had before.
    counter.SetLocalScale({1.15f, 1.15f, 1});
    ScaleTo(counter, Vector3(1), 0.15f).Ease(Ease::OutQuad).InRealTime();
}

}  // namespace game
