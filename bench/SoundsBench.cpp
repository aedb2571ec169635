// What it costs to make the game's sounds. The game makes each when it is first heard.

#include "bench/Bench.h"
#include "engine/sound/SoundLibrary.h"

using namespace engine;

MEASURE(Sounds) {
    std::unique_ptr<SoundLibrary> library;
    auto read = [&] {
        library.reset();
        library = std::make_unique<SoundLibrary>("content/sounds");
    };
    auto make = [&](const char* bank) {
        for (SoundBank::Group& group : library->FindBank(bank)->groups)
            for (SoundBank::Entry& entry : group.clips) entry.clip->Samples();
    };
    bench::Report("read_all_sounds_us", bench::Median(read));
    bench::Report("make_all_sound_effects_us", bench::Median([&] { make("Sounds"), make("FurnitureSounds"); }, read));
    bench::Report("make_all_music_us", bench::Median([&] { make("Music"); }, read));
}
