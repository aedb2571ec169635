#pragma once
// The introduction that new players go through, as far as saved games are concerned.

#include <string>

#include "engine/data/Fields.h"

namespace game {

struct IntroFTU {
    static constexpr int noVersion = -99;

    // Goes up when those who are in the middle of it must begin anew. From content/settings/IntroFTU.json.
    int versionNumber = noVersion;

    static const IntroFTU& Instance();
    // Puts another one in its place, until the game ends.
    static void SetInstance(IntroFTU settings);

    // Whether somebody's values, wherever they are kept, stopped in the middle of an older introduction.
    template <class Values>
    static bool MustRestart(const Values& values) {
        return values.GetInt("Completed_Moment_Groups_IntroFTU", 0) == 0 &&
               values.GetInt("Story_Moment_Group_Version_IntroFTU", noVersion) < Instance().versionNumber &&
               values.HasKey("PlayerManager_Level");
    }
    // Whether they belong to somebody who has played before there was an introduction, and needs none.
    template <class Values>
    static bool HasPlayedWithout(const Values& values) {
        return values.HasKey("PlayerManager_XP") && !values.HasKey("Story_Moment_Group_Version_IntroFTU");
    }
};
BOOST_DESCRIBE_STRUCT(IntroFTU, (), (versionNumber))

}  // namespace game
