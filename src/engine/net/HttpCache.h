#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace engine {

// Answers of web servers kept in the player's folder, for as long as the servers allow.
class HttpCache {
public:
    static std::uintmax_t Size();  // bytes
    // Removes what is older, then the oldest until the rest is small enough.
    static void Maintain(std::chrono::seconds maxAge, std::uintmax_t maxBytes);
    static void Clear();
    static void Remove(const std::string& url);  // an answer that turned out to be damaged

    // For HttpRequest: one file holds one answer.
    struct Entry {
        std::string url, etag, lastModified;
        std::int64_t freshUntil = 0;  // seconds since 1970
        std::string body;
    };
    static std::filesystem::path FileOf(const std::string& url);
    static std::optional<Entry> Read(const std::filesystem::path& file, const std::string& url);
    static void Write(const std::filesystem::path& file, const Entry& entry);
};

}  // namespace engine
