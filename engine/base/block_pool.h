#pragma once
#include <cstddef>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

// Free lists of small memory blocks, for what a battle makes and drops many times a second: target lists,
// shots, timers. Released blocks are kept for reuse, so a warm game takes none of these from the heap.
// Under the address sanitizer nothing is kept, so that a use after free is still found.
namespace block_pool {
inline constexpr size_t BLOCK_SIZE_MAX = 8192;  // larger requests always go to the heap

void* allocate(size_t in_size);
void release(void* in_block, size_t in_size) noexcept;  // with the size that was asked for
}  // namespace block_pool

template <class T>
struct pool_allocator {
    using value_type = T;

    pool_allocator() = default;
    template <class U>
    pool_allocator(const pool_allocator<U>&) {}

    T* allocate(size_t in_count) {
        static_assert(alignof(T) <= alignof(std::max_align_t));
        return static_cast<T*>(block_pool::allocate(in_count * sizeof(T)));
    }
    void deallocate(T* in_block, size_t in_count) { block_pool::release(in_block, in_count * sizeof(T)); }
    bool operator==(const pool_allocator&) const = default;
};

template <class T>
using pooled_vector = std::vector<T, pool_allocator<T>>;

// Base of a class whose instances come from the pool.
struct pooled {
    static void* operator new(size_t in_size) { return block_pool::allocate(in_size); }
    static void operator delete(void* in_block, size_t in_size) { block_pool::release(in_block, in_size); }
};

// A move-only std::function<void()> that keeps its captures in the pool.
class pooled_callback {
  public:
    pooled_callback() = default;
    pooled_callback(std::nullptr_t) {}
    template <class Call>
    requires(!std::is_same_v<Call, pooled_callback> && std::is_invocable_v<Call&>)
    pooled_callback(Call in_call) {
        if constexpr (std::is_assignable_v<Call&, std::nullptr_t>) {  // a std::function or a pointer
            if (!in_call) return;
        }
        target_ = std::make_unique<holder<Call>>(std::move(in_call));
    }

    explicit operator bool() const { return target_ != nullptr; }
    void operator()() const { target_->run(); }

  private:
    struct callable : pooled {
        virtual ~callable() = default;
        virtual void run() = 0;
    };
    template <class Call>
    struct holder : callable {
        explicit holder(Call in_call) : call(std::move(in_call)) {}
        void run() override { call(); }
        Call call;
    };

    std::unique_ptr<callable> target_;
};
