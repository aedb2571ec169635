#pragma once
// Whether a name may be taken. content/settings/names-refused.json says what may not be in one.

#include <string>

namespace game {

class ProfanityFilter {
public:
    static bool Check(const std::string& text);
};

}  // namespace game
