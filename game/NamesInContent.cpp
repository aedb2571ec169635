// By which fields templates and catalogues name things that stand elsewhere in content. The start makes sure that they
// are there.

#include "engine/Engine.h"
#include "engine/animation/AnimatorController.h"
#include "engine/content/NameChecks.h"
#include "engine/content/Texts.h"
#include "engine/paint/Theme.h"
#include "engine/staging/Theatre.h"
#include "game/cats/CatCatalogue.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/shop/purchases/IAPItem.h"

namespace game {

using namespace engine;

namespace {

// Whether something finds a name, and doesn't throw.
template <class All, class Find>
bool Finds(const All& all, Find find) {
    // Only a throw of std::runtime_error counts as a miss. What find returns is dropped, so a
    // lookup that answers with null can't be asked through this, and other exceptions pass on to
    // the caller.
    try {
        (void)find(all);
        return true;
    } catch (const std::runtime_error&) {
        return false;
    }
}

// --- The theme

const Theme& Look() {
    // Needs a running engine. The predicates are merely registered at program start; Game
    // constructs its engine before it calls ReadAll.
    return Engine::Current().interface.Look();
}
bool IsPictureOfTheme(const std::string& name) {
    return Look().HasPicture(name);
}
bool IsSkin(const std::string& name) {
    // The address passes the skin on without a copy, which a lambda that returned it by value
    // would make.
    return Finds(Look(), [&](const Theme& theme) { return &theme.Skin(name); });
}
bool IsStyle(const std::string& name) {
    return Finds(Look(), [&](const Theme& theme) { return &theme.Text(name); });
}
bool AreColors(const std::string& words) {
    return Finds(Look(), [&](const Theme& theme) { return theme.Colors(words); });
}

// --- The looks

bool IsModel(const std::string& name) {
    return Theatre::KnownLooks().HasModel(name, "");
}
// Rooms are three and four metres wide.
bool IsModelForWalls(const std::string& name) {
    // A wall "Brick" needs both "Brick 3" and "Brick 4"; one of them alone is refused.
    return IsModel(name + " 3") && IsModel(name + " 4");
}
bool IsCoat(const std::string& name) {
    return Finds(Theatre::KnownLooks(), [&](const Looks& looks) { return looks.FindCoat(name); });
}
bool IsPose(const std::string& name) {
    return Finds(Theatre::KnownLooks(), [&](const Looks& looks) { return &looks.FindPose(name); });
}

// --- Animations

bool IsAnimation(const std::string& name) {
    return Templates::Exists("animations/" + name);
}
bool IsMoveOfCats(const std::string& trigger) {
    // A move is known by the name of a parameter of the "Cat" controller, compared letter for
    // letter.
    return std::ranges::any_of(AnimatorController::Get("Cat").parameters,
                               [&](const AnimatorParameter& known) { return known.name == trigger; });
}

// --- Sounds

bool IsSoundOf(const std::string& bank, std::string_view group) {
    const std::string path = "sounds/banks/" + bank;
    // Exists comes first, so that File is asked only for a bank that is there.
    return Templates::Exists(path) && std::ranges::any_of(Templates::File(path).json["groups"],
                                                          [&](const Json& known) { return known["name"] == group; });
}
// A bank and its group: "Sounds/menu close". Any other text is silent.
bool IsSound(const std::string& name) {
    const size_t slash = name.find('/');
    // "Sounds/menu close" becomes the bank "Sounds" and the group "menu close". The split is at
    // the first slash, so later ones belong to the group. A text without a slash passes unchecked.
    return slash == name.npos || IsSoundOf(name.substr(0, slash), name.substr(slash + 1));
}

// --- Files and their rows

bool IsTemplate(const std::string& path) {
    return Templates::Exists(path);
}
bool IsStory(const std::string& name) {
    // The name "intro" stands for the template "story/intro".
    return Templates::Exists("story/" + name);
}
bool IsPictureOfSeason(const std::string& name) {
    // Pictures of seasons are the keys of one JSON object, so the name must match a key.
    return Templates::File("catalogue/season-pictures").json.contains(name);
}
bool IsPlace(const std::string& id) {
    return std::ranges::any_of(Templates::File("catalogue/locations").json["places"],
                               [&](const Json& place) { return place["id"] == id; });
}
bool IsCat(const std::string& id) {
    const CatCatalogue& cats = CatCatalogue::Get();
    // Takes any element with CatId behind an arrow, so one lambda serves both lists.
    const auto isIt = [&](const auto& cat) { return cat->CatId() == id; };
    return std::ranges::any_of(cats.kitties, isIt) || std::ranges::any_of(cats.adventureKitties, isIt);
}

// A rule of the table below: a name in one of the fields must satisfy exists. Rows may share a
// what, as those of colours do.
struct Kind {
    const char* what;
    NameChecks::Exists exists;
    std::vector<std::string> fields;
};
// To check a new field, add it to a row. The rows for sounds differ in form: IsSound takes a bank
// and a group, while ArrivalSound.sound and uses.sound hold the group alone and their lambdas fill
// in the bank. Where a Find answers with null for a miss, the lambda compares with nullptr instead
// of going through Finds.
const Kind kinds[] = {
    {"template", IsTemplate, {"Prefab", "Template", "house.hanging"}},
    {"template", IsTemplate, {"cell", "Cell", "EmptyPlaces.place", "StoryOverviewPanel.line"}},
    {"template", IsTemplate, {"rewardAmount", "questReward", "questDetails", "treatBadge"}},
    {"template", IsTemplate, {"particles", "Particles", "spawnParticle", "coinBurst"}},
    {"text", [](auto& term) { return Texts::Has(term); }, {"TranslatedLabel.term", "MapFinds.term", "containerTitle"}},
    {"sound", IsSound, {"Sound", "SoundCue.sound", "clickSoundName"}},
    {"sound", [](auto& name) { return IsSoundOf("Sounds", name); }, {"ArrivalSound.sound"}},
    {"sound", [](auto& name) { return IsSoundOf("FurnitureSounds", name); }, {"uses.sound"}},
    {"picture", IsPictureOfTheme, {"nonFurnitureSprite", "currency.identifier", "stickers.picture"}},
    {"picture of a season", IsPictureOfSeason, {"introSplashFromResources"}},
    {"skin", IsSkin, {"Skin.look"}},
    {"style of texts", IsStyle, {"Label.style"}},
    {"colour", AreColors, {"Skin.colors", "Image.colors", "ResourceImage.colors", "Label.colors", "stickers.colors"}},
    {"colour", AreColors, {"regularColors", "highlightColors", "panelColours", "backgroundColour"}},
    {"colour", AreColors, {"panelMaterial", "hudBarBackground", "backgroundTheme", "foregroundTheme"}},
    {"model", IsModel, {"model", "Model", "uses.thing"}},
    {"model for walls", IsModelForWalls, {"backWall", "sideWall"}},
    {"coat", IsCoat, {"coat"}},
    {"pose", IsPose, {"pose"}},
    {"animation", IsAnimation, {"uses.ride"}},
    {"move of cats", IsMoveOfCats, {"uses.first", "uses.then"}},
    {"place", IsPlace, {"townsfolk.location", "exploreLocation"}},
    {"cat", IsCat, {"locationKitties.id", "ruredItems", "kittiesToIntroduce"}},
    {"thing", [](auto& id) { return ShopCatalogue::Find(id) != nullptr; }, {"itemId", "shopItems", "shopHatItems"}},
    {"thing", [](auto& id) { return ShopCatalogue::Find(id) != nullptr; }, {"locationFurniture.id", "locationHats.id"}},
    {"product", [](auto& id) { return IAPItem::Find(id) != nullptr; }, {"ShopCurrencyButton.item", "iapItem"}},
    {"story", IsStory, {"anytimeStoryMomentGroup", "storyMomentGroups"}},
};

// Must stand below kinds: within a file such constants are initialised from top to bottom, and the
// loop would otherwise walk rows that aren't built yet. Nothing reads the result; the lambda runs
// for its registrations.
[[maybe_unused]] const bool kindsKnown = [] {
    for (const Kind& kind : kinds) NameChecks::Add(kind.what, kind.fields, kind.exists);
    return true;
}();

}  // namespace

}  // namespace game
