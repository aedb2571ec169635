#pragma once
// How a sound is made: melodies played on instruments at the same time, in a room.

#include <string>
#include <vector>

#include "engine/sound/Instrument.h"
#include "engine/sound/Melody.h"

namespace engine {

struct SoundLayer {
    std::string instrument;
    Melody notes;
    float start = 0;   // seconds after the sound's begin
    float volume = 1;  // among the layers
    Curve bend;        // half tones up or down in the course of each note

    const Instrument* playedOn = nullptr;  // found by its name

    static constexpr auto required = {"instrument", "notes"};
};
BOOST_DESCRIBE_STRUCT(SoundLayer, (), (instrument, notes, start, volume, bend))

// A sound thrown back again and again, each time fainter.
struct Echo {
    float delay = 0.2f;  // seconds
    float volume = 0;    // of each return beside the one before it
};
BOOST_DESCRIBE_STRUCT(Echo, (), (delay, volume))

struct SoundRecipe {
    std::vector<SoundLayer> layers;
    float volume = 1;    // beside the other sounds; at 1 all are equally loud to the ear
    float beat = 1;      // seconds; a sound without a beat writes its notes' lengths in seconds
    bool loops = false;  // ends after its last beat, and what still rings then is heard at its begin
    Echo echo;
    float room = 0;  // how much the walls of a small room answer, from 0 to 1

    // Seconds from the begin to the end.
    float Length() const;

    static constexpr auto required = {"layers"};
};
BOOST_DESCRIBE_STRUCT(SoundRecipe, (), (layers, volume, beat, loops, echo, room))

constexpr int samplesPerSecond = 32000;

// Makes the sound, never so loud that it is distorted.
std::vector<int16_t> MakeSound(const SoundRecipe& recipe);

}  // namespace engine
