#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/owner.h"

// An event calls its listeners in subscription order, from a snapshot taken when the raise begins: one that
// subscribes meanwhile is not called, one that unsubscribes still is, and a destroyed or inactive one never
// is. A handler may do anything, including destroying the sender.
//
//     event<int, const reward_data&> event_take;
//     on(reward_mgr::instance().event_take, &reward_popup::onTake);      // in an owner

class event_base {
  public:
    event_base() = default;
    event_base(const event_base&) = delete;
    event_base& operator=(const event_base&) = delete;
    virtual ~event_base();

    // Whether a raise would reach an active listener.
    bool has_listeners() const;
    void remove(const owner& in_listener);

  protected:
    struct entry {
        ref<owner> listener;
        uint64_t left = 0;  // 0: still listening
        virtual ~entry() = default;
    };
    // Shared by the event and its raises in progress, so that it outlives a sender that a handler destroys.
    struct entry_list {
        std::vector<std::unique_ptr<entry>> entries;
        int raises = 0;
        bool is_sender_gone = false;
    };
    // Iterates over the listeners that existed when it was constructed.
    class walk {
      public:
        explicit walk(event_base& in_event);
        ~walk();
        walk(const walk&) = delete;
        entry* next();  // the next active listener; null at the end

      private:
        entry_list* list_;
        uint64_t began_;
        size_t at_ = 0;
        size_t end_ = 0;
    };

    void add_entry(owner& in_listener, std::unique_ptr<entry> in_entry);

  private:
    static void tidy(entry_list& inout_list);

    entry_list* list_ = nullptr;  // allocated with the first listener
};

template <class... Args>
class event : public event_base {
  public:
    using handler = std::function<void(Args...)>;

    // Returns whether any listener was called.
    virtual bool raise(Args... in_args) { return call(in_args...); }

    // Subscribe through owner::on instead.
    void add(owner& in_listener, handler in_call) {
        auto made = std::make_unique<call_entry>();
        made->call = std::move(in_call);
        add_entry(in_listener, std::move(made));
    }

  protected:
    template <class... Given>
    bool call(Given&... in_args) {
        bool was_called = false;
        walk listeners(*this);
        while (auto* listener = static_cast<call_entry*>(listeners.next())) {
            was_called = true;
            listener->call(in_args...);
        }
        return was_called;
    }

  private:
    struct call_entry : entry {
        handler call;
    };
};

// The deferred calls of folded events, at most one for each event and key. The game delivers them once a
// frame, except while it is paused.
class folded_calls {
  public:
    static void deliver();
    static void clear();

  private:
    template <class... Args>
    friend class folded_event;

    struct call : pooled {
        virtual ~call() = default;
        virtual void run() = 0;
        bool pass_frame();  // returns true when it is due
        const event_base* sender = nullptr;
        std::string key;
        int frames = 1;  // 0: waits for seconds
        float seconds = 0;
        bool is_real = false;
    };
    struct call_lists;

    static call_lists& all();
    static void put(std::unique_ptr<call> in_call);
    static void drop(const event_base& in_sender);
};

// An event that coalesces its raises: listeners are called once, in the next frame, with the last arguments.
// Without listeners a raise is dropped and returns false. It can also debounce by seconds:
//
//     folded_event<> event_quiet{real_seconds(0.1f)};
template <class... Args>
class folded_event : public event<Args...> {
  public:
    explicit folded_event(int in_frames = 1) : frames_(in_frames) {}
    explicit folded_event(const wait& in_wait)
        : frames_(0),
          seconds_(static_cast<float>(in_wait.seconds)),
          is_real_(in_wait.kind == wait::clock::REAL) {}
    ~folded_event() override { folded_calls::drop(*this); }

    bool raise(Args... in_args) override { return raise_as({}, in_args...); }

    // Coalesces per key, so that a raise for one unit doesn't replace that for another.
    bool raise_as(std::string_view in_key, Args... in_args) {
        return put(in_key, frames_, seconds_, in_args...);
    }
    // Delays by so many seconds, not by the usual wait; 0 delivers at once.
    bool raise_after(float in_seconds, Args... in_args) {
        return in_seconds > 0 ? put({}, 0, in_seconds, in_args...) : raise_now(in_args...);
    }
    bool raise_now(Args... in_args) { return this->call(in_args...); }

  private:
    // Const pointers are allowed because table rows live as long as the process.
    template <class T>
    static constexpr bool is_safe_to_keep =
        !std::is_pointer_v<std::decay_t<T>> || std::is_const_v<std::remove_pointer_t<std::decay_t<T>>>;

    struct later : folded_calls::call {
        later(folded_event& in_event, std::tuple<std::decay_t<Args>...> in_args)
            : target(in_event), args(std::move(in_args)) {}
        void run() override {
            std::apply([this](auto&... each) { target.call(each...); }, args);
        }
        folded_event& target;
        std::tuple<std::decay_t<Args>...> args;
    };

    bool put(std::string_view in_key, int in_frames, float in_seconds, Args... in_args) {
        static_assert((is_safe_to_keep<Args> && ...),
                      "keep a ref, not a pointer: the target may be gone by then");
        if (!this->has_listeners()) return false;
        auto made = std::make_unique<later>(*this, std::tuple<std::decay_t<Args>...>(in_args...));
        made->sender = this;
        made->key = in_key;
        made->frames = in_frames;
        made->seconds = in_seconds;
        made->is_real = is_real_;
        folded_calls::put(std::move(made));
        return true;
    }

    int frames_;
    float seconds_ = 0;
    bool is_real_ = false;
};

template <class... Args, class Self, class... Taken>
void owner::on(event<Args...>& in_event, void (Self::*in_method)(Taken...)) {
    auto* self = static_cast<Self*>(this);
    if constexpr (sizeof...(Taken) == 0) {
        in_event.add(*this, [self, in_method](Args...) { (self->*in_method)(); });
    } else {
        in_event.add(*this, [self, in_method](Args... in_args) { (self->*in_method)(in_args...); });
    }
}

template <class... Args, class Call>
requires std::is_invocable_v<Call, Args...>
void owner::on(event<Args...>& in_event, Call in_call) {
    in_event.add(*this, std::move(in_call));
}

template <class... Args>
void owner::off(event<Args...>& in_event) {
    in_event.remove(*this);
}
