/*
 * Turns the paths and method names in content into objects and components. A ReferenceScope sets
 * the object from which ResolveReference and ReadValue search, so one must live while they run. A
 * Call keeps its component and the method's name, and looks the method up whenever it is called.
 * CopyOf and FindForField need no scope.
 */
#include "engine/content/References.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/World.h"

namespace engine {

namespace {
// Where references are resolved from at the moment.
SceneObject* scope = nullptr;

// Searches the scope and then each parent in turn: by its own name, by exact path, then by the end
// of a path. The nearest level with a match decides, and several matches by end there are an
// error.
SceneObject& Resolve(std::string_view path, const Json& json, const Place& place) {
    if (path == ".") return *scope;
    // From the nearest surroundings outwards, so that the same names in another panel do no harm.
    for (SceneObject* around = scope; around; around = around->Parent()) {
        if (around->name == path) return *around;
        if (SceneObject* exact = around->Find(path)) return *exact;
        std::vector<SceneObject*> found = around->FindByEnd(path);
        if (found.size() == 1) return *found.front();
        if (found.size() > 1)
            place.Fail(json, "\"" + std::string(path) + "\" may be " + found[0]->Path() + " or " + found[1]->Path());
    }
    const World& world = World::Current();
    // For objects outside the scope's own tree. Only a single match counts here: a root with two
    // is passed over.
    for (SceneObject* root : {&world.SceneRoot(), &world.KeptRoot()})
        if (std::vector<SceneObject*> found = root->FindByEnd(path); found.size() == 1) return *found.front();
    place.Fail(json, "there is no object \"" + std::string(path) + "\"");
}
}  // namespace

// Scopes nest: each remembers the one before and puts it back, so they must end in reverse order.
ReferenceScope::ReferenceScope(SceneObject& from) : before(std::exchange(scope, &from)) {}
ReferenceScope::~ReferenceScope() {
    scope = before;
}

SceneObject& ResolveReference(const Json& json, const Place& place) {
    if (!json.is_string()) place.FailExpected("the path of an object", json);
    if (!scope) place.Fail(json, "nothing can be referred to from here");
    return Resolve(json.get_ref<const std::string&>(), json, place);
}

void ReadValue(const Json& json, Call& out, const Place& place) {
    if (!json.is_string()) place.FailExpected("the name of a method", json);
    std::string_view text = json.get_ref<const std::string&>();
    size_t colon = text.find(':');
    // "Panel:Close" asks the object Panel alone for Close; a bare "Close" is looked for in the
    // scope and then upwards through its parents. The first component that has the method is
    // taken.
    out.method = text.substr(colon == text.npos ? 0 : colon + 1);
    SceneObject* from = colon == text.npos ? scope : &Resolve(text.substr(0, colon), json, place);
    for (SceneObject* object = from; object; object = colon == text.npos ? object->Parent() : nullptr)
        for (const auto& component : object->Components()) {
            const ComponentDescription* description = ComponentTypes::Find(*component);
            if (!description || !description->FindMethod(out.method)) continue;
            out.target = component.get();
            return;
        }
    place.Fail(json, "no component here has a method \"" + out.method + "\"");
}

Json WriteValue(const Call& value, JsonForm) {
    return value.target ? Json(value.target->Object().Path() + ":" + value.method) : Json();
}

void Call::operator()() const {
    if (!target) return;
    // Neither lookup is checked for null: ReadValue sets a target only after it has found both the
    // description and the method.
    ComponentTypes::Find(*target)->FindMethod(method)->call(*target);
}

Component* CopyOf(Component& original, const CopiedObjects& copied) {
    auto object = copied.find(&original.Object());
    // What lies outside the copied objects is still meant itself, so the original is returned.
    if (object == copied.end()) return &original;
    const auto& components = original.Object().Components();
    for (size_t i = 0; i < components.size(); ++i)
        if (components[i].get() == &original) return object->second->Components()[i].get();
    return nullptr;
}

SceneObject* FindForField(std::string_view field, const SceneObject& above) {
    std::string name(field);
    // A field "confirmButton" looks for an object "ConfirmButton". The cast is needed because
    // toupper is undefined for negative values of char.
    if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    std::vector<SceneObject*> found = above.FindByEnd(name);
    if (found.size() > 1)
        throw DataError("\"" + std::string(field) + "\" may be " + found[0]->Path() + " or " + found[1]->Path());
    // None is no error yet: CheckNeed throws later if the component's class needs the field.
    return found.empty() ? nullptr : found.front();
}

}  // namespace engine
