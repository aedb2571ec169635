#include "tests/journey/Traveller.h"

#include <sys/resource.h>

#include <csignal>
#include <iostream>
#include <random>
#include <thread>

#include "engine/content/Texts.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/TimeZone.h"
#include "engine/interface/LastTap.h"
#include "engine/sound/Loudspeaker.h"
#include "engine/sound/SoundSource.h"
#include "game/app/device/DesktopSocialNetwork.h"
#include "game/app/device/DesktopStandIns.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/persist/KeptWait.h"
#include "game/app/util/Connectivity.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/journey/CuriousHands.h"
#include "tests/journey/Follower.h"
#include "tests/journey/Passion.h"

namespace journey {

using namespace engine;

namespace {

constexpr double frameSeconds = 1.0 / 30;
constexpr double patience = 5;  // seconds of the game's time
constexpr int64_t restingThumb = 10;

int FramesIn(const std::string& time) {
    return static_cast<int>(std::ceil(*Seconds(time) / frameSeconds));
}

// That the back end can't be reached is no fault of the game's, nor a full disk, nor that two devices saved different
// values, nor that a challenge ended while the player was away.
bool IsFault(std::string_view error) {
    // A game that was started without a connection exchanges no values until the next start. Whoever begins anew comes
    // to the first scene again, which brings second copies of what lives on. St. Catrick waits for enough explorers.
    return error.find("The disk does not take") == error.npos && error.find("File too large") == error.npos &&
           error.find("User sync failed") == error.npos && error.find("CVNet.NetRequest.") == error.npos &&
           error.find("Failed facebook id request") == error.npos &&
           error.find("Failed to re-assign device") == error.npos && error.find("CVNet.CVConfig.") == error.npos &&
           error.find("Couldn't connect to server") == error.npos && error.find("until next attempt") == error.npos &&
           error.find("until conflictResolver is specified") == error.npos &&
           error.find("Conflict detected during server save") == error.npos &&
           error.find("Leaderboard no longer active") == error.npos && error.find("St. Catrick can't") == error.npos &&
           !error.starts_with("AutoConflictResolver (") && !error.starts_with("Duplicate Singleton '");
}

game::DesktopSocialNetwork& AccountsNetwork() {
    return static_cast<game::DesktopSocialNetwork&>(game::SocialNetwork::Current());
}

// Passes on what the game logs, and keeps the errors.
class ErrorsHeard {
public:
    ErrorsHeard() {
        before = Log::Redirect([this](Log::Level level, std::string_view text) {
            if (level == Log::Level::Error && IsFault(text))
                errors += "\n  the game logged an error: " + std::string(text);
            if (before) return before(level, text);
            std::cerr << text << '\n';
        });
    }
    ~ErrorsHeard() { Log::Redirect(std::move(before)); }

