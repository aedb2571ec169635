/*
 * Turns names of layers into numbers by their place in the list, which Names reads at first use,
 * and reads and writes layers and masks as names.
 */
#include "engine/physics/Layer.h"

#include <algorithm>
#include <stdexcept>

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "engine/data/ReadValue.h"

namespace engine {

// Fixed when compiling, so that masks can use them before any list is read. Names therefore
// insists on these two names at places 0 and 1.
constinit const Layer Layer::Default{uint8_t{0}}, Layer::IgnoreRaycast{uint8_t{1}};

namespace {

const std::vector<std::string>& Names() {
    static PerRun<std::vector<std::string>> names;
    if (!names->empty()) return *names;
    const ContentFile& file = Templates::File("layers");
    std::vector<std::string> read;
    ReadValue(file.json, read, Place(file));
    // Each layer is one bit of a uint32_t.
    if (read.size() > 32) Place(file).Fail(file.json, "there can be 32 layers at most");
    if (read.size() < 2 || read[0] != "Default" || read[1] != "Ignore Raycast")
        Place(file).Fail(file.json, "the first two must be \"Default\" and \"Ignore Raycast\"");
    // Kept only after all checks, so a faulty list isn't remembered.
    return *names = std::move(read);
}

// The variable is there so that the check is added at program start.
const bool layersKnown = ContentCheck::Add("layers", [] { Names(); });

}  // namespace

Layer::Layer(std::string_view name) {
    const auto found = std::ranges::find(Names(), name);
    if (found == Names().end()) throw std::out_of_range("There is no layer \"" + std::string(name) + "\"");
    number = static_cast<uint8_t>(found - Names().begin());
}

const std::string& Layer::Name() const {
    return Names()[number];
}

void ReadValue(const Json& json, Layer& out, const Place& place) {
    std::string name;
    ReadValue(json, name, place);
    // Checked before the constructor would throw, so that the failure names its place.
    if (!Contains(Names(), name)) place.Fail(json, "there is no layer \"" + name + "\"");
    out = Layer(name);
}

Json WriteValue(const Layer& value, JsonForm) {
    return value.Name();
}

void ReadValue(const Json& json, LayerMask& out, const Place& place) {
    std::vector<Layer> layers;
    ReadValue(json, layers, place);
    // A default mask already holds nearly all layers. From none, layers 0 and 2 give 1 | 4 = 5,
    // and an empty list stays none.
    out = LayerMask::None();
    for (Layer layer : layers) out = out.With(layer);
}

Json WriteValue(const LayerMask& value, JsonForm) {
    Json names = Json::array();
    // Goes by the listed names, so bits beyond them, which Others sets, aren't written.
    for (const std::string& name : Names())
        if (value.Has(Layer(name))) names.push_back(name);
    return names;
}

}  // namespace engine
