#pragma once
// A copy of the game's content for the time of a test, which can add files of its own. The house is free in it: no
// story is told, and the living room is furnished. See tests/free-house.

#include "engine/content/Templates.h"
#include "tests/TemporaryFolder.h"

namespace engine {

class TestContent {
public:
    TestContent() {
        using Options = std::filesystem::copy_options;
        for (const char* from : {"/content", "/tests/free-house"})
            std::filesystem::copy(SOURCE_FOLDER + std::string(from), Path(),
                                  Options::recursive | Options::overwrite_existing);
        Templates::SetContentFolder(Path());
    }
    ~TestContent() { Templates::SetContentFolder(before); }

    const std::filesystem::path& Path() const { return folder.Path(); }

private:
    TemporaryFolder folder;
    std::string before = Templates::ContentFolder();
};

}  // namespace engine
