/*
 * Ties a page to its texts, its pictures' folder and its inventory: the id alone gives the
 * translation term, and the overrides direct the base class to the scrapbook.
 */
#pragma once
// A page of the scrapbook, which stories bring.

#include "game/house/finds/CollectableItem.h"

namespace game {

class ScrapbookItem : public CollectableItem {
public:
    std::string TranslationTerm() const override { return "Scrapbook/" + id; }
    std::string DisplayName() const override;
    std::string ResourceLocation() const override { return "Scrapbook/"; }

    BOOST_DESCRIBE_CLASS(ScrapbookItem, (CollectableItem), (), (), ())

protected:
    const CollectableManager* Manager() const override;
    Inventory<std::string>* Found() const override;
};

}  // namespace game
