#include "engine/draw/PictureAtlas.h"

#include <algorithm>
#include <cstring>

#include "engine/draw/AtlasPage.h"

namespace engine {

namespace {

constexpr int largest = 512;  // from here on a picture has a texture of its own

// The place of one picture, given back when nobody shows the picture any more.
struct Tenancy {
    std::shared_ptr<AtlasPage> page;
    AtlasPage::Place place;

    Tenancy(std::shared_ptr<AtlasPage> page, AtlasPage::Place place) : page(std::move(page)), place(place) {}
    Tenancy(const Tenancy&) = delete;
    ~Tenancy() { page->GiveBack(place); }
};

// The picture with its outermost pixels repeated once around it, so that no neighbour shines in when it is enlarged.
Bitmap WithBorder(const Bitmap& bitmap) {
    Bitmap result(bitmap.width + 2, bitmap.height + 2);
    for (int y = 0; y < result.height; y++) {
        int row = std::clamp(y - 1, 0, bitmap.height - 1);
        std::memcpy(result.At(0, y), bitmap.At(0, row), 4);
        std::memcpy(result.At(1, y), bitmap.At(0, row), size_t(bitmap.width) * 4);
        std::memcpy(result.At(result.width - 1, y), bitmap.At(bitmap.width - 1, row), 4);
    }
    return result;
}

}  // namespace

Picture PictureAtlas::Add(const Bitmap& bitmap) {
    if (bitmap.width > largest || bitmap.height > largest) {
        // It is shown as large as it is, and needs no smaller copies.
        const auto texture = std::make_shared<Texture>(bitmap.width, bitmap.height);
        texture->Update(0, 0, bitmap);
        return {texture};
    }
    if (bitmap.width == 0 || bitmap.height == 0) return {std::make_shared<Texture>(1, 1)};

    // Those that a large screen needed go when nothing is left in them; the first one stays.
    const auto isEmpty = [](const auto& page) { return page.use_count() == 1; };
    if (pages.size() > 1) pages.erase(std::remove_if(pages.begin() + 1, pages.end(), isEmpty), pages.end());

    int width = bitmap.width + 2, height = bitmap.height + 2;
    std::optional<AtlasPage::Place> place;
    auto page = std::find_if(pages.begin(), pages.end(), [&](auto& p) { return (place = p->Take(width, height)); });
    if (!place) {
        page = pages.insert(pages.end(), std::make_shared<AtlasPage>());
        place = (*page)->Take(width, height);
    }
    (*page)->texture.Update(place->x, place->y, WithBorder(bitmap));

    auto tenancy = std::make_shared<Tenancy>(*page, *place);
    constexpr float pixel = 1.f / AtlasPage::size;
    return {std::shared_ptr<const Texture>(tenancy, &tenancy->page->texture),
            {(place->x + 1) * pixel, (place->y + 1) * pixel, bitmap.width * pixel, bitmap.height * pixel}};
}

}  // namespace engine
