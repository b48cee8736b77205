#pragma once
#include <openssl/ssl.h>

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A certificate authority generated for the test.
class authority {
  public:
    struct identity {
        std::shared_ptr<EVP_PKEY> key;
        std::shared_ptr<X509> certificate;
    };

    authority();
    identity sign(const std::string& in_address) const;  // "IP:127.0.0.1", "DNS:example.org"
    std::string pem() const;

  private:
    identity own_;
};

// A local HTTPS server for one test. It passes each complete request to the handler and sends the response.
class https_server {
  public:
    using handler = std::function<std::string(const std::string& in_request)>;

    https_server(const authority::identity& in_identity, handler in_handler);
    ~https_server();
    std::string url(const std::string& in_path) const;
    // Accepts connections but never responds.
    std::atomic<bool> is_mute = false;
    std::atomic<int> connections = 0;

  private:
    void serve(int in_socket);

    handler handler_;
    SSL_CTX* context_;
    int listening_;
    int port_ = 0;
    std::mutex lock_;
    std::vector<int> sockets_;
    std::vector<std::thread> threads_;
    std::thread accepting_;
};
