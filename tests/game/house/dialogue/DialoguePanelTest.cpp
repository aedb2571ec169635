/*
 * Checks how the dialogue panel queues, pages and closes what characters say, and describes scenes
 * for pictures of it. Each PanelPicture pairs a title with a function that builds its own speakers
 * or bubbles, while the tests share a fixture that makes the panel and the speakers first. A test
 * hands in words through Say or one of the Show methods, lets frames pass, and reads the labels
 * back with Seen or TextOf. Callbacks given with the words append to `read`, so its order shows
 * when each request ended.
 */
#include "game/house/dialogue/DialoguePanel.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "engine/interface/Skin.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CatCatalogue.h"
#include "game/economy/rewards/Reward.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/CharacterPictures.h"
#include "game/house/dialogue/SpeechAtTop.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using People = DialogueCharacters;
using Faces = DialogueComponent::Expressions;

namespace {

DialoguePanel& Dialogue() {
    return PanelOf<DialoguePanel>();
}

// The sprite manager is made only when there is none yet, but a CharacterManager is added on each
// call, so call this once per scene. It has to run before anything that asks for
// CharacterManager::Instance().
void MakeSpeakers() {
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
    SceneObject::Create("Speakers").Add<CharacterManager>();
}

// Looks up the introduction term in the CharacterManager, which is why the speakers are made
// first. The item found is used without a check, so `who` must be somebody the manager knows.
void Introduce(People who) {
    MakeSpeakers();
    Dialogue().ShowDialogue(
        who, {.term = CharacterManager::Instance()->GetCharacterItemForDialogueCharacter(who)->IntroductionTerm()});
}

const PanelPicture helena(
    "DialoguePanel, Helena", [] { Introduce(People::HelenaWinthrop); }, 2);
const PanelPicture mayor(
    "DialoguePanel, mayor", [] { Introduce(People::ProvostWhitcombe); }, 2);
const PanelPicture vivad(
    "DialoguePanel, Vivad", [] { Introduce(People::Vivad); }, 2);
const PanelPicture excited(
    "DialoguePanel, Dive is excited",
    [] {
        MakeSpeakers();
        Dialogue().ShowDialogue(People::Dive, {.expression = Faces::Excited, .term = "Cats/S0000/Introduction"});
    },
    2);

// The attributes are copied into a new shared object, so the dialogue does not hold the
// catalogue's own entry. at(4) throws if the catalogue has no such cat.
const PanelPicture biscuit(
    "DialoguePanel, a cat of the player",
    [] {
        MakeSpeakers();
        const auto cat = std::make_shared<CustomRuredAttributes>(*CatCatalogue::Get().kitties.at(4)->Attributes());
        Dialogue().ShowDialogueWithRured(cat, {{.term = "Cats/R0001/Introduction"}});
    },
    2);
const PanelPicture reminders(
    "DialoguePanel, reminders",
    [] {
        SceneObject& screen = SceneObject::Create("Bubbles");
        screen.Add<Canvas>();
        for (const bool done : {false, true}) {
            SceneObject& bubble = Templates::Make("widgets/StoryMomentReminder", &screen);
            // The first pass puts the bubble without a tick at y 120, the second the ticked one at
            // y 0, so both stand in one picture.
            bubble.Get<Box>()->SetPosition({-300, done ? 0.f : 120.f});
            bubble.Get<StoryMomentReminder>()->SetReminderText(Translation::Get("Panels/CloseAppPanel/Stay"), true);
            bubble.Get<StoryMomentReminder>()->SetTick(done);
        }
    },
    2);

// All who speak, in rows: people large and small, and the faces of Dive.
const PanelPicture everybody(
    "DialoguePanel, everybody",
    [] {
        MakeSpeakers();
        SceneObject& screen = SceneObject::Create("Rows");
        screen.Add<Canvas>().SetOrder(5);
        Json rows = Json::object();
        std::vector<std::string> paths;
        for (const CharacterItem& person : CharacterItem::All())
            for (bool small : {false, true}) paths.push_back(person.GetSpriteResourcePath(small));
        ForEachEnumValue<Faces>([&](std::string_view, Faces face) {
            // Neutral and Unknown add no path, so the rows end with Dive's remaining expressions.
            if (face != Faces::Neutral && face != Faces::Unknown)
                paths.push_back(DialoguePanel::GetCharacterExpressionPath(People::Dive, face));
        });
        constexpr float size = 112;
        for (size_t i = 0; i < paths.size(); ++i) {
            SceneObject& picture = SceneObject::Create(paths[i], &screen);
            Box& box = picture.Add<Box>();
            // 108 units in a cell of 112 leave a gap of 4 between neighbours.
            box.SetSize({size - 4, size - 4});
            // Eleven pictures make a row, centred on x 0: i = 0 lands at -560, i = 5 at 0 and i =
            // 10 at 560. The division i / 11 is done in whole numbers before the cast, so the
            // first eleven share y 280 and i = 11 starts the next row at y 168.
            box.SetPosition({(static_cast<float>(i % 11) - 5.f) * size, (2.5f - static_cast<float>(i / 11)) * size});
            picture.Add<ManagedImage>().SetSprite(paths[i]);
        }
    },
    2);

}  // namespace

