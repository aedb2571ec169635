#pragma once
// What the player typed: a piece of text, or a key that edits text.

#include <string>

namespace engine {

enum class Key { Text, Erase, EraseNext, Left, Right, Home, End, Enter, Tab, SelectAll, Copy, Cut, Paste };

struct Keystroke {
    Key key = Key::Text;
    std::string text{};      // for Key::Text
    bool selecting = false;  // the shift key is held; with Tab, it leads back
};

}  // namespace engine
