/*
 * Makes a trait's translation key from rarity, type and name, and matches values against the
 * trait.
 */
#include "game/cats/CatBioItem.h"

#include "engine/core/Contains.h"
#include "game/ui/panels/Translation.h"

namespace game {

std::string CatBioItem::Term() const {
    return Translation::MakeTerm("Cats/Bio/{0}/{1}/{2}", {rarity, type, name});
}

std::string CatBioItem::Text() const {
    return Translation::Get(Term());
}

int CatBioItem::Comparison(const CatBioItem& item, std::string_view value) {
    const auto& others = item.alternativeSearchTerms;
    if (item.name == value || engine::Contains(others, value)) return 0;
    const int order = item.Text().compare(value);
    // string::compare may return any number; this cuts it down to -1, 0 or 1.
    return (order > 0) - (order < 0);
}

}  // namespace game
