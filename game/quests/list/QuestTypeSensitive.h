#pragma once
// Parts of a quest's cell or card that look otherwise while a story is told.

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

namespace game {

class QuestTypeSensitive : public engine::Component {
public:
    enum class Type { Normal, Story };
    virtual void SetType(Type type) = 0;

    // Tells all of them that stand below an object.
    static void SetTypeBelow(const engine::SceneObject& object, bool story);
};

// A picture that changes; hidden where it has none.
class QuestTypeSprite : public QuestTypeSensitive {
public:
    void SetType(Type type) override;

protected:
    std::shared_ptr<const engine::Sprite> normalQuest, storyQuest;
    bool hideIfNull = true;

    BOOST_DESCRIBE_CLASS(QuestTypeSprite, (), (), (normalQuest, storyQuest, hideIfNull), ())
};

// A text in other letters.
class QuestTypeText : public QuestTypeSensitive {
public:
    void SetType(Type type) override;

protected:
    std::string normalQuest = "Body", storyQuest = "Body";  // styles of the theme

    BOOST_DESCRIBE_CLASS(QuestTypeText, (), (), (normalQuest, storyQuest), ())
};

}  // namespace game
