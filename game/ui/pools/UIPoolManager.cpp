/*
 * Keeps the pools in a map and hands out ids instead of pointers, so that late listeners and tasks
 * can look a pool up again and find it gone. RegisterPool comes first, then SetScope where a panel
 * or an event is to end the pool; after that cells go out through GetObject and come back through
 * ReturnToPool or ReturnAllToPool. All ways of ending a pool on purpose meet in Release. Find logs
 * a missing pool, while FindSilently serves callers for whom that is normal or who log it
 * themselves.
 */
#include "game/ui/pools/UIPoolManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pools/PoolID.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PoolID)

namespace {

struct AllPools {
    std::map<int, std::unique_ptr<UIPool>> byID;
    int lastID = 0;
};
PerRun<AllPools> pools;

UIPool* FindSilently(int poolID) {
    const auto found = pools->byID.find(poolID);
    return found == pools->byID.end() ? nullptr : found->second.get();
}

// None, with a line in the log, when there isn't one.
UIPool* Find(int poolID) {
    UIPool* pool = FindSilently(poolID);
    if (pools->lastID == 0)
        Log::Error("Please register a pool before performing other pooling operations.");
    else if (!pool)
        Log::Error(Format("Pool {0} either doesn't exist, or has been released.", poolID));
    return pool;
}

// Returns 0 for none, which is free for that because ids start at 1.
int FindPoolOf(const Box& cellTemplate) {
    for (const auto& [id, pool] : pools->byID)
        if (pool->cellTemplate == &cellTemplate) return id;
    return 0;
}

// Does nothing for an id that is gone, so several listeners may call it for the same pool. Panels
// that still live lose their listener; those that are gone read as null here.
void Release(int poolID) {
    UIPool* pool = FindSilently(poolID);
    if (!pool) return;
    pool->ClearPool();
    for (const auto& [panel, listener] : pool->registeredListeners)
        if (panel) panel->poolScopeEvent.Remove(listener);
    pools->byID.erase(poolID);
}

// Cells that are taken again in the frame in which they came back are never hidden.
Task HideIdleCells(int poolID) {
    if (!Find(poolID)) co_return;
    co_await NextFrame();
    // Looked up again after the wait, since the pool may have been released during that frame.
    if (UIPool* pool = FindSilently(poolID))
        pool->DisableZombies();
    else
        Log::Warning(Format("Pool {0} was released before zombies could be cleared. Aborting...", poolID));
}

// Copies the template to wherever the pool's cells stand now.
Box* MakeCell(const UIPool& pool) {
    const Box& original = *pool.cellTemplate;
    return Templates::Copy(original.Object(), pool.parent ? &pool.parent->Object() : nullptr).Get<Box>();
}

// An empty pool; returns its id.
int MakePool(Box& cellTemplate, UIPool::Scope scope) {
    // Of scenes that are gone, nothing is needed any more.
    std::erase_if(pools->byID, [](const auto& known) { return !known.second->cellTemplate; });

    auto& pool = pools->byID[++pools->lastID];
    const auto destroy = [](Box* cell) { cell->Object().Destroy(); };
    pool = std::make_unique<UIPool>(nullptr, destroy, nullptr, nullptr, 0);
    // Set after construction because the creator needs the pool's own address. That address holds
    // while the map changes, as the map stores only a pointer to the pool.
    pool->SetCreator([made = pool.get()] { return MakeCell(*made); });
    pool->cellTemplate = &cellTemplate;
    pool->scope = scope;
    return pools->lastID;
}

}  // namespace

