#pragma once
#include <memory>
#include <string>
#include <vector>

namespace server {

class service;

// Serves the service over HTTPS on the loopback address, on the thread that calls update().
class https_port {
  public:
    explicit https_port(service& in_service, int in_port = 0);  // 0: any free port
    ~https_port();

    // "https://127.0.0.1:4711/"; empty if the port is in use.
    const std::string& address() const { return address_; }
    // The self-signed certificate as PEM; clients must be told to trust it.
    const std::string& certificate() const { return certificate_; }

    void update(int in_milliseconds = 0);  // the longest time to wait for activity

  private:
    struct connection;
    struct identity;

    service& service_;
    std::unique_ptr<identity> identity_;
    int listening_ = -1;
    std::string address_, certificate_;
    std::vector<std::unique_ptr<connection>> connections_;
};

}  // namespace server
