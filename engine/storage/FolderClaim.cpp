/*
 * Holds an flock on a file in the folder, which the system drops once the program is gone.
 */
#include "engine/storage/FolderClaim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

FolderClaim::FolderClaim(const std::filesystem::path& folder)
    : file(open((folder / ".running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644)) {
    // Only a lock held elsewhere counts as taken, not a file that can't be opened.
    taken = file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderClaim::~FolderClaim() {
    if (file >= 0) close(file);
}

}  // namespace engine
