#pragma once
#include <type_traits>
#include <utility>

namespace engine {

// Everything that can be destroyed while others still refer to it. Hold a Ref, never a raw pointer, beyond
// the call that you are in.
class Object {
public:
    Object() : life(new Life{this, 1}) {}
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() {
        EndLife();
        Release(life);
    }

protected:
    // From here on every Ref to this object reads as none.
    void EndLife() { life->object = nullptr; }

private:
    friend class World;
    template <class T>
    friend class Ref;
    struct Life {
        Object* object;
        int holders;
    };
    static void Release(Life* life) {
        if (life && --life->holders == 0) delete life;
    }
    Life* life;
};

// A reference that reads as none once its object is destroyed. Main thread only; costs one counter.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : life(object ? static_cast<const Object*>(object)->life : nullptr) { Hold(); }
    Ref(const Ref& other) : life(other.life) { Hold(); }
    Ref(Ref&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}
    ~Ref() { Object::Release(life); }
    Ref& operator=(Ref other) noexcept {
        std::swap(life, other.life);
        return *this;
    }

    T* Get() const { return life && life->object ? static_cast<T*>(life->object) : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    void Hold() const {
        if (life) ++life->holders;
    }
    Object::Life* life = nullptr;
};

}  // namespace engine
