/*
 * Checks that PlainJson, which writes text directly, gives exactly what WriteJson gives in its
 * Plain form. The guest gathers values that are easily written differently, and the two texts are
 * compared as a whole.
 */
#include "engine/data/PlainJson.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/data/JsonText.h"

namespace engine {

namespace {
enum class Mood { Calm, Merry };
BOOST_DESCRIBE_ENUM(Mood, Calm, Merry)

struct Guest {
    std::string name;
    Mood mood = Mood::Merry;
    bool stays = false;
    int64_t since = std::numeric_limits<int64_t>::max();
    Color coat;
    std::vector<float> weights;
    std::vector<std::shared_ptr<Guest>> friends;
};
BOOST_DESCRIBE_STRUCT(Guest, (), (name, mood, stays, since, coat, weights, friends))
struct Nothing {};
BOOST_DESCRIBE_STRUCT(Nothing, (), ())
}  // namespace

TEST(PlainJsonTest, WritesTheTextThatATreeWouldGive) {
    Guest guest{.name = "Käthe \"Kitty\"\n\x01", .coat = {0.1f, 1, 0, 0.333333343f}, .weights = {}, .friends = {}};
    // Negative zero, very small and large floats, infinity and NaN: the formatting of each has to
    // agree in both writers.
    for (float weight : {0.f, -0.f, 1.f, -2.5f, 0.1f, 1e-7f, 16777216.f, 3.4e38f, INFINITY, NAN})
        guest.weights.push_back(weight);
    // A nested guest with defaults only, and a null pointer, which must keep its place in the
    // list.
    guest.friends = {std::make_shared<Guest>(), nullptr};
    EXPECT_EQ(PlainJson::Text(guest), WriteJson(guest, JsonForm::Plain));
    EXPECT_EQ(PlainJson::Text(std::string("\xff")), JsonText("\xff"));
    EXPECT_EQ(PlainJson::Text(Nothing()), "{}");
}

}  // namespace engine
