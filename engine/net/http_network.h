#pragma once
#include <memory>

#include "engine/net/http.h"

// The real network backend. One thread runs all transfers; only HTTPS with valid certificates is allowed.
class http_network : public http_backend {
  public:
    struct settings {
        bool reuses_connections = true;
        std::string authority;  // an extra trusted CA in PEM, for tests
    };

    http_network() : http_network(settings{}) {}
    explicit http_network(settings in_settings);
    ~http_network() override;  // pending requests get no response

    void start(http_handle in_handle, const http_request& in_request) override;
    void abort(http_handle in_handle) override;
    online_state online() const override;

  private:
    struct worker;
    std::unique_ptr<worker> worker_;
};
