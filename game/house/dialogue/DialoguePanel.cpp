/*
 * Shows what somebody says page by page, while further requests wait in a queue. The ShowDialogue
 * calls pack speaker, pages and delegate into a DialogueData, and Enqueue adds it and shows the
 * panel if it may come. OnShow starts the first request; CloseDialogue then goes on to the next
 * page, the next request or Hide, and OnHide looks at the queue again. A request's delegate runs
 * when its last page is read, when the panel closes early or when Request turns it down, since
 * callers wait for it.
 */
#include "game/house/dialogue/DialoguePanel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/paint/RichText.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Feature.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/CharacterPictures.h"
#include "game/house/dialogue/SpeechAtTop.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DialoguePanel)
REGISTER_COMPONENT(SpeechAtTop)

// Whoever taps sooner has seen the words come, and read nothing.
static constexpr float secondsBeforeReadingOn = 0.6f;

DialoguePanel* DialoguePanel::Instance() {
    return PanelManager::Find<DialoguePanel>();
}

// --- Who speaks

void DialoguePanel::ShowDialogue(DialogueCharacters character, Pages dialogue,
                                 DialogueCompleteDelegate dialogueComplete, bool overrideToModal) {
    Request({.dialogue = std::move(dialogue),
             .onComplete = std::move(dialogueComplete),
             .character = character,
             .characterText = GetCharacterName(character),
             .modal = overrideToModal});
}

void DialoguePanel::ShowDialogueWithRured(const CatRecord& customRuredAttributes, Pages dialogue,
                                          DialogueCompleteDelegate dialogueComplete, bool overrideToModal) {
    // The portrait comes along with the request, so ShowNextRequest uses it and doesn't ask for a
    // face of `character`.
    Request({.dialogue = std::move(dialogue),
             .onComplete = std::move(dialogueComplete),
             .portrait = GetParameterWrapper(customRuredAttributes, inFull),
             .characterText = GetCharacterName(customRuredAttributes.get()),
             .modal = overrideToModal});
}

void DialoguePanel::ShowDialogueWithCharacterQuest(DialogueCompleteDelegate dialogueComplete) {
    const std::optional<CharacterQuest> quest = Ask(*characterQuest, {});
    if (!quest) return;
    DialogueData request{.dialogue = {quest->requirement}, .onComplete = std::move(dialogueComplete)};
    // A quest that names both a cat and a character is spoken by the cat.
    if (!quest->cat.empty()) {
        const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(quest->cat);
        if (cat) request.portrait = GetParameterWrapper(cat, inFull);
        if (!cat) CVLog::LogError("Unable to locate custom kitty attributes character: " + quest->cat);
        request.characterText = GetCharacterName(cat.get());
    } else if (!quest->character.empty()) {
        const CharacterItem* character = CharacterManager::GetCharacter(quest->character);
        if (!character) CVLog::LogError("Unable to locate character: " + quest->character);
        request.portrait = GetParameterWrapper(character, inFull);
        request.characterText = GetCharacterName(character);
    }
    // Goes to the queue without the test for repeats in Request, so an equal page that is already
    // waiting doesn't complete this one unread.
    Enqueue(std::move(request));
}

void DialoguePanel::Request(DialogueData request) {
    // Keeps requests without pages out of the queue: Enqueue, ShowPage(0) and CloseDialogue take
    // the first page for granted.
    if (request.dialogue.empty()) {
        Note("null or empty dialogue, callign complete now");
        return request.onComplete();
    }
    if (IsSaying(request.dialogue)) {
        Note("Same as existing or queued, ignoring duplicate request:");
        // Whoever waits for it would wait for ever.
        return request.onComplete();
    }
    Enqueue(std::move(request));
}

void DialoguePanel::Enqueue(DialogueData request) {
    Note("Added request to queue: ", &request.dialogue.front());
    // Queued before the panel is asked to show, because an empty queue would keep it away.
    dialogueQueue.push_back(std::move(request));
    ShowWithDataModeIfHidden();
}

