#pragma once
// What only one side may know, such as the token of a login: making, signing and comparing it.

#include <string>
#include <string_view>

namespace engine {

// A text that nobody can guess, from the system's source of secure chance. Throws std::runtime_error without one.
std::string MakeSecret();

// By which a secret can be recognised, and not be found out. To be kept in its place.
std::string FingerprintOf(std::string_view secret);

// What only somebody with the key can write under the text.
std::string Sign(std::string_view text, std::string_view key);

// Takes as long whether the first letter differs or the last one, so that nobody can guess letter by letter.
bool IsSameSecret(std::string_view a, std::string_view b);

}  // namespace engine
