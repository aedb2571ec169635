/*
 * Brings light, colours, garden things and wall hangings of the house in line with the current
 * event. Update runs each frame and acts when the event changes or rooms get renovated: TakeOff
 * undoes the last look, then PutOn applies the new one to grounds, roof, rooms and gardens. What
 * was switched off or hung up is kept in hidden and hanging, so that TakeOff can reverse it; shown
 * tells whether there is anything to reverse.
 */
#include "game/events/seasons/SeasonDress.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Theatre.h"
#include "game/app/util/StepList.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/house/HouseController.h"
#include "game/house/HouseSteps.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SeasonDress)

namespace {

// Before the player sees anything of the house.
const bool decorationsJoined = StepList<HouseLoad>::Join(HouseLoad::Decorations, [] {
    *MasterCamera::canShowHouseDecorations = SpecialEventManager::CanShowHouseDecorations;
    if (SeasonDress* dress = World::Current().Find<SeasonDress>()) dress->Update();
});

void Recolor(const SceneObject& object, const Colors& colors) {
    for (ModelView* view : object.GetAllInChildren<ModelView>(true)) view->Wear(colors);
}

const std::vector<std::string> wallParts = {"BackWall", "SideWall", "LeftWall"};

}  // namespace

// The light may still be that of the house before.
void SeasonDress::OnCreated() {
    Light({});
}

void SeasonDress::Update() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    // Left before shown is set, so a later frame tries again once there is a house.
    if (!HouseController::Instance()) return;
    const SpecialEventTheme* theme = SpecialEventManager::GetTheme(event);
    if (event == shown) {
        // While the event stays the same, the gardens alone depend on what is renovated, as paving
        // is decided there. A changed count is enough to colour them anew.
        if (theme && renovated != HouseController::Instance()->RoomsRenovated().size()) DressGardens(theme->House());
        return;
    }
    // Must come before shown changes: TakeOff does nothing when no event was shown.
    TakeOff();
    shown = event;
    ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
    if (theme) PutOn(theme->House());
}

void SeasonDress::PutOn(const SeasonLook& look) {
    Light(look);
    DressGrounds(*grounds, look);
    if (const SceneObject* roof = HouseController::Instance()->Roof()) DressRoof(*roof, look);
    for (const RoomManager* room : HouseController::Instance()->AllRooms()) DressRoom(*room, look);
    DressGardens(look);
}

void SeasonDress::TakeOff() {
    if (!shown) return;
    // An empty look stands for the house without a season: it hides and hangs nothing, so both
    // lists stay empty after PutOn.
    const SeasonLook usual;
    for (SceneObject* thing : Present(hidden)) thing->SetActive(true);
    for (SceneObject* thing : Present(hanging)) thing->Destroy();
    hidden.clear();
    hanging.clear();
    PutOn(usual);
}

void SeasonDress::Light(const SeasonLook& look) const {
    Theatre* theatre = Engine::Current().theatre.get();
    if (!theatre) return;
    theatre->stage.light = look.LightFrom(theatre->looks.HouseLight());
    theatre->stage.background = look.behindAll.value_or(Stage().background);
}

// Goes by the event that Update last showed. What is hidden and hung here joins the same lists, so
// TakeOff reaches it, too.
void SeasonDress::DressGuestRoom(const RoomManager& room, const SceneObject& garden) {
    const SpecialEventTheme* theme = SpecialEventManager::GetTheme(shown);
    if (!theme) return;
    DressGrounds(garden, theme->House());
    DressRoom(room, theme->House());
}

void SeasonDress::DressGrounds(const SceneObject& garden, const SeasonLook& look) {
    Recolor(garden, look.grounds);
    for (SceneObject* thing : garden.Children()) {
        const bool makesRoom = std::ranges::any_of(
            look.hidden, [&](const std::string& beginning) { return thing->name.starts_with(beginning); });
        // What was off already isn't listed, or TakeOff would switch on things that were off
        // before the season.
        if (!makesRoom || !thing->ActiveSelf()) continue;
        thing->SetActive(false);
        hidden.emplace_back(thing);
    }
}

// Flowers grow at its windows, too. Its walls stay as they are.
void SeasonDress::DressRoof(const SceneObject& roof, const SeasonLook& look) {
    Colors colors = look.grounds;
    // The insert below keeps what is there, so grounds win over walls for a shared name. This one
    // is taken out first and so can come from walls alone.
    colors.erase("house base");
    colors.insert(look.walls.begin(), look.walls.end());
    Recolor(roof, colors);
}

void SeasonDress::DressRoom(const RoomManager& room, const SeasonLook& look) {
    if (room.IsOutsideRoom()) return;
    // Through the windows, the garden is seen.
    Colors walls = look.walls;
    if (const auto grass = look.grounds.find("grass"); grass != look.grounds.end()) walls.insert(*grass);
    for (const std::string& part : wallParts) Recolor(*room.Object().Find(part), walls);
    Hang(*room.Object().Find("BackWall"), look.hanging, look.backWall, room.RoomSize().x);
    Hang(*room.Object().Find("SideWall"), look.hanging, look.sideWall, room.RoomSize().y);
}

// A meadow that has become a terrace no longer has the colour of grass.
void SeasonDress::DressGardens(const SeasonLook& look) {
    renovated = HouseController::Instance()->RoomsRenovated().size();
    Colors lawn = look.grounds;
    // Lawns get their floor in the colour of grass, even where the look names another for "floor".
    if (const auto grass = lawn.find("grass"); grass != lawn.end()) lawn["floor"] = grass->second;
    for (const RoomManager* room : HouseController::Instance()->AllRooms()) {
        if (!room->IsOutsideRoom()) continue;
        // Until it is renovated, a listed garden still counts as a lawn.
        const bool isPaved = room->IsRenovated() && Contains(pavedGardens, room->RoomNumber());
        for (const char* part : {"Floor", "Rubble", "Things"})
            if (const SceneObject* object = room->Object().Find(part))
                Recolor(*object, isPaved ? look.grounds : lawn);
    }
}

void SeasonDress::Hang(SceneObject& wall, const std::string& thingName, const std::string& model, float width) {
    if (model.empty()) return;
    constexpr float metre = 3;
    // A wall 10 wide gives 10 / 3 = 3.33, rounded to 3: the model with " 3" is taken and stretched
    // by 3.33 / 3 = 1.11 to fill the wall.
    const float metres = std::round(width / metre);
    SceneObject& thing = Templates::Make(thingName, &wall);
    thing.SetLocalScale({width / metre / metres, 1, 1});
    thing.Get<ModelView>()->Show(
        {.model = Format("{0} {1}", model, static_cast<int>(metres)), .coat = {}, .colors = {}});
    hanging.emplace_back(&thing);
}

}  // namespace game
