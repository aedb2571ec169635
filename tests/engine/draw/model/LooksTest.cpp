#include "engine/draw/model/Looks.h"

#include <gtest/gtest.h>

namespace engine {

TEST(LooksTest, MakesEveryModelAtEveryDistance) {
    Looks looks;
    for (const std::string& name : looks.ModelNames()) {
        auto model = looks.FindModel(name);
        size_t before = std::numeric_limits<size_t>::max();
        for (Distance distance : {Distance::cat, Distance::room, Distance::house}) {
            const ModelMesh& mesh = model->Mesh(distance);
            EXPECT_LE(mesh.points.size(), before) << name << ": simpler from farther away";
            before = mesh.points.size();
        }
    }
}

}  // namespace engine