// A new fixture is built for each test, so `read` starts empty and no request is left over from
// another test. The engine is a member and therefore exists before the constructor's body makes
// panels in it.
class DialoguePanelTest : public testing::Test {
protected:
    DialoguePanelTest() {
        MakePanels({"DialoguePanel"});
        MakeSpeakers();
        Frames(2);
    }
    // Each frame advances the time by 0.1 seconds, so Frames(6) is 0.6 seconds. Zero or a negative
    // count runs nothing.
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.1);
    }
    // What stands on the panel: "Dive: Hello"; empty while it is hidden.
    std::string Seen() {
        // Asking lets 0.6 seconds pass, enough for the panel to open, close or change over. A test
        // that needs the state of this very moment must use TextOf, which runs no frame.
        Frames(6);
        if (!Dialogue().Object().ActiveInHierarchy()) return "";
        return TextOf("CharacterName") + ": " + TextOf("DialogueText");
    }
    static std::string TextOf(const char* label) { return TextIn(Dialogue().Object(), label); }
    // Somebody says these words, and `read` tells when they were read.
    void Say(const std::string& words, bool modal = false, People who = People::Dive) {
        // The callback keeps its own copy of the words, because it runs after Say has returned and
        // the caller's string may be gone by then.
        Dialogue().ShowDialogue(
            who, DialogueComponent::Finished(words), [this, words] { read.push_back(words); }, modal);
    }
    // Whether the panel shows all of it.
    static bool FitsOnThePaper(const std::string& words) {
        // Writes into the label of the live panel and leaves the words there, so a test can't
        // expect its earlier text afterwards.
        Label& label = *PartOf(Dialogue().Object(), "DialogueText").Get<Label>();
        label.SetText(words);
        return !label.Layout(paperWidth).IsCut();
    }
    static constexpr float paperWidth = 650;
    static Panel::PanelShowType ShowType() { return Dialogue().ShowType(); }

    Engine engine;
    std::vector<std::string> read;
};

TEST_F(DialoguePanelTest, RequestsFollowEachOther) {
    Say("One");
    Say("Two", false, People::LulaFennimore);
    // A modal request can't simply take over the panel of a normal one. The panel has to close and
    // open again with the other show type, which the checks below follow.
    Say("Three", true);
    EXPECT_EQ(Seen(), "Dive: One");
    EXPECT_EQ(ShowType(), Panel::PanelShowType::Normal);
    Dialogue().CloseDialogue();
    // No frame has run since the closing, so the second request must replace the first at once,
    // without the panel going away in between.
    EXPECT_EQ(TextOf("DialogueText"), "Two") << "in the same place";
    EXPECT_EQ(TextOf("CharacterName"), "Lula Fennimore");
    Dialogue().CloseDialogue();
    EXPECT_EQ(TextOf("DialogueText"), "Two") << "it goes first, to come back above the others";
    EXPECT_EQ(Seen(), "Dive: Three");
    EXPECT_EQ(ShowType(), Panel::PanelShowType::Modal);
    Dialogue().CloseDialogue();
    EXPECT_EQ(Seen(), "");
    // Each callback ran once, in the order of the requests, although the panel was reopened
    // between the second and the third.
    EXPECT_THAT(read, ElementsAre("One", "Two", "Three"));
}

