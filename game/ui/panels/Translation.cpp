/*
 * Replaces each term below a path by its text, in the same order.
 */
#include "game/ui/panels/Translation.h"

namespace game {

std::vector<std::string> Translation::GetTranslationList(std::string_view term) {
    std::vector<std::string> texts = GetTermsList(term);
    for (std::string& text : texts) text = Get(text);
    return texts;
}

}  // namespace game
