// The signs over the rooms: which room each belongs to, and that none covers another.

#include "game/house/signs/HouseSigns.h"

#include <gtest/gtest.h>

namespace game {

using namespace engine;
using Space = HouseSign::Space;

// Rooms in rows, seen from all sides, with a sign each; that of the middle one is large.
TEST(HouseSignsTest, LieApartFromAllSides) {
    for (int degrees = -60; degrees <= 60; degrees += 10) {
        const float turn = glm::radians(static_cast<float>(degrees));
        std::vector<Space> signs{{{0, 90}, {192, 160}}};
        for (int row = -2; row <= 2; ++row)
            for (int column = -2; column <= 2; ++column) {
                if (row == 0 && column == 0) continue;
                const Vector2 place = Vector2(column, row) * Vector2(150, 135);
                signs.push_back({{place.x * std::cos(turn) - place.y * std::sin(turn),
                                  (place.x * std::sin(turn) + place.y * std::cos(turn)) * 0.77f},
                                 {76, 76}});
            }
        const std::vector<Vector2> moves = HouseSigns::SpreadOut(signs);
        EXPECT_EQ(moves[0], Vector2(0)) << "the others make room for the first";
        int moved = 0;
        for (size_t i = 0; i < signs.size(); ++i) {
            signs[i].middle += moves[i];
            moved += moves[i] != Vector2(0);
        }
        EXPECT_LE(moved, 12) << degrees;
        for (size_t i = 0; i < signs.size(); ++i)
            for (size_t other = 0; other < i; ++other) {
                const Vector2 apart = glm::abs(signs[i].middle - signs[other].middle);
                const Vector2 touching = (signs[i].size + signs[other].size) / 2.f;
                EXPECT_TRUE(apart.x >= touching.x || apart.y >= touching.y) << degrees << ": " << i << " " << other;
            }
    }
}

// A tap on the middle of a room is meant for that room.
TEST(HouseSignsTest, LeaveOtherRoomsOpen) {
    const std::vector<Space> signs{{{0, 0}, {100, 60}}}, room{{{20, 0}, {60, 60}}};
    const Space moved{signs[0].middle + HouseSigns::SpreadOut(signs, {room})[0], signs[0].size};
    const Vector2 apart = glm::abs(moved.middle - room[0].middle), touching = (moved.size + room[0].size) / 2.f;
    EXPECT_TRUE(apart.x >= touching.x || apart.y >= touching.y);
}

}  // namespace game
