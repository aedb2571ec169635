#pragma once
// Asks the social network about its people.

#include "game/app/device/SocialNetwork.h"

namespace game {

// The action gets the answer, if there is a sound one. What is wrong with it goes to the log, under this label.
void AskFacebook(const std::string& path, const std::string& label,
                 engine::Action<const SocialNetwork::Reply&> whenAnswered);

// A text for the log. It must not tell the key to the player's account.
std::string WithoutAccessToken(std::string text);

}  // namespace game