int UIPoolManager::RegisterPool(Box& cellTemplate, Scope scope, int maxSize, bool prewarm, bool keepAlive, Box* parent,
                                CellAction activator, CellAction deactivator) {
    // A template that has a pool keeps its id and also its scope; the scope passed here counts
    // only for a new pool.
    const int known = FindPoolOf(cellTemplate), id = known ? known : MakePool(cellTemplate, scope);
    UIPool& pool = *FindSilently(id);
    pool.SetMaxSize(maxSize);
    // Cells still out come back under the new size limit but with the old actions, which are
    // replaced further down.
    pool.ReturnAllToPool(keepAlive);
    pool.keepAlive = keepAlive;
    pool.parent = parent;
    if (!activator) activator = [](Box* cell) { cell->Object().SetActive(true); };
    if (!deactivator) deactivator = [](Box* cell) { cell->Object().SetActive(false); };
    pool.SetActivator(std::move(activator));
    pool.SetDeactivator(std::move(deactivator));
    // Comes after the parent and the actions are set, because new cells are copied to that parent.
    if (prewarm) pool.ReWarm(keepAlive);
    if (keepAlive) CoroutineHelper::Instance().StartTask(HideIdleCells(id));
    return id;
}

// Several panels may be registered, and the first to raise its event ends the pool for all. A null
// panel or one already known changes nothing.
void UIPoolManager::SetScope(int poolID, Panel* panel) {
    UIPool* pool = Find(poolID);
    if (!pool) return;
    if (pool->scope != Scope::Panel)
        return Log::Error(
            Format("Attempted to set Panel on pool '{0}', which is actually scoped by {1}", poolID, pool->scope));
    const auto& known = pool->registeredListeners;
    if (!panel || std::any_of(known.begin(), known.end(), [&](const auto& one) { return one.panel == panel; })) return;
    const ListenerId listener = panel->poolScopeEvent.Add([poolID] { Release(poolID); });
    pool->registeredListeners.push_back({panel, listener});
}

void UIPoolManager::SetScope(int poolID, Event<>& trigger) {
    UIPool* pool = Find(poolID);
    if (!pool) return;
    if (pool->scope != Scope::Custom)
        return Log::Error(Format("Attempted to set custmo trigger on pool '{0}', which is actually scoped by {1}",
                                 poolID, pool->scope));
    // This listener isn't recorded and so outlives the pool; a later raise finds no pool of that
    // id and does nothing.
    trigger.Add([poolID] { Release(poolID); });
}

Box* UIPoolManager::GetObject(int poolID) {
    UIPool* pool = Find(poolID);
    if (!pool) return nullptr;
    Box* cell = pool->GetObject();
    SceneObject& object = cell->Object();
    // The pool may have been given another parent since this cell was made.
    if (pool->parent && object.Parent() != &pool->parent->Object()) object.SetParent(&pool->parent->Object(), false);
    // Marked when first handed out; the mark stays, as a cell keeps to its pool.
    if (!object.Get<PoolID>()) object.Add<PoolID>().SetParentInstanceID(poolID);
    return cell;
}

void UIPoolManager::ReturnToPool(int poolID, Box* cell, bool force) {
    UIPool* pool = Find(poolID);
    if (!pool) return;
    const auto* from = cell->Object().Get<PoolID>();
    // A cell marked 3 is refused by pool 4, and so is one that GetObject did not hand out. The
    // cell must not be null.
    if (!from || from->GetParentInstanceID() != poolID)
        return Log::Error("Attempted to return object '" + cell->Object().Path() + "' to incorrect pool.");
    // With keepAlive set, force = false leaves the cell in sight and force = true does not.
    pool->ReturnToPool(cell, !force && pool->keepAlive);
}

void UIPoolManager::ReturnAllToPool(int poolID, bool force) {
    if (UIPool* pool = Find(poolID)) pool->ReturnAllToPool(!force && pool->keepAlive);
}

void UIPoolManager::ClearPool(int poolID) {
    if (UIPool* pool = Find(poolID)) pool->ClearPool();
}

void UIPoolManager::ReleasePool(int poolID) {
    UIPool* pool = FindSilently(poolID);
    if (!pool && pools->lastID != 0) return Log::Error(Format("Pool {0} has already been released.", poolID));
    // Reached without a pool only if none was ever registered; Find then logs that instead of a
    // release.
    if (!Find(poolID)) return;
    if (pool->scope != Scope::Manual)
        return Log::Error(Format("Attempted to munually release a pool of type '{0}'. Ignoring...", pool->scope));
    Release(poolID);
}

}  // namespace game
