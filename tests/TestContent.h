#pragma once
// The game's content for the time of a test, which can change it and add files of its own. The house is free in it: no
// story is told, and the living room is furnished. See tests/free-house.

#include "engine/content/Templates.h"
#include "tests/ContentCopy.h"

namespace engine {

class TestContent {
public:
    TestContent() { Templates::SetContentFolder(Path()); }
    ~TestContent() { Templates::SetContentFolder(before); }

    const std::filesystem::path& Path() const { return copy->Path(); }

private:
    std::shared_ptr<ContentCopy> copy = ContentCopy::Take();
    std::string before = Templates::ContentFolder();
};

}  // namespace engine
