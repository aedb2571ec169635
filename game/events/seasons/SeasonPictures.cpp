// Takes the pictures with which the seasons begin: cats in costume among what belongs to the season.

#include <glm/gtc/matrix_transform.hpp>

#include "engine/content/ContentValue.h"
#include "engine/draw/stage/PutOn.h"
#include "engine/staging/Portrait.h"
#include "engine/staging/Theatre.h"
#include "game/ui/pictures/PictureFolders.h"

namespace game {

using namespace engine;

// Something that is in the picture. A hat sits on the cat that wears it.
struct SplashThing {
    // Only the model has to be given; an empty pose or hat is passed over in AddThing.
    std::string model, coat, pose, hat;
    Vector3 at{0}, turn{0};  // in metres, x to the right
    float scale = 1;
    static constexpr auto required = {"model"};
};
BOOST_DESCRIBE_STRUCT(SplashThing, (), (model, coat, pose, hat, at, turn, scale))

struct SplashLook {
    PortraitView view;
    std::vector<SplashThing> things;
};
BOOST_DESCRIBE_STRUCT(SplashLook, (), (view, things))

namespace {

void CheckModels(const std::map<std::string, SplashLook>& all, const ContentFile& file) {
    const Place top(file);
    for (const auto& [season, look] : all) {
        // The row is looked up by the season's name, so that a failure can point to its place in
        // the file.
        const Json& row = file.json[season];
        for (const SplashThing& thing : look.things) {
            Theatre::NeedModel(thing.model, thing.coat, row, top.Field(season));
            // Checked without a coat, as AddThing looks hats up without one.
            if (!thing.hat.empty()) Theatre::NeedModel(thing.hat, "", row, top.Field(season));
        }
    }
}
const ContentValue<std::map<std::string, SplashLook>> splashes("catalogue/season-pictures", CheckModels);

void AddThing(std::vector<Figure>& to, const Looks& all, const SplashThing& thing) {
    Figure figure;
    figure.model = Engine::Current().theatre->looks.FindModel(thing.model, thing.coat);
    // Read from right to left: scaled first, then turned, then moved. So scale and turn act around
    // the thing's own origin and leave its place alone: at 2 metres, a thing of scale 3 still
    // stands at 2, not at 6.
    figure.place = glm::translate(Matrix(1), ToWorld(thing.at)) * glm::mat4_cast(ToWorldTurn(thing.turn)) *
                   glm::scale(Matrix(1), Vector3(thing.scale));
    // Has to come before PutOn, which gets the figure with its joints to seat the hat on.
    if (!thing.pose.empty()) figure.joints = figure.model->Joints()->Place(all.FindPose(thing.pose));
    to.push_back(figure);
    if (thing.hat.empty()) return;
    Figure hat;
    hat.model = Engine::Current().theatre->looks.FindModel(thing.hat);
    PutOn(hat, figure, "Head_M");
    to.push_back(hat);
}

// Gives the folder a way to take a picture by its name when asked. A name that isn't in the
// catalogue gives no picture instead of failing. There has to be a theatre by then.
const bool splashesKnown = PictureFolders::AddPhotographer(
    "SpecialEvents/SplashIntroImages/", [](const std::string& name) -> std::optional<Bitmap> {
        const auto found = splashes->find(name);
        if (found == splashes->end()) return std::nullopt;
        Theatre& theatre = *Engine::Current().theatre;
        std::vector<Figure> figures;
        for (const SplashThing& thing : found->second.things) AddThing(figures, theatre.looks, thing);
        return TakePortrait(theatre, figures, found->second.view);
    });

}  // namespace

}  // namespace game
