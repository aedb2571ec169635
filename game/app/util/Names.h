/*
 * Keeps the names of layers, scenes and sound banks as compile-time constants, usable without an
 * instance. Since content uses the same names, a text changed here must change there too.
 */
#pragma once
// The names that code and content share.

#include <string_view>

namespace game::Utils {

// What rays and cameras tell apart.
struct LayerMasks {
    // "Ignore Raycast" has a space, unlike its constant; the other texts equal their identifiers.
    static constexpr std::string_view Rured = "Rured", Suitcase = "Suitcase", RoomSelection = "RoomSelection",
                                      FurnitureBuffer = "FurnitureBuffer", Wall = "Wall",
                                      FloatCollider = "FloatCollider", Floor = "Floor", Default = "Default",
                                      IgnoreRaycast = "Ignore Raycast", UI = "UI", UIParticle = "UIParticle",
                                      Photo = "Photo";
};

struct Scenes {
    static constexpr std::string_view ToyHome = "ToyHome", Home = "Home", LoaderScene = "LoaderScene",
                                      DeleteDataScene = "DeleteDataScene", RemoteDataReplace = "RemoteDataReplace";
};

// Banks of sounds.
struct SoundLibraries {
    static constexpr std::string_view Sounds = "Sounds", Music = "Music";
};

}  // namespace game::Utils
