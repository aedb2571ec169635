/*
 * Checks how Paintings spreads slow work over several pictures. After BeginPicture, Get paints
 * while there is time and otherwise returns null, and a painting that had to wait gets its turn in
 * a later picture.
 */
#include "engine/interface/Paintings.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/draw/Display.h"

namespace engine {

// On a busy machine one painting may take all the time there is for a picture.
TEST(PaintingsTest, WhatChangesInEachPictureLetsTheOthersHaveTheirTurn) {
    Display display{{.width = 40, .height = 40, .hidden = true}};
    Paintings paintings;
    const auto paint = [] { return Painting{Bitmap(4, 4)}; };
    const auto paintSlowly = [&] {
        // Longer than a picture lasts at 60 in a second.
        std::this_thread::sleep_for(std::chrono::milliseconds(25));
        return paint();
    };
    const auto draw = [&](int picture) {
        paintings.BeginPicture();
        // A new name in each picture, so it has to be painted again and comes before the button
        // both times.
        paintings.Get("countdown " + std::to_string(picture), paintSlowly);
        return paintings.Get("button", paint) != nullptr;
    };
    EXPECT_FALSE(draw(1));
    EXPECT_TRUE(paintings.SomeWait());
    EXPECT_TRUE(draw(2));
    EXPECT_FALSE(paintings.SomeWait());
}

TEST(PaintingsTest, LessComesAtOnceBelowACover) {
    Display display{{.width = 40, .height = 40, .hidden = true}};
    Paintings paintings;
    const auto paint = [] {
        std::this_thread::sleep_for(std::chrono::milliseconds(8));
        return Painting{Bitmap(4, 4)};
    };
    // Below a cover one painting of 8 milliseconds uses up the time, and the lamp waits for the
    // next picture.
    paintings.areCovered = true;
    paintings.BeginPicture();
    EXPECT_NE(paintings.Get("sofa", paint), nullptr);
    EXPECT_EQ(paintings.Get("lamp", paint), nullptr);
    paintings.BeginPicture();
    EXPECT_NE(paintings.Get("lamp", paint), nullptr);
}

}  // namespace engine
