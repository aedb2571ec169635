#pragma once
// All sounds of the game, as the texts in content/sounds describe them. There is one library at a time.

#include <map>
#include <string>
#include <string_view>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "engine/sound/SoundBank.h"
#include "engine/sound/SoundClip.h"

namespace engine {

class SoundLibrary {
public:
    // Reads instruments.json, the clips in clips/*.json, and each bank from banks/NAME.json.
    // Throws ContentError for whatever is wrong in them.
    explicit SoundLibrary(const std::string& folder);
    ~SoundLibrary();
    SoundLibrary(const SoundLibrary&) = delete;
    SoundLibrary& operator=(const SoundLibrary&) = delete;
    static SoundLibrary& Current();

    // By its name; none when there is none.
    SoundClip* FindClip(std::string_view name);
    SoundBank* FindBank(std::string_view name);

    std::map<std::string, SoundClip>& Clips() { return clips; }
    std::map<std::string, SoundBank>& Banks() { return banks; }

private:
    void ReadClips(const std::string& path);

    std::map<std::string, Instrument> instruments;
    std::map<std::string, SoundClip> clips;
    std::map<std::string, SoundBank> banks;
};

// In content a clip is named; null stands for none.
void ReadValue(const Json& json, SoundClip*& out, const Place& place);
Json WriteValue(const SoundClip* clip, JsonForm form);

}  // namespace engine
