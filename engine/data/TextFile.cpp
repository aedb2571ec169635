/*
 * Takes the size first and fills a string of that length in one binary read, so line ends stay as
 * they are and a read that comes up short throws.
 */
#include "engine/data/TextFile.h"

#include <filesystem>
#include <fstream>

#include "engine/data/Content.h"

namespace engine {

std::string ReadTextFile(const std::string& path) {
    std::error_code problem;
    const std::uintmax_t size = std::filesystem::file_size(path, problem);
    std::string text(problem ? 0 : size, 0);
    if (problem || !std::ifstream(path, std::ios::binary).read(text.data(), std::ssize(text)))
        throw ContentError(path + ": this file cannot be read");
    return text;
}

}  // namespace engine
