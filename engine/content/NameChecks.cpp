#include "engine/content/NameChecks.h"

#include <map>
#include <set>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {

struct NameCheck {
    std::string owner;  // of the field; empty for any
    std::string what;
    NameChecks::Exists exists;
};
// By the fields, without their owners.
std::map<std::string, std::vector<NameCheck>, std::less<>>& FieldsWithNames() {
    static std::map<std::string, std::vector<NameCheck>, std::less<>> known;
    return known;
}

// None for a field that names nothing. `top` is the file or component that it is in, `above` the field that it stands
// in, which may be the key of a row.
const NameCheck* CheckOf(std::string_view top, std::string_view above, std::string_view field) {
    const size_t lastWord = field.find_last_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ");
    for (const std::string_view name : {field, field.substr(lastWord == field.npos ? 0 : lastWord)})
        if (const auto known = FieldsWithNames().find(name); known != FieldsWithNames().end())
            for (const NameCheck& check : known->second)
                if (check.owner.empty() || check.owner == top || check.owner == above) return &check;
    return nullptr;
}

// What was found already: hundreds of labels have the same style.
PerRun<std::map<const NameCheck*, std::set<std::string>>> found;

void AskFor(std::string_view top, std::string_view above, std::string_view field, const Json& json,
            const Place& place) {
    if (json.is_object()) {
        for (const auto& [name, value] : json.items()) AskFor(top, field, name, value, place.Field(name));
    } else if (json.is_array()) {
        for (size_t i = 0; i < json.size(); ++i) AskFor(top, above, field, json[i], place.Item(i));
    } else if (const auto* name = json.get_ptr<const std::string*>(); name && !name->empty()) {
        const NameCheck* check = CheckOf(top, above, field);
        if (!check || (*found)[check].contains(*name)) return;
        if (!check->exists(*name)) place.Fail(json, "there is no " + check->what + " \"" + *name + "\"");
        (*found)[check].insert(*name);
    }
}

}  // namespace

bool NameChecks::Add(const std::string& what, const std::vector<std::string>& fields, Exists exists) {
    for (const std::string& field : fields) {
        const size_t dot = field.find('.');
        const std::string owner = dot == field.npos ? "" : field.substr(0, dot);
        FieldsWithNames()[field.substr(dot + 1)].push_back({owner, what, exists});
    }
    return true;
}

void NameChecks::Ask(const std::string& path, const Json& json, const Place& place) {
    AskFor(std::string_view(path).substr(path.rfind('/') + 1), "", "", json, place);
}

void NameChecks::Ask(Component& component, const ComponentDescription& description, const Json& json,
                     const Place& place) {
    if (!areOn) return;
    void* owner = description.fieldsOwner(component);
    for (const auto& [name, value] : json.items()) {
        // References look like names, and were looked up when they were read.
        const TypeField& field = *description.contentFields->Find(name);
        const bool isText = field.As<std::string>(owner) || field.As<std::vector<std::string>>(owner);
        const bool hasFields = value.is_object() || (value.is_array() && !value.empty() && value[0].is_object());
        if (isText || hasFields) AskFor(description.type->name, "", name, value, place.Field(name));
    }
}

}  // namespace engine
