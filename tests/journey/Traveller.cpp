#include "tests/journey/Traveller.h"

#include <iostream>
#include <thread>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "engine/paint/Png.h"
#include "engine/staging/ScreenPoints.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/ui/panels/PanelManager.h"

namespace journey {

using namespace engine;

namespace {

constexpr double frameSeconds = 1.0 / 30;
constexpr double patience = 5;  // seconds of the game's time
constexpr int64_t finger = 1;

std::runtime_error Misspelt(const std::string& usage) {
    return std::runtime_error("this step is written so: " + usage);
}

// "2s", "1.5m", "8h" or "3d", also with a sign before it.
double Seconds(const std::string& text) {
    size_t end = 0;
    double number = 0;
    try {
        number = std::stod(text, &end);
    } catch (const std::exception&) {
    }
    const std::string unit = text.substr(end);
    for (auto [name, seconds] : {std::pair("s", 1.0), {"m", 60.0}, {"h", 3600.0}, {"d", 86400.0}})
        if (end > 0 && unit == name) return number * seconds;
    throw std::runtime_error("\"" + text + "\" is no time, such as 2s, 1.5m, 8h or 3d");
}

std::string Shown(const PreferenceStore::Value& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<int>(&value)) return std::to_string(*number);
    return Json(std::get<float>(value)).dump();
}

std::string Shown(const Json& value) {
    return value.is_string() ? value.get<std::string>() : value.dump();
}

void PrintTree(const SceneObject& object, int depth) {
    std::cout << std::string(depth * 2, ' ') << object.name << (object.ActiveSelf() ? "" : " (off)");
    for (const auto& component : object.Components()) std::cout << ' ' << component->Type().name;
    std::cout << '\n';
    for (const SceneObject* child : object.Children()) PrintTree(*child, depth + 1);
}

}  // namespace

Traveller::Traveller() {
    deeds = {
        {"start", [this](auto& words) { Start(words); }},
        {"device", [this](auto& words) { Device(words); }},
        {"server", [this](auto& words) { Server(words); }},
        {"wait", [this](auto& words) { Wait(words); }},
        {"clock", [this](auto& words) { Clock(words); }},
        {"seed", [](auto& words) { Random::Seed(std::stoull(words.at(1))); }},
        {"tap", [this](auto& words) { Tap(words); }},
        {"drag", [this](auto& words) { Drag(words); }},
        {"carry", [this](auto& words) { Carry(words); }},
        {"drop", [this](auto&) { Drop(); }},
        {"hold", [this](auto& words) { Hold(words); }},
        {"swipe", [this](auto& words) { Swipe(words); }},
        {"pinch", [this](auto& words) { Pinch(words); }},
        {"back", [this](auto&) { Running().input.PressBack(), Frames(1); }},
        {"turn", [this](auto& words) { Turn(words); }},
        {"type", [this](auto& words) { Type(words); }},
        {"expect", [this](auto& words) { Expect(words); }},
        {"set", [this](auto& words) { Set(words); }},
        {"pause", [this](auto&) { Running().SetPaused(true); }},
        {"resume", [this](auto&) { Running().SetPaused(false); }},
        {"quit", [this](auto&) { End(true); }},
        {"kill", [this](auto&) { End(false); }},
        {"shot", [this](auto& words) { Shot(words); }},
        {"tree", [this](auto& words) { Tree(words); }},
    };
}

void Traveller::Play(const std::filesystem::path& path) {
    const std::vector<Step> steps = ReadSteps(path);
    takesPictures = std::any_of(steps.begin(), steps.end(), [](const Step& step) { return step.words[0] == "shot"; });
    for (const Step& step : steps) {
        try {
            auto found = deeds.find(step.words[0]);
            if (found == deeds.end()) throw std::runtime_error("there is no step \"" + step.words[0] + "\"");
            found->second(step.words);
        } catch (const std::exception& error) {
            throw std::runtime_error(path.string() + ":" + std::to_string(step.line) + ": " + step.text + "\n  " +
                                     error.what());
        }
    }
}

Engine& Traveller::Running() {
    if (!game) throw std::runtime_error("the game is not running; begin with \"start fresh\"");
    return game->engine;
}

// --- The run of the game

