#pragma once

#include <map>
#include <optional>
#include <string>

namespace engine {

// Keeps credentials outside the settings file: the desktop's keyring, or this run's memory.
class SecureStore {
public:
    virtual ~SecureStore() = default;
    virtual std::optional<std::string> Get(const std::string& key) = 0;
    // False when the store refused; the value is then not kept.
    virtual bool Set(const std::string& key, const std::string& secret) = 0;
    virtual bool Remove(const std::string& key) = 0;
    // Whether what it is given now is still there at the next start.
    virtual bool OutlivesRun() = 0;
};

// Forgets everything when the program ends.
class MemorySecureStore final : public SecureStore {
public:
    std::optional<std::string> Get(const std::string& key) override {
        const auto found = secrets.find(key);
        return found == secrets.end() ? std::nullopt : std::optional(found->second);
    }
    bool Set(const std::string& key, const std::string& secret) override {
        secrets[key] = secret;
        return true;
    }
    bool Remove(const std::string& key) override {
        secrets.erase(key);
        return true;
    }
    bool OutlivesRun() override { return false; }

private:
    std::map<std::string, std::string> secrets;
};

}  // namespace engine
