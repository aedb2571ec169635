#pragma once
// What the collection is open for. Here the player looks at all cats and does something with one of them. A further
// type brings tabs, cats and a button of its own: derive it from this class, and open the panel with it.

#include <memory>
#include <optional>

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class CollectionType {
public:
    struct Tab {
        std::string picture;
        std::optional<Rarity> rarity;  // whose cats it shows; none for a tab of another kind
    };
    struct MainButton {
        std::string title;  // empty: there is no button
        std::string colors;
        bool interactable = true;
    };

    virtual ~CollectionType() = default;

    virtual std::vector<Tab> Tabs() const;
    // Which of them is open at first; the player may have come for the cats of a rarity.
    virtual size_t TabToOpen(std::optional<Rarity> wanted) const;
    // The wanted one, or else the first one in the grid that is here or lent.
    CatRecord CatToOpen(const CatRecord& wanted) const;
    // In the order of the grid. Cats that the player misses are the catalogue's own records, which nobody may change.
    virtual std::vector<CatRecord> CatsOn(const Tab& tab) const;
    virtual MainButton ButtonFor(const CatRecord& cat) const;
    // The action runs once the panel is no longer needed.
    virtual void MainButtonPressed(const CatRecord& cat, const engine::Action<>& leave) const;
    // How many cats live here, belong to the player and can still be found; and what a cat is worth.
    virtual bool ShowsCounts() const { return true; }

    // Whether the player knows what it looks like: it is here, lent, or for sale.
    static bool IsKnown(const CustomRuredAttributes& cat);
    // Whether it is in the player's collection, as visitors are, too, or lent.
    static bool IsOwn(const CustomRuredAttributes& cat);
    // Whether it was handed over for a quest.
    static bool IsOnVisitingQuest(const CustomRuredAttributes& cat);
};

}  // namespace game
