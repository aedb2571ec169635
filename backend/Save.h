#pragma once

#include "backend/Database.h"
#include "backend/PlayerValues.h"

#include <string>

namespace backend {

// How far a player has come.
struct Save {
    int version = 0;     // grows by one each time; 0 before the first
    std::string device;  // the one that saved last
    PlayerValues values;
};

Save ReadSave(Database& database, const std::string& user);
void WriteSave(Database& database, const std::string& user, const Save& save);

}  // namespace backend
