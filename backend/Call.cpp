#include "backend/Call.h"

namespace backend {

std::string Call::Sender() const {
    const auto header = request.headers.find("UserId");
    if (header == request.headers.end()) throw BadRequest(errors::badRequestHeader);
    if (database.Run("SELECT id FROM users WHERE id = ?", header->second).empty())
        throw BadRequest(errors::userNotFound);
    return header->second;
}

}  // namespace backend
