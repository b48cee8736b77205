#pragma once
#include "engine/base/owner.h"

// One process life: all managers from the first to the last. A relogin keeps it, a test ends it.
class process_lifetime {
  public:
    // Ends every manager, the last made first. What `instance()` makes afterwards is new.
    static void end();

  private:
    template <class T>
    friend class manager;
    static void add(void (*in_end)());
};

// Whoever there is one of in a process life: rules, stores, connections. None is a component. It is made when
// it is first asked for, and can already be reached while its init() runs. Destructors never ask for others.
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
