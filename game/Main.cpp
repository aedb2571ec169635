// The program that the player starts.

#include <chrono>
#include <ctime>
#include <iostream>
#include <thread>

#include "engine/content/Texts.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/TimeZone.h"
#include "game/Game.h"
#include "game/app/device/QualitySelector.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace {

using namespace engine;
using Clock = std::chrono::steady_clock;

constexpr const char* usage = R"(Whiskerholm, a game about cats in a house.
  --data FOLDER   keep the game there instead of in the user's data folder
  --server URL    reach the back end there
  --hidden        draw without a window
  --seconds N     end by itself after so many seconds
)";

struct Arguments {
    Engine::Options engine;
    std::string server;  // empty: where the settings say
    double seconds = 0;  // 0: until the player quits
};

// Nothing for words that make no sense.
std::optional<Arguments> Read(int count, char** words) {
    Arguments read;
    read.engine.dataFolder = DataFolder::Standard("whiskerholm");
    read.engine.display.emplace();
    read.engine.sound = true;
    for (int i = 1; i < count; ++i) {
        std::string_view word = words[i];
        bool hasValue = i + 1 < count;
        if (word == "--hidden")
            read.engine.display->hidden = true;
        else if (word == "--data" && hasValue)
            read.engine.dataFolder = words[++i];
        else if (word == "--server" && hasValue)
            read.server = words[++i];
        else if (word == "--seconds" && hasValue && std::atof(words[i + 1]) > 0)
            read.seconds = std::atof(words[++i]);
        else
            return std::nullopt;
    }
    return read;
}

TimeSpan LocalOffset(const DateTime& date) {
    std::time_t seconds = static_cast<std::time_t>(date.UnixMilliseconds() / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    return TimeSpan::FromSeconds(static_cast<double>(local.tm_gmtoff));
}

// The first that the player prefers of those that the game speaks.
Language DeviceLanguage() {
    const std::unique_ptr<SDL_Locale, void (*)(void*)> preferred(SDL_GetPreferredLocales(), SDL_free);
    for (const SDL_Locale* locale = preferred.get(); locale && locale->language; ++locale) {
        if (std::string_view(locale->language) == "de") return Language::German;
        if (std::string_view(locale->language) == "en") return Language::English;
    }
    return Language::English;
}

DateTime DeviceClock() {
    using namespace std::chrono;
    return DateTime::FromUnixMilliseconds(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

void UseServer(const std::string& address) {
    game::CVNetSettings settings = game::CVNetSettings::Instance();
    settings.server.localhost = address;
    game::CVNetSettings::SetInstance(settings);
}

void Play(const Arguments& arguments) {
    constexpr auto frameTime = std::chrono::microseconds(1'000'000 / game::QualitySelector::targetFrameRate);
    Random::SeedByChance();
    TimeZone::Set(LocalOffset);
    Texts::SetLanguage(DeviceLanguage());
    if (!arguments.server.empty()) UseServer(arguments.server);
    game::Game game(arguments.engine);
    if (game.engine.display->Hidden() && !arguments.engine.display->hidden)
        throw std::runtime_error(
            "There is no display here to open a window on. To play without one, for ten seconds say:\n"
            "  ./play --hidden --seconds 10");

    const auto start = Clock::now();
    for (auto last = start; !game.engine.Quitting();) {
        const auto now = Clock::now();
        if (arguments.seconds > 0 && now - start > std::chrono::duration<double>(arguments.seconds)) break;
        const double passed = std::chrono::duration<double>(now - last).count();
        Time::SetUtc(DeviceClock() - TimeSpan::FromSeconds(passed));  // the frame itself adds that time
        game.engine.Frame(passed);
        last = now;
        std::this_thread::sleep_until(now + frameTime);
    }
    game.engine.Close();
}

}  // namespace

int main(int count, char** words) {
    std::optional<Arguments> arguments = Read(count, words);
    if (!arguments) {
        std::cerr << usage;
        return 2;
    }
    try {
        Play(*arguments);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
