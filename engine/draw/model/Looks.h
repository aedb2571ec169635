#pragma once
// Everything that content/looks holds, by name: models, coats, skeletons, poses and the light.
// Models of one skeleton can be joined: "cat body + cat head". What the later one says wins.

#include <map>
#include <memory>
#include <string>

#include "engine/draw/model/Light.h"
#include "engine/draw/model/Model.h"
#include "engine/draw/model/Poses.h"

namespace engine {

class Looks {
public:
    // Reads all files of the folder. Throws ContentError for any fault in them.
    explicit Looks(const std::string& folder = "content/looks");

    // A model in a coat; the same one to everybody who asks for it while somebody holds it. The size is that of walls
    // and floors, in metres. Throws ContentError for a name that no look has, as all that follow do.
    std::shared_ptr<const Model> FindModel(const std::string& name, const std::string& coat = "",
                                           const Vector3& size = Vector3(1));
    // Whether there are all that this name joins, and the coat.
    bool HasModel(const std::string& name, const std::string& coat) const;
    // Every coat can be had "faded", too, as in rooms where nobody has been for long: "faded R01".
    Coat FindCoat(const std::string& name) const;
    const Pose& FindPose(const std::string& name) const { return poses.Find(name); }

    const Light& HouseLight() const { return all.light; }

    // The names of all models.
    std::vector<std::string> ModelNames() const;

private:
    // What one file may hold, and all of them together.
    struct File {
        std::map<std::string, ModelLook> models;
        std::map<std::string, Coat> coats;
        std::map<std::string, std::string> colors;
        std::map<std::string, ColorMix> mixes;
        std::map<std::string, std::vector<JointLook>> skeletons;
        std::map<std::string, Finish> finishes;
        Light light;
        BOOST_DESCRIBE_CLASS(File, (), (models, coats, colors, mixes, skeletons, finishes, light), (), ())
    };

    // With the parts of all models that it uses; `users` are those on the way to it.
    ModelLook Gather(const std::string& name, const Vector3& size, std::vector<std::string> users = {}) const;

    File all;  // but for its materials
    std::shared_ptr<const Model::Materials> materials;
    Poses poses;
    std::map<std::string, std::shared_ptr<const Skeleton>> skeletons;
    std::map<std::string, std::weak_ptr<const Model>> made;
};

}  // namespace engine
