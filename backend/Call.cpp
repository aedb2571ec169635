/*
 * Finds out who sends a request: Sender takes the id from the headers, and IsFrom compares the
 * fingerprint of the shown secret with those stored for that user.
 */
#include "backend/Call.h"

#include "engine/data/Secret.h"

namespace backend {

std::string Call::Sender() const {
    const auto header = request.headers.find("UserId");
    if (header == request.headers.end()) throw BadRequest(errors::badRequestHeader);
    // An unknown id and a wrong secret get the same answer.
    if (!IsFrom(header->second)) throw BadRequest(errors::userNotFound);
    return header->second;
}

bool Call::IsFrom(const std::string& user) const {
    const auto header = request.headers.find("UserSecret");
    if (header == request.headers.end()) return false;
    const std::string shown = engine::FingerprintOf(header->second);
    bool known = false;
    for (const Json& row : database.Run("SELECT fingerprint FROM secrets WHERE user = ?", user))
        known |= engine::IsSameSecret(std::string(row[0]), shown);
    // With shown = 0 as a condition, later requests change no row.
    if (known)
        database.Run("UPDATE secrets SET shown = 1 WHERE user = ? AND fingerprint = ? AND shown = 0", user, shown);
    return known;
}

}  // namespace backend
