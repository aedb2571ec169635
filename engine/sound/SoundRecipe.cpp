#include "engine/sound/SoundRecipe.h"

#include <cmath>
#include <map>

#include "engine/sound/Acoustics.h"
#include "engine/sound/PlayNote.h"

namespace engine {
namespace {

constexpr float wantedLoudness = 0.11f;
constexpr float highestPeak = 0.8f;

// Seconds until the last note is silent.
float LastRinging(const SoundRecipe& recipe) {
    float end = 0;
    for (const SoundLayer& layer : recipe.layers)
        for (const Note& note : layer.notes.notes)
            end = std::max(end,
                           layer.start + note.start * recipe.beat + layer.playedOn->Ringing(note.length * recipe.beat));
    return end;
}

// Seconds for which echo and room still answer.
float Answering(const SoundRecipe& recipe) {
    float returns = recipe.echo.volume > 0 ? std::ceil(std::log(0.01f) / std::log(recipe.echo.volume)) : 0;
    return returns * recipe.echo.delay + (recipe.room > 0 ? 0.5f : 0);
}

void AddLayer(const SoundLayer& layer, float beat, std::vector<float>& samples) {
    // A melody repeats its notes: each is made once, for all the places where it is heard.
    struct Hearing {
        size_t begin;
        float volume;
    };
    std::map<std::pair<float, float>, std::vector<Hearing>> hearings;
    uint32_t touch = 1;
    for (const Note& note : layer.notes.notes) {
        // A hand never strikes twice with the same strength.
        touch = touch * 1664525 + 1013904223;
        float volume = layer.volume * (0.85f + 0.15f * static_cast<float>(touch >> 16) / 65536);
        auto begin = static_cast<size_t>((layer.start + note.start * beat) * samplesPerSecond);
        hearings[{note.hertz, note.length}].push_back({begin, volume});
    }
    std::vector<float> sound;
    for (const auto& [note, places] : hearings) {
        PlayNote(layer, note.first, note.second * beat, sound);
        for (auto [begin, volume] : places) {
            size_t count = std::min(sound.size(), samples.size() - begin);  // rounding may put its end one too late
            for (size_t i = 0; i < count; ++i) samples[begin + i] += sound[i] * volume;
        }
    }
}

// The nearest whole number. std::lround would find it one by one; of these, the processor works out several at once.
int16_t Rounded(float value) {
    return static_cast<int16_t>(value + std::copysign(0.5f, value));
}

// A recording for the sound device. At volume 1 it is as loud as every other.
std::vector<int16_t> Record(const std::vector<float>& samples, float volume) {
    const float peak = Peak(samples);
    volume *= peak > 0 ? std::min(wantedLoudness / Loudness(samples), highestPeak / peak) : 0;
    std::vector<int16_t> recording(samples.size());
    for (size_t i = 0; i < samples.size(); ++i) recording[i] = Rounded(samples[i] * volume * 32767);
    return recording;
}

}  // namespace

float SoundRecipe::Length() const {
    if (!loops) return LastRinging(*this) + Answering(*this);
    float beats = 0;
    for (const SoundLayer& layer : layers) beats = std::max(beats, layer.notes.length);
    return beats * beat;
}

std::vector<int16_t> MakeSound(const SoundRecipe& recipe) {
    std::vector<float> samples(static_cast<size_t>((LastRinging(recipe) + Answering(recipe)) * samplesPerSecond) + 1);
    for (const SoundLayer& layer : recipe.layers) AddLayer(layer, recipe.beat, samples);
    if (recipe.echo.volume > 0) AddEcho(samples, recipe.echo.delay, recipe.echo.volume);
    if (recipe.room > 0) AddRoom(samples, recipe.room);

    auto length = static_cast<size_t>(recipe.Length() * samplesPerSecond);
    for (size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
    return Record(samples, recipe.volume);
}

}  // namespace engine
