#include "game/ui/panels/Afterimages.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(Afterimages)

Afterimages::Screen* Afterimages::Find(const Panel& panel) {
    const auto found = std::ranges::find(screens, &panel, [](const Screen& screen) { return screen.panel.Get(); });
    return found == screens.end() ? nullptr : &*found;
}

Afterimage* Afterimages::ImageOf(const Panel& panel) const {
    for (const Ref<Afterimage>& image : images)
        if (image && image->Of() == &panel) return image.Get();
    return nullptr;
}

void Afterimages::Appear(Panel& panel) {
    std::erase(images, nullptr);
    Screen* known = Find(panel);
    (known ? *known : screens.emplace_back(Screen{&panel})).since = Time::Frame();
    for (const Ref<Afterimage>& image : images) {
        if (image->Of() == &panel) continue;
        image->PutBehind(panel);
        image->Stay();
    }
}

void Afterimages::Cover(Panel& panel) {
    Screen* screen = Find(panel);
    // What came and is covered after the same frame was never drawn.
    if (!screen || !panel.Object().ActiveInHierarchy() || screen->since == Time::Frame()) return;
    screen->wasSeen = true;
    screen->look = Afterimage::LookOf(panel);
    if (!screen->look) return;
    images.emplace_back(&Afterimage::Create(panel, *screen->look))->Stay();
}

void Afterimages::Leave(Panel& panel, Panel* next) {
    std::erase_if(screens, [&](const Screen& screen) { return !screen.panel || screen.panel == &panel; });
    if (Afterimage* own = ImageOf(panel)) own->GiveUp();
    const Screen* screen = next ? Find(*next) : nullptr;
    const bool isSeen = panel.Object().ActiveInHierarchy() && !panel.Object().Going();
    if (!isSeen || !screen || !screen->look || next->Object().ActiveInHierarchy()) return;
    const Picture& picture = screen->look->still.picture;
    const Vector2 size = Engine::Current().screen.Size();
    if (Vector2(picture.Width(), picture.Height()) != size) return;  // the window had another one
    Afterimage* image = ImageOf(*next);
    if (!image) image = images.emplace_back(&Afterimage::Create(*next, *screen->look)).Get();
    image->PutBehind(panel);
    image->Come();
}

bool Afterimages::WasSeen(const Panel& panel) const {
    return std::ranges::any_of(screens,
                               [&](const Screen& screen) { return screen.panel == &panel && screen.wasSeen; });
}

}  // namespace game
