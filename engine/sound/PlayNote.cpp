#include "engine/sound/PlayNote.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float highestHertz = 0.45f * samplesPerSecond;

// Pitch and loudness are worked out once for so many samples, and glide in between.
constexpr size_t stepSamples = 32;

// A note at one of these steps.
struct Step {
    float seconds;
    float place;  // 0 at the note's begin, 1 at its end
    float hertz;
    float volume;
};

// One turn of a sine. Looking it up is much quicker than working it out.
constexpr int sineBits = 13;
const std::vector<float>& SineTable() {
    static const std::vector<float> table = [] {
        std::vector<float> turn(1 << sineBits);
        for (size_t i = 0; i < turn.size(); ++i) turn[i] = std::sin(2 * pi * static_cast<float>(i) / turn.size());
        return turn;
    }();
    return table;
}

float Wave(const Wobble& wobble, float seconds) {
    return wobble.depth == 0 ? 0 : std::sin(2 * pi * wobble.rate * seconds) * wobble.depth;
}

// How loud what was struck still is; it has lost 60 dB when it has faded.
float Faded(float fade, float seconds) {
    return fade > 0 ? std::exp(-6.9f * seconds / fade) : 1;
}

std::vector<Step> PlanSteps(const SoundLayer& layer, float hertz, float length) {
    const Instrument& instrument = *layer.playedOn;
    size_t count = static_cast<size_t>(instrument.Ringing(length) * samplesPerSecond) / stepSamples;
    std::vector<Step> steps(count);
    for (size_t i = 0; i < count; ++i) {
        float seconds = static_cast<float>((i + 1) * stepSamples) / samplesPerSecond;
        float place = std::min(1.f, seconds / length);
        float halfTones = ValueAt(layer.bend, place) + Wave(instrument.vibrato, seconds);
        float volume = instrument.swell.empty() ? 1 : ValueAt(instrument.swell, place);
        volume *= 1 - instrument.tremble.depth * 0.5f + Wave(instrument.tremble, seconds) * 0.5f;
        if (seconds < instrument.attack) volume *= std::pow(std::sin(pi / 2 * seconds / instrument.attack), 2.f);
        if (seconds > length) volume *= std::pow(std::max(0.f, 1 - (seconds - length) / instrument.release), 2.f);
        steps[i] = {seconds, place, std::min(hertz * std::exp2(halfTones / 12), highestHertz), volume};
    }
    return steps;
}

// How much louder the body makes a tone of that pitch.
float Resonance(const Instrument& instrument, const Step& step, float hertz) {
    if (instrument.formants.empty()) return 1;
    float volume = 0;
    for (const Formant& formant : instrument.formants) {
        float distance = (hertz - ValueAt(formant.hertz, step.place)) / formant.width;
        volume += formant.volume / (1 + distance * distance);
    }
    return volume;
}

// A tone at one of the steps.
struct ToneStep {
    float volume;
    uint32_t turn;  // from one sample to the next; the whole range is one turn
};

std::vector<ToneStep> PlanTone(const Instrument& instrument, const std::vector<Step>& steps, float ratio,
                               float volume) {
    float fade = instrument.fade / (1 + instrument.damping * std::max(0.f, ratio - 1));
    std::vector<ToneStep> tone(steps.size());
    for (size_t i = 0; i < steps.size(); ++i) {
        const Step& step = steps[i];
        float hertz = step.hertz * ratio;
        float wanted = hertz > highestHertz ? 0 : volume * step.volume * Faded(fade, step.seconds);
        if (wanted != 0) wanted *= Resonance(instrument, step, hertz);
        tone[i] = {wanted, static_cast<uint32_t>(std::min(hertz, highestHertz) / samplesPerSecond * 4294967296.f)};
    }
    return tone;
}

void AddTone(const Instrument& instrument, const std::vector<Step>& steps, float ratio, float volume,
             std::vector<float>& samples) {
    // All steps are planned before the first is played: in between, the processor would wait for each.
    const std::vector<ToneStep> tone = PlanTone(instrument, steps, ratio, volume);
    const float* sine = SineTable().data();
    float* out = samples.data();
    uint32_t turn = 0;
    float now = 0;
    for (const ToneStep& step : tone) {
        float rise = (step.volume - now) / stepSamples;
        for (size_t i = 0; i < stepSamples; ++i) {
            *out++ += now * sine[turn >> (32 - sineBits)];
            now += rise;
            turn += step.turn;
        }
        now = step.volume;
    }
}

void AddHiss(const Hiss& hiss, const std::vector<Step>& steps, std::vector<float>& samples) {
    float* out = samples.data();
    uint32_t chance = 1;
    float low = 0, band = 0, now = 0;
    for (const Step& step : steps) {
        // A short hiss is soon fainter than all that a recording can hold, while its note sounds on.
        if (hiss.fade > 0 && step.seconds > 3 * hiss.fade) return;
        float wanted = hiss.volume * step.volume * Faded(hiss.fade, step.seconds);
        float rise = (wanted - now) / stepSamples;
        // A state variable filter lets the pitches around the note pass, as loud for a narrow range as for a wide one.
        float turn = std::tan(pi * step.hertz / samplesPerSecond);
        float share = 1 / (1 + turn * (turn + hiss.width));
        float level = std::sqrt(1.5f * hiss.width / turn);
        for (size_t i = 0; i < stepSamples; ++i) {
            chance = chance * 1664525 + 1013904223;
            float noise = static_cast<float>(static_cast<int32_t>(chance)) / 2147483648.f;
            float passed = share * band + share * turn * noise - share * turn * low;
            band = 2 * passed - band;
            low += 2 * turn * passed;
            *out++ += now * level * passed;
            now += rise;
        }
        now = wanted;
    }
}

}  // namespace

void PlayNote(const SoundLayer& layer, float hertz, float seconds, std::vector<float>& samples) {
    const Instrument& instrument = *layer.playedOn;
    std::vector<Step> steps = PlanSteps(layer, hertz, seconds);
    samples.assign(steps.size() * stepSamples, 0);
    for (size_t i = 0; i < instrument.partials.size(); ++i) {
        float ratio = i < instrument.ratios.size() ? instrument.ratios[i] : static_cast<float>(i + 1);
        AddTone(instrument, steps, ratio, instrument.partials[i], samples);
    }
    for (int number = 1; number <= instrument.harmonics; ++number)
        AddTone(instrument, steps, static_cast<float>(number),
                std::pow(static_cast<float>(number), -instrument.softness), samples);
    if (instrument.hiss.volume > 0) AddHiss(instrument.hiss, steps, samples);
}

}  // namespace engine
