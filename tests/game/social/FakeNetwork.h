/*
 * Keeps the answers that game code hands over until a test runs them, so the test decides when a
 * request is answered and with what. Requests for a login, a token refresh or a path come back at
 * once, and nothing further happens until LogIn, AnswerLogin, Tell or Send is called. A path can
 * therefore be answered only after the game has asked for it.
 */
#pragma once
// A social network whose answers a test gives by hand.

#include <map>

#include "game/app/device/SocialNetwork.h"

namespace game {

struct FakeNetwork : SocialNetwork {
    void Initialise(engine::Action<> done) override { done(); }
    bool IsInitialised() const override { return true; }
    bool IsLoggedIn() const override { return loggedIn; }
    void ActivateApp() override {}
    void LogInWithReadPermissions(const std::vector<std::string>& wanted, Answer answer) override {
        permissions = wanted;
        login = std::move(answer);
    }
    void RefreshCurrentAccessToken(Answer answer) override { refresh = std::move(answer); }
    std::optional<AccessToken> CurrentAccessToken() const override {
        return loggedIn ? std::optional(AccessToken{account, token, permissions}) : std::nullopt;
    }
    void Get(const std::string& path, Answer answer) override { asked[path] = std::move(answer); }
    void InviteFriends(const std::string& message, Answer) override { invitation = message; }

    // The player agrees, and the game hears of it.
    void LogIn() {
        // Set before the answer runs, so that a callback which asks for the current token already
        // finds one.
        loggedIn = true;
        const Reply reply{.rawResult = R"({"access_token":"secret"})"};
        login.RunOnce(&reply);
    }
    void AnswerLogin(const Reply& reply) { login.RunOnce(&reply); }
    void Tell(const std::string& path, const std::string& json) {
        const Reply reply{.rawResult = json};
        // The answer stays in the map, so one path can be answered several times. A path nobody
        // asked for makes at throw, which fails the test.
        asked.at(path)(&reply);
    }
    void Send(const std::string& path, std::shared_ptr<const engine::Bitmap> picture) {
        const Reply reply{.rawResult = "{}", .texture = std::move(picture)};
        asked.at(path)(&reply);
    }

    bool loggedIn = false;
    std::string account = "fb", token = "secret";
    std::vector<std::string> permissions;
    Answer login, refresh;
    std::map<std::string, Answer> asked;
    std::string invitation;
};

}  // namespace game
