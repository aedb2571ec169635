/*
 * Turns content files into trees of scene objects, and copies such trees. A file is read on first
 * use and kept in `files` under its path, so later makers share it. Making a tree walks its file
 * twice: the first walk creates the objects and collects their components, which are then
 * attached; the second sets the fields, after which references still empty are bound by name. This
 * order lets a field refer to any object or component of the tree. The top object stays switched
 * off meanwhile and gets its wanted state last.
 */
#include "engine/content/Templates.h"

#include <filesystem>
#include <glm/gtc/quaternion.hpp>

#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/EarlierFile.h"
#include "engine/content/NameChecks.h"
#include "engine/content/SourceFiles.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {

std::string folder = "content";

// Lets `files` be searched by a string_view without building a string. The map needs the
// transparent std::equal_to<> as well for this.
struct PathHash {
    using is_transparent = void;
    size_t operator()(std::string_view path) const { return std::hash<std::string_view>()(path); }
};
PerRun<std::unordered_map<std::string, std::shared_ptr<const ContentFile>, PathHash, std::equal_to<>>> files;

// With the folder "content", "panels/Message" becomes "content/panels/Message.json".
std::string FileName(std::string_view path) {
    return folder + "/" + std::string(path) + ".json";
}

std::shared_ptr<const ContentFile> ReadOrRemember(std::string_view path) {
    const std::string name = FileName(path);
    if (ContentCheck::remembers) return EarlierFile::Get(path, name).Content(name);
    return std::make_shared<ContentFile>(ReadContentFile(name));
}

// The reference leads into the map: it outlasts further insertions, but not Forget for the same
// path. When reading throws, nothing is inserted, and the next call tries again.
const std::shared_ptr<const ContentFile>& Open(std::string_view path) {
    auto found = files->find(path);
    if (found == files->end()) found = files->emplace(path, ReadOrRemember(path)).first;
    return found->second;
}

using Members = Json::object_t;

// A member of an object; none when it has none of that name. Compares lengths first, unlike Json::find.
const Json* Member(const Members& members, std::string_view name) {
    for (const auto& [key, value] : members)
        if (key == name) return &value;
    return nullptr;
}

// The first letter alone tells components from fields: "Canvas" is a component, "position" a
// field. The cast is needed because std::isupper is undefined for negative chars, which bytes of
// UTF-8 text can be.
bool NamesComponent(const std::string& key) {
    return !key.empty() && std::isupper(static_cast<unsigned char>(key[0]));
}

// Goes by Includes and not by the exact type, so a special kind is also found under the name of
// its general kind.
Component* FindComponent(const SceneObject& object, const ComponentDescription& description) {
    for (const auto& component : object.Components())
        if (description.Includes(*component)) return component.get();
    return nullptr;
}

// A file of which a part is being made, and the file that uses it.
struct OpenFile {
    const ContentFile& file;
    const OpenFile* user = nullptr;

    // Compares addresses, which works because Open hands out one ContentFile per path. When A uses
    // B and B uses A, the chain B, A already holds A, and Walk stops there.
    bool Holds(const ContentFile& other) const { return &file == &other || (user && user->Holds(other)); }
};

// Calls `step` for a node and all below it, beginning with the template that a node starts from.
template <class Step>
void Walk(SceneObject& object, const Json& node, const Place& place, const OpenFile& open, Step& step) {
    if (!node.is_object()) place.FailExpected("an object", node);
    const Members& members = node.get_ref<const Members&>();
    if (const Json* use = Member(members, "use")) {
        std::string path;
        ReadValue(*use, path, place.Field("use"));
        if (!Templates::Exists(path)) place.Fail(*use, "there is no template \"" + path + "\"");
        const ContentFile& file = Templates::File(path);
        if (open.Holds(file)) place.Fail(*use, "\"" + path + "\" would hold itself, without end");
        // Errors inside the template are reported at its own file, hence the new Place. The new
        // link of the chain lives on the stack for as long as this call.
        Walk(object, file.json, Place(file), {file, &open}, step);
    }
    // Comes after the template's own walk, so that what stands beside "use" overrides what the
    // template set.
    step(object, members, place);
    const Json* children = Member(members, "children");
    if (!children) return;
    if (!children->is_object()) place.FailExpected("the children by their names", *children);
    for (const auto& [name, child] : children->get_ref<const Members&>()) {
        // A child that the template or an earlier walk has made is used again. That is how a file
        // changes a template's child by its name, and how the second walk meets the objects of the
        // first.
        SceneObject* at = object.Find(name);
        Walk(at ? *at : SceneObject::Create(name, &object), child, place.Child(name), open, step);
    }
}
template <class Step>
void Walk(SceneObject& object, const ContentFile& file, Step& step) {
    Walk(object, file.json, Place(file), {file}, step);
}

