/*
 * Checks how terms such as "Cats/Purr" get their texts from JSON files, how numbers are written in
 * each language, and what a missing text or a faulty file leads to. Most tests use a temporary
 * content folder, while the last one searches the real engine, game and content folders. Language
 * and content folder are global, so the fixture puts both back after each test.
 */
#include "engine/content/Texts.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <regex>

#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/Content.h"
#include "tests/TemporaryFolder.h"

namespace engine {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class TextsTest : public testing::Test {
protected:
    TextsTest() { UseContent(content.Path()); }
    ~TextsTest() override {
        UseContent(contentBefore);
        Texts::SetLanguage(Language::English);
    }
    void Write(const std::string& text) {
        std::filesystem::create_directories(content.Path() / "texts");
        std::ofstream(content.Path() / "texts/all.json") << text;
    }
    // What was read before must be forgotten, or the next question to Texts could be answered from
    // the old folder.
    static void UseContent(const std::string& folder) {
        ForgetLastRun();
        Templates::SetContentFolder(folder);
    }

    TemporaryFolder content;
    // Members are initialised before the constructor's body runs, so this still gets the folder
    // that was set before the test.
    std::string contentBefore = Templates::ContentFolder();
};

TEST_F(TextsTest, ATermHasItsTextInTheLanguageOfThePlayer) {
    // A term is the path of keys, and a key may hold several steps itself. "Cats/Purr" has a text
    // of its own and also a term below it.
    Write(R"({"Cats": {"Gender/Male": {"en": "Tom", "de": "Kater"}, "Purr": {"en": "Purr", "de": "Schnurr"}},
              "Cats/Purr": {"Loud": {"en": "PURR", "de": "SCHNURR"}}})");
    EXPECT_EQ(Texts::Get("Cats/Gender/Male"), "Tom");
    Texts::SetLanguage(Language::German);
    EXPECT_EQ(Texts::Get("Cats/Gender/Male"), "Kater");
    // A plain {0} ignores the language; n0 and n1 group and round the German way, with a point for
    // thousands and a comma for decimals.
    EXPECT_EQ(Format("{0} {0:n0} {1} {1:n1}", 1250, 2.5), "1250 1.250 2.5 2,5");
    EXPECT_THAT(Texts::TermsBelow("Cats"), ElementsAre("Cats/Gender/Male", "Cats/Purr", "Cats/Purr/Loud"));
    // Only whole steps of a path count, so "Cat" doesn't find "Cats".
    EXPECT_THAT(Texts::TermsBelow("Cat"), IsEmpty());
    EXPECT_THAT(Texts::Missing(), IsEmpty());
}

TEST_F(TextsTest, ATermWithoutATextComesBackAndIsNoted) {
    EXPECT_EQ(Texts::Get("Rooms/FY02/Name"), "Rooms/FY02/Name");
    // Has only asks: FY03 isn't noted as missing below, while the term given to Get is.
    EXPECT_FALSE(Texts::Has("Rooms/FY03/Name"));
    EXPECT_THAT(Texts::Missing(), ElementsAre("Rooms/FY02/Name"));
}

TEST_F(TextsTest, ASlipInATextFileIsNamed) {
    // In turn: a language is missing, a text stands where an object belongs, a text is empty, and
    // one term is given twice through two spellings.
    for (auto [text, problem] :
         {std::pair{R"({"A": {"B": {"en": "only English"}}})", "all.json:1: A/B"},
          {R"({"A": "text"})", "all.json:1: A: expected"},
          {R"({"A": {"en": "Purr", "de": ""}})", "empty"},
          {R"({"A/B": {"en": "B", "de": "B"}, "A": {"B": {"en": "B", "de": "B"}}})", "already"}}) {
        Write(text);
        ForgetLastRun();
        try {
            Texts::Has("A");
            ADD_FAILURE() << "nobody minded " << text;
        } catch (const ContentError& error) {
            EXPECT_THAT(error.what(), HasSubstr(problem));
        }
        EXPECT_THROW(Texts::Has("A"), ContentError) << "half read, the texts would be taken for all";
    }
}

// Every term that the code or a panel names as a whole, or as a pattern.
TEST_F(TextsTest, WhateverTheGameSaysHasAText) {
    UseContent("content");
    const std::vector<std::string> terms = Texts::TermsBelow("");
    // Sees only a literal that opens the call, directly or within Format; a term held in a
    // variable goes unchecked. The raw strings need the delimiter "re" because the patterns
    // themselves contain )".
    const std::regex inCode(R"re((?:Texts|Translation)::(?:Get|Has)\(\s*(?:Format\()?"([^"]+)")re");
    const std::regex inContent(R"re("term"\s*:\s*"([^"]+)")re");
    std::set<std::string> missing;
    for (const char* folder : {"engine", "game", "content"}) {
        // The paths are relative and the iterator throws if a folder is missing, so the test must
        // run in the directory that holds all three.
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            const std::string type = entry.path().extension();
            if (type != ".cpp" && type != ".json") continue;
            std::ifstream file(entry.path());
            const std::string text{std::istreambuf_iterator<char>(file), {}};
            const std::regex& named = type == ".json" ? inContent : inCode;
            for (std::sregex_iterator at(text.begin(), text.end(), named), end; at != end; ++at) {
                const std::string term = (*at)[1];
                // Turns a pattern into an expression: "Rooms/{0}/Name" becomes "Rooms/.+/Name",
                // which "Rooms/FY02/Name" fits. One fitting term is enough.
                const std::regex fitting(std::regex_replace(term, std::regex(R"(\{\d\}|[.!])"), ".+"));
                const bool found = std::any_of(terms.begin(), terms.end(),
                                               [&](const std::string& any) { return std::regex_match(any, fitting); });
                if (!found) missing.insert(term + ", in " + entry.path().string());
            }
        }
    }
    EXPECT_THAT(missing, IsEmpty());
}

}  // namespace engine
