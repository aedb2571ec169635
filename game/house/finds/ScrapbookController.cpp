#include "game/house/finds/ScrapbookController.h"

#include "engine/content/ReadContent.h"
#include "engine/core/PerRun.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/house/finds/ScrapbookItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ScrapbookController)

namespace {
PerRun<Ref<ScrapbookController>> scrapbookController;
}

ScrapbookController* ScrapbookController::Instance() {
    return scrapbookController->Get();
}

void ScrapbookController::OnCreated() {
    if (*scrapbookController) return Object().Destroy();
    *scrapbookController = this;
    List(ContentOnce<std::vector<ScrapbookItem>>("catalogue/scrapbook"));
}

game::Inventory<std::string>* ScrapbookController::Inventory() const {
    return ScrapbookInventory::Instance();
}

std::string ScrapbookItem::DisplayName() const {
    return Translation::Get(TranslationTerm() + "/Title");
}

const CollectableManager* ScrapbookItem::Manager() const {
    return ScrapbookController::Instance();
}

Inventory<std::string>* ScrapbookItem::Found() const {
    return ScrapbookInventory::Instance();
}

}  // namespace game
