#pragma once
#include <memory>

#include "engine/net/http.h"

// The real network. One thread of its own carries all requests; https only, with certificates that hold.
class http_network : public http_backend {
  public:
    struct settings {
        bool reuses_connections = true;
        std::string authority;  // one more that is trusted, as PEM: for tests
    };

    http_network() : http_network(settings{}) {}
    explicit http_network(settings in_settings);
    ~http_network() override;  // what is under way ends without an answer

    void start(http_handle in_handle, const http_request& in_request) override;
    void abort(http_handle in_handle) override;
    online_state online() const override;

  private:
    struct worker;
    std::unique_ptr<worker> worker_;
};
