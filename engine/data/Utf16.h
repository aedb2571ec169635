#pragma once

#include <string_view>

namespace engine {

// How long a text is in the units in which the back end counts: characters beyond the common ones are two.
size_t Utf16Length(std::string_view text);

}  // namespace engine
