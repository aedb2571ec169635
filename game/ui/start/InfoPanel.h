#pragma once
// Helps a player who can't get into the game: shows by which id the support finds the saved game, and begins a mail to
// the support.

#include "engine/content/References.h"
#include "engine/interface/Label.h"

namespace game {

class InfoPanel : public engine::Component {
public:
    void EmailSupportPressed();
    void ClosePressed() { Object().SetActive(false); }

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

    BOOST_DESCRIBE_CLASS(InfoPanel, (), (EmailSupportPressed, ClosePressed), (supportAddress, userIDText), (userID))

private:
    void DisplayInformation();

    std::string userID;
};

}  // namespace game
