/*
 * Waits for scheduled reminders in routines and shows each on a phone_screen, once the player has
 * allowed it in a dialog. The answer is kept in the preferences, while the waiting reminders live
 * only in memory. schedule() starts a remind() routine for an id, and waiting_ keeps its handle
 * and its screen so that cancel() can undo either stage.
 */
#include <map>

#include "engine/device/desktop.h"
#include "engine/device/notifications.h"
#include "engine/device/phone_screen.h"
#include "engine/storage/preferences.h"

namespace {

// Shows notifications only while the game is running.
class desktop_reminders : public notifications, owner {
  public:
    void ask_permission() override {
        if (state() != permission::UNASKED) return;
        // Set before show(), which may call back at once with -1 and clear it again.
        is_asking_ = true;
        const phone_screen::dialog shown{
            "@DEVICE_REMINDERS", "@DEVICE_REMINDERS_ASK", {"@DEVICE_ALLOW", "@DEVICE_REFUSE"}};
        phone_screen::show(*this, "permission", shown, [this](int in_choice) {
            is_asking_ = false;
            // Closing without a choice saves nothing, so the player can be asked again.
            if (in_choice < 0) return;
            // The enum's number is saved, GRANTED as 2 and DENIED as 3, so the order of permission
            // must not change.
            preferences::set(KEY,
                             static_cast<int>(in_choice == 0 ? permission::GRANTED : permission::DENIED));
            preferences::flush();
        });
    }

    permission state() const override {
        return is_asking_ ? permission::PENDING : static_cast<permission>(preferences::integer(KEY));
    }

    bool schedule(int in_id, const std::string& in_title, const std::string& in_text,
                  double in_seconds) override {
        if (state() != permission::GRANTED) return false;
        cancel(in_id);
        waiting_[in_id].steps = start(remind(in_id, in_title, in_text, in_seconds));
        return true;
    }

    bool cancel(int in_id) override {
        auto found = waiting_.find(in_id);
        if (found == waiting_.end()) return true;
        // The routine stops before its entry goes, since remind() looks the entry up with [] and
        // would create it anew.
        stop(found->second.steps);
        if (found->second.screen) found->second.screen->close();
        waiting_.erase(found);
        return true;
    }

    bool cancel_all() override {
        while (!waiting_.empty()) cancel(waiting_.begin()->first);
        return true;
    }

  private:
    static constexpr std::string_view KEY = "desktop_reminders";
    static constexpr float SHOWN_SECONDS = 6;

    struct reminder {
        routine_handle steps;
        ref<phone_screen> screen;
    };

    // Takes the strings by value because the routine outlives the call to schedule() and its
    // references.
    routine remind(int in_id, std::string in_title, std::string in_text, double in_seconds) {
        co_await real_seconds(static_cast<float>(in_seconds));
        waiting_[in_id].screen = phone_screen::show(*this, "reminder", {in_title, in_text, {}}, [](int) {});
        co_await real_seconds(SHOWN_SECONDS);
        if (auto* screen = waiting_[in_id].screen.get()) screen->close();
    }

    std::map<int, reminder> waiting_;
    bool is_asking_ = false;
};

}  // namespace

std::unique_ptr<notifications> make_desktop_reminders() { return std::make_unique<desktop_reminders>(); }
