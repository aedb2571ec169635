/*
 * Switches parts of a quest's display between a normal and a story look: SetTypeBelow passes the
 * type to the components below an object, and each applies its own picture or text style.
 */
#include "game/quests/list/QuestTypeSensitive.h"

namespace game {

REGISTER_COMPONENT(QuestTypeSprite)
REGISTER_COMPONENT(QuestTypeText)

void QuestTypeSensitive::SetTypeBelow(const engine::SceneObject& object, bool story) {
    for (QuestTypeSensitive* part : object.GetAllInChildren<QuestTypeSensitive>(true))
        part->SetType(story ? Type::Story : Type::Normal);
}

void QuestTypeSprite::SetType(Type type) {
    const auto& sprite = type == Type::Story ? storyQuest : normalQuest;
    if (auto* image = Object().Get<engine::Image>()) image->Show(sprite);
    // Without hideIfNull the object stays active even if this type has no picture.
    Object().SetActive(sprite || !hideIfNull);
}

void QuestTypeText::SetType(Type type) {
    if (auto* label = Object().Get<engine::Label>()) label->SetStyle(type == Type::Story ? storyQuest : normalQuest);
}

}  // namespace game
