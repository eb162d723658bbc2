#include "Workshop.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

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

namespace {

struct Lock {
    explicit Lock(const fs::path& file) : descriptor(open(file.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644)) {
        if (descriptor < 0 || flock(descriptor, LOCK_EX) != 0) throw std::runtime_error("cannot lock " + file.string());
    }
    ~Lock() { close(descriptor); }
    Lock(const Lock&) = delete;
    Lock& operator=(const Lock&) = delete;
    int descriptor;
};

// The stamps of the files as they are; none when there are no files yet.
nlohmann::json stampsIn(const fs::path& file) {
    const auto stamps = fs::exists(file) ? nlohmann::json::parse(contentOf(file), nullptr, false) : nlohmann::json();
    return stamps.is_object() ? stamps : nlohmann::json::object();
}

}  // namespace

std::vector<const Workshop::Order*> Workshop::due(const nlohmann::json& stamps, const Wanted& isWanted) const {
    std::vector<const Order*> found;
    for (const Order& order : orders) {
        const bool isFresh = std::all_of(order.files.begin(), order.files.end(), [&](const std::string& file) {
            return stamps.value(file, "") == order.stamp && fs::exists(output / file);
        });
        if (!isFresh && isWanted(order.files)) found.push_back(&order);
    }
    return found;
}

bool Workshop::work(const Wanted& isWanted) {
    const fs::path stampFile = output / "stamps.json", easel = output.string() + "-unfinished";
    if (due(stampsIn(stampFile), isWanted).empty()) return true;  // without waiting for another painter
    fs::create_directories(output);
    const Lock alone(output.string() + ".lock");
    const nlohmann::json stamps = stampsIn(stampFile);
    const std::vector<const Order*> due = this->due(stamps, isWanted);

    // What is no longer ordered must not stay in the game.
    nlohmann::json kept = stamps;
    std::set<std::string> ordered;
    for (const Order& order : orders) ordered.insert(order.files.begin(), order.files.end());
    for (const auto& [file, stamp] : stamps.items())
        if (!ordered.count(file)) {
            fs::remove(output / file);
            kept.erase(file);
        }

    std::atomic<size_t> next = 0;
    std::mutex lock;
    size_t failures = 0, done = 0, rounds = 0;
    std::pair<double, std::string> slowest;
    const auto save = [&] {
        std::ofstream(easel.string() + ".json") << kept.dump(0);
        fs::rename(easel.string() + ".json", stampFile);
    };
    const auto craft = [&] {
        for (size_t i; (i = next++) < due.size();) {
            const Order& order = *due[i];
            try {
                const auto start = std::chrono::steady_clock::now();
                std::vector<fs::path> paths;
                for (const std::string& file : order.files) {
                    paths.push_back(easel / file);
                    fs::create_directories(paths.back().parent_path());
                    fs::create_directories((output / file).parent_path());
                }
                order.make(paths);
                for (const std::string& file : order.files) fs::rename(easel / file, output / file);
                const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
                const std::lock_guard guard(lock);
                slowest = std::max(slowest, {seconds, order.files.front()});
                for (const std::string& file : order.files) kept[file] = order.stamp;
                done += order.files.size();
                std::cout << "[" << ++rounds << "/" << due.size() << "] " << order.files.front() << std::endl;
                if (rounds % 30 == 0) save();  // an interrupted run goes on where it stopped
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
    fs::remove_all(easel);
    linkSpellings();
    std::cout << "assets: " << done << " made, " << failures << " failed";
    if (done) std::cout << "; the slowest took " << int(slowest.first) << " s: " << slowest.second;
    std::cout << "\n";
    return failures == 0;
}
