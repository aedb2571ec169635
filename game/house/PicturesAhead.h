#pragma once
// Has pictures taken while nobody waits for them: one a frame, as long as the house is idle. They are kept on the
// device, so that the screens that show them open at once.

#include "engine/content/ComponentTypes.h"

namespace game {

class PicturesAhead : public engine::Component {
public:
    // Takes the next one that is missing. False when all are there.
    bool TakeNext();

    void OnFrame() override;

protected:
    // The paths of all that may be seen soon.
    virtual std::vector<std::string> Wanted() const = 0;
    // There are others now.
    void LookAgain();
    virtual void OnAllTaken() {}

private:
    std::vector<std::string> missing;
    bool searched = false;
    BOOST_DESCRIBE_CLASS(PicturesAhead, (), (), (), ())
};

}  // namespace game
