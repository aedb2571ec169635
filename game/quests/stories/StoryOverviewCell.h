#pragma once
// A chapter in the list of a story, with a tick if it is done. It is as high as its text.

#include "engine/interface/Label.h"

namespace game {

class StoryOverviewCell : public engine::Component {
public:
    // The text is a term.
    void Configure(bool complete, const std::string& text);

protected:
    engine::Ref<engine::Label> content;
    engine::Ref<engine::SceneObject> tick;

    BOOST_DESCRIBE_CLASS(StoryOverviewCell, (), (), (content, tick), ())
};

}  // namespace game
