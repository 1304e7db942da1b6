#include "platform/Store.h"

#include <sqlite3.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <mutex>
#include <thread>

#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/packing.h"

namespace fs = std::filesystem;

namespace {
class Statement {
public:
    Statement(sqlite3* database, const char* sql) : result_(sqlite3_prepare_v2(database, sql, -1, &handle_, nullptr)) {}
    ~Statement() { sqlite3_finalize(handle_); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    /// Runs it with these values in place of the question marks.
    template <class... Values>
    bool run(const Values&... values) {
        int place = 0;
        (bind(++place, values), ...);
        nextRow();
        sqlite3_reset(handle_);
        return result_ == SQLITE_ROW || result_ == SQLITE_DONE;
    }

    bool nextRow() {
        if (handle_) result_ = sqlite3_step(handle_);
        return result_ == SQLITE_ROW;
    }

    template <class Data>
    Data column(int index) {
        const auto* begin = static_cast<const typename Data::value_type*>(sqlite3_column_blob(handle_, index));
        return Data(begin, begin + sqlite3_column_bytes(handle_, index));
    }

    int result() const { return result_; }

private:
    void bind(int place, const std::string& text) {
        sqlite3_bind_text(handle_, place, text.data(), int(text.size()), SQLITE_STATIC);
    }
    void bind(int place, const Bytes& bytes) {
        sqlite3_bind_blob(handle_, place, bytes.data(), int(bytes.size()), SQLITE_STATIC);
    }

    sqlite3_stmt* handle_ = nullptr;
    int result_;
};

/// Where a value stands in the file. The members of a record have places of their own, so that one world of
/// ten can change, or break, without the others.
struct Place {
    std::string key, member;  // the member's name follows a dot; empty for the whole value
    auto operator<=>(const Place&) const = default;
};

std::map<Place, const Value*> placesOf(const Value::Record& data) {
    std::map<Place, const Value*> places;
    for (const auto& [key, value] : data) {
        if (value.record().empty()) places[{key, ""}] = &value;
        for (const auto& [name, member] : value.record()) places[{key, "." + name}] = &member;
    }
    return places;
}

const std::string TABLE = "kept (store TEXT, key TEXT, member TEXT, value BLOB, UNIQUE (store, key, member))";
const std::string LAYOUT =
    "PRAGMA page_size = 16384;"
    "PRAGMA journal_mode = WAL;"  // a flush appends to a log: safe from a kill, no waiting for the disk
    "CREATE TABLE IF NOT EXISTS " +
    TABLE;

bool run(sqlite3* database, const std::string& sql) {
    return sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr) == SQLITE_OK;
}

/// A journal can end with the name of any other file, which SQLite then deletes along with it. Ours never do.
void dropForeignJournal(const std::string& path) {
    constexpr std::string_view NAME_ENDS = "\xD9\xD5\x05\xF9\x20\xA1\x63\xD7";
    std::string end(NAME_ENDS.size(), 0);
    std::ifstream journal(path, std::ios::binary);
    journal.seekg(-std::streamoff(end.size()), std::ios::end).read(end.data(), std::streamsize(end.size()));
    std::error_code error;
    if (end == NAME_ENDS) fs::remove(path, error);
}

/// Players pass such files around: nothing in one is executed, and reading one whose pages form a loop is cut short.
sqlite3* openDatabase(const std::string& path, int mode = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE) {
    constexpr int MOST_STEPS = 50'000;  // of one statement; a full store takes a thousand
    dropForeignJournal(path + "-journal");
    sqlite3* database = nullptr;
    sqlite3_open_v2(path.c_str(), &database, mode, nullptr);
    for (int power : {SQLITE_DBCONFIG_ENABLE_VIEW, SQLITE_DBCONFIG_ENABLE_TRIGGER, SQLITE_DBCONFIG_TRUSTED_SCHEMA})
        sqlite3_db_config(database, power, 0, nullptr);
    sqlite3_db_config(database, SQLITE_DBCONFIG_DEFENSIVE, 1, nullptr);
    sqlite3_progress_handler(
        database, MOST_STEPS, [](void*) { return 1; }, nullptr);
    return database;
}

/// Sends the log to the disk and works it into the file itself. That takes its time.
void workInLog(const std::string& path) {
    static std::mutex turn;  // of two at once, the second would give up and leave the later save to chance
    const std::lock_guard guard(turn);
    sqlite3* database = openDatabase(path, SQLITE_OPEN_READWRITE);
    run(database, "SELECT 1 FROM sqlite_master");  // a connection that has read nothing knows of no log
    sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
    sqlite3_close(database);
}

bool hasContent(const std::string& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);
    return !error && size > 0;
}

/// False also for a file that cannot be looked at just now.
bool isSurelyEmpty(const std::string& path) {
    std::error_code error;
    return fs::file_size(path, error) == 0 || error == std::errc::no_such_file_or_directory;
}

