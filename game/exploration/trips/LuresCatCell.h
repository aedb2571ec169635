#pragma once

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

// A cat on its drum, about to leave. It beams when the place likes the fish.
class LuresCatCell : public engine::Component {
public:
    void SetCat(const CatRecord& kitty);
    void SetHappy(bool to);
    // Jumps off to the right, after so many seconds.
    void Leave(float delay);
    void ClearCats();

protected:
    engine::Ref<ManagedImage> cat;
    engine::Ref<engine::Label> nameText;

    BOOST_DESCRIBE_CLASS(LuresCatCell, (), (), (cat, nameText), ())

private:
    void ShowPicture();

    CatRecord rured;
    bool happy = false;
};

}  // namespace game