TEST_F(DialoguePanelTest, WaitsUntilNoCatIsCarriedAndNoPhotoTaken) {
    Occupation carrying(Doing::CarryingCat), photographing(Doing::TakingPhotos);
    Say("One");
    Say("Two");
    EXPECT_EQ(Seen(), "");
    // Assigning an empty Occupation ends this one. The other still holds the words back, so both
    // must be over before the first request appears.
    carrying = {};
    EXPECT_EQ(Seen(), "");
    photographing = {};
    EXPECT_EQ(Seen(), "Dive: One");
    Dialogue().CloseDialogue();
    EXPECT_EQ(Seen(), "Dive: Two");
}

// Whoever still taps on what was there before reads the words, too.
TEST_F(DialoguePanelTest, FitsOnANarrowScreen) {
    engine.screen.width = 960;
    // The second turn opens a panel that has already been closed once, so a place that is right
    // only the first time would be noticed.
    for (int turn = 0; turn < 2; ++turn) {
        Say("One");
        Frames(6);
        const auto corners = PartOf(Dialogue().Object(), "Frame").Get<Box>()->Corners();
        // Corner 0 is on the left of the frame and corner 3 on the right, so the two checks keep
        // it inside the 960 units of width.
        EXPECT_GT(corners[0].x, 0);
        EXPECT_LT(corners[3].x, 960);
        Dialogue().CloseDialogue();
        Frames(6);
    }
}

TEST_F(DialoguePanelTest, LeavesTheFootOfAScreenFree) {
    MakePanels({"MessagePanel"});
    // The component belongs to the other panel, not to the dialogue. While that panel is shown,
    // the dialogue has to move out of the lower half of the screen.
    PanelOf<MessagePanel>().Object().Add<SpeechAtTop>();
    PanelOf<MessagePanel>().Show();
    Frames(6);
    Say("See below", true);
    Frames(6);
    const auto corners = PartOf(Dialogue().Object(), "Frame").Get<Box>()->Corners();
    // y grows upwards: corner 0 is at the lower edge of the frame and must be above the middle,
    // corner 1 is at the upper edge and must stay below the top.
    EXPECT_GT(corners[0].y, engine.screen.height / 2);
    EXPECT_LT(corners[1].y, engine.screen.height);
}

TEST_F(DialoguePanelTest, WordsStayForAMomentBeforeAFingerReadsOn) {
    Dialogue().ShowDialogue(People::Dive, {DialogueComponent::Finished("One"), DialogueComponent::Finished("Two")});
    Frames(2);
    for (const char* page : {"One", "Two"}) {
        const SceneObject* next = &PartOf(Dialogue().Object(), "Next");
        EXPECT_FALSE(next->Shown());
        // Both ways of reading on come too early here, while the arrow is still hidden, and must
        // leave the page as it is.
        Dialogue().ReadOn();
        Dialogue().OnBackPressed();
        Frames(1);
        EXPECT_EQ(TextOf("DialogueText"), page);
        Frames(6);
        EXPECT_TRUE(next->Shown());
        Dialogue().ReadOn();
        // One frame is shorter than the pause, so the second turn finds the next page with its
        // arrow hidden again. After the last page the same call closes the panel.
        Frames(1);
    }
    EXPECT_EQ(Seen(), "");
}

