/*
 * Makes a cat in a fixed order: id, look, name and bio, then new looks while it resembles a cat of
 * the collection, and only then entry into the collection and the portrait. The parts come from
 * this component's own copy of the content. Ids come from a count in the preferences that outlasts
 * the run. The player's collection must exist before a cat is made, whereas portraits may be
 * absent.
 */
#include "game/cats/appearance/RuredGenerator.h"

#include "engine/content/ContentValue.h"
#include "engine/core/Contains.h"
#include "engine/core/Random.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/CatBioManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/appearance/NamesManager.h"

namespace game {

REGISTER_COMPONENT(RuredGenerator)

using engine::Color;
using engine::Random;

namespace {

const engine::ContentValue<RuredComponents> partsOfCats("cats/components");

// An index of the list that is not among those taken.
size_t AnyOther(const std::vector<Color>& colors, std::initializer_list<size_t> taken) {
    // Draws until an index is free, so the list must be longer than the number of indices taken: a
    // palette needs at least three colours. Indices are compared, not colours, so a colour listed
    // twice can be drawn twice.
    for (;;) {
        const auto index = static_cast<size_t>(Random::Below(static_cast<int>(colors.size())));
        if (!engine::Contains(taken, index)) return index;
    }
}

// Whether one of the player's cats could be taken for it.
bool HasTwin(const CustomRuredAttributes& cat) {
    // Fur and main colour alone decide; cats that differ just in head, body or the other colours
    // still count as twins.
    return std::ranges::any_of(PlayerKitties::Instance()->CatCollection(), [&](const CatRecord& other) {
        return other->furId == cat.furId && IsSameColour(other->mainColor, cat.mainColor);
    });
}

}  // namespace

void RuredGenerator::OnCreated() {
    *instance = this;
    components = *partsOfCats;
}

CatRecord RuredGenerator::GenerateNewRuredAttributes(Gender gender, const std::string& roomNumber, bool savePhoto) {
    const auto attributes = std::make_shared<CustomRuredAttributes>(NextId(), gender, "", roomNumber);
    DrawLook(*attributes);
    attributes->SetGeneratedOrUserDefinedName(NamesManager::FromContent().GenerateName(gender));
    // Name and bio are settled before the look is drawn again, since DrawLook touches only parts
    // and colours. After ten more draws the last look stays, even with a twin.
    attributes->SetBio(CatBioManager::FromContent().GenerateBio());
    // There are only so many looks, and a large house has room for more cats.
    for (int more = 10; more > 0 && HasTwin(*attributes); --more) DrawLook(*attributes);
    // Not before the look is final: once in the collection, the cat would be found as its own
    // twin.
    PlayerKitties::Instance()->AddToCatCollection(attributes);
    CatPortraits* portraits = CatPortraits::Instance();
    if (savePhoto && portraits) portraits->SaveCatImage(attributes);
    return attributes;
}

void RuredGenerator::DrawLook(CustomRuredAttributes& cat) const {
    const RuredComponentColorPalette& palette = Random::Pick(components.colorPalettes);
    const std::vector<Color>& colors = palette.colors;
    // Each index is drawn after those it must avoid, so the order of these three matters.
    const size_t main = AnyOther(colors, {}), secondary = AnyOther(colors, {main}),
                 tertiary = AnyOther(colors, {main, secondary});
    const Color eye = Random::Pick(palette.eyeColors);
    const std::string head = Random::Pick(components.ruredHeads), body = Random::Pick(components.ruredBodies),
                      fur = Random::Pick(components.ruredFurs);
    cat.SetComponents(head, body, fur);
    cat.SetColors(colors[main], colors[secondary], colors[tertiary], palette.outlineColor, eye);
}

// Ids are counted for good. Those in use are passed over: the count may be that of an older saved game.
std::string RuredGenerator::NextId() {
    static const std::string countKey = "Custom_Rured_Count";
    PlayerKitties& player = *PlayerKitties::Instance();
    // Cats that are away on visiting quests are looked up in a list of their own, whose entries
    // may be null.
    const auto isAway = [&](const std::string& id) {
        const std::vector<CatRecord>& away = player.KittiesOnVisitingQuests;
        return std::any_of(away.begin(), away.end(), [&](const CatRecord& cat) { return cat && cat->catId == id; });
    };
    for (int count = CVPlayerPrefs::GetInt(countKey);; ++count) {
        const std::string number = std::to_string(count);
        // Padded to five digits: 42 gives "C00042", and 123456 stays "C123456". The size is
        // checked first because an unsigned difference would wrap around.
        const std::string id = "C" + std::string(number.size() < 5 ? 5 - number.size() : 0, '0') + number;
        if (player.ContainsRuredId(id) || isAway(id)) continue;
        // With a count of 7 and C00007 in use, C00008 is returned and 9 is stored.
        CVPlayerPrefs::SetInt(countKey, count + 1);
        return id;
    }
}

}  // namespace game
