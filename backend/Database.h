#pragma once

#include "engine/data/Json.h"

#include <memory>
#include <mutex>
#include <string>
#include <vector>

struct sqlite3;

namespace backend {

// What the server remembers, in an SQLite file or in memory. Threads take turns.
class Database {
public:
    // An empty name keeps everything in memory. Throws std::runtime_error when the file cannot be used.
    explicit Database(const std::string& file);

    // Runs one statement, with a value (a text, a whole number or null) for each "?" in it. Returns the rows, each a
    // list of its columns.
    template <class... Values>
    engine::Json Run(const char* sql, const Values&... values) {
        return Run(sql, std::vector<engine::Json>{engine::Json(values)...});
    }

private:
    friend class Transaction;

    engine::Json Run(const char* sql, const std::vector<engine::Json>& values);

    std::recursive_mutex turn;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;
};

// Makes changes count together: all of them from Commit on, none without it. Other threads wait for its end.
class Transaction {
public:
    explicit Transaction(Database& database);
    ~Transaction();
    void Commit();

private:
    Database& database;
    const std::lock_guard<std::recursive_mutex> lock;
    bool open = true;
};

}  // namespace backend