    std::string errors;

private:
    Log::Listener before;
};

}  // namespace

Traveller::Traveller(bool hasCamera) : hasCamera(hasCamera) {
    TimeZone::Set({});
    const auto add = [this](const std::string& usage, auto play) {
        Deed& deed = deeds[SplitWords(usage)[0]];
        deed.usage = usage;
        if constexpr (std::is_member_function_pointer_v<decltype(play)>)
            deed.play = std::bind_front(play, this);
        else
            deed.play = play;
    };
    // The run of the game. A TIME is written as 2s, 1.5m, 8h or 3d.
    add("start fresh | start keep | start fresh as DEVICE", &Traveller::Start);
    add("quit", [this](auto&) { End(true); });
    add("kill", [this](auto&) { End(false); });
    add("pause", [this](auto&) { Pause(true); });
    add("resume", [this](auto&) { Pause(false); });
    add("device NAME", &Traveller::Device);
    // Another device of the same player, which knows all that was saved, changes a value and saves.
    add("meanwhile DEVICE saves KEY VALUE", &Traveller::Meanwhile);
    add("screen NUMBER NUMBER", &Traveller::Screen);  // its width and height at the next start
    // For all texts from the next start on.
    add("language English | language German",
        [](auto& words) { Texts::SetLanguage(words[1] == "German" ? Language::German : Language::English); });
    // No introduction, and a furnished living room: for journeys that are about something else. Comes first.
    add("free house", [this](auto&) { freeHouse.emplace(); });
    // Whether somebody asks for favours, from the next start on. Nobody does unless a journey is about that.
    add("wishes on | wishes off", [this](auto& words) { wishes = words[1] == "on"; });
    add("server on | server off", &Traveller::Server);
    add("network on | network off", &Traveller::Network);
    add("wait TIME | wait NUMBER frames", &Traveller::Wait);
    add("clock TIME | clock DATE", &Traveller::Clock);
    add("cheat TIME", &Traveller::Cheat);  // turns the device's clock alone
    add("disk full | disk free", [this](auto& words) { FillDisk(diskIsFull = words[1] == "full"); });
    // How far local time is ahead, or where clocks go back an hour on 25 October 2026 at 1:00 UTC.
    add("zone TIME | zone Berlin", &Traveller::Zone);
    // All that lets a player wait begins. Later "expect waits kept" finds that nothing has come twice or too late, and
    // "expect waits over" that all has come, early or in time.
    add("begin waits", [this](auto&) { waits.BeginAll(); });
    add("seed NUMBER", [](auto& words) { Random::Seed(std::stoull(words[1])); });
    add("set pref KEY VALUE | set value KEY VALUE", &Traveller::Set);

    // What the player does. A NAME may be the end of a path: "Frame/Close". Cells are found by their place or a text.
    add("tap NAME | tap NAME top | tap cell CELL of LIST", &Traveller::Tap);
    // Taps, and taps once more at the same place on the screen, so many frames after the finger was lifted.
    add("twice NAME NUMBER | twice cell CELL of LIST NUMBER", &Traveller::Twice);
    add("thumbs NAME NAME", &Traveller::Thumbs);  // taps both in the same frame
    add("drag NAME NAME", &Traveller::Drag);
    add("carry NAME NAME | carry NAME", &Traveller::Carry);  // a drag that doesn't let go, and how it goes on
    add("drop", [this](auto&) { Drop(); });
    add("finger NUMBER on NAME | finger NUMBER to NAME | finger NUMBER off", &Traveller::Finger);
    add("hold NAME TIME", &Traveller::Hold);
    add("fidget TIME", &Traveller::Fidget);  // taps anywhere, as somebody does who can't wait
    add("swipe left | swipe right | swipe up | swipe down", &Traveller::Swipe);
    add("pinch in | pinch out", &Traveller::Pinch);
    add("turn NUMBER", &Traveller::Turn);  // degrees
    // On which lower corner of the screen a thumb rests, from the next start on, as people hold a phone.
    add("thumb left | thumb right | thumb off", [this](auto& words) { thumbRests = ThumbAt(words[1]); });
    // What taps, drags and follows from here on. A finger, unless this says otherwise.
    add("hand mouse | hand finger", [this](auto& words) { hand = words[1] == "mouse" ? Input::mouse : 1; });
    add("wheel NUMBER", &Traveller::Wheel);  // of a mouse over the middle: so many notches at once, forward
    add("back", [this](auto&) { Running().input.PressBack(), Frames(1); });
    add("type TEXT", &Traveller::Type);
    add("enter", [this](auto&) { Running().input.Type({.key = Key::Enter}), Frames(1); });
    add("offer FURNITURE ROOM", &Traveller::Offer);  // by their ids, as a shop does
    // What the device's store answers next, and when it reports what was paid for. It knows of a lost connection only
    // at the next start, or after that time. A deaf one never hears that a purchase has arrived.
    add("store buys | store buys after TIME | store cancels | store refuses | store disconnects | "
        "store disconnects after TIME | store deaf",
        &Traveller::Store);
    add("videos come | videos go", [](auto& words) {
        static_cast<game::DesktopVideos&>(game::RewardedVideos::Current()).ready = words[1] == "come";
    });
    // How the player answers the social network at the next login, and when that hears of it. From "is" on, the account
    // there is somebody else's; "me" is the usual one.
    add("account agrees | account agrees after TIME | account refuses | account fails | account is NAME",
        &Traveller::Account);

    // Does what the story shows: until the introduction is over, for so long, until a step begins, or until a group of
    // steps is told. See Follower.h.
    // Whoever follows the story also does other things from here on, another number others. See Wanderer.h, and
    // Passion.cpp for what he likes best.
    add("wander NUMBER | wander NUMBER PASSION", &Traveller::Wander);
    add("follow | follow TIME | follow to STEP | follow through GROUP", &Traveller::Follow);

    // Presses whatever may lead out of here, as somebody does who has lost his way, until the house is free again.
    add("home", &Traveller::GoHome);

    // What screens will offer that come later.
    add("move CAT",
        [](auto& words) { game::HouseCats::RoomSelection(game::PlayerKitties::Instance()->GetRured(words[1])); });
    // An ordinary cat, which lives in the living room from the next start on.
    add("adopt NAME", [](auto& words) {
        const auto cat = std::make_shared<game::CustomRuredAttributes>(words[1], game::Gender::Female, words[1], "R01");
        cat->MoveIn("R01");
        game::PlayerKitties::Instance()->AddToCatCollection(cat);
    });
    add("give HAT", [](auto& words) {
        game::HatManager& hats = *game::HatManager::Instance();
        hats.GiveHat(hats.GetHatWithId(words[1]));
    });
    add("debug ID", [](auto& words) {
        if (!game::DebugMenu::Run(words[1])) throw std::runtime_error("there is no function " + words[1]);
    });

    // What the player sees. "saved" is what the back end has; a MEMBER is a described field or getter. A VALUE may be
    // ">5" for any greater number. "expect no locks" looks at all that the story can lock, "expect no news" for all
    // that makes this house count against another device's.
    add("expect scene NAME | expect panel CLASS | expect see NAME | expect no NAME | expect text NAME TEXT | "
        "expect pref KEY VALUE | expect saved KEY VALUE | expect object NAME CLASS.MEMBER VALUE | "
        "expect waits kept | expect waits over | expect house tidy | expect gifts once",
        &Traveller::Expect);
    add("shot FILE", &Traveller::Shot);
    // Each of the next frames, as players see it: NAME-000.png and so on, half as wide and high as a shot.
    add("film NAME NUMBER", &Traveller::Film);
    add("tree | tree NAME", &Traveller::Tree);  // prints all objects
    // From here on, prints each sound that begins, ends or is stopped: the seconds since the game started, its name,
    // and how loud it is heard, beside a sound of volume 1 that is near by.
    add("listen", &Traveller::Listen);
}

Thumb ThumbAt(const std::string& corner) {
    return corner == "left" ? Thumb::Left : corner == "right" ? Thumb::Right : Thumb::None;
}

Traveller::~Traveller() {
    SoundSource::onTurn = nullptr;
    FillDisk(false);
}

const Traveller::Deed& Traveller::DeedOf(const Words& words) const {
    const auto found = deeds.find(words[0]);
    if (found == deeds.end()) {
        std::string known;
        for (const auto& [name, deed] : deeds) known += " " + name;
        throw std::runtime_error("there is no step \"" + words[0] + "\", but:" + known);
    }
    if (!Fits(words, found->second.usage)) throw std::runtime_error("this step is written so: " + found->second.usage);
    return found->second;
}

void Traveller::Play(const std::filesystem::path& path) {
    const std::vector<Step> steps = ReadSteps(path);
    // The same chance, whoever plays it.
    Random::Seed(std::mt19937_64::default_seed);
    ErrorsHeard heard;
    const auto tryTo = [](const std::function<void()>& deed) {
        try {
            deed();
            return Problem();
        } catch (const std::exception& error) {
            return std::string("\n  ") + error.what();
        }
    };
    const auto play = [&](const Step& step, const std::function<void()>& deed) {
        Problem problem = tryTo(deed);
        problem += std::exchange(heard.errors, "") + requests.TakeProblem();
        if (problem.empty()) return;
        if (takesPictures && game) problem += tryTo([&] { TakePicture(path.stem().string() + "-stopped.png"); });
        throw std::runtime_error(path.string() + ":" + std::to_string(step.line) + ": " + step.text + problem);
    };
    for (const Step& step : steps) play(step, [&] { DeedOf(step.words); });
    takesPictures = hasCamera && std::any_of(steps.begin(), steps.end(), [](const Step& step) {
                        return step.words[0] == "shot" || step.words[0] == "film";
                    });
    for (const Step& step : steps) play(step, [&] { DeedOf(step.words).play(step.words); });
}

Engine& Traveller::Running() {
    if (!game) throw std::runtime_error("the game is not running; begin with \"start fresh\"");
    return game->engine;
}

// --- The run of the game

void Traveller::Start(const Words& words) {
    if (game) throw std::runtime_error("the game is running already; end it with \"quit\" or \"kill\"");
    if (words[1] == "fresh") std::filesystem::remove_all(folder.Path() / device);
    if (words.size() == 4) TakeUserFrom(words[3]);
    if (backend) {
        game::CVNetSettings settings = game::CVNetSettings::Instance();
        settings.server.localhost = backend->Address();
        game::CVNetSettings::SetInstance(settings);
    }
    *game::Utils::Connectivity::answer = [this] { return networkOn; };
    const DateTime now = clock;
    Engine::Options options{.dataFolder = folder.Path() / device};
    options.sound = openLoudspeaker != nullptr;
    if (takesPictures)
        options.display = Display::Options{.width = width, .height = height, .hidden = true, .smoothEdges = true};
    game = std::make_unique<game::Game>(std::move(options));
    AccountsNetwork().account = account;
    requests = {};
    if (words[1] == "fresh") gifts.Forget();
    gifts.Watch();
    game->engine.http.onSend = std::bind_front(&RepeatedRequests::Note, &requests);
    *game::RuredQuestManager::silenced = !wishes;
    *game::KeptWait::endless = endlessWaits;
    // Drawing would take most of the time, and matters to pictures only.
    display = std::move(game->engine.display);
    game->engine.screen.width = width;
    game->engine.screen.height = height;
    Time::SetUtc(now);
    Time::SetUptime(uptime);
    RestThumb();
    Frames(2);
}

void Traveller::Pause(bool to) {
    Running().SetPaused(to);
    if (!to) RestThumb();
}

void Traveller::RestThumb() {
    if (thumbRests == Thumb::None) return;
    const engine::Screen& screen = Running().screen;
    const float away = 0.5f * screen.density / 2.54f, width = static_cast<float>(screen.width);  // half a centimetre
    Running().input.Press(restingThumb, {thumbRests == Thumb::Left ? away : width - away, away});
    thumbUntil = played + FramesIn("1.6s");
}

void Traveller::LetThumbRest() {
    while (played < thumbUntil) Frames(1);
}

void Traveller::TakeUserFrom(const std::string& other) {
    const auto open = [this](const std::string& name) {
        std::filesystem::create_directories(folder.Path() / name);
        return PreferenceStore(folder.Path() / name / "preferences.db");
    };
    const PreferenceStore from = open(other);
    if (from.GetString(game::USER_ID_KEY).empty()) throw std::runtime_error("nobody is known on the " + other);
    PreferenceStore store = open(device);
    for (const char* key : {game::USER_ID_KEY, game::USER_SECRET_KEY}) store.SetString(key, from.GetString(key));
    store.Flush();
}

void Traveller::Meanwhile(const Words& words) {
    const std::string player = game ? Running().preferences->GetString("CVNet_UserID") : user;
    if (!backend || backend->Save(player).version == 0) throw std::runtime_error("nothing was saved yet");
    backend::PlayerValues changes;
    const Json value = Json::parse(words[4], nullptr, false);
    if (value.is_number_integer())
        changes.integers[words[3]] = value;
    else if (value.is_number())
        changes.floats[words[3]] = value;
    else
        changes.strings[words[3]] = words[4];
    backend->SaveFrom(words[1], player, changes);
}

void Traveller::Device(const Words& words) {
    if (game) throw std::runtime_error("end the game on the " + device + " first");
    device = words[1];
}

void Traveller::Screen(const Words& words) {
    if (game) throw std::runtime_error("end the game on the other screen first");
    width = std::stoi(words[1]);
    height = std::stoi(words[2]);
}

void Traveller::Server(const Words& words) {
    serverOn = words[1] == "on";
    Connect();
}

void Traveller::Network(const Words& words) {
    networkOn = words[1] == "on";
    Connect();
}

void Traveller::Connect() {
    if (!serverOn || !networkOn) {
        if (backend) backend->Stop();
    } else if (backend) {
        backend->Start();
    } else {
        backend.emplace("", backend::ServerContent::Read("content/backend"));
    }
}

void Traveller::End(bool keepValues) {
    Running().display = std::move(display);
    if (keepValues) Running().Close();
    clock = Time::UtcNow();
    uptime = Time::Uptime();
    user = Running().preferences->GetString("CVNet_UserID");
    game.reset();
    fingers.clear();
    thumbUntil = 0;
}

void Traveller::Frames(int count) {
    for (int i = 0; i < count && game; ++i) {
        if (backend) backend->SetTime(Time::UtcNow() - cheated);
        Running().Frame(frameSeconds);
        ++played;
        if (onFrame) onFrame(frameSeconds);
        // The back end answers in real time: give it some, and on a busy machine as much as players give it.
        framesUnanswered = Running().http.IsBusy() ? framesUnanswered + 1 : 0;
        const double milliseconds = std::min<double>(2 * framesUnanswered, 1000 * frameSeconds);
        std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(milliseconds));
    }
}

