#include "tests/game/house/FurniturePictures.h"

#include <iostream>

#include "engine/interface/Canvas.h"
#include "engine/paint/Png.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

constexpr int frameWidth = 400, frameHeight = 360, columns = 4, rows = 3;
constexpr int down = 30;
constexpr float aside = 25, besideBoth = 65;  // degrees: before the piece, and where it and who sits before it are seen
constexpr float away = 40, secondsOfPlay = 2.5f;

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

    Bitmap Take(const std::string& itemId) {
        const Vector3 middle(-5, 0, -5);
        FurnitureItem& item = Place("R01", itemId, middle);
        item.SetRenderersActive(true);
        Wait(0.5);  // until it has grown
        cat->Play().InstantFurnitureInteraction(&item);
        Wait(secondsOfPlay);
        for (Canvas* canvas : Canvas::Outermost()) canvas->SetEnabled(false);
        Camera& camera = *Camera::Main();
        const std::array<int, 2> size = item.Data()->Size();
        const Vector3 aim = glm::mix(item.Object().Position(), cat->Object().Position(), 0.4f) + Vector3(0, 0.7f, 0);
        const bool before = item.EntryPosition().position == item.AnimationOffsetAnchor().position;
        camera.Object().SetRotation(FromEuler({down, 180 - (before ? besideBoth : aside), 0}));
        camera.Object().SetPosition(aim - camera.Object().Rotation() * Vector3(0, 0, away));
        camera.fieldOfView = 4.5f + 1.2f * static_cast<float>(std::max(size[0], size[1]));
        Bitmap picture = engine.TakePicture();
        cat->Play().PropAnimComplete(false);
        Furniture("R01").ClearRoom(true);
        Frame();
        return picture;
    }

    Ref<RuredController> cat;
};

void CopyFrame(Bitmap& sheet, const Bitmap& frame, int place) {
    const int left = place % columns * frameWidth, top = place / columns * frameHeight;
    for (int y = 0; y < frameHeight; ++y) std::copy_n(frame.At(0, y), frameWidth * 4, sheet.At(left, top + y));
}

}  // namespace

void DrawFurniturePictures(const std::filesystem::path& folder, const std::vector<std::string>& words) {
    std::filesystem::create_directories(folder);
    PhotographedHouse house;
    std::vector<std::string> ids;
    for (const ShopItem* item : ItemManager::Instance()->ShopItems()) {
        const auto begins = [&](const std::string& word) { return item->ItemId().starts_with(word); };
        if (words.empty() || std::any_of(words.begin(), words.end(), begins)) ids.push_back(item->ItemId());
    }
    constexpr size_t onSheet = columns * rows;
    for (size_t first = 0; first < ids.size(); first += onSheet) {
        Bitmap sheet(columns * frameWidth, rows * frameHeight);
        const size_t end = std::min(ids.size(), first + onSheet);
        for (size_t i = first; i < end; ++i) CopyFrame(sheet, house.Take(ids[i]), static_cast<int>(i - first));
        WritePng(sheet, folder / (ids[first] + ".png"));
    }
    std::cout << "The pictures are in " << folder.string() << '\n';
}

}  // namespace game
