/*
 * Plays a social network out of two content values: an account with its friends, and the key that
 * signs its tokens. Every reply goes through Tell, which starts a task, so no caller is answered
 * within its own call. A login takes its outcome from nextLogin or from a question, and TakeLogin
 * turns that into a reply. The granted permissions double as the login itself: they are written to
 * a file, Initialise reads them back, and an empty list means that nobody is logged in.
 */
#include "game/app/device/DesktopSocialNetwork.h"

#include "engine/Engine.h"
#include "engine/content/ContentValue.h"
#include "engine/content/Texts.h"
#include "engine/data/Secret.h"
#include "engine/staging/Portrait.h"
#include "engine/staging/Theatre.h"
#include "game/app/device/DesktopStandIns.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/app/util/Connectivity.h"

namespace game {

using namespace engine;

namespace {

// Somebody with an account there.
struct Person {
    static constexpr auto required = {"id", "name", "model"};
    std::string id, name;
    std::string model;             // of content/looks, which is photographed
    Color background{1, 1, 1, 1};  // of that photo
};
BOOST_DESCRIBE_STRUCT(Person, (), (id, name, model, background))

struct SimulatedAccount {
    static constexpr auto required = {"me", "friends"};
    Person me;
    std::vector<Person> friends;
};
BOOST_DESCRIBE_STRUCT(SimulatedAccount, (), (me, friends))

const ContentValue<SimulatedAccount> simulatedAccount("friends/account");

constexpr const char* loginFile = "simulated-login.json";

// Its key signs the tokens, so that the back end can check them.
struct SimulatedTokens {
    static constexpr auto required = {"tokenKey"};
    std::string tokenKey;
};
BOOST_DESCRIBE_STRUCT(SimulatedTokens, (), (tokenKey))

const ContentValue<SimulatedTokens> simulatedTokens("backend/accounts");

std::string TokenOf(const std::string& account) {
    return Sign(account, simulatedTokens->tokenKey);
}

// As wide and high as the path asks for, and opaque, as photos are.
Bitmap PhotoOf(const Person& person, const std::string& path) {
    // The 6 skips "width=", and atoi stops at the first character that is no digit:
    // "/me/picture?width=200&height=200" gives 200. Without a width it is 100. Zero or no number
    // becomes 1, and anything above 1024 is cut to that, so the bitmap is never empty or huge.
    const size_t width = path.find("width=");
    const int pixels = width == path.npos ? 100 : std::clamp(std::atoi(path.c_str() + width + 6), 1, 1024);
    Bitmap photo(pixels, pixels);
    // Where nothing is drawn, nobody sees more than its colour.
    if (Theatre* theatre = Engine::Current().theatre.get()) {
        const PortraitView face{.pixels = pixels, .above = 5, .left = 12, .frame = PortraitFrame{{0, 0, 0}, 0.3f}};
        Figure figure;
        figure.model = theatre->looks.FindModel(person.model);
        photo = TakePortrait(*theatre, figure, face);
    }
    // Lays the photo over the background, taking its colours as already multiplied by their alpha.
    // A red of 50 with alpha 55 over a background red of 0.5 leaves 200 to shine through and gives
    // 50 + 200 * 0.5 = 150. The fourth factor is 1, so alpha becomes 55 + 200 = 255, which is
    // opaque.
    const Color& behind = person.background;
    const float colors[] = {behind.r, behind.g, behind.b, 1};
    for (size_t i = 0; i < photo.pixels.size(); i += 4) {
        // Read before the inner loop, because its last round overwrites this alpha.
        const float through = 255.f - photo.pixels[i + 3];
        for (size_t part = 0; part < 4; ++part)
            photo.pixels[i + part] =
                static_cast<uint8_t>(std::min(255.f, photo.pixels[i + part] + through * colors[part]));
    }
    return photo;
}

}  // namespace

void DesktopSocialNetwork::Tell(Answer answer, Reply reply, float seconds) {
    CoroutineHelper::Instance().StartTask(TellLater(std::move(answer), std::move(reply), seconds));
}

// Takes both by value: the task goes on after the caller has returned, so references could point
// to things that are gone.
Task DesktopSocialNetwork::TellLater(Answer answer, Reply reply, float seconds) {
    co_await RealSeconds(seconds);
    // Even with a wait of 0 seconds this puts the answer off to a later frame.
    co_await NextFrame();
    // The reply belongs to this task. Its pointer holds only during the call, so whoever needs
    // more of it later has to copy it.
    answer(&reply);
}

void DesktopSocialNetwork::Initialise(Action<> done) {
    const DataFolder* files = Engine::Current().files.get();
    const std::optional<std::string> known = files ? files->Read(loginFile) : std::nullopt;
    // A missing or unreadable file counts as no login, not as a failure.
    if (known) permissions = TryReadJson<std::vector<std::string>>(*known).value_or(std::vector<std::string>());
    initialised = true;
    Tell([done](const Reply*) { done(); }, {});
}

std::string DesktopSocialNetwork::AccountId() const {
    return account.empty() ? simulatedAccount->me.id : account;
}

// --- The login

void DesktopSocialNetwork::Ask(std::function<void(Login)> then) {
    // Only the first answer agrees. Every other number refuses, and so does PhoneQuestion::none.
    AskOutsideTheGame({Format(Texts::Get("Simulated/Login/Question"), simulatedAccount->me.name),
                       {Texts::Get("Simulated/Login/Agree"), Texts::Get("Simulated/Login/Refuse")},
                       [then = std::move(then)](int answer) { then(answer == 0 ? Login::Agrees : Login::Refuses); }});
}

void DesktopSocialNetwork::LogInWithReadPermissions(const std::vector<std::string>& wanted, Answer answer) {
    // Taken out at once, so that the delay counts for this login only. It is used up even if there
    // is no connection, while nextLogin then stays for the next try.
    const float seconds = std::exchange(answersAfter, {}).value_or(0);
    if (!Utils::Connectivity::HasInternetAccess()) return Tell(answer, {.error = "There is no connection"}, seconds);
    if (nextLogin) return TakeLogin(*std::exchange(nextLogin, {}), wanted, answer, seconds);
    Ask([this, wanted, answer, seconds](Login login) { TakeLogin(login, wanted, answer, seconds); });
}

void DesktopSocialNetwork::TakeLogin(Login login, const std::vector<std::string>& wanted, const Answer& answer,
                                     float seconds) {
    switch (login) {
        case Login::Refuses:
            return Tell(answer, {.cancelled = true, .rawResult = R"({"cancelled":true})"}, seconds);
        case Login::Fails:
            return Tell(answer, {.error = "The network is out of order"}, seconds);
        case Login::Agrees:
            break;
    }
    // The permissions are granted when the reply arrives, not when the player agrees. Until the
    // delay is over, IsLoggedIn keeps its former value. They are set before the answer runs, so
    // that whoever gets it already finds himself logged in.
    const auto logIn = [this, wanted, answer](const Reply* reply) {
        permissions = wanted;
        if (const DataFolder* files = Engine::Current().files.get())
            files->Write(loginFile, WriteJson(permissions, JsonForm::Plain));
        answer(reply);
    };
    const Json result = {{"user_id", AccountId()}, {"access_token", TokenOf(AccountId())}};
    Tell(logIn, {.rawResult = result.dump()}, seconds);
}

void DesktopSocialNetwork::RefreshCurrentAccessToken(Answer answer) {
    const std::optional<AccessToken> token = CurrentAccessToken();
    // Without a login the reply is an empty object and carries no error, so callers have to look
    // for the token itself.
    Tell(answer, {.rawResult = token ? Json{{"access_token", token->tokenString}}.dump() : "{}"});
}

std::optional<SocialNetwork::AccessToken> DesktopSocialNetwork::CurrentAccessToken() const {
    if (!IsLoggedIn()) return std::nullopt;
    return AccessToken{AccountId(), TokenOf(AccountId()), permissions};
}

// --- What it knows

void DesktopSocialNetwork::Get(const std::string& path, Answer answer) {
    const SimulatedAccount& known = *simulatedAccount;
    if (!IsLoggedIn()) return Tell(answer, {.error = "Nobody is logged in"});
    if (path.starts_with("/me/friends")) {
        Json friends = Json::array();
        for (const Person& person : known.friends) friends.push_back({{"name", person.name}, {"id", person.id}});
        return Tell(answer, {.rawResult = Json{{"data", friends}}.dump()});
    }
    // Whatever asks neither for friends nor for a picture is answered with the player's own data.
    // The name comes from the content even if a test has set another account; only the id follows
    // that.
    if (path.find("/picture?") == path.npos)
        return Tell(answer, {.rawResult = Json{{"first_name", known.me.name}, {"id", AccountId()}}.dump()});
    // A path that begins with no friend's id, such as "/me/picture?", keeps the player. The slash
    // behind the id matters: without it, a friend "1" would also match "12/picture?".
    const Person* person = &known.me;
    for (const Person& one : known.friends)
        if (path.starts_with(one.id + "/")) person = &one;
    Tell(answer, {.rawResult = "{}", .texture = std::make_shared<Bitmap>(PhotoOf(*person, path))});
}

void DesktopSocialNetwork::InviteFriends(const std::string& message, Answer answer) {
    // The reply names nobody as invited, whatever the player answers.
    AskOutsideTheGame({Format(Texts::Get("Simulated/Invitation"), message),
                       {Texts::Get("Panels/Common/Term/Okay")},
                       [answer](int) { Tell(answer, {.rawResult = R"({"to":[]})"}); }});
}

}  // namespace game
