#pragma once
#include <vector>

namespace engine {

// Keeps all living objects of one kind, in the order in which they were made.
template <class T>
class Listed {
public:
    static std::vector<T*> All() {
        std::vector<T*> found;
        for (Listed* one : living) found.push_back(static_cast<T*>(one));
        return found;
    }

protected:
    Listed() { living.push_back(this); }
    ~Listed() { std::erase(living, this); }

private:
    static inline std::vector<Listed*> living;
};

}  // namespace engine
