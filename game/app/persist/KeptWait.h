#pragma once
// A wait of the player that keeps itself, as an ObservablePref does:
//
//   KeptWait nextPresent{"LastPresentDate", [] { return TimeSpan::FromHours(24); }};
//   if (nextPresent.IsOver()) nextPresent.Begin();
//
// All that lets a player wait is one of these, or a Waiting in a cat's record.

#include <functional>
#include <set>

#include "game/app/persist/ObservablePref.h"
#include "game/app/util/Waiting.h"

namespace game {

// How saved games have it, and what becomes of a beginning that lies ahead since the device's clock was turned back.
struct KeptWaitForm {
    bool keepsEnd = false;       // under its key stands when it ends, not when it began
    engine::DateTime none = {};  // what stands there while nothing waits
    enum { AsWait, IsOver, BeginsAnew } ahead = AsWait;
};

class KeptWait final : ReloadedPref {
public:
    using Form = KeptWaitForm;

    KeptWait(std::string key, std::function<engine::TimeSpan()> length, Form form = {});
    ~KeptWait();
    KeptWait(const KeptWait&) = delete;

    // --- Nothing that never began has to pass.

    bool HasBegun() const;
    engine::DateTime Began();  // in UTC; never, if it didn't
    bool IsOver() { return Left() == engine::TimeSpan(); }
    engine::TimeSpan Left();
    float Progress();
    engine::DateTime Ends();  // in UTC

    void Begin();  // now
    void Clear();  // nothing waits
    // For what lasts longer or shorter this time. By any clock.
    void BeginAt(const engine::DateTime& date);
    void EndAt(const engine::DateTime& date);

    // Waits that never end, by their keys, as tests of other features want it.
    static inline engine::PerRun<std::set<std::string>> endless;
    // All that there are in this run, for tests.
    static const std::vector<KeptWait*>& All() { return *all; }
    const std::string& Key() const { return key; }
    engine::TimeSpan Length() const { return length(); }

    void LoadPref() override;

private:
    Waiting Counted();
    void Keep(const engine::DateTime& date);

    const std::string key;
    const std::function<engine::TimeSpan()> length;
    const Form form;
    engine::DateTime kept;  // what stands under the key

    static inline engine::PerRun<std::vector<KeptWait*>> all;
};

}  // namespace game
