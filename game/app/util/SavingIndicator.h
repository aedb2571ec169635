#pragma once
// Shows engineers that the game is being saved, and why.

#include "engine/content/References.h"
#include "engine/interface/Label.h"

namespace game {

class SavingIndicator : public engine::Component {
public:
    // The first on any canvas, also while it is hidden; none when there is none.
    static SavingIndicator* Instance();

    void ShowIndicator(const std::string& why);
    void HideIndicator() { Object().SetActive(false); }

protected:
    engine::Ref<engine::Label> cause;

    BOOST_DESCRIBE_CLASS(SavingIndicator, (), (cause), (), ())
};

}  // namespace game
