/*
 * Reads, writes, lists and removes small files through Folder and checks both the answers and what
 * is left on the disk. The cases share the folder that Folder::own() gives, and one compares its
 * whole listing, so it has to be empty when that case begins. The case with links puts a second
 * Folder inside the first and looks from the outer one whether anything got out of the inner.
 */
#include "platform/Folder.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "platform/Later.h"

TEST(Folder, KeepsFiles) {
    const Folder& own = Folder::own();
    EXPECT_FALSE(own.read("bkps/one"));
    EXPECT_TRUE(own.write("bkps/one", {1, 2, 3}));
    EXPECT_TRUE(own.write("bkps/one", {4}));
    EXPECT_TRUE(own.append("bkps/log", "tick "));
    EXPECT_TRUE(own.append("bkps/log", "tock"));
    EXPECT_TRUE(own.write("bkps/empty", {}));

    EXPECT_EQ(own.read("bkps/one"), Bytes{4});
    EXPECT_EQ(own.readText("bkps/log"), "tick tock");
    EXPECT_EQ(own.read("bkps/empty"), Bytes());
    EXPECT_EQ(own.list("bkps"), (std::vector<std::string>{"empty", "log", "one"}));
    EXPECT_FALSE(own.read("bkps"));
    // "tick tock" is nine bytes long, so a limit of 9 still lets it through; with 8 there is no
    // answer at all, rather than the first eight bytes.
    EXPECT_TRUE(own.read("bkps/log", 9));
    EXPECT_FALSE(own.read("bkps/log", 8));

    EXPECT_TRUE(own.remove("bkps/one"));
    EXPECT_FALSE(own.exists("bkps/one"));
    EXPECT_FALSE(own.remove("bkps/one"));
}

TEST(Folder, LeavesTheOldFileWhenTheNewOneCannotBeWritten) {
    const Folder& own = Folder::own();
    own.write("save/inside", {1});
    // A folder of that name is in the way, so the write has to fail, and the listings after it
    // show that no half-made file stays behind.
    EXPECT_FALSE(own.write("save", {2}));
    EXPECT_EQ(own.list(""), std::vector<std::string>{"save"});
    EXPECT_EQ(own.list("save"), std::vector<std::string>{"inside"});
}

TEST(Folder, IsNeverLeft) {
    const Folder& own = Folder::own();
    ASSERT_TRUE(own.write("secret", {1}));
    ASSERT_TRUE(own.write("inner/file", {2}));
    const Folder inner(own.path() + "/inner");
    // A relative link counts from the folder it lies in, so "../secret" leads to the outer file;
    // "dangling" names a file that a write through it would create.
    std::filesystem::create_symlink("../secret", inner.path() + "/link");
    std::filesystem::create_symlink("..", inner.path() + "/up");
    std::filesystem::create_symlink("../fresh", inner.path() + "/dangling");

    const std::string absolute = own.path() + "/secret";
    for (const char* path : {"../secret", "x/../../secret", "..", "..\\secret", absolute.c_str()}) {
        EXPECT_FALSE(inner.exists(path)) << path;
        EXPECT_FALSE(inner.read(path)) << path;
        EXPECT_FALSE(inner.write(path, {3})) << path;
        EXPECT_FALSE(inner.remove(path)) << path;
    }
    for (const char* path : {"link", "up/secret", "up/fresh", "dangling"}) {
        EXPECT_FALSE(inner.write(path, {3})) << path;
        EXPECT_FALSE(inner.append(path, "3")) << path;
        EXPECT_FALSE(inner.remove(path)) << path;
    }
    // With a link already lying under this name, writing "save" has to succeed without going
    // through it: the outer file still holds 1 afterwards.
    std::filesystem::create_symlink("../secret", inner.path() + "/save.new");
    EXPECT_TRUE(inner.write("save", {3}));
    EXPECT_EQ(inner.read("save"), Bytes{3});
    EXPECT_EQ(own.read("secret"), Bytes{1});
    EXPECT_FALSE(own.exists("fresh"));
}

TEST(Folder, AnswersLater) {
    const Folder& own = Folder::own();
    own.write("mods/one/info.json", {'{', '}'});
    // missing starts with a value, so that finding it empty proves that the callback ran.
    std::optional<Bytes> info, missing = Bytes{1};
    own.readLater("mods/one/info.json", [&](std::optional<Bytes> answer) { info = answer; });
    own.readLater("mods/two/info.json", [&](std::optional<Bytes> answer) { missing = answer; });
    Later::finish();
    EXPECT_EQ(info, (Bytes{'{', '}'}));
    EXPECT_FALSE(missing);
}

TEST(Folder, LetsOnlyOneCopyOfTheGameIn) {
    Folder::own().write("file", {});
    {
        const FolderLock first(Folder::own());
        EXPECT_FALSE(first.isHeldByAnother());
        EXPECT_TRUE(FolderLock(Folder::own()).isHeldByAnother());
    }
    EXPECT_FALSE(FolderLock(Folder::own()).isHeldByAnother());
}

TEST(Folder, TellsOthersNoNameOfAHome) {
    const std::string before = getenv("HOME");
    for (const char* home : {"/home/ada", "/home/ada/"}) {
        setenv("HOME", home, 1);
        EXPECT_EQ(Folder("/home/ada//.local/Gyrelore/").discreetPath("report.png"), "~/.local/Gyrelore/report.png");
        // "/home/adam" begins with the letters of "/home/ada" but is another folder, so the home
        // must match up to a slash.
        EXPECT_EQ(Folder("/home/adam").discreetPath("report.png"), "/home/adam/report.png");
    }
    setenv("HOME", before.c_str(), 1);
}

TEST(Folder, WithoutAPathWritesNowhere) { EXPECT_FALSE(Folder("").write("stray", {})); }
