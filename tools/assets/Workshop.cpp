#include "Workshop.h"

#include <atomic>
#include <fstream>
#include <iostream>
#include <mutex>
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
    std::string stamp = data;
    for (const char* common : {"Picture.cpp", "Shapes.cpp", "Relief.cpp"}) stamp += sourceHash(common);
    for (const std::string& name : from) stamp += sourceHash(name);
    orders.push_back({file, hex64(stamp), std::move(make)});
}

bool Workshop::work(const std::string& only) {
    const fs::path stampFile = output / "stamps.json";
    nlohmann::json stamps = nlohmann::json::object();
    if (fs::exists(stampFile)) stamps = nlohmann::json::parse(contentOf(stampFile), nullptr, false);
    if (!stamps.is_object()) stamps = nlohmann::json::object();

    std::vector<const Order*> due;
    nlohmann::json kept = nlohmann::json::object();
    for (const Order& order : orders) {
        const bool fresh = stamps.value(order.file, "") == order.stamp && fs::exists(output / order.file);
        if (fresh || order.file.find(only) == std::string::npos)
            kept[order.file] = stamps.value(order.file, "");
        else
            due.push_back(&order);
    }
    // What is no longer ordered must not stay in the game.
    for (const auto& [file, stamp] : stamps.items())
        if (std::none_of(orders.begin(), orders.end(), [&](const Order& order) { return order.file == file; }))
            fs::remove(output / file);

    std::atomic<size_t> next = 0;
    std::mutex lock;
    size_t failures = 0, done = 0;
    const auto save = [&] {
        fs::create_directories(output);
        std::ofstream(stampFile) << kept.dump(0);
    };
    const auto craft = [&] {
        for (size_t i; (i = next++) < due.size();) {
            const Order& order = *due[i];
            try {
                order.make(output / order.file);
                const std::lock_guard guard(lock);
                kept[order.file] = order.stamp;
                if (++done % 50 == 0) save();  // an interrupted run goes on where it stopped
            } catch (const std::exception& error) {
                const std::lock_guard guard(lock);
                failures++;
                std::cerr << order.file << ": " << error.what() << "\n";
            }
        }
    };
    std::vector<std::thread> hands;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++) hands.emplace_back(craft);
    for (std::thread& hand : hands) hand.join();
    save();
    std::cout << "assets: " << done << " made, " << orders.size() - due.size() << " kept, " << failures << " failed\n";
    return failures == 0;
}
