#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace ns_save_data {

// What the save system asks of whoever keeps a part of the player's progress. Nobody writes these by hand: a
// store derives from saved<> (saved.h) and tells its record. The registry knows its type, file and place.
class save_data_interface {
  public:
    virtual ~save_data_interface() = default;

    virtual void init() = 0;  // the state of a new player; nothing is written
    virtual bool reset();     // the same, and written at once
    // Asks for the local file: now, or together with other changes a moment later. An opponent's store is
    // never written.
    virtual bool save(bool in_is_direct = false, bool in_is_force = false);

    virtual std::string save_to_str() = 0;   // the server's copy, as JSON; empty when it can't be made
    virtual std::string save_to_data() = 0;  // the local file's bytes; empty when they can't be made
    virtual std::string save_to_log() { return {}; }  // one short line on the state, or none

    // Reads the whole record and leaves the state alone; calling what it answers puts the record in force.
    // None: the text is damaged or holds another record. So several stores can change together or not at all.
    using change = std::function<bool()>;
    virtual change read_str(std::string_view in_str, bool in_is_from_server) = 0;
    virtual change read_data(std::string_view in_bytes, bool in_is_from_server) = 0;
    bool load_from_str(std::string_view in_str, bool in_is_from_server = false);
    bool load_from_data(std::string_view in_bytes, bool in_is_from_server = false);

    virtual bool is_lang() const { return false; }  // a table of texts, which is no progress

  protected:
    static void report_error(std::string_view in_from, std::string_view in_what, std::string_view in_error);
};

// Every store class of the program, recorded before main, so that start-up can find one that the save-type
// table lacks and that would therefore never be saved.
std::vector<const std::type_info*>& store_classes();
template <class T>
inline const bool IS_STORE_CLASS_RECORDED = (store_classes().push_back(&typeid(T)), true);

}  // namespace ns_save_data