void Traveller::Start(const Words& words) {
    const bool another = words.size() == 4 && words[1] == "fresh" && words[2] == "as";
    if (!another && (words.size() != 2 || (words[1] != "fresh" && words[1] != "keep")))
        throw Misspelt("start fresh | start keep | start fresh as DEVICE");
    if (game) throw std::runtime_error("the game is running already; end it with \"quit\" or \"kill\"");
    if (words[1] == "fresh") std::filesystem::remove_all(folder.Path() / device);
    if (another) TakeUserFrom(words[3]);
    if (backend) {
        game::CVNetSettings settings = game::CVNetSettings::Instance();
        settings.server.localhost = backend->Address();
        game::CVNetSettings::SetInstance(settings);
    }
    const DateTime now = clock;
    Engine::Options options{.dataFolder = folder.Path() / device};
    if (takesPictures) options.display = Display::Options{.hidden = true};
    game = std::make_unique<game::Game>(std::move(options));
    // Drawing would take most of the time, and matters to pictures only.
    display = std::move(game->engine.display);
    Time::SetUtc(now);
    Frames(2);
}

void Traveller::TakeUserFrom(const std::string& other) {
    const auto open = [this](const std::string& name) {
        std::filesystem::create_directories(folder.Path() / name);
        return PreferenceStore(folder.Path() / name / "preferences.db");
    };
    const std::string user = open(other).GetString("CVNet_UserID");
    if (user.empty()) throw std::runtime_error("nobody is known on the " + other);
    PreferenceStore store = open(device);
    store.SetString("CVNet_UserID", user);
    store.Flush();
}

void Traveller::Device(const Words& words) {
    if (words.size() != 2) throw Misspelt("device NAME");
    if (game) throw std::runtime_error("end the game on the " + device + " first");
    device = words[1];
}

void Traveller::Server(const Words& words) {
    if (words.size() != 2 || (words[1] != "on" && words[1] != "off")) throw Misspelt("server on | server off");
    if (words[1] == "on")
        backend ? backend->Start() : void(backend.emplace());
    else if (backend)
        backend->Stop();
}

void Traveller::End(bool keepValues) {
    Running().display = std::move(display);
    if (keepValues) Running().Close();
    clock = Time::UtcNow();
    lastUser = UserHere();
    game.reset();
}

