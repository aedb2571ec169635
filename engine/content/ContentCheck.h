#pragma once
// Reads all content when the game starts, so that a slip in any file stops the start, before anything is saved.
//
// A file is taken for a template, unless whoever reads it says so where the program starts:
//
//     static const bool shelvesKnown = ContentCheck::Add("catalogue/shelves", [] { Shelves::All(); });
//
// A ContentValue does that by itself.

#include <functional>
#include <string>

namespace engine {

class ContentCheck {
public:
    // What reads a file, or all files of a folder. It throws ContentError for a slip.
    static bool Add(std::string path, std::function<void()> reader);

    // Throws ContentError for the first slip in any file.
    static void ReadAll();
    // The same for one file, such as "cats/levels", and for those that are read with it.
    static void Read(const std::string& path);

    // Whoever starts the game many times in one program, as tests do, sets this: content that has passed is read again
    // only where it is needed.
    static inline bool remembers = false;
};

}  // namespace engine
