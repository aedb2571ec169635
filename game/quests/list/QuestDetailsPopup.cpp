/*
 * Fills the card of a quest and carries out its buttons. Configure sets the quest and the list,
 * shows the parts that stay and ends with SetProgress, which can be called again for those that
 * change. ShowFinds collects what the quest is about, and this serves twice: for the picture
 * buttons, and through NextFind for the action button.
 */
#include "game/quests/list/QuestDetailsPopup.h"

#include "engine/content/Templates.h"
#include "engine/data/NumberText.h"
#include "game/app/util/StoryCue.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/quests/list/QuestRewardCell.h"
#include "game/quests/list/QuestTypeSensitive.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RefusedButton.h"

namespace game {

using namespace engine;
using QuestClasses = RuredQuest::QuestClasses;

REGISTER_COMPONENT(QuestDetailsPopup)

// --- What it says

void QuestDetailsPopup::Configure(RuredQuest& newQuest, QuestPopupPanel& list) {
    quest = &newQuest;
    questPopupPanel = &list;
    newBadge->SetActive(!newQuest.Seen());
    questTitle->SetText(
        newQuest.QuestClass() == QuestClasses::FTU
            ? Translation::Get("Panels/QuestPopupPanel/Title")
            : Format(Translation::Get("Panels/QuestPopupPanel/QuestDetailsPopUp/Title"), newQuest.QuestClass()));
    // Follows the general title, which ShowStory replaces for a chapter of the active story.
    ShowStory(QuestStories::IsChapter(&newQuest));
    ShowRewards();
    // Must come before SetProgress, since the action button depends on the finds.
    ShowFinds();
    infoButton->Object().SetActive(!newQuest.QuestName().empty());
    skipAmount->SetText(FormatNumber(newQuest.Tier().skipCost.amount));
    SetProgress();
    ShowFTUHandNow();
    // Whoever wants the reward too early learns how to get there.
    onButtonRefused->Add(this, [this](const SceneObject& button) {
        // The event reports other refused buttons too, hence the comparison. A quest without a
        // name has its info button hidden, and then nothing is explained.
        if (&button == &actionButton->Object() && infoButton->Object().ActiveInHierarchy()) OnInfoPressed();
    });
}

void QuestDetailsPopup::ShowStory(bool isStory) {
    storyChainProgressGroup->SetActive(isStory);
    QuestTypeSensitive::SetTypeBelow(Object(), isStory);
    // Where nobody has supplied the active story, a chapter keeps the title that Configure gave
    // it.
    if (!isStory || !questStories->active) return;
    const QuestStories::Active story = questStories->active();
    questTitle->SetText(story.name);
    storyChainProgress->SetText(Format("{0} / {1}", story.stage, story.stages));
}

// Adds cells and removes none, so it counts on a fresh card: a second call would show the rewards
// twice.
void QuestDetailsPopup::ShowRewards() {
    for (const Reward::QuestReward& reward : quest->Tier().reward.rewards)
        Templates::Make<QuestRewardCell>(questReward, rewardCollection.Get()).Configure(reward);
}

void QuestDetailsPopup::ShowFinds() {
    finds.clear();
    // Ids that belong to nothing are dropped, so an index into finds need not fit the quest's own
    // list of strings.
    for (const std::string& id : quest->GetConditionalStrings())
        if (const std::optional<QuestFind> find = QuestFind::Of(id)) finds.push_back(*find);
    // A cat alone doesn't tell what is to be done for it.
    const bool showsThing = std::ranges::any_of(finds, [](const QuestFind& find) { return !find.IsCat(); });
    // With three buttons, one cat leaves the sign visible, as 1 is less than 3. Three cats fill
    // the buttons and hide it, and a single piece of furniture hides it as well.
    sign->Object().SetActive(!showsThing && finds.size() < findButtons.size());
    sign->SetSprite(SpriteWrapper(quest->Sign()));
    // Finds beyond the last button get no picture, though NextFind still considers them.
    for (size_t i = 0; i < findButtons.size(); ++i) {
        RuredButton& button = *findButtons[i].button;
        button.Object().SetActive(i < finds.size());
        if (i >= finds.size()) continue;
        findButtons[i].image->SetSprite(finds[i].Picture());
        button.onClickHandler.Add(this, [this, i] {
            // Copied first, so that Show doesn't depend on the card's list once the card is
            // closed.
            const QuestFind find = finds[i];
            questPopupPanel->HideDetails(true);
            find.Show();
        });
    }
}

void QuestDetailsPopup::SetProgress() {
    if (!quest) return;
    const bool isComplete = quest->IsComplete();
    questDescription->SetText(quest->RequirementString());
    // A progress of 0.5 reads as 50%.
    progress->SetText(isComplete ? Translation::Get("Panels/Common/Term/Completed")
                                 : Format("{0:0}%", quest->Progress() * 100));
    progressSlider->Object().SetActive(quest->HasBar());
    progressSlider->SetValue(quest->Progress());
    tick->SetActive(isComplete);
    // There are three cases. A complete quest can be claimed, and an incomplete one with a way on
    // says Go. Any other shows Claim but refuses the tap, which brings up the explanation set up
    // in Configure.
    const bool leadsOn = !isComplete && HasGoAction();
    actionButton->SetText(Translation::Get(leadsOn ? "Panels/Common/Term/Go" : "Panels/Common/Term/Claim"));
    actionButton->SetInteractable(isComplete || leadsOn);
    skipButton->Object().SetActive(quest->CanBeSkipped());
}

bool QuestDetailsPopup::HasGoAction() const {
    return quest->IsDonation() || quest->SkippableOnClaim() == RuredQuest::Skippable::SkipOnClaim ||
           quest->WayOn() == RuredQuest::Ways::Explore || NextFind();
}

// The first find in the quest's order wins. The pointer leads into finds and is void once
// ShowFinds fills that anew.
const QuestFind* QuestDetailsPopup::NextFind() const {
    const auto next = std::ranges::find_if(finds, [&](const QuestFind& find) { return find.LeadsOn(quest->WayOn()); });
    return next == finds.end() ? nullptr : &*next;
}

// --- Its buttons

void QuestDetailsPopup::OnActionButton() {
    if (!quest) return questPopupPanel->HideDetails(true);
    quest->SetSeen(true);
    // The middle is measured while the card is still open, for the claim that follows its closing.
    const Vector2 place(Object().Get<Box>()->Middle());
    questPopupPanel->HideDetails(true);
    // Decided by the quest as it stands now, not by the label that SetProgress wrote last.
    if (quest->IsComplete())
        RuredQuestManager::Instance()->ClaimQuest(quest->QuestSlotID(), place);
    else
        GoOn();
}

void QuestDetailsPopup::GoOn() {
    // A donation takes precedence, even if a find would lead on as well.
    if (quest->IsDonation()) return quest->TryDonate();
    if (const QuestFind* next = NextFind()) {
        const RuredQuest::Ways way = quest->WayOn();
        // Get leads to where a new piece comes from, even if one stands in a room already. Fetch
        // starts from the piece that the player has.
        if (way == RuredQuest::Ways::Get) return next->ShowWhereToGet();
        return way == RuredQuest::Ways::Fetch ? next->ShowOwned() : next->Show();
    }
    // What remains when no find leads on, such as an Explore quest whose finds include no place.
    GiveStoryCue("GiveawayGeneric");
    PanelManager::Instance()->ShowPanel("MapPanel");
}

void QuestDetailsPopup::OnSkip() {
    if (quest) RuredQuestManager::Instance()->AskToSkip(*quest);
}

void QuestDetailsPopup::OnInfoPressed() {
    if (quest)
        MessagePanel::ShowMessage(MessagePanel::MessageType::TitleAndMessage,
                                  {quest->QuestName(), quest->QuestHelperInfo()});
}

void QuestDetailsPopup::OnTitlePressed() {
    // Read before the card closes. The title of an ordinary quest just closes it.
    const bool isStory = QuestStories::IsChapter(quest.Get());
    questPopupPanel->HideDetails(true);
    if (isStory) Do(questStories->showOverview);
}

void QuestDetailsPopup::ShowFTUHandNow() {
    // Taking the target also resets it to None, so one request shows the hand on one card and not
    // on those opened later.
    const FTUHandTarget target = std::exchange(*showFTUHand, FTUHandTarget::None);
    if (target == FTUHandTarget::None) return;
    const RuredButton& button = target == FTUHandTarget::Claim ? *actionButton : *infoButton;
    tutorialHand.TapOn(*button.Object().Get<Box>());
}

}  // namespace game
