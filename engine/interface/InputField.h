#pragma once
// A field in which the player types. Its background is in the state "typing" while it listens.

#include "engine/core/Event.h"
#include "engine/input/Keystroke.h"
#include "engine/interface/Label.h"
#include "engine/interface/PointerHandler.h"

namespace engine {

class InputField : public Component, public PointerHandler {
public:
    // What may be typed: anything; a name, whose words begin with capital letters; an address without blanks.
    enum class Kind { Anything, Name, Email };
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Anything, Name, Email)

    // The text is another one now.
    Event<const std::string&> onChanged;
    // The player pressed Enter, where that makes no new line.
    Event<const std::string&> onEntered;

    const std::string& Text() const { return text; }
    void SetText(const std::string& to);
    void SetKind(Kind to) { kind = to; }
    // The most characters that it takes, as the back end counts them; 0: any number.
    void SetLimit(int to) { limit = to; }
    int Limit() const { return limit; }
    int CharacterCount() const;

    // Listens to the keyboard, in place of any other field, or no more.
    void Listen();
    void StopListening();
    // The player is typing here.
    bool Listening() const { return listening && !isUntouched; }
    // He is asked for this text. Whoever has a keyboard types at once, in place of what stands here. One on the screen
    // comes when he touches the field, for it covers half of what he is asked.
    void Expect();

    void OnEnabled() override { Show(); }
    void OnFrame() override;
    void OnDisabled() override { StopListening(); }
    bool OnPointerDown(const Pointer& pointer) override;
    bool OnBeginDrag(const Pointer&) override { return true; }
    bool OnDrag(const Pointer& pointer) override;

protected:
    std::string text;
    Kind kind = Kind::Anything;
    int limit = 0;
    bool manyLines = false;
    Ref<Label> textLabel;       // shows the text, within the box that cuts it off
    Ref<SceneObject> hint;      // seen while the field is empty
    Ref<Box> caret, selection;  // stand beside that label

    BOOST_DESCRIBE_CLASS(InputField, (), (), (text, kind, limit, manyLines, textLabel, hint, caret, selection),
                         (listening))

private:
    void Take(const Keystroke& keystroke);
    void Insert(std::string piece);
    void MoveCaret(size_t to, bool selecting);
    void SelectAll();
    // Goes on in the next field that a finger could touch, or in the one before.
    void ListenNext(bool back);
    // The selected part, from its first byte to the one behind it.
    std::pair<size_t, size_t> Selected() const { return std::minmax(place, anchor); }
    void Replace(size_t from, size_t to, const std::string& piece);
    size_t IndexUnder(const Pointer& pointer) const;
    void Show();

    size_t place = 0, anchor = 0;  // of the caret, and where the selection began, in bytes
    double movedAt = 0;            // when the caret moved last; it blinks only at rest
    bool listening = false;
    bool isUntouched = false;  // it listens by itself, and the player hasn't typed yet
};

}  // namespace engine
