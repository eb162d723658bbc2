/*
 * Drives the coroutine scheduler by hand and checks the exact order in which routines run. The
 * routines write to one shared log; a case starts some, moves the held clock by a frame, and takes
 * the log, which empties it for the next check. Because the scheduler is global as well, the
 * fixture stops whatever still runs at the end of a case. Starting a routine runs it up to its
 * first wait, so its first entry appears before any update.
 */
#include "core/base/CoroutineManager.h"

#include <doctest/doctest.h>

#include <cmath>

#include "core/base/Utility.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"

using engine::Clock;

namespace {

std::string events;

void Note(std::string_view event) { events.append(events.empty() ? "" : ", ").append(event); }

// Time stands still except where a test moves it, so waits end in a predictable frame.
struct Scheduler : engine::HeldClock {
    Scheduler() { events.clear(); }
    ~Scheduler() { CoroutineManager::StopAll(); }
    void Update(double seconds = 0.1) {
        // The clock moves first, so that waits are judged by the time of the new frame.
        Frame(seconds);
        CoroutineManager::Update();
    }
    std::string Take() { return std::exchange(events, {}); }
};

Routine ThreeFrames(std::string name) {
    Note(name + " start");
    co_yield NextFrame;
    Note(name + " 2");
    co_yield NextFrame;
    Note(name + " 3");
    co_yield NextFrame;
    Note(name + " end");
}

// Waits for another routine by yielding it. The inner routine is moved because the wait takes it
// over; this one goes on when that has ended.
Routine Around(std::string name, Routine inner) {
    Note(name + " start");
    co_yield std::move(inner);
    Note(name + " 2");
    co_yield NextFrame;
    Note(name + " 3");
    co_yield NextFrame;
    Note(name + " end");
}

// The type of the wait is left open so that one routine can try them all: numbers, text, a pending
// object and real seconds.
template <typename Wait>
Routine After(Wait wait, std::string event) {
    co_yield std::move(wait);
    Note(event);
}

struct Download : engine::Pending {
    bool done = false;
    bool IsDone() const override { return done; }
    std::string_view Kind() const override { return "download"; }
};

// Moves the clock itself, so a limit measured by that clock is reached after some 120 turns and no
// real time.
Routine Endless() {
    for (;;) {
        Clock::Advance(1);
        co_yield NextFrame;
    }
}

}  // namespace

TEST_CASE_FIXTURE(Scheduler, "chained routines go on in the frame in which the nested one ends") {
    CoroutineManager::Start(Around("A", Around("B", ThreeFrames("C"))));
    CoroutineManager::Start(ThreeFrames("D"));
    CHECK(Take() == "A start, B start, C start, D start");
    CHECK(CoroutineManager::DescribeActive() ==
          "{anonymous}::Around (waiting on child), {anonymous}::Around (waiting on child), "
          "{anonymous}::ThreeFrames (waiting on nothing), {anonymous}::ThreeFrames (waiting on nothing)");
    // C ends in the third frame, and B goes on in that same frame, before D has its turn. B
    // likewise hands over to A two frames later, so the chain needs seven frames in all.
    for (const char* frame : {"C 2, D 2", "C 3, D 3", "C end, B 2, D end", "B 3", "B end, A 2", "A 3", "A end"}) {
        Update();
        CHECK(Take() == frame);
    }
    CHECK(CoroutineManager::Count() == 0);
}

TEST_CASE_FIXTURE(Scheduler, "each kind of wait ends in its frame") {
    const auto download = std::make_shared<Download>();
    engine::LogCapture log;
    // The updates fall at 0.3, 0.6, 0.9 and 1.2 seconds. A wait of 0 ends at the first, 0.5 at the
    // second and 1 at the fourth, while the download ends at the third because it is marked done
    // just before. Text that is no number is logged at the start and then waits no longer than 0
    // does.
    CoroutineManager::Start(After(1, "second"));
    CoroutineManager::Start(After(0, "zero"));
    CoroutineManager::Start(After("0.5", "text"));
    CoroutineManager::Start(After("abc", "wrong text"));
    CoroutineManager::Start(After(download, "download"));
    CHECK(log.Contains("Unable to parse yield time string abc"));
    Update(0.3);
    CHECK(Take() == "zero, wrong text");
    Update(0.3);
    CHECK(Take() == "text");
    download->done = true;
    Update(0.3);
    CHECK(Take() == "download");
    Update(0.3);
    CHECK(Take() == "second");

    // Game time stands still here, but real seconds still count: 1.5 is short of the 2, and 3 is
    // past them.
    Clock::SetTimeScale(0);
    CoroutineManager::Start(After(WaitRealSeconds(2), "real"));
    Update(1.5);
    CHECK(Take().empty());
    Update(1.5);
    CHECK(Take() == "real");
    Clock::SetTimeScale(1);
}

namespace {

// Kept outside the routine, which needs its own handle but cannot have it until Start returns. The
// first yield comes before the handle is used, so it is set by then.
CoroutineManager::Handle stopped;

// Shows when the routine's locals are destroyed.
struct Guard {
    ~Guard() { Note("freed"); }
};

// Stopping a running routine cannot cut it off in the middle of a step: it goes on to its next
// yield and is freed there.
Routine StopsItself(bool tree) {
    const Guard guard;
    co_yield NextFrame;
    tree ? CoroutineManager::StopTree(stopped) : CoroutineManager::Stop(stopped);
    Note("still here");
    co_yield NextFrame;
    Note("never");
}

Routine RefersToItsCaller(const int& local) {
    co_yield NextFrame;
    Note("sees " + std::to_string(local));
}

// The local lives in this routine's frame and is lent by reference, so the frame must outlast the
// nested routine.
Routine Lends() {
    int local = 7;
    co_yield RefersToItsCaller(local);
}

Routine Fails() {
    co_yield NextFrame;
    throw std::runtime_error("failed");
}

}  // namespace

