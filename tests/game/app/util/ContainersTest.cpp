/*
 * Checks two containers: a queue that hands out items by priority, and in order of arrival among
 * equals, and a board that keeps the latest value written under a key until it is taken or
 * removed.
 */
#include <gtest/gtest.h>

#include "game/app/util/Blackboard.h"
#include "game/app/util/PriorityQueue.h"

namespace game {

template <class Order>
std::string OrderOfLeaving() {
    PriorityQueue<int, char, Order> queue;
    // Both priorities occur twice, so the letters show the order among equals as well.
    for (auto [priority, item] : {std::pair(2, 'a'), {1, 'b'}, {2, 'c'}, {1, 'd'}}) queue.Enqueue(priority, item);
    EXPECT_EQ(queue.Count(), 4u);
    std::string order;
    while (queue.HasItems()) {
        const char first = queue.Peek();
        order += queue.Dequeue();
        EXPECT_EQ(order.back(), first);
    }
    EXPECT_THROW(queue.Dequeue(), std::logic_error);
    return order;
}

TEST(PriorityQueueTest, TheFirstOfTheSmallestPriorityLeavesFirst) {
    EXPECT_EQ(OrderOfLeaving<std::less<>>(), "bdac");
    // With std::greater the largest priority leaves first, yet equals still keep their order of
    // arrival: a before c, b before d.
    EXPECT_EQ(OrderOfLeaving<std::greater<>>(), "acbd");
}

TEST(BlackboardTest, KeepsNotesUntilTheyAreTaken) {
    Blackboard<std::string> board;
    board.WriteToBlackboard("LastQuestCat", "Tom");
    board.WriteToBlackboard("LastQuestCat", "Mia");
    EXPECT_EQ(board.TryReadFromBlackboard("LastQuestCat", false), "Mia");
    EXPECT_EQ(board.TryReadFromBlackboard("LastQuestCat", true), "Mia");
    // The read before took the note away, and reading a missing key does not throw.
    EXPECT_EQ(board.TryReadFromBlackboard("LastQuestCat", true), "");
    board.WriteToBlackboard("LastQuestCat", "Tom");
    board.RemoveFromBlackboard("LastQuestCat");
    EXPECT_FALSE(board.ContainsKey("LastQuestCat"));
}

}  // namespace game
