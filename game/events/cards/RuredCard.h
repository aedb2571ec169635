#pragma once
// A card that shows what some cats like. A cat that likes it, too, comes a step closer to its next level with each copy
// that it gets. All cards stand in content/catalogue/cards.json.

#include <string>
#include <vector>

#include "engine/data/ReadValue.h"
#include "engine/math/Color.h"

namespace game {

// Which of a cat's traits the card is about. That of a card which the player hasn't found yet is unknown.
enum class RuredCardCategory { Interests, Personality, Food, Unknown };
BOOST_DESCRIBE_ENUM(RuredCardCategory, Interests, Personality, Food, Unknown)

// What it shows.
enum class RuredCardType {
    Sports,
    Academic,
    Creatures,
    Relaxation,
    Extreme,
    CatThings,
    RandomStuff,
    HumanThings,
    Culture,
    Fun,
    Difficult,
    Lively,
    Quiet,
    Frightened,
    Mad,
    Positive,
    Sweets,
    Extras,
    Snack,
    Healthy,
    Breakfast,
    Dinner,
    Global,
    Ocean,
    None
};
BOOST_DESCRIBE_ENUM(RuredCardType, Sports, Academic, Creatures, Relaxation, Extreme, CatThings, RandomStuff,
                    HumanThings, Culture, Fun, Difficult, Lively, Quiet, Frightened, Mad, Positive, Sweets, Extras,
                    Snack, Healthy, Breakfast, Dinner, Global, Ocean, None)

struct RuredCard {
    std::string identifier;
    std::string name;  // lists are sorted by it
    RuredCardCategory category = RuredCardCategory::Unknown;
    RuredCardType type = RuredCardType::None;
    engine::Color colour;  // behind its picture

    static constexpr auto required = {"identifier", "name", "category", "type", "colour"};

    std::string DisplayName() const;  // as the player reads it
    std::string SpriteResourcePath() const;
    // The frame around it, which tells the category.
    static std::string OverlayResourcePath(RuredCardCategory category);
};
BOOST_DESCRIBE_STRUCT(RuredCard, (), (identifier, name, category, type, colour))

// Which traits of cats belong to the cards of a category: keys of content/cats/traits.json.
struct CardCategory {
    struct Traits {
        RuredCardType type = RuredCardType::None;
        std::vector<std::string> traits;

        static constexpr auto required = {"type", "traits"};
    };
    RuredCardCategory cardCategory = RuredCardCategory::Unknown;
    std::vector<Traits> cardTraits;

    static constexpr auto required = {"cardCategory", "cardTraits"};

    // Whether a cat with that trait likes the card.
    bool Fits(const RuredCard& card, const std::string& trait) const;
};
BOOST_DESCRIBE_STRUCT(CardCategory::Traits, (), (type, traits))
BOOST_DESCRIBE_STRUCT(CardCategory, (), (cardCategory, cardTraits))

}  // namespace game
