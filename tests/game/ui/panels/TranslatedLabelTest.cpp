/*
 * Checks that a label shows the text of its term, and that the saving indicator appears with its
 * cause and goes again. The screen comes from a temporary content folder that borrows the real
 * texts.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/app/util/SavingIndicator.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

TEST(TranslatedLabelTest, LabelsSayWhatTheirTermsMeanAndWhyTheGameIsSaved) {
    const TemporaryFolder folder;
    const std::string contentBefore = Templates::ContentFolder();
    // The target is made absolute, as a relative one would be resolved from the folder that holds
    // the link.
    std::filesystem::create_directory_symlink(std::filesystem::absolute("content/texts"), folder.Path() / "texts");
    std::ofstream(folder.Path() / "Screen.json") << R"({"children": {
        "Title": {"Label": {}, "TranslatedLabel": {"term": "Panels/Common/Term/Okay"}},
        "Saving": {"active": false, "SavingIndicator": {"cause": "Cause"}, "children": {"Cause": {"Label": {}}}}}})";
    {
        // The block ends the engine before the former content folder, which other tests use, is
        // put back.
        Engine engine;
        Templates::SetContentFolder(folder.Path());
        const SceneObject& screen = Templates::Make("Screen");
        EXPECT_EQ(screen.Find("Title")->Get<Label>()->Text(), "Okay");

        SavingIndicator::Instance()->ShowIndicator("Level up");
        EXPECT_EQ(screen.Find("Saving/Cause")->Get<Label>()->Text(), "Saving: Level up");
        EXPECT_TRUE(screen.Find("Saving")->ActiveSelf());
        SavingIndicator::Instance()->HideIndicator();
        EXPECT_FALSE(screen.Find("Saving")->ActiveSelf());
    }
    Templates::SetContentFolder(contentBefore);
}

}  // namespace game
