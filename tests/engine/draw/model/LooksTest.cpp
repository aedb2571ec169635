/*
 * Checks the models that Looks finds by default, and the errors it reports for small content files
 * written to a temporary folder. A pattern that can't be read fails as soon as Looks is made,
 * while a circle of uses or too many patterns or colours fail only when the model is asked for.
 */
#include "engine/draw/model/Looks.h"

#include <gmock/gmock.h>

#include <fstream>

#include "tests/TemporaryFolder.h"

namespace engine {

TEST(LooksTest, MakesEveryModelAtEveryDistance) {
    Looks looks;
    for (const std::string& name : looks.ModelNames()) {
        auto model = looks.FindModel(name);
        // The largest value lets the first distance pass with any number of points; from then on
        // the number may stay or fall, but not rise.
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
    // The path starts at the model that was asked for and ends where a name comes up again, so the
    // doll is named though it isn't part of the circle itself.
    EXPECT_THAT([&] { looks.FindModel("doll"); },
                testing::ThrowsMessage<ContentError>(testing::HasSubstr("it uses itself: doll > box > lid > box")));
}

TEST(LooksTest, SaysWhereAPatternIsNone) {
    for (const auto& [pattern, why] : {std::pair(R"({"stripe": {"color": "white"}})", "there is no such pattern"),
                                       {R"({"ring": {"color": "white"}, "planks": {"color": "white"}})",
                                        "expected one pattern by its name, found an object"}}) {
        // A new folder for each case, so that only one faulty file is read.
        const TemporaryFolder folder;
        // The line break inside the raw string puts the pattern on the second line of the file,
        // which the message must name.
        std::ofstream(folder.Path() / "toys.json") << R"({"models": {"ball": {"parts": [
                {"shape": "ellipsoid", "color": "white", "patterns": [)"
                                                   << pattern << "]}]}}}";
        EXPECT_THAT([&] { Looks(folder.Path()); },
                    testing::ThrowsMessage<ContentError>(testing::AllOf(
                        testing::HasSubstr("toys.json:2: models.ball.parts[0].patterns[0]"), testing::HasSubstr(why))));
    }
}

TEST(LooksTest, RefusesWhatTheShadersHaveNoRoomFor) {
    const TemporaryFolder folder;
    std::string spots, parts;
    // From 10 to 34 makes 25 spots, one more than the limit.
    for (int i = 10; i < 35; ++i) spots += R"({"spot": {"center": [0, 0, 1], "radius": 1, "color": "white"}},)";
    // From 10 to 50 makes 41 different colours, one too many. Starting at 10 keeps two digits, so
    // that each colour has six.
    for (int i = 10; i < 51; ++i)
        parts += R"({"shape": "ellipsoid", "size": [1, 1, 1], "color": "#0000)" + std::to_string(i) + "\"},";
    // JSON allows no comma after the last element.
    spots.pop_back();
    parts.pop_back();
    std::ofstream(folder.Path() / "toys.json")
        << R"({"finishes": {"furniture": {}}, "colors": {"white": "#FFFFFF"}, "models": {"dotted": {"parts": [
            {"shape": "ellipsoid", "size": [1, 1, 1], "color": "white", "patterns": [)"
        << spots << R"(]}]}, "colourful": {"parts": [)" << parts << "]}}}";
    Looks looks(folder.Path());
    const auto fails = [&](const std::string& model, const std::string& why) {
        EXPECT_THAT([&] { looks.FindModel(model); }, testing::ThrowsMessage<ContentError>(testing::HasSubstr(why)));
    };
    fails("dotted", "it has 25 patterns, and more than 24 can't be drawn");
    fails("colourful", "it has 41 colours, and more than 40 can't be drawn");
}

}  // namespace engine