void Traveller::Wait(const Words& words) {
    Frames(words.size() == 3 ? std::stoi(words[1]) : FramesIn(words[1]));
}

void Traveller::Clock(const Words& words) {
    const std::optional<DateTime> date = DateTime::Parse(words[1]);
    PassTime(date ? *date - (game ? Time::UtcNow() : clock) : TimeSpan::FromSeconds(*Seconds(words[1])));
}

void Traveller::PassTime(TimeSpan passed) {
    TurnDevice(passed);
    uptime = (game ? Time::Uptime() : uptime) + passed;
    if (game) Time::SetUptime(uptime);
}

// A limit on the size of files fails writes as a full disk does.
void Traveller::FillDisk(bool full) {
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    limit.rlim_cur = full ? 0 : limit.rlim_max;
    signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &limit);
}

void Traveller::Cheat(const Words& words) {
    const TimeSpan by = TimeSpan::FromSeconds(*Seconds(words[1]));
    cheated = cheated + by;
    TurnDevice(by);
}

void Traveller::TurnDevice(TimeSpan by) {
    clock = (game ? Time::UtcNow() : clock) + by;
    if (game) Time::SetUtc(clock);
}

void Traveller::Zone(const Words& words) {
    if (const auto ahead = Seconds(words[1])) {
        TimeZone::Set([ahead](const DateTime&) { return TimeSpan::FromSeconds(*ahead); });
        return;
    }
    TimeZone::Set([](const DateTime& date) {
        const bool isUtc = date.GetKind() == DateTime::Kind::Utc;
        const bool isSummer =
            date < DateTime(2026, 10, 25, isUtc ? 1 : 3) && date > DateTime(2026, 3, 29, isUtc ? 1 : 2);
        return TimeSpan::FromHours(isSummer ? 2 : 1);
    });
}