bool DialoguePanel::Same(const Pages& one, const Pages& other) {
    // Only terms count, neither the speaker nor the expression. Finished words are their own term,
    // so the same sentence from somebody else is a repeat too.
    const auto haveSameTerm = [](const DialogueComponent& a, const DialogueComponent& b) { return a.term == b.term; };
    return !one.empty() && std::equal(one.begin(), one.end(), other.begin(), other.end(), haveSameTerm);
}

bool DialoguePanel::DialogueAlreadyQueued(const Pages& dialogue) const {
    return std::any_of(dialogueQueue.begin(), dialogueQueue.end(),
                       [&](const DialogueData& waiting) { return Same(waiting.dialogue, dialogue); });
}

// --- Coming and going

// Speech would take the cat out of the player's hand, or stand before his camera.
static bool HasFullHands() {
    return std::ranges::any_of(std::array{Doing::CarryingCat, Doing::TakingPhotos, Doing::DecoratingPhoto},
                               Occupation::Is);
}

void DialoguePanel::ShowWithDataModeIfHidden() {
    // While it still goes, it can't come. OnHide looks again.
    if (isBeingPresented || dialogueQueue.empty()) {
        return Note(Format("ShowWithDataModeIfHidden not showing! is already showing? {0}, has queued items? {1}",
                           isBeingPresented, !dialogueQueue.empty()));
    }
    if (HasFullHands()) {
        // The panel manager runs the wait, as this panel isn't up yet. Several requests may start
        // several waits; when one ends, the checks above are made anew, so a late one finds
        // nothing to do.
        PanelManager::Instance()->StartTask(ShowWithEmptyHands());
        return;
    }
    // The mode belongs to the showing, not to a single request, and is chosen here alone.
    // CloseDialogue therefore closes the panel when the next request needs the other one.
    panelShowType = dialogueQueue.front().modal ? PanelShowType::Modal : PanelShowType::Normal;
    Show();
}

Task DialoguePanel::ShowWithEmptyHands() {
    // The panel may be gone when the wait ends, so the coroutine holds a Ref and tests it before
    // it touches any member.
    const Ref<DialoguePanel> panel = this;
    co_await Until([] { return !HasFullHands(); });
    if (panel) panel->ShowWithDataModeIfHidden();
}

void DialoguePanel::OnShow() {
    // The queue may have been emptied, or somebody may have shown the panel directly.
    // ShowNextRequest needs a request.
    if (dialogueQueue.empty()) return Hide();
    showing = true;
    LeaveRoom(panelShowType == PanelShowType::Modal && LiesOverScreen());
    next->SetPulsing(true);
    ShowNextRequest();
    // A face that must be photographed first takes a moment. Nobody speaks without one.
    frame->Object().SetActive(!showingFace.Running());
}

bool DialoguePanel::LiesOverScreen() const {
    return PanelManager::Instance()->IsAnyPanelSeen(this);
}

// What the topmost of the panels below wants.
static bool LeavesFootFree(const DialoguePanel& speech) {
    // The loop runs to the end, so `below` is the last active panel other than the speech.
    const Panel* below = nullptr;
    for (const Panel* panel : Present(PanelManager::Instance()->ActivePanels()))
        if (panel != &speech) below = panel;
    return below && below->Object().Get<SpeechAtTop>();
}

void DialoguePanel::LeaveRoom(bool forScreen) {
    constexpr float speaker = 480, smallSpeaker = 300, smaller = 0.7f, lower = 24, aboveFrame = 96;
    const float scale = frame->Shrink() * (forScreen ? smaller : 1);
    frame->Object().SetLocalScale(Vector3(scale));
    // With a panel 1080 high, a frame of 400 and a scale of 0.7, this is 1080 - 280 - 96 = 704,
    // which leaves 96 above the frame.
    const float toTop = Object().Get<Box>()->Size().y - frame->Size().y * scale - aboveFrame;
    // Without a screen below, the frame stays at 0. Over a screen it sinks by 24, or goes to the
    // top if that screen has a SpeechAtTop.
    frame->SetPosition({0, !forScreen ? 0 : LeavesFootFree(*this) ? toTop : -lower});
    Box& portrait = characterImage->OwnBox();
    portrait.SetSize(Vector2(forScreen ? smallSpeaker : speaker));
    // The small portrait is moved by (480 - 300) / 2 = 90, so its middle stays where that of the
    // large one is.
    portrait.SetPosition({forScreen ? (speaker - smallSpeaker) / 2 : 0, 0});
}