TEST_F(DialoguePanelTest, TheArrowGoesDownWhereverThePaperIsTouched) {
    // Five pages of \"More\" match the five touches that count, one in the middle and four at the
    // corners. The very first touch comes too early and uses up none, so \"End\" is what remains.
    DialoguePanel::Pages pages(5, DialogueComponent::Finished("More"));
    pages.push_back(DialogueComponent::Finished("End"));
    Dialogue().ShowDialogue(People::Dive, pages);
    Frames(2);
    const auto corners = PartOf(Dialogue().Object(), "Frame").Get<Box>()->Corners();
    // Corners 0 and 2 lie opposite each other, so half their sum is the centre of the frame.
    const Vector2 middle((corners[0] + corners[2]) / 2.f);
    const SceneObject& arrow = PartOf(Dialogue().Object(), "Next");
    // Returns the state of the arrow's skin while the finger is down, or an empty string if the
    // arrow is not shown. The state is read before lifting, since the lift turns the page.
    const auto touch = [&](Vector2 at) {
        engine.input.Press(1, at);
        Frames(2);
        const std::string look = arrow.Shown() ? arrow.Get<Skin>()->State() : "";
        engine.input.Lift(1, at);
        Frames(1);
        return look;
    };
    std::vector<Vector2> places{middle};
    // Goes one hundredth of the way from the corner to the middle, so the point lies just inside
    // the paper: with a corner at 0 and the middle at 300 it is 3.
    for (const Vector3& corner : corners) places.push_back(glm::mix(Vector2(corner), middle, 0.01f));
    EXPECT_EQ(touch(middle), "");
    EXPECT_FALSE(LastTap::Current().IsRepeated()) << "there was nothing to press yet";
    for (const Vector2& place : places) {
        // Outlasts the pause of the page that the previous touch brought up, otherwise this touch
        // would be ignored like the first.
        Frames(6);
        EXPECT_EQ(touch(place), "pressed");
    }
    EXPECT_EQ(TextOf("DialogueText"), "End");
}

TEST_F(DialoguePanelTest, NobodyWaitsForEver) {
    // Without pages there is nothing to close later, so the callback has to run within the call
    // itself.
    Dialogue().ShowDialogue(People::Dive, DialoguePanel::Pages(), [&] { read.push_back("nothing"); });
    EXPECT_THAT(read, ElementsAre("nothing"));
    EXPECT_EQ(Seen(), "");

    // The same words again are not said twice, but whoever wanted it goes on, while they wait and are read.
    Say("One");
    Say("One");
    // \"nothing\" is the first entry and the repeated request the second: its callback runs at
    // once, while the original still waits for its page to be closed.
    EXPECT_EQ(read.size(), 2u);
    EXPECT_EQ(Seen(), "Dive: One");
    Say("One");
    EXPECT_EQ(read.size(), 3u);
    Dialogue().CloseDialogue();
    EXPECT_EQ(Seen(), "");
    Say("One");
    EXPECT_EQ(Seen(), "Dive: One") << "it is thanks for something else";
    Dialogue().CloseDialogue();
    // Closing the original made it four, and the request after that was a new one with its own
    // page and its own closing, which makes five.
    EXPECT_EQ(read.size(), 5u);
    EXPECT_EQ(Seen(), "");

    // One that comes while the panel closes is next, and one that something else closes counts as read.
    Say("Two");
    EXPECT_EQ(Seen(), "Dive: Two");
    // The panel is now closing with \"Three\" waiting. The next CloseDialogue must not consume it,
    // which is why the last entry is still \"Two\".
    Dialogue().CloseDialogue();
    Say("Three");
    Dialogue().CloseDialogue();  // a second tap reads nothing that nobody has seen
    EXPECT_EQ(read.back(), "Two");
    EXPECT_EQ(Seen(), "Dive: Three");
    // Closes the panel from outside, without CloseDialogue. The callback of \"Three\" must run all
    // the same, or whoever asked for it would wait in vain.
    PanelManager::Instance()->ClearPanels(nullptr);
    EXPECT_EQ(Seen(), "");
    EXPECT_EQ(read.back(), "Three");

    // What the end of one asks for comes in the same place.
    Dialogue().ShowDialogue(People::Dive, DialogueComponent::Finished("Four"), [this] { Say("Five"); });
    EXPECT_EQ(Seen(), "Dive: Four");
    Dialogue().CloseDialogue();
    // Read without a frame in between: the request made inside the callback is taken up before the
    // panel decides to close.
    EXPECT_EQ(TextOf("DialogueText"), "Five");
}

