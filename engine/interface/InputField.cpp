/*
 * Edits text by keystrokes, clipboard and fingers, and shows it with a label, a caret and a
 * selection. One field listens at a time: each frame it takes what was typed, and Take turns that
 * into Insert, Replace or MoveCaret. Edits by key end in Replace, which tells onChanged; SetText
 * does so itself. The caret's place and the anchor, the end of the selection that stays put, are
 * byte offsets into the text, and Show works out all that is seen from them.
 */
#include "engine/interface/InputField.h"

#include <SDL_clipboard.h>
#include <glib.h>

#include "engine/Device.h"
#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/data/Utf16.h"
#include "engine/interface/Skin.h"
#include "engine/paint/RichText.h"

namespace engine {

REGISTER_COMPONENT(InputField)

namespace {

// As the back end counts, which takes no more than the field says. An emoji is two.
int Length(std::string_view text) {
    return static_cast<int>(Utf16Length(text));
}

// As much of the text as is no longer than that. It ends where a caret can stand: what looks like one letter, such as a
// family, may be several characters.
std::string First(const std::string& text, int length) {
    // Pango wants one entry more than there are characters, for the place after the last.
    std::vector<PangoLogAttr> places(static_cast<size_t>(g_utf8_strlen(text.c_str(), -1)) + 1);
    pango_get_log_attrs(text.c_str(), static_cast<int>(text.size()), -1, pango_language_get_default(), places.data(),
                        static_cast<int>(places.size()));
    std::string first;
    const char* at = text.c_str();
    for (const PangoLogAttr& place : places) {
        const std::string_view before(text.c_str(), at);
        // With room for 2, "a", an emoji and "b" give "a", since the emoji would make it 3. A
        // length below zero gives nothing.
        if (Length(before) > length) break;
        if (place.is_cursor_position) first = before;
        at = g_utf8_next_char(at);
    }
    return first;
}

// Each word with a capital letter first.
std::string Capitalised(const std::string& before, const std::string& text) {
    std::string result;
    // What stands before the piece decides on its first letter: typed after "Ann ", a "b" becomes
    // "B".
    bool first = before.empty() || before.back() == ' ';
    for (const char* at = text.c_str(); *at; at = g_utf8_next_char(at)) {
        char letter[6];
        const gunichar code = g_utf8_get_char(at);
        result.append(letter, g_unichar_to_utf8(first ? g_unichar_toupper(code) : code, letter));
        first = code == ' ';
    }
    return result;
}

// The one that the player types in.
Ref<InputField> listener;

}  // namespace

void InputField::SetText(const std::string& to) {
    std::string letters = OnlyLetters(to, manyLines);
    if (text == letters) return;
    text = std::move(letters);
    place = text.size();
    // A field still untouched keeps all selected, so that typing replaces the new text as well.
    // The limit is not applied here.
    anchor = isUntouched ? 0 : place;
    Show();
    onChanged(text);
}

int InputField::CharacterCount() const {
    return Length(text);
}

// --- Listening

void InputField::Listen() {
    isUntouched = false;
    if (listening) return;
    // Has to come before StartTyping, since the other field's StopListening calls StopTyping.
    if (listener) listener->StopListening();
    listener = this;
    listening = true;
    place = anchor = text.size();
    Input::StartTyping();
    Show();
}

void InputField::Expect() {
    if (listening || Device::Current().platform != Build::Platform::Desktop) return;
    Listen();
    SelectAll();
    // Set last, because Listen clears it.
    isUntouched = true;
}

void InputField::StopListening() {
    // A second call does nothing. The listener still points here afterwards, so whoever uses it
    // has to ask for listening too.
    if (!std::exchange(listening, false)) return;
    Input::StopTyping();
    Show();
}

void InputField::OnFrame() {
    if (!listening) return;
    Input& input = Engine::Current().input;
    // A key may lead to another field, which gets those behind it.
    for (const Keystroke& keystroke : input.TakeTyped())
        if (listener && listener->listening) listener->Take(keystroke);
    for (const Touch& touch : input.Touches())
        if (touch.phase == Touch::Phase::Began && !Object().Get<Box>()->Covers(touch.position)) return StopListening();
    // Each frame, since the caret blinks with time, and moving it does not show it by itself.
    Show();
}

void InputField::Take(const Keystroke& keystroke) {
    isUntouched = false;
    const auto [from, to] = Selected();
    const bool some = from != to;
    const auto beside = [&](size_t (TextLayout::*find)(size_t) const) {
        // The layout knows what counts as one step, which may be several bytes. Without a label
        // the caret stays, and erasing without a selection does nothing.
        return textLabel ? (textLabel->Layout(Box::endless).*find)(place) : place;
    };
    switch (keystroke.key) {
        case Key::Text:
            return Insert(keystroke.text);
        case Key::Erase:
            return Replace(some ? from : beside(&TextLayout::PreviousIndex), to, "");
        case Key::EraseNext:
            return Replace(from, some ? to : beside(&TextLayout::NextIndex), "");
        case Key::Left:
            // With 2 to 5 selected, left goes to 2 and right to 5, without a further step; while
            // selecting, the caret's end moves on instead.
            return MoveCaret(some && !keystroke.selecting ? from : beside(&TextLayout::IndexToLeft),
                             keystroke.selecting);
        case Key::Right:
            return MoveCaret(some && !keystroke.selecting ? to : beside(&TextLayout::IndexToRight),
                             keystroke.selecting);
        case Key::Home:
            return MoveCaret(0, keystroke.selecting);
        case Key::End:
            return MoveCaret(text.size(), keystroke.selecting);
        case Key::SelectAll:
            return SelectAll();
        case Key::Copy:
        case Key::Cut:
            if (some) SDL_SetClipboardText(text.substr(from, to - from).c_str());
            // With nothing selected this is an empty change, which Replace leaves out.
            if (keystroke.key == Key::Cut) Replace(from, to, "");
            return;
        case Key::Paste:
            if (char* copied = SDL_GetClipboardText()) {
                Insert(copied);
                SDL_free(copied);
            }
            return;
        case Key::Enter:
            if (manyLines) return Insert("\n");
            // Stops first, so that a handler that makes this field listen again is not undone.
            StopListening();
            return onEntered(text);
        case Key::Tab:
            return ListenNext(keystroke.selecting);
    }
}

void InputField::ListenNext(bool back) {
    Engine& engine = Engine::Current();
    std::vector<InputField*> fields = World::Current().FindAll<InputField>();
    // Leaves out fields that a finger could not reach at their middle, such as those covered by
    // something else.
    std::erase_if(fields, [&](const InputField* field) {
        const auto touched = engine.interface.At(Vector2(field->Object().Get<Box>()->Middle()));
        return touched.empty() || touched.front()->GetInParents<InputField>() != field;
    });
    if (back) std::ranges::reverse(fields);
    const auto own = std::ranges::find(fields, this);
    if (own == fields.end()) return;
    // Brings the next field to the front and wraps around: from B, the fields A, B, C become C, A,
    // B; from C they stay, and A is next.
    std::ranges::rotate(fields, own + 1);
    fields.front()->Listen();
}

void InputField::Insert(std::string piece) {
    const auto [from, to] = Selected();
    piece = OnlyLetters(piece, manyLines);
    if (kind == Kind::Email) std::erase(piece, ' ');
    if (kind == Kind::Name) piece = Capitalised(text.substr(0, from), piece);
    // What is selected gives its room back: with a limit of 10, a full text and 3 selected, 3 more
    // fit.
    if (limit > 0) piece = First(piece, limit - Length(text) + Length(std::string_view(text).substr(from, to - from)));
    Replace(from, to, piece);
}

void InputField::Replace(size_t from, size_t to, const std::string& piece) {
    if (from == to && piece.empty()) return;
    text.replace(from, to - from, piece);
    place = anchor = from + piece.size();
    movedAt = Time::Real();
    Show();
    // Comes last, when text, caret and label agree, since a handler may change the text again.
    onChanged(text);
}

void InputField::MoveCaret(size_t to, bool selecting) {
    place = to;
    // While selecting, the anchor stays behind and the selection spans from it to the caret.
    if (!selecting) anchor = to;
    movedAt = Time::Real();
}

void InputField::SelectAll() {
    anchor = 0;
    MoveCaret(text.size(), true);
}

// --- Fingers

size_t InputField::IndexUnder(const Pointer& pointer) const {
    return textLabel ? textLabel->IndexAt(PointBefore(textLabel->OwnBox().ToScreen(), pointer.position)) : text.size();
}

bool InputField::OnPointerDown(const Pointer& pointer) {
    // Asked before Listen, which would make it false each time.
    const bool begins = !Listening();
    Listen();
    MoveCaret(IndexUnder(pointer), false);
    // Nothing can be added to what is full: whoever comes to type wants other words.
    if (begins && limit > 0 && CharacterCount() >= limit) SelectAll();
    return true;
}

bool InputField::OnDrag(const Pointer& pointer) {
    MoveCaret(IndexUnder(pointer), true);
    return true;
}

// --- What is seen

void InputField::Show() {
    if (Skin* skin = Object().Get<Skin>()) skin->SetState(listening ? "typing" : "");
    if (hint) hint->SetActive(text.empty());
    if (!textLabel) return;
    textLabel->SetText(text);
    // Counted from the last move, so the caret is seen for the first half second after each one
    // and does not vanish while typing.
    const bool blinks = std::fmod(Time::Real() - movedAt, 1) > 0.5;
    if (caret) caret->Object().SetActive(listening && !blinks);
    if (!listening) {
        if (selection) selection->Object().SetActive(false);
        return;
    }

    constexpr float edge = 8;  // for the caret itself, and a little air
    // The caret is always within the box that cuts the text off.
    Box& own = textLabel->OwnBox();
    const Rect at = textLabel->CaretAt(place);
    const Vector2 window = own.Object().Parent()->Get<Box>()->Size(), now = own.Position();
    // Moves the text no further than needed: in a window of 100 with the caret at 150, a text at 0
    // goes to -58, which puts the caret at 92. The max keeps the bounds of clamp in order in a
    // very narrow window.
    const float left = std::clamp(now.x, -at.x, std::max(-at.x, window.x - at.x - edge));
    const float up = std::clamp(now.y, at.Bottom() - window.y, std::max(at.Bottom() - window.y, at.y));
    // The text's start is not drawn away from the window's left edge, nor its top from the upper
    // one. A single line does not move up or down.
    own.SetPosition({std::min(left, 0.f), manyLines ? std::max(up, 0.f) : 0});
    if (caret) {
        // It stands behind its place, beside the letter that was typed last. Lines that run to the left begin there.
        const size_t start = place > 0 ? text.rfind('\n', place - 1) + 1 : 0;
        const bool runsLeft = textLabel->CaretAt(start).x > 0;
        caret->SetPosition(own.Position() + Vector2(runsLeft ? at.x - caret->Size().x : at.x, -at.y));
    }
    if (!selection) return;
    const auto [from, to] = Selected();
    // One rectangle can mark one line, so a selection whose ends stand on different lines is not
    // shown, though it still holds for keys.
    const bool isSeen = from != to && textLabel->CaretAt(anchor).y == at.y;
    selection->Object().SetActive(isSeen);
    if (!isSeen) return;
    const Rect selected = textLabel->PlaceOf(from, to);
    selection->SetWidth(selected.width);
    // The layout counts y downwards, positions upwards, hence the minus.
    selection->SetPosition(own.Position() + Vector2(selected.x, -at.y));
}

}  // namespace engine