void Traveller::Set(const Words& words) {
    const std::string& key = words[2];
    PreferenceStore& preferences = *Running().preferences;
    const Json value = Json::parse(words[3], nullptr, false);
    // A value goes to the back end, too, as those that the game sets.
    const bool synced = words[1] == "value";
    if (value.is_number_integer())
        synced ? game::CVUserData::SetInt(key, value) : preferences.SetInt(key, value);
    else if (value.is_number())
        synced ? game::CVUserData::SetFloat(key, value) : preferences.SetFloat(key, value);
    else
        synced ? game::CVUserData::SetString(key, words[3]) : preferences.SetString(key, words[3]);
    // Whoever sets the last time ahead of the clock wants none of that in the whole journey.
    const std::optional<DateTime> date = DateTime::Parse(words[3]);
    date > Time::UtcNow() ? static_cast<void>(endlessWaits.insert(key)) : static_cast<void>(endlessWaits.erase(key));
    *game::KeptWait::endless = endlessWaits;
}

void Traveller::Patiently(const std::function<Problem()>& look) {
    // What is loaded in the background needs real time, however fast the game's goes by.
    const auto realEnd = std::chrono::steady_clock::now() + std::chrono::duration<double>(patience);
    const auto isOver = [&](double waited) {
        return waited >= patience && std::chrono::steady_clock::now() >= realEnd;
    };
    Problem problem = look();
    for (double waited = 0; !problem.empty() && !isOver(waited); waited += frameSeconds) {
        Frames(1);
        problem = look();
    }
    if (!problem.empty()) throw std::runtime_error(problem);
}

