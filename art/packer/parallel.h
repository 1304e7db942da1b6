#pragma once

#include <algorithm>
#include <atomic>
#include <future>
#include <thread>
#include <vector>

// Runs task(0) to task(count - 1) on all cores; rethrows what one of them threw.
template <class Task>
void parallel(size_t count, const Task& task) {
    std::atomic<size_t> next = 0;
    std::vector<std::future<void>> workers;
    for (size_t i = 0; i < std::min<size_t>(count, std::max(1u, std::thread::hardware_concurrency())); i++)
        workers.push_back(std::async(std::launch::async, [&] {
            for (size_t n; (n = next++) < count;) task(n);
        }));
    for (auto& worker : workers) worker.get();
}
