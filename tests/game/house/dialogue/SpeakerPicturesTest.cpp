/*
 * Loads real sprites for a sample of three characters and checks which of them have a portrait and
 * a happy face.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/house/dialogue/CharacterPictures.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;
using Faces = DialogueComponent::Expressions;

// Each of them has a picture, and only cats make faces.
TEST(SpeakerPicturesTest, EverybodyIsPhotographed) {
    // A display is asked for explicitly, small and hidden, so no window appears during the test.
    Engine engine({.display = Display::Options{.width = 64, .height = 36, .hidden = true}});
    Templates::Make("managers/SpriteManager");
    engine.Frame(0.1);
    std::set<SpriteRef> pictures;
    for (const auto who : {DialogueCharacters::HelenaWinthrop, DialogueCharacters::Dive, DialogueCharacters::SantaPaws})
        for (const CharacterItem& person : CharacterItem::All()) {
            if (person.DialogueCharacter() != who) continue;
            const SpriteWrapper small = GetParameterWrapper(&person, asThumbnail);
            EXPECT_TRUE(small.Sprite()) << person.ID();
            const SpriteWrapper glad(DialoguePanel::GetCharacterExpressionPath(who, Faces::Happy));
            // The happy picture must exist exactly when the person has a cat id; for people the
            // path leads to an empty sprite.
            EXPECT_EQ(bool(glad.Sprite()), !person.Cat().empty()) << person.ID();
        }
    // Paths without a picture give an empty sprite, not a substitute, which the comparison above
    // relies on.
    EXPECT_FALSE(SpriteWrapper("DialogueCharacters/Expressions/Dive_Angry").Sprite());
    EXPECT_FALSE(SpriteWrapper("DialogueCharacters/Nobody").Sprite());
}

}  // namespace game
