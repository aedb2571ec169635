/*
 * Holds the game's clocks, which stand still between calls of Advance, so all code within a frame
 * reads the same time. Advance moves real time, date and uptime by the full step, but game time by
 * a capped and scaled one.
 */
#include "engine/core/Time.h"

#include "engine/core/PerRun.h"

namespace engine {

namespace {
struct Clocks {
    double game = 0, real = 0;
    float delta = 0, realDelta = 0, scale = 1;
    uint64_t frame = 0;
    DateTime utc{2000, 1, 1, 0, 0, 0, DateTime::Kind::Utc};
    TimeSpan uptime;
};
PerRun<Clocks> clocks;
}  // namespace

double Time::Game() {
    return clocks->game;
}
float Time::Delta() {
    return clocks->delta;
}
double Time::Real() {
    return clocks->real;
}
float Time::RealDelta() {
    return clocks->realDelta;
}
float Time::Scale() {
    return clocks->scale;
}
void Time::SetScale(float scale) {
    // Takes effect with the next Advance; this frame's Delta stays as it was.
    clocks->scale = scale;
}
DateTime Time::UtcNow() {
    return clocks->utc;
}
DateTime Time::Now() {
    return clocks->utc.ToLocal();
}
void Time::SetUtc(DateTime utc) {
    clocks->utc = utc.WithKind(DateTime::Kind::Utc);
}
TimeSpan Time::Uptime() {
    return clocks->uptime;
}
void Time::SetUptime(TimeSpan uptime) {
    clocks->uptime = uptime;
}
uint64_t Time::Frame() {
    return clocks->frame;
}

void Time::Advance(double realSeconds) {
    // A frame that took long, such as the first one after a pause, must not let the game jump ahead.
    constexpr double longestGameStep = 1.0 / 3;
    clocks->realDelta = static_cast<float>(realSeconds);
    // The cap comes before the scale: a frame of 2 seconds at scale 0.5 adds about 0.167 seconds
    // of game time, while real time gains the whole 2.
    clocks->delta = static_cast<float>(std::min(realSeconds, longestGameStep)) * clocks->scale;
    clocks->real += realSeconds;
    clocks->game += clocks->delta;
    clocks->utc = clocks->utc + TimeSpan::FromSeconds(realSeconds);
    clocks->uptime = clocks->uptime + TimeSpan::FromSeconds(realSeconds);
    ++clocks->frame;
}

}  // namespace engine
