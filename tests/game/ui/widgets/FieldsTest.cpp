// Whoever types in a field goes on with Enter, wherever the field is.

#include <gtest/gtest.h>

#include "engine/content/Templates.h"
#include "engine/data/Json.h"

namespace game {

using namespace engine;

namespace {

// The names of all fields of one line that don't say where Enter leads.
void FindDeadEnds(const Json& object, const std::string& name, std::string& found) {
    if (!object.is_object()) return;
    const auto use = object.find("use");
    if (use != object.end() && *use == "widgets/Field" && !object.contains("EnterLeadsTo")) found += " " + name;
    for (const auto& [key, part] : object.items()) FindDeadEnds(part, name + "/" + key, found);
}

}  // namespace

TEST(FieldsTest, EnterLeadsOnFromEachOfThem) {
    std::string deadEnds;
    for (const std::string& panel : Templates::In("panels")) FindDeadEnds(Templates::File(panel).json, panel, deadEnds);
    EXPECT_EQ(deadEnds, "");
}

}  // namespace game
