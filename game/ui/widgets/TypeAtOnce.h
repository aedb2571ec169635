#pragma once
// For a field that a panel asks the player to fill in: he can type as soon as he sees it, and once more when what
// covered the question has gone.

#include "engine/core/Component.h"

namespace game {

class Panel;

class TypeAtOnce : public engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override { FollowPanels(); }

protected:
    BOOST_DESCRIBE_CLASS(TypeAtOnce, (), (), (), ())

private:
    void FollowPanels();

    engine::Ref<Panel> panel;
};

}  // namespace game
