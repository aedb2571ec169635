// What writers have written for quests and stories, made as players of all levels get it.

#include <gmock/gmock.h>

#include "engine/content/Templates.h"
#include "engine/content/Texts.h"
#include "engine/paint/TextLayout.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/quests/PhotoEvents.h"
#include "game/quests/list/QuestFind.h"
#include "game/quests/stories/StoryChainController.h"
#include "tests/game/quests/QuestsFixture.h"

namespace game {

using namespace engine;
using testing::AnyOf;
using testing::Each;
using testing::HasSubstr;
using testing::Not;

// The tests ask the real factories for quests and measure what comes out. The constructor readies
// a house in which cats and photos can be asked for, AllFactories gathers whom to ask, and the two
// Expect helpers hold a text against the room it has on a card or in a dialogue.
class QuestContentTest : public QuestsFixture {
protected:
    QuestContentTest() {
        photoEvents->canTakePhotos = [] { return true; };
        // Twelve wide letters, so that a sentence that names the cat is measured with a name that
        // takes much room.
        const CatRecord cat = MoveIn("Wwwwwwwwwwww");
        cat->personalities = "Confident";
        cat->interests = "Boxes";
    }

    // The pointers are borrowed from the manager's lists and the story links, so they hold only
    // while those stay unchanged.
    static std::vector<RuredQuestFactory*> AllFactories() {
        std::vector<RuredQuestFactory*> all;
        for (const auto* list : {&Manager().quickQuests, &Manager().characterQuests})
            for (const auto& factory : *list) all.push_back(factory.get());
        // A chapter's factory hangs on the link of its story, so it is fetched from there and not
        // from the manager's two lists.
        for (const StoryChain& story : StoryChainController::Instance()->AllStoryChains())
            for (const StoryChain::ChainLink& link : story.StoryLinks()) all.push_back(link.quest.get());
        return all;
    }

