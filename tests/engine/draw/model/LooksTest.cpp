#include "engine/draw/model/Looks.h"

#include <gmock/gmock.h>

#include <fstream>

#include "tests/TemporaryFolder.h"

namespace engine {

TEST(LooksTest, MakesEveryModelAtEveryDistance) {
    Looks looks;
    for (const std::string& name : looks.ModelNames()) {
        auto model = looks.FindModel(name);
        size_t before = std::numeric_limits<size_t>::max();
        for (Distance distance : {Distance::cat, Distance::room, Distance::house}) {
            const auto mesh = model->Mesh(distance);
            EXPECT_LE(mesh->points.size(), before) << name << ": simpler from farther away";
            before = mesh->points.size();
        }
    }
}

// Else its shade stays on the floor where the cat has been.
TEST(LooksTest, WhatGoesWithACatKnowsThatItMoves) {
    Looks looks;
    for (const char* name : {"treat aura", "treat light", "treat crumbs", "confetti", "puff", "laser spot",
                             "laser ring", "laser tail", "laser light 1", "laser light 5"})
        EXPECT_TRUE(looks.FindModel(name)->Moves()) << name;
}

TEST(LooksTest, SaysWhichModelsUseEachOther) {
    const TemporaryFolder folder;
    std::ofstream(folder.Path() / "toys.json") << R"({"models": {
        "doll": {"uses": [{"model": "box"}]}, "box": {"uses": [{"model": "lid"}]}, "lid": {"uses": [{"model": "box"}]}
    }})";
    Looks looks(folder.Path());
    EXPECT_THAT([&] { looks.FindModel("doll"); },
                testing::ThrowsMessage<ContentError>(testing::HasSubstr("it uses itself: doll > box > lid > box")));
}

}  // namespace engine