// Makes the components that the nodes of a template name.
class ComponentMaker {
public:
    void operator()(SceneObject& object, const Members& members, const Place& place) {
        for (const auto& [key, value] : members) {
            if (!NamesComponent(key)) continue;
            const ComponentDescription* description = ComponentTypes::Find(key);
            // SetFields counts on this check: it looks up the same names later without asking
            // whether they exist.
            if (!description) place.Fail(value, "there is no component \"" + key + "\"");
            // An object filled by MakeInto may have the component already; then it is kept and
            // only its fields are set.
            if (!FindComponent(object, *description)) Add(made[&object], *description);
        }
    }

    // Gives the objects what was made for them.
    void Attach() {
        for (auto& [object, components] : made)
            for (Made& each : components) object->Attach(std::move(each.component), *each.description->type);
    }

private:
    struct Made {
        std::unique_ptr<Component> component;
        const ComponentDescription* description;
    };

    // Keeps one component per kind, the most special one. If a button is there and a text button
    // comes, the text button takes its place in the order; if a text button is there and a button
    // comes, the new one is dropped.
    static void Add(std::vector<Made>& components, const ComponentDescription& description) {
        Made added{description.create(), &description};
        for (Made& other : components) {
            if (description.Includes(*other.component)) return;
            if (!other.description->Includes(*added.component)) continue;
            other = std::move(added);
            return;
        }
        components.push_back(std::move(added));
    }

    // By object, because one object can be visited several times: for each template it starts
    // from, and for the file that uses them.
    std::unordered_map<SceneObject*, std::vector<Made>> made;
};

// Sets what a node says of its object and components.
void SetFields(SceneObject& object, const Members& members, const Place& place) {
    ReferenceScope scope(object);
    for (const auto& [key, value] : members) {
        const Place at = place.Field(key);
        if (NamesComponent(key)) {
            // Both lookups rely on the walk of ComponentMaker before. For a general name, the
            // component found may be the special kind that replaced it, so the template's fields
            // still reach it.
            const ComponentDescription& description = *ComponentTypes::Find(key);
            Component& component = *FindComponent(object, description);
            description.contentFields->Read(value, description.fieldsOwner(component), at);
            NameChecks::Ask(component, description, value, at);
        } else if (key == "position") {
            Vector3 position;
            ReadValue(value, position, at);
            object.SetLocalPosition(position);
        } else if (key == "rotation") {
            Vector3 degrees;
            ReadValue(value, degrees, at);
            object.SetLocalRotation(FromEuler(degrees));
        } else if (key == "scale") {
            Vector3 scale;
            // A single number stands for all three axes: 2 means the same as [2, 2, 2].
            if (value.is_number())
                scale = Vector3(value.get<float>());
            else
                ReadValue(value, scale, at);
            object.SetLocalScale(scale);
        } else if (key == "active") {
            bool active = true;
            ReadValue(value, active, at);
            object.SetActive(active);
        } else if (key != "use" && key != "children") {
            // The other two keys are left to Walk. Anything else in lower case is an error, so
            // that a misspelt field doesn't pass unnoticed.
            at.Fail(value, "there is no such field");
        }
    }
}

// Throws the error for a component, with the place that names it.
[[noreturn]] void FailAt(const Component& component, SceneObject& top, const ContentFile& file,
                         const std::string& problem) {
    auto find = [&](const SceneObject& object, const Members& members, const Place& place) {
        if (&object != &component.Object()) return;
        for (const auto& [key, value] : members)
            if (NamesComponent(key) && ComponentTypes::Find(key)->Includes(component))
                place.Field(key).Fail(value, problem);
    };
    Walk(top, file, find);
    // Reached when no node names the component, such as one that the object had before MakeInto
    // filled it.
    Place(file).Fail(file.json, component.Type().name + ": " + problem);
}

// Must run after the fields of the whole tree are set, since BindByName leaves references alone
// that content has set. `bindByName` returns the problem as text, empty when there is none, and
// FailAt adds the place.
void BindByNames(SceneObject& top, const ContentFile& file) {
    top.Visit([&](const SceneObject& object) {
        for (const auto& component : object.Components()) {
            const ComponentDescription* description = ComponentTypes::Find(*component);
            if (!description) continue;
            const std::string problem = description->bindByName(*component);
            if (!problem.empty()) FailAt(*component, top, file, problem);
        }
        return true;
    });
}

// Fills an inactive object from a template. Whether the template wants it active.
bool Fill(SceneObject& object, const ContentFile& file) {
    ComponentMaker makeComponents;
    Walk(object, file, makeComponents);
    makeComponents.Attach();
    bool active = true;
    auto setFields = [&](SceneObject& at, const Members& members, const Place& place) {
        // The top stays off until all is done.
        SetFields(at, members, place);
        if (&at != &object) return;
        // Runs once for each file that describes the top, templates first, so the outermost
        // "active" wins: false in the template and true beside "use" gives true. SetFields has
        // already read the value as a bool.
        if (const Json* found = Member(members, "active")) active = found->get<bool>();
        object.SetActive(false);
    };
    Walk(object, file, setFields);
    BindByNames(object, file);
    return active;
}

}  // namespace

