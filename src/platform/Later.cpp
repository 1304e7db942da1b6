/*
 * Runs work on up to four threads and collects finished jobs until runDue() calls their answers on
 * its caller's thread. Background jobs pass from waiting_ through a worker to done_, while posted
 * calls go straight to done_. One lock guards the queues, the threads and the busy count.
 */
#include "platform/Later.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {
struct Job {
    std::function<void()> work, answer;
    int run;  ///< in which it was asked for
};
using JobRef = std::unique_ptr<Job>;  // threads hand on the address and never copy what an answer holds

class Workers {
public:
    ~Workers() {
        {
            // Under the lock, the flag cannot change between a worker's check and its falling
            // asleep, which would lose the wake-up.
            std::lock_guard guard(lock_);
            isEnding = true;
        }
        wake_.notify_all();
        for (std::thread& thread : threads_) thread.join();
    }

    void start(JobRef job) {
        std::lock_guard guard(lock_);
        waiting_.push_back(std::move(job));
        // Adds a thread only if the idle ones cannot take all that waits: with two threads, one
        // busy, a single waiting job starts none.
        if (busy_ + waiting_.size() > threads_.size() && threads_.size() < MAX_THREADS)
            threads_.emplace_back([this] { work(); });
        wake_.notify_one();
    }

    void deliver(JobRef job) {
        std::lock_guard guard(lock_);
        done_.push_back(std::move(job));
    }

    std::vector<JobRef> takeDone() {
        std::lock_guard guard(lock_);
        // Empties the list under the lock, but answers run after its release and may therefore
        // post again; such calls wait for the next runDue().
        return std::exchange(done_, {});
    }

    /// True when there are answers to be given.
    bool waitForAll() {
        std::unique_lock guard(lock_);
        idle_.wait(guard, [this] { return busy_ == 0 && waiting_.empty(); });
        return !done_.empty();
    }

    std::atomic<bool> isEnding = false;
    std::atomic<int> run = 0;  ///< of the game: a phone may play several in one process

private:
    static constexpr size_t MAX_THREADS = 4;  // so that a slow server does not hold up the files

    void work() {
        std::unique_lock guard(lock_);
        while (true) {
            wake_.wait(guard, [this] { return isEnding || !waiting_.empty(); });
            // Checked before the queue, so jobs still waiting at the end are dropped.
            if (isEnding) return;
            JobRef job = std::move(waiting_.front());
            waiting_.pop_front();
            ++busy_;
            // Others can queue and deliver while the work runs.
            guard.unlock();
            job->work();
            guard.lock();
            --busy_;
            // In the same locked stretch as the countdown, so waitForAll() cannot find the workers
            // idle and this job missing. Jobs arrive in the order they finish.
            done_.push_back(std::move(job));
            if (busy_ == 0 && waiting_.empty()) idle_.notify_all();
        }
    }

    std::mutex lock_;
    std::condition_variable wake_, idle_;
    std::vector<std::thread> threads_;
    std::deque<JobRef> waiting_;
    std::vector<JobRef> done_;
    size_t busy_ = 0;
};

Workers& workers() {
    static Workers workers;
    return workers;
}
}  // namespace

void Later::post(std::function<void()> call) {
    workers().deliver(std::make_unique<Job>(Job{{}, std::move(call), workers().run}));
}

void Later::inBackground(std::function<void()> work, std::function<void()> answer) {
    workers().start(std::make_unique<Job>(Job{std::move(work), std::move(answer), workers().run}));
}

bool Later::isEnding() { return workers().isEnding; }

void Later::runDue() {
    // The run is compared before each answer, so one that calls forgetAnswers() also silences
    // those behind it.
    for (const JobRef& job : workers().takeDone())
        if (job->answer && job->run == workers().run) job->answer();
}

void Later::forgetAnswers() { ++workers().run; }

void Later::finish() {
    while (workers().waitForAll()) runDue();
}
