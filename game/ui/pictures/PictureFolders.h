#pragma once
// Finds the pictures that code asks for by a path, such as "Treats/Cookie". The file content/pictures/folders.json says
// which folders hold portraits of models, and code above may know how to take others; all other paths name pictures of
// the theme.

#include <functional>
#include <map>
#include <optional>

#include "engine/content/ContentValue.h"
#include "engine/staging/Portrait.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class PictureFolders {
public:
    // None where there is no such picture. While somebody holds one, it is found again.
    SpriteRef Load(const std::string& path);

    // Takes the portrait that bears a name in a folder; nothing where nobody has that name. Only called where something
    // is drawn.
    using Photographer = std::function<std::optional<engine::Bitmap>(const std::string& name)>;
    // Known from the program's start on, for folders such as "Kitties/".
    static bool AddPhotographer(const std::string& folder, Photographer photographer);

private:
    // How the pictures of a folder are made.
    struct Folder {
        std::string sameAs;                            // another folder, with pictures of the same names
        std::optional<engine::PortraitView> portrait;  // of the model that bears the picture's name
        BOOST_DESCRIBE_CLASS(Folder, (), (sameAs, portrait), (), ())
    };
    using Folders = std::map<std::string, Folder>;

    SpriteRef Make(const std::string& path);
    SpriteRef MakePortrait(const std::string& path, const Photographer& photographer, const std::string& name);

    static const engine::ContentValue<Folders> folders;
    std::map<std::string, std::weak_ptr<const engine::Sprite>> loaded;
};

}  // namespace game
