#include "engine/content/Scenes.h"

#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/core/World.h"

namespace engine {

namespace {

std::string PathOf(std::string_view scene) {
    return "scenes/" + std::string(scene);
}

// The templates that a file starts from, wherever in it they are named.
void CollectUses(const Json& node, std::vector<std::string>& uses) {
    if (!node.is_object()) return;
    if (auto use = node.find("use"); use != node.end() && use->is_string()) uses.push_back(*use);
    if (auto children = node.find("children"); children != node.end() && children->is_object())
        for (const Json& child : *children) CollectUses(child, uses);
}

}  // namespace

SceneLoad::SceneLoad(std::string scene) : scene(std::move(scene)), waiting{PathOf(this->scene)} {}

float SceneLoad::Progress() const {
    if (done) return 1;
    // The part comes first: multiplied the other way round, some numbers of files would never quite get to 0.9.
    return 0.9f * (static_cast<float>(filesRead) / static_cast<float>(filesRead + waiting.size()));
}

void SceneLoad::Step() {
    std::string path = std::move(waiting.back());
    waiting.pop_back();
    // A template may be used many times, and is read once.
    std::vector<std::string> uses;
    if (Templates::Exists(path)) CollectUses(Templates::File(path).json, uses);
    ++filesRead;
    for (std::string& use : uses)
        if (!Templates::IsRead(use) && !Contains(waiting, use)) waiting.push_back(std::move(use));
}

bool Scenes::Exists(std::string_view scene) {
    return Templates::Exists(PathOf(scene));
}

void Scenes::Load(std::string_view scene) {
    next = scene;
}

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(std::string_view scene) {
    background = std::make_shared<SceneLoad>(std::string(scene));
    return background;
}

void Scenes::Advance() {
    if (!next.empty()) {
        background = nullptr;  // else the player would be taken from the new scene to where the old one led
        return Enter(std::exchange(next, ""));
    }
    if (!background) return;
    if (!background->Ready()) {
        // Few enough that the old scene goes on smoothly.
        for (int files = 0; files < 12 && !background->Ready(); ++files) background->Step();
        return;
    }
    if (!background->mayEnter) return;
    std::shared_ptr<SceneLoad> load = std::move(background);
    Enter(load->Scene());
    load->done = true;
}

void Scenes::Enter(const std::string& scene) {
    World& world = World::Current();
    for (SceneObject* object : world.SceneRoot().Children()) object->Destroy();
    world.RemoveDestroyed();
    current = scene;
    // A manager that was only half made would save half of what the player has.
    world.AllOrNothing([&] { Templates::MakeInto(PathOf(scene), world.SceneRoot()); });
    // Managers that found an older one of their kind are gone before they see a frame.
    world.RemoveDestroyed();
    onLoaded(current);
}

}  // namespace engine
