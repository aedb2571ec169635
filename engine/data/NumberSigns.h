#pragma once

namespace engine {

// Whether the player writes 1.250 in place of 1,250. Texts::SetLanguage sets it, and Format heeds it for numbers in
// groups.
inline bool groupsWithPoints = false;

}  // namespace engine
