/*
 * Puts cat names together at random from lists of words in the content. GenerateName joins the
 * lists of one gender with the neutral ones and has SetName draw candidates, which ApplyStyle
 * shapes, until one keeps to the character limit of the tuning data. FindProfanity holds the words
 * of these same lists against the filter for names, one by one and not in combination.
 */
#include "game/cats/appearance/NamesManager.h"

#include "engine/content/ContentValue.h"
#include "engine/core/Random.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/ProfanityFilter.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::Random;

namespace {

const engine::ContentValue<NamesManager> wordsOfCatNames("cats/names");

int CharactersOf(std::string_view text) {
    // In UTF-8 a byte of the form 10xxxxxx continues a character, so only the other bytes count:
    // "é" is 0xC3 0xA9, two bytes but one character.
    return static_cast<int>(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

// The first list comes as a copy, so the manager's own lists don't grow.
std::vector<std::string> Together(std::vector<std::string> words, const std::vector<std::string>& more) {
    words.insert(words.end(), more.begin(), more.end());
    return words;
}

}  // namespace

const NamesManager& NamesManager::FromContent() {
    return *wordsOfCatNames;
}

std::string NamesManager::GenerateName(Gender gender) const {
    // Whatever isn't Female draws from the male words.
    const bool female = gender == Gender::Female;
    const Words totalPre = Together(female ? femalePre : malePre, neutralPre);
    const Words totalMiddle = Together(female ? femaleMiddle : maleMiddle, neutralMiddle);
    const int limit = PlayerDataManager::Instance().nameManager.characterLimit;
    std::string name;
    // The words should make many names that fit. If they don't, one that is too long is better than none.
    for (int draws = 0; draws < 1000; ++draws) {
        name = SetName(totalPre, totalMiddle, post);
        const int length = CharactersOf(name);
        CVLog::LogFormat("Valid name?: {0} = [{1}, {2}]", length <= limit, name, length);
        if (length <= limit) break;
    }
    return name;
}

std::vector<std::string> NamesManager::FindProfanity() const {
    Words refused;
    for (const Words* words : {&neutralPre, &malePre, &femalePre, &neutralMiddle, &maleMiddle, &femaleMiddle, &post})
        std::ranges::copy_if(*words, std::back_inserter(refused),
                             [](const std::string& word) { return !ProfanityFilter::Check(word); });
    return refused;
}

std::string NamesManager::SetName(const Words& totalPre, const Words& totalMiddle, const Words& post) {
    const float chance = PlayerDataManager::Instance().nameManager.middleNameChance;
    // The chance is held against a draw from 0 to 99. When it is at least as high, the middle word
    // stands alone and no style is drawn.
    if (chance >= static_cast<float>(Random::Between(0, 99))) return GetRandomName(totalMiddle);
    const std::string prefix = GetRandomName(totalPre), middle = GetRandomName(totalMiddle);
    return ApplyStyle(prefix, middle, GetRandomName(post));
}

std::string NamesManager::ApplyStyle(const std::string& prefix, const std::string& middle, const std::string& suffix) {
    // "Sir", "Muffin" and ", Esq." become "Sir Muffin, Esq." in the long form, while "the 2nd"
    // gets its blank: "Sir Muffin the 2nd".
    const bool connected = suffix.starts_with(',') || suffix.starts_with('-');
    const std::string end = (connected ? "" : " ") + suffix;
    switch (static_cast<Styles>(Random::Between(0, static_cast<int>(Styles::Count)))) {
        case Styles::PreMiddle:
            return prefix + " " + middle;
        case Styles::MiddlePost:
            return middle + end;
        case Styles::Middle:
            return middle;
        case Styles::PreMiddlePost:
        case Styles::Count:
            break;  // the long names come up twice as often
    }
    return prefix + " " + middle + end;
}

std::string NamesManager::GetRandomName(const Words& names) {
    // An empty list gives an empty word, so Pick always has something to choose from.
    return names.empty() ? std::string() : Random::Pick(names);
}

}  // namespace game
