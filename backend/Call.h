#pragma once
// What the functions that answer the game work with.

#include "backend/Database.h"
#include "backend/Request.h"
#include "backend/ServerContent.h"

#include "engine/data/JsonText.h"

#include <stdexcept>
#include <string>

namespace backend {

using engine::Json;
using engine::JsonText;

// An error that the game is told, and the HTTP status that goes with it.
struct BadRequest : std::runtime_error {
    explicit BadRequest(const char* message, int status = 400) : std::runtime_error(message), status(status) {}
    const int status;
};

// The texts that the game knows.
namespace errors {
constexpr const char* serverException = "An exception occurred whilst processing this request.";
constexpr const char* unableToParseBody = "Unable to parse request body.";
constexpr const char* badRequestHeader = "Bad request headers.";
constexpr const char* userNotFound = "Failed to locate user for specified identifier.";
constexpr const char* badRequestData = "Request had some invalid data.";
}  // namespace errors

// A request on its way to the function that answers it.
struct Call {
    Database& database;
    const ServerContent& content;
    const engine::DateTime now;  // in UTC
    const Request& request;
    const Json& message;

    // The id of the user that sends. Throws BadRequest unless the headers name one that exists, with a secret of his.
    std::string Sender() const;
    // Whether the headers hold a secret of that user.
    bool IsFrom(const std::string& user) const;

    // The message as an object of a described type. Throws BadRequest for a value that does not fit.
    template <class T>
    T Read() const {
        try {
            T read;
            ReadValue(message, read, engine::Place::Tolerant("message"));
            return read;
        } catch (const engine::DataError&) {
            throw BadRequest(errors::badRequestData);
        }
    }
};

// An object of a described type as a payload.
template <class T>
Json Payload(const T& value) {
    return WriteValue(value, engine::JsonForm::Plain);
}

}  // namespace backend