void Traveller::Frames(int count) {
    for (int i = 0; i < count && game; ++i) {
        Running().Frame(frameSeconds);
        // The back end answers in real time: give it some.
        if (Running().http.IsBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
}

void Traveller::Wait(const Words& words) {
    if (words.size() == 3 && words[2].starts_with("frame")) return Frames(std::stoi(words[1]));
    if (words.size() != 2) throw Misspelt("wait 2s | wait 3 frames");
    Frames(static_cast<int>(std::ceil(Seconds(words[1]) / frameSeconds)));
}

void Traveller::Clock(const Words& words) {
    if (words.size() != 2) throw Misspelt("clock +8h | clock 2026-12-24T18:00");
    std::optional<DateTime> date = DateTime::Parse(words[1]);
    if (!date) date = (game ? Time::UtcNow() : clock) + TimeSpan::FromSeconds(Seconds(words[1]));
    clock = *date;
    if (game) Time::SetUtc(clock);
}

void Traveller::Patiently(const std::function<Problem()>& look) {
    Problem problem = look();
    for (double waited = 0; !problem.empty() && waited < patience; waited += frameSeconds) {
        Frames(1);
        problem = look();
    }
    if (!problem.empty()) throw std::runtime_error(problem);
}

// --- What the player does

SceneObject* Traveller::Find(const std::string& name, Problem& problem) {
    const World& world = Running().world;
    std::vector<SceneObject*> shown;
    for (SceneObject* root : {&world.SceneRoot(), &world.KeptRoot()})
        for (SceneObject* object : root->FindByEnd(name, false))
            if (object->Shown()) shown.push_back(object);
    problem.clear();
    if (shown.size() == 1) return shown[0];
    if (shown.empty()) {
        bool off = !world.SceneRoot().FindByEnd(name).empty() || !world.KeptRoot().FindByEnd(name).empty();
        problem = off ? "\"" + name + "\" is switched off" : "there is no \"" + name + "\"";
    } else {
        problem = "\"" + name + "\" may be " + shown[0]->Path() + " or " + shown[1]->Path();
    }
    return nullptr;
}

Vector2 Traveller::PlaceOf(const std::string& name, float height) {
    Vector2 place;
    Patiently([&] {
        Problem problem;
        const SceneObject* object = Find(name, problem);
        if (!object) return problem;
        Box* box = object->Get<Box>();
        const Camera* camera = Camera::Main();
        if (!box && !camera) return "\"" + name + "\" can't be touched: it has no box";
        place = box ? box->ToScreen() * Vector3(box->Size() * Vector2(0.5f, 1 - height), 1)
                    : Vector2(PointOnScreen(*camera, object->Position()));
        const std::vector<SceneObject*> touched = Running().interface.At(place);
        // What stands in the house, or floats over it, is touched where no widget lies above it.
        const Canvas* canvas = object->GetInParents<Canvas>(true);
        if (touched.empty() && (!box || (canvas && canvas->InWorld()))) return Problem();
        if (touched.empty()) return "nothing can be touched at \"" + name + "\"";
        const SceneObject* top = touched.front();
        if (top != object && !top->IsUnder(*object) && !object->IsUnder(*top))
            return "\"" + name + "\" lies under " + top->Path();
        return Problem();
    });
    return place;
}

void Traveller::MoveFinger(Vector2 from, Vector2 to, int64_t which) {
    constexpr int frames = 8;
    for (int i = 1; i <= frames; ++i) {
        Running().input.Move(which, glm::mix(from, to, static_cast<float>(i) / frames));
        Frames(1);
    }
}

void Traveller::Tap(const Words& words) {
    const bool atTop = words.size() == 3 && words[2] == "top";
    if (words.size() != 2 && !atTop) throw Misspelt("tap NAME | tap NAME top");
    const Vector2 place = PlaceOf(words[1], atTop ? 0.95f : 0.5f);
    Running().input.Press(finger, place);
    Frames(2);
    Running().input.Lift(finger, place);
    Frames(1);
}

void Traveller::Drag(const Words& words) {
    if (words.size() != 3) throw Misspelt("drag NAME NAME");
    Carry(words);
    Drop();
}

// Takes something there, or what is carried already further on, and doesn't let go.
void Traveller::Carry(const Words& words) {
    if (words.size() != (held ? 2 : 3)) throw Misspelt(held ? "carry NAME" : "carry NAME NAME");
    const Vector2 from = held ? *held : PlaceOf(words[1]), to = PlaceOf(words.back());
    if (!held) {
        Running().input.Press(finger, from);
        Frames(1);
    }
    MoveFinger(from, to);
    held = to;
}

void Traveller::Drop() {
    if (!held) throw std::runtime_error("nothing is carried");
    Running().input.Lift(finger, *std::exchange(held, {}));
    Frames(1);
}

void Traveller::Hold(const Words& words) {
    if (words.size() != 3) throw Misspelt("hold NAME 1s");
    const Vector2 place = PlaceOf(words[1]);
    Running().input.Press(finger, place);
    Frames(static_cast<int>(std::ceil(Seconds(words[2]) / frameSeconds)));
    Running().input.Lift(finger, place);
    Frames(1);
}

void Traveller::Swipe(const Words& words) {
    static const std::map<std::string, Vector2> ways = {
        {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
    auto way = words.size() == 2 ? ways.find(words[1]) : ways.end();
    if (way == ways.end()) throw Misspelt("swipe left | right | up | down");
    const Vector2 middle = Running().screen.Size() / 2.f, half = way->second * middle * 0.5f;
    Running().input.Press(finger, middle - half);
    Frames(1);
    MoveFinger(middle - half, middle + half);
    Running().input.Lift(finger, middle + half);
    Frames(1);
}

void Traveller::Pinch(const Words& words) {
    if (words.size() != 2 || (words[1] != "in" && words[1] != "out")) throw Misspelt("pinch in | pinch out");
    const Vector2 middle = Running().screen.Size() / 2.f;
    Vector2 from = middle * Vector2(0.1f, 0), to = middle * Vector2(0.5f, 0);
    if (words[1] == "in") std::swap(from, to);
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
    if (words.size() != 2) throw Misspelt("turn 40");
    const float angle = glm::radians(std::stof(words[1]));
    const Vector2 middle = Running().screen.Size() / 2.f;
    const auto away = [&](float turned) {
        return middle.y * 0.6f * Vector2(std::cos(turned + 0.5f), -std::sin(turned + 0.5f));
    };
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

void Traveller::Type(const Words& words) {
    if (words.size() != 2) throw Misspelt("type \"text\"");
    Running().input.Type({.text = words[1]});
    Frames(1);
}

// --- What the player sees

void Traveller::Expect(const Words& words) {
    if (words.size() < 3) throw Misspelt("expect scene | panel | see | no | text | pref | saved | object ...");
    Patiently([&] { return Look(words); });
}

Traveller::Problem Traveller::Look(const Words& words) {
    const std::string& what = words[1];
    const std::string& name = words[2];
    Problem problem;

    if (what == "scene" && words.size() == 3) {
        const std::string& scene = Running().scenes.Current();
        return scene == name ? "" : "the game is in " + scene;
    }
    if (what == "no" && words.size() == 3) return Find(name, problem) ? "\"" + name + "\" is there" : "";
    if (what == "panel" && words.size() == 3) {
        const game::PanelManager* panels = game::PanelManager::Instance();
        const game::Panel* top = panels ? panels->GetActivePanel() : nullptr;
        if (!top) return "no panel is shown";
        return top->Type().name == name ? "" : "the panel on top is " + top->Type().name;
    }
    if (what == "see" && words.size() == 3) {
        const SceneObject* object = Find(name, problem);
        Box* box = object ? object->Get<Box>() : nullptr;
        if (!box) return problem;
        const Vector2 one = box->ToScreen() * Vector3(0, 0, 1), other = box->ToScreen() * Vector3(box->Size(), 1);
        const Vector2 size = Running().screen.Size(), low = glm::min(one, other), high = glm::max(one, other);
        const bool outside = high.x <= 0 || high.y <= 0 || low.x >= size.x || low.y >= size.y;
        return outside ? "\"" + name + "\" is outside of the screen" : "";
    }

    if (words.size() < 4) throw Misspelt("expect text NAME TEXT | expect pref KEY VALUE");
    const std::string& wanted = words.back();
    std::string found;
    if (what == "text") {
        const SceneObject* object = Find(name, problem);
        if (!object) return problem;
        const Label* label = object->GetInChildren<Label>();
        if (!label) return "\"" + name + "\" shows no text";
        found = label->Layout(std::numeric_limits<float>::infinity()).Text();
    } else if (what == "pref") {
        const auto& values = Running().preferences->Values();
        auto value = values.find(name);
        if (value == values.end()) return "there is no value \"" + name + "\"";
        found = Shown(value->second);
    } else if (what == "saved") {
        const backend::PlayerValues values = SavedGame().values;
        const auto number = values.integers.find(name);
        const auto text = values.strings.find(name);
        if (number != values.integers.end())
            found = std::to_string(number->second);
        else if (text != values.strings.end())
            found = text->second;
        else
            return "the back end has no value \"" + name + "\"";
    } else if (what == "object" && words.size() == 5) {
        const SceneObject* object = Find(name, problem);
        if (!object) return problem;
        const size_t dot = words[3].find('.');
        const ComponentDescription* type = ComponentTypes::Find(words[3].substr(0, dot));
        const TypeField* field =
            type && dot != std::string::npos ? type->allFields->Find(words[3].substr(dot + 1)) : nullptr;
        if (!field) return "there is no field " + words[3];
        for (const auto& component : object->Components())
            if (&component->Type() == type->type) {
                found = Shown(field->Write(type->fieldsOwner(*component), JsonForm::Content));
                return found == wanted ? "" : "found \"" + found + "\"";
            }
        return "\"" + name + "\" has no " + type->type->name;
    } else {
        throw std::runtime_error("there is no \"expect " + what + "\"");
    }
    return found == wanted ? "" : "found \"" + found + "\"";
}

void Traveller::Set(const Words& words) {
    if (words.size() != 4 || (words[1] != "pref" && words[1] != "value"))
        throw Misspelt("set pref KEY VALUE | set value KEY VALUE");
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
}

backend::Save Traveller::SavedGame() {
    if (!backend) return {};
    return backend->Save(UserHere());
}

std::string Traveller::UserHere() const {
    return game ? game->engine.preferences->GetString("CVNet_UserID") : lastUser;
}

void Traveller::Shot(const Words& words) {
    if (words.size() != 2) throw Misspelt("shot FILE.png");
    // Beside the journeys' results, wherever the journey itself is kept.
    const std::filesystem::path picture = std::filesystem::path("build/shots") / words[1];
    std::filesystem::create_directories(picture.parent_path());
    Running().display.swap(display);
    WritePng(Running().TakePicture(), picture);
    Running().display.swap(display);
}

void Traveller::Tree(const Words& words) {
    if (words.size() == 1) {
        for (const SceneObject* object : Running().world.SceneRoot().Children()) PrintTree(*object, 0);
        return;
    }
    Problem problem;
    const SceneObject* object = Find(words[1], problem);
    if (!object) throw std::runtime_error(problem);
    PrintTree(*object, 0);
}

}  // namespace journey
