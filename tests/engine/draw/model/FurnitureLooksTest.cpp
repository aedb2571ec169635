/*
 * Walks through the furniture catalogue, finds the model of each piece by its id, and measures the
 * bounds of the mesh that is shown at house distance against the size that the catalogue gives.
 */
#include <gtest/gtest.h>

#include "engine/draw/model/Looks.h"

namespace engine {

// Every piece that the catalogue knows has a look, and stays on its place on the grid.
TEST(FurnitureLooksTest, FitTheirPlacesOnTheGrid) {
    constexpr float unitsPerCell = 1, tolerance = 0.07f;
    Looks looks;
    int count = 0;
    const ContentFile catalogue = ReadContentFile("content/catalogue/furniture.json");
    for (const auto& [kind, pieces] : catalogue.json.items()) {
        for (const Json& piece : pieces) {
            const std::string id = piece["itemId"];
            SCOPED_TRACE(id + " " + piece["itemName"].get<std::string>());
            const std::shared_ptr<const Model> model = looks.FindModel(id);
            const auto mesh = model->Mesh(Distance::house);
            // They start the wrong way round, so that the first point sets both.
            Vector3 low(1e9f), high(-1e9f);
            for (const ModelPoint& point : mesh->points) {
                low = glm::min(low, point.place);
                high = glm::max(high, point.place);
            }
            // Half the size, as the model is centred: a piece 2 wide may reach 1.07 to either
            // side, and must span more than 1.1.
            const Vector2 place = unitsPerCell * Vector2(piece["size"][0], piece["size"][1]) / 2.f;
            EXPECT_LT(std::max(high.x, -low.x), place.x + tolerance);
            EXPECT_LT(std::max(high.z, -low.z), place.y + tolerance);
            EXPECT_GT(high.x - low.x, 0.55f * 2 * place.x) << "it looks lost on its place";
            EXPECT_GT(high.z - low.z, 0.3f * 2 * place.y) << "it looks lost on its place";
            EXPECT_NEAR(low.y, 0, 0.15f) << "it stands on the floor";
            EXPECT_LT(high.y, 4.2f);
            ++count;
        }
    }
    // Without this, a catalogue without pieces would pass.
    EXPECT_GE(count, 64);
}

}  // namespace engine
