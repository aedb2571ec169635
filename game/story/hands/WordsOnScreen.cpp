/*
 * Lists a screen rectangle for each label with text, found by walking the box trees of the
 * outermost canvases. All starts the walk, Collect goes down box by box and hands on the
 * surroundings, and PlaceOf measures one label.
 */
#include "game/story/hands/WordsOnScreen.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/house/dialogue/StoryMomentReminder.h"

namespace game {

using namespace engine;

namespace {

// The text alone: boxes are often larger. Lines are as wide as the widest.
WordsOnScreen PlaceOf(const Label& label, Box& box) {
    const Vector2 size = glm::min(label.Layout(box.Size().x).Size(), box.Size());
    const Rect start = label.CaretAt(0);
    // A centred first line may start further right than the widest one. In a box 100 wide with
    // text 60 wide, a caret at 35 gives 20; text on the left with its caret at 0 stays at 0.
    const float left = std::min(start.x, (box.Size().x - size.x) / 2);
    const FlatMatrix toScreen = box.ToScreen();
    const Vector2 from(toScreen * Vector3(left, start.y, 1)),
        to(toScreen * Vector3(left + size.x, start.y + size.y, 1));
    // The matrix may mirror or turn the rectangle, so the lower and upper corners are sorted out
    // again for each axis.
    return {&box.Object(), glm::min(from, to), glm::max(from, to)};
}

void Collect(Box& box, Surroundings around, std::vector<WordsOnScreen>& words) {
    for (Widget* widget : box.Widgets()) {
        widget->Surround(around);
        const auto* label = dynamic_cast<Label*>(widget);
        if (label && !label->Text().empty()) words.push_back(PlaceOf(*label, box));
    }
    // What lies below an invisible box can't be seen either, so the whole branch is left out.
    if (around.opacity <= 0) return;
    for (Box* child : box.Children()) Collect(*child, around, words);
}

}  // namespace

std::vector<WordsOnScreen> WordsOnScreen::All() {
    std::vector<WordsOnScreen> words;
    for (Canvas* canvas : Canvas::Outermost()) Collect(canvas->OwnBox(), {}, words);
    // The story's hint may still be on its way.
    const StoryMomentReminder* hint = StoryMomentReminder::Seen();
    // The walk above stopped at a hint with no opacity. Its children are entered with fresh
    // surroundings, as its own group would make them invisible again. A hint that can be seen is
    // left alone here, or its words would be listed twice.
    if (hint && hint->Object().Get<Group>()->Opacity() <= 0)
        for (Box* part : hint->Object().Get<Box>()->Children()) Collect(*part, {}, words);
    return words;
}

}  // namespace game
