#pragma once
// The paw that shows what to touch. It taps there again and again, or carries a thing from one place to another, on a
// clock of its own: also while the game stands still. No finger ever touches it.
//
// It lies on the screen above all else and comes from the side with the most room, so that nothing hides what it points
// at. While that isn't there to be touched, the paw waits.

#include "engine/animation/Ease.h"
#include "engine/content/ComponentTypes.h"
#include "engine/interface/Group.h"
#include "game/story/hands/PawSide.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class TutorialHand : public engine::Component {
public:
    // A part of the interface or a thing in the house, and a way from there; or a place in the house alone.
    struct Anchor {
        Anchor() = default;
        Anchor(engine::SceneObject& target, const engine::Vector3& fromThere = {0, 0, 0})
            : target(&target), position(fromThere), hasTarget(true) {}
        Anchor(const engine::Vector3& place) : position(place) {}

        engine::Ref<engine::SceneObject> target;
        engine::Vector3 position{0, 0, 0};
        bool hasTarget = false;
    };
    // In seconds of real time: until it comes, while it presses, and until it begins anew.
    struct Pace {
        float delay = 0, hold = 0.4f, pause = 1.5f;
        float size = 1;       // of the paw
        bool darkens = true;  // all else, unless the pause is long
    };

    // --- What it shows. Each takes the place of what it showed before.

    void PlayTap(Anchor at, const Pace& pace) { Play(Motion::Tap, std::move(at), {}, pace); }
    void PlayDrag(Anchor from, Anchor to, const Pace& pace) {
        Play(Motion::Drag, std::move(from), std::move(to), pace);
    }

    // Comes at once if it is between two taps.
    void Repeat();
    // Goes softly, and for good if that is wanted.
    void ForceHide(bool destroyOnHide);
    // Words below it, if it has some.
    void ShowInfo(bool show);

    // --- For whoever looks after all paws, or follows one

    float TapHoldTime() const { return pace.hold; }
    // Whether what it points at was destroyed.
    bool IsLost() const { return IsGone(primaryAnchor) || IsGone(secondaryAnchor); }
    // Whether that is there to be touched: switched on, and under no other screen.
    bool CanPoint() const;
    // While a screen that goes still lies over the target, the paw points without being seen.
    void LookForGoingScreen();
    bool BehindGoingScreen() const { return behindGoingScreen; }
    bool Hiding() const { return hiding; }
    bool Pressing() const { return pressed; }
    // The player may do other things, and nothing grows dark.
    bool OnlyReminds() const { return !pace.darkens || pace.pause > 2; }
    bool Resting() const { return resting; }
    // What should lie in the light now; false while it doesn't point.
    bool FindLit(HandSpot& spot) const;
    // What a finger that follows it does, in pixels of the screen: a place to tap, or two to drag from and to. Empty
    // while it doesn't point.
    std::vector<engine::Vector2> Way() const;
    // The place in the house that it shows, and that no finger reaches there: behind a button of the screen, or beyond
    // its edge. None while all can be touched.
    std::optional<engine::Vector3> OutOfReach() const;
    // The object that it points at; none for a place.
    engine::SceneObject* Target() const { return primaryAnchor.target.Get(); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<ManagedImage> pawImage, pawShadow;
    engine::Ref<ManagedImage> copy;  // a pale one of the cat that it carries
    engine::Ref<engine::SceneObject> pawInfo;
    BOOST_DESCRIBE_CLASS(TutorialHand, (), (), (pawImage, pawShadow, copy, pawInfo), (pressed))

private:
    enum class Motion { None, Tap, Drag };

    static bool IsGone(const Anchor& anchor) { return anchor.hasTarget && (!anchor.target || anchor.target->Going()); }
    static bool IsShown(const Anchor& anchor) { return !anchor.hasTarget || (anchor.target && anchor.target->Shown()); }
    bool Find(const Anchor& anchor, HandSpot& spot) const;
    // Where it is in the house; none for what lies on the screen.
    static std::optional<engine::Vector3> InHouse(const Anchor& anchor);
    bool IsBehindButton(const HandSpot& spot) const;

    void Play(Motion what, Anchor first, Anchor second, const Pace& howFast);
    void Start();
    engine::Task TapAnimation();
    engine::Task DragAnimation();
    engine::Task HideAnimation(bool destroyOnHide);

    // --- Its movements. Coming and going take `secondsToGrow`.

    void Come();
    void Grow();
    void Press();
    void Release();
    void Go();
    engine::Wait Rest();
    void ChooseSide();
    // Panels and hints often appear just after the paw does. It gets out of the way of their words, once in each cycle.
    void MakeWayForWords();
    // "Pointing" or "Pressing", from the side from which it comes.
    void ShowPicture(std::string_view pose);
    void TakeCopy();
    void StopTweens();
    // The middle of what it points at, in pixels of the screen.
    engine::Vector2 InPixels(const HandSpot& spot) const;

    // Where the tips of its toes lie, and how far from what it points at.
    void Place();
    void SetAway(float to) { away = to; }
    float Away() const { return away; }
    void SetCarried(float to) { carried = to; }
    float Carried() const { return carried; }
    void MoveAway(float to, float seconds, engine::Ease ease, float delay = 0);

    engine::Ref<engine::Group> group;
    Anchor primaryAnchor, secondaryAnchor;
    Motion motion = Motion::None;
    Pace pace;
    PawSide side;
    float away = 0;     // its toes from their place before the target; below 0 they lie on it
    float carried = 0;  // which part of the way it has dragged
    bool pressed = false, hiding = false, resting = false;
    bool behindGoingScreen = false;
    bool begun = false;  // its first movement, after the delay
    bool hasMadeWay = true;
    double nextLookAtWords = 0;
    // Begins when it can be seen.
    bool pending = false;
};

}  // namespace game
