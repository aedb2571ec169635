#pragma once
// The player's cats as his values hold them.

#include <optional>
#include <string>
#include <vector>

#include "game/cats/CustomRuredAttributes.h"

namespace game {

struct StoredCats {
    // --- His collection, and how many cats it had when it was saved

    static bool Exist();
    static int Count(int unknown = 0);
    // For the next start, when there were fewer: otherwise no later cat would ever be saved.
    static void CorrectCount(int found);
    // Nothing when it can't be read. A single cat that can't be read is null, and the old text is kept aside.
    static std::optional<std::vector<CatRecord>> Read();
    static void Write(const std::vector<CatRecord>& cats);
    // What can't be read is put aside, and true comes back. But not the first time: the next version of the game may
    // read it.
    static bool GiveUp();

    // --- Other lists of cats, by their keys

    static std::vector<CatRecord> ReadList(const std::string& key);
    static void WriteList(const std::string& key, const std::vector<CatRecord>& cats);
};

}  // namespace game
