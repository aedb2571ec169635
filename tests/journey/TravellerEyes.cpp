// What a traveller finds and sees in the game.

#include <iostream>

#include <boost/algorithm/string/erase.hpp>
#include <boost/algorithm/string/join.hpp>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/interface/Clip.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "engine/paint/Png.h"
#include "engine/physics/Physics.h"
#include "engine/sound/SoundSource.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/journey/Follower.h"
#include "tests/journey/HouseOrder.h"
#include "tests/journey/Reach.h"
#include "tests/journey/Traveller.h"

namespace journey {

using namespace engine;

namespace {

// A float goes through Json rather than std::to_string, so 0.5 reads as "0.5" and not as
// "0.500000".
std::string Shown(const PreferenceStore::Value& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<int>(&value)) return std::to_string(*number);
    return Json(std::get<float>(value)).dump();
}

// A string comes without the quotation marks that dump() would put around it, so that it can be
// compared with the bare words of a step. Anything else is shown as JSON.
std::string Shown(const Json& value) {
    return value.is_string() ? value.get<std::string>() : value.dump();
}

// What was a value may have become a method, which begins with a capital letter.
bool IsNamed(const TypeGetter& getter, std::string name) {
    // Only the first letter is raised, so "size" finds the getter "Size". The check matters
    // because front() of an empty string is undefined.
    if (!name.empty()) name.front() = static_cast<char>(std::toupper(name.front()));
    return getter.name == name;
}

// With endless width, no line has to be wrapped to fit, so the text doesn't depend on how wide its
// label is.
std::string TextOf(const Label& label) {
    return label.Layout(std::numeric_limits<float>::infinity()).Text();
}

// Journeys are written as players read: nobody sees where a long name could be parted.
bool Says(const std::string& text, const std::string& wanted) {
    // The plain comparison comes first, so a text that is written with its soft hyphens matches,
    // too. They are taken out of the found text only.
    return text == wanted || boost::erase_all_copy(text, "\u00AD") == wanted;
}

// ">5" stands for any greater number.
bool IsWanted(const std::string& found, const std::string& wanted) {
    // "12" passes for ">5", and "5" does not. atof makes 0 of a text that is no number, so such a
    // text would pass for ">-1".
    return wanted.starts_with('>') ? std::atof(found.c_str()) > std::atof(wanted.c_str() + 1) : Says(found, wanted);
}

std::string Quoted(const std::string& name) {
    return "\"" + name + "\"";
}

// The name alone isn't enough, since other objects may be called so. It has to belong to a room.
bool IsFloor(const SceneObject& object) {
    return (object.name == "Floor" || object.name == "Area") && object.GetInParents<game::RoomManager>();
}

// Whoever taps the floor of a room doesn't mean the cat that walks there.
Vector2 BesideCats(Vector2 place) {
    const game::MasterCamera* camera = game::MasterCamera::Instance();
    if (!camera || camera->CurrentCamType() != game::CameraNode::CameraNodeTypes::Room) return place;
    constexpr float finger = 0.5f, length = 1000;
    // The place itself is tried first, then 90 to either side of it, then 180. With a cat in the
    // middle and another one 90 to the right, the place 90 to the left is taken.
    for (const float aside : {0.f, 90.f, -90.f, 180.f, -180.f}) {
        const Vector2 beside = place + Vector2(aside, 0);
        const Ray ray = RayThrough(*Camera::Main(), beside);
        if (Physics::SphereCastAll(ray, finger, length, game::Utils::LayerMasks::Rured).empty()) return beside;
    }
    // With something at all five places, the first one has to do, and the cat may get the tap.
    return place;
}

// Half as wide and high; each pixel is the mean of four.
Bitmap Halved(const Bitmap& picture) {
    // The division drops an odd last column or row: a picture 5 wide becomes 2 wide.
    Bitmap half(picture.width / 2, picture.height / 2);
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x)
            for (int part = 0; part < 4; ++part) {
                // Each pixel is four bytes, so index 4 is the same part of the pixel to the right.
                const uint8_t *above = picture.At(2 * x, 2 * y) + part, *below = picture.At(2 * x, 2 * y + 1) + part;
                // The 2 rounds to the nearest value instead of down: 1, 2, 2 and 2 give 9 / 4 = 2.
                // The sum is an int, so four bytes of 255 don't overflow.
                half.At(x, y)[part] = static_cast<uint8_t>((above[0] + above[4] + below[0] + below[4] + 2) / 4);
            }
    return half;
}

