#pragma once
// Lets players see each screen for a moment longer than it is there, and for a moment before it is back: else the house
// would flash up between two of them. What screens do, and when, is left to the PanelManager.

#include "game/ui/panels/Afterimage.h"

namespace game {

class Afterimages : public engine::Component {
public:
    // The screen is switched on: for the first time, or since nothing covers it any more.
    void Appear(Panel& panel);
    // It will be switched off at once, for another one.
    void Cover(Panel& panel);
    // It is still on its way out, and its picture goes in its place.
    void Replace(Panel& panel);
    // It leaves the stack, where the next one will come back; none if that is the house.
    void Leave(Panel& panel, Panel* next);

    // Says of one that is about to hide: another screen follows at once.
    static void LetFollow(Panel& panel);
    // The same, but it closes as ever, as a curtain does. Only what waits below it stays away.
    static void KeepAwayBelow(Panel& panel);
    // Says of one that is about to hide: should a screen follow that the player hasn't seen yet, this part stays until
    // that has come. All else goes as ever.
    static void LeaveStanding(engine::SceneObject& part);

    // Says of a covered one: it isn't what the player has seen any more. Once it is back, it opens again.
    static void OpenAgain(const Panel& panel);

    // Whether its picture has taken its place already, since a screen comes next that the player hasn't seen yet.
    bool HasGivenWay(const Panel& panel) const { return gaveWay == &panel; }

    // Whether the player has seen it since it was shown.
    bool WasSeen(const Panel& panel) const;

    BOOST_DESCRIBE_CLASS(Afterimages, (), (), (), ())

private:
    struct Screen {
        engine::Ref<Panel> panel;
        uint64_t since = 0;  // the frame after which it was switched on
        bool wasSeen = false;
        std::optional<Afterimage::Look> look = {};  // when it was covered
    };

    Screen* Find(const Panel& panel);
    // None if the player hasn't seen it yet.
    Screen* FindSeen(const Panel& panel);
    void Forget(const Panel& panel);  // and all that have gone
    void ForgetOldLooks();
    void ShowLastLook(Panel& panel);
    // Until the next screen comes.
    void Keep(Panel& panel, const engine::SceneObject& part);
    // Lets players see what will be back once a screen has gone.
    void ShowBehind(Panel& panel, Panel& next);
    Afterimage* ImageOf(const Panel& panel) const;

    std::vector<Screen> screens;
    std::vector<engine::Ref<Afterimage>> images;  // the lowest first
    engine::Ref<Panel> followed, closesAlone, gaveWay;
    engine::Ref<engine::SceneObject> standing;
};

}  // namespace game
