#pragma once
// Opens a link in another app, or a web page when the device has no such app:
//
//   OpenAppOrPage::Open("photos://whiskerholm", "https://photos.example/whiskerholm");

#include <vector>

#include "engine/data/TimeSpan.h"
#include "game/app/modules/PersistentSingleton.h"

namespace game {

class OpenAppOrPage : public PersistentSingleton<OpenAppOrPage> {
public:
    // The page opens when the player is still in the game after the wait, which is a second at least.
    static void Open(const std::string& appLink, const std::string& pageLink,
                     engine::TimeSpan waitTime = engine::TimeSpan());
    // False for an empty link.
    static bool OpenURL(const std::string& link);

    void OnFrame() override;
    void OnAppPaused(bool paused) override;

    BOOST_DESCRIBE_CLASS(OpenAppOrPage, (), (), (), ())

private:
    struct Request {
        std::string pageLink;
        double deadline;  // in seconds of real time
    };
    std::vector<Request> requests;
};

}  // namespace game
