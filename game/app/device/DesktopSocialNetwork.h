#pragma once
// Plays the network of the player's friends on a desktop. A question says so and asks whether to log in. Whose account
// it is, and who the friends are, says content/friends/account.json; the device remembers the login.

#include "engine/core/Task.h"
#include "game/app/device/SocialNetwork.h"

namespace game {

class DesktopSocialNetwork : public SocialNetwork {
public:
    enum class Login { Agrees, Refuses, Fails };

    void Initialise(engine::Action<> done) override;
    bool IsInitialised() const override { return initialised; }
    bool IsLoggedIn() const override { return initialised && !permissions.empty(); }
    void ActivateApp() override {}
    void LogInWithReadPermissions(const std::vector<std::string>& wanted, Answer answer) override;
    void RefreshCurrentAccessToken(Answer answer) override;
    std::optional<AccessToken> CurrentAccessToken() const override;
    void Get(const std::string& path, Answer answer) override;
    void InviteFriends(const std::string& message, Answer answer) override;

    // --- For tests

    std::string account;                // whose it is, in place of the usual one
    std::optional<Login> nextLogin;     // in place of the question
    std::optional<float> answersAfter;  // seconds of real time until that login is answered

private:
    std::string AccountId() const;
    // How the player answers.
    static void Ask(std::function<void(Login)> then);
    void TakeLogin(Login login, const std::vector<std::string>& wanted, const Answer& answer, float seconds);
    // Hands the answer on as a network does: not at once.
    static void Tell(Answer answer, Reply reply, float seconds = 0);
    static engine::Task TellLater(Answer answer, Reply reply, float seconds);

    bool initialised = false;
    std::vector<std::string> permissions;  // granted with the login; without one there are none
};

}  // namespace game
