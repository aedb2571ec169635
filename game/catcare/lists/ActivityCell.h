#pragma once
// What a cat did last, and when. A tap leads to the cat.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;

class ActivityCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<const CatRecord&>;

    // The delegate runs once.
    void Configure(const CatRecord& kitty, const std::string& info, const engine::DateTime& time,
                   SelectionDelegate selected);
    void OnCatSelect() { selectionDelegate.RunOnce(rured); }

protected:
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::Label> description, date;
    BOOST_DESCRIBE_CLASS(ActivityCell, (), (OnCatSelect), (catImage, description, date), ())

private:
    CatRecord rured;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
