#pragma once
#include <optional>

#include "engine/net/http.h"

// A backend that responds from a callback inside the process, for tests.
class http_script : public http_backend {
  public:
    // Returning nullopt leaves the request pending until its timeout, an abort or http::finish.
    using handler = std::function<std::optional<http_response>(const http_request&)>;

    explicit http_script(handler in_handler) : handler_(std::move(in_handler)) {}

    void start(http_handle in_handle, const http_request& in_request) override;
    void update() override;
    online_state online() const override { return reach; }

    online_state reach = online_state::LOCAL_NETWORK;

  private:
    struct open_request {
        http_handle handle;
        double end;  // in real time
    };
    handler handler_;
    std::vector<open_request> open_;
};
