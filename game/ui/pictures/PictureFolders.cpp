/*
 * Turns a path into a sprite by splitting it into a folder and a name. Load returns the sprite
 * that somebody still holds, or lets Make choose the source: a registered photographer first, then
 * the folders file, then the sprites that Sprite::Find knows. Portraits of both kinds go through
 * MakePortrait and the theatre's album. IsPicture answers for the content checks whether a path
 * names a picture, without taking one.
 */
#include "game/ui/pictures/PictureFolders.h"

#include "engine/Engine.h"
#include "engine/content/NameChecks.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/staging/Theatre.h"

namespace game {

using namespace engine;

namespace {

std::map<std::string, PictureFolders::Photographer>& Photographers() {
    // Made at the first call, so that photographers can be added while other static objects are
    // still being initialised.
    static std::map<std::string, PictureFolders::Photographer> all;
    return all;
}

std::optional<Bitmap> PortraitOf(const std::string& model, const PortraitView& view) {
    Theatre& theatre = *Engine::Current().theatre;
    const std::vector<std::string> models = theatre.looks.ModelNames();
    if (!Contains(models, model)) return std::nullopt;
    Figure figure;
    figure.model = theatre.looks.FindModel(model);
    return TakePortrait(theatre, figure, view);
}

// Whoever takes pictures of his own isn't asked: he would have to take them.
bool IsPicture(const std::string& path) {
    const size_t slash = path.rfind('/') + 1;
    const std::string place = path.substr(0, slash), name = path.substr(slash);
    if (Photographers().contains(place)) return true;
    const Json& folders = Templates::File("pictures/folders").json;
    if (!folders.contains(place)) return Engine::Current().interface.Look().HasPicture(path);
    const Json& folder = folders[place];
    return folder.contains("sameAs") ? IsPicture(folder["sameAs"].get<std::string>() + name)
                                     : Theatre::KnownLooks().HasModel(name, "");
}
// Initialising this constant registers both checks. Treats are named without their folder, so
// "Cookie" is checked as "Treats/Cookie".
[[maybe_unused]] const bool pathsNamed =
    NameChecks::Add("picture", {"ResourceImage.path"}, IsPicture) &&
    NameChecks::Add("picture of a treat", {"treats.imageName", "treats.packImages"},
                    [](auto& name) { return IsPicture("Treats/" + name); });

}  // namespace

// The folder must end in a slash, as the lookups keep it. The first photographer of a folder
// stays; a second one is refused with false.
bool PictureFolders::AddPhotographer(const std::string& folder, Photographer photographer) {
    return Photographers().emplace(folder, std::move(photographer)).second;
}

SpriteRef PictureFolders::Load(const std::string& path) {
    // Make may call Load again for a sameAs folder and add entries meanwhile; references into a
    // std::map stay valid through that. A path without a picture is tried anew each time.
    std::weak_ptr<const Sprite>& known = loaded[path];
    SpriteRef sprite = known.lock();
    if (!sprite) known = sprite = Make(path);
    return sprite;
}

const ContentValue<PictureFolders::Folders> PictureFolders::folders("pictures/folders");

SpriteRef PictureFolders::Make(const std::string& path) {
    // For "Treats/Cookie" this is 7, which gives "Treats/" and "Cookie". Without a slash, npos + 1
    // wraps to 0 and the whole path is the name.
    const size_t slash = path.rfind('/') + 1;
    const std::string place = path.substr(0, slash), name = path.substr(slash);
    const auto photographer = Photographers().find(place);
    if (photographer != Photographers().end()) return MakePortrait(path, photographer->second, name);
    const auto found = folders->find(place);
    if (found == folders->end()) return Sprite::Find(path);
    const Folder& folder = found->second;
    // Both paths then share one sprite, and so one count of its users.
    if (!folder.portrait) return Load(folder.sameAs + name);
    return MakePortrait(
        path, [&](const std::string& model) { return PortraitOf(model, *folder.portrait); }, name);
}

SpriteRef PictureFolders::MakePortrait(const std::string& path, const Photographer& photographer,
                                       const std::string& name) {
    Theatre* theatre = Engine::Current().theatre.get();
    if (!theatre) {
        // Where nothing is drawn, nobody sees how it looks, but fingers still find it.
        Bitmap full(1, 1);
        std::ranges::fill(full.pixels, uint8_t{255});
        return std::make_shared<Sprite>(path, std::move(full));
    }

    std::optional<Bitmap> portrait = theatre->album.Get(path, [&] { return photographer(name); });
    return portrait ? std::make_shared<Sprite>(path, std::move(*portrait)) : nullptr;
}

}  // namespace game
