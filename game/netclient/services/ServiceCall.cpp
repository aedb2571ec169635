/*
 * Posts a message to the endpoint and logs an error before handing on the answer. Tell and
 * AskYesNo go through Send and only boil the answer down to a yes or no.
 */
#include "game/netclient/services/ServiceCall.h"

#include <strings.h>

namespace game {

int ServiceCall::Send(const CVNetMessage& message, const std::string& failed,
                      CVNet::RequestCompleteDelegate onAnswer) const {
    // Copies the whole call, as it is often a temporary that is gone when the answer arrives.
    return CVNet::SendPostRequest(endpoint, {}, message, [*this, failed, onAnswer](const CVNet::Response& response) {
        if (response.IsError()) Log(failed + response.error);
        onAnswer(response);
    });
}

void ServiceCall::Tell(const CVNetMessage& message, const std::string& failed, SuccessFailDelegate onComplete) const {
    Send(message, failed, [onComplete](const CVNet::Response& response) { onComplete(!response.IsError()); });
}

void ServiceCall::AskYesNo(const CVNetMessage& message, const std::string& failed,
                           SuccessFailDelegate onComplete) const {
    Send(message, failed, [onComplete](const CVNet::Response& response) {
        // "TRUE" counts as yes; "1" or " true" doesn't.
        onComplete(!response.IsError() && strcasecmp(response.json.c_str(), "true") == 0);
    });
}

}  // namespace game
