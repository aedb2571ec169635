/*
 * Checks that texts from the server are stored for the next start, while the run that fetched them
 * goes on with what it had. Publish or a planned reply settles what the server says, and Ask then
 * fetches and returns the request. The version in that request tells what the game has in store,
 * with -1 when it has nothing that it can use.
 */
#include "game/netclient/services/CVConfig.h"

#include "tests/game/netclient/OnlineTest.h"

namespace game {

using engine::DateTime;
using testing::ElementsAre;

class CVConfigTest : public OnlineTest {
protected:
    CVConfigTest() { Start(); }
    void Start() {
        run->Frame(0);
        OnlineTest::Start();
    }
    // Asks for news and returns the request, down to the version in it.
    std::string Ask() {
        Await<bool>([](auto done) { CVConfig::GetConfig([done](const CVConfig::ConfigData&) { done(true); }); });
        const std::string sent = Sent().back();
        // Cut off before "body", the rest can be compared with Request, whose last brace closes
        // the whole message.
        return sent.substr(sent.find(R"("body")"));
    }
    static std::string Request(const std::string& version) {
        return R"("body":{"$type":"Corvane.Networking.CVRequestConfig, CVNetShared","clientVersion":)" + version + "}}";
    }
    // What the server answers next: its version, and the texts.
    void Publish(const std::string& version, const std::string& texts) {
        // The texts are JSON inside a string inside JSON inside a string, so they are quoted
        // twice: here as "config" and below as "responseData".
        const std::string config = R"({"version":)" + version + R"(,"config":)" + engine::JsonText(texts) + "}";
        backend.Next("config", {.reply = backend::Reply{200, R"({"responseData":)" + engine::JsonText(config) + "}"}});
    }
};

TEST_F(CVConfigTest, NewTextsCountFromTheNextStart) {
    Publish("7", R"({"date":"06/21/2030 10:00:00","count":"42","word":"abc"})");
    EXPECT_EQ(Ask(), Request("-1"));
    EXPECT_TRUE(CVConfig::Config().data.empty());
    const backend::Reply unchanged{200, R"({"responseData":"7"})"};
    backend.Next("config", {.reply = unchanged});
    EXPECT_EQ(Ask(), Request("7"));

    Start();
    const CVConfig::ConfigData& config = CVConfig::Config();
    EXPECT_EQ(config.TryGetValue("date", DateTime()), DateTime(2030, 6, 21, 10));
    EXPECT_EQ(config.TryGetValue("count", 1), 42);
    // What doesn't convert gives the default, just like an unknown key: "abc" is neither a number
    // nor a date, but can be read as a string.
    EXPECT_EQ(config.TryGetValue("word", 1), 1);
    EXPECT_EQ(config.TryGetValue("none", 1.5f), 1.5f);
    EXPECT_EQ(config.TryGetValue("word", std::string()), "abc");
    EXPECT_EQ(config.TryGetValue("word", DateTime()), DateTime());

    // Nothing has changed, or the server fails, or says nothing that makes sense.
    for (const backend::Reply& reply : {unchanged, backend::Reply{500, ""}, backend::Reply{200, "{}"},
                                        backend::Reply{200, R"({"responseData":"{]"})"}}) {
        backend.Next("config", {.reply = reply});
        EXPECT_EQ(Ask(), Request("7"));
    }

    // An app that was updated meanwhile may need texts that the one before did not get.
    Store().SetString("CVNet_Config_Data_AppVersion", "0.9");
    EXPECT_EQ(Ask(), Request("-1"));
}

TEST_F(CVConfigTest, OnlyTheLastWhoAskedIsCalled) {
    std::vector<int> called;
    CVConfig::GetConfig([&](auto&) { called.push_back(1); });
    CVConfig::GetConfig([&](auto&) { called.push_back(2); });
    // Both requests are awaited, and one frame more, so that a late call to the first callback
    // would show.
    PlayUntil([&] { return !called.empty() && backend.Requests().size() == 2; });
    run->Frame(0);
    EXPECT_THAT(called, ElementsAre(2));
}

TEST_F(CVConfigTest, BrokenTextsAreAskedForAnew) {
    // Some of these claim version 7. Asking with that number could bring the answer that nothing
    // has changed, and the game would stay without texts.
    for (const char* broken : {"{", R"({"version":7,"config":"{"})", R"({"version":7,"config":""})"}) {
        Store().SetString("CVNet_Config_Data", broken);
        Store().SetString("CVNet_Config_Data_AppVersion", "1.0");
        Start();
        EXPECT_TRUE(CVConfig::Config().data.empty());
        EXPECT_EQ(Ask(), Request("-1")) << broken;
    }
}

}  // namespace game
