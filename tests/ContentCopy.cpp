/*
 * Lends out copies of the content and repairs a returned one before it is lent again. The map of
 * sources says what belongs in the folder, and file dates show which parts need work.
 */
#include "tests/ContentCopy.h"

#include <vector>

namespace fs = std::filesystem;

std::shared_ptr<ContentCopy> ContentCopy::Take() {
    static std::vector<std::shared_ptr<ContentCopy>> copies;
    for (const std::shared_ptr<ContentCopy>& copy : copies) {
        // The list itself holds one reference, so a second means that the copy is in use.
        if (copy.use_count() > 1) continue;
        copy->PutBack();
        return copy;
    }
    return copies.emplace_back(std::make_shared<ContentCopy>());
}

ContentCopy::ContentCopy() {
    sources[Path()] = SOURCE_FOLDER "/content";
    // Where both folders have the same relative path, the later one, free-house, wins.
    for (const fs::path from : {SOURCE_FOLDER "/content", SOURCE_FOLDER "/tests/free-house"})
        for (const fs::path& source : fs::recursive_directory_iterator(from))
            sources[Path() / source.lexically_relative(from)] = source;
    PutBack();
}

void ContentCopy::PutBack() {
    std::vector<fs::path> touched;
    for (const auto& [path, source] : sources) {
        std::error_code gone;
        if (fs::last_write_time(path, gone) == untouched && !gone) continue;
        touched.push_back(path);
        if (!fs::is_directory(source)) {
            fs::copy_file(source, path, fs::copy_options::overwrite_existing);
            continue;
        }
        fs::create_directory(path);
        // Listed in full first, so that removing does not disturb the iteration.
        for (const fs::path& inside : std::vector<fs::path>(fs::directory_iterator(path), {}))
            if (!sources.contains(inside)) fs::remove_all(inside);
    }
    // Dates come last, because copying into a folder or removing from it changes the folder's own
    // date.
    for (const fs::path& path : touched) fs::last_write_time(path, untouched);
}
