#pragma once
#include <cstdint>
#include <type_traits>
#include <vector>

// Weak references. A `ref<T>` to a `referable` object (a node, component, manager or unit) reads null once
// the object is destroyed. Refs are small, don't allocate in the steady state, and may be kept indefinitely.

class referable {
  public:
    referable() = default;
    referable(const referable&) {}  // a copy has its own identity
    referable& operator=(const referable&) { return *this; }

    // Destroyed, although its memory is not freed yet.
    bool is_gone() const { return place_ == GONE; }

  protected:
    ~referable() { forget(); }

    // Makes all present and future refs read null, while the memory may live on.
    void forget();

  private:
    template <class T>
    friend class ref;

    static constexpr uint32_t NEVER_HELD = 0;
    static constexpr uint32_t GONE = ~0u;

    uint32_t hold() const;  // its slot in the generation table, allocated for the first ref

    // Never destroyed, because static objects may still be destroyed after it.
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
        if (place_ == referable::GONE)
            *this = {};
        else
            generation_ = referable::generations_[place_];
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