TEST_CASE_FIXTURE(Scheduler, "a routine may stop itself, alone or with those that wait for it") {
    for (const bool nested : {false, true}) {
        // In the nested case the handle is A's, so stopping the tree from inside ends A too, and
        // no "A 2" follows.
        stopped = CoroutineManager::Start(nested ? Around("A", StopsItself(true)) : StopsItself(false));
        Take();
        Update();
        CHECK(Take() == "still here, freed");
        CHECK(stopped->isFinished);
        CHECK(CoroutineManager::Count() == 0);
    }
}

TEST_CASE_FIXTURE(Scheduler, "stopping hits what it names") {
    // The stopper has to start before D to run ahead of it in the frame, when D's handle does not
    // exist yet. The shared slot is filled afterwards.
    auto later = std::make_shared<CoroutineManager::Handle>();
    struct Stopper {
        static Routine Run(std::shared_ptr<CoroutineManager::Handle> other) {
            co_yield NextFrame;
            CoroutineManager::Stop(*other);
        }
    };
    CoroutineManager::Start(Stopper::Run(later));
    *later = CoroutineManager::Start(ThreeFrames("D"));
    Update();
    CHECK(Take() == "D start");  // not even later in the same frame

    const auto chain = CoroutineManager::Start(Around("A", Around("B", ThreeFrames("C"))));
    CHECK(CoroutineManager::Count() == 3);
    CoroutineManager::StopTree(chain);
    CHECK(CoroutineManager::Count() == 0);

    // The nested routine of a stopped one runs on, with its caller's locals.
    Take();
    CoroutineManager::Stop(CoroutineManager::Start(Lends()));
    Update();
    CHECK(Take() == "sees 7");
    CHECK(CoroutineManager::Count() == 0);
}

TEST_CASE_FIXTURE(Scheduler, "a routine ends with the object that it belongs to") {
    // Copies share one flag, so clearing it here also reaches a copy that the scheduler holds.
    struct Reference {
        std::shared_ptr<bool> alive = std::make_shared<bool>(true);
        explicit operator bool() const { return *alive; }
    } screen;
    CoroutineManager::Start(Around("A", ThreeFrames("C")), screen);
    Update();
    CHECK(Take() == "A start, C start, C 2");
    *screen.alive = false;
    Update();
    CHECK(Take().empty());
    CHECK(CoroutineManager::Count() == 0);
}

TEST_CASE_FIXTURE(Scheduler, "an error ends its routine, reaches the caller, and its parent goes on") {
    CoroutineManager::Start(Around("A", Fails()));
    // The error leaves through Update, so the parent goes on in the next one.
    CHECK_THROWS_WITH(Update(), "failed");
    Update();
    CHECK(Take() == "A start, A 2");
}

TEST_CASE_FIXTURE(Scheduler, "running to the end ignores the waits, also from inside a routine") {
    const auto alone = CoroutineManager::Start(Around("A", After(100, "waited")));
    CoroutineManager::RunUntilComplete(alone);
    CHECK(Take() == "A start, waited, A 2, A 3, A end");

    struct Caller {
        static Routine Run() {
            co_yield NextFrame;
            // The caller cannot finish while it waits here, nor can A, which waits for it. So this
            // ends the other routine and returns; both are finished by the later call from
            // outside.
            CoroutineManager::RunAllUntilComplete();
            Note("all done");
            co_yield NextFrame;
            Note("caller done");
        }
    };
    CoroutineManager::Start(Around("A", Caller::Run()));
    CoroutineManager::Start(After(50, "waited"));
    Take();
    Update();
    CHECK(Take() == "waited, all done");
    CoroutineManager::RunAllUntilComplete();
    CHECK(Take() == "caller done, A 2, A 3, A end");
}

TEST_CASE_FIXTURE(Scheduler, "running all to the end gives up after two minutes and stops them") {
    CoroutineManager::Start(Endless());
    CHECK_THROWS_WITH(CoroutineManager::RunAllUntilComplete(),
                      "CoroutineManager.RunAllUntilComplete timed out after 120s. Still running: "
                      "{anonymous}::Endless (waiting on nothing)");
    CHECK(CoroutineManager::Count() == 0);
}

TEST_CASE_FIXTURE(Scheduler, "draining ends at the first real wait") {
    CoroutineManager::WaitFor(Around("A", ThreeFrames("C")));
    // Waits for a frame or a nested routine are run through at once. A wait for a second is not:
    // the call gives up with a warning and the rest does not run.
    CHECK(Take() == "A start, C start, C 2, C 3, C end, A 2, A 3, A end");
    engine::LogCapture log;
    CoroutineManager::WaitFor(After(1, "waited"));
    CHECK(Take().empty());
    CHECK(log.Count(engine::LogLevel::Warning) == 1);
}

TEST_CASE_FIXTURE(Scheduler, "a long loop gives a frame back every tenth of a second") {
    struct Loop {
        static Routine Run() {
            for (int i = 0; i < 10; ++i) {
                Clock::Advance(0.03);
                co_yield Utility::TargetFrameRate();
            }
        }
    };
    Clock::Advance(1);
    const auto loop = CoroutineManager::Start(Loop::Run());
    int frames = 0;
    for (; !loop->isFinished; ++frames) Update(0);
    // Turns take 0.03 seconds, so four of them, 0.12, are the first to pass a tenth. After the
    // full second above, the first turn gives a frame back, then the fifth and the ninth: three in
    // ten turns.
    CHECK(frames == 3);
}