// Scrolls as far as it takes to have a cell in the middle of its list's window.
void ScrollTo(ScrollView& view, Box& cell) {
    // The window is the object right above the content. Both that parent and its Box have to
    // exist.
    Box& window = *view.Content()->Object().Parent()->Get<Box>();
    const auto onScreen = [](Box& box) {
        // The difference of two opposite corners is the size on the screen. It is negative where
        // an axis is mirrored, which is why the absolute value is taken below.
        return Vector2(box.ToScreen() * Vector3(box.Size(), 1) - box.ToScreen() * Vector3(0, 0, 1));
    };
    // How much longer the content is than its window. Where this isn't above 0, everything fits,
    // and the checks below skip both the scrolling and the division.
    const Vector2 hidden = glm::abs(onScreen(*view.Content())) - glm::abs(onScreen(window));
    const Vector2 off = *MiddleOf(cell.Object()) - *MiddleOf(window.Object());
    // A position runs from 0 to 1 over the hidden part. With content 1000 high in a window of 400,
    // 600 are hidden, so a cell that is off by 150 moves the position by 0.25. Cells near an end
    // can't get to the middle; there the clamp stops.
    if (view.Vertical() && hidden.y > 0)
        view.SetVerticalPosition(std::clamp(view.VerticalPosition() + off.y / hidden.y, 0.f, 1.f));
    if (view.Horizontal() && hidden.x > 0)
        view.SetHorizontalPosition(std::clamp(view.HorizontalPosition() + off.x / hidden.x, 0.f, 1.f));
}

// Goes down below objects that are switched off as well, so that the tree also shows what Find
// would refuse.
void PrintTree(const SceneObject& object, int depth) {
    std::cout << std::string(depth * 2, ' ') << object.name << (object.ActiveSelf() ? "" : " (off)");
    for (const auto& component : object.Components()) std::cout << ' ' << component->Type().name;
    std::cout << '\n';
    for (const SceneObject* child : object.Children()) PrintTree(*child, depth + 1);
}

}  // namespace

// --- What is there

SceneObject* Traveller::Find(const std::string& name, Problem& problem) {
    // Both roots are searched, so the name has to be unique among what is shown in the scene and
    // in what is kept beside it.
    const World& world = Running().world;
    std::vector<SceneObject*> shown;
    for (SceneObject* root : {&world.SceneRoot(), &world.KeptRoot()})
        for (SceneObject* object : root->FindByEnd(name, false))
            if (object->Shown()) shown.push_back(object);
    // Callers may use the same variable for several questions, so an earlier problem must not
    // survive a successful search.
    problem.clear();
    if (shown.size() == 1) return shown[0];
    if (shown.empty()) {
        // The second search leaves out the restriction of the first, to tell an object that is
        // switched off from a name that doesn't exist.
        bool off = !world.SceneRoot().FindByEnd(name).empty() || !world.KeptRoot().FindByEnd(name).empty();
        problem = off ? "\"" + name + "\" is switched off" : "there is no \"" + name + "\"";
    } else {
        // Two full paths are enough to see which longer end of a path would tell them apart.
        problem = "\"" + name + "\" may be " + shown[0]->Path() + " or " + shown[1]->Path();
    }
    return nullptr;
}

// Find and FindPlace are asked anew in each round, so an object may still appear, move or come out
// from under another one. The place returned is that of the last round.
Vector2 Traveller::PlaceOf(const std::string& name, float height) {
    LetThumbRest();
    Vector2 place;
    Patiently([&] {
        Problem problem;
        const SceneObject* object = Find(name, problem);
        return object ? FindPlace(*object, height, place) : problem;
    });
    return place;
}

