#pragma once
// The face that the player has chosen, and the colour of its frame.

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class ProfilePicture {
public:
    // In place of a cat: the picture of the player's account in the social network.
    static constexpr std::string_view FacebookKey = "FB";

    ProfilePicture() = default;
    ProfilePicture(std::string colour, std::string kitty) : colour(std::move(colour)), rured(std::move(kitty)) {}

    bool IsFacebookPicture() const { return rured == FacebookKey; }
    // The player's cat; none for the account's picture, and when the cat has gone.
    CatRecord GetRured() const;
    // Whose face that is: also a hero whom the player hasn't met, or a cat that is lent. None without a cat of that id.
    static CatRecord FindCat(std::string_view id);
    // The theme's colours for the frame.
    std::string LoadPanelMaterial() const { return LoadPanelMaterial(colour); }
    // Light grey for none, and for a colour that there is not.
    static std::string LoadPanelMaterial(const std::string& colour);

    const std::string& Colour() const { return colour; }
    const std::string& Rured() const { return rured; }

    BOOST_DESCRIBE_CLASS(ProfilePicture, (), (), (), (colour, rured))

private:
    std::string colour;  // a palette of the theme
    std::string rured;   // the id of a cat, or FacebookKey
};

}  // namespace game