// --- What the player does

void Traveller::PutDown(int64_t finger, Vector2 place) {
    if (!fingers.emplace(finger, place).second) throw std::runtime_error("this finger touches the screen already");
    LetThumbRest();
    Running().input.Press(finger, place);
    Frames(1);
}

void Traveller::Move(int64_t finger, Vector2 to) {
    const auto found = fingers.find(finger);
    if (found == fingers.end()) throw std::runtime_error("this finger doesn't touch the screen");
    constexpr int frames = 8;
    for (int i = 1; i <= frames; ++i) {
        Running().input.Move(finger, glm::mix(found->second, to, static_cast<float>(i) / frames));
        Frames(1);
    }
    found->second = to;
}

void Traveller::Lift(int64_t finger) {
    const auto found = fingers.extract(finger);
    if (!found) throw std::runtime_error("this finger doesn't touch the screen");
    Running().input.Lift(finger, found.mapped());
    Frames(1);
}

void Traveller::TapAt(Vector2 place) {
    PutDown(hand, place);
    Frames(1);
    Lift(hand);
}

bool Traveller::IsSecondTap(Vector2 place) {
    const std::vector<SceneObject*> touched = Running().interface.At(place);
    const auto* button = touched.empty() ? nullptr : touched.front()->GetInParents<game::RuredButton>();
    const LastTap& last = LastTap::Current();
    const bool isSame = last.WasOn(button ? &button->Object() : nullptr);
    return isSame ? last.HasPaid() && last.IsRepeated() : last.IsRepeatedAt(place);
}

