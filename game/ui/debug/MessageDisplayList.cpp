/*
 * Appends console lines to a scroll view, with two backgrounds by turns, and destroys the oldest
 * ones beyond a limit.
 */
#include "game/ui/debug/MessageDisplayList.h"

#include "engine/content/Templates.h"
#include "game/ui/debug/MessageDisplayItem.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MessageDisplayList)

void MessageDisplayList::Display(const std::string& message, const std::string& expandedMessage,
                                 const std::string& textColour) {
    Templates::Make<MessageDisplayItem>(itemTemplate, &scrollRect->Content()->Object())
        .Configure(message, expandedMessage, textColour, alt ? altBackgroundColor : backgroundColour);
    alt = !alt;
    TrimMessages();
}

std::vector<SceneObject*> MessageDisplayList::Items() const {
    std::vector<SceneObject*> items = scrollRect->Content()->Object().Children();
    // Lines already being destroyed can still be among the children. They are left out, so that
    // they are neither counted nor destroyed again.
    std::erase_if(items, [](const SceneObject* item) { return item->Going(); });
    return items;
}

void MessageDisplayList::TrimMessages() {
    const std::vector<SceneObject*> items = Items();
    // Of 130 lines with 128 allowed, those at 0 and 1 go. The limit is added, not subtracted from
    // the unsigned size, which would wrap around for a short list.
    for (size_t i = 0; i + static_cast<size_t>(maxLength) < items.size(); ++i) items[i]->Destroy();
}

void MessageDisplayList::ClearAll() {
    for (SceneObject* item : Items()) item->Destroy();
}

}  // namespace game
