/*
 * Merges the JSON files of a folder into one set of maps, and makes models from them on request.
 * The constructor then moves colours, mixes and finishes into materials that the models share, and
 * builds the skeletons. FindModel first looks among the models made before; otherwise Gather
 * collects the parts of the look and of those it uses, and coat, materials and skeleton join them
 * in a recipe.
 */
#include "engine/draw/model/Looks.h"

#include <boost/algorithm/string/join.hpp>
#include <filesystem>

#include "engine/content/EarlierFile.h"
#include "engine/core/Contains.h"
#include "engine/draw/model/Composition.h"

namespace engine {

namespace {

template <class T>
const T& FindIn(const std::map<std::string, T>& all, const std::string& name, const char* kind) {
    auto found = all.find(name);
    if (found == all.end())
        throw ContentError("There is no " + std::string(kind) + " \"" + name + "\" in content/looks.");
    return found->second;
}

// The coat below a layer of dust.
Coat Faded(Coat coat, const Color& dust) {
    constexpr float layer = 0.35f;
    // The coat came by value, so the one it was copied from keeps its fresh colours.
    for (auto& [name, color] : coat.colors) color = Mix(color, dust, layer);
    for (auto& [part, patterns] : coat.patterns) {
        for (PatternLook& pattern : patterns) {
            std::string& name = pattern.ColorName();
            if (auto color = Color::FromHex(name)) name = Mix(*color, dust, layer).ToHex();
        }
    }
    return coat;
}

}  // namespace

Looks::Looks(const std::string& folder) : poses(folder) {
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() != ".json" || entry.path().filename() == Poses::file) continue;
        const std::shared_ptr<const ContentFile> read = OpenContentFile(entry.path().string());
        const ContentFile& text = *read;
        File file;
        // The light passes through the files in turn, each beginning with what those before it
        // left. From a fresh File, one that says nothing of light would hand on the defaults.
        file.light = all.light;
        ReadValue(text.json, file, Place(text));
        auto take = [&](auto& from, auto& to) {
            // This moves only names that are new; what stays behind is there twice.
            to.merge(from);
            if (!from.empty())
                Place(text).Fail(text.json, "\"" + from.begin()->first + "\" stands in another file too");
        };
        take(file.models, all.models);
        take(file.coats, all.coats);
        take(file.colors, all.colors);
        take(file.mixes, all.mixes);
        take(file.skeletons, all.skeletons);
        take(file.finishes, all.finishes);
        all.light = file.light;
    }
    // The three maps are moved out of `all`, so from here on they must be sought in the materials.
    materials = std::make_shared<Model::Materials>(
        Model::Materials{{std::move(all.colors), std::move(all.mixes)}, std::move(all.finishes)});
    for (const auto& [name, joints] : all.skeletons) skeletons[name] = std::make_shared<Skeleton>(joints);
}

std::shared_ptr<const Model> Looks::FindModel(const std::string& name, const std::string& coat, const Vector3& size) {
    // The size counts with six decimals: "cat" without a coat at size 1 gives
    // "cat//1.000000/1.000000/1.000000". Asking for a model's own coat by name makes another key
    // than asking for none.
    std::string key = name + "/" + coat;
    for (int axis = 0; axis < 3; axis++) key += "/" + std::to_string(size[axis]);
    if (const auto known = made.find(key); known != made.end())
        if (auto model = known->second.lock()) return model;
    // Without this, the map would keep an entry for every size ever asked for.
    std::erase_if(made, [](const auto& entry) { return entry.second.expired(); });
    std::shared_ptr<const Model> model;
    try {
        ModelLook look = Gather(name, size);
        std::shared_ptr<const Skeleton> skeleton;
        if (!look.skeleton.empty()) skeleton = FindIn(skeletons, look.skeleton, "skeleton");
        // Has to be copied before the look is moved into the recipe.
        const std::string worn = coat.empty() ? look.coat : coat;
        model = std::make_shared<Model>(Model::Recipe{std::move(look), worn.empty() ? Coat{} : FindCoat(worn), size,
                                                      materials, std::move(skeleton)});
    } catch (const ContentError& error) {
        throw ContentError("The model \"" + name + "\" cannot be made: " + error.what());
    }
    // Reached only on success, so a model that failed is tried again next time.
    made[key] = model;
    return model;
}

// Checks names only, not the models that these use or their skeletons, so FindModel may still
// throw.
bool Looks::HasModel(const std::string& name, const std::string& coat) const {
    // Without a coat, a model wears its own.
    return (coat.empty() || all.coats.contains(coat)) &&
           std::ranges::all_of(JoinedNames(name),
                               [this](const std::string& part) { return all.models.contains(part); });
}

// The users come by value, so each branch has its own chain: a model may be used twice side by
// side, but not on the way to itself. The name is added before the throw, to show both ends of the
// circle: "a > b > a".
ModelLook Looks::Gather(const std::string& name, const Vector3& size, std::vector<std::string> users) const {
    const bool usesItself = Contains(users, name);
    users.push_back(name);
    if (usesItself) throw ContentError("it uses itself: " + boost::join(users, " > "));
    const std::vector<std::string> joined = JoinedNames(name);
    ModelLook look = FindIn(all.models, joined.front(), "model");
    // Has to come before the used models are added: their parts got points from their own model,
    // in their own Gather.
    for (PartLook& part : look.parts)
        if (NeedsPoints(part.shape) && part.points.empty()) part.points = look.points;
    // Further names become plain uses of the first, whose skeleton and coat stay those of the
    // whole.
    for (size_t i = 1; i < joined.size(); ++i) look.uses.emplace_back().model = joined[i];
    // AddUsedModel may add parts to the look but must leave its uses alone, as this loop is
    // walking over them.
    for (const UsedModel& use : look.uses) AddUsedModel(look, use, Gather(use.model, size, users), size);
    return look;
}

Coat Looks::FindCoat(const std::string& name) const {
    constexpr std::string_view faded = "faded ";
    if (!name.starts_with(faded)) return FindIn(all.coats, name, "coat");
    // Takes off one "faded " at a time, so "faded faded R01" gets two layers of dust.
    return Faded(FindCoat(name.substr(faded.size())), materials->palette.Find("dust"));
}

std::vector<std::string> Looks::ModelNames() const {
    std::vector<std::string> names;
    for (const auto& [name, look] : all.models) names.push_back(name);
    return names;
}

}  // namespace engine
