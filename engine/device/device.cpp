/*
 * Gives the game one place to reach the platform's services, facts about the machine, the browser,
 * the clipboard and the focus. The services and the remembered values live in one device_state,
 * which use() replaces as a whole. Other threads, and services that must not raise events inside a
 * call, hand their work to post(); the frame loop runs it on the main thread through update().
 * That queue is separate from the state and is the only part guarded by a lock.
 */
#include "engine/device/device.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <array>
#include <cstring>
#include <fstream>
#include <mutex>
#include <vector>

#include "engine/base/hashes.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/device/billing.h"
#include "engine/device/desktop.h"
#include "engine/device/notifications.h"
#include "engine/device/rewarded_ads.h"
#include "engine/device/sign_in_browser.h"
#include "engine/device/web_view.h"
#include "engine/storage/preferences.h"

namespace {

struct device_state {
    device::services given;
    std::unique_ptr<billing> store = make_desktop_store();
    std::unique_ptr<rewarded_ads> ads = make_desktop_ads();
    std::unique_ptr<notifications> reminders = make_desktop_reminders();
    std::unique_ptr<web_view> web = make_desktop_web();
    std::unique_ptr<sign_in_browser> sign_in = make_desktop_sign_in();
    std::string copied, opened;
    bool has_focus = true;
};
// Allocated once and never freed, so no destructor runs at exit, when the things it relies on may
// already be gone.
std::unique_ptr<device_state>& device_now() {
    static auto& now = *new auto(std::make_unique<device_state>());
    return now;
}

template <class T>
T& one_of(T* in_given, const std::unique_ptr<T>& in_own) {
    return in_given ? *in_given : *in_own;
}

struct call_queue {
    std::mutex lock;
    std::vector<std::function<void()>> calls;
};
call_queue& calls_for_main_thread() {
    static auto& queue = *new call_queue;
    return queue;
}

// Headless and in tests no browser opens and no clipboard changes.
bool has_desktop() {
    // SDL returns null while no video driver is initialised, which counts as no desktop.
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen" && std::string_view(driver) != "dummy";
}

// SDL reports success even without the program that it starts.
bool can_open_addresses() {
    const char* folders = std::getenv("PATH");
    return std::ranges::any_of(split(folders ? folders : "", ":"), [](std::string_view each) {
        // With a PATH of "/usr/local/bin:/usr/bin" this tests /usr/local/bin/xdg-open, then
        // /usr/bin/xdg-open. One executable hit is enough.
        return access(format_text("{}/xdg-open", each).c_str(), X_OK) == 0;
    });
}

std::string first_line(const char* in_file) {
    std::string line;
    std::ifstream stream(in_file);
    // A file that can't be opened leaves the line empty, which model() turns into "PC".
    std::getline(stream, line);
    return line;
}

}  // namespace

void device::use(const services& in_services) {
    {
        auto& queue = calls_for_main_thread();
        std::lock_guard guard(queue.lock);
        queue.calls.clear();
    }
    // A new state also forgets the copied text and the opened URL and sets the focus to true.
    device_now() = std::make_unique<device_state>();
    device_now()->given = in_services;
}

billing& device::store() { return one_of(device_now()->given.store, device_now()->store); }
rewarded_ads& device::ads() { return one_of(device_now()->given.ads, device_now()->ads); }
notifications& device::reminders() { return one_of(device_now()->given.reminders, device_now()->reminders); }
web_view& device::web() { return one_of(device_now()->given.web, device_now()->web); }
sign_in_browser& device::sign_in() { return one_of(device_now()->given.sign_in, device_now()->sign_in); }

// ---- device information

std::string device::id() {
    constexpr std::string_view KEY = "device_id";
    if (!preferences::has(KEY)) {
        preferences::set(KEY, random_guid());
        // Written out at once, so that the id just handed out is the one found at the next start.
        preferences::flush();
    }
    return preferences::text(KEY);
}

std::string device::model() {
    std::string name = first_line("/sys/devices/virtual/dmi/id/product_name");
    return name.empty() ? "PC" : name;
}

std::string device::system() {
    utsname found{};
    return uname(&found) == 0 ? format_text("{} {}", found.sysname, found.release) : std::string();
}

std::string device::locale_language() {
    for (const char* each : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* set = std::getenv(each);
        // The first variable that is set and not empty decides, even if it leads to the default.
        // "ko_KR.UTF-8" is cut to "ko_KR" and becomes "ko-KR"; "C.UTF-8" is cut to "C" and gives
        // "en-US".
        if (!set || !*set) continue;
        std::string name(set, std::strcspn(set, ".@"));  // "ko_KR.UTF-8"
        std::ranges::replace(name, '_', '-');
        return name == "C" || name == "POSIX" ? DEFAULT_LANGUAGE : name;
    }
    return DEFAULT_LANGUAGE;
}

int device::memory() {
    // Widened to 64 bits before multiplying, as the byte count exceeds an int: 4194304 pages of
    // 4096 bytes give 16384 megabytes.
    return static_cast<int>(int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE) / (1024 * 1024));
}

// ---- browser, clipboard and focus

bool device::open_address(const std::string& in_address) {
    bool is_known = std::ranges::any_of(std::array{"https://", "http://", "mailto:"}, [&](const char* each) {
        return in_address.size() > std::strlen(each) && in_address.starts_with(each);
    });
    // Blanks and control characters in a URL could be an injection.
    if (!is_known || std::ranges::any_of(in_address, [](unsigned char c) { return c <= ' ' || c == 127; })) {
        log_error("device", "refusing to open the URL: {}", in_address);
        return false;
    }
    device_now()->opened = in_address;
    // Without a desktop, recording the URL counts as success.
    return !has_desktop() || (can_open_addresses() && SDL_OpenURL(in_address.c_str()) == 0);
}

const std::string& device::opened() { return device_now()->opened; }

void device::copy(const std::string& in_text) {
    device_now()->copied = in_text;
    if (has_desktop()) SDL_SetClipboardText(in_text.c_str());
}

std::string device::copied() {
    // With a desktop the system's clipboard is read, so the text may come from another program.
    if (!has_desktop()) return device_now()->copied;
    char* text = SDL_GetClipboardText();
    std::string copied = text ? text : "";
    // SDL allocated the text, so SDL has to free it.
    SDL_free(text);
    return copied;
}

bool device::has_screen_keyboard() { return SDL_HasScreenKeyboardSupport() == SDL_TRUE; }

bool device::has_focus() { return device_now()->has_focus && !ads().is_on_screen(); }
void device::set_focus(bool in_has_focus) { device_now()->has_focus = in_has_focus; }

// ---- calls from other threads

void device::post(std::function<void()> in_call) {
    auto& queue = calls_for_main_thread();
    std::lock_guard guard(queue.lock);
    queue.calls.push_back(std::move(in_call));
}

void device::update() {
    auto& queue = calls_for_main_thread();
    for (;;) {  // also runs the calls that these queue
        std::vector<std::function<void()>> calls;
        {
            std::lock_guard guard(queue.lock);
            // The swap empties the queue under the lock and the calls run outside it. A call can
            // therefore post() another without locking the mutex twice, and other threads don't
            // wait for it. A call that always posts again would keep this loop from ending.
            calls.swap(queue.calls);
        }
        if (calls.empty()) return;
        for (auto& each : calls) each();
    }
}

void rewarded_ads::report(ad_report in_report) {
    // Captures the service itself, which must still exist when update() runs the call.
    device::post([this, in_report] { event_report.raise(in_report); });
}
