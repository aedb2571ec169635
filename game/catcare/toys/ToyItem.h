#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// A toy that a level brings.
struct ToyItem {
    std::string toyId;

    std::string NameTerm() const;
    std::string Name() const;
    // The path of its picture.
    std::string Image() const { return "Toys/" + toyId; }

    static constexpr auto required = {"toyId"};
};
BOOST_DESCRIBE_STRUCT(ToyItem, (), (toyId))

}  // namespace game
