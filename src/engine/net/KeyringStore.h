#pragma once

#include "engine/base/SecureStore.h"

namespace engine {

// Keeps credentials in the desktop's keyring. Where none answers, or it is locked, they are remembered for
// this run only. Never asks the player to unlock anything, and waits two seconds for a keyring at most once.
class KeyringStore final : public SecureStore {
public:
    std::optional<std::string> Get(const std::string& key) override;
    bool Set(const std::string& key, const std::string& secret) override;
    bool Remove(const std::string& key) override;
    bool OutlivesRun() override;

private:
    MemorySecureStore memory;
    bool answers = true;
};

}  // namespace engine
