#pragma once
// A running engine whose interface comes from a text in the test, and a finger that touches it.

#include <gtest/gtest.h>

#include <fstream>

#include "engine/Engine.h"
#include "tests/TestContent.h"

namespace engine {

class InterfaceFixture : public testing::Test {
protected:
    explicit InterfaceFixture(Engine::Options options = {}) : engine(std::move(options)) {}

    // Shows boxes on a canvas that fills the screen: the children of a template.
    SceneObject& Show(const std::string& children) {
        const std::string name = "Screen" + std::to_string(++shown);
        std::ofstream(content.Path() / (name + ".json")) << R"({"Canvas": {}, "children": {)" << children << "}}";
        SceneObject& canvas = Templates::Make(name);
        Frame();
        return canvas;
    }

    void Frame(int count = 1) {
        while (count-- > 0) engine.Frame(1 / 60.0);
    }

    // A widget of the interface by the end of its path.
    static SceneObject& Object(const std::string& path) {
        const std::vector<SceneObject*> found = World::Current().SceneRoot().FindByEnd(path);
        if (found.size() != 1) throw std::logic_error(std::to_string(found.size()) + " objects are named " + path);
        return *found.front();
    }
    // Where it lies on the screen, as designers measure: from the upper left corner, and its size.
    Rect PlaceOf(const std::string& path) const {
        const auto corners = Object(path).Get<Box>()->Corners();
        return {corners[1].x, static_cast<float>(engine.screen.height) - corners[1].y, corners[3].x - corners[0].x,
                corners[1].y - corners[0].y};
    }

    // --- One finger, measured in the same way

    void Press(Vector2 at, int finger = 1) { Touch(&Input::Press, at, finger); }
    void MoveTo(Vector2 at, int finger = 1) { Touch(&Input::Move, at, finger); }
    void Lift(Vector2 at, int finger = 1) { Touch(&Input::Lift, at, finger); }
    void Tap(Vector2 at) {
        Press(at);
        Lift(at);
    }

    TestContent content;
    Engine engine;

private:
    void Touch(void (Input::*deed)(int64_t, Vector2), Vector2 at, int finger) {
        (engine.input.*deed)(finger, {at.x, static_cast<float>(engine.screen.height) - at.y});
        Frame();
    }

    int shown = 0;
};

}  // namespace engine
