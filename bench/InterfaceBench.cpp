// What a screen of a thousand widgets costs in a frame: when nothing changes, and when much does.

#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/interface/Column.h"
#include "engine/interface/Label.h"
#include "engine/interface/Row.h"
#include "engine/interface/Skin.h"

using namespace engine;

namespace {

// Ten columns of fifty rows, each with a background and a number.
std::vector<Label*> FillScreen() {
    SceneObject& canvas = SceneObject::Create("Canvas");
    canvas.Add<Canvas>();
    SceneObject& row = SceneObject::Create("Row", &canvas);
    row.Add<Row>();
    std::vector<Label*> labels;
    for (int i = 0; i < 10; ++i) {
        SceneObject& column = SceneObject::Create("Column", &row);
        column.Add<Column>();
        for (int j = 0; j < 50; ++j) {
            SceneObject& cell = SceneObject::Create("Cell", &column);
            cell.Add<Box>().SetSize({120, 14});
            cell.Add<Skin>().SetLook("Tag");
            SceneObject& number = SceneObject::Create("Number", &cell);
            labels.push_back(&number.Add<Label>());
            // The numbers run from 0 to 499: the last cell of the last column gets 9 * 50 + 49.
            labels.back()->SetText(std::to_string(i * 50 + j));
        }
    }
    return labels;
}

}  // namespace

MEASURE(Interface) {
    Engine::Options options;
    options.display = Display::Options{.hidden = true};
    Engine engine(options);
    const std::vector<Label*> labels = FillScreen();
    const auto arrange = [&] { engine.interface.Arrange(engine.screen); };
    // Draw is called again until it returns false, so one run covers all the calls that a picture
    // needs.
    const auto draw = [&] {
        while (engine.interface.Draw(engine.display->Screen())) {
        }
    };
    // Label i gets the number i + add, so write(0) brings back the texts that FillScreen gave.
    const auto write = [&](int add) {
        for (size_t i = 0; i < labels.size(); ++i) labels[i]->SetText(std::to_string(i + add));
    };
    // The first arranging and drawing happen here, so that they don't count as a run with nothing
    // changed.
    arrange();
    draw();
    int turn = 0;
    bench::Report("arrange_1000_widgets_unchanged_us", bench::Median([&] {
                      // Sets the texts that are already there. The 500 calls are part of the time,
                      // although no text becomes different.
                      write(0);
                      arrange();
                  }));
    bench::Report("arrange_1000_widgets_of_500_new_texts_us", bench::Median([&] {
                      // The turn grows with each run, so no label gets the text it already has:
                      // label 7 shows 8 in the first run and 9 in the second.
                      write(++turn);
                      arrange();
                  }));
    // The first texts return and are drawn before the timing starts, so that the new drawing isn't
    // taken for an unchanged one.
    write(0);
    draw();
    bench::Report("draw_1000_widgets_unchanged_us", bench::Median(draw));
    bench::Report("draw_1000_widgets_after_a_tree_change_us",
                  bench::Median(draw, [&] { labels[0]->Object().SetAsLastSibling(); }));
    bench::Report("find_a_touch_among_1000_widgets_us", bench::Median([&] { engine.interface.At({640, 360}); }));
}
