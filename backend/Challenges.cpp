#include "backend/Challenges.h"

#include <algorithm>
#include <cmath>

namespace backend {

using engine::DateTime;
using engine::TimeSpan;

namespace {

// A number from 0 to 1 that is always the same for the same week, rival and purpose, and looks like chance.
double Chance(int week, int rival, int purpose) {
    uint64_t mixed = uint64_t(week) * 0x9e3779b97f4a7c15 + uint64_t(rival) * 0xd1b54a32d192ed03 + uint64_t(purpose);
    for (int round = 0; round < 2; round++) {
        mixed = (mixed ^ mixed >> 30) * 0xbf58476d1ce4e5b9;
        mixed = (mixed ^ mixed >> 27) * 0x94d049bb133111eb;
        mixed ^= mixed >> 31;
    }
    return double(mixed >> 11) / double(uint64_t(1) << 53);
}

// The numbers from 0 on in an order that changes each week.
std::vector<int> Shuffled(int count, int week, int purpose) {
    std::vector<int> order(count);
    for (int i = 0; i < count; i++) order[i] = i;
    std::sort(order.begin(), order.end(),
              [&](int a, int b) { return Chance(week, a, purpose) < Chance(week, b, purpose); });
    return order;
}

}  // namespace

DateTime Challenges::Start(int week) const {
    return (challenge.firstStart + TimeSpan::FromDays(7.0 * (week - 1))).WithKind(DateTime::Kind::Utc);
}

DateTime Challenges::End(int week) const {
    return Start(week) + TimeSpan::FromHours(challenge.hours);
}

int Challenges::LatestWeek(const DateTime& now) const {
    return std::max(0, int(std::floor((now - Start(1)).TotalDays() / 7)) + 1);
}

const std::string& Challenges::Item(int week) const {
    return challenge.items[size_t(week - 1) % challenge.items.size()];
}

std::vector<Challenges::Rival> Challenges::Rivals(int week, const DateTime& now, int count) const {
    enum Purpose { Names, Places, Trips };
    const int most = std::min(challenge.places - 1, int(challenge.rivals.size()));
    count = std::clamp(count, 0, most);
    const std::vector<int> names = Shuffled(int(challenge.rivals.size()), week, Names);
    const std::vector<int> places = Shuffled(most, week, Places);
    const int trips = std::max(1, challenge.tripsADay * challenge.hours / 24);
    const double passed = (now - Start(week)).TotalHours() / challenge.hours;

    std::vector<Rival> rivals;
    for (int i = 0; i < count; i++) {
        // From the last to the first each has the same share more than the one behind.
        const double ahead = double(places[i]) / std::max(1, most - 1);
        const double final = challenge.lastScore * std::pow(double(challenge.firstScore) / challenge.lastScore, ahead);
        int made = 0;
        for (int trip = 0; trip < trips; trip++) made += Chance(week, names[i], Trips + trip) < passed;
        rivals.push_back({challenge.rivals[names[i]], std::llround(final) * made / trips});
    }
    return rivals;
}

}  // namespace backend
