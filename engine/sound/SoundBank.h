#pragma once
// The sounds of one part of the game: under each name a group of clips, of which any may be played.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/sound/SoundClip.h"

namespace engine {

struct SoundBank {
    struct Entry {
        SoundClip* clip = nullptr;
        float volume = 1;       // on top of the volume it is played with
        bool approved = false;  // signed off by the sound designer

        static constexpr auto required = {"clip"};
    };

    struct Group {
        std::string name;
        std::vector<Entry> clips;
        float varies = 0.03f;  // by which part it is higher or lower from play to play; a tune stays as it is

        static constexpr auto required = {"name", "clips"};

        std::optional<size_t> last;  // of its clips, the one that was chosen last
    };

    // A clip that was chosen, and how it is to be played.
    struct Choice {
        SoundClip* clip = nullptr;
        float volume = 1, pitch = 1;
    };

    std::vector<Group> groups;

    // Any clip of the first group of that name; of three and more, not the same twice in a row. None when the group is
    // missing or empty.
    std::optional<Choice> PickClip(std::string_view group);

    // Gives back the memory of all samples. What is playing plays on.
    void Unload();
};
BOOST_DESCRIBE_STRUCT(SoundBank::Entry, (), (clip, volume, approved))
BOOST_DESCRIBE_STRUCT(SoundBank::Group, (), (name, clips, varies))
BOOST_DESCRIBE_STRUCT(SoundBank, (), (groups))

}  // namespace engine
