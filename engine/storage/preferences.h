#pragma once
#include <string>
#include <string_view>

// Small facts of this device by a plain key: the last way to log in, a sign-in under way. They are no part of
// a player's progress and never leave the device.
class preferences {
  public:
    static std::string text(std::string_view in_key, std::string_view in_default = {});
    static int integer(std::string_view in_key, int in_default = 0);
    static void set(std::string_view in_key, std::string_view in_text);
    static void set(std::string_view in_key, int in_number);
    static bool has(std::string_view in_key);
    static void remove(std::string_view in_key);

    // What was set stays only from here on. False when it can't be written; the next flush tries again.
    static bool flush();
    static void flush_later();  // no frame waits for it

  private:
    friend class storage;
    static void forget();  // read again from the folder that is used next
};
