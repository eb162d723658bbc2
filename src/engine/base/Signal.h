#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Takes a listener off its signal. A token may outlive the signal.
class SignalToken {
public:
    SignalToken() = default;
    explicit SignalToken(std::weak_ptr<bool> listening) : listening(std::move(listening)) {}

    void Remove() {
        if (auto flag = listening.lock()) *flag = false;
        listening.reset();
    }

private:
    std::weak_ptr<bool> listening;
};

// Owns one place on a signal: the listener goes when this does. Hold one as a member of the object that
// listens.
class Subscription {
public:
    Subscription() = default;
    Subscription(SignalToken token) : token(std::move(token)) {}
    Subscription(Subscription&& other) noexcept : token(std::exchange(other.token, {})) {}
    Subscription& operator=(Subscription&& other) noexcept {
        if (this != &other) {
            token.Remove();
            token = std::exchange(other.token, {});
        }
        return *this;
    }
    ~Subscription() { token.Remove(); }

private:
    SignalToken token;
};

// An event with listeners, called in the order in which they were added. Listeners may add and remove
// listeners, themselves included, and may destroy the signal while it runs; one added meanwhile first hears
// the next event.
template <typename... Args>
class Signal {
public:
    using Listener = std::function<void(Args...)>;

    SignalToken Add(Listener listener) {
        DropRemoved();
        auto entry = std::make_shared<Entry>(std::move(listener));
        entries.push_back(entry);
        return SignalToken(std::shared_ptr<bool>(entry, &entry->listening));
    }

    // The listener ends with its owner. So does everything of a scene listen to what outlives the scene: its parts are
    // gone before its memory is. Give an engine::Ref to the object that listens:
    //   GameManager::onLoginRefresh.Add(Ref(this), [this] { ShowHero(); });
    template <typename Reference>
    void Add(Reference owner, Listener listener) {
        DropRemoved();
        auto entry = std::make_shared<Entry>(std::move(listener));
        entry->ownerLives = [owner = std::move(owner)] { return static_cast<bool>(owner); };
        entries.push_back(std::move(entry));
    }

    void operator()(Args... args) const {
        const auto snapshot = entries;
        for (const auto& entry : snapshot)
            if (entry->IsListening()) entry->listener(args...);
    }

    void Clear() {
        for (auto& entry : entries) entry->listening = false;
        entries.clear();
    }

    bool Empty() const {
        return std::ranges::none_of(entries, [](const auto& entry) { return entry->IsListening(); });
    }

private:
    struct Entry {
        explicit Entry(Listener listener) : listener(std::move(listener)) {}
        bool IsListening() const { return listening && (!ownerLives || ownerLives()); }
        Listener listener;
        std::function<bool()> ownerLives;  // empty: a token or a Subscription ends it
        bool listening = true;
    };

    void DropRemoved() {
        std::erase_if(entries, [](const auto& entry) { return !entry->IsListening(); });
    }

    std::vector<std::shared_ptr<Entry>> entries;
};

}  // namespace engine
