#pragma once
// Hears what a player hears, also without a loudspeaker.

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "engine/sound/SoundSource.h"

namespace engine {

class Ears {
public:
    Ears() {
        SoundSource::onTurn = [this](const SoundSource& sound, SoundSource::Turn turn) {
            if (turn != SoundSource::Turn::Begins) return static_cast<void>(now.erase(&sound));
            now[&sound] = sound.Clip()->Name();
            begun.push_back(sound.Clip()->Name());
        };
    }
    ~Ears() { SoundSource::onTurn = nullptr; }
    Ears(const Ears&) = delete;

    // How many sounds whose names begin so have begun since then.
    int Begun(std::string_view name) const {
        return static_cast<int>(std::ranges::count_if(begun, [&](auto& each) { return each.starts_with(name); }));
    }
    // How loud they are at the moment, all together. 0 is silence.
    float Loudness(std::string_view name) const {
        float all = 0;
        for (const auto& [sound, each] : now)
            if (each.starts_with(name)) all += sound->Loudness();
        return all;
    }

private:
    std::map<const SoundSource*, std::string> now;
    std::vector<std::string> begun;
};

}  // namespace engine
