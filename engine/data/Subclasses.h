/*
 * Keeps one table of added classes for each Base and uses it to turn JSON into a new object and an
 * object into JSON. Read finds the entry by the "$type" member, Write by the object's run-time
 * type; both then leave the fields to that entry's TypeFields. Classes must be added before data
 * that names them is read or their objects are written.
 */
#pragma once

#include "engine/data/TypeFields.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace engine {

// The classes that data may put where a Base is expected, each by its typeName. Data from outside can choose
// among these and create nothing else.
//
//   Subclasses<RealtimeMessage>::Add<RealtimeMessage, RealtimeMessageCommand>();
template <class Base>
class Subclasses {
public:
    template <class... T>
    static void Add() {
        (AddOne<T>(), ...);
    }

    // Creates the object that the data describes; null gives none.
    static std::unique_ptr<Base> Read(const Json& json, const Place& place) {
        if (json.is_null()) return nullptr;
        if (!json.is_object()) place.FailExpected("an object", json);
        auto name = json.find("$type");
        if (name == json.end()) {
            // Without a "$type" the Base itself is meant, and it needs no entry in the table. An
            // abstract Base can't be made, so there the name is required.
            if constexpr (std::is_default_constructible_v<Base>) {
                auto object = std::make_unique<Base>();
                ReadValue(json, *object, place);
                return object;
            } else {
                place.Fail(json, "\"$type\" is missing, which names the class");
            }
        }
        for (const Subclass& subclass : Known()) {
            if (*name != subclass.fields->typeName) continue;
            std::unique_ptr<Base> object = subclass.make();
            // The table's functions cast this pointer straight back to the added class.
            // dynamic_cast<void*> gives the start of the whole object, which can differ from the
            // address of its Base part.
            subclass.fields->Read(json, dynamic_cast<void*>(object.get()), place);
            return object;
        }
        place.FailExpected("a class known here", *name);
    }

    static Json Write(const Base& object, JsonForm form) {
        for (const Subclass& subclass : Known()) {
            if (*subclass.type != typeid(object)) continue;
            // Polymorphic leaves the name out for an exact Base, which Read then assumes by
            // itself.
            bool named = form == JsonForm::Wire || (form == JsonForm::Polymorphic && typeid(object) != typeid(Base));
            return subclass.fields->Write(dynamic_cast<const void*>(&object), form, named);
        }
        throw std::logic_error(std::string("a class that was not added to its Subclasses: ") + typeid(object).name());
    }

private:
    struct Subclass {
        const std::type_info* type;
        const TypeFields* fields;
        std::unique_ptr<Base> (*make)();
    };

    static std::vector<Subclass>& Known() {
        // Made at the first call, so that Add also works while other static objects are still
        // being set up.
        static std::vector<Subclass> known;
        return known;
    }

    template <class T>
    static void AddOne() {
        // Adding a class again changes nothing.
        for (const Subclass& subclass : Known())
            if (*subclass.type == typeid(T)) return;
        Known().push_back({&typeid(T), &FieldsOf<T>(), [] { return std::unique_ptr<Base>(std::make_unique<T>()); }});
    }
};

}  // namespace engine
