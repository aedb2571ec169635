/*
 * Sends one request and turns the outcome into at most one callback: the assigned test, or none
 * for a missing user, an error, an unreadable answer or a player without a test.
 */
#include "game/netclient/services/CVTesting.h"

#include "game/netclient/identity/CVUserID.h"

namespace game {

namespace {

struct CVRequestABTestingCheck : CVRequestBody {
    static constexpr auto typeName = "Corvane.Networking.ABTesting.CVRequestABTestingCheck, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestABTestingCheck, (CVRequestBody), ())

struct CVTestingResponse {
    std::optional<AssignedTest> assignedTest;
};
BOOST_DESCRIBE_STRUCT(CVTestingResponse, (), (assignedTest))

}  // namespace

void CVTesting::CheckForActiveABTest(AssignedTestDelegate callback) {
    const ServiceCall call("abtest", CVNetLogSettings::ABTesting());
    if (!callback) return call.Log("Must specify a valid TestCheckDelegate");
    if (!CVUserID::CurrentUser()) {
        call.Log("Unable to check for active ABTest if current CVUser is null.");
        return callback(std::nullopt);
    }
    // The lambda holds copies of call and callback, since both locals may be gone when the answer
    // arrives.
    call.Send(CVRequestABTestingCheck{}, "Error: ", [call, callback](const CVNet::Response& response) {
        if (response.IsError()) return callback(std::nullopt);
        const auto answer = engine::TryReadJson<CVTestingResponse>(response.json);
        if (!answer) call.Log("Failed to cast response.");
        // None stands both for an unreadable answer and for a player without a test; only the log
        // tells them apart.
        callback(answer ? answer->assignedTest : std::nullopt);
    });
}

}  // namespace game
