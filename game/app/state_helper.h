#pragma once
#include <memory>
#include <vector>

// One state of a scene's or a unit's state machine.
template <class Owner>
class state {
  public:
    virtual ~state() = default;
    virtual void enter(Owner&) {}
    virtual void execute(Owner&, float /*in_time_elapsed*/) {}
    virtual void exit(Owner&) {}
};

// A state machine with one state for each member of an enumeration. A change takes effect at once, even
// inside enter, execute or exit.
//
//     state_helper<scene_login, login_enum::state> states_{*this};
//     states_.add_state(login_enum::state::TITLE, std::make_unique<state_title>());
//     states_.change_state(login_enum::state::TITLE);
template <class Owner, class Type>
class state_helper {
  public:
    static constexpr Type NONE = static_cast<Type>(-1);

    explicit state_helper(Owner& in_owner) : owner_(in_owner) {}

    bool add_state(Type in_type, std::unique_ptr<state<Owner>> in_state) {
        auto at = static_cast<size_t>(in_type);
        if (in_type <= NONE || !in_state || get_state(in_type)) return false;
        if (at >= items_.size()) items_.resize(at + 1);
        items_[at] = std::move(in_state);
        return true;
    }
    state<Owner>* get_state(Type in_type) const {
        auto at = static_cast<size_t>(in_type);
        return in_type > NONE && at < items_.size() ? items_[at].get() : nullptr;
    }
    Type get_state_type(const state<Owner>* in_state) const {
        for (size_t i = 0; in_state && i < items_.size(); ++i) {
            if (items_[i].get() == in_state) return static_cast<Type>(i);
        }
        return NONE;
    }

    // With a second type, changes only from that state, so that a late callback is ignored. The first member
    // can't be required.
    bool change_state(Type in_type, Type in_check_current_type = NONE) {
        if (in_type == current_type_ || !get_state(in_type)) return false;
        if (in_check_current_type > Type() && in_check_current_type != current_type_) return false;
        Type last = std::exchange(current_type_, in_type);
        if (auto* left = std::exchange(current_, nullptr)) {
            prev_type_ = last;
            left->exit(owner_);
            if (current_type_ != in_type) return false;  // its exit() changed the state
        }
        current_ = get_state(in_type);
        current_->enter(owner_);
        return true;
    }
    bool change_state_using_state(const state<Owner>* in_state) {
        return change_state(get_state_type(in_state));
    }
    bool revert_to_prev_state() { return change_state(prev_type_); }
    // A state that is executed before the current one on every update.
    void set_global_state(Type in_type) { global_ = get_state(in_type); }

    void update(float in_time_elapsed) {
        if (global_) global_->execute(owner_, in_time_elapsed);
        if (current_) current_->execute(owner_, in_time_elapsed);
    }
    void reset() {
        current_ = global_ = nullptr, current_type_ = prev_type_ = NONE;
    }  // without calling exit()

    Type current_type() const { return current_type_; }
    Type prev_type() const { return prev_type_; }
    state<Owner>* current_state() const { return current_; }
    state<Owner>* prev_state() const { return get_state(prev_type_); }
    bool is_in_state(const state<Owner>* in_state) const { return in_state == current_; }

  private:
    Owner& owner_;
    std::vector<std::unique_ptr<state<Owner>>> items_;
    state<Owner>* current_ = nullptr;
    state<Owner>* global_ = nullptr;
    Type current_type_ = NONE;
    Type prev_type_ = NONE;
};
