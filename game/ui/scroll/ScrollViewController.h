/*
 * Looks up the scroll view on its own object at creation and passes each request, from a button or
 * from enabling, through MoveToScrollPosition. The lookup has to come before the first move, which
 * otherwise does nothing but log.
 */
#pragma once
// Moves a scroll view to one of its ends, also by itself whenever it appears.

#include "engine/interface/ScrollView.h"

namespace game {

class ScrollViewController : public engine::Component {
public:
    enum class MoveTo { None, Top, Bottom, Left, Right };
    BOOST_DESCRIBE_NESTED_ENUM(MoveTo, None, Top, Bottom, Left, Right)

    void MoveToTop() { MoveToScrollPosition(MoveTo::Top); }
    void MoveToBottom() { MoveToScrollPosition(MoveTo::Bottom); }
    void MoveToLeft() { MoveToScrollPosition(MoveTo::Left); }
    void MoveToRight() { MoveToScrollPosition(MoveTo::Right); }
    void MoveToScrollPosition(MoveTo moveTo);

    void OnCreated() override { scrollRect = Object().Get<engine::ScrollView>(); }
    void OnEnabled() override { MoveToScrollPosition(onEnableMoveTo); }

protected:
    // With None, enabling leaves the scroll position alone.
    MoveTo onEnableMoveTo = MoveTo::None;

    BOOST_DESCRIBE_CLASS(ScrollViewController, (), (MoveToTop, MoveToBottom, MoveToLeft, MoveToRight), (onEnableMoveTo),
                         ())

private:
    engine::Ref<engine::ScrollView> scrollRect;
};

}  // namespace game
