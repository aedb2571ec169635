/*
 * Turns a key list from the content settings into keys with types, and has the lists read by the
 * content check too.
 */
#include "game/app/save/PrefKeyCollection.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/data/JsonText.h"

namespace game {

// FromContent puts "settings/" in front itself, so only the part after the last slash is passed:
// "settings/NewGameKeys" becomes "NewGameKeys".
static const bool prefKeysKnown = engine::ContentCheck::Add("settings", [] {
    for (const std::string& path : engine::Templates::In("settings"))
        if (path.ends_with("Keys")) PrefKeyCollection::FromContent(path.substr(path.rfind('/') + 1));
});

PrefKeyCollection PrefKeyCollection::FromContent(const std::string& name) {
    PrefKeyCollection collection;
    const std::string path = "settings/" + name;
    if (!engine::Templates::Exists(path)) return collection;
    const engine::ContentFile& file = engine::Templates::File(path);
    ReadValue(file.json, collection, engine::Place(file));
    return collection;
}

}  // namespace game
