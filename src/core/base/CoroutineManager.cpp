#include "core/base/CoroutineManager.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

using engine::Clock;
using engine::Log;

namespace {

using Handle = CoroutineManager::Handle;
using Info = CoroutineManager::CoroutineInfo;

std::vector<Handle> activeCoroutines;  // in the order in which they were created
Handle current;                        // the one that is advanced now

void MarkFinished(Info& entry) {
    entry.isFinished = true;
    entry.pending.reset();
    entry.ienum.Reset();
}

void Finish(const Handle& entry) {
    MarkFinished(*entry);
    // Nested routines are short-lived, so the entry usually stands near the end.
    const auto found = std::find(activeCoroutines.rbegin(), activeCoroutines.rend(), entry);
    if (found != activeCoroutines.rend()) activeCoroutines.erase(std::next(found).base());
}

std::string NameOf(const Info& entry) { return entry.name.empty() ? entry.ienum.Description() : entry.name; }

void StopWholeChain(Handle entry) {
    while (auto parent = entry->parent.lock()) entry = parent;
    CoroutineManager::StopTree(entry);
}

Handle StartNested(const Handle& parent, Routine routine) {
    auto child = std::make_shared<Info>();
    child->ienum = std::move(routine);
    child->ienum.KeepAlive(parent->ienum);
    child->parent = parent;
    child->ownerLives = parent->ownerLives;
    parent->child = child;
    activeCoroutines.push_back(child);
    return child;
}

// One step of one entry. Returns the entry to step next, or none when the chain now waits or has ended.
Handle ProcessStep(const Handle& entry) {
    if (entry->isFinished) return nullptr;
    if (entry->ownerLives && !entry->ownerLives()) {
        StopWholeChain(entry);
        return nullptr;
    }
    Routine routine = entry->ienum.Share();  // it may stop itself, and must outlive that
    struct Advancing {
        Handle before;
        explicit Advancing(const Handle& entry) : before(std::exchange(current, entry)) {}
        ~Advancing() { current = std::move(before); }
    };
    const bool goesOn = [&] {
        const Advancing advancing(entry);
        return routine.Advance();
    }();
    if (!goesOn) {
        Finish(entry);
        const Handle parent = entry->parent.lock();
        if (!parent || parent->isFinished) return nullptr;
        parent->child.reset();
        return parent;
    }
    if (entry->isFinished) return nullptr;

    auto& value = routine.Yielded().value;
    if (auto* nested = std::get_if<Routine>(&value)) return StartNested(entry, std::exchange(*nested, {}));
    if (auto* operation = std::get_if<std::shared_ptr<engine::Pending>>(&value)) {
        entry->pending = std::move(*operation);
    } else if (const auto* seconds = std::get_if<float>(&value)) {
        entry->waitTime = *seconds;
    } else if (const auto* text = std::get_if<std::string>(&value)) {
        if (const auto parsed = engine::ParseFloat(*text))
            entry->waitTime = *parsed;
        else
            Log::Error("Syntax error found in {}: Unable to parse yield time string {}", NameOf(*entry), *text);
    }
    return nullptr;
}

void ProcessCoroutine(Handle entry) {
    while (entry) entry = ProcessStep(entry);
}

// Whether the routine runs right now, or waits for one that does: neither can be advanced.
bool IsBusy(const Handle& entry) {
    for (const Info* link = entry.get(); link; link = link->child.get())
        if (link->ienum.IsRunning()) return true;
    return false;
}

}  // namespace

Handle CoroutineManager::Start(Routine routine) { return StartOwned(std::move(routine), {}); }

Handle CoroutineManager::StartOwned(Routine routine, std::function<bool()> ownerLives) {
    auto entry = std::make_shared<CoroutineInfo>();
    entry->name = routine.Description();
    entry->ienum = std::move(routine);
    entry->ownerLives = std::move(ownerLives);
    activeCoroutines.push_back(entry);
    ProcessCoroutine(entry);
    return entry;
}

void CoroutineManager::Step(const Handle& entry) { ProcessCoroutine(entry); }

void CoroutineManager::Stop(const Handle& entry) {
    if (entry) Finish(entry);
}

void CoroutineManager::StopTree(const Handle& entry) {
    for (Handle link = entry; link;) {
        Handle next = std::exchange(link->child, nullptr);
        Finish(link);
        link = std::move(next);
    }
}

void CoroutineManager::StopCurrentChain() {
    if (current) StopWholeChain(current);
}

void CoroutineManager::StopAll() {
    for (const Handle& entry : std::exchange(activeCoroutines, {})) MarkFinished(*entry);
}

void CoroutineManager::RunUntilComplete(const Handle& entry) {
    while (!entry->isFinished) {
        if (const Handle child = entry->child; child && !child->isFinished) RunUntilComplete(child);
        ProcessCoroutine(entry);
    }
}

void CoroutineManager::RunAllUntilComplete() {
    const double start = Clock::RealTime();
    for (;;) {
        std::vector<Handle> unfinished;
        std::ranges::copy_if(activeCoroutines, std::back_inserter(unfinished), std::not_fn(IsBusy));
        if (unfinished.empty()) return;
        if (Clock::RealTime() - start > RunAllTimeoutSeconds) {
            const std::string running = DescribeActive();
            std::ranges::for_each(unfinished, Finish);
            throw std::runtime_error(
                fmt::format("CoroutineManager.RunAllUntilComplete timed out after {}s. Still running: {}",
                            RunAllTimeoutSeconds, running));
        }
        for (const Handle& entry : unfinished) entry->waitTime = 0;
        Update();
    }
}

void CoroutineManager::WaitFor(Routine routine) {
    while (routine.Advance()) {
        auto& value = routine.Yielded().value;
        if (auto* nested = std::get_if<Routine>(&value)) {
            WaitFor(std::exchange(*nested, {}));
        } else if (!std::holds_alternative<NextFrameWait>(value)) {
            Log::Warning("{} was drained without the scheduler and ends at a wait; start it instead",
                         routine.Description());
            return;
        }
    }
}

std::string CoroutineManager::DescribeActive() {
    std::vector<std::string> texts;
    for (const Handle& entry : activeCoroutines) {
        const std::string_view state = entry->pending ? entry->pending->Kind() : entry->child ? "child" : "nothing";
        texts.push_back(fmt::format("{} (waiting on {})", NameOf(*entry), state));
    }
    return fmt::format("{}", fmt::join(texts, ", "));
}

int CoroutineManager::Count() { return static_cast<int>(activeCoroutines.size()); }

void CoroutineManager::Update() {
    std::vector<Handle> snapshot;
    snapshot.reserve(activeCoroutines.size());
    for (const Handle& entry : activeCoroutines)
        if (!entry->child && !entry->ienum.IsRunning()) snapshot.push_back(entry);

    const float frame = Clock::DeltaTime();
    for (const Handle& entry : snapshot) {
        if (entry->isFinished) continue;
        if (entry->waitTime > 0) {
            entry->waitTime -= frame;
            if (entry->waitTime > 0) continue;
        }
        if (entry->pending) {
            if (!entry->pending->IsDone()) continue;
            entry->pending.reset();
        }
        ProcessCoroutine(entry);
    }
}
