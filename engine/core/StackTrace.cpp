/*
 * Records the call stack as bare return addresses and puts names to them later, when Text is
 * called. Text looks up each address through NameOf once and keeps the answer in a cache that all
 * traces share.
 */
#include "engine/core/StackTrace.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdlib>
#include <memory>
#include <unordered_map>

namespace engine {

StackTrace StackTrace::Here() {
    constexpr int deepest = 24;
    StackTrace trace;
    trace.frames.resize(deepest);
    trace.frames.resize(static_cast<size_t>(backtrace(trace.frames.data(), deepest)));
    // The first entry lies in Here itself, so at most 23 of the 24 frames remain.
    if (!trace.frames.empty()) trace.frames.erase(trace.frames.begin());
    return trace;
}

namespace {

// "game::HatManager::AddHats"; empty for a function that the program doesn't name.
std::string NameOf(void* frame) {
    Dl_info function{};
    if (!dladdr(frame, &function) || !function.dli_sname) return "";
    int unreadable = 0;
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(function.dli_sname, nullptr, nullptr, &unreadable), std::free);
    // A plain C symbol such as main isn't mangled, so demangling fails and the raw name is used.
    const std::string name = unreadable ? function.dli_sname : readable.get();
    return name.substr(0, name.find('('));
}

}  // namespace

std::string StackTrace::Text() const {
    static std::unordered_map<void*, std::string> names;  // the same few are asked for again and again
    std::string text;
    for (void* frame : frames) {
        const auto [known, isNew] = names.try_emplace(frame);
        // A nameless address stays in the cache as an empty string, so it isn't looked up again
        // either.
        if (isNew) known->second = NameOf(frame);
        if (!known->second.empty()) text += "-   " + known->second + "()\n";
    }
    return text;
}

}  // namespace engine
