#pragma once
// Keeps the cells of long lists, so that a list that is filled anew makes few of them. There is one pool for each
// template of a cell; mostly it lives as long as the panel that shows the list:
//
//     const int pool = UIPoolManager::RegisterPool(*cell, UIPool::Scope::Panel, 20, false, true, grid);
//     UIPoolManager::SetScope(pool, Object().GetInParents<Panel>(true));
//     for (...) Fill(*UIPoolManager::GetObject(pool));
//     ...
//     UIPoolManager::ReturnAllToPool(pool, false);

#include <functional>

#include "game/ui/pools/UIPool.h"

namespace game {

class UIPoolManager {
    using Box = engine::Box;

public:
    using Scope = UIPool::Scope;
    using CellAction = std::function<void(Box*)>;

    // Makes the pool of a template, or takes all cells of the one there is back and changes it. With `prewarm` it makes
    // as many cells as it may keep. Without actions of their own, cells are switched on and off. Returns its id.
    static int RegisterPool(Box& cellTemplate, Scope scope, int maxSize, bool prewarm, bool keepAlive,
                            Box* parent = nullptr, CellAction activator = {}, CellAction deactivator = {});

    // Ends a pool of that scope once the panel has gone, or when the event is raised.
    static void SetScope(int poolID, Panel* panel);
    static void SetScope(int poolID, engine::Event<>& trigger);

    // A cell in sight; none, with a line in the log, when there is no such pool.
    static Box* GetObject(int poolID);
    // Takes cells back. With `force` they disappear at once, even if the pool keeps them alive.
    static void ReturnToPool(int poolID, Box* cell, bool force);
    static void ReturnAllToPool(int poolID, bool force);
    // Destroys all cells of a pool.
    static void ClearPool(int poolID);
    // Ends a pool of the scope Manual.
    static void ReleasePool(int poolID);
};

}  // namespace game
