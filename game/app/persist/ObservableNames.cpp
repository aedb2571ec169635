/*
 * Keeps a registry that leads from an owner's and a property's name to a function that fetches the
 * Observable. Offer fills it; Find splits the text, looks up both names, compares the types and
 * only then calls the function. Each failure throws with its own reason.
 */
#include "game/app/persist/ObservableNames.h"

#include <stdexcept>

#include <boost/core/demangle.hpp>

namespace game {

namespace {

struct Offered {
    const std::type_info* type;
    std::function<void*()> find;
};
// By the owner's name, then the property's.
std::map<std::string, std::map<std::string, Offered>>& All() {
    // Built at first use, because offers come from static initializers in other source files,
    // whose order is not fixed.
    static std::map<std::string, std::map<std::string, Offered>> all;
    return all;
}

template <class... Names>
[[noreturn]] void Fail(const char* reason, const Names&... names) {
    throw std::invalid_argument(engine::Format(reason, names...));
}

}  // namespace

bool ObservableNames::Offer(const std::string& owner, const std::string& property, const std::type_info& type,
                            std::function<void*()> find) {
    All()[owner][property] = {&type, std::move(find)};
    return true;
}

void* ObservableNames::Find(const std::string& parameter, const std::type_info& type) {
    // The last dot splits: "A.B.Coins" gives the owner "A.B" and the property "Coins".
    const size_t dot = parameter.rfind('.');
    if (dot == parameter.npos) Fail("Parameter must be of the form (Type.Property)");
    const std::string owner = parameter.substr(0, dot), property = parameter.substr(dot + 1);

    const auto properties = All().find(owner);
    if (properties == All().end()) Fail("Type ({0}) not defined", owner);
    const auto found = properties->second.find(property);
    if (found == properties->second.end()) Fail("No public property ({0}) found in ({1})", property, owner);
    const Offered& offered = found->second;
    // The caller casts the void pointer back to this type, so only an exact match will do.
    if (*offered.type != type)
        Fail("Property ({0}) in ({1}) of type ({2}) could not be cast to ({3})", property, owner,
             boost::core::demangle(offered.type->name()), boost::core::demangle(type.name()));
    void* observable = offered.find();
    if (!observable) Fail("Property (Instance) in ({0}) was null", owner);
    return observable;
}

}  // namespace game