Vector2 Traveller::PlaceOfCell(const std::string& which, const std::string& list) {
    LetThumbRest();
    Vector2 place;
    Patiently([&] {
        Problem problem;
        const SceneObject* object = Find(list, problem);
        if (!object) return problem;
        // Without a ScrollView, the children of the named object itself count as cells, and
        // nothing is scrolled.
        ScrollView* view = object->GetInChildren<ScrollView>();
        const SceneObject& cells = view ? view->Content()->Object() : *object;
        size_t number = 0;
        const SceneObject* found = nullptr;
        for (const SceneObject* cell : cells.Children()) {
            // Cells that aren't shown don't count: with the first of three switched off, "1" means
            // the second.
            if (!cell->Shown()) continue;
            ++number;
            const std::vector<Label*> labels = cell->GetAllInChildren<Label>();
            const auto says = [&](const Label* label) { return Says(TextOf(*label), which); };
            // Place and text are compared cell by cell, and the first match wins. "3" is the third
            // cell, unless the first or second has a label that says "3".
            if (which == std::to_string(number) || std::any_of(labels.begin(), labels.end(), says)) {
                found = cell;
                break;
            }
        }
        if (!found) return Quoted(list) + " has no such cell, but " + std::to_string(number) + " others";
        // Has to come before FindPlace, which would otherwise find the cell outside of its list's
        // window.
        if (Box* box = found->Get<Box>(); box && view) ScrollTo(*view, *box);
        return FindPlace(*found, 0.5f, place);
    });
    return place;
}

// The checks go from the object outwards: has it a place, is that on the screen, does a list cut
// it off, does something lie above it. The place is written before the later checks, so it counts
// only when no problem is returned.
Traveller::Problem Traveller::FindPlace(const SceneObject& object, float height, Vector2& place) {
    const std::optional<Vector2> middle = MiddleOf(object, height);
    if (!middle) return Quoted(object.name) + " can't be touched: the player doesn't see it";
    // May move the place sideways, so the edges of the screen are checked afterwards.
    place = IsFloor(object) ? BesideCats(*middle) : *middle;
    if (!IsOnScreen(place)) return Quoted(object.name) + " lies outside of the screen";
    // Lists can lie within lists, so each Clip from the object up to the root has to cover the
    // place.
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const Clip* clip = at->Get<Clip>(); clip && !clip->OwnBox().Covers(place))
            return Quoted(object.name) + " is scrolled out of sight";
    const std::vector<SceneObject*> touched = Running().interface.At(place);
    // Things in the house aren't among what the interface finds. For them, an empty list means
    // that nothing covers them.
    if (touched.empty() && IsInHouse(object)) return "";
    if (touched.empty()) return "nothing can be touched at " + Quoted(object.name);
    const SceneObject* top = touched.front();
    // A tap on a button often meets the label inside it, and a step may name the label instead of
    // the button around it. Both count as the object itself.
    const bool isThis = top == &object || top->IsUnder(object) || object.IsUnder(*top);
    return isThis ? "" : Quoted(object.name) + " lies under " + top->Path();
}

// --- What the player sees

Traveller::Problem Traveller::See(const SceneObject& object) {
    // Opacities multiply on the way up: a group at 0.5 within one at 0.1 leaves 0.05, which is too
    // faint to see. Unlike FindPlace, this doesn't ask whether something covers the object or a
    // list cuts it off.
    float opacity = 1;
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const Group* group = at->Get<Group>()) opacity *= group->Opacity();
    if (opacity < 0.1f) return Quoted(object.name) + " is faded out";

    const std::optional<Vector2> middle = MiddleOf(object);
    if (!middle) return Quoted(object.name) + " is behind the player";
    // An object without a Box is judged as a single point.
    Vector2 low = *middle, high = low;
    if (Box* box = object.Get<Box>()) {
        // A turned or mirrored box may have these corners the other way round, hence the minimum
        // and maximum below.
        const Vector2 one = box->ToScreen() * Vector3(0, 0, 1), other = box->ToScreen() * Vector3(box->Size(), 1);
        low = glm::min(one, other);
        high = glm::max(one, other);
    }
    const Vector2 size = Running().screen.Size();
    // A part in sight is enough: a box from -50 to 1 is seen, one from -50 to 0 is not.
    const bool outside = high.x <= 0 || high.y <= 0 || low.x >= size.x || low.y >= size.y;
    return outside ? Quoted(object.name) + " is outside of the screen" : "";
}

