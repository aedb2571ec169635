/*
 * Shares painted pictures by name and rations the time spent on new ones in each picture of the
 * screen. BeginPicture empties both time accounts and turns the names that had to wait into the
 * patient ones. Get then hands out a known painting, paints it, or notes its name as waiting and
 * returns null.
 */
#include "engine/interface/Paintings.h"

#include <chrono>

#include "engine/core/Memory.h"
#include "engine/core/Time.h"

namespace engine {

void Paintings::BeginPicture() {
    secondsForNew = secondsForPatient = 0;
    hadToWait = std::exchange(waiting, {});
}

std::shared_ptr<const Painted> Paintings::Get(const std::string& name, const std::function<Painting()>& paint) {
    // Where pictures take long anyway, it would take long, too, until all of a screen is there.
    const double mostSeconds = std::max(0.02, Time::RealDelta() / 4.0) * (areCovered ? 0.25 : 1);
    auto known = all.find(name);
    if (known == all.end()) {
        // Names that had to wait last time spend from an account of their own, so fresh names
        // can't use up their time.
        double& secondsPainted = hadToWait.contains(name) ? secondsForPatient : secondsForNew;
        // Checked before painting, so each account gets at least one painting, which may overshoot
        // the limit.
        if (secondsPainted > mostSeconds) {
            waiting.insert(name);
            return nullptr;
        }
        const auto start = std::chrono::steady_clock::now();
        const Painting painting = paint();
        const Bitmap& bitmap = painting.bitmap;
        known = all.try_emplace(name).first;
        known->second.painted = std::make_shared<Painted>(
            Painted{atlas.Add(bitmap), Vector2(painting.corner), {bitmap.width, bitmap.height}});
        secondsPainted += std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }
    known->second.lastShown = Time::Real();
    return known->second.painted;
}

void Paintings::ForgetUnused() {
    constexpr double secondsKept = 10;
    const double now = Time::Real();
    if (now < nextLook) return;
    nextLook = now + 1;
    // A count above one means that somebody besides this map still holds the painting, so its age
    // starts anew.
    for (auto& [name, known] : all)
        if (known.painted.use_count() > 1) known.lastShown = now;
    const size_t forgotten =
        std::erase_if(all, [&](const auto& entry) { return entry.second.lastShown < now - secondsKept; });
    // So many are a whole screen.
    constexpr size_t many = 20;
    if (forgotten >= many) GiveBackMemory();
}

}  // namespace engine