void removeWithLog(const std::string& path) {
    std::error_code error;
    for (const char* ending : {"", "-wal", "-shm", "-journal"}) fs::remove(path + ending, error);
}

std::string nameForDamaged() {
    const CalendarTime now = Clock::local(Clock::seconds());
    char name[100];
    std::snprintf(name, sizeof name, "/gyrelore-damaged-%d-%02d-%02d-%02d%02d%02d", now.year, now.month, now.day,
                  now.hour, now.minute, now.second);
    std::string aside = Folder::own().path() + name;
    std::error_code error;
    while (fs::exists(aside + ".sqlite", error)) aside += '+';
    return aside + ".sqlite";
}
}  // namespace

class Store::File : public Counted {
public:
    static Ref<File> opened() { return current ? Ref<File>(current) : make<File>(); }

    File();
    ~File() override;

    Value::Record& data(const std::string& name) { return stores_[name]; }
    bool flush(const std::string& name);
    bool wasSetAside() const { return wasSetAside_; }
    bool isOutOfReach() const { return state_ == Found::Nothing; }

    static inline File* current = nullptr;

private:
    enum class Found { Whole, Damaged, Nothing };

    void open(const char* locking = "PRAGMA locking_mode = NORMAL");
    void close() { sqlite3_close(std::exchange(database_, nullptr)); }
    static Found foundAfter(int result);
    Found openAndRead();
    Found read();
    bool write(sqlite3* database, const std::string& name, std::map<Place, Value>& written);
    bool writeFresh();
    bool takeFresh();

    const std::string path_ = Folder::own().path() + "/gyrelore.sqlite";
    const std::string fresh_ = path_ + ".fresh";  // a complete file that waits to take the damaged one's place
    sqlite3* database_ = nullptr;
    std::map<std::string, Value::Record> stores_;
    std::map<std::string, std::map<Place, Value>> written_;  // what the file holds, so that only changes are packed
    Found state_ = Found::Nothing;
    bool wasSetAside_ = false;
};

Store::File::File() {
    current = this;
    std::error_code error;
    fs::create_directories(Folder::own().path(), error);
    if (hasContent(fresh_)) takeFresh();
    // A log beside an empty file would be thrown away unread, though it may hold everything.
    if (isSurelyEmpty(path_) && hasContent(path_ + "-wal") && writeFresh()) fs::rename(fresh_, path_, error);

    const bool isFirstRun = isSurelyEmpty(path_) && isSurelyEmpty(path_ + "-wal");
    if (isFirstRun) state_ = Found::Whole;
    for (int attempt = 0; attempt < 5 && state_ == Found::Nothing && !isSurelyEmpty(path_); ++attempt) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100 * attempt));
        state_ = openAndRead();
    }
    close();  // it may have been opened in a way that keeps `workInLog` out
    wasSetAside_ |= state_ == Found::Damaged;
    if (state_ == Found::Damaged && writeFresh()) takeFresh();
}

Store::File::~File() {
    close();
    if (current == this) current = nullptr;
}

void Store::File::open(const char* locking) {
    close();
    // SQLite makes these read-only if the file is, and they would stay so when the file no longer is.
    std::error_code error;
    for (const char* ending : {"-wal", "-shm"})
        fs::permissions(path_ + ending, fs::perms::owner_write, fs::perm_options::add, error);
    database_ = openDatabase(path_);
    sqlite3_busy_timeout(database_, 100);
    run(database_, locking);
    // The cache has room for all worlds, so that nothing has to be read back when one is replaced.
    run(database_, "PRAGMA cache_size = -16000; PRAGMA synchronous = NORMAL");
}

Store::File::Found Store::File::openAndRead() {
    open();
    if (const Found found = read(); found != Found::Nothing) return found;
    open("PRAGMA locking_mode = EXCLUSIVE");  // needs no "-shm" file, for which a full disk has no room
    return read();
}

Store::File::Found Store::File::foundAfter(int result) {
    switch (result) {
        case SQLITE_DONE: return Found::Whole;
        case SQLITE_CORRUPT:
        case SQLITE_NOTADB:
        case SQLITE_INTERRUPT:
        case SQLITE_ERROR: return Found::Damaged;
        default: return Found::Nothing;
    }
}

