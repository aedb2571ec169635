#pragma once
// Says what Enter does in a field of one line: it presses the button that takes what was typed, as a finger would, or
// goes on to the next field.

#include "engine/content/References.h"
#include "engine/core/Component.h"

namespace game {

class EnterLeadsTo : public engine::Component {
public:
    void OnCreated() override;

protected:
    engine::Ref<engine::SceneObject> next;
    static constexpr auto needs = {"next"};
    BOOST_DESCRIBE_CLASS(EnterLeadsTo, (), (), (next), ())

private:
    void GoOn(const std::string& typed);
};

}  // namespace game
