#pragma once
// The content files that something was made from. What a run has made stays good for the next ones of the same program,
// as long as its files say the same.

#include <memory>
#include <string>
#include <vector>

#include "engine/data/Content.h"

namespace engine {

class SourceFiles {
public:
    // The file at this path of the content.
    void Add(std::string path);
    // Whether all of them say in this run what they said then.
    bool AreUnchanged() const;

private:
    std::vector<std::pair<std::string, std::shared_ptr<const ContentFile>>> files;
};

}  // namespace engine
