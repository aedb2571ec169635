/*
 * Draws one place for a quest, in one of two modes: SetQuest fills it with the portrait, the bar
 * and the marks of a quest, SetTimer with a clock for an empty place. Both go through ShowParts,
 * which sets countsDown, and OnFrame and OnSelect branch on that flag. A touch on a quest goes on
 * to the delegate from Configure, so that has to be set before the cell can be used.
 */
#include "game/quests/list/QuestPopupCell.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "game/quests/QuestPictures.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestTypeSensitive.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(QuestPopupCell)

// --- What it shows

void QuestPopupCell::ShowParts(bool ofQuest) {
    countsDown = !ofQuest;
    questGiver->Object().SetActive(ofQuest);
    timer->SetActive(!ofQuest);
    background->SetTint(Color().WithAlpha(ofQuest ? 1 : 0.5f));
    for (const Ref<SceneObject>& part : {tick, completeExtras, newBadge}) part->SetActive(false);
    progressSlider->Object().SetActive(ofQuest);
    button->SetPulsing(false);
}

void QuestPopupCell::SetQuest(RuredQuest& newQuest) {
    quest = &newQuest;
    ShowParts(true);
    // The bar gets its value before SetProgress compares against it. Otherwise a cell that has
    // only just got its quest would celebrate progress that is old.
    progressSlider->SetValue(newQuest.Progress());
    newBadge->SetActive(!newQuest.Seen());
    QuestTypeSensitive::SetTypeBelow(Object(), QuestStories::IsChapter(&newQuest));
    SetProgress();
}

void QuestPopupCell::SetTimer(int64_t slot) {
    quest = nullptr;
    timerID = slot;
    ShowParts(false);
    QuestTypeSensitive::SetTypeBelow(Object(), false);
}

void QuestPopupCell::ShowGiver() {
    questGiver->SetSprite(GetParameterWrapper(*quest, asThumbnail));
    betweenPortraits.Restart();
}

void QuestPopupCell::SetProgress() {
    if (!quest) return;
    ShowGiver();
    const bool isComplete = quest->IsComplete();
    progressSlider->Object().SetActive(quest->HasBar());
    // The slider itself remembers what was shown last, so a refresh without any change causes no
    // sparks.
    if (const float now = quest->Progress(); now != progressSlider->Value()) Punch(now);
    progress->SetText(isComplete ? Translation::Get("Panels/Common/Term/Completed")
                                 : Format("{0:0}%", quest->Progress() * 100));
    newBadge->SetActive(!isComplete && !quest->Seen());
    tick->SetActive(isComplete);
    completeExtras->SetActive(isComplete);
    button->SetPulsing(isComplete);
}

// Something was done for it: sparks fly where the bar has come to.
void QuestPopupCell::Punch(float newProgress) {
    progressSlider->SetValue(newProgress);
    SceneObject& bar = progressSlider->Object();
    // The value is already set by now, so a bar that is hidden shows the right length later and
    // only misses the effects.
    if (!bar.ActiveInHierarchy()) return;
    Tweens::Finish(bar);
    PunchScale(bar, Vector3(0.25f, 0.25f, 0), 0.5f, 6).InRealTime();
    const Vector2 room = progressParticles->OwnBox().Size();
    // The sparks start at the tip of the bar: with a box 200 wide and progress 0.25 they burst at
    // x = 50, at half the height.
    progressParticles->Burst({room.x * newProgress, room.y / 2}, 10);
}

void QuestPopupCell::TriggerReveal() {
    button->Object().SetActive(false);
    button->Object().SetActive(true);
}

// Whoever comes next waits until the player has time for him.
void QuestPopupCell::ShowTimer() {
    RuredQuestManager& quests = *RuredQuestManager::Instance();
    timerText->SetText(quests.QuestCooldownExpired(timerID) ? Translation::Get("Panels/QuestPopupPanel/Soon")
                                                            : quests.TimeUntilNextQuest(timerID));
}

void QuestPopupCell::SayWhoIsNext() const {
    const bool isDive = RuredQuestManager::GetQuestClass(timerID) == RuredQuest::QuestClasses::Quick;
    FloatingTextPopup::SayInPassing(
        Translation::Get(isDive ? "Panels/QuestPopupPanel/DiveThinks" : "Panels/QuestPopupPanel/SomebodyWillAsk"));
}

void QuestPopupCell::OnFrame() {
    if (countsDown) return ShowTimer();
    if (!quest) return;
    // The portrait of a cat may still have to be taken.
    if (SpriteManager::IsTransparent(questGiver->Shown()) && betweenPortraits.IsOver(Time::RealDelta())) ShowGiver();
}

void QuestPopupCell::OnDisabled() {
    // A bar that is switched off in the middle of a punch would otherwise keep a swollen scale.
    Tweens::Finish(progressSlider->Object());
}

// --- The player

void QuestPopupCell::OnSelect() {
    if (countsDown) return SayWhoIsNext();
    if (!quest) return;
    quest->SetSeen(true);
    newBadge->SetActive(false);
    selectionDelegate(*this);
}

}  // namespace game
