#pragma once
// Writes tables for spreadsheets.

#include <string>
#include <vector>

namespace game {

class CsvExporter {
public:
    using Row = std::vector<std::string>;

    // Into "Export.csv" in the game's data folder, in place of an earlier one. False when the disk did not take it.
    static bool CreateCsvReport(const Row& headings, const std::vector<Row>& rows);
    // "a,b" and a line's end. Fields that hold a comma, a quote or a line's end stand in quotes.
    static std::string Line(const Row& fields);
};

}  // namespace game
