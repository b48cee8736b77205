#pragma once
#include "engine/base/archive.h"
#include "engine/base/records/bytes_form.h"

// Writes a record in the binary format. Field names are stored once, so files stay small and a later version
// still finds its fields.
class bytes_writer final : public archive, bytes_form {
  public:
    explicit bytes_writer(std::string_view in_kind);
    std::string finish();  // empty if a value was invalid

  private:
    struct name {
        std::string text;
        size_t next = 0;  // the name that followed it last time, tried first
    };

    void flag(bool& inout_flag) override;
    void integer(int64_t& inout_number) override;
    void integer(uint64_t& inout_number) override;
    void real(float& inout_number) override;
    void real(double& inout_number) override;
    void text(std::string& inout_text) override;
    bool none(bool in_is_none) override;

    bool open_record() override;
    bool member(std::string_view in_name) override;
    size_t open_list(size_t in_count) override;
    void open_map() override;
    bool next_key() override { return true; }
    void next_item() override {}
    void close() override;

    void put(uint8_t in_byte) { bytes_ += static_cast<char>(in_byte); }
    void put_size(uint64_t in_size);
    void put_text(std::string_view in_text);

    std::string bytes_;
    std::string ends_;  // the terminator of each open level
    std::vector<name> names_{1};
    size_t last_name_ = 0;
};
