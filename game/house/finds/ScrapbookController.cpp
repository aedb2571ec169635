/*
 * Reads the pages of the scrapbook and holds the one controller that answers for them during a
 * run. OnCreated fills the per-run slot and passes the pages to the base class. The pages' own
 * methods stand here too, since they need the controller, the inventory and the translations.
 */
#include "game/house/finds/ScrapbookController.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/PerRun.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/house/finds/ScrapbookItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ScrapbookController)

namespace {
const ContentValue<std::vector<ScrapbookItem>> scrapbookPages("catalogue/scrapbook", [](const auto& all,
                                                                                        const auto& file) {
    NeedTexts(all, file.json, Place(file), [](const ScrapbookItem& item) { item.DisplayName(); });
});
PerRun<Ref<ScrapbookController>> scrapbookController;
}  // namespace

ScrapbookController* ScrapbookController::Instance() {
    return scrapbookController->Get();
}

void ScrapbookController::OnCreated() {
    // Only the first controller stays: a later one destroys its object before it touches the slot
    // or the list.
    if (*scrapbookController) return Object().Destroy();
    *scrapbookController = this;
    List(*scrapbookPages);
    JoinDebugMenu("ScrapbookToggle", "Unlock All Scraps");
}

game::Inventory<std::string>* ScrapbookController::Inventory() const {
    return ScrapbookInventory::Instance();
}

std::string ScrapbookItem::DisplayName() const {
    // A page with the id "p1" takes its name from the term "Scrapbook/p1/Title".
    return Translation::Get(TranslationTerm() + "/Title");
}

const CollectableManager* ScrapbookItem::Manager() const {
    return ScrapbookController::Instance();
}

Inventory<std::string>* ScrapbookItem::Found() const {
    return ScrapbookInventory::Instance();
}

}  // namespace game
