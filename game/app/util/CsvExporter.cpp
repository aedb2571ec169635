/*
 * Builds the whole table as one text, headings first, and writes it in one go.
 */
#include "game/app/util/CsvExporter.h"

#include "engine/Engine.h"

namespace game {

namespace {

std::string CsvField(const std::string& text) {
    if (text.find_first_of(",\"\r\n") == std::string::npos) return text;
    std::string quoted = "\"";
    // Quotes inside a field are doubled: 5" wide becomes "5"" wide".
    for (const char letter : text) quoted += letter == '"' ? "\"\"" : std::string(1, letter);
    return quoted + "\"";
}

}  // namespace

std::string CsvExporter::Line(const Row& fields) {
    std::string line;
    // Compares addresses, not texts, since a later field may equal the first.
    for (const std::string& field : fields) line += (&field == &fields.front() ? "" : ",") + CsvField(field);
    return line + "\n";
}

bool CsvExporter::CreateCsvReport(const Row& headings, const std::vector<Row>& rows) {
    std::string text = Line(headings);
    for (const Row& row : rows) text += Line(row);
    const engine::DataFolder* files = engine::Engine::Current().files.get();
    // Without a data folder the answer is false as well.
    return files && files->Write("Export.csv", text);
}

}  // namespace game
