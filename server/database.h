#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

class database;

// An SQL string literal. A string built at run time doesn't compile, which rules out SQL injection.
struct sql {
    consteval sql(const char* in_text) : text(in_text) {}
    const char* text;
};

// A cursor over a query's result. The same statement can't be run again while it is alive.
class rows {
  public:
    rows(database& in_data, sqlite3_stmt* in_statement);
    rows(const rows&) = delete;
    ~rows();

    explicit operator bool() const { return has_row_; }  // true while positioned on a row
    void next();
    int64_t integer(int in_column) const;  // 0 if there is no row
    std::string text(int in_column) const;

  private:
    database& data_;
    sqlite3_stmt* statement_;
    bool has_row_ = false;
};

// The server's SQLite database.
//
//     for (auto row = data.query("SELECT name, text FROM saves WHERE account = ?", id); row; row.next()) ...
//     if (data.change("DELETE FROM tickets WHERE hash = ?", hash) == 0) ...
//
// Callers need not check for errors: a failed statement rolls back the whole request, and the client is told
// to retry.
class database {
  public:
    explicit database(std::string in_path);  // empty: in memory
    database(const database&) = delete;
    ~database();

    template <class... Values>
    rows query(sql in_sql, const Values&... in_values) {
        sqlite3_stmt* statement = prepared(in_sql.text);
        int place = 0;
        (bind(statement, ++place, in_values), ...);
        return rows(*this, statement);
    }
    template <class... Values>
    int change(sql in_sql, const Values&... in_values) {  // returns the number of changed rows
        query(in_sql, in_values...);
        return change_count();
    }

    void copy_from(const database& in_other);  // replaces all that it holds

    void begin();
    bool has_changes() const;  // since begin()
    bool commit();             // false if it was rolled back

  private:
    friend class rows;
    void open();
    void close();
    bool is_damaged() const;
    void migrate();
    void check_schema();
    void update_schema();
    void back_up();
    void restore_backup();
    void recover();
    std::string backup_path() const { return path_ + ".backup"; }
    sqlite3_stmt* prepared(const char* in_text);
    int change_count() const;
    void fail();

    static void bind(sqlite3_stmt* in_statement, int in_place, std::string_view in_text);
    static void bind(sqlite3_stmt* in_statement, int in_place, int64_t in_number);
    template <class T>
    requires std::is_integral_v<T>
    static void bind(sqlite3_stmt* in_statement, int in_place, T in_number) {
        bind(in_statement, in_place, static_cast<int64_t>(in_number));
    }

    std::string path_;
    sqlite3* file_ = nullptr;
    std::unordered_map<const char*, sqlite3_stmt*> statements_;  // keyed by the address of the SQL literal
    int failure_ = 0;                                            // the first error since begin()
    bool is_schema_current_ = false;
};

}  // namespace server
