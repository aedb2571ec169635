/*
 * Hands out sprites by name and makes their textures when first needed. Find keeps only weak
 * references, so a sprite lives as long as its users and is made anew when asked for after that.
 */
#include "engine/interface/Sprite.h"

#include <map>

#include "engine/Engine.h"
#include "engine/paint/Theme.h"

namespace engine {

std::shared_ptr<const Sprite> Sprite::Find(const std::string& name) {
    static std::map<std::string, std::weak_ptr<const Sprite>> shared;
    if (!Engine::Current().interface.Look().HasPicture(name)) return nullptr;
    std::weak_ptr<const Sprite>& known = shared[name];
    std::shared_ptr<const Sprite> sprite = known.lock();
    // The constructor for theme pictures is private, so std::make_shared can't reach it.
    if (!sprite) known = sprite = std::shared_ptr<const Sprite>(new Sprite(name));
    return sprite;
}

const Picture& Sprite::Shown() const {
    // Needs a picture, a bitmap or a paint function. A sprite for which IsPainted() holds has none
    // of them, and calling the empty function would throw.
    if (!picture) picture = Picture{std::make_shared<Texture>(bitmap ? *bitmap : paint())};
    return *picture;
}

void ReadValue(const Json& json, std::shared_ptr<const Sprite>& out, const Place& place) {
    std::string name;
    ReadValue(json, name, place);
    out = Sprite::Find(name);
    if (!out && !name.empty()) place.Fail(json, "there is no picture \"" + name + "\"");
}

Json WriteValue(const std::shared_ptr<const Sprite>& value, JsonForm) {
    return value ? value->Name() : "";
}

}  // namespace engine
