// Reads all that designers wrote, so that a slip shows here and not on a player's phone.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipMixer.h"
#include "engine/content/Templates.h"
#include "engine/content/Texts.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/ui/panels/TranslatedLabel.h"

namespace game {

using namespace engine;

namespace {

// "panels/MessagePanel" and all others that describe objects.
std::vector<std::string> AllTemplates() {
    // Paths are made relative to this folder and lose their extension, so
    // <content>/panels/MessagePanel.json comes out as "panels/MessagePanel", the form that
    // Templates::MakeInactive takes.
    const std::filesystem::path content = Templates::ContentFolder();
    std::vector<std::string> paths;
    // The search goes into subfolders too. A folder of this list that is not there makes the
    // iterator throw, which fails the test.
    for (const char* folder : {"cat", "films", "managers", "panels", "rewards", "scenes", "treats", "widgets"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(content / folder))
            if (file.is_regular_file())
                paths.push_back(std::filesystem::relative(file.path(), content).replace_extension());
    return paths;
}

// These throw for a name that nothing has.
void CheckNames(const SceneObject& object, const Theme& theme) {
    if (auto* label = object.Get<Label>()) label->Layout(Box::endless);
    if (auto* skin = object.Get<Skin>(); skin && !skin->Look().empty()) theme.Skin(skin->Look());
    if (auto* painted = object.Get<PaintedWidget>()) theme.Colors(painted->Colors());
    auto* animator = object.Get<Animator>();
    // The mixer is made only for what its constructor checks and is gone at the end of the
    // statement. It wants an object it may change, while Visit hands out const ones, hence the
    // cast.
    if (animator && animator->Controller())
        ClipMixer(animator->Controller()->properties, const_cast<SceneObject&>(object));
    // Texts::Has only answers yes or no, so the error is thrown here, with the path of the object
    // within its template.
    auto* translated = object.Get<TranslatedLabel>();
    if (translated && !Texts::Has(translated->Term()))
        throw std::runtime_error(object.Path() + ": " + translated->Term() + " has no text");
}

}  // namespace

// Each template has a try block of its own, so one broken template is reported by its path and the
// others are still tried.
TEST(ContentTest, EveryTemplateCanBeMade) {
    Engine engine;
    for (const std::string& path : AllTemplates()) {
        try {
            SceneObject& made = Templates::MakeInactive(path);
            // CheckNames returns nothing; the comma lets the visitor answer true after it, so that
            // the visit goes on.
            made.Visit([&](const SceneObject& object) { return CheckNames(object, engine.interface.Look()), true; });
            made.Destroy();
        } catch (const std::exception& error) {
            ADD_FAILURE() << path << ": " << error.what();
        }
    }
}

}  // namespace game
