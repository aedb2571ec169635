#pragma once
// A small thing with a story, which the player finds and reads: a keepsake, or a page of the scrapbook.

#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class CollectableManager;
template <class U>
class Inventory;

class CollectableItem {
public:
    virtual ~CollectableItem() = default;

    const std::string& ID() const { return id; }
    // Who tells the story, such as "CommodoreSpindle"; empty when nobody special does.
    const std::string& Character() const { return character; }

    // --- What the player reads: its name, and its story page by page

    virtual std::string TranslationTerm() const;
    virtual std::string DisplayName() const;
    std::vector<std::string> Text() const;

    // --- Its pictures, by their path

    std::string GetSpriteResourcePath(bool thumbnail) const;
    virtual std::string ResourceLocation() const = 0;
    virtual std::string ResourceThumbsLocation() const { return ResourceLocation() + "Thumbs/"; }

    // Whether the player has found it.
    bool Unlocked() const;
    void SetUnlocked(bool unlocked) const;

    static constexpr auto required = {"id"};
    BOOST_DESCRIBE_CLASS(CollectableItem, (), (), (id, character), ())

protected:
    // Who knows all of this kind, and the ids of those that were found. Either may be missing.
    virtual const CollectableManager* Manager() const = 0;
    virtual Inventory<std::string>* Found() const = 0;

    std::string id, character;
};

}  // namespace game
