// The program that the player starts.

#include <chrono>
#include <ctime>
#include <iostream>
#include <thread>

#include "engine/content/Texts.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/data/TimeZone.h"
#include "engine/storage/FolderClaim.h"
#include "engine/storage/LogFile.h"
#include "game/Arguments.h"
#include "game/Game.h"
#include "game/app/device/QualitySelector.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace {

using namespace engine;
using game::Arguments;
using Clock = std::chrono::steady_clock;

// The first that the player prefers of those that the game speaks.
Language DeviceLanguage() {
    // SDL gives one block, ended by an entry without a language, or null when it knows nothing;
    // the loop then doesn't run and English remains. For a player who prefers French, then German,
    // the answer is German.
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

// It also runs while the device sleeps, as the clock of frames doesn't.
TimeSpan Uptime() {
#ifdef CLOCK_BOOTTIME
    constexpr clockid_t clock = CLOCK_BOOTTIME;
#else
    constexpr clockid_t clock = CLOCK_MONOTONIC;
#endif
    timespec now{};
    clock_gettime(clock, &now);
    // A tick is 100 nanoseconds: a remainder of 250,000,000 ns adds 2,500,000 ticks.
    return TimeSpan(now.tv_sec * TimeSpan::ticksPerSecond + now.tv_nsec / 100);
}

void UseServer(const std::string& address) {
    // A changed copy goes back as the new instance. All three addresses become the same, so the
    // one that the settings choose doesn't matter.
    game::CVNetSettings settings = game::CVNetSettings::Instance();
    settings.server = {.production = address, .staging = address, .localhost = address};
    game::CVNetSettings::SetInstance(settings);
}

// Whoever can't keep anything there would lose what he plays.
void PrepareFolder(const std::filesystem::path& folder) {
    constexpr uintmax_t needed = 1 << 20;
    std::error_code unknown;  // what else is wrong with it, the game says itself
    std::filesystem::create_directories(folder, unknown);
    // When the space can't be told, this overload sets available to the highest uintmax_t instead
    // of throwing, so only a disk known to have less than 1 MiB stops the start.
    if (std::filesystem::space(folder, unknown).available < needed)
        throw std::runtime_error(Format(Texts::Get("Start/DiskFull"), folder.string()));
}

void Play(const Arguments& arguments) {
    constexpr auto frameTime = std::chrono::microseconds(1'000'000 / game::QualitySelector::targetFrameRate);
    const std::filesystem::path& folder = arguments.engine.dataFolder;
    PrepareFolder(folder);
    // Stands before the log and the game, so that it is destroyed after both: locals end in
    // reverse order.
    const FolderClaim claim(folder);
    if (claim.IsTaken()) throw std::runtime_error(Texts::Get("Start/RunsAlready"));
    const LogFile log(folder);
    Random::SeedByChance();
    TimeZone::Set(TimeZone::DeviceOffset);
    // The constructor of Game starts the network services, so the address must be set before it.
    if (!arguments.server.empty()) UseServer(arguments.server);
    game::Game game(arguments.engine);
    if (game.engine.display->Hidden() && !arguments.engine.display->hidden)
        throw std::runtime_error(
            "There is no display here to open a window on. To play without one, for ten seconds say:\n"
            "  ./play --hidden --seconds 10");

    const auto start = Clock::now();
    for (auto last = start; !game.engine.Quitting();) {
        const auto now = Clock::now();
        // Counts from just before the first frame; with seconds at 0 it never ends the game.
        if (arguments.seconds > 0 && now - start > std::chrono::duration<double>(arguments.seconds)) break;
        const double passed = std::chrono::duration<double>(now - last).count();
        // The frame itself adds that time.
        Time::SetUtc(DeviceClock() - TimeSpan::FromSeconds(passed));
        Time::SetUptime(Uptime() - TimeSpan::FromSeconds(passed));
        game.engine.Frame(passed);
        last = now;
        // Counted from the start of this frame: with a frame time of 16 ms, 10 ms of work leave 6
        // to sleep. A longer frame sleeps not at all, and its delay isn't caught up, as the next
        // one starts from a fresh now.
        std::this_thread::sleep_until(now + frameTime);
    }
    game.engine.Close();
}

// Who started the game from a menu sees no terminal.
void TellInWindow(const std::string& message) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Whiskerholm", message.c_str(), nullptr);
}

}  // namespace

int main(int count, char** words) {
    Arguments arguments;
    try {
        arguments = Arguments::Read({words + 1, words + count});
    } catch (const std::invalid_argument& error) {
        std::cerr << error.what() << '\n' << Arguments::usage;
        return 2;
    }
    if (arguments.wantsHelp) {
        std::cout << Arguments::usage;
        return 0;
    }
    // Before Play, since its messages about a full disk or a second game come from Texts.
    Texts::SetLanguage(DeviceLanguage());
    try {
        // After a normal end main runs off its last brace, which returns 0.
        Play(arguments);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        if (!arguments.engine.display->hidden) TellInWindow(error.what());
        return 1;
    }
}
