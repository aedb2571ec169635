/*
 * Checks that parameters are set into a term before its text is looked up, that a term without a
 * text comes back as it is, completed, and that a list without entries is empty.
 */
#include "game/ui/panels/Translation.h"

#include <gtest/gtest.h>

namespace game {

TEST(TranslationTest, ParametersCompleteTheTermBeforeItIsLookedUp) {
    EXPECT_EQ(Translation::Get("Panels/Common/Term/{0}", {"Okay"}), "Okay");
    EXPECT_EQ(Translation::Get("Rooms/{0}/Name", {"FY99"}), "Rooms/FY99/Name") << "has no text";
    EXPECT_EQ(Translation::Get("{0}", {}), "{0}") << "without parameters nothing is completed";
    EXPECT_EQ(Translation::PanelCommon::Get("Okay"), "Panel/Common/Term/Okay") << "these have a place of their own";
    EXPECT_EQ(Translation::GetTranslationList("Panels/Common/Status"),
              (std::vector<std::string>{"Free", "New", "Sold out"}));
    EXPECT_TRUE(Translation::GetTranslationList("Nowhere").empty());
}

}  // namespace game
