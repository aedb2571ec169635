/*
 * Plays the game as a player without a plan, by drawn chances. Stray does random deeds now and
 * then, while Indulge goes after what a passion likes; moods that change with the number of looks
 * decide between them. The deeds touch the game through its Input and let time pass with the two
 * functions given to the constructor, one for frames and one for leaving the game. The number
 * seeds the chances, so one more draw, or another order of draws, changes all that follows in a
 * game.
 */
#include "tests/journey/Wanderer.h"

#include "engine/Engine.h"
#include "engine/data/Format.h"
#include "engine/staging/ScreenPoints.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/journey/Passion.h"
#include "tests/journey/Reach.h"

namespace journey {

using namespace engine;
using namespace game;

namespace {

constexpr int dragSteps = 8;

// Who buys coins for real money would always have some.
std::vector<RuredButton*> PlayersButtons() {
    // The pointers hold for the moment only. Once frames are played, a button may be gone, so the
    // deeds take its path and place before they touch anything.
    std::vector<RuredButton*> buttons = ButtonsInReach();
    std::erase_if(buttons, [](const RuredButton* button) {
        return IsNoPlay(button->Object()) || button->Object().Path().find("/CoinPanel/") != std::string::npos;
    });
    return buttons;
}

// What the player sees of the house; none while it is closed.
RoomManager* RoomInSight() {
    const HouseController* house = HouseController::Instance();
    // The camera is checked here because SeenAt uses it without asking. It is called only after
    // this has found a room.
    return house && Camera::Main() ? house->CurrentRoom() : nullptr;
}

Vector2 SeenAt(const Vector3& place) {
    return Vector2(PointOnScreen(*Camera::Main(), place));
}

}  // namespace

// Of each tale and each passion, some games are played so.
static int PauseBeforeSecondTap(unsigned number) {
    // Without number / 12, only even numbers would be chosen; with it, 10, 19, 28 and 37 are.
    // Number 19 gives 19 + 1 = 20, and a pause of 2 + 19 % 9 = 3 frames. 0 means no second tap.
    // The pause is at least 2 because Tap has played two frames before TapAgain subtracts them.
    constexpr unsigned shortest = 2, longest = 10;
    return (number + number / 12) % 10 == 0 ? static_cast<int>(shortest + number % (longest - shortest + 1)) : 0;
}

Wanderer::Wanderer(unsigned number, Frames play, Leave leave)
    : chance(number), secondTapAfter(PauseBeforeSecondTap(number)), play(std::move(play)), leave(std::move(leave)) {}

std::string Wanderer::Stray() {
    // Counts also when nothing is done, since the mood follows from it.
    ++looks;
    if (Rests() || !Happens(1, patience)) return "";
    // One thing leads to another.
    std::string deeds = DoAnything();
    while (Happens(1, 2)) deeds += ", " + DoAnything();
    return deeds;
}

std::string Wanderer::DoAnything() {
    struct Deed {
        size_t weight;
        std::string (Wanderer::*play)();
    };
    static constexpr Deed deeds[] = {
        {8, &Wanderer::PressAnything}, {4, &Wanderer::PressTwo},       {4, &Wanderer::TapAnywhere},
        {2, &Wanderer::PressBack},     {2, &Wanderer::CarryCat},       {2, &Wanderer::HoldFurniture},
        {2, &Wanderer::Drag},          {2, &Wanderer::MoveTwoFingers}, {1, &Wanderer::AnswerCall}};
    size_t all = 0;
    for (const Deed& deed : deeds) all += deed.weight;
    // The weights add up to 27. If 13 is drawn, 8 and then 4 are taken off, and the 1 that is left
    // is below the next weight, so he taps anywhere.
    size_t drawn = Any(all);
    const Deed* deed = deeds;
    while (drawn >= deed->weight) drawn -= deed++->weight;
    const std::string done = (this->*deed->play)();
    // Sometimes he waits for what comes of it, and sometimes not.
    play(static_cast<int>(Any(20)));
    return done;
}

Wanderer::Moods Wanderer::Mood() const {
    constexpr int passionate = 90, calm = 40, resting = 20;
    // A round takes 150 looks: passion from 0 to 89, calm from 90 to 129, rest from 130 to 149,
    // and then passion again.
    const int now = looks % (passionate + calm + resting);
    return now < passionate ? Moods::Passion : now < passionate + calm ? Moods::Calm : Moods::Rest;
}

std::string Wanderer::Indulge() {
    if (!passion || Mood() != Moods::Passion) {
        // After a break, even something that had bored him is worth trying again.
        inARow = 0;
        return "";
    }
    const auto [liked, place] = ChooseLiked();
    // The first choice counts 0, so the same thing is tapped up to 11 times in a row. From the
    // twelfth on he leaves it, until he chooses something else or his mood changes.
    inARow = liked == last ? inARow + 1 : 0;
    last = liked;
    // Something that nothing comes of bores him.
    constexpr int often = 10;
    if (liked.empty() || inARow > often) return "";
    Tap({place});
    // The next piece can't be bought at once, and a screen takes a moment to open.
    play(15);
    return liked;
}

std::pair<std::string, Vector2> Wanderer::ChooseLiked() {
    const std::vector<RuredButton*> buttons = PlayersButtons();
    std::pair<std::string, Vector2> chosen;
    // The likes are in order of preference: the first one that has a place is usually taken. If he
    // looks further and finds nothing, the earlier choice stands.
    for (const std::string& liked : passion->likes) {
        std::vector<Vector2> places;
        for (const RuredButton* button : buttons)
            if (button->Object().Path().find(liked) != std::string::npos) places.push_back(MiddleOf(*button));
        // Only what has no button in reach is looked for in the house.
        if (places.empty()) places = PlacesInHouse(liked);
        if (places.empty()) continue;
        chosen = {liked, places[Any(places.size())]};
        // Sometimes he thinks of something else, too.
        if (!Happens(1, 4)) break;
    }
    // Still empty when none of the likes is in reach, which makes Indulge do nothing.
    return chosen;
}

void Wanderer::ComeBackLater() const {
    leave(TimeSpan::FromHours(1));
}

// --- What comes to his mind

std::string Wanderer::PressAnything() {
    const std::vector<RuredButton*> buttons = PlayersButtons();
    if (buttons.empty()) return TapAnywhere();
    const RuredButton& button = *buttons[Any(buttons.size())];
    const std::string name = button.Object().Path();
    Tap({MiddleOf(button)});
    return name;
}

std::string Wanderer::PressTwo() {
    const std::vector<RuredButton*> buttons = PlayersButtons();
    if (buttons.size() < 2) return TapAnywhere();
    // Adds at least 1 and at most one less than there are buttons, so it never comes back to the
    // first. With three buttons and one = 2, the other is 0 or 1.
    const size_t one = Any(buttons.size()), other = (one + 1 + Any(buttons.size() - 1)) % buttons.size();
    const std::string names = buttons[one]->Object().Path() + " and " + buttons[other]->Object().Path();
    Tap({MiddleOf(*buttons[one]), MiddleOf(*buttons[other])});
    return names;
}

std::string Wanderer::TapAnywhere() {
    const Vector2 place = AnyPlace();
    Tap({place});
    // The first tap may have changed what lies there.
    const bool twice = Happens(1, 3) && IsPlay(place);
    if (twice) Tap({place});
    return Format(twice ? "twice at {0:n0} {1:n0}" : "at {0:n0} {1:n0}", place.x, place.y);
}

std::string Wanderer::PressBack() {
    const std::vector<RuredButton*> buttons = PlayersButtons();
    if (buttons.empty() || Happens(1, 2)) {
        Engine::Current().input.PressBack();
        play(1);
        return "the back key";
    }
    // Together with a button.
    const RuredButton& button = *buttons[Any(buttons.size())];
    const std::string name = button.Object().Path();
    const Vector2 place = MiddleOf(button);
    Input& input = Engine::Current().input;
    input.Press(1, place);
    play(2);
    input.Lift(1, place);
    // No frame is played between lifting the finger and the key, so the game gets both at once.
    input.PressBack();
    play(1);
    return "the back key and " + name;
}

std::string Wanderer::CarryCat() {
    const RoomManager* room = RoomInSight();
    const std::vector<RuredController*> cats =
        room ? room->RoomKitties()->KittiesInRoom() : std::vector<RuredController*>();
    if (cats.empty()) return Drag();
    const RuredController& cat = *cats[Any(cats.size())];
    const Vector2 from = SeenAt(cat.RuredFollowTarget().Position());
    // The cat may be outside of the picture, or in a place that isn't for playing. Then any drag
    // will do.
    if (!IsOnScreen(from) || !IsPlay(from)) return Drag();
    Slide(from, AnyPlace());
    return "a cat was carried";
}

std::string Wanderer::HoldFurniture() {
    const RoomManager* room = RoomInSight();
    const std::vector<FurnitureItem*> pieces = room ? room->GetLoadedFurniture() : std::vector<FurnitureItem*>();
    if (pieces.empty()) return TapAnywhere();
    const FurnitureItem& piece = *pieces[Any(pieces.size())];
    const std::string name = piece.ItemId();
    const Vector2 place = SeenAt(piece.Object().Position());
    if (!IsOnScreen(place) || !IsPlay(place)) return TapAnywhere();
    constexpr int longPress = 45;
    Tap({place}, longPress);
    return name + " was held";
}

std::string Wanderer::Drag() {
    const Vector2 from = AnyPlace(), to = AnyPlace();
    Slide(from, to);
    return Format("dragged from {0:n0} {1:n0} to {2:n0} {3:n0}", from.x, from.y, to.x, to.y);
}

// A pinch, a turn, or both.
std::string Wanderer::MoveTwoFingers() {
    // Braces draw the places from left to right, so the same chances give the same movement.
    const Vector2 from[] = {AnyPlace(), AnyPlace()}, to[] = {AnyPlace(), AnyPlace()};
    Input& input = Engine::Current().input;
    for (const int i : {0, 1}) input.Press(i + 1, from[i]);
    play(1);
    for (int step = 1; step <= dragSteps; ++step) {
        // Step 4 of 8 is halfway, and step 8 is the goal itself, so the fingers are lifted where
        // they already lie.
        for (const int i : {0, 1}) input.Move(i + 1, glm::mix(from[i], to[i], static_cast<float>(step) / dragSteps));
        play(1);
    }
    for (const int i : {0, 1}) input.Lift(i + 1, to[i]);
    play(1);
    return "two fingers moved";
}

std::string Wanderer::AnswerCall() {
    const TimeSpan spans[] = {TimeSpan::FromMinutes(1), TimeSpan::FromHours(1), TimeSpan::FromDays(1)};
    const size_t which = Any(std::size(spans));
    leave(spans[which]);
    return std::string("away for ") + (which == 0 ? "a minute" : which == 1 ? "an hour" : "a day");
}

// --- His fingers

void Wanderer::Tap(const std::vector<Vector2>& places, int frames) {
    Input& input = Engine::Current().input;
    // All fingers come down before a frame is played, so two buttons are pressed at the same
    // moment. Fingers count from 1.
    for (size_t i = 0; i < places.size(); ++i) input.Press(static_cast<int64_t>(i) + 1, places[i]);
    play(frames);
    for (size_t i = 0; i < places.size(); ++i) input.Lift(static_cast<int64_t>(i) + 1, places[i]);
    play(2);
    // Two fingers, or a press of another length, get no second tap.
    if (places.size() == 1 && frames == shortTap) TapAgain(places[0]);
}

void Wanderer::TapAgain(Vector2 place) {
    if (secondTapAfter == 0) return;
    play(secondTapAfter - 2);  // so many have passed already
    // The first tap may have changed what lies there.
    if (!IsPlay(place)) return;
    Input& input = Engine::Current().input;
    input.Press(1, place);
    play(shortTap);
    input.Lift(1, place);
    play(2);
}

void Wanderer::Slide(Vector2 from, Vector2 to) {
    Input& input = Engine::Current().input;
    input.Press(1, from);
    // The finger lies still for two frames before it moves, so the game sees the press at its
    // starting point.
    play(2);
    for (int step = 1; step <= dragSteps; ++step) {
        input.Move(1, glm::mix(from, to, static_cast<float>(step) / dragSteps));
        play(1);
    }
    input.Lift(1, to);
    play(2);
}

Vector2 Wanderer::AnyPlace() {
    constexpr size_t fine = 1000;
    const float x = static_cast<float>(Any(fine)), y = static_cast<float>(Any(fine));
    // The draws stay below 1000, so the far edges are never hit. 250 on a screen 1280 wide is 320.
    const Vector2 place = Vector2(x, y) / static_cast<float>(fine) * Engine::Current().screen.Size();
    // Draws again until the place is one for playing, so there has to be such a place on the
    // screen.
    return IsPlay(place) ? place : AnyPlace();
}

}  // namespace journey
