#pragma once
#include "engine/base/archive.h"

// Writes a record as compact JSON, in field order. Floats use the shortest text that round-trips.
class json_writer final : public archive {
  public:
    json_writer() : archive(false) {}
    std::string finish();  // empty if a value was invalid
    bool is_exact() const override { return false; }

  private:
    void flag(bool& inout_flag) override { put_value(inout_flag ? "true" : "false"); }
    void integer(int64_t& inout_number) override { put_integer(inout_number); }
    void integer(uint64_t& inout_number) override { put_integer(inout_number); }
    void real(float& inout_number) override { put_real(inout_number); }
    void real(double& inout_number) override { put_real(inout_number); }
    void text(std::string& inout_text) override;
    bool none(bool in_is_none) override;

    bool open_record() override;
    bool member(std::string_view in_name) override;
    size_t open_list(size_t in_count) override;
    void open_map() override;
    bool next_key() override;
    void next_item() override;
    void close() override;

    char* reserve(size_t in_size);
    void put(char in_char);
    void put(std::string_view in_text);
    void put_value(std::string_view in_value);
    template <class T>
    void put_integer(T in_number);
    template <class T>
    void put_real(T in_number);
    void separate();
    void open(char in_bracket, char in_end);

    std::string text_;
    size_t size_ = 0;   // bytes written so far
    std::string ends_;  // the terminator of each open level; maps have their own marker
    bool is_key_ = false;
};
