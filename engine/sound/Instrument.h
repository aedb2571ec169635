#pragma once
// The timbres that sounds are played on, as designers write them in content/sounds/instruments.json.

#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace engine {

// A value that changes on the way: points of (place, value), joined smoothly. The place goes from 0 to 1.
using Curve = std::vector<Vector2>;

// The value of a curve at a place; before the first point and after the last it stands still.
float ValueAt(const Curve& curve, float place);

// A slow wave on a note's pitch or loudness.
struct Wobble {
    float rate = 5;   // waves a second
    float depth = 0;  // of a pitch in half tones, of a loudness from 0 to 1
};
BOOST_DESCRIBE_STRUCT(Wobble, (), (rate, depth))

// A range of pitches that a throat or a wooden body makes louder; vowels are made of two or three.
struct Formant {
    Curve hertz;
    float width = 200;  // in hertz
    float volume = 1;
};
BOOST_DESCRIBE_STRUCT(Formant, (), (hertz, width, volume))

// Hiss around the note's pitch: breath, paper, water, steps.
struct Hiss {
    float volume = 0;
    float width = 1;  // 0.1 whistles, 1 rustles, 3 is nearly all pitches
    float fade = 0;   // seconds until it is gone; 0 lasts as long as the note
};
BOOST_DESCRIBE_STRUCT(Hiss, (), (volume, width, fade))

struct Instrument {
    std::vector<float> partials;  // how loud each of its tones is
    std::vector<float> ratios;    // their pitches as multiples of the note's; 1, 2, 3 ... when left out
    int harmonics = 0;            // instead of partials: so many tones, each fainter than the one before ...
    float softness = 1;           // ... by this power of its number

    float attack = 0.005f;  // seconds until the note is at its loudest
    float fade = 0;         // seconds until a struck note has died away; 0 for one that is held
    float damping = 0;      // how much sooner the higher tones die away
    float release = 0.05f;  // seconds that a note sounds on after its end
    Curve swell;            // loudness in the course of a note; always 1 when left out

    Wobble vibrato;  // of the pitch
    Wobble tremble;  // of the loudness
    std::vector<Formant> formants;
    Hiss hiss;

    // Seconds for which a note of that length is heard.
    float Ringing(float length) const;
};
BOOST_DESCRIBE_STRUCT(Instrument, (),
                      (partials, ratios, harmonics, softness, attack, fade, damping, release, swell, vibrato, tremble,
                       formants, hiss))

}  // namespace engine
