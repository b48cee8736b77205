#pragma once
#include <cstdint>
#include <type_traits>
#include <vector>

// Weak handles. Nodes, components, managers, units: whatever others may outlive is `referable`, and a
// `ref<T>` to it reads null from the moment it is gone. Refs are small, never allocate once the game is
// warm, and may be kept by timers, folded events and lists for as long as they like.

class referable {
  public:
    referable() = default;
    referable(const referable&) {}  // a copy is another thing, with refs of its own
    referable& operator=(const referable&) { return *this; }

    // Known to be gone already, though its memory still stands.
    bool is_gone() const { return place_ == GONE; }

  protected:
    ~referable() { forget(); }

    // From here on every ref reads null, also those still to be made, while the memory may live on.
    void forget();

  private:
    template <class T>
    friend class ref;

    static constexpr uint32_t NEVER_HELD = 0;
    static constexpr uint32_t GONE = ~0u;

    uint32_t hold() const;  // its place in the table of generations, taken with the first ref

    // Never destroyed: what lives until the process ends may still forget itself.
    static inline auto& generations_ = *new std::vector<uint32_t>{0};
    static inline auto& free_places_ = *new std::vector<uint32_t>;
    mutable uint32_t place_ = NEVER_HELD;
};

template <class T>
class ref {
  public:
    ref() = default;
    ref(std::nullptr_t) {}
    ref(T* target) : target_(target) {
        if (!target) return;
        place_ = static_cast<const referable*>(target)->hold();
        if (place_ == referable::GONE) *this = {};
        else generation_ = referable::generations_[place_];
    }
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    ref(const ref<U>& other) : ref(other.get()) {}

    T* get() const { return target_ && referable::generations_[place_] == generation_ ? target_ : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }
    bool operator==(const ref& other) const { return get() == other.get(); }
    bool operator==(const T* other) const { return get() == other; }

  private:
    T* target_ = nullptr;
    uint32_t place_ = 0;
    uint32_t generation_ = 0;
};
