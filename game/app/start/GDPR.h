#pragma once
// Remembers whether the player lets others use what the game knows about them. An answer holds on the device on which
// it was given, whatever was answered on another one.

#include "engine/core/Event.h"
#include "game/app/modules/PersistentSingleton.h"

namespace game {

class GDPR : public PersistentSingleton<GDPR> {
public:
    // The answer as it was last loaded or saved; no without one.
    bool AcceptedGdpr() const { return acceptedGdpr; }
    bool LoadGDPR();
    void SaveGDPR(bool accept);

    // Whether the player has answered at all, and whether with yes.
    static bool HasAnswered();
    static bool HasAcceptedGDPR();

    // The answer was loaded or saved.
    static inline engine::PerRun<engine::Event<>> onGDPRChanged;

    BOOST_DESCRIBE_CLASS(GDPR, (), (), (), (acceptedGdpr))

protected:
    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

private:
    void Take(bool accept);

    bool acceptedGdpr = false;
};

}  // namespace game