void DialoguePanel::Hide() {
    // Cleared at once and not in OnHide, so a tap while the panel goes no longer turns pages.
    showing = false;
    Panel::Hide();
}

void DialoguePanel::OnHide() {
    // A face still on its way would otherwise appear on the closed panel and make the frame
    // active.
    showingFace.Stop();
    characterImage->SetSpriteAsTransparent();
    // Something else may have closed it before all was read.
    dialogueComplete.RunOnce();
    // After the delegate, so that words it has just asked for are in the queue already.
    ShowWithDataModeIfHidden();
}

void DialoguePanel::CloseDialogue() {
    if (!showing) return;
    // With three pages, page 1 leads to page 2 since 2 < 3; after that 3 < 3 fails and the request
    // is complete.
    if (currentTextShown + 1 < dialogueComponents.size()) {
        ShowPage(currentTextShown + 1);
        // ShowPage has already moved `currentTextShown`, so this is the expression of the new
        // page.
        return ShowSpeaker(dialogueComponents[currentTextShown].expression);
    }
    Note("Completing dialogue: ", &dialogueComponents.front());
    // Runs before the queue is looked at: speech requested by the delegate can follow without the
    // panel closing in between.
    dialogueComplete.RunOnce();
    const bool isModal = panelShowType == PanelShowType::Modal;
    // A request of the other mode needs the panel shown anew. Hide leads to OnHide, which picks
    // the mode from the front of the queue.
    if (dialogueQueue.empty() || dialogueQueue.front().modal != isModal) return Hide();
    ShowNextRequest();
}

void DialoguePanel::ReadOn() {
    // The same limit as for the button in OnFrame, so a tap counts from the moment the button may
    // be seen.
    if (seenFor >= secondsBeforeReadingOn) CloseDialogue();
}

// The button comes after the words. A long frame shows them no longer than a short one.
void DialoguePanel::OnFrame() {
    constexpr float longestFrame = 0.1f;
    // Time counts only once the words are there. A frame that hangs for 2 seconds adds 0.1, so the
    // player still gets most of the 0.6 seconds.
    if (!dialogueText->IsLate()) seenFor += std::min(Time::RealDelta(), longestFrame);
    next->Object().SetActive(seenFor >= secondsBeforeReadingOn);
}

// --- What is on it

void DialoguePanel::ShowNextRequest() {
    // The queue must not be empty. The request is moved out before pop_front destroys its place.
    DialogueData request = std::move(dialogueQueue.front());
    dialogueQueue.pop_front();
    dialogueComponents = std::move(request.dialogue);
    dialogueComplete = std::move(request.onComplete);
    currentCharacter = request.character;
    ShowPage(0);
    characterName->SetText(request.characterText);
    // True means that the request brought no usable picture. ShowSpeaker then fetches one for
    // `currentCharacter` and sets the name from it as well.
    if (TryLoadDialogueCharacter(request.portrait)) return ShowSpeaker(dialogueComponents.front().expression);
    SetPortrait(std::move(request.portrait));
}

void DialoguePanel::ShowPage(size_t page) {
    currentTextShown = page;
    seenFor = 0;
    // Hidden right away, or the button of the last page would stay until the next OnFrame.
    next->Object().SetActive(false);
    dialogueText->SetText(dialogueComponents[page].Text());
    Note("Showing dialogue: ", &dialogueComponents[page]);
}

void DialoguePanel::ShowSpeaker(Expressions expression) {
    const bool unknown = expression == Expressions::Unknown;
    // An Unknown expression hides who speaks: the name is replaced here, the picture in
    // FaceOfSpeaker.
    characterName->SetText(unknown ? Translation::Get("Cats/UnknownName") : GetCharacterName(currentCharacter));
    // Only the latest face may arrive. An older task could otherwise put the expression of the
    // last page over the new one.
    showingFace.Stop();
    // Another panel may cover this one meanwhile, which would end its own tasks.
    showingFace = PanelManager::Instance()->StartTask(ShowFace(expression));
}

