#include "game/ui/pictures/PictureFolders.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/paint/Png.h"

namespace game {

using namespace engine;

SpriteRef PictureFolders::Load(const std::string& path) {
    std::weak_ptr<const Sprite>& known = loaded[path];
    SpriteRef sprite = known.lock();
    if (!sprite) known = sprite = Make(path);
    return sprite;
}

const PictureFolders::Folders& PictureFolders::All() {
    if (!folders) {
        const ContentFile& file = Templates::File("pictures/folders");
        ReadValue(file.json, folders.emplace(), Place(file));
    }
    return *folders;
}

SpriteRef PictureFolders::Make(const std::string& path) {
    const size_t slash = path.rfind('/') + 1;
    const auto found = All().find(path.substr(0, slash));
    if (found == All().end()) return Sprite::Find(path);
    const std::string name = path.substr(slash);
    const Folder& folder = found->second;
    if (folder.portrait) return MakePortrait(path, name, *folder.portrait);
    return Load(folder.sameAs + name);
}

SpriteRef PictureFolders::MakePortrait(const std::string& path, const std::string& model, const PortraitView& view) {
    Engine& engine = Engine::Current();
    // Where nothing is drawn, nobody sees how it looks.
    if (!engine.theatre) return std::make_shared<Sprite>(path, Bitmap(1, 1));

    std::optional<std::filesystem::path> file = Album();
    if (file) {
        std::string name = path + ".png";
        std::replace(name.begin(), name.end(), '/', ' ');
        *file /= name;
        if (std::optional<Bitmap> kept = ReadPng(*file)) return std::make_shared<Sprite>(path, std::move(*kept));
    }
    const std::vector<std::string> models = engine.theatre->looks.ModelNames();
    if (std::find(models.begin(), models.end(), model) == models.end()) return nullptr;
    Figure figure;
    figure.model = engine.theatre->looks.FindModel(model);
    Bitmap portrait = TakePortrait(*engine.theatre, figure, view);
    try {
        if (file) WritePng(portrait, *file);
    } catch (const std::runtime_error&) {
        // On a full disk it is taken again the next time.
    }
    return std::make_shared<Sprite>(path, std::move(portrait));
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