void Traveller::Expect(const Words& words) {
    // Ends at the first look that finds no problem. So a step that expects something to be absent
    // doesn't show that it stays away.
    Patiently([&] { return Look(words); });
}

Traveller::Problem Traveller::News() {
    // Being derived from CVUserData lets it call Local(). Its one function is static, so no object
    // of it is made.
    struct Inside : game::CVUserData {
        static const game::SyncRecord& Record() { return Local().record; }
    };
    const std::vector<std::string> keys = Inside::Record().News();
    return keys.empty() ? "" : "the player seems to have changed " + boost::join(keys, ", ");
}

Traveller::Problem Traveller::Look(const Words& words) {
    const std::string &what = words[1], &name = words[2];
    Problem problem;
    if (what == "scene") {
        const std::string& scene = Running().scenes.Current();
        return scene == name ? "" : "the game is in " + scene;
    }
    if (what == "panel") {
        const game::PanelManager* panels = game::PanelManager::Instance();
        const game::Panel* top = panels ? panels->GetActivePanel() : nullptr;
        if (!top) return "no panel is shown";
        return top->Type().name == name ? "" : "the panel on top is " + top->Type().name;
    }
    // The special words after "no" have to come before the general case below, which would look
    // for an object called "locks".
    if (what == "no" && name == "locks") {
        const std::vector<std::string> locks = Follower::Locked();
        return locks.empty() ? "" : "the story locks " + locks.front();
    }
    if (what == "no" && name == "news") return News();
    if (what == "house") return game::HouseOrder::Disorder();
    if (what == "gifts") return gifts.Problem();
    // An object that is switched off counts as gone, since Find gives none for it.
    if (what == "no") return Find(name, problem) ? Quoted(name) + " is there" : "";
    if (what == "see") {
        const SceneObject* object = Find(name, problem);
        return object ? See(*object) : problem;
    }
    if (what == "waits") {
        problem = name == "kept" ? waits.Kept() : waits.Over();
        return problem.empty() ? PlayersWaits::Strangers() : problem;
    }
    // What remains compares a value. The wanted one is the last word, whether or not the name of a
    // component stands before it.
    const std::string found = Read(words, problem);
    if (!problem.empty()) return problem;
    return IsWanted(found, words.back()) ? "" : "found " + Quoted(found);
}

