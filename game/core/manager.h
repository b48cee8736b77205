#pragma once
#include "engine/base/owner.h"

// The lifetime of all managers. A relogin keeps them; a test ends them.
class process_lifetime {
  public:
    // Destroys every manager in reverse order of creation. `instance()` then creates new ones.
    static void end();

  private:
    template <class T>
    friend class manager;
    static void add(void (*in_end)());
};

// The singleton base for rules, stores and connections. An instance is created on first use, and is already
// reachable while its init() runs. Destructors must not call instance().
//
//     class shop_mgr : public manager<shop_mgr> { ... };      shop_mgr::instance().buy(offer);
template <class T>
class manager : public owner {
  public:
    static T& instance() {
        if (!instance_) {
            auto* made = new T;
            instance_ = made;
            process_lifetime::add([] { delete instance_; });
            made->init();
        }
        return *instance_;
    }
    static bool exists() { return instance_; }

    virtual void init() {}

  protected:
    manager() = default;
    ~manager() override { instance_ = nullptr; }

  private:
    static inline T* instance_ = nullptr;
};
