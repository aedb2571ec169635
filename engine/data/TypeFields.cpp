#include "engine/data/TypeFields.h"

namespace engine {

const TypeField* TypeFields::Find(std::string_view name) const {
    for (const TypeField& field : fields)
        if (field.name == name) return &field;
    return nullptr;
}

void TypeFields::Read(const Json& json, void* object, const Place& place) const {
    if (!json.is_object()) place.FailExpected("an object", json);
    for (std::string_view name : required)
        if (!json.contains(name)) place.Fail(json, "\"" + std::string(name) + "\" is missing");
    for (const auto& [name, value] : json.items()) {
        const Place inside = place.Field(name);
        const TypeField* field = Find(name);
        if (!field) inside.Fail(value, "there is no such field");
        field->read(value, object, inside);
    }
}

Json TypeFields::Write(const void* object, JsonForm form) const {
    Json json = Json::object();
    for (const TypeField& field : fields) AddMember(json, field.name, field.write(object, form));
    return json;
}

}  // namespace engine
