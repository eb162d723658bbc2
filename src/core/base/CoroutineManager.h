#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "core/base/Routine.h"

// Runs every routine of the game. Each frame it resumes those whose wait has run out; a routine that yields
// another one goes on in the same frame in which that one ends. Main thread only.
class CoroutineManager {
public:
    struct CoroutineInfo;
    // Keep it to test or stop the routine; the manager forgets finished ones by itself.
    using Handle = std::shared_ptr<CoroutineInfo>;

    struct CoroutineInfo {
        Routine ienum;                        // released when the entry is finished
        Handle child;                         // the nested entry that this one waits for
        std::weak_ptr<CoroutineInfo> parent;  // the entry that waits for this one
        std::shared_ptr<engine::Pending> pending;
        std::function<bool()> ownerLives;  // empty when nothing owns it
        float waitTime = 0;
        bool isFinished = false;
        std::string name;
    };

    static constexpr double RunAllTimeoutSeconds = 120;

    // Runs the routine up to its first wait inside the call. An error inside reaches the caller.
    static Handle Start(Routine routine);
    // The same for a routine that uses an object which may be destroyed: the routine, with all that is nested
    // in it, then ends where it waits. Give an engine::Ref to the object:
    //   CoroutineManager::Start(_Login(), engine::Ref(this));
    template <typename Reference>
    static Handle Start(Routine routine, Reference owner) {
        return StartOwned(std::move(routine), [owner = std::move(owner)] { return static_cast<bool>(owner); });
    }

    // Resumes it now, whatever it waits for.
    static void Step(const Handle& entry);
    // Stops this entry alone; a routine may stop itself, and ends where it next yields. No entry is no error.
    static void Stop(const Handle& entry);
    // Stops the entry and everything nested in it.
    static void StopTree(const Handle& entry);
    // Called by a routine whose question nobody asks any more: it and all that wait for it end where they next yield.
    static void StopCurrentChain();
    static void StopAll();

    // Runs it to its end inside the call, without its waits.
    static void RunUntilComplete(const Handle& entry);
    // Runs all routines to their end inside the call, without waits in seconds. A routine that calls this,
    // and those that wait for it, stay as they are. Throws after RunAllTimeoutSeconds.
    static void RunAllUntilComplete();
    // Drains a routine that was never started; a wait in seconds or for an operation ends the draining.
    static void WaitFor(Routine routine);

    static std::string DescribeActive();
    static int Count();

    // Once per frame, after engine::Clock::BeginFrame. An error of a routine ends the frame's step and is
    // thrown.
    static void Update();

private:
    static Handle StartOwned(Routine routine, std::function<bool()> ownerLives);
};
