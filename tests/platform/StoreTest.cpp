/*
 * Saves values through Store and reads them back as the next run of the game would, for which
 * reopen() stands. In between, cases kill the writing process, limit the size of files, lock the
 * database or change its bytes by hand. Later::finish() comes before such changes, so that no work
 * in the background is still busy with the file. What counts is the answer of flush(), whether the
 * store was set aside or is out of reach, and which values are there after reopening.
 */
#include "platform/Store.h"

#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <csignal>
#include <filesystem>
#include <map>
#include <numeric>

#include "platform/Folder.h"
#include "platform/Later.h"

namespace {
Value::Numbers world(size_t size, double first) {
    Value::Numbers numbers(size, 7);
    numbers[0] = first;
    return numbers;
}

/// The store as the next run finds it.
Ref<Store> reopen(const char* name = "Saves") {
    // Has to come first: a name that is already open leads to the same store again, and nothing
    // would be read from the file.
    Store::startAfresh();
    return make<Store>(name);
}

/// As long as it lives, no file can grow beyond this size.
class FullDisk {
public:
    explicit FullDisk(rlim_t size) {
        // The signal would end the process by default; once it is ignored, a write beyond the
        // limit simply fails.
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before_);
        // Just the soft limit is lowered. The hard one stays, as a process without privileges
        // could not raise it again afterwards.
        const rlimit full{size, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }

private:
    rlimit before_;
};

void change(const std::string& file, const char* sql) {
    sqlite3* database = nullptr;
    sqlite3_open((Folder::own().path() + "/" + file).c_str(), &database);
    EXPECT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(database);
    sqlite3_close(database);
}

std::string damagedFile() {
    for (const std::string& name : Folder::own().list(""))
        if (name.starts_with("gyrelore-damaged-") && name.ends_with(".sqlite")) return name;
    return {};
}
}  // namespace

TEST(Store, KeepsEveryKindOfValue) {
    // Empty texts, lists and records have to come back as what they are instead of going missing,
    // and numbers may be fractions, infinite or, like 4294967296, too large for 32 bits.
    const Value::Record data{
        {"flag", true},
        {"number", -0.1},
        {"text", "Ünïcode\n"},
        {"empty text", ""},
        {"list", Value::List{0, "two", false, Value(), Value::Record{{"x", 1}}}},
        {"numbers", Value::Numbers{0, -1, 31, 32, 1e15, -1e300, 0.25, INFINITY, 4294967296}},
        {"no numbers", Value::Numbers{}},
        {"no record", Value::Record{}},
        {"record", Value::Record{{"inner", Value::Record{{"a", Value::Record{}}}}, {"", 2}}},
    };
    const Ref<Store> store = make<Store>("Saves");
    for (const auto& [key, value] : data) (*store)[key] = value;
    EXPECT_TRUE(store->flush());
    const Ref<Store> next = reopen();
    for (const auto& [key, value] : data) EXPECT_EQ(next->get(key), value) << key;
    EXPECT_FALSE(next->wasSetAside());
}

TEST(Store, KeepsOnlyWhatWasFlushed) {
    const Ref<Store> store = make<Store>("Saves"), other = make<Store>("Other");
    (*store)["slots"]["one"] = 1;
    (*store)["slots"]["two"] = 2;
    (*store)["gone"] = 3;
    (*other)["name"] = "other";
    EXPECT_TRUE(store->flush());
    (*store)["slots"].asRecord().erase("one");
    (*store)["slots"]["two"] = 22;
    store->erase("gone");
    EXPECT_TRUE(store->flush());
    (*store)["slots"] = "lost";

    const Ref<Store> next = reopen();
    EXPECT_EQ(next->get("slots"), (Value::Record{{"two", 22}}));
    EXPECT_FALSE(next->has("gone"));
    // The flushes above were those of the other store, and they do not save this one along with
    // it.
    EXPECT_FALSE(make<Store>("Other")->has("name"));
}

