#pragma once
// A copy of the game's content, which the tests of a program use one after the other. What one of them has changed, the
// next one finds as it was. Hundreds of files would take longer to copy than most tests last.

#include <map>
#include <memory>

#include "tests/TemporaryFolder.h"

class ContentCopy {
public:
    // One that nobody else has at the moment.
    static std::shared_ptr<ContentCopy> Take();

    ContentCopy();
    const std::filesystem::path& Path() const { return folder.Path(); }

private:
    void PutBack();

    TemporaryFolder folder;
    std::map<std::filesystem::path, std::filesystem::path> sources;  // of all files and folders in it, outer ones first
    // An old date, which they bear as long as nobody writes to them. That of a folder changes with its list of files.
    std::filesystem::file_time_type untouched = std::filesystem::file_time_type::clock::now() - std::chrono::hours(1);
};
