#pragma once
// A face that the player could choose.

#include <string>

#include "engine/data/Fields.h"

namespace game {

struct ProfileData {
    enum class ProfileDataType { Cat, Facebook };

    std::string identifier;  // of the cat, or ProfilePicture::FacebookKey
    ProfileDataType profileDataType = ProfileDataType::Cat;

    bool operator==(const ProfileData&) const = default;
};

}  // namespace game
