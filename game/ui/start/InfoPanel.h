#pragma once
// Helps a player who can't get into the game: shows by which id the support finds the saved game, and begins a mail to
// the support. After a failed start it offers to try again.

#include "engine/content/References.h"
#include "engine/core/Action.h"
#include "engine/interface/Label.h"

namespace game {

class InfoPanel : public engine::Component {
public:
    void EmailSupportPressed();
    void ClosePressed() { Object().SetActive(false); }
    void TryAgainPressed();

    // Offers to try again, until the panel closes for it. None takes the offer back.
    void OfferTryAgain(engine::Action<> tryAgain);

    // The player's id on this device; empty when there never was one.
    std::string GetUserID();
    bool CanShowUserID() { return !GetUserID().empty(); }

    // "mailto:..." with subject and body as links want them; empty without an address.
    static std::string ConstructMailToURL(const std::string& address, const std::string& subject,
                                          const std::string& body);
    static std::string MyEscapeURL(std::string_view text);

    void OnEnabled() override { DisplayInformation(); }

protected:
    std::string supportAddress;
    engine::Ref<engine::Label> userIDText;
    engine::Ref<engine::SceneObject> tryAgainButton;

    BOOST_DESCRIBE_CLASS(InfoPanel, (), (EmailSupportPressed, ClosePressed, TryAgainPressed),
                         (supportAddress, userIDText, tryAgainButton), (userID))

private:
    void DisplayInformation();

    std::string userID;
    engine::Action<> tryAgain;
};

}  // namespace game
