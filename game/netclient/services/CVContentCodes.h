#pragma once
// Codes that players type to get a present.

#include <optional>
#include <string>

#include "engine/core/Action.h"
#include "engine/data/Fields.h"

namespace game {

// What a code holds, as JSON that the game makes sense of.
struct CVContentCode {
    std::string json;
};
BOOST_DESCRIBE_STRUCT(CVContentCode, (), (json))

// Why the back end refuses a code.
struct ContentCodeErrors {
    static constexpr auto NOT_FOUND = "Unable to locate matching code on server.";
    static constexpr auto LIMIT_REACHED = "This code has no more uses remaining.";
    static constexpr auto INELIGIBLE = "UserID not eligible to redeem this code.";
    static constexpr auto ALREADY_REDEEMED = "This code has already been redeemed.";
};

class CVContentCodes {
public:
    // Hears an error or what the code holds, never both.
    using ContentCodeDelegate = engine::Action<const std::optional<std::string>&, const std::optional<CVContentCode>&>;

    // Redeems a code as it was typed: in any letter case, and with blanks around it. Asked again after an answer that
    // got lost, it still brings what the code holds.
    static void RequestContent(std::string code, ContentCodeDelegate onComplete);
};

}  // namespace game
