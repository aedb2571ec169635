#pragma once

#include <string>

namespace engine {

// What a file says; throws ContentError when it can't be read.
std::string ReadTextFile(const std::string& path);

}  // namespace engine
