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
//
// One line in its .cpp, outside any namespace, compiles its construction there and not in every caller:
//
//     CREATE_MANAGER(ns_shop::shop_mgr)
template <class T>
class manager : public owner {
  public:
    static T& instance() {
        if (!instance_) create_manager(static_cast<manager*>(nullptr));
        return *instance_;
    }
    static bool exists() { return instance_; }

    virtual void init() {}

  protected:
    manager() = default;
    ~manager() override { instance_ = nullptr; }

  private:
    friend void create_manager(manager*);  // defined by CREATE_MANAGER
    static void create() {
        auto* made = new T;
        instance_ = made;
        process_lifetime::add([] { delete instance_; });
        made->init();
    }

    static inline T* instance_ = nullptr;
};

#define CREATE_MANAGER(...) \
    void create_manager(manager<__VA_ARGS__>*) { manager<__VA_ARGS__>::create(); }
