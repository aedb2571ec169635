// Cats with a name of their own are known at once, and cost hardly more than others.

#include <set>

#include "engine/draw/model/Looks.h"
#include "engine/interface/Grid.h"
#include "engine/interface/Image.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/appearance/CatModels.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "tests/game/cats/CatsFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// Gathers the cats of both lists. The pointers belong to the catalogue, so nobody may delete them.
std::vector<const RuredItem*> NamedCats() {
    std::vector<const RuredItem*> cats;
    const CatCatalogue& catalogue = CatCatalogue::Get();
    for (const CatCatalogue::Cats* some : {&catalogue.kitties, &catalogue.adventureKitties})
        for (const auto& cat : *some) cats.push_back(cat.get());
    return cats;
}

// To be looked at side by side: could two of them be taken for each other?
const PanelPicture allCats("All cats", [] {
    // The images are children of the sheet, whose grid lays them out in cells of 110 by 125.
    SceneObject& screen = SceneObject::Create("Screen");
    screen.Add<Canvas>();
    SceneObject& sheet = SceneObject::Create("Sheet", &screen);
    sheet.Add<Grid>().SetCell({110, 125});
    for (const RuredItem* cat : NamedCats())
        SceneObject::Create("Cat", &sheet)
            .Add<Image>()
            .Show(SpriteWrapper(cat->Attributes()->GetSpriteResourcePath(inFull)).Sprite());
});

// Plain and patterned parts are separate lists of the mesh, so both have to be counted. The tests
// only compare one result with another.
size_t TrianglesOf(const Model& model, Distance distance) {
    const auto mesh = model.Mesh(distance);
    return mesh->triangles[ModelMesh::Plain].size() + mesh->triangles[ModelMesh::Patterned].size();
}

}  // namespace

// A set refuses what it already holds, so the message names the second cat that wears the same
// coat.
TEST(NamedCatsTest, EachHasACoatOfItsOwn) {
    std::set<std::string> coats;
    for (const RuredItem* cat : NamedCats())
        EXPECT_TRUE(coats.insert(cat->Attributes()->furId).second) << cat->Attributes()->Name();
}

// Measured against the common cat in grey. If that had 1000 triangles, a named cat could have 1300
// at Distance::cat and 1400 at Distance::house. The limits are factors, so they move along when
// the common model changes.
TEST(NamedCatsTest, TheyTakeHardlyLongerToDrawThanOthers) {
    const CatsRun run;
    Looks looks;
    const auto plain = looks.FindModel("cat", "grey");
    for (const RuredItem* cat : NamedCats()) {
        const auto look = CatModels::LookOf(*cat->Attributes());
        const auto model = looks.FindModel(look->model, look->coat);
        for (const auto& [distance, most] : {std::pair{Distance::cat, 1.3}, {Distance::house, 1.4}})
            EXPECT_LE(TrianglesOf(*model, distance), most * TrianglesOf(*plain, distance)) << cat->Attributes()->Name();
    }
}

}  // namespace game
