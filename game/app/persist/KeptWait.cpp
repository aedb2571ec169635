/*
 * Turns one stored date and a length into a running wait. Began, Left, Progress and Ends go
 * through Counted, which works out the beginning from the kept date and the current length, and
 * stores a corrected one if it lies in the future. Changes go through Keep, so memory and
 * preferences move together.
 */
#include "game/app/persist/KeptWait.h"

#include "engine/core/Time.h"

namespace game {

using engine::DateTime;
using engine::Time;
using engine::TimeSpan;

KeptWait::KeptWait(std::string key, std::function<TimeSpan()> length, Form form)
    : key(std::move(key)), length(std::move(length)), form(form), kept(form.none) {
    LoadPref();
    ReloadFromNowOn();
    all->push_back(this);
}

KeptWait::~KeptWait() {
    std::erase(*all, this);
}

void KeptWait::LoadPref() {
    if (const auto stored = DateTime::Parse(CVPlayerPrefs::GetString(key)))
        kept = stored->WithKind(DateTime::Kind::Utc);
}

void KeptWait::Keep(const DateTime& date) {
    if (date.ToUtc() == kept) return;
    kept = date.ToUtc();
    CVPlayerPrefs::SetDate(key, kept);
}

bool KeptWait::HasBegun() const {
    // A date that was kept to the second is a little less than the largest one.
    const TimeSpan day = TimeSpan::FromDays(1);
    // Dates within a day of either extreme mean that nothing waits, so form.none may be either.
    return kept > DateTime() + day && kept < DateTime::Max() - day;
}

Waiting KeptWait::Counted() {
    if (endless->contains(key)) return {Time::UtcNow(), length()};
    if (!HasBegun()) return {{}, length()};
    // With a length of 24 hours, a kept end of 10:00 tomorrow gives a beginning of 10:00 today.
    Waiting wait{form.keepsEnd ? kept - length() : kept, length()};
    if (wait.began <= Time::UtcNow()) return wait;
    wait.Correct();
    if (form.ahead == Form::BeginsAnew) wait.began = Time::UtcNow();
    if (form.ahead == Form::IsOver) wait.began = Time::UtcNow() - wait.length;
    // Stored at once, so that the next count starts from the corrected beginning; BeginAt adds the
    // length again where the end is kept.
    BeginAt(wait.began);
    return wait;
}

DateTime KeptWait::Began() {
    return Counted().began;
}

TimeSpan KeptWait::Left() {
    return Counted().Left();
}

float KeptWait::Progress() {
    return Counted().Progress();
}

DateTime KeptWait::Ends() {
    const Waiting wait = Counted();
    return wait.began + wait.length;
}

void KeptWait::Begin() {
    BeginAt(Time::UtcNow());
}

void KeptWait::Clear() {
    Keep(form.none);
}

void KeptWait::BeginAt(const DateTime& date) {
    Keep(form.keepsEnd ? date.ToUtc() + length() : date);
}

void KeptWait::EndAt(const DateTime& date) {
    Keep(form.keepsEnd ? date : date.ToUtc() - length());
}

}  // namespace game