TEST_F(DialoguePanelTest, PagesHaveFacesAndWords) {
    // The first page has both a text and a term, and the term wins. The third has only a text,
    // which is used as it is.
    Dialogue().ShowDialogue(People::Vivad, {{.text = "Hello {name}", .term = "A", .keywords = {{"{name}", "<b>"}}},
                                            {.expression = Faces::Happy, .term = "Cats/UnknownName"},
                                            {.expression = Faces::Unknown, .text = "Ho"}});
    EXPECT_EQ(Seen(), "Vivad: A") << "a term without a text stands for itself";
    Dialogue().CloseDialogue();
    EXPECT_EQ(Seen(), "Vivad: Who is it?");
    Dialogue().CloseDialogue();
    // With the Unknown expression the panel gives the text for an unknown name in place of
    // Vivad's.
    EXPECT_EQ(Seen(), "Who is it?: Ho");
    Dialogue().CloseDialogue();

    // A cat of the player says the first page, and Dive the others.
    const auto cat = std::make_shared<CustomRuredAttributes>();
    cat->SetGeneratedOrUserDefinedName("<b>Al</b>");
    Dialogue().ShowDialogueWithRured(cat, {DialogueComponent::Finished("Meow"), DialogueComponent::Finished("Purr")});
    // TextOf runs no frames, so the panel is given its time to open here.
    Frames(6);
    EXPECT_EQ(TextOf("DialogueText"), "Meow");
    Dialogue().CloseDialogue();
    EXPECT_EQ(Seen(), "Dive: Purr");
}

TEST_F(DialoguePanelTest, TheGiverReadsOutTheQuest) {
    // No quest is provided yet, so nothing is shown and the callback does not run: \"none\" is
    // missing from the list at the end.
    Dialogue().ShowDialogueWithCharacterQuest([&] { read.push_back("none"); });
    EXPECT_EQ(Seen(), "");
    DialoguePanel::CharacterQuest quest{.character = "Tess Aldridge",
                                        .requirement = DialogueComponent::Finished("I need 3 planks.")};
    *DialoguePanel::characterQuest = [&] { return std::optional(quest); };
    for (const char* who : {"Tess Aldridge", "Nobody Atall", ""}) {
        // The provider holds `quest` by reference, so this change alone makes the next request
        // come from another giver.
        quest.character = who;
        Dialogue().ShowDialogueWithCharacterQuest([&] { read.push_back("heard"); });
        // Dive helps out for those whom nobody knows.
        EXPECT_EQ(Seen(),
                  (quest.character == "Tess Aldridge" ? "Tess Aldridge" : "Dive") + std::string(": I need 3 planks."));
        Dialogue().CloseDialogue();
        EXPECT_EQ(Seen(), "");
    }
    EXPECT_THAT(read, ElementsAre("heard", "heard", "heard"));
}

TEST_F(DialoguePanelTest, SaysWhatOthersAskFor) {
    rewardFeatures->say({"Dive", "It is in the box.", [&] { read.push_back("said"); }});
    EXPECT_EQ(Seen(), "Dive: It is in the box.");
    EXPECT_EQ(ShowType(), Panel::PanelShowType::Modal);
    Dialogue().CloseDialogue();
    EXPECT_THAT(read, ElementsAre("said"));
    // With the panel manager gone nobody can show the words. The callback must then run directly,
    // so that whatever waits for it goes on.
    PanelManager::Instance()->Object().Destroy();
    Frames(1);
    rewardFeatures->say({"Dive", "Is anybody here?", [&] { read.push_back("alone"); }});
    EXPECT_EQ(read.back(), "alone");
}