Task DialoguePanel::ShowFace(Expressions expression) {
    const Ref<DialoguePanel> panel = this;
    // The words can come first this way; taking the picture may hold up the frame after them.
    co_await EndOfFrame();
    if (panel) SetPortrait(FaceOfSpeaker(expression));
}

SpriteWrapper DialoguePanel::FaceOfSpeaker(Expressions expression) const {
    if (expression == Expressions::Unknown) return SpriteWrapper("DialogueCharacters/SantaPaws");
    SpriteWrapper face;
    if (expression != Expressions::Neutral)
        face = SpriteWrapper(GetCharacterExpressionPath(currentCharacter, expression));
    const CharacterManager* people = CharacterManager::Instance();
    const CharacterItem* speaker = people ? people->GetCharacterItemForDialogueCharacter(currentCharacter) : nullptr;
    // A missing expression falls back to the speaker's usual picture. Neutral leaves `face` empty
    // on purpose and gets there the same way. Where the speaker isn't known, `face` is returned as
    // it is.
    return speaker && TryLoadDialogueCharacter(face) ? GetParameterWrapper(speaker, inFull) : std::move(face);
}

void DialoguePanel::SetPortrait(SpriteWrapper portrait) {
    // Drops a face that is still awaited, so it can't replace this portrait. Called from ShowFace,
    // it stops the very task that runs, so nothing should follow the call there.
    showingFace.Stop();
    characterImage->SetSprite(std::move(portrait));
    frame->Object().SetActive(true);
    if (auto* animator = characterImage->Object().Get<Animator>()) animator->SetTrigger("Speak");
}

// --- Names

std::string DialoguePanel::GetCharacterName(DialogueCharacters dialogueCharacter) {
    const CharacterManager* people = CharacterManager::Instance();
    return people ? GetCharacterName(people->GetCharacterItemForDialogueCharacter(dialogueCharacter)) : "";
}

std::string DialoguePanel::GetCharacterName(const CharacterItem* characterItem) {
    return characterItem ? characterItem->Name() : "";
}

std::string DialoguePanel::GetCharacterName(const CustomRuredAttributes* customRuredAttributes) {
    return customRuredAttributes ? customRuredAttributes->Name() : "";
}

// Answers whether a portrait has nothing to show, either because there is no sprite or because it
// is the transparent one. It loads no character itself; callers fetch another picture when it says
// true.
bool DialoguePanel::TryLoadDialogueCharacter(const SpriteWrapper& portrait) {
    return !portrait.Sprite() || SpriteManager::IsTransparent(portrait.Sprite());
}

// Dive and Happy give "DialogueCharacters/Expressions/Dive_Happy", the form that TakeExpression in
// CharacterPictures.cpp takes apart.
std::string DialoguePanel::GetCharacterExpressionPath(DialogueCharacters character, Expressions expression) {
    return Format("DialogueCharacters/Expressions/{0}_{1}", character, expression);
}

// --- For engineers

void DialoguePanel::Note(const std::string& what, const DialogueComponent* page) const {
    // The page's text is put together only when verbose, as Text() looks up the translation and
    // may write log lines of its own.
    if (verbose) CVLog::Log(page ? what + page->Text() : what, "green");
}

void DialoguePanel::TestMulti() {
    const auto page = [](const std::string& text) { return DialogueComponent::Finished(text); };
    const auto log = [](const char* line) { return [line] { CVLog::Log(line); }; };
    // The first request isn't modal and the second is, so the panel has to close and come back
    // between them. The three pages of the second try turning pages within one request.
    ShowDialogue(DialogueCharacters::Dive, page("Single Message Test"), log("SingleTest complete"));
    ShowDialogue(DialogueCharacters::LulaFennimore,
                 {page("Multi Message Test 1"), page("Multi Message Test 2"), page("Multi Message Test 3")},
                 log("Multi message complete"), true);
    ShowDialogueWithCharacterQuest(log("Char Quest test complete."));
    ShowDialogue(DialogueCharacters::Dive, page("Final Message Test"), log("final test complete"));
}

}  // namespace game
