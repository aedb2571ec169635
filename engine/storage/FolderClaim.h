#pragma once
// Lets one program at a time use a folder: the first to claim it has it until it ends, however it ends.

#include <filesystem>

namespace engine {

class FolderClaim {
public:
    explicit FolderClaim(const std::filesystem::path& folder);
    ~FolderClaim();
    FolderClaim(const FolderClaim&) = delete;
    FolderClaim& operator=(const FolderClaim&) = delete;

    // Whether another program had claimed it before.
    bool IsTaken() const { return taken; }

private:
    int file = -1;
    bool taken = false;
};

}  // namespace engine
