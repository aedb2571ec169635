/*
 * Moves values between JSON and an object known only by its table of fields. Read goes through the
 * JSON's members and looks up each one, so fields that it doesn't name keep their values. Write
 * goes through the table instead, which fixes the order.
 */
#include "engine/data/TypeFields.h"

namespace engine {

const TypeField* TypeFields::Find(std::string_view name) const {
    for (const TypeField& field : fields)
        if (field.name == name) return &field;
    return nullptr;
}

void TypeFields::Read(const Json& json, void* object, const Place& place) const {
    // Lenient reading leaves the object as it is on null; strict reading refuses null just below.
    if (json.is_null() && !place.Strict()) return;
    if (!json.is_object()) place.FailExpected("an object", json);
    if (place.Strict()) {
        for (std::string_view name : required)
            if (!json.contains(name)) place.Fail(json, "\"" + std::string(name) + "\" is missing");
    }
    for (const auto& [name, value] : json.get_ref<const Json::object_t&>()) {
        // The name has served to choose the class. For a type without a typeName it counts as an
        // ordinary member.
        if (name == "$type" && !typeName.empty()) continue;
        const Place inside = place.Field(name);
        if (const TypeField* field = Find(name)) {
            field->Read(value, object, inside);
        } else if (place.Strict()) {
            inside.Fail(value, "there is no such field");
        }
    }
}

Json TypeFields::Write(const void* object, JsonForm form, bool withTypeName) const {
    Json json = Json::object();
    if (withTypeName) {
        if (typeName.empty()) throw std::logic_error("a type without a typeName of its own was to be written by name");
        AddMember(json, "$type", typeName);
    }
    for (const TypeField& field : fields) AddMember(json, field.name, field.Write(object, form));
    // Getters have no field behind them, so strict reading would refuse their names.
    if (form == JsonForm::Content) return json;
    for (const TypeGetter& getter : getters) AddMember(json, getter.name, getter.write(object, form));
    return json;
}

}  // namespace engine
