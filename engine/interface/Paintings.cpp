#include "engine/interface/Paintings.h"

#include "engine/core/Time.h"

namespace engine {

std::shared_ptr<const Painted> Paintings::Get(const std::string& name, const std::function<Painting()>& paint) {
    Known& known = all[name];
    if (!known.painted) {
        const Painting painting = paint();
        const Bitmap& bitmap = painting.bitmap;
        known.painted = std::make_shared<Painted>(
            Painted{atlas.Add(bitmap), Vector2(painting.corner), {bitmap.width, bitmap.height}});
    }
    known.lastShown = Time::Real();
    return known.painted;
}

void Paintings::ForgetUnused() {
    constexpr double secondsKept = 10;
    const double now = Time::Real();
    if (now < nextLook) return;
    nextLook = now + 1;
    for (auto& [name, known] : all)
        if (known.painted.use_count() > 1) known.lastShown = now;
    std::erase_if(all, [&](const auto& entry) { return entry.second.lastShown < now - secondsKept; });
}

}  // namespace engine