TEST_F(DialoguePanelTest, KeywordsAddUp) {
    DialogueComponent page{.term = "A"};
    // Into an empty list both pairs go in, although they share a key.
    page.AddKeywords({{"a", "1"}, {"a", "2"}});
    EXPECT_EQ(page.keywords.size(), 2u);
    // Now \"a\" is known and adds no entry. \"b\" is appended with 4, and its second value finds
    // the key taken, so the size goes from 2 to 3.
    page.AddKeywords({{"a", "3"}, {"b", "4"}, {"b", "5"}});
    // ASSERT stops the test here if the size is wrong, since the next line reads index 2.
    ASSERT_EQ(page.keywords.size(), 3u);
    EXPECT_EQ(page.keywords[2].value, "4");
}

TEST_F(DialoguePanelTest, ContentNamesTermsThatHaveATextAndSavedDataMayBeAnything) {
    Reward reward;
    // Content gives a dialogue as a plain string, which is read as its term.
    ReadValue(Json{{"rewardDialogue", "Cats/UnknownName"}}, reward, Place("test"));
    EXPECT_EQ(reward.rewardDialogue.Text(), "Who is it?");
    // Strict reading refuses a term that has no text as well as an object that brings its own
    // text. Both must throw, so that a mistake in the content is noticed while loading.
    for (const Json& wrong : {Json("Nothing/There"), Json{{"text", "Thank you!"}}}) {
        Reward unread;
        EXPECT_THROW(ReadValue(Json{{"rewardDialogue", wrong}}, unread, Place("test")), ContentError);
    }

    const Json saved = WriteValue(reward, JsonForm::Polymorphic);
    EXPECT_EQ(saved["rewardDialogue"]["HasText"], true);
    Reward loaded;
    // Saved data has the longer polymorphic form and is read tolerantly. The term must survive the
    // way out and back.
    ReadValue(saved, loaded, Place::Tolerant("save"));
    EXPECT_EQ(loaded.rewardDialogue.term, "Cats/UnknownName");
    // There is no check after this: an exception for the null would fail the test by itself.
    ReadValue(Json{{"rewardDialogue", nullptr}, {"rewards", Json::array()}}, loaded, Place::Tolerant("save"));
}

// Everybody has a name, something to say and a face, and every cat's id exists.
TEST_F(DialoguePanelTest, EverybodyIsDescribed) {
    const CharacterManager& people = *CharacterManager::Instance();
    std::set<std::string> ids;
    for (const CharacterItem* person : people.Characters()) {
        SCOPED_TRACE(person->ID());
        EXPECT_TRUE(ids.insert(person->ID()).second);
        // Looking the person up by the enum value must lead back to the same object, so two
        // entries with one value would fail here.
        EXPECT_EQ(people.GetCharacterItemForDialogueCharacter(person->DialogueCharacter()), person);
        // A term without a text stands for itself, and terms contain slashes, so a slash means
        // that the name is not translated.
        EXPECT_EQ(person->Name().find('/'), std::string::npos);
        EXPECT_TRUE(Translation::Has(person->IntroductionTerm()));
        for (const Language language : {Language::German, Language::English}) {
            // The language stays set after the loop. English comes last, so the next person's name
            // is read in English again.
            Texts::SetLanguage(language);
            EXPECT_TRUE(FitsOnThePaper(person->Introduction())) << person->Introduction();
        }
        // Compares two truth values, so exactly one of cat and location must be filled in.
        EXPECT_NE(person->Cat().empty(), person->Location().empty());
    }
    // The other direction: the loop above starts from the people, this one from the enum, and
    // finds values that no person belongs to.
    ForEachEnumValue<People>([&](std::string_view name, People who) {
        EXPECT_TRUE(people.GetCharacterItemForDialogueCharacter(who)) << name;
    });
}

}  // namespace game
