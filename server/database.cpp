#include "server/database.h"

#include <sqlite3.h>
#include <sys/stat.h>

#include <cstdio>
#include <filesystem>

#include "engine/base/hashes.h"
#include "server/subject.h"

namespace server {

// ---- rows

rows::rows(database& in_data, sqlite3_stmt* in_statement) : data_(in_data), statement_(in_statement) {
    next();
}
rows::~rows() { sqlite3_reset(statement_); }

void rows::next() {
    int result = statement_ ? sqlite3_step(statement_) : SQLITE_ERROR;
    has_row_ = result == SQLITE_ROW;
    if (result != SQLITE_ROW && result != SQLITE_DONE) data_.fail();
}

int64_t rows::integer(int in_column) const {
    return has_row_ ? sqlite3_column_int64(statement_, in_column) : 0;
}

std::string rows::text(int in_column) const {
    auto* text =
        has_row_ ? reinterpret_cast<const char*>(sqlite3_column_text(statement_, in_column)) : nullptr;
    return text ? std::string(text, static_cast<size_t>(sqlite3_column_bytes(statement_, in_column)))
                : std::string();
}

// ---- opening and closing

namespace {
constexpr int DAMAGED_FILES_MAX = 9;

uintmax_t file_size(const std::string& in_path) {
    std::error_code error;
    const uintmax_t size = std::filesystem::file_size(in_path, error);
    return error ? 0 : size;
}
}  // namespace

// An empty or missing file is no new server while there is a backup: a recovery was cut short, or the file
// was lost.
database::database(std::string in_path) : path_(std::move(in_path)) {
    if (!path_.empty() && file_size(path_) == 0 && file_size(backup_path()) > 0) {
        log_info("server", "{} is empty or missing and comes back from its backup", path_);
        restore_backup();
    }
    open();
    back_up();
}

database::~database() {
    back_up();
    close();
}

// Not every damaged page fails the copy, so the file is checked first: a sound backup is never replaced by a
// broken one.
void database::back_up() {
    if (path_.empty() || failure_) return;
    const bool is_sound = query("PRAGMA integrity_check(1)").text(0) == "ok";
    if (!is_sound && !failure_) failure_ = SQLITE_CORRUPT;  // the next request recovers
    if (failure_) return;
    const std::string unfinished = backup_path() + ".new";
    std::remove(unfinished.c_str());
    query("VACUUM INTO ?", unfinished);
    ::chmod(unfinished.c_str(), S_IRUSR | S_IWUSR);
    if (failure_) {
        std::remove(unfinished.c_str());  // on a full disk it would take the last free bytes
        return;
    }
    std::rename(unfinished.c_str(), backup_path().c_str());

    // Permissions or a damaged header can make it read-only. The next request then goes on with the copy.
    if (sqlite3_db_readonly(file_, "main") == 1) failure_ = SQLITE_CORRUPT;
}

// The backup is moved, not copied, so that a damaged backup is tried only once. What is newer than the backup
// comes back from the player's own files.
void database::restore_backup() {
    std::remove((path_ + "-wal").c_str());  // belongs to the file that is replaced
    std::remove((path_ + "-shm").c_str());
    std::rename(backup_path().c_str(), path_.c_str());
}

// The damaged file is kept for repair, and so is a backup that turns out to be damaged too.
void database::recover() {
    std::string aside = path_ + ".damaged";
    for (int number = 2; file_size(aside) > 0 && number <= DAMAGED_FILES_MAX; ++number)
        aside = format_text("{}.damaged_{}", path_, number);
    log_error("server", "{} is corrupt and was moved to {}", path_, aside);
    close();
    std::rename(path_.c_str(), aside.c_str());
    restore_backup();
    failure_ = 0;
    open();
    back_up();
}

void database::migrate() {
    query("CREATE TABLE IF NOT EXISTS schema_versions (subject TEXT PRIMARY KEY, version INTEGER NOT NULL)");
    for (auto& [name, steps] : subject::schemas()) {
        auto version = static_cast<size_t>(
            query("SELECT version FROM schema_versions WHERE subject = ?", name).integer(0));
        if (version >= steps.size()) continue;
        for (; version < steps.size(); ++version) query(steps[version]);
        query("INSERT OR REPLACE INTO schema_versions (subject, version) VALUES (?, ?)", name, version);
    }
    check_schema();
}

// One damaged letter in the schema's text can rename a column, and SQLite doesn't notice. It counts the
// changes that are made through it, so the same count must come with the same text.
void database::check_schema() {
    query("CREATE TABLE IF NOT EXISTS schema_hashes (change INTEGER PRIMARY KEY, hash TEXT NOT NULL)");
    const int64_t change = query("PRAGMA schema_version").integer(0);
    const std::string hash = hex_text(sha256(query("SELECT group_concat(sql) FROM sqlite_schema").text(0)));
    const std::string known = query("SELECT hash FROM schema_hashes WHERE change = ?", change).text(0);
    if (known.empty())
        query("INSERT INTO schema_hashes (change, hash) VALUES (?, ?)", change, hash);
    else if (known != hash && !failure_)
        failure_ = SQLITE_CORRUPT;
}

void database::open() {
    sqlite3_open(path_.empty() ? ":memory:" : path_.c_str(), &file_);
    sqlite3_busy_timeout(file_, 2000);
    if (!path_.empty()) ::chmod(path_.c_str(), S_IRUSR | S_IWUSR);

    // Commits survive a process crash. The file is synced on open, on close and after many megabytes of
    // writes, so that no frame waits for the disk. The schema is read twice, as a damaged text encoding fails
    // only the second time.
    for (sql each : {sql("PRAGMA journal_mode = WAL"), sql("PRAGMA synchronous = NORMAL"),
                     sql("PRAGMA writable_schema = RESET"), sql("PRAGMA wal_checkpoint"),
                     sql("PRAGMA wal_autocheckpoint = 16000"), sql("PRAGMA foreign_keys = ON")})
        query(each);
    if (failure_ == SQLITE_ERROR) failure_ = SQLITE_CORRUPT;  // in the header, as the statements are valid
    update_schema();
    if (failure_ == SQLITE_READONLY) failure_ = 0;  // see back_up()
}

void database::update_schema() {
    query("BEGIN");
    migrate();
    is_schema_current_ = commit();
}

bool database::is_damaged() const { return failure_ == SQLITE_CORRUPT || failure_ == SQLITE_NOTADB; }

void database::close() {
    for (auto& each : statements_) sqlite3_finalize(each.second);
    statements_.clear();
    sqlite3_close(file_);
    file_ = nullptr;
}

sqlite3_stmt* database::prepared(const char* in_text) {
    if (is_damaged()) return nullptr;  // which is logged; the next request recovers
    auto& statement = statements_[in_text];
    if (!statement) sqlite3_prepare_v3(file_, in_text, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr);
    if (!statement || sqlite3_stmt_busy(statement)) {
        log_error("server", "the statement is {}: {}", statement ? "already running" : "invalid", in_text);
        fail();
        return nullptr;
    }
    return statement;
}

void database::bind(sqlite3_stmt* in_statement, int in_place, std::string_view in_text) {
    sqlite3_bind_text(in_statement, in_place, in_text.empty() ? "" : in_text.data(),
                      static_cast<int>(in_text.size()), SQLITE_TRANSIENT);
}
void database::bind(sqlite3_stmt* in_statement, int in_place, int64_t in_number) {
    sqlite3_bind_int64(in_statement, in_place, in_number);
}

int database::change_count() const { return sqlite3_changes(file_); }

void database::fail() {
    if (failure_) return;
    failure_ = sqlite3_errcode(file_);
    if (!failure_) failure_ = SQLITE_ERROR;
    log_error("server", "database error: {}", sqlite3_errmsg(file_));
}

void database::copy_from(const database& in_other) {
    sqlite3_backup* copy = sqlite3_backup_init(file_, "main", in_other.file_, "main");
    if (sqlite3_backup_step(copy, -1) != SQLITE_DONE) fail();
    sqlite3_backup_finish(copy);
}

// ---- transactions

void database::begin() {
    for (int copies = 2; copies > 0 && is_damaged(); --copies) recover();  // the backup can be damaged too
    failure_ = 0;
    if (!is_schema_current_) update_schema();  // the last attempt failed, for example on a locked file
    if (!is_damaged()) failure_ = 0;
    query("BEGIN");
}

bool database::has_changes() const { return sqlite3_txn_state(file_, "main") == SQLITE_TXN_WRITE; }

bool database::commit() {
    if (!failure_) query("COMMIT");
    if (!failure_) return true;
    if (!sqlite3_get_autocommit(file_)) query("ROLLBACK");
    return false;
}

}  // namespace server
