#pragma once

#include <map>
#include <string>

#include <strings.h>

namespace backend {

// The order of header names, which are the same in any letter case.
struct HeaderOrder {
    bool operator()(const std::string& a, const std::string& b) const { return strcasecmp(a.c_str(), b.c_str()) < 0; }
};

// One call of the game, as it came over HTTP.
struct Request {
    std::string endpoint;  // the path without its slash: "users"
    std::map<std::string, std::string, HeaderOrder> headers;
    std::string body;  // unpacked
};

// What the game gets back.
struct Reply {
    int status = 200;
    std::string body;
};

}  // namespace backend
