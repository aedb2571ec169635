#pragma once

#include <string>
#include <string_view>

namespace engine {

// The MD5 digest of a text as 32 upper-case hexadecimal digits. Characters outside ASCII count as "?", as the back end
// counts them.
std::string Md5OfAscii(std::string_view text);

}  // namespace engine
