/*
 * Builds groups of steps from content files, keeps a completion mark for each finished step in the
 * player's values, and reports progress to analytics. A mark's key is made from the step alone,
 * without its group, so steps of different groups share one set of keys. The content check reads
 * the files through the same Read as the game and compares step ids across all of them.
 */
#include "game/story/StoryMomentGroupBase.h"

#include <set>

#include "engine/content/ContentCheck.h"
#include "engine/content/NameChecks.h"
#include "engine/content/Templates.h"
#include "engine/data/ReadValue.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/features/SeasonStep.h"

namespace game {

using namespace engine;

namespace {

std::string KeyOfMoment(const StoryMoment& moment) {
    // StoryMomentManager::IsTold spells out the same prefix, so the two must change together.
    // Another prefix would also lose the marks that players already have.
    return "Completed_Moments_" + moment.KeptAs();
}

// The step that announces a season bears the name of its cue.
bool Announces(const StoryMoment& moment) {
    return dynamic_cast<const SeasonStep*>(&moment) && moment.MomentId() == EnumName(moment.AnytimeTrigger());
}

// No season begins before the story has announced it.
void CheckSeasons(const std::set<std::string>& announced) {
    const ContentFile& file = Templates::File("catalogue/seasons");
    for (size_t i = 0; i < file.json.size(); ++i) {
        const Json& cue = file.json[i]["anyTimeMomentTrigger"];
        if (!announced.contains(cue))
            Place(file).Item(i).Fail(cue, "no step of the story announces it at \"" + cue.get<std::string>() + "\"");
    }
}

void ReadAllGroups() {
    std::set<std::string> ids, announced;
    for (const std::string& path : Templates::In("story")) {
        const ContentFile& file = Templates::File(path);
        // Read puts the folder back itself: "story/Some" is passed on as "Some".
        const auto group = StoryMomentGroupBase::Read(path.substr(path.find('/') + 1));
        for (size_t i = 0; i < group->StoryMoments().size(); ++i) {
            const StoryMoment& moment = *group->StoryMoments()[i];
            // The set spans all files, so a repeated id is found in another group as well as in
            // the same one.
            if (!ids.insert(moment.MomentId()).second)
                Place(file).Fail(file.json["storyMoments"][i], "another step has this id already");
            if (Announces(moment)) announced.insert(moment.MomentId());
        }
        NameChecks::Ask(path, file.json, Place(file));
    }
    // Waits for the last file, since the step that announces a season may be in any of them.
    CheckSeasons(announced);
}
const bool storyFilesKnown = ContentCheck::Add("story", ReadAllGroups);

}  // namespace

std::unique_ptr<StoryMomentGroupBase> StoryMomentGroupBase::Read(const std::string& name) {
    const ContentFile& file = Templates::File("story/" + name);
    std::unique_ptr<StoryMomentGroupBase> group;
    ReadValue(file.json, group, Place(file));
    if (!group) FailAsOther(name);
    return group;
}

// Place::Fail must not return, or the promise of noreturn would be broken. Both versions of Read
// rely on it to hand out no null and no group of the wrong kind.
void StoryMomentGroupBase::FailAsOther(const std::string& name) {
    const ContentFile& file = Templates::File("story/" + name);
    Place(file).Fail(file.json, "this is another kind of group");
}

bool StoryMomentGroupBase::GetMomentComplete(const StoryMoment& moment) {
    return CVPlayerPrefs::GetBool(KeyOfMoment(moment));
}

void StoryMomentGroupBase::MarkMomentComplete(const StoryMoment& moment) {
    CVLog::Log("Moment Complete: " + NameInLog(moment));
    CVPlayerPrefs::SetBool(KeyOfMoment(moment), true);
}

// Starts no next step, which suits moments that stand alone. StoryMomentGroup overrides it to go
// on.
void StoryMomentGroupBase::MomentComplete(StoryMoment& moment) {
    if (HUDPanel* hud = MomentLocks::HUDPanelRef()) hud->ShowButtons(false);
    MarkMomentComplete(moment);
    Report("tutorial_step", &moment);
}

void StoryMomentGroupBase::Report(const std::string& event, const StoryMoment* moment) const {
    CVAnalytics::Details details{{"tutorial_name", groupId}, {"tutorial_version", versionNumber}};
    if (moment) {
        // Finds the step by its address. The third step of this group gives index 2, and a step
        // that isn't in the list gives -1.
        const auto place = std::ranges::find(storyMoments, moment, &std::unique_ptr<StoryMoment>::get);
        const bool isOurs = place != storyMoments.end();
        details.emplace_back("step_index", isOurs ? static_cast<int>(place - storyMoments.begin()) : -1);
        details.emplace_back("step_name", moment->MomentId());
    }
    CVAnalytics::ReportRuredEvent(event, details);
}

}  // namespace game
