/*
 * Translates a named end into a scroll position, where 1 is the top or the right and 0 is the
 * bottom or the left.
 */
#include "game/ui/scroll/ScrollViewController.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"

namespace game {

REGISTER_COMPONENT(ScrollViewController)

void ScrollViewController::MoveToScrollPosition(MoveTo moveTo) {
    // Without a scroll view on the object, the request is only logged.
    if (!scrollRect) return engine::Log::Info("ScrollRect Missing");
    switch (moveTo) {
        case MoveTo::None:
            return;
        case MoveTo::Top:
            return scrollRect->SetVerticalPosition(1);
        case MoveTo::Bottom:
            return scrollRect->SetVerticalPosition(0);
        case MoveTo::Left:
            return scrollRect->SetHorizontalPosition(0);
        case MoveTo::Right:
            return scrollRect->SetHorizontalPosition(1);
    }
}

}  // namespace game
