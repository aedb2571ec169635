#pragma once
// Hands out items by their priority, the smallest first, and in the order they came within one priority.

#include <map>
#include <queue>
#include <stdexcept>

namespace game {

template <class TPriority, class TItem, class Order = std::less<TPriority>>
class PriorityQueue {
public:
    explicit PriorityQueue(Order priorityComparer = {}) : subqueues(std::move(priorityComparer)) {}

    bool HasItems() const { return !subqueues.empty(); }
    size_t Count() const {
        size_t count = 0;
        for (const auto& [priority, items] : subqueues) count += items.size();
        return count;
    }

    void Enqueue(TPriority priority, TItem item) { subqueues[std::move(priority)].push(std::move(item)); }

    // These throw std::logic_error when the queue is empty.
    const TItem& Peek() const {
        if (!HasItems()) throw std::logic_error("The queue is empty");
        return subqueues.begin()->second.front();
    }
    TItem Dequeue() {
        TItem item = Peek();
        const auto first = subqueues.begin();
        first->second.pop();
        if (first->second.empty()) subqueues.erase(first);
        return item;
    }

private:
    std::map<TPriority, std::queue<TItem>, Order> subqueues;
};

}  // namespace game