TEST(Store, OfOneNameIsOneStore) {
    const Ref<Store> store = make<Store>("Saves"), same = make<Store>("Saves");
    Value& numbers = (*store)["numbers"];
    for (int i = 0; i < 100; ++i) (*same)[std::to_string(i)] = i;
    // The reference was taken before a hundred more keys came in, and it must still lead to the
    // value in the store.
    numbers = 5;
    EXPECT_EQ(same->get("numbers").number(), 5);
}

TEST(Store, SurvivesAKillAtAnyMoment) {
    Later::finish();  // a fork takes no other threads along
    for (int round = 0; round < 5; ++round) {
        const pid_t player = fork();
        if (player == 0) {
            const Ref<Store> store = reopen();
            for (double i = store->get("count").number() + 1;; ++i) {
                (*store)["count"] = i;
                (*store)["worlds"]["1"] = world(20'000, i);
                (*store)["worlds"]["2"] = world(20'000, -i);
                store->flush();
            }
        }
        // Waits 40, 47, 54, 61 and 68 ms, so that the kills hit different moments of the saving.
        usleep(useconds_t(40'000 + 7'000 * round));
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);

        const Ref<Store> store = reopen();
        const double count = store->get("count").number();
        EXPECT_FALSE(store->wasSetAside());
        if (count == 0) continue;  // killed before the first flush
        // The three values were set before one flush and must come from the same one: with a count
        // of 12 the worlds begin with 12 and -12. A mixture would mean that half a save was kept.
        EXPECT_EQ(store->get("worlds")["1"], world(20'000, count));
        EXPECT_EQ(store->get("worlds")["2"], world(20'000, -count));
    }
}

TEST(Store, SaysWhenTheDiskIsFullAndLosesNothing) {
    Ref<Store> store = make<Store>("Saves");
    (*store)["world"] = world(10, 1);
    ASSERT_TRUE(store->flush());
    {
        const FullDisk disk(100'000);
        (*store)["world"] = world(200'000, 2);
        EXPECT_FALSE(store->flush());
    }
    EXPECT_EQ(reopen()->get("world"), world(10, 1));
    // The store still holds the large world in memory, so the flush that failed can be made up for
    // without setting it again.
    EXPECT_TRUE(store->flush());
    EXPECT_EQ(reopen()->get("world"), world(200'000, 2));

    Later::finish();
    store = nullptr;
    // From here on no file can grow at all. What is saved must still be readable, and a disk
    // without room must not pass for a damaged file.
    const FullDisk disk(0);
    store = reopen();
    EXPECT_EQ(store->get("world"), world(200'000, 2));
    EXPECT_FALSE(store->wasSetAside());
    (*store)["world"] = 3;
    EXPECT_FALSE(store->flush());
}

TEST(Store, WorksInMemoryWhereNothingCanBeWritten) {
    Folder::place(".", "/proc/nowhere");
    const Ref<Store> store = reopen();
    (*store)["a"] = 1;
    EXPECT_FALSE(store->flush());
    EXPECT_EQ(store->get("a").number(), 1);
    EXPECT_FALSE(store->wasSetAside());
}

TEST(Store, SetsADamagedFileAside) {
    const Bytes garbage(5000, 'x');
    Folder::own().write("gyrelore.sqlite", garbage);
    const Ref<Store> store = reopen();
    EXPECT_TRUE(store->wasSetAside());
    EXPECT_EQ(Folder::own().read(damagedFile()), garbage);
    (*store)["a"] = 1;
    EXPECT_TRUE(store->flush());
    EXPECT_EQ(reopen()->get("a").number(), 1);
}

TEST(Store, SavesWhatIsWholeInADamagedFile) {
    {
        const Ref<Store> store = reopen(), other = make<Store>("Other");
        (*store)["worlds"]["1"] = "the first world";
        (*store)["worlds"]["2"] = "the second world";
        (*other)["a"] = 1;
        ASSERT_TRUE(store->flush() && other->flush());
    }
    Later::finish();
    Bytes file = Folder::own().read("gyrelore.sqlite").value();
    // One letter of the first world is changed, which leaves the database well-formed. The store
    // has to notice it from the contents, and then give up that world but neither the second one
    // nor the other store.
    const std::string_view text = "the first";
    *std::search(file.begin(), file.end(), text.begin(), text.end()) = 'T';
    Folder::own().write("gyrelore.sqlite", file);

    EXPECT_TRUE(reopen()->wasSetAside());
    EXPECT_EQ(Folder::own().read(damagedFile()), file);
    // The rescued values must have reached a sound file, not just the memory of the run before.
    const Ref<Store> next = reopen();
    EXPECT_FALSE(next->wasSetAside());
    EXPECT_EQ(next->get("worlds"), (Value::Record{{"2", "the second world"}}));
    EXPECT_EQ(make<Store>("Other")->get("a").number(), 1);
}

TEST(Store, WithAWrongHeadIsDamaged) {
    using Bits = std::map<size_t, uint8_t>;
    // The header of the file takes 100 bytes and that of the first page follows; its bytes 3 and 4
    // count the entries, hence 103 and 104. Byte 18 is the version needed for writing, and SQLite
    // only reads files that ask for more than it knows.
    for (const Bits& wrong : {Bits{{103, 0}, {104, 0}},  // no tables and indices: it only seems empty
                              Bits{{18, 3}}}) {          // it may be read, and never written again
        ASSERT_TRUE(reopen()->flush());
        Later::finish();
        Bytes file = Folder::own().read("gyrelore.sqlite").value();
        for (const auto& [place, byte] : wrong) file[place] = byte;
        Folder::own().write("gyrelore.sqlite", file);
        const Ref<Store> store = reopen();
        EXPECT_TRUE(store->wasSetAside());
        EXPECT_TRUE(store->flush());
    }
}

TEST(Store, KeepsAWorldInWhichMuchHasPiledUp) {
    Value::Numbers cells(2'000'000);
    // All but 1415 of these roots are irrational and fill the eight bytes of a double, so each
    // world takes about 16 MB. A sound file of that size must not be refused.
    for (size_t i = 0; i < cells.size(); ++i) cells[i] = std::sqrt(i);
    const Ref<Store> store = reopen();
    (*store)["world"] = (*store)["the save before"] = cells;
    ASSERT_TRUE(store->flush());
    const Ref<Store> next = reopen();
    EXPECT_EQ(next->get("world"), Value(cells));
    EXPECT_EQ(next->get("the save before"), Value(cells));
}

TEST(Store, ReadsNoRowsThatAFileReckonsOut) {
    // Each trap is valid SQL that costs far too much to read or check: rows without end, 9999
    // values of 900 MB each, or a condition that builds a text of 200 MB for each row. The store
    // has to turn them down without working them out.
    for (const char* trap :
         {"ALTER TABLE kept RENAME TO own; CREATE VIEW kept AS WITH RECURSIVE endless(store) AS "
          "(SELECT 1 UNION ALL SELECT 1 FROM endless) SELECT store, 2 AS key, 3 AS member, 4 AS value FROM endless",
          "ALTER TABLE kept RENAME TO own; CREATE TABLE kept (store, key, member, n, value AS (zeroblob(9e8 + n)));"
          "WITH RECURSIVE row(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM row LIMIT 9999)"
          "INSERT INTO kept SELECT 1, 2, 3, n FROM row",
          "CREATE TABLE slow (n CHECK (length(hex(zeroblob(1e8 + n))))); PRAGMA ignore_check_constraints = 1;"
          "WITH RECURSIVE row(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM row LIMIT 9999)"
          "INSERT INTO slow SELECT n FROM row"}) {
        ASSERT_TRUE(reopen()->flush());
        Later::finish();
        change("gyrelore.sqlite", trap);
        EXPECT_TRUE(reopen()->wasSetAside()) << trap;
        EXPECT_FALSE(reopen()->wasSetAside()) << trap;
    }
}

TEST(Store, FindsTheWayOutOfALabyrinth) {
    constexpr size_t PAGE = 16384;
    const auto leadTo = [](uint32_t page) {
        ByteStream branches;  // 2560 of them, all described by the last five bytes
        // The head says that this is an inner page with 2560 entries. Each entry is a pointer to
        // 0x3FFB, which is 16379 or PAGE - 5, where one child page and its key are written. The
        // head and the pointers take 12 + 5120 bytes, and zeros fill the gap.
        for (const uint32_t part : {0x0500000Au, 0x003FFB00u, page}) branches.writeInt(part);
        for (int i = 0; i < 2560; ++i) branches.writeText("\x3F\xFB");
        branches.writeBytes(Bytes(PAGE - 5 - branches.left()));
        branches.writeInt(page);
        branches.writeByte(1);
        return branches.takeBytes();
    };
    {
        const Ref<Store> store = reopen();
        (*store)["a"] = 1;
        ASSERT_TRUE(store->flush());
    }
    Later::finish();
    Bytes file = Folder::own().read("gyrelore.sqlite").value();
    const Bytes rows(file.begin() + PAGE, file.begin() + 2 * PAGE);
    const uint32_t count = uint32_t(file.size() / PAGE);
    // The second page now leads to count + 1, that one to count + 2, and that to count + 3, where
    // the old rows are. With 2561 branches on each of three levels, some 16.8 thousand million
    // ways lead to the same rows, and a reader that follows them all would not come to an end.
    std::ranges::copy(leadTo(count + 1), file.begin() + PAGE);
    for (const Bytes& page : {leadTo(count + 2), leadTo(count + 3), rows})
        file.insert(file.end(), page.begin(), page.end());
    // The lowest byte of the number of pages in the header, which is enough as long as count + 3
    // is below 256.
    file[31] = uint8_t(count + 3);
    Folder::own().write("gyrelore.sqlite", file);
    const Ref<Store> store = reopen();
    EXPECT_TRUE(store->wasSetAside());
    EXPECT_EQ(store->get("a").number(), 1);
}

TEST(Store, DeletesNoFileThatAJournalNames) {
    const std::string precious = Folder::own().path() + "/precious", sign = "\xD9\xD5\x05\xF9\x20\xA1\x63\xD7";
    (*reopen())["a"] = 1;
    ASSERT_TRUE(make<Store>("Saves")->flush());
    Later::finish();
    ByteStream journal;  // of no pages, and with a name at its end
    journal.writeText(sign);
    for (const uint32_t part : {0, 0, 3, 512, 16384}) journal.writeInt(part);
    journal.writeBytes(Bytes(512 - journal.left()));
    // With pages of 16384 bytes, this is the page at 1 GiB that SQLite keeps for its locks. As it
    // never holds data, its number can mark the name that follows.
    journal.writeInt(65537);
    journal.writeText(precious);
    journal.writeInt(uint32_t(precious.size()));
    journal.writeInt(uint32_t(std::accumulate(precious.begin(), precious.end(), 0)));
    journal.writeText(sign);
    Folder::own().write("precious", {1});
    Folder::own().write("gyrelore.sqlite-journal", journal.bytes());
    // SQLite may delete the file that such a journal names once it has rolled the journal back;
    // the store must open without letting that happen.
    EXPECT_FALSE(reopen()->wasSetAside());
    EXPECT_TRUE(Folder::own().exists("precious"));
}

TEST(Store, WorksItsLogIntoTheFileWhileItRuns) {
    const Ref<Store> store = make<Store>("Saves");
    for (const char* last : {"the first world", "the second world", "the third world"}) {
        (*store)["large"] = world(200'000, last[4]);
        ASSERT_TRUE(store->flush());
        usleep(300);  // the next save comes while this one is on its way to the disk
        (*store)["world"] = last;
        ASSERT_TRUE(store->flush());
        Later::finish();
        // Looks into the database itself and not into the log beside it, so the text is found only
        // if the latest save was carried over.
        EXPECT_NE(std::string::npos, Folder::own().readText("gyrelore.sqlite")->find(last));
    }
}

TEST(Store, KeepsADamagedFileUntilItsSuccessorIsComplete) {
    const Bytes garbage(5000, 'x');
    Folder::own().write("gyrelore.sqlite", garbage);
    Ref<Store> store;
    {
        // The 5000 bytes of garbage fit within this limit, but a new database with its pages of
        // 16384 bytes does not. Until one is complete, the damaged file has to keep its name.
        const FullDisk disk(6000);
        store = reopen();
        (*store)["a"] = 1;
        EXPECT_FALSE(store->flush());
        EXPECT_EQ(Folder::own().read("gyrelore.sqlite"), garbage);
    }
    EXPECT_TRUE(store->flush());
    EXPECT_EQ(Folder::own().read(damagedFile()), garbage);
    EXPECT_EQ(reopen()->get("a").number(), 1);
}

TEST(Store, RescuesAFullLogBesideAnEmptyFile) {
    Later::finish();
    if (const pid_t player = fork(); player == 0) {
        const Ref<Store> store = reopen();
        (*store)["world"] = world(5000, 1);
        store->flush();
        // Leaves without destructors, so that the saved world may still be in the log alone when
        // the file is emptied below.
        _exit(0);
    } else {
        waitpid(player, nullptr, 0);
    }
    Folder::own().write("gyrelore.sqlite", {});
    EXPECT_EQ(reopen()->get("world"), world(5000, 1));
}

TEST(Store, ThatWasReadOnlyForOneRunIsWrittenAgain) {
    namespace fs = std::filesystem;
    const auto run = [](double number) {
        const Ref<Store> store = reopen();
        (*store)["a"] = number;
        return store->flush();
    };
    const auto threeRuns = [&] {
        if (getuid() == 0 && setuid(65534) != 0) _exit(1);  // root may write anything
        const fs::path home = fs::temp_directory_path() / ("gyrelore-" + std::to_string(getpid()));
        Folder::place(".", home);
        run(1);
        fs::permissions(home / "gyrelore.sqlite", fs::perms::owner_read);
        const bool wasRefused = !run(2);
        fs::permissions(home / "gyrelore.sqlite", fs::perms::owner_write, fs::perm_options::add);
        const bool wasWritten = run(3);
        Later::finish();
        fs::remove_all(home);
        // Giving up root cannot be undone, so all this runs in a process of its own, which answers
        // by its exit code: 1 if it could not give up root, 2 if a run went wrong.
        _exit(wasRefused && wasWritten ? 0 : 2);
    };
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // a mere fork would wait for threads that it does not have
    EXPECT_EXIT(threeRuns(), testing::ExitedWithCode(0), "");
}

TEST(Store, OfANewPlayerOnAFullDiskIsNotDamaged) {
    // 20'000 bytes have room for one page of 16384 and not for two, so a beginning of a file may
    // be left, and the next run must not take it for a damaged one.
    for (rlim_t room : {0, 20'000}) {
        const FullDisk disk(room);
        Ref<Store> store = reopen();
        (*store)["a"] = 1;
        EXPECT_FALSE(store->flush());
        store = reopen();
        EXPECT_FALSE(store->wasSetAside() || store->isOutOfReach()) << room;
    }
}

TEST(Store, ThatIsLockedIsLeftAsItIs) {
    Ref<Store> store = reopen();
    (*store)["world"] = 1;
    ASSERT_TRUE(store->flush());
    Later::finish();
    store = nullptr;

    sqlite3* other = nullptr;
    sqlite3_open((Folder::own().path() + "/gyrelore.sqlite").c_str(), &other);
    sqlite3_exec(other, "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE", nullptr, nullptr, nullptr);
    store = reopen();
    EXPECT_TRUE(store->isOutOfReach());
    sqlite3_close(other);
    (*store)["world"] = "a new game";
    // The lock is gone, but this store never saw what the file holds. Writing now would replace
    // the old world with the new game, so it has to go on refusing.
    EXPECT_FALSE(store->flush());
    EXPECT_EQ(reopen()->get("world").number(), 1);
}

TEST(Store, ThatCannotBeLookedAtIsNoNewPlayers) {
    const std::string home = Folder::own().path(), way = home + "/way";
    std::filesystem::create_directories(home);
    Folder::place(".", way);
    // A link to itself gives an error other than "no such file", so the store cannot tell whether
    // there are saves. Even when the way leads to a real folder again, it must not write as if
    // there had been none.
    std::filesystem::create_symlink(way, way);  // leads nowhere, for a moment
    const Ref<Store> store = reopen();
    EXPECT_TRUE(store->isOutOfReach());
    std::filesystem::remove(way);
    std::filesystem::create_symlink(home, way);
    EXPECT_FALSE(store->flush());
}
