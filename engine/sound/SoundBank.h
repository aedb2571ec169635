#pragma once
// The sounds of one part of the game: under each name a group of clips, of which any may be played.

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

        static constexpr auto required = {"name", "clips"};
    };

    std::vector<Group> groups;

    // The first group of that name; none when there is none.
    const Group* Find(std::string_view name) const;

    // Any clip of a group; none when the group is missing or empty.
    const Entry* PickClip(std::string_view group) const;

    // Gives back the memory of all samples. What is playing plays on.
    void Unload();
};
BOOST_DESCRIBE_STRUCT(SoundBank::Entry, (), (clip, volume, approved))
BOOST_DESCRIBE_STRUCT(SoundBank::Group, (), (name, clips))
BOOST_DESCRIBE_STRUCT(SoundBank, (), (groups))

}  // namespace engine
