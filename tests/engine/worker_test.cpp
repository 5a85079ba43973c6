/*
 * Checks that a worker finishes its jobs in order, survives one that throws, and that waiting
 * covers work passed between workers.
 */
#include "engine/core/worker.h"

#include <gmock/gmock.h>

#include <future>

#include "tests/support/logged.h"

using namespace std::chrono_literals;

TEST(Worker, DoesAllJobsInOrderBeforeItEndsWhateverOneThrows) {
    std::vector<int> done;
    {
        Worker worker("packer");
        std::promise<void> go;
        // Blocks the queue until go is set, so the worker is certainly busy at the check below.
        worker.Post([gate = go.get_future().share()] { gate.wait(); });
        worker.Post([&] { done.push_back(1); });
        worker.Post([] { throw std::runtime_error("disk on fire"); });
        worker.Post([&] { done.push_back(2); });
        EXPECT_FALSE(worker.IsIdle());
        go.set_value();
    }
    EXPECT_THAT(done, testing::ElementsAre(1, 2));
    EXPECT_EQ(Logged("packer failed: disk on fire"), 1);
}

TEST(Worker, WaitingForAllCoversJobsThatAreHandedOn) {
    bool done = false;
    // first is declared last and so destroyed first, while second can still take its job.
    Worker second("second"), first("first");
    first.Post([&] {
        std::this_thread::sleep_for(10ms);
        second.Post([&] {
            std::this_thread::sleep_for(10ms);
            done = true;
        });
    });
    // second may still be idle now, as its job is only posted after 10 ms.
    Worker::WaitForAll();
    EXPECT_TRUE(done);
}