/// Reads what can be read, even of a damaged file.
Store::File::Found Store::File::read() {
    const auto check = [this] {
        Statement verdict(database_, "PRAGMA integrity_check(1)");
        return verdict.nextRow() && verdict.column<std::string>(0) == "ok" ? Found::Whole : Found::Damaged;
    };
    std::vector<std::string> tables;
    Statement schema(database_, "SELECT sql FROM sqlite_master WHERE sql NOT NULL");
    while (schema.nextRow()) tables.push_back(schema.column<std::string>(0));
    if (const Found found = foundAfter(schema.result()); found != Found::Whole) return found;
    if (tables.empty()) return check();  // an earlier run got no further, as on a full disk
    // A table with another layout could compute its rows for hours, and so could any further table when it is checked.
    if (std::ranges::find(tables, "CREATE TABLE " + TABLE) == tables.end()) return Found::Damaged;

    bool isWhole = true;
    size_t room = 64 << 20;  // two of the longest worlds and much else; in memory a gigabyte at worst
    Statement rows(database_, "SELECT store, key, member, value FROM kept");
    while (rows.nextRow()) {
        const auto store = rows.column<std::string>(0), key = rows.column<std::string>(1),
                   member = rows.column<std::string>(2);
        const auto packed = rows.column<Bytes>(3);
        if (std::optional<Value> value = packed.size() <= room ? unpack(packed) : std::nullopt) {
            room -= packed.size();
            Value& whole = stores_[store][key];
            (member.empty() ? whole : whole[member.substr(1)]) = *value;
            written_[store][{key, member}] = std::move(*value);
        } else {
            isWhole = false;
        }
    }
    if (const Found found = foundAfter(rows.result()); found != Found::Whole) return found;
    // One wrong bit in the file's header makes SQLite refuse every write, though the file itself is writable.
    const bool canBeWritten = sqlite3_db_readonly(database_, "main") == 0 || access(path_.c_str(), W_OK) != 0;
    return isWhole && tables.size() == 1 && canBeWritten ? check() : Found::Damaged;
}

/// Writes all that is known into a new file, which gets the name `fresh_` only when it is complete.
bool Store::File::writeFresh() {
    const std::string unfinished = fresh_ + "-part";
    removeWithLog(unfinished);
    sqlite3* database = openDatabase(unfinished);
    bool isGood = run(database, LAYOUT);
    written_.clear();
    for (const auto& [name, data] : stores_) isGood = isGood && write(database, name, written_[name]);
    isGood = isGood &&
             sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr) == SQLITE_OK;
    sqlite3_close(database);
    std::error_code error;
    if (isGood) fs::rename(unfinished, fresh_, error);
    removeWithLog(unfinished);
    return isGood && !error;
}

/// A kill at any moment leaves the fresh file for the next run to take.
bool Store::File::takeFresh() {
    const std::string aside = nameForDamaged();
    for (const char* ending : {"-wal", ""}) {
        std::error_code error;
        if (fs::exists(path_ + ending, error)) fs::rename(path_ + ending, aside + ending, error);
        if (error) return false;
    }
    std::error_code error;
    fs::rename(fresh_, path_, error);
    wasSetAside_ = true;
    if (!error && state_ == Found::Damaged) state_ = Found::Whole;
    return !error;
}

bool Store::File::flush(const std::string& name) {
    if (state_ == Found::Nothing) return false;
    if (state_ == Found::Damaged) return writeFresh() && takeFresh();
    if (!database_) open();
    if (!run(database_, LAYOUT) || !write(database_, name, written_[name])) {
        close();  // it may have been opened while the file could only be read
        return false;
    }
    Later::inBackground([path = path_] { workInLog(path); });
    return true;
}

bool Store::File::write(sqlite3* database, const std::string& name, std::map<Place, Value>& written) {
    const std::map<Place, const Value*> places = placesOf(stores_[name]);
    const auto isGone = [&](const auto& old) { return !places.contains(old.first); };
    std::vector<Place> changed;
    for (const auto& [place, value] : places) {
        const auto old = written.find(place);
        if (old == written.end() || old->second != *value) changed.push_back(place);
    }

    Statement put(database, "REPLACE INTO kept VALUES (?, ?, ?, ?)");
    Statement remove(database, "DELETE FROM kept WHERE store = ? AND key = ? AND member = ?");
    bool isGood = run(database, "BEGIN IMMEDIATE");
    for (const auto& old : written)
        if (isGone(old)) isGood = isGood && remove.run(name, old.first.key, old.first.member);
    for (const Place& place : changed)
        isGood = isGood && put.run(name, place.key, place.member, pack(*places.at(place)));
    isGood = isGood && run(database, "COMMIT");
    if (isGood) {
        std::erase_if(written, isGone);
        for (const Place& place : changed) written[place] = *places.at(place);
    } else {
        run(database, "ROLLBACK");
    }
    return isGood;
}

Store::Store(std::string name) : file_(File::opened()), name_(std::move(name)), data_(file_->data(name_)) {}
Store::~Store() = default;

const Value& Store::get(std::string_view key) const {
    static const Value nothing;
    const auto found = data_.find(key);
    return found == data_.end() ? nothing : found->second;
}

Value& Store::operator[](std::string_view key) { return data_[std::string(key)]; }

void Store::erase(std::string_view key) { data_.erase(std::string(key)); }

bool Store::flush() { return file_->flush(name_); }
bool Store::wasSetAside() const { return file_->wasSetAside(); }
bool Store::isOutOfReach() const { return file_->isOutOfReach(); }
void Store::startAfresh() { File::current = nullptr; }
