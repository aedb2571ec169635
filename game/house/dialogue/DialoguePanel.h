#pragma once
// Where somebody speaks to the player, page by page. Requests wait for their turn, and each tells when it was read:
//
//     if (DialoguePanel* panel = DialoguePanel::Instance())
//         panel->ShowDialogue(DialogueCharacters::Dive, {.term = "Story/Hello"}, {this, &Tale::GoOn});
//
// One that says the same as what is on the screen, or waits, isn't shown again: for it all is being said.

#include <deque>
#include <optional>

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/house/dialogue/DialogueCharacters.h"
#include "game/house/dialogue/DialogueComponent.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class CharacterItem;
class RuredButton;

class DialoguePanel : public Panel {
public:
    using DialogueCharacters = game::DialogueCharacters;
    using Expressions = DialogueComponent::Expressions;
    using Pages = std::vector<DialogueComponent>;
    // Runs once when the last page was read; at once where there is nothing to say.
    using DialogueCompleteDelegate = engine::Action<>;

    // That of the house; none in a scene where nobody speaks.
    static DialoguePanel* Instance();

    // --- Who speaks. With `overrideToModal` the panel lies above others without covering them.

    void ShowDialogue(DialogueCharacters character, DialogueComponent dialogue,
                      DialogueCompleteDelegate dialogueComplete = {}, bool overrideToModal = false) {
        ShowDialogue(character, Pages{std::move(dialogue)}, std::move(dialogueComplete), overrideToModal);
    }
    void ShowDialogue(DialogueCharacters character, Pages dialogue, DialogueCompleteDelegate dialogueComplete = {},
                      bool overrideToModal = false);
    // A cat of the player says the first page; Dive, who understands it, the others.
    void ShowDialogueWithRured(const CatRecord& customRuredAttributes, Pages dialogue,
                               DialogueCompleteDelegate dialogueComplete = {}, bool overrideToModal = false);
    // Whoever asks for the character's quest reads out what there is to do. Without such a quest nothing happens.
    void ShowDialogueWithCharacterQuest(DialogueCompleteDelegate dialogueComplete = {});

    // What the quests know of that quest: the id of the cat that asks, or the full name of somebody else.
    struct CharacterQuest {
        std::string cat, character;
        DialogueComponent requirement;
    };
    static inline engine::PerRun<std::function<std::optional<CharacterQuest>()>> characterQuest;

    // Whether somebody speaks, or is about to.
    bool IsSpeaking() const { return isBeingPresented || !dialogueQueue.empty(); }
    // Whether these pages were shown last, or wait.
    bool DialogueAlreadyLoaded(const Pages& dialogue) const { return Same(dialogueComponents, dialogue); }
    bool DialogueAlreadyQueued(const Pages& dialogue) const;
    // Whether they are on the screen now, or wait.
    bool IsSaying(const Pages& dialogue) const {
        return (showing && DialogueAlreadyLoaded(dialogue)) || DialogueAlreadyQueued(dialogue);
    }

    // --- Names as the player reads them; empty for nobody

    static std::string GetCharacterName(DialogueCharacters dialogueCharacter);
    static std::string GetCharacterName(const CharacterItem* characterItem);
    static std::string GetCharacterName(const CustomRuredAttributes* customRuredAttributes);

    // Whether there is nothing to see on a portrait, so that the character's own one must be loaded.
    static bool TryLoadDialogueCharacter(const SpriteWrapper& portrait);
    // The path of a face.
    static std::string GetCharacterExpressionPath(DialogueCharacters character, Expressions expression);

    // --- Reading

    // The next page, or the end of this request.
    void CloseDialogue();
    // The same for a finger. One that came down before there was anything to read changes nothing.
    void ReadOn();
    void OnBackPressed() override { ReadOn(); }

    // For engineers: several speak, one after the other.
    void TestMulti();

    void Hide() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Box> frame;
    engine::Ref<ManagedImage> characterImage;
    engine::Ref<engine::Label> characterName, dialogueText;
    engine::Ref<RuredButton> next;
    bool verbose = false;  // tells the log what it does

    BOOST_DESCRIBE_CLASS(DialoguePanel, (Panel), (ReadOn),
                         (frame, characterImage, characterName, dialogueText, next, verbose),
                         (showing, currentTextShown))

private:
    // A request.
    struct DialogueData {
        Pages dialogue;
        DialogueCompleteDelegate onComplete;
        SpriteWrapper portrait = {};  // of its own; none: that of the character
        DialogueCharacters character = DialogueCharacters::Dive;
        std::string characterText = {};
        bool modal = false;
    };

    static bool Same(const Pages& one, const Pages& other);
    void Request(DialogueData request);
    void Enqueue(DialogueData request);
    void ShowWithDataModeIfHidden();
    engine::Task ShowWithEmptyHands();

    // A cat's card, or the presents of a new level, stay in view: over them he makes himself small.
    bool LiesOverScreen() const;
    void LeaveRoom(bool forScreen);
    void ShowNextRequest();
    void ShowPage(size_t page);
    // The speaker's own name and face. The face follows a frame later, since it may have to be photographed first.
    void ShowSpeaker(Expressions expression);
    engine::Task ShowFace(Expressions expression);
    SpriteWrapper FaceOfSpeaker(Expressions expression) const;
    void SetPortrait(SpriteWrapper portrait);
    // For the log, with what a page says.
    void Note(const std::string& what, const DialogueComponent* page = nullptr) const;

    std::deque<DialogueData> dialogueQueue;
    // The request on the screen. Its pages stay until the next one is shown.
    Pages dialogueComponents;
    DialogueCompleteDelegate dialogueComplete;
    DialogueCharacters currentCharacter = DialogueCharacters::Dive;
    size_t currentTextShown = 0;
    float seenFor = 0;     // seconds, since the words are on the screen
    bool showing = false;  // and not on its way out
    engine::TaskHandle showingFace;
};

}  // namespace game