    // Lays the text out in the current theme and counts the lines after wrapping. A changed font
    // or style can therefore fail these tests without a changed word.
    static size_t LinesIn(const std::string& text, const char* style, float width) {
        const Theme& theme = Engine::Current().interface.Look();
        return TextLayout(theme, theme.Text(style), RichText::Parse(text), {.width = width}).LineCount();
    }
    // As in widgets/QuestCard and panels/DialoguePanel.
    static void ExpectOnCard(const RuredQuest& quest) {
        const std::string text = quest.RequirementString();
        const std::vector<std::string> ids = quest.GetConditionalStrings();
        // A cat to find doesn't count as a thing, and neither does an id from which QuestFind
        // makes nothing.
        const bool showsThing = std::ranges::any_of(ids, [](const std::string& id) {
            const std::optional<QuestFind> find = QuestFind::Of(id);
            return find && !find->IsCat();
        });
        // Where no thing says what is wanted, a sign does, in the place of another find.
        const size_t finds = std::min<size_t>(2, ids.size() + !showsThing);
        // The sign needs a picture even where a thing is shown in its place.
        EXPECT_TRUE(Engine::Current().interface.Look().HasPicture(quest.Sign())) << quest.Sign();
        constexpr size_t mostLines = 4;
        // A brace betrays a placeholder that nobody filled, and a path betrays a term that stands
        // where its text should be.
        EXPECT_THAT(text, Not(AnyOf(HasSubstr("{"), HasSubstr("Quests/"), HasSubstr("StoryChains/")))) << text;
        // Pictures take 100 each from a width of 492. One thing leaves 392, and so does a quest
        // without conditions, for its sign. A cat alone counts as two, cat and sign, and leaves
        // 292. More than two never count.
        EXPECT_LE(LinesIn(text, "Wish", 492 - 100 * static_cast<float>(finds)), mostLines) << text;
    }
    static void ExpectInDialogue(const std::string& term) {
        const std::string text = Texts::Get(term);
        size_t letters = 0;
        // Counts letters, not bytes: in UTF-8 the bytes after the first of a letter begin with the
        // bits 10 and are passed over. "ü" is C3 BC and counts once.
        for (const char byte : text) letters += (byte & 0xC0) != 0x80;
        EXPECT_TRUE(Texts::Has(term)) << term;
        EXPECT_LE(letters, 100u) << text;
        EXPECT_THAT(text, Not(HasSubstr("{")));
        EXPECT_LE(LinesIn(text, "Dialogue", 650), 3u) << text;
    }
};

TEST_F(QuestContentTest, EachQuestReadsWellInEachBandAndLanguage) {
    for (const int level : {1, 2, 3, 5, 8, 12, 18, 26, 38, 55}) {
        Reach(level);
        for (const Language language : {Language::English, Language::German}) {
            Texts::SetLanguage(language);
            for (RuredQuestFactory* factory : AllFactories()) {
                // Written anew before each factory, so that they start from the same value,
                // whatever an earlier quest has left there.
                Manager().QuestBlackboard().WriteToBlackboard("LastQuestCat", "C1");
                // A factory may have nothing to ask at a level. That is no failure here; how much
                // there is to do is counted in a test of its own.
                if (const std::shared_ptr<RuredQuest> quest = factory->GenerateQuest()) ExpectOnCard(*quest);
            }
        }
    }
    // The language is set statically, so English is put back rather than leaving German to the
    // next test.
    Texts::SetLanguage(Language::English);
}

TEST_F(QuestContentTest, EverybodySaysThankYouAndStoriesAreWhole) {
    std::set<std::string> givers;
    for (const auto& factory : Manager().characterQuests) {
        const std::string thanks = "Quests/" + factory->QuestFactoryID() + "/Thanks";
        // Thanks that exist must fit, whoever gives the quest. That they exist is demanded only
        // further down, where the giver is a character.
        if (Texts::Has(thanks)) ExpectInDialogue(thanks);
        PlayerLevel::Instance()->Level() = 80;
        if (const auto quest = factory->GenerateQuest(); quest->QuestGiver().type == RuredQuest::GiverType::Character) {
            givers.insert(quest->QuestGiver().identifier);
            EXPECT_TRUE(Texts::Has(thanks)) << thanks;
        }
    }
    // A person passes by having asked for something above, or by having a cat.
    for (const CharacterItem& person : CharacterItem::All())
        EXPECT_TRUE(givers.contains(person.ID()) || !person.Cat().empty()) << person.ID() << " never asks";

    // A set, so a page that two stories give counts once and leaves the total at the end too
    // small.
    std::set<std::string> pages;
    int furniture = 0;
    for (const StoryChain& story : StoryChainController::Instance()->AllStoryChains()) {
        EXPECT_THAT(story.ChainLength(), testing::AllOf(testing::Ge(3), testing::Le(5))) << story.ID();
        for (const Language language : {Language::English, Language::German}) {
            Texts::SetLanguage(language);
            for (const StoryChain::ChainLink& link : story.StoryLinks()) {
                EXPECT_FALSE(link.dialogue.empty()) << link.quest->QuestFactoryID();
                for (const DialogueComponent& page : link.dialogue) ExpectInDialogue(page.term);
            }
            for (int stage = 0; stage < story.ChainLength(); ++stage)
                EXPECT_THAT(Texts::Get(story.GetBulletPointString(stage)),
                            Not(AnyOf(HasSubstr("{"), HasSubstr("StoryChains/"))));
            if (story.Reward().HasRewardDialogue()) ExpectInDialogue(story.Reward().RewardDialogueTerm());
        }
        const ShopFurnitureItem* piece = story.RewardFurniture();
        if (const std::string& page = story.Reward().scrapbook; !page.empty()) pages.insert(page);
        furniture += piece != nullptr;
        // A story has both a piece of furniture and words for it, or neither.
        EXPECT_EQ(story.Reward().HasRewardDialogue(), piece != nullptr) << story.ID();
        EXPECT_TRUE(!piece || (piece->IsFindable() && piece->StoryQuestFindable())) << story.ID();
    }
    Texts::SetLanguage(Language::English);
    EXPECT_EQ(pages.size(), Templates::File("catalogue/scrapbook").json.size()) << "or the scrapbook stays open";
    // Compares numbers, not names: a new piece that only stories give needs a story that gives it.
    EXPECT_EQ(furniture, std::ranges::count_if(ShopCatalogue::Furniture(), &ShopFurnitureItem::StoryQuestFindable));
}

TEST_F(QuestContentTest, ThereIsEnoughToDoAtEachLevelAndNothingIsDoneAtOnce) {
    PlayerLevel& player = *PlayerLevel::Instance();
    for (int level = 1; level <= player.MaxLevel(); ++level) {
        Reach(level);
        for (const auto* list : {&Manager().quickQuests, &Manager().characterQuests}) {
            int possible = 0;
            for (const auto& factory : *list) {
                // Quests of the introduction are left out, so they can't make a level look fuller
                // than it is.
                if (factory->QuestClass() == RuredQuest::QuestClasses::FTU || !factory->CanGenerateQuest()) continue;
                const std::shared_ptr<RuredQuest> quest = factory->GenerateQuest();
                possible += quest != nullptr;
                EXPECT_TRUE(!quest || !quest->IsComplete()) << factory->QuestFactoryID() << " at level " << level;
                EXPECT_TRUE(!quest || quest->CanBeSkipped()) << factory->QuestFactoryID();
            }
            // Six are wanted from either list by itself; ten quick quests don't make up for five
            // of characters.
            EXPECT_GE(possible, 6) << "at level " << level;
        }
    }
}

TEST_F(QuestContentTest, NoKindOfWishComesTwiceInARow) {
    WaitUntilIdle();
    Reach(12);
    *RuredQuestManager::silenced = false;
    std::string before;
    for (int i = 0; i < 30; ++i) {
        // Five minutes and two frames must be enough for place 0 to be filled again, or the
        // assertion below stops the test.
        Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(5));
        Frame(2);
        const RuredQuest* quest = Manager().GetQuest(0);
        ASSERT_TRUE(quest);
        // The exchange stores the new name and hands back the one before. In the first round that
        // is the empty string.
        EXPECT_NE(std::exchange(before, quest->QuestName()), quest->QuestName()) << quest->QuestFactoryID();
        Quests().RemoveQuest(0);
    }
}

