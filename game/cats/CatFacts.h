#pragma once
// What is known about any cat, also one that the player doesn't have. PlayerKitties offers the same under its own name.

#include <string>
#include <vector>

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class CatFacts {
public:
    enum class CatTraits { Gender, Interests, Personality, FavouriteFood, FavouriteToy };
    BOOST_DESCRIBE_NESTED_ENUM(CatTraits, Gender, Interests, Personality, FavouriteFood, FavouriteToy)
    // A line of its bio, as the player reads it.
    static std::string GetBioDetails(const CustomRuredAttributes& cat, CatTraits trait);
    // All lines but some, in their order.
    static std::vector<CatTraits> GetCatTraits(const std::vector<CatTraits>& omit = {});

    // The four that come with the house.
    static bool IsHeroCat(std::string_view identifier);
    // The experience that it earns before treats and hats.
    static int CalculateBaseXP(const CustomRuredAttributes* cat);
    // Whether its picture comes from the catalogue, and not from a portrait that the game took.
    static bool SpriteLoadedFromResources(const CustomRuredAttributes* cat);
};

}  // namespace game
