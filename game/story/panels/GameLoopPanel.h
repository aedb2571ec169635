#pragma once
// Shows in a round of pictures how one part of the game leads to the next. Any tap closes it, and the story goes on.

#include "engine/content/ContentValue.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class GameLoopPanel : public Panel {
public:
    enum class GameLoop { Explore, Quest, Variety, Adventure, Main };
    BOOST_DESCRIBE_NESTED_ENUM(GameLoop, Explore, Quest, Variety, Adventure, Main)

    // A picture, and the words of the same name below it.
    struct GameLoopItem {
        std::string imageName;
        std::string Description() const;
        BOOST_DESCRIBE_CLASS(GameLoopItem, (), (imageName), (), ())
    };
    // What one of the diagrams shows, in the order of the panel's places.
    struct GameLoopEvent {
        GameLoop gameLoopType{};
        std::vector<GameLoopItem> gameLoopEvents;
        static std::string GetGameLoopEventResourcePath(const std::string& imageName) {
            return "GameLoop/" + imageName;
        }
        BOOST_DESCRIBE_CLASS(GameLoopEvent, (), (gameLoopType, gameLoopEvents), (), ())
    };

    void ShowWithGameLoop(GameLoop loop);
    // None for one that nobody has described.
    static const GameLoopEvent* GetGameLoopEvent(GameLoop gameLoopType);

    void OnTap();
    void OnShow() override;
    void OnHide() override;

protected:
    std::vector<engine::Ref<ManagedImage>> images;
    std::vector<engine::Ref<engine::Label>> descriptions;
    BOOST_DESCRIBE_CLASS(GameLoopPanel, (Panel), (OnTap), (images, descriptions), (gameLoop))

private:
    GameLoop gameLoop = GameLoop::Main;
};

}  // namespace game
