#include "tests/game/house/FurniturePictures.h"

#include <iostream>

#include "engine/interface/Canvas.h"
#include "engine/paint/Png.h"
#include "game/cats/behaviour/CurrentState.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

constexpr int frameWidth = 200, frameHeight = 184, framesInRow = 8, visits = 2;
constexpr float away = 40;

// The player's house, without anything that lies over its picture.
struct PhotographedHouse : HouseFixture {
    PhotographedHouse()
        : HouseFixture({.display = Display::Options{
                            .width = frameWidth, .height = frameHeight, .hidden = true, .smoothEdges = true}}) {
        EnterHome();
        MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
        Furniture("R01").ClearRoom(true);
        // Both sides of the wall between the camera and who sits before a piece.
        Room("R01").Object().Find("SideWall")->SetActive(false);
        Room("R02").Object().Find("LeftWall")->SetActive(false);
        constexpr double untilDustHasSettled = 8;
        Wait(untilDustHasSettled);
        cat = Room("R01").RoomKitties()->KittiesInRoom().front();
    }
    void TestBody() override {}

    // A row for each visit. The second one is seen half a step later: where a cat does the same again, nothing is
    // missed.
    Bitmap Take(const std::string& itemId) {
        FurnitureItem& item = Place("R01", itemId, {-5, 0, -5});
        item.SetRenderersActive(true);
        Wait(0.5);  // until it has grown
        item.OpenFreeSide();
        Bitmap strip(framesInRow * frameWidth, visits * frameHeight);
        for (int visit = 0; visit < visits; ++visit) {
            cat->Play().InstantFurnitureInteraction(&item);
            Frame();
            const double step = SecondsOfMove() / framesInRow;
            Wait(step * (visit + 1) / (visits + 1));
            for (int frame = 0; frame < framesInRow; ++frame) {
                LookAt(item);
                CopyFrame(strip, engine.TakePicture(), frame * frameWidth, visit * frameHeight);
                if (frame + 1 < framesInRow) Wait(step);
            }
            cat->Play().PropAnimComplete(false);
            Wait(0.5);  // until what has moved is at rest
        }
        Furniture("R01").ClearRoom(true);
        Frame();
        return strip;
    }

    // How long the cat does what it has just begun.
    double SecondsOfMove() const {
        const AnimatorController::State* now = CurrentState(*cat->Animator());
        return now->clip->seconds / now->speed;
    }

    // From where the player sees the room, but nearer.
    static void LookAt(const FurnitureItem& item) {
        for (Canvas* canvas : Canvas::Outermost()) canvas->SetEnabled(false);
        Camera& camera = *Camera::Main();
        const Vector3 cat = item.AnimationOffsetAnchor().position;
        const Vector3 aim = glm::mix(item.Object().Position(), cat, 0.5f) + Vector3(0, 0.9f, 0);
        camera.Object().SetPosition(aim - camera.Object().Rotation() * Vector3(0, 0, away));
        const std::array<int, 2> size = item.Data()->Size();
        camera.fieldOfView = 3.9f + 0.75f * static_cast<float>(std::max(size[0], size[1]));
    }

    static void CopyFrame(Bitmap& strip, const Bitmap& frame, int left, int top) {
        for (int y = 0; y < frameHeight; ++y) std::copy_n(frame.At(0, y), frameWidth * 4, strip.At(left, top + y));
    }

    Ref<RuredController> cat;
};

}  // namespace

void DrawFurniturePictures(const std::filesystem::path& folder, const std::vector<std::string>& words) {
    std::filesystem::create_directories(folder);
    PhotographedHouse house;
    for (const ShopItem* item : ItemManager::Instance()->ShopItems()) {
        const auto begins = [&](const std::string& word) { return item->ItemId().starts_with(word); };
        if (words.empty() || std::any_of(words.begin(), words.end(), begins))
            WritePng(house.Take(item->ItemId()), folder / (item->ItemId() + ".png"));
    }
    std::cout << "The pictures are in " << folder.string() << '\n';
}

}  // namespace game
