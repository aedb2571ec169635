/*
 * Checks how a count chooses between the singular and the plural text of a term, and how names,
 * numbers and materials are then set into sentences. A term gets its ending from the count, the
 * completed term is looked up as a text, and tags in that text are filled last. The tests about
 * materials first put a HardwareManager into the scene, since they ask its instance for them.
 */
#include "game/ui/panels/PluralString.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/materials/HardwareQuestStringHelper.h"
#include "game/ui/panels/FillTags.h"

namespace game {

using Types = PluralString::PluralTypes;

class PluralStringTest : public testing::Test {
protected:
    engine::Engine engine;
    // Below this path stand texts for one and for several.
    const std::string path = "Hardware/Planks/QuestStringName";
};

TEST_F(PluralStringTest, TurnsACountIntoATermAndItsText) {
    const PluralStringTerm both(path);
    EXPECT_TRUE(both.HasBothStrings());
    // The sign does not matter: -1 takes the singular like 1, while 0 takes the plural.
    for (const auto& [count, ending] : std::map<int, std::string>{
             {-1, "/Singular"}, {0, "/Plural"}, {1, "/Singular"}, {2, "/Plural"}, {3, "/Plural"}})
        EXPECT_EQ(both.GetTerm(count), path + ending) << count;
    EXPECT_EQ(both.GetString(1), "plank");
    EXPECT_EQ(both.GetString(3), "planks");
    // The short term is first set into the pattern, which gives Hardware/Planks/QuestStringName,
    // and then gets its ending.
    EXPECT_EQ(PluralStringTerm("Planks").GetString(3, "Hardware/{0}/QuestStringName"), "planks");

    // Takes the texts away one after the other. Without a singular the plural serves for 1 too;
    // without both the bare path remains. The calls qualified with PluralString reach the base's
    // GetString, which returns a pointer to the chosen text, or null if there is none.
    PluralStringTerm onlySeveral = both;
    onlySeveral.one.available = false;
    EXPECT_EQ(onlySeveral.GetTerm(1), path + "/Plural");
    EXPECT_EQ(onlySeveral.PluralString::GetString(1), &onlySeveral.plural.text);
    onlySeveral.plural.available = false;
    EXPECT_EQ(onlySeveral.GetTerm(1), path);
    EXPECT_EQ(onlySeveral.GetReturnType(1), Types::Unknown);
    EXPECT_EQ(onlySeveral.PluralString::GetString(1), nullptr);
    EXPECT_EQ(PluralStringTerm("Hardware/Planks/Name").GetString(2), "Planks") << "one text for all counts";
}

TEST_F(PluralStringTest, PicksOneOfSeveralWays) {
    QuestStrings strings;
    EXPECT_EQ(strings.GetRandomQuestRequirementsIndex(), -1);
    EXPECT_EQ(strings.GetQuestString(0).GetReturnType(1), Types::Unknown);
    for (const char* way : {"A", "B", "C"}) strings.questRequirements.emplace_back(way);
    EXPECT_EQ(strings.GetQuestString(1).one.text, "B");
    std::set<std::string> any;
    // 5 and -1 both lie outside the list and so draw at random. With equal chances, 60 draws miss
    // one of the three less than once in a billion runs.
    for (int i = 0; i < 60; ++i) any.insert(strings.GetQuestString(i % 2 ? 5 : -1).one.text);
    EXPECT_EQ(any, (std::set<std::string>{"A", "B", "C"}));
}

TEST_F(PluralStringTest, EveryMaterialHasANameAfterANumber) {
    engine::SceneObject::Create("Materials").Add<HardwareManager>();
    for (const MaterialItem* material : HardwareManager::Instance()->AllHardware())
        for (int count : {1, 7})
            EXPECT_TRUE(Translation::Has(material->Term() + "/QuestStringName/" + (count == 1 ? "Singular" : "Plural")))
                << material->MaterialKey();
}

TEST_F(PluralStringTest, WordsARequestForMaterials) {
    engine::SceneObject::Create("Materials").Add<HardwareManager>();
    const MaterialItem& planks = *HardwareManager::Instance()->GetHardwareItem("Planks");
    // {0} takes the name, {1} the material's word that suits the count and {2} the number.
    const auto request = [&](int count) {
        return HardwareQuestStringHelper::GetFormattedString(PluralStringTerm("{0} needs {2} {1}."), "Tess", planks,
                                                             count);
    };
    EXPECT_EQ(request(3), "Tess needs 3 planks.");
    EXPECT_EQ(request(1), "Tess needs {2} plank.");
}

TEST_F(PluralStringTest, TagsInNamesStayAsTheyWereTyped) {
    // The text is filled in one pass, so the "{count}" that came in as the cat's name is not
    // replaced by 3. The empty tag matches nowhere.
    EXPECT_EQ(FillTags("{cat} wants {count} chairs. {cat}!", {{"{cat}", "{count}"}, {"{count}", "3"}, {"", "?"}}),
              "{count} wants 3 chairs. {count}!");
}

}  // namespace game
