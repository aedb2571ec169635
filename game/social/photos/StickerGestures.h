#pragma once
// What two fingers do to a sticker. It lies on the interface, where others see no such gestures.

#include "engine/input/gestures/PinchRecognizer.h"
#include "engine/input/gestures/RotationRecognizer.h"

namespace game {

class StickerPinch : public engine::PinchRecognizer {
public:
    // How far the fingers moved apart, as a part of their distance at first; a notch of the wheel is a twentieth.
    float DeltaPart() const { return DeltaScale() / (ByWheel() ? 20 * notch : distance); }

    void Reset() override {
        PinchRecognizer::Reset();
        distance = 0;
    }

protected:
    engine::Vector2 Movement(const Hand& hand) override {
        constexpr float nearest = 0.5f;  // in centimetres, as fingers are thick
        if (distance == 0)
            distance = std::max(glm::distance(hand.fingers[0].position - hand.fingers[0].moved,
                                              hand.fingers[1].position - hand.fingers[1].moved) /
                                    hand.pixelsPerCentimetre,
                                nearest);
        return PinchRecognizer::Movement(hand);
    }
    bool SeesInterface() const override { return true; }

private:
    float distance = 0;  // 0 until the fingers began
};

class StickerTurn : public engine::RotationRecognizer {
protected:
    bool SeesInterface() const override { return true; }
};

}  // namespace game
