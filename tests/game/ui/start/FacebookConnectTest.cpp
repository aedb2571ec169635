/*
 * Tries the button that connects a player with Facebook, and the badge that promises a reward for
 * the first login. TestLogin stands in for the account: it keeps the callback of a login until the
 * test calls Answer, so the time between press and answer can be tested too. The test must hand it
 * over with FacebookLogin::Use before Show, and the fixture withdraws it at the end.
 */
#include "game/ui/start/FacebookConnect.h"

#include "game/app/start/FacebookLogin.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

namespace {

// An account that answers when the test wants.
struct TestLogin : FacebookLogin {
    bool IsInitialised() const override { return true; }
    bool IsLoggedIn() const override { return loggedIn; }
    bool DeviceFacebookLoginOptIn() const override { return loggedIn; }
    bool HasCollectedFirstLoginReward() const override { return gifts > 0; }
    void UserLogin(UserLoginOrigin, SuccessFailDelegate onComplete) override {
        ++logins;
        answer = std::move(onComplete);
    }
    void UserLogOut(SuccessFailDelegate) override { loggedIn = false; }
    // The bool counts as 1 or 0, so a gift without a login adds nothing.
    void FirstLoginGift(bool) override { gifts += loggedIn; }
    void Answer(bool success) {
        // The state changes before anyone is told, so that listeners who ask IsLoggedIn get the
        // new answer.
        loggedIn = success;
        onAuthenticationComplete(success);
        answer.RunOnce(success);
    }

    bool loggedIn = false;
    int logins = 0, gifts = 0;
    SuccessFailDelegate answer;
};

const PanelPicture connectPicture(
    "FacebookConnect",
    [] {
        // The login is static because it is handed over by address and must outlive this function.
        static TestLogin login;
        FacebookLogin::Use(&login);
        engine::SceneObject& screen = engine::SceneObject::Create("Screen");
        screen.Add<engine::Canvas>();
        engine::Templates::Make("start/FacebookConnect", &screen);
        engine::Templates::Make("start/CoinBurst", &screen);
    },
    0.3f);

}  // namespace

class FacebookConnectTest : public engine::InterfaceFixture {
protected:
    // The member login is destroyed before the base fixture, so it is withdrawn here first.
    ~FacebookConnectTest() override { FacebookLogin::Use(nullptr); }
    void Show() { InterfaceFixture::Show(R"("Connect": {"use": "start/FacebookConnect"})"); }
    // The button, and the badge of the reward.
    std::string Shown() const {
        // "FacebookConnect" has 15 letters. Without them the parts read "Button" and "Reward", and
        // both together "ButtonReward".
        std::string shown;
        for (const char* part : {"FacebookConnectButton", "FacebookConnectReward"})
            if (Object(part).Shown()) shown += std::string(part).substr(15);
        return shown;
    }
    void Press() { Object("Connect").Get<FacebookConnect>()->ConnectToFacebookPressed(); }

    TestLogin login;
};

TEST_F(FacebookConnectTest, WithoutAnAccountThereIsNoButton) {
    Show();
    EXPECT_EQ(Shown(), "");
    // A press without any account must simply do no harm.
    Press();
}

TEST_F(FacebookConnectTest, TheFirstLoginPaysOnce) {
    FacebookLogin::Use(&login);
    Show();
    EXPECT_EQ(Shown(), "ButtonReward");
    Press();
    Press();
    EXPECT_EQ(login.logins, 1) << "one at a time";

    login.Answer(false);
    Frame(120);
    EXPECT_EQ(Shown(), "ButtonReward") << "the player may try once more";

    Press();
    login.Answer(true);
    Frame(120);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(login.gifts, 1);
}

}  // namespace game
