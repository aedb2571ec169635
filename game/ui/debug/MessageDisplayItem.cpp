/*
 * Puts one message on a label, cut to a number of letters until a tap asks for the whole of it
 * with the expanded text below.
 */
#include "game/ui/debug/MessageDisplayItem.h"

#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"

namespace game {

REGISTER_COMPONENT(MessageDisplayItem)

namespace {

// The bytes of a text's first letters. A letter may have several.
size_t BytesOf(const std::string& text, int letters) {
    // In UTF-8 the bytes after a letter's first have 10 as their top bits, so any other byte
    // begins a letter.
    const auto begins = [](char byte) { return (byte & 0xC0) != 0x80; };
    // Stops where the letter after the last wanted one begins: two letters of "añb" take 3 bytes,
    // as ñ has two.
    for (size_t i = 0; i < text.size(); ++i)
        if (begins(text[i]) && letters-- == 0) return i;
    return text.size();
}

}  // namespace

void MessageDisplayItem::Configure(const std::string& newMessage, const std::string& callers,
                                   const std::string& textColour, const std::string& backgroundColour) {
    message = newMessage;
    expandedMessage = callers;
    label->SetColors(textColour);
    if (background) background->SetColors(backgroundColour);
    SetMessage(false);
}

void MessageDisplayItem::SetMessage(bool expand) {
    expanded = expand;
    if (expanded) return label->SetText(engine::Format("{0}\n{1}", message, expandedMessage));
    // Letters are counted, not bytes, so none is cut in half. With 64 allowed, 65 letters become
    // the first 61 and three dots.
    const bool fits = BytesOf(message, maxLength) == message.size();
    label->SetText(fits ? message : message.substr(0, BytesOf(message, maxLength - 3)) + "...");
}

}  // namespace game
