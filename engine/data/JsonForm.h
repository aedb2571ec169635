#pragma once

namespace engine {

// The ways in which the same data is written as JSON. Reading needs no such choice: see Place.
enum class JsonForm {
    Content,      // as designers write it: enumerations by name, colours as "#RRGGBB"
    Plain,        // most saved records: enumerations as numbers, no type names
    Polymorphic,  // plain, but an object tells its class in "$type" where its place allows several
    Wire,         // messages: each object, list and map tells its type, as in {"$type":"...","$values":[...]}
};

}  // namespace engine
