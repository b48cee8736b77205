#pragma once
#include <string>
#include <string_view>

// A small key-value store for this device, such as the last login method. It holds no progress and never
// leaves the device.
class preferences {
  public:
    static std::string text(std::string_view in_key, std::string_view in_default = {});
    static int integer(std::string_view in_key, int in_default = 0);
    static void set(std::string_view in_key, std::string_view in_text);
    static void set(std::string_view in_key, int in_number);
    static bool has(std::string_view in_key);
    static void remove(std::string_view in_key);

    // Writes the changes. Returns false on failure; the next flush retries.
    static bool flush();
    static void flush_later();  // on the worker thread

  private:
    friend class storage;
    static void forget();  // reloads from the next folder that is used
};
