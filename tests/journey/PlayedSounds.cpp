/*
 * Plays a journey while a callback on each frame collects its sound, then writes the samples to a
 * file. In each frame the listener is put in place first, then the clock of the recording moves
 * on, then the samples are fetched. The file is written only once the journey has come to its end.
 */
#include "tests/journey/PlayedSounds.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Time.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "tests/engine/sound/SoundRecorder.h"
#include "tests/journey/Traveller.h"

namespace journey {

using namespace engine;

namespace {

// Writes down which sounds begin.
class Plays {
public:
    void Listen() {
        // This is asked every frame. A listener that is still there is left alone, so no sound is
        // noted twice, and one is added again when there is none.
        if (game::CVAudioManager::onPlayed->HasListeners()) return;
        last.clear();  // a new game has its own clock
        for (auto& [name, clip] : SoundLibrary::Current().Clips()) clip.Samples();
        game::CVAudioManager::onPlayed->Add([this](const SoundClip& clip) { Note(clip.Name()); });
    }

    double seconds = 0;  // of the recording

private:
    void Note(const std::string& name) {
        constexpr double atOnce = 0.05;
        const auto before = last.find(name);
        // Measured from the latest start of the same sound: 0.03 seconds after it is marked, 0.2
        // seconds after it isn't.
        const bool twice = before != last.end() && Time::Real() - before->second < atOnce;
        std::printf("%6.1f s  %s%s\n", seconds, name.c_str(), twice ? ": twice at once" : "");
        last[name] = Time::Real();
    }

    std::map<std::string, double> last;
};

}  // namespace

void WritePlayedSounds(const std::filesystem::path& journey, const std::filesystem::path& file) {
    SoundRecorder recorder;
    Plays plays;
    std::vector<int16_t> samples;
    float peak = 0;
    Traveller traveller(false);
    traveller.onFrame = [&](double seconds) {
        plays.Listen();
        plays.seconds += seconds;
        for (const float sample : recorder.Hear(seconds)) {
            // Taken before clamping, so a sample of 1.2 is stored as 32767 but still shows as
            // about 1.6 dB.
            peak = std::max(peak, std::abs(sample));
            samples.push_back(static_cast<int16_t>(std::lround(std::clamp(sample, -1.f, 1.f) * 32767)));
        }
    };
    traveller.Play(journey);
    WriteWav(file, samples, 2);
    // The lower bound keeps silence from asking for the logarithm of 0; it prints -100 dB.
    std::printf("%s: %.1f dB at its loudest\n", file.filename().c_str(), 20 * std::log10(std::max(peak, 1e-5f)));
}

}  // namespace journey
