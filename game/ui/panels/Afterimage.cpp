#include "game/ui/panels/Afterimage.h"

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/interface/Brush.h"
#include "engine/interface/Veil.h"
#include "engine/staging/Theatre.h"
#include "game/ui/panels/OverHouse.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(Afterimage)

namespace {

const SceneObject* FindVeil(Panel& panel) {
    const SceneObject* found = panel.Object().Find("Dim");
    const Veil* veil = found ? found->Get<Veil>() : nullptr;
    return veil && !veil->IsOpaque() ? found : nullptr;
}

// How much the veil of a screen darkens all behind it at the moment.
float VeilOf(Panel& panel) {
    const SceneObject* veil = FindVeil(panel);
    if (!veil || !veil->ActiveInHierarchy()) return 0;
    float strength = veil->Get<Veil>()->Strength();
    for (const SceneObject* object : {veil, static_cast<const SceneObject*>(&panel.Object())})
        if (const Group* group = object->Get<Group>()) strength *= group->Opacity();
    return strength;
}

// Whether more is seen through it than the house below a veil: the stage on which a new cat stands.
bool ShowsStage(Panel& panel) {
    const Screen& screen = Engine::Current().screen;
    return panel.Object().Get<Group>() && !panel.Object().Get<OverHouse>() && !FindVeil(panel) &&
           !Engine::Current().interface.HidesWorld({0, screen.width, screen.height});
}

// What the house's camera shows at the moment.
std::optional<Picture> TakeStage() {
    const Engine& engine = Engine::Current();
    const Target screen{.width = engine.screen.width, .height = engine.screen.height};
    // Who draws only now and then has nothing ready yet.
    const KeptPicture* seen = engine.display ? engine.theatre->LastSeen() : engine.theatre->Draw(screen);
    if (!seen || !seen->HasSize(screen.width, screen.height)) return {};
    const TextureTarget taken(screen.width, screen.height, TextureTarget::Kind::keptFlat);
    Target(seen->Canvas()).CopyTo(taken);
    return taken.Shown();
}

}  // namespace

std::optional<Afterimage::Look> Afterimage::LookOf(Panel& panel) {
    const std::optional<Still> still = Engine::Current().interface.TakeStill(panel.Object(), FindVeil(panel));
    return still ? std::optional(Look{*still, VeilOf(panel)}) : std::nullopt;
}

std::optional<Afterimage::Look> Afterimage::LastLookOf(Panel& panel) {
    std::optional<Look> look = LookOf(panel);
    // Behind one that only covers others, all of the house is seen, with what lies along its edges.
    if (panel.Object().Children().empty()) return look;
    if (!look || look->still.isOpaque || FindVeil(panel) || panel.Object().Get<OverHouse>()) return look;
    look->stage = TakeStage();
    look->still.isOpaque = look->stage.has_value();
    return look;
}

Afterimage& Afterimage::Create(Panel& of, const Look& look, float opacity) {
    SceneObject& object = SceneObject::Create("Afterimage", of.Object().Parent());
    object.Add<Group>().SetOpacity(opacity);
    auto& image = object.Add<Afterimage>();
    image.of = &of;
    image.look = look;
    image.PutBehind(of);
    return image;
}

void Afterimage::PutBehind(Panel& other) {
    front = &other;
    Object().SetParent(other.Object().Parent(), false);
    Object().SetAsLastSibling();
    Object().SetSiblingIndex(other.Object().SiblingIndex());
}

void Afterimage::PutInFrontOf(SceneObject& other) {
    front = nullptr;
    Object().SetParent(other.Parent(), false);
    Object().SetAsLastSibling();
    Object().SetSiblingIndex(other.SiblingIndex() + 1);
}

Tween Afterimage::Fade(float to, float seconds) {
    Group& group = *Object().Get<Group>();
    Tweens::Stop(group);
    waitsForCurtain = false;
    return FadeTo(group, to, seconds).InRealTime();
}

void Afterimage::Come() {
    isComing = true;
    // That has gone at once.
    if (const auto* question = front->Object().Get<OverHouse>(); question && !question->IsEmpty()) {
        Fade(1, 0);
        return;
    }
    // Whoever hides one screen often shows another at once, and this one stays away.
    constexpr float moment = 0.04f;
    const bool showsStage = ShowsStage(*front);
    Fade(showsStage ? 0 : 1, 0.1f).Ease(Ease::OutCubic).After(moment);
    waitsForCurtain = showsStage;
}

void Afterimage::GiveUp() {
    if (isComing) Fade(0, 0.1f).Then({this, &Afterimage::Vanish});
}

void Afterimage::Stay(float longest) {
    // It goes late, when the other one hides most of it; what sticks out beside a popup still goes softly.
    isComing = false;
    Fade(0, 0.25f).Ease(Ease::InCubic).After(longest).Then({this, &Afterimage::Vanish});
}

void Afterimage::OnFrame() {
    if (!isComing) return;
    if (of && of->Object().ActiveInHierarchy()) return Vanish();
    // That fades over this one.
    if (waitsForCurtain && (!front || front->Object().Get<Group>()->Opacity() < 1)) Fade(1, 0).Finish();
}

void Afterimage::Draw(Brush& brush) {
    const Rect all{0, 0, brush.Size().x, brush.Size().y};
    // Two veils would be darker than each of them.
    const float opacity = brush.Around().opacity, veil = look.veil * opacity, other = front ? VeilOf(*front) : 0;
    if (veil > other)
        brush.Draw(Picture(), all,
                   brush.theme.Colors().Get(Tone("dim")).WithAlpha((veil - other) / (1 - other) / opacity));
    if (look.stage) brush.Draw(*look.stage, all, {});
    brush.Draw(look.still.picture, all, {});
}

}  // namespace game
