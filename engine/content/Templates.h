#pragma once
// Makes scene objects from content: a tree of objects in a text file, each with its components and their fields.
//
//     {
//       "position": [0, 0, 2],
//       "Canvas": { "layer": 3 },                  // a component, and its fields
//       "children": {
//         "Title": { "Text": { "term": "..." } },  // an object, and its components
//         "Close": { "use": "Widgets/RoundButton", "RuredButton": { "click": ["Hide"] } }
//       }
//     }
//
// "use" starts from another template; what stands beside it is added, or changes what the template set. A special kind
// of a component that the template has, such as a text button for a button, takes that one's place and its fields.

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/SceneObject.h"
#include "engine/data/Content.h"

namespace engine {

class Templates {
public:
    // The folder that holds all content. Every other path starts there.
    static void SetContentFolder(std::string folder);
    static std::string ContentFolder();

    // Whether there is a template of that path, such as "panels/Message".
    static bool Exists(std::string_view path);
    // Its file, read once. Throws ContentError.
    static const ContentFile& File(std::string_view path);
    static bool IsRead(std::string_view path);
    // Lets go of a file of which all that it says was taken over. Whoever asks for it once more reads it again.
    static void Forget(std::string_view path);

    // The paths of all files in a folder and below it, by their names. None when there is no such folder.
    static std::vector<std::string> In(std::string_view folder);

    // Makes the template's object, named like the end of its path, under a parent or at the top of the scene.
    // All of it exists, with its fields set, before the first of its components is created.
    static SceneObject& Make(std::string_view path, SceneObject* parent = nullptr);
    // The same, but leaves it switched off, whatever the template says.
    static SceneObject& MakeInactive(std::string_view path, SceneObject* parent = nullptr);
    // The same for a template that is to be of some kind: returns that component of its object.
    // Throws ContentError when the template lacks it.
    template <class T>
    static T& Make(std::string_view path, SceneObject* parent = nullptr) {
        return TopOf<T>(path, Make(path, parent));
    }
    template <class T>
    static T& MakeInactive(std::string_view path, SceneObject* parent = nullptr) {
        return TopOf<T>(path, MakeInactive(path, parent));
    }
    // Makes all children of a template below an object, and what the template says of the object itself.
    static void MakeInto(std::string_view path, SceneObject& object);

    // A copy of an object with all below it, under a parent or at the top of the scene: with the same fields,
    // as content or code has set them, and references within it pointing at the copies.
    static SceneObject& Copy(const SceneObject& original, SceneObject* parent = nullptr);

private:
    template <class T>
    static T& TopOf(std::string_view path, SceneObject& made) {
        if (T* top = made.Get<T>()) return *top;
        made.Destroy();
        FailWithout(ComponentType::Of<T>().name, path);
    }
    [[noreturn]] static void FailWithout(const std::string& component, std::string_view path);
};

}  // namespace engine