void Traveller::Tap(const Words& words) {
    const auto find = [&] {
        return words.size() == 5 ? PlaceOfCell(words[2], words[4])
                                 : PlaceOf(words[1], words.size() == 3 ? 0.95f : 0.5f);
    };
    // Whoever aims at something has seen it, which takes him longer than a second tap.
    Vector2 place = find();
    while (IsSecondTap(place)) {
        Frames(1);
        place = find();
    }
    TapAt(place);
}

void Traveller::Twice(const Words& words) {
    const Vector2 place = words.size() == 6 ? PlaceOfCell(words[2], words[4]) : PlaceOf(words[1]);
    TapAt(place);
    Frames(std::stoi(words.back()) - 1);  // the first of them has lifted the finger
    TapAt(place);
}

void Traveller::Thumbs(const Words& words) {
    const Vector2 places[] = {PlaceOf(words[1]), PlaceOf(words[2])};
    Input& input = Running().input;
    for (const int thumb : {0, 1}) input.Press(thumb + 1, places[thumb]);
    Frames(2);
    for (const int thumb : {0, 1}) input.Lift(thumb + 1, places[thumb]);
    Frames(1);
}

void Traveller::Drag(const Words& words) {
    Carry(words);
    Drop();
}

void Traveller::Carry(const Words& words) {
    const bool carries = fingers.count(hand);
    if (carries != (words.size() == 2))
        throw std::runtime_error(carries ? "something is carried already; \"carry NAME\" carries it on"
                                         : "nothing is carried yet; say what, and where to");
    const Vector2 from = carries ? fingers[hand] : PlaceOf(words[1]), to = PlaceOf(words.back());
    if (!carries) PutDown(hand, from);
    Move(hand, to);
}

