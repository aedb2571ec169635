#pragma once
// A list with a cell for each item, made from one cell in content:
//
//     class FriendsList : public ScrollableList<FriendCell, Friend> { ... };

#include <functional>

#include "engine/content/Templates.h"
#include "game/app/util/CVExtensions.h"

namespace game {

template <class Cell, class Item>
class ScrollableList : public engine::Component {
public:
    using ConfigurationDelegate = std::function<void(const Item&)>;

    const std::vector<engine::Ref<Cell>>& Cells() const { return cells; }

    // Adds a cell for each item. The callback hears of each item once its cell is the last of Cells().
    void FillItems(const std::vector<Item>& items, ConfigurationDelegate callback) {
        configurationDelegate = std::move(callback);
        for (const Item& item : items) {
            cells.emplace_back(engine::Templates::Copy(cellPrefab->Object(), contentParent.Get()).template Get<Cell>());
            if (configurationDelegate) configurationDelegate(item);
        }
    }
    // The same over several frames, as a task of the caller does it.
    void FillItems(engine::Task fillItems) { StartTask(std::move(fillItems)); }

    void ClearItems() {
        CVExtensions::ClearChildren(*contentParent);
        cells.clear();
    }

protected:
    std::vector<engine::Ref<Cell>> cells;
    ConfigurationDelegate configurationDelegate;
    engine::Ref<Cell> cellPrefab;
    engine::Ref<engine::SceneObject> contentParent;
};

}  // namespace game
