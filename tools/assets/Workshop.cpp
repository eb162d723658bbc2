#include "Workshop.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <fstream>
#include <iostream>
#include <mutex>
#include <set>
#include <thread>

namespace fs = std::filesystem;

static std::string contentOf(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("cannot read " + path.string());
    return {std::istreambuf_iterator<char>(file), {}};
}

static std::string hex64(const std::string& text) {
    uint64_t hash = 14695981039346656037ull;
    for (unsigned char c : text) hash = (hash ^ c) * 1099511628211ull;
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
    return digits;
}

Workshop::Workshop(fs::path from, fs::path to, const IconBook& book)
    : icons(book), sources(std::move(from)), output(std::move(to)) {}

std::string Workshop::sourceHash(const std::string& name) {
    std::string& hash = hashes[name];
    if (hash.empty()) hash = hex64(contentOf(sources / name));
    return hash;
}

void Workshop::order(const std::string& file, const Sources& from, const std::string& data, Make make) {
    order(std::vector{file}, from, data, [make = std::move(make)](const auto& files) { make(files.front()); });
}

void Workshop::order(const std::vector<std::string>& files, const Sources& from, const std::string& data,
                     MakeAll make) {
    std::string stamp = data;
    for (const char* common : {"Picture.cpp", "Shapes.cpp", "Relief.cpp"}) stamp += sourceHash(common);
    for (const std::string& name : from) stamp += sourceHash(name);
    orders.push_back({files, hex64(stamp), std::move(make)});
}

// The game's resource paths spell one folder in two ways. Where the file system keeps them apart, links help.
void Workshop::linkSpellings() {
    for (const char* folder : {"512", "numbers"})
        if (fs::exists(output / "cards" / folder) && !fs::exists(output / "Cards" / folder)) {
            fs::create_directories(output / "Cards");
            fs::create_directory_symlink(fs::path("../cards") / folder, output / "Cards" / folder);
        }
}

bool Workshop::work(const std::string& only) {
    const fs::path stampFile = output / "stamps.json";
    nlohmann::json stamps = nlohmann::json::object();
    if (fs::exists(stampFile)) stamps = nlohmann::json::parse(contentOf(stampFile), nullptr, false);
    if (!stamps.is_object()) stamps = nlohmann::json::object();

    std::vector<const Order*> due;
    nlohmann::json kept = nlohmann::json::object();
    size_t total = 0;
    for (const Order& order : orders) {
        total += order.files.size();
        const auto all = [&](auto test) { return std::all_of(order.files.begin(), order.files.end(), test); };
        const bool fresh = all([&](const std::string& file) {
            return stamps.value(file, "") == order.stamp && fs::exists(output / file);
        });
        const bool wanted = !all([&](const std::string& file) { return file.find(only) == std::string::npos; });
        if (!fresh && wanted)
            due.push_back(&order);
        else
            for (const std::string& file : order.files) kept[file] = stamps.value(file, "");
    }
    // What is no longer ordered must not stay in the game.
    std::set<std::string> ordered;
    for (const Order& order : orders) ordered.insert(order.files.begin(), order.files.end());
    for (const auto& [file, stamp] : stamps.items())
        if (!ordered.count(file)) fs::remove(output / file);

    std::atomic<size_t> next = 0;
    std::mutex lock;
    size_t failures = 0, done = 0, rounds = 0;
    std::pair<double, std::string> slowest;
    const auto save = [&] {
        fs::create_directories(output);
        std::ofstream(stampFile) << kept.dump(0);
    };
    const auto craft = [&] {
        for (size_t i; (i = next++) < due.size();) {
            const Order& order = *due[i];
            try {
                const auto start = std::chrono::steady_clock::now();
                std::vector<fs::path> paths;
                for (const std::string& file : order.files) paths.push_back(output / file);
                order.make(paths);
                const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
                const std::lock_guard guard(lock);
                slowest = std::max(slowest, {seconds, order.files.front()});
                for (const std::string& file : order.files) kept[file] = order.stamp;
                done += order.files.size();
                if (++rounds % 30 == 0) save();  // an interrupted run goes on where it stopped
            } catch (const std::exception& error) {
                const std::lock_guard guard(lock);
                failures++;
                std::cerr << order.files.front() << ": " << error.what() << "\n";
            }
        }
    };
    std::vector<std::thread> hands;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++) hands.emplace_back(craft);
    for (std::thread& hand : hands) hand.join();
    save();
    linkSpellings();
    std::cout << "assets: " << done << " made, " << total - done << " left as they were, " << failures << " failed";
    if (done) std::cout << "; the slowest took " << int(slowest.first) << " s: " << slowest.second;
    std::cout << "\n";
    return failures == 0;
}
