/*
 * Keeps web answers on disk, one to a file, under a name computed from the address, so that no
 * index is needed. FileOf gives the name, Write fills the file, and Read gives the entry back only
 * if its address and length agree. Upkeep works from the folder listing alone: Maintain walks it
 * from the oldest file on, and Clear is its strictest case. Failures to write or remove are
 * logged, not thrown.
 */
#include "engine/net/HttpCache.h"

#include <fmt/format.h>
#include <openssl/sha.h>

#include <algorithm>
#include <fstream>
#include <nlohmann/json.hpp>
#include <system_error>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

fs::path Folder() { return Files::PersistentFolder() / "http"; }

struct Stored {
    fs::path path;
    fs::file_time_type written;
    std::uintmax_t size;
};

// Oldest first. Another running game may remove files meanwhile; those are left out.
std::vector<Stored> List() {
    std::vector<Stored> files;
    std::error_code gone;
    // A folder that does not exist yet gives an empty range, as the error goes into `gone`.
    for (const auto& entry : fs::directory_iterator(Folder(), gone)) {
        const auto written = entry.last_write_time(gone);
        if (gone) continue;
        const auto size = entry.file_size(gone);
        if (!gone) files.push_back({entry.path(), written, size});
    }
    std::ranges::sort(files, {}, &Stored::written);
    return files;
}

}  // namespace

std::uintmax_t HttpCache::Size() {
    std::uintmax_t size = 0;
    for (const Stored& file : List()) size += file.size;
    return size;
}

void HttpCache::Maintain(std::chrono::seconds maxAge, std::uintmax_t maxBytes) {
    const auto oldest = fs::file_time_type::clock::now() - maxAge;
    std::uintmax_t size = Size();
    for (const Stored& file : List()) {
        // The list is sorted by age, so the first file young enough ends the walk once the total
        // fits. With a limit of 100 and young files of 50, 40 and 30 bytes, 120 falls to 70 after
        // the first removal and the other two stay.
        if (file.written >= oldest && size <= maxBytes) break;
        std::error_code error;
        fs::remove(file.path, error);
        if (error)
            Log::Warning("The cached answer {} cannot be removed: {}", file.path.string(), error.message());
        else
            size -= file.size;
    }
}

void HttpCache::Clear() { Maintain(std::chrono::seconds(0), 0); }

void HttpCache::Remove(const std::string& url) {
    std::error_code error;
    fs::remove(FileOf(url), error);
    if (error) Log::Warning("The cached answer of {} cannot be removed: {}", url, error.message());
}

fs::path HttpCache::FileOf(const std::string& url) {
    unsigned char digest[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(url.data()), url.size(), digest);
    std::string name;
    // Two digits for each of the 32 bytes make a name of 64 characters, whatever the address
    // holds.
    for (const unsigned char byte : digest) name += fmt::format("{:02x}", byte);
    return Folder() / name;
}

// A line of JSON with the length of the body, then the body: a file cut short by a crash is no entry.
std::optional<HttpCache::Entry> HttpCache::Read(const fs::path& file, const std::string& url) {
    std::ifstream in(file, std::ios::binary);
    std::string line;
    if (!std::getline(in, line)) return std::nullopt;
    try {
        const auto head = nlohmann::json::parse(line);
        // A missing or mistyped field throws one of the JSON exceptions caught below.
        Entry entry{head.at("url"), head.at("etag"), head.at("lastModified"), head.at("freshUntil"), {}};
        entry.body.assign(std::istreambuf_iterator(in), {});
        if (entry.url == url && entry.body.size() == head.at("length").get<std::size_t>()) return entry;
    } catch (const nlohmann::json::exception& error) {
        Log::Warning("The cached answer {} is damaged and will be fetched again: {}", file.string(), error.what());
    }
    return std::nullopt;
}

void HttpCache::Write(const fs::path& file, const Entry& entry) {
    const nlohmann::json head = {{"url", entry.url},
                                 {"etag", entry.etag},
                                 {"lastModified", entry.lastModified},
                                 {"freshUntil", entry.freshUntil},
                                 {"length", entry.body.size()}};
    std::error_code ignored;  // opening the file reports it
    fs::create_directories(file.parent_path(), ignored);
    std::ofstream out(file, std::ios::binary);
    // The dump escapes line breaks inside strings, so the first one in the file ends the head. The
    // flush makes a full disk show in the test below.
    out << head.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) << '\n' << entry.body << std::flush;
    if (!out) Log::Warning("The answer of {} cannot be cached in {}", entry.url, file.string());
}

}  // namespace engine
