#pragma once
#include <memory>
#include <string>
#include <vector>

namespace server {

class service;

// The service for other programs on this device: by HTTPS, on the loopback address alone. It works on the
// thread that calls update().
class https_port {
  public:
    explicit https_port(service& in_service, int in_port = 0);  // 0: any that is free
    ~https_port();

    const std::string& address() const { return address_; }  // "https://127.0.0.1:4711/"; empty: it's taken
    // Made for this port, so that clients have to be told to trust it. As PEM.
    const std::string& certificate() const { return certificate_; }

    void update(int in_milliseconds = 0);  // the longest that it may wait for something to do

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
