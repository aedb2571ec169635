/*
 * Lets in one waiting thing at a time, chosen anew each frame. Guests join once with a question
 * and an action, while announcements queue up at a place and are used up one by one. LetIn
 * measures the times, asks FirstInLine who is next, waits for the quiet that one wants and calls
 * Come. Guests stay for the whole program; the rest of the state is in the line and goes with
 * Forget.
 */
#include "game/app/attention/Arrivals.h"

#include <deque>
#include <map>
#include <optional>
#include <set>

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/AnytimeStory.h"
#include "game/app/util/Feature.h"

namespace game {

namespace {

constexpr float secondsToPlay = 45;  // between two pieces of news
constexpr float secondsAtRest = 3;   // since the last touch: whoever clicks round wants no news now

std::map<Arrival, Arrivals::Guest>& Guests() {
    // Made at the first call, because Join may run while static values of other files are still
    // being set up.
    static std::map<Arrival, Arrivals::Guest> guests;
    return guests;
}

std::function<bool()>& PresentsLand() {
    static std::function<bool()> presentsLand;
    return presentsLand;
}

struct Line {
    std::map<Arrival, std::deque<engine::Action<>>> announced;
    std::optional<Arrival> first;
    float quiet = 0;               // for so many seconds, since that one is the first
    float sinceLast = 10;          // who came may need a moment to show himself
    float played = secondsToPlay;  // with free hands, since the last one came
    float atRest = secondsAtRest;
    // Who came, and the player didn't notice. Others come before they do again.
    std::set<Arrival> inVain;
};
engine::PerRun<Line> line;

bool StoryIntroducesSomething() {
    return !CurrentAnytimeStory().empty() && !Ask(*anytimeStoryRests, false);
}

// A place whose announcements were all used up keeps an empty queue, so finding it isn't enough.
bool IsAnnounced(Arrival place) {
    const auto found = line->announced.find(place);
    return found != line->announced.end() && !found->second.empty();
}

bool IsNews(Arrival place) {
    const auto found = Guests().find(place);
    return found != Guests().end() && found->second.isNews;
}

// The order of the enum decides. News is passed over until its time has come, and lets later
// places go ahead.
std::optional<Arrival> FirstInLine() {
    std::optional<Arrival> first;
    engine::ForEachEnumValue<Arrival>([&](auto, Arrival place) {
        const bool mayCome = !line->inVain.contains(place) && (Arrivals::IsTimeForNews() || !IsNews(place));
        if (!first && mayCome && Arrivals::Waits(place)) first = place;
    });
    return first;
}

void Come(Arrival place) {
    // Announcements go before the guest of the same place. Without one there must be a guest, or
    // at() throws; FirstInLine sees to that.
    if (!IsAnnounced(place)) return Guests().at(place).come();
    // Taken out before it is called, so that the action may announce something itself.
    const engine::Action<> come = std::move(line->announced[place].front());
    line->announced[place].pop_front();
    come();
}

}  // namespace

bool Arrivals::Join(Arrival place, Guest guest) {
    // A place keeps its first guest: a second one is not taken, and the call returns false.
    return Guests().emplace(place, std::move(guest)).second;
}

void Arrivals::Announce(Arrival place, engine::Action<> come) {
    line->announced[place].push_back(std::move(come));
}

bool Arrivals::Waits(Arrival place) {
    if (IsAnnounced(place)) return true;
    const auto guest = Guests().find(place);
    return guest != Guests().end() && (guest->second.duringStories || !StoryIntroducesSomething()) &&
           guest->second.waits();
}

bool Arrivals::LetLandFirst(std::function<bool()> presentsLand) {
    // There is one such question; a later call replaces it.
    PresentsLand() = std::move(presentsLand);
    return true;
}

bool Arrivals::IsTimeForNews() {
    return line->played >= secondsToPlay && line->atRest >= secondsAtRest && Occupation::HandsAreFree();
}

void Arrivals::NewsCame() {
    line->played = 0;
}

void Arrivals::LetIn() {
    line->atRest = engine::Engine::Current().input.Touched() ? 0 : line->atRest + engine::Time::Delta();
    if (!Occupation::HandsAreFree()) {
        // Who has just come keeps them busy.
        if (!line->inVain.empty()) NewsCame();
        // Whoever is first when the hands are free again has to wait his full quiet anew.
        line->first.reset();
        line->inVain.clear();
        return;
    }
    constexpr float moment = 0.2f;
    line->sinceLast += engine::Time::Delta();
    line->played += engine::Time::Delta();
    // Gives the one who just came 0.2 seconds to occupy the player before another is let in.
    if (line->sinceLast < moment) return;
    const std::optional<Arrival> first = FirstInLine();
    // Nobody else is left, so those who came in vain may try again from the next frame on.
    if (!first) line->inVain.clear();
    if (first != line->first) line->quiet = 0;
    line->first = first;
    if (!first) return;
    const auto guest = Guests().find(*first);
    // With a quiet of 0.25 and frames of 0.125 seconds, two frames are counted and the third goes
    // on.
    if (guest != Guests().end() && line->quiet < guest->second.quiet) {
        line->quiet += engine::Time::Delta();
        return;
    }
    const bool seesToLanding = guest != Guests().end() && guest->second.seesToLanding;
    if (!seesToLanding && Ask(PresentsLand(), false)) return;
    // All is noted before Come, whose action may call back into this class. If it occupies nobody,
    // inVain lets others go ahead.
    line->first.reset();
    line->sinceLast = 0;
    line->inVain.insert(*first);
    Come(*first);
}

void Arrivals::Forget() {
    *line = {};
}

}  // namespace game
