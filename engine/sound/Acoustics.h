#pragma once
// What happens to a sound after it was played: echoes, the room, and how loud it reaches the ear.

#include <vector>

namespace engine {

void AddEcho(std::vector<float>& samples, float delay, float volume);

// The many close answers of a small furnished room.
void AddRoom(std::vector<float>& samples, float volume);

// How far the highest sample is from silence.
float Peak(const std::vector<float>& samples);

// How loud the loudest moment is to the ear, which hears low tones less well.
float Loudness(const std::vector<float>& samples);

}  // namespace engine
