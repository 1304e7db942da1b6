/*
 * Tests the order of the preferred languages, the report of uncaught exceptions and the crash log.
 * As these depend on the environment or end the process, each is tried in a child process whose
 * exit, error output or files are then examined.
 */
#include "platform/Device.h"

#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>

#include "platform/Folder.h"

#include <cstdlib>
#include <iostream>

TEST(Device, ListsTheLanguagesInOrder) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // a new process each time, as SDL may look only once
    const auto list = [] {
        for (const std::string& code : Device::languages()) std::cerr << code << ' ';
        std::exit(0);
    };
    setenv("LANG", "pt_BR.UTF-8", 1);
    setenv("LANGUAGE", "de_AT:C:de:en", 1);
    // LANG leads, regions and encodings are dropped, C is no language, and de is listed once
    // although it occurs twice.
    EXPECT_EXIT(list(), testing::ExitedWithCode(0), "^pt de en $");
    setenv("LANG", "C", 1);
    unsetenv("LANGUAGE");
    EXPECT_EXIT(list(), testing::ExitedWithCode(0), "^$");
}

TEST(Device, ReportsWhatNobodyCaughtAndEnds) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto end = [](auto error) {
        Device::onUncaughtError([](const std::string& text) { std::cerr << "heard: " << text << std::endl; });
        try {
            throw error;
        } catch (...) {
            // Called inside the handler, where the exception is still the current one and its text
            // can be had.
            std::terminate();
        }
    };
    EXPECT_EXIT(end(std::runtime_error("the spring broke")), testing::KilledBySignal(SIGABRT),
                "heard: the spring broke");
    // An int carries no text, so a general message takes its place.
    EXPECT_EXIT(end(7), testing::KilledBySignal(SIGABRT), "heard: unknown error");
}

TEST(Device, WritesACrashToTheLogButThroughNoLink) {
    const auto crash = [](const std::string& log) {
        Device::writeCrashesTo(Folder::own().path() + "/" + log);
        raise(SIGSEGV);
    };
    Folder::own().write("log", {});
    // The target is relative to the link's own folder, so the link leads to the log just created.
    std::filesystem::create_symlink("log", Folder::own().path() + "/link");
    EXPECT_DEATH(crash("link"), "");
    // Still empty: the crash through the link must not have written to its target.
    EXPECT_EQ(Folder::own().readText("log"), "");
    EXPECT_DEATH(crash("log"), "");
    const std::string log = Folder::own().readText("log").value();
    EXPECT_TRUE(log.starts_with("CRASH, signal 11\n")) << log;
    EXPECT_GT(std::ranges::count(log, '\n'), 3) << "the stack";
}