void Traveller::Drop() {
    if (!fingers.count(hand)) throw std::runtime_error("nothing is carried");
    Lift(hand);
}

void Traveller::Finger(const Words& words) {
    const int64_t finger = std::stoi(words[1]);
    if (words[2] == "off") return Lift(finger);
    const Vector2 place = PlaceOf(words[3]);
    words[2] == "on" ? PutDown(finger, place) : Move(finger, place);
}

void Traveller::Offer(const Words& words) {
    game::HouseController* house = game::HouseController::Instance();
    game::RoomManager* room = house ? house->GetRoom(words[2]) : nullptr;
    game::ShopFurnitureItem* item = game::RoomFurnitureLoader::GetFurnitureDataItemForId(words[1]);
    if (!room || !item) throw std::runtime_error("there is no such room or furniture");
    game::MasterCamera::Instance()->StartTask(house->PlaceFurnitureItem(room, item));
    Frames(6);
}

void Traveller::Account(const Words& words) {
    using Login = game::DesktopSocialNetwork::Login;
    if (words[1] == "is") {
        account = words[2] == "me" ? "" : words[2];
        if (game) AccountsNetwork().account = account;
        return;
    }
    game::DesktopSocialNetwork& network = AccountsNetwork();
    network.nextLogin = words[1] == "agrees" ? Login::Agrees : words[1] == "refuses" ? Login::Refuses : Login::Fails;
    if (words.size() == 4) network.answersAfter = static_cast<float>(*Seconds(words[3]));
}

void Traveller::Store(const Words& words) {
    using Answer = game::DesktopStore::Answer;
    auto& store = dynamic_cast<game::DesktopStore&>(game::Purchasing::Current());
    if (words[1] == "deaf") {
        store.isDeaf = true;
        return;
    }
    static const std::map<std::string, Answer> answers = {{"buys", Answer::Buys},
                                                          {"cancels", Answer::Cancels},
                                                          {"refuses", Answer::IsRefused},
                                                          {"disconnects", Answer::LosesConnection}};
    store.nextAnswer = answers.at(words[1]);
    if (words.size() == 4) store.reportedAfter = static_cast<float>(*Seconds(words[3]));
}

void Traveller::Wander(const Words& words) {
    wanderer.emplace(
        std::stoul(words[1]), [this](int count) { Frames(count); },
        [this](TimeSpan away) {
            Pause(true);
            Frames(1);
            PassTime(away);
            Pause(false);
            Frames(1);
        });
    if (words.size() == 3) wanderer->passion = &FindPassion(words[2]);
}

