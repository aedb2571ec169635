/*
 * Turns the name of a challenge item into its index, picture and text. An item is recognised by
 * how its name begins, through one table that serves both the index and the picture, while the
 * wording comes from the item's theme.
 */
#include "game/events/challenge/ChallengeItemView.h"

#include "game/app/util/StringHelpers.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/ui/panels/FillTags.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

namespace {

// How their names begin, and their pictures.
constexpr std::pair<std::string_view, const char*> challengeItems[] = {
    {"Sock", "Socks"}, {"Frisbee", "Frisbees"}, {"Toy", "Toys"}, {"Coffee", "Coffee"}};

constexpr std::string_view nameMarkup =
    "<font=\"TruenoBd SDF\" material=\"TruenoBd SDF Pink Gradient\"><color=\"white\"><b>{0}</b></color></font>";

// Gives the end of the table for an unknown item, which callers must check before they read it.
// "FrisbeeRed" would find the second entry, thus index 1.
const auto* FindChallengeItem(const std::string& item) {
    return std::ranges::find_if(challengeItems, [&](const auto& known) { return item.starts_with(known.first); });
}

}  // namespace

int ChallengeItemIndex(const std::string& item) {
    const auto* found = FindChallengeItem(item);
    return found == std::end(challengeItems) ? 0 : static_cast<int>(found - challengeItems);
}

bool ShowChallengeItem(const std::string& item, std::string_view term, Label& description, Image& picture) {
    const auto* known = FindChallengeItem(item);
    // Set before the check for an empty item, so that the picture of an earlier one doesn't stay.
    picture.Show(known == std::end(challengeItems) ? nullptr : SpriteManager::GetPreloadedSprite(known->second));
    if (item.empty()) return false;
    const std::string plural = RuredAdventuresManager::Instance()->GetChallengeTheme(item).ChallengeItemNamePlural();
    const std::string name = Format(nameMarkup, Utils::StringHelpers::AddSpacesToSentence(plural, true));
    description.SetText(FillTags(Translation::Get(term), {{"[COLLECTABLE]", name}}));
    return true;
}

}  // namespace game
