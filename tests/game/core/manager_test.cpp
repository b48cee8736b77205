/*
 * Follows two managers, one created by the other's init, from first use to shutdown. Their
 * destructors write to a shared log, which shows that they end in reverse order of creation.
 */
#include <gtest/gtest.h>

#include "game/core/manager.h"

namespace {

std::vector<std::string> manager_log;

struct lower_mgr : manager<lower_mgr> {
    ~lower_mgr() override { manager_log.push_back("lower ends"); }
};
struct upper_mgr : manager<upper_mgr> {
    void init() override {
        EXPECT_EQ(&instance(), this) << "reachable from the managers that it creates";
        lower_mgr::instance();
    }
    ~upper_mgr() override { manager_log.push_back("upper ends"); }
};

}  // namespace

CREATE_MANAGER(lower_mgr)
CREATE_MANAGER(upper_mgr)

TEST(manager, lives_from_first_use_to_process_shutdown) {
    EXPECT_FALSE(upper_mgr::exists());
    ref<upper_mgr> held = &upper_mgr::instance();
    process_lifetime::end();
    // The reference empties itself when its manager is destroyed.
    EXPECT_FALSE(held);
    EXPECT_EQ(manager_log, (std::vector<std::string>{"lower ends", "upper ends"}));
    EXPECT_FALSE(lower_mgr::exists());
    // A manager can be created anew after shutdown, so the lifetime is ended once more.
    EXPECT_NE(&upper_mgr::instance(), nullptr);
    process_lifetime::end();
}
