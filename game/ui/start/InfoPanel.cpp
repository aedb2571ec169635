/*
 * Shows the stored user id and opens a mail to the support with version and id in its body. The id
 * is read anew from the preferences at each question: CanShowUserID calls GetUserID, which also
 * renews the userID member, so the code here tests first and uses the member afterwards.
 */
#include "game/ui/start/InfoPanel.h"

#include <curl/curl.h>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Build.h"
#include "game/app/device/OpenAppOrPage.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::Format;

REGISTER_COMPONENT(InfoPanel)

std::string InfoPanel::GetUserID() {
    return userID = CVPlayerPrefs::HasKey(USER_ID_KEY) ? CVPlayerPrefs::GetString(USER_ID_KEY) : "";
}

void InfoPanel::DisplayInformation() {
    userIDText->SetText(CanShowUserID() ? userID : Translation::Get("Panels/InfoPanel/Unregistered"));
}

// --- The mail

void InfoPanel::EmailSupportPressed() {
    const std::string body = Format("Application Version: {0}\n", engine::Build::version) +
                             Format("User ID: {0}\n", CanShowUserID() ? userID : "UNREGISTERED") +
                             Translation::Get("Panels/InfoPanel/TechnicalIssueInformationRequest") + "\n" +
                             "Issue Description: \n";
    OpenAppOrPage::OpenURL(ConstructMailToURL(supportAddress, "WH Technical Support Issue", body));
}

std::string InfoPanel::ConstructMailToURL(const std::string& address, const std::string& subject,
                                          const std::string& body) {
    if (address.empty()) return "";
    // Subject and body are escaped, since a space, a line break or an & in them would break the
    // link apart: "a & b" becomes "a%20%26%20b". The address goes in as it is.
    const std::string url = Format("mailto:{0}?subject={1}&body={2}", address, MyEscapeURL(subject), MyEscapeURL(body));
    CVLog::Log(url);
    return url;
}

std::string InfoPanel::MyEscapeURL(std::string_view text) {
    // The text is allocated by curl and must be released with curl_free. A failure gives null,
    // which becomes an empty text.
    const std::unique_ptr<char, void (*)(void*)> escaped(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return escaped ? escaped.get() : "";
}

}  // namespace game
