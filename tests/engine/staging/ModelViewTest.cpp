#include "engine/staging/ModelView.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"

namespace engine {

// The light under a cat is faint. It fades with the cat, and comes back as it was.
TEST(ModelViewTest, WhatIsSeeThroughByItselfStaysSo) {
    Engine engine({.display = Display::Options{.width = 64, .height = 36, .hidden = true}});
    SceneObject& cat = SceneObject::Create("Cat");
    ModelView& light = SceneObject::Create("Light", &cat).Add<ModelView>();
    light.Show("treat light", "", Vector3(1));
    const float own = light.Shown()->opacity;
    EXPECT_LT(own, 1);
    ModelView::SetOpacity(cat, 0.5f);
    EXPECT_FLOAT_EQ(light.Shown()->opacity, own / 2);
    ModelView::SetOpacity(cat, 1);
    EXPECT_FLOAT_EQ(light.Shown()->opacity, own);
}

}  // namespace engine
