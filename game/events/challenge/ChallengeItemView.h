#pragma once
// What cats look for in a challenge, in words and as a picture.

#include <string>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

namespace game {

// Socks, frisbees, toys and coffee count from 0; so does anything unknown.
int ChallengeItemIndex(const std::string& item);

// Fills in what a panel says of it: "[COLLECTABLE]" in the text of that term becomes its name. False for an empty item.
bool ShowChallengeItem(const std::string& item, std::string_view term, engine::Label& description,
                       engine::Image& picture);

}  // namespace game
