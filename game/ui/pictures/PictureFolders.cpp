#include "game/ui/pictures/PictureFolders.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/paint/Png.h"

namespace game {

using namespace engine;

namespace {

std::map<std::string, PictureFolders::Photographer>& Photographers() {
    static std::map<std::string, PictureFolders::Photographer> all;
    return all;
}

std::optional<Bitmap> PortraitOf(const std::string& model, const PortraitView& view) {
    Theatre& theatre = *Engine::Current().theatre;
    const std::vector<std::string> models = theatre.looks.ModelNames();
    if (std::find(models.begin(), models.end(), model) == models.end()) return std::nullopt;
    Figure figure;
    figure.model = theatre.looks.FindModel(model);
    return TakePortrait(theatre, figure, view);
}

}  // namespace

bool PictureFolders::AddPhotographer(const std::string& folder, Photographer photographer) {
    return Photographers().emplace(folder, std::move(photographer)).second;
}

SpriteRef PictureFolders::Load(const std::string& path) {
    std::weak_ptr<const Sprite>& known = loaded[path];
    SpriteRef sprite = known.lock();
    if (!sprite) known = sprite = Make(path);
    return sprite;
}

const ContentValue<PictureFolders::Folders> PictureFolders::folders("pictures/folders");

SpriteRef PictureFolders::Make(const std::string& path) {
    const size_t slash = path.rfind('/') + 1;
    const std::string place = path.substr(0, slash), name = path.substr(slash);
    const auto photographer = Photographers().find(place);
    if (photographer != Photographers().end()) return MakePortrait(path, photographer->second, name);
    const auto found = folders->find(place);
    if (found == folders->end()) return Sprite::Find(path);
    const Folder& folder = found->second;
    if (!folder.portrait) return Load(folder.sameAs + name);
    return MakePortrait(
        path, [&](const std::string& model) { return PortraitOf(model, *folder.portrait); }, name);
}

SpriteRef PictureFolders::MakePortrait(const std::string& path, const Photographer& photographer,
                                       const std::string& name) {
    // Where nothing is drawn, nobody sees how it looks.
    if (!Engine::Current().theatre) return std::make_shared<Sprite>(path, Bitmap(1, 1));

    std::optional<std::filesystem::path> file = Album();
    if (file) {
        std::string fileName = path + ".png";
        std::replace(fileName.begin(), fileName.end(), '/', ' ');
        *file /= fileName;
        if (std::optional<Bitmap> kept = ReadPng(*file)) return std::make_shared<Sprite>(path, std::move(*kept));
    }
    std::optional<Bitmap> portrait = photographer(name);
    if (!portrait) return nullptr;
    try {
        if (file) WritePng(*portrait, *file);
    } catch (const std::runtime_error&) {
        // On a full disk it is taken again the next time.
    }
    return std::make_shared<Sprite>(path, std::move(*portrait));
}

std::optional<std::filesystem::path> PictureFolders::Album() {
    const DataFolder* files = Engine::Current().files.get();
    if (album || !files) return album;
    size_t looks = 0;
    for (const auto& file : std::filesystem::directory_iterator(Templates::ContentFolder() + "/looks")) {
        const std::string state = file.path().filename().string() + " " + std::to_string(file.file_size()) + " " +
                                  std::to_string(file.last_write_time().time_since_epoch().count());
        looks ^= std::hash<std::string>()(state);
    }
    const std::filesystem::path all = files->Path() / "Portraits";
    album = all / std::to_string(looks);
    std::error_code failed;
    if (!std::filesystem::exists(*album, failed)) std::filesystem::remove_all(all, failed);
    std::filesystem::create_directories(*album, failed);
    return album;
}

}  // namespace game
