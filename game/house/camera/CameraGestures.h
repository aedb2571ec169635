#pragma once
// Turns what fingers do into movement of the camera, and tells it of taps.

#include <array>
#include <optional>
#include <string_view>

#include "engine/input/gestures/PanRecognizer.h"
#include "engine/input/gestures/PinchRecognizer.h"
#include "engine/input/gestures/RotationRecognizer.h"
#include "engine/input/gestures/TapRecognizer.h"
#include "game/house/camera/NotedTap.h"

namespace game {

class MasterCamera;

class CameraGestures : public engine::Referable {
public:
    explicit CameraGestures(MasterCamera& camera) : camera(camera) {}

    // From now on they are recognized.
    void Begin();
    void Reset();

    // Whether a finger moves the view at the moment.
    bool IsPanning() const { return isPanning; }
    engine::Vector2 LastTap() const { return tap.Focus(); }

    // All of them, until they are unlocked.
    void Lock(bool locks);
    void LockTap() { Lock(tap); }
    void LockPinch() { Lock(pinch); }
    void LockRotate() { Lock(rotation); }
    void LockPan();
    // They are recognized, but nothing happens.
    bool ArePaused() const { return arePaused; }
    void Pause(bool pauses);

private:
    // Where a gesture began. The story hears of each that went further than a distance.
    struct Beginning {
        std::optional<float> value;
        bool told = false;
        void TellOnce(float now, float distance, std::string_view cue);
    };

    std::array<engine::GestureRecognizer*, 4> All() { return {&tap, &pinch, &rotation, &pan}; }
    static void Lock(engine::GestureRecognizer& recognizer);
    bool AreIgnored() const;
    void OnPan();
    void OnPinch();
    void OnRotate();
    void OnTap();
    void OnCompleted();
    void OnZoomCompleted();

    MasterCamera& camera;
    engine::PanRecognizer pan;
    engine::PinchRecognizer pinch;
    engine::RotationRecognizer rotation;
    engine::TapRecognizer tap;
    bool isPanning = false, arePaused = false;
    double lastEnd = -1;  // in real time
    Beginning zoomBegan, turnBegan;
};

}  // namespace game
