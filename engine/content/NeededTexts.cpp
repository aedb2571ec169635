/*
 * Compares the missing texts before and after `ask`, so that a row fails only for terms that it
 * adds itself.
 */
#include "engine/content/NeededTexts.h"

#include "engine/content/Texts.h"

namespace engine {

void NeedTexts(const Json& row, const Place& place, const std::function<void()>& ask) {
    const std::set<std::string> before = Texts::Missing();
    ask();
    for (const std::string& term : Texts::Missing())
        if (!before.contains(term)) place.Fail(row, "\"" + term + "\" has no text");
}

}  // namespace engine