std::string Traveller::Read(const Words& words, Problem& problem) {
    // The problem has to come in empty: the branches for "pref" and "saved" set it when they fail,
    // but don't clear it when they succeed.
    const std::string &what = words[1], &name = words[2];
    if (what == "pref") {
        const auto& values = Running().preferences->Values();
        if (const auto value = values.find(name); value != values.end()) return Shown(value->second);
        problem = "there is no value " + Quoted(name);
        return "";
    }
    if (what == "saved") {
        // Between two runs there are no preferences to ask, so the one who played last is looked
        // up.
        const std::string player = game ? Running().preferences->GetString("CVNet_UserID") : user;
        // Without a back end, the values are empty, and the step fails with the message below.
        const backend::PlayerValues values = backend ? backend->Save(player).values : backend::PlayerValues();
        if (const auto number = values.integers.find(name); number != values.integers.end())
            return std::to_string(number->second);
        if (const auto text = values.strings.find(name); text != values.strings.end()) return text->second;
        problem = "the back end has no value " + Quoted(name);
        return "";
    }

    const SceneObject* object = Find(name, problem);
    if (!object) return "";
    if (what == "text") {
        const Label* label = object->GetInChildren<Label>();
        // A text that can't be seen is a problem, though it is returned all the same. Callers have
        // to look at the problem first.
        problem = label ? See(label->Object()) : Quoted(name) + " shows no text";
        return label ? TextOf(*label) : "";
    }
    // "Image.color" is parted at its first dot into the component "Image" and the member "color".
    const size_t dot = words[3].find('.');
    const std::string member = dot == std::string::npos ? "" : words[3].substr(dot + 1);
    const ComponentDescription* type = ComponentTypes::Find(words[3].substr(0, dot));
    for (const auto& component : object->Components()) {
        // The first component that fits decides; a second one of the same type on this object
        // isn't asked. An unknown type fits none, which ends in the last message.
        if (!type || !type->Includes(*component)) continue;
        const void* owner = type->fieldsOwner(*component);
        if (const TypeField* field = type->allFields->Find(member))
            return Shown(field->Write(owner, JsonForm::Content));
        for (const TypeGetter& getter : type->allFields->getters)
            if (IsNamed(getter, member)) return Shown(getter.write(owner, JsonForm::Content));
        problem = type->type->name + " describes no " + Quoted(member);
        return "";
    }
    problem = Quoted(name) + " has no " + words[3].substr(0, dot);
    return "";
}

void Traveller::Shot(const Words& words) {
    if (takesPictures) TakePicture(words[1]);
}

void Traveller::Film(const Words& words) {
    int taken = 0;
    if (takesPictures)
        Running().onDraw = [&] {
            // Adding 1000 and cutting off the first digit keeps the zeros in front: 7 becomes
            // 1007, then "007".
            const std::string number = std::to_string(1000 + taken++).substr(1);
            TakePicture(words[1] + "-" + number + ".png", true);
        };
    // Frames pass without pictures, too, so the steps that follow meet the game at the same moment
    // either way.
    Frames(std::stoi(words[2]));
    // The function refers to local variables, so it must not stay behind when this method returns.
    Running().onDraw = nullptr;
}

void Traveller::TakePicture(const std::string& file, bool half) {
    // Beside the journeys' results, wherever the journey itself is kept.
    const std::filesystem::path path = std::filesystem::path("build/shots") / file;
    std::filesystem::create_directories(path.parent_path());
    Running().display.swap(display);
    // The picture has to be written even while the journey pretends that the disk is full.
    FillDisk(false);
    // Also when something can't be drawn, which says so.
    const std::shared_ptr<void> giveBack(nullptr, [this](void*) {
        // A shared_ptr calls its deleter even when it holds null. It runs when the method is left,
        // after the picture is written or when an exception passes through.
        FillDisk(diskIsFull);
        Running().display.swap(display);
    });
    const Bitmap picture = Running().TakePicture();
    WritePng(half ? Halved(picture) : picture, path);
}

void Traveller::Tree(const Words& words) {
    if (words.size() == 1) {
        // Without a name, only the scene is printed. What is kept beside it can be had by name,
        // since Find searches both.
        for (const SceneObject* object : Running().world.SceneRoot().Children()) PrintTree(*object, 0);
        return;
    }
    Problem problem;
    const SceneObject* object = Find(words[1], problem);
    // Fails at once, without the patience that Expect has.
    if (!object) throw std::runtime_error(problem);
    PrintTree(*object, 0);
}

void Traveller::Listen(const Words&) {
    SoundSource::onTurn = [this](const SoundSource& sound, SoundSource::Turn turn) {
        if (!game) return;  // it ends, and all that sounds with it
        // In the order of SoundSource::Turn, whose value is the index.
        static constexpr const char* turns[] = {"begins", "ends", "is stopped"};
        std::cout << Format("{0:F2} s  {1} {2}, {3:F2}\n", Time::Real(), sound.Clip()->Name(),
                            turns[static_cast<size_t>(turn)], sound.Loudness());
    };
}

}  // namespace journey
