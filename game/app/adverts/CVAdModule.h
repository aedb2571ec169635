#pragma once
// Somebody who plays videos. CVAdManager has one or more of these.

#include <string>

#include "engine/core/Action.h"
#include "engine/core/Task.h"

namespace game {

class CVAdModule : public engine::Referable {
public:
    // --- For the manager

    // Asks for the next video, unless one is ready and another under way.
    void Fetch(bool forceFetch);
    // Plays one. Either action runs once.
    void Show(const std::string& placementID, engine::Action<> onSuccess, engine::Action<const std::string&> onFailure);
    bool IsShowing() const { return showing; }

    // --- What each one does

    virtual std::string Name() const = 0;
    // Once, before anything else.
    virtual void Configure() = 0;
    virtual bool AdAvailable() const = 0;
    virtual void OnApplicationPause(bool) {}
    virtual void ShowTestSuite() {}

protected:
    virtual void FetchAd() = 0;
    virtual void ShowAd() = 0;

    void OnFetchSuccess() { fetching = false; }
    // Asks again after a while.
    void OnFetchFailed();
    // The video is over. What comes after the first of these doesn't count.
    void OnAdWatchSuccess();
    void OnAdWatchFailure(const std::string& error);

    std::string placementID;  // for which the last one was shown

private:
    static engine::Task FetchLater(engine::Ref<CVAdModule> module);

    bool fetching = false, showing = false;
    engine::Action<> adWatchSuccessCallback;
    engine::Action<const std::string&> adWatchFailureCallback;
};

}  // namespace game