void Traveller::Follow(const Words& words) {
    LetThumbRest();
    Follower player(Running(), [this](int count) { Frames(count); });
    if (wanderer) player.wanderer = &*wanderer;
    player.hasMouse = hand == Input::mouse;
    if (words.size() == 1) return player.FollowUntil(Follower::IsOver);
    if (words.size() == 3 && words[1] == "through")
        return player.FollowUntil([&] { return Follower::IsTold(words[2]); });
    if (words.size() == 3) return player.FollowUntil([&] { return Follower::HasReached(words[2]); });
    player.FollowUntil([this, end = played + FramesIn(words[1])] { return played >= end; });
}

void Traveller::Hold(const Words& words) {
    PutDown(hand, PlaceOf(words[1]));
    Frames(FramesIn(words[2]));
    Lift(hand);
}

void Traveller::Fidget(const Words& words) {
    constexpr int touched = 2, pause = 5;
    for (int left = FramesIn(words[1]); left > 0; left -= touched + pause) {
        PutDown(1, Vector2(Random::Value(), Random::Value()) * Running().screen.Size());
        Frames(touched - 1);
        Lift(1);
        Frames(pause - 1);
    }
}

void Traveller::Swipe(const Words& words) {
    static const std::map<std::string, Vector2> ways = {
        {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
    const Vector2 middle = Running().screen.Size() / 2.f, half = ways.at(words[1]) * middle * 0.5f;
    PutDown(1, middle - half);
    Move(1, middle + half);
    Lift(1);
}

void Traveller::Pinch(const Words& words) {
    const Vector2 middle = Running().screen.Size() / 2.f;
    Vector2 from = middle * Vector2(0.1f, 0), to = middle * Vector2(0.5f, 0);
    if (words[1] == "in") std::swap(from, to);
    LetThumbRest();
    Input& input = Running().input;
    input.Press(1, middle - from);
    input.Press(2, middle + from);
    Frames(1);
    constexpr int frames = 8;
    for (int i = 1; i <= frames; ++i) {
        const Vector2 apart = glm::mix(from, to, static_cast<float>(i) / frames);
        input.Move(1, middle - apart);
        input.Move(2, middle + apart);
        Frames(1);
    }
    input.Lift(1, middle - to);
    input.Lift(2, middle + to);
    Frames(1);
}

// Two fingers turn around each other, clockwise.
void Traveller::Turn(const Words& words) {
    const float angle = glm::radians(std::stof(words[1]));
    const Vector2 middle = Running().screen.Size() / 2.f;
    const auto away = [&](float turned) {
        return middle.y * 0.6f * Vector2(std::cos(turned + 0.5f), -std::sin(turned + 0.5f));
    };
    LetThumbRest();
    Input& input = Running().input;
    input.Press(1, middle + away(0));
    input.Press(2, middle - away(0));
    Frames(1);
    constexpr int frames = 8;
    for (int i = 1; i <= frames; ++i) {
        const Vector2 now = away(angle * static_cast<float>(i) / frames);
        input.Move(1, middle + now);
        input.Move(2, middle - now);
        Frames(1);
    }
    input.Lift(1, middle + away(angle));
    input.Lift(2, middle - away(angle));
    Frames(1);
}

void Traveller::Wheel(const Words& words) {
    Running().input.Move(Input::mouse, Running().screen.Size() / 2.f);
    Frames(1);
    Running().input.TurnWheel({0, std::stof(words[1])});
    Frames(1);
}

void Traveller::GoHome(const Words&) {
    LetThumbRest();
    game::CuriousHands hands(Running(), [this](int count, double seconds) {
        Frames(std::max(1, static_cast<int>(count * seconds / frameSeconds)));
    });
    if (hands.FindsHome()) return;
    // He has begun a lesson on the way, and its paw shows him the only one.
    if (game::Occupation::Is(game::Doing::FollowingPaw))
        Follower(Running(), [this](int count) { Frames(count); }).FollowUntil(&game::CuriousHands::IsHome);
    if (!hands.FindsHome()) throw std::runtime_error("there is no way back into the house after" + hands.trail);
}

void Traveller::Type(const Words& words) {
    Running().input.Type({.text = words[1]});
    Frames(1);
}

}  // namespace journey
