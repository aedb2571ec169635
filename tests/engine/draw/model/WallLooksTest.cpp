#include <gtest/gtest.h>

#include <regex>

#include "engine/draw/model/Looks.h"

namespace engine {

// Furniture stands against the walls. What hangs there is hidden behind its back, and never sticks through it.
TEST(WallLooksTest, LeaveTheRoomToFurniture) {
    constexpr float metre = 3, depthOfBacks = 0.055f * metre, heightOfFurniture = 1.1f * metre;
    Looks looks;
    int count = 0;
    for (const std::string& name : looks.ModelNames()) {
        if (!std::regex_match(name, std::regex("(R\\d\\d|TutorialRoom|untidy|christmas|easter|halloween) .*wall.*")))
            continue;
        const std::shared_ptr<const ModelMesh> mesh = looks.FindModel(name)->Mesh(Distance::house);
        float farthest = 0;
        for (const ModelPoint& point : mesh->points)
            if (point.place.y < heightOfFurniture) farthest = std::max(farthest, point.place.z);
        EXPECT_LE(farthest, depthOfBacks) << name;
        ++count;
    }
    EXPECT_GE(count, 50);
}

}  // namespace engine