TEST_F(QuestContentTest, DiveSaysIOfHimself) {
    PlayerKitties::Instance()->RemoveCatFromCollection("C1");
    Reach(5);
    for (const auto& factory : Manager().quickQuests) {
        const std::shared_ptr<RuredQuest> quest = factory->GenerateQuest();
        // Looks at the end of the term and not at the sentence, so the check doesn't depend on the
        // wording.
        if (quest && quest->AssignedCat() == PlayerKitties::DiveIdentifier)
            EXPECT_TRUE(quest->RequirementTerm().ends_with("/Myself")) << quest->RequirementString();
    }
}

TEST_F(QuestContentTest, PayFollowsTheLevels) {
    // Writes a tier as the price of skipping, a colon, and the rewards in their stored order, so a
    // mere change of order fails, too.
    const auto pay = [](const RuredQuestFactory& factory, int level) {
        const RuredQuest::RuredQuestTier& tier = *factory.GetTier(level);
        std::string text = std::to_string(tier.skipCost.amount) + ":";
        for (const Reward::QuestReward& reward : tier.reward.rewards)
            text += " " + std::to_string(reward.amount) + std::string(EnumName(reward.type));
        return text;
    };
    const auto named = [](const char* id) -> const RuredQuestFactory& {
        return *Manager().FindQuestFactory([&](auto& factory) { return factory.QuestFactoryID() == id; });
    };
    const RuredQuestFactory &quick = named("QuickCosySpot"), &wool = named("CharacterKnitting"),
                            &fence = named("CharacterFence");
    EXPECT_EQ(pay(quick, 1), "3: 55Coin 10XP");
    EXPECT_EQ(pay(quick, 20), "4: 740Coin 99XP");
    EXPECT_EQ(pay(quick, 80), "5: 2560Coin 909XP");
    EXPECT_EQ(pay(wool, 1), "8: 165Coin 20XP 1Hardware");
    // Three times the coins of the quick quest at the same level, 7680 against 2560. The knitting
    // at level 1 keeps the same ratio, 165 against 55.
    EXPECT_EQ(pay(fence, 80), "12: 7680Coin 1819XP 1Gem");
}

}  // namespace game
