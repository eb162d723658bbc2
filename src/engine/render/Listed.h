#pragma once
#include <vector>

namespace engine {

// Keeps all living objects of one kind, in the order in which they were made.
template <class T>
class Listed {
public:
    static const std::vector<T*>& All() { return all; }

protected:
    Listed() { all.push_back(static_cast<T*>(this)); }
    ~Listed() { std::erase(all, static_cast<T*>(this)); }

private:
    static inline std::vector<T*> all;
};

}  // namespace engine
