#include "game/ui/pictures/PictureFolders.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"

namespace game {

using namespace engine;

namespace {

SpriteRef MakePortrait(const std::string& path, const std::string& model, const PortraitView& view) {
    Engine& engine = Engine::Current();
    // Where nothing is drawn, nobody sees how it looks.
    if (!engine.theatre) return std::make_shared<Sprite>(path, Bitmap(1, 1));
    const std::vector<std::string> models = engine.theatre->looks.ModelNames();
    if (std::find(models.begin(), models.end(), model) == models.end()) return nullptr;
    Figure figure;
    figure.model = engine.theatre->looks.FindModel(model);
    return std::make_shared<Sprite>(path, TakePortrait(*engine.theatre, figure, view));
}

}  // namespace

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

}  // namespace game
