#include "game/app/util/ProfanityFilter.h"

#include <glib.h>

#include <memory>

#include <boost/algorithm/string/trim.hpp>

#include "engine/content/ContentValue.h"
#include "engine/core/Contains.h"

namespace game {

using namespace engine;

namespace {

// In the letters of the player's language: a Turkish I has its own small one.
std::string InSmallLetters(const std::string& text) {
    const std::unique_ptr<char, decltype(&g_free)> small(g_utf8_strdown(text.data(), gssize(text.size())), g_free);
    return small.get();
}

// With a blank in place of whatever is no letter, so that a digit beside a word doesn't hide it.
std::string OnlyWords(const std::string& text) {
    std::string words;
    for (const char *at = text.c_str(), *next; *at; at = next) {
        next = g_utf8_next_char(at);
        const gunichar code = g_utf8_get_char(at);
        words += g_unichar_isalpha(code) || g_unichar_ismark(code) ? std::string_view(at, next) : " ";
    }
    return words;
}

// Words that no name may hold, and names that are harmless although they hold one.
struct RefusedNames {
    static constexpr auto required = {"profanityList", "acceptedList"};
    std::vector<std::string> profanityList, acceptedList;

    // Words with a blank at their edge are refused on their own, and harmless within others.
    bool AnyIn(const std::string& small) const {
        const std::string name = " " + small + " ", words = OnlyWords(name);
        return std::ranges::any_of(profanityList, [&](const std::string& word) {
            return name.find(word) != name.npos || words.find(word) != words.npos;
        });
    }
};
BOOST_DESCRIBE_STRUCT(RefusedNames, (), (profanityList, acceptedList))

void ReadValue(const Json& json, RefusedNames& out, const Place& place) {
    engine::ReadValue<RefusedNames>(json, out, place);
    const auto check = [&](const char* field, std::vector<std::string>& list, size_t longest) {
        for (size_t i = 0; i < list.size(); ++i) {
            const long letters = g_utf8_strlen(list[i].c_str(), -1);
            if (letters < 3 || letters > static_cast<long>(longest))
                place.Field(field).Item(i).Fail(json[field][i], Format("a word has 3 to {0} letters", int(longest)));
            list[i] = InSmallLetters(list[i]);
        }
    };
    check("profanityList", out.profanityList, 23);
    check("acceptedList", out.acceptedList, 12);
    for (size_t i = 0; i < out.acceptedList.size(); ++i)
        if (!out.AnyIn(out.acceptedList[i]))
            place.Field("acceptedList").Item(i).Fail(json["acceptedList"][i], "nothing refuses this name");
}

const ContentValue<RefusedNames> refusedNames("settings/names-refused");

}  // namespace

bool ProfanityFilter::Check(const std::string& text) {
    // Touch keyboards write a blank behind each word that they complete.
    const std::string small = boost::trim_copy(InSmallLetters(text));
    return !refusedNames->AnyIn(small) || Contains(refusedNames->acceptedList, small);
}

}  // namespace game
