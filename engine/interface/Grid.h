#pragma once
// Puts the boxes in its own into cells of one size, row by row. Aligned to "Fill", cells become wider until a full row
// leaves no room.

#include "engine/interface/Line.h"

namespace engine {

class Grid : public Arrangement {
public:
    // How many stand side by side; 0: as many as the rows ask for, or else as fit in.
    int Columns() const { return columns; }
    void SetColumns(int to) { Change(columns, to); }
    // How many a full row of this width has.
    int ColumnsIn(float width) const;
    // How many rows there are at most; 0: as many as it takes.
    int Rows() const { return rows; }
    Vector2 Cell() const { return cell; }
    void SetCell(Vector2 to) { Change(cell, to); }
    Vector2 Gap() const { return gap; }
    void SetGap(Vector2 to) { Change(gap, to); }
    const Margins& Padding() const { return padding; }
    void SetPadding(const Margins& to) { Change(padding, to); }

    Vector2 WantedSize(const std::vector<Box*>& boxes, float room) const override;
    void Place(const std::vector<Box*>& boxes, Vector2 size) const override;

protected:
    int columns = 0, rows = 0;
    int mostColumns = 0;  // where as many stand side by side as fit in; 0: any number
    Vector2 cell{100, 100}, gap{0, 0};
    Margins padding;
    Align align = Align::Start;  // where the cells stand from side to side

    BOOST_DESCRIBE_CLASS(Grid, (), (), (columns, rows, mostColumns, cell, gap, padding, align), ())

private:
    // How many it takes for so many cells.
    int ColumnsFor(size_t count, float width) const;
    Vector2 CellIn(float width) const;
    template <class T>
    void Change(T& field, const T& to) {
        if (field == to) return;
        field = to;
        OwnBox().ContentChanged();
        OwnBox().PlacesChanged();
    }
};

}  // namespace engine