void Templates::SetContentFolder(std::string to) {
    folder = std::move(to);
}
std::string Templates::ContentFolder() {
    return folder;
}

bool Templates::Exists(std::string_view path) {
    // A file that was read counts as existing without a look at the disk.
    return files->contains(path) || std::filesystem::exists(FileName(path));
}

const ContentFile& Templates::File(std::string_view path) {
    return *Open(path);
}

std::vector<std::string> Templates::In(std::string_view within) {
    const std::string content = folder + "/", ending = ".json";
    std::vector<std::string> paths;
    if (!std::filesystem::exists(content + std::string(within))) return paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content + std::string(within))) {
        const std::string& name = entry.path().native();
        // Cuts off the content folder and the ending: "content/texts/Menu.json" has 23 characters,
        // and 10 of them from the 8th on give "texts/Menu".
        if (name.ends_with(ending))
            paths.push_back(name.substr(content.size(), name.size() - content.size() - ending.size()));
    }
    // The order in which a directory is iterated is unspecified; sorting makes it the same
    // everywhere.
    std::sort(paths.begin(), paths.end());
    return paths;
}

bool Templates::IsRead(std::string_view path) {
    return files->contains(path);
}

void Templates::Forget(std::string_view path) {
    if (const auto found = files->find(path); found != files->end()) files->erase(found);
}

void SourceFiles::Add(std::string path) {
    const std::shared_ptr<const ContentFile>& file = Open(path);
    // Sharing the file keeps it alive even after Forget, so its address can't pass to another file
    // and AreUnchanged can compare pointers.
    files.emplace_back(std::move(path), file);
}

bool SourceFiles::AreUnchanged() const {
    // `files` is the member here, not the map of read files. Exists is asked first, so that a file
    // that is gone counts as changed instead of being opened.
    return std::ranges::all_of(files, [](const auto& source) {
        const auto& [path, file] = source;
        return Templates::Exists(path) && Open(path) == file;
    });
}

void Templates::FailWithout(const std::string& component, std::string_view path) {
    const ContentFile& file = File(path);
    Place(file).Fail(file.json, "there must be a " + component + " at the top");
}

SceneObject& Templates::MakeInactive(std::string_view path, SceneObject* parent) {
    const ContentFile& file = File(path);
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0: the whole path is the name.
    SceneObject& object = SceneObject::Create(std::string(path.substr(path.rfind('/') + 1)), parent);
    object.SetActive(false);
    Fill(object, file);
    return object;
}

SceneObject& Templates::Make(std::string_view path, SceneObject* parent) {
    const ContentFile& file = File(path);
    SceneObject& object = SceneObject::Create(std::string(path.substr(path.rfind('/') + 1)), parent);
    object.SetActive(false);
    object.SetActive(Fill(object, file));
    return object;
}

void Templates::MakeInto(std::string_view path, SceneObject& object) {
    const ContentFile& file = File(path);
    // Taken before the object is switched off. An object that was inactive stays so, whatever the
    // template says.
    bool wasActive = object.ActiveSelf();
    object.SetActive(false);
    object.SetActive(Fill(object, file) && wasActive);
}

SceneObject& Templates::Copy(const SceneObject& original, SceneObject* parent) {
    // Must be complete before any fields are copied, as a reference may point at any object of the
    // tree. Those to objects outside it are not found here and stay as they are.
    CopiedObjects copied;
    // The lambda gets itself as `self`, since it can't call itself by name.
    auto copyTree = [&](auto& self, const SceneObject& from, SceneObject* under) -> SceneObject& {
        SceneObject& to = SceneObject::Create(from.name, under);
        copied[&from] = &to;
        to.SetActive(false);
        to.SetLocalPosition(from.LocalPosition());
        to.SetLocalRotation(from.LocalRotation());
        to.SetLocalScale(from.LocalScale());
        for (const auto& component : from.Components()) {
            const ComponentDescription* description = ComponentTypes::Find(*component);
            if (!description) throw std::logic_error(component->Type().name + " can't be copied: it is not registered");
            to.Attach(description->create(), *description->type);
        }
        for (const SceneObject* child : from.Children())
            if (!child->Going()) self(self, *child, &to);
        return to;
    };
    SceneObject& copy = copyTree(copyTree, original, parent);

    for (auto& [from, to] : copied) {
        for (size_t i = 0; i < from->Components().size(); ++i) {
            // Originals and copies are paired by index, which relies on copyTree attaching the
            // components in the same order.
            const Component& component = *from->Components()[i];
            ComponentTypes::Find(component)->copy(component, *to->Components()[i], copied);
            to->Components()[i]->SetEnabled(component.Enabled());
        }
        // The top has to wait until every component has its fields; the objects below it can have
        // their state now, as it is still off above them.
        if (from != &original) to->SetActive(from->ActiveSelf());
    }
    copy.SetActive(original.ActiveSelf());
    return copy;
}

}  // namespace engine
