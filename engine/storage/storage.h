#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class folder;

// The game's files on the device, the one door to what outlives a session. Names are plain: small letters,
// digits, '.', '_' and '-', no folders.
class storage {
  public:
    static std::optional<std::string> read(std::string_view in_name);
    static bool write(std::string_view in_name, std::string_view in_bytes);  // whole or not at all
    static bool remove(std::string_view in_name);
    static std::vector<std::string> list();
    static void settle();  // what was written so far outlives a power cut, and not only the process
    // For a library that keeps a file of its own beside them. Empty: there is no disk, and it stays in
    // memory.
    static std::string path_of(std::string_view in_name);

    // One small file holds up a frame for 7 ms on a good disk. Who writes while the game plays hands the work
    // over: a thread does it, one piece after the other, and may call all of the above. In memory it is done
    // at once. Answers a number to wait for.
    static int later(std::function<void()> in_work);
    static void wait(int in_number);
    static void wait();  // for all of it

    // Waits for what was handed over. The folder must outlive its use. Null, as at the start: files live in
    // memory, and anew.
    static void use(folder* in_folder);
};
