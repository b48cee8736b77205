/*
 * Makes short-lived certificates and serves HTTPS on a loopback port of the test's own process.
 * One thread accepts connections and gives each a thread in serve, which collects bytes until a
 * request is complete and writes what the handler returns. The destructor wakes the blocked
 * threads by shutting their sockets down, joins them and closes the sockets last.
 */
#include "tests/engine/net/https_server.h"

#include <arpa/inet.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include <csignal>

namespace {

void add_extension(X509* inout_certificate, int in_kind, const std::string& in_value) {
    auto* made = X509V3_EXT_conf_nid(nullptr, nullptr, in_kind, in_value.c_str());
    X509_add_ext(inout_certificate, made, -1);
    X509_EXTENSION_free(made);
}

// Without a signer the certificate signs itself and becomes an authority. signer then refers to
// made, so the subject must be set before the issuer is copied from it.
authority::identity make_identity(const std::string& in_name, const authority::identity* in_signer) {
    authority::identity made{{EVP_EC_gen("P-256"), EVP_PKEY_free}, {X509_new(), X509_free}};
    auto* certificate = made.certificate.get();
    auto& signer = in_signer ? *in_signer : made;
    static long serial = 0;
    X509_set_version(certificate, X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate), ++serial);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, made.key.get());
    auto* text = reinterpret_cast<const unsigned char*>(in_name.c_str());
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate), "CN", MBSTRING_UTF8, text, -1, -1, 0);
    X509_set_issuer_name(certificate, X509_get_subject_name(signer.certificate.get()));
    if (in_signer)
        add_extension(certificate, NID_subject_alt_name, in_name);
    else
        add_extension(certificate, NID_basic_constraints, "critical,CA:TRUE");
    // Comes last because the signature covers the fields set above.
    X509_sign(certificate, signer.key.get(), EVP_sha256());
    return made;
}

}  // namespace

// The address gives authorities that exist at the same time different names.
authority::authority()
    : own_(make_identity("tests " + std::to_string(reinterpret_cast<uintptr_t>(this)), nullptr)) {}
authority::identity authority::sign(const std::string& in_address) const {
    return make_identity(in_address, &own_);
}

std::string authority::pem() const {
    BIO* memory = BIO_new(BIO_s_mem());
    PEM_write_bio_X509(memory, own_.certificate.get());
    char* text = nullptr;
    auto size = static_cast<size_t>(BIO_get_mem_data(memory, &text));
    // Copies the text, which belongs to the BIO and goes with it.
    std::string pem(text, size);
    BIO_free(memory);
    return pem;
}

https_server::https_server(const authority::identity& in_identity, handler in_handler)
    : handler_(std::move(in_handler)), context_(SSL_CTX_new(TLS_server_method())) {
    // A write to a connection that the client has closed would otherwise end the whole process.
    std::signal(SIGPIPE, SIG_IGN);
    SSL_CTX_use_certificate(context_, in_identity.certificate.get());
    SSL_CTX_use_PrivateKey(context_, in_identity.key.get());

    listening_ = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    bind(listening_, reinterpret_cast<sockaddr*>(&address), size);
    listen(listening_, 16);
    // Port 0 let the system choose a free port; this reads it back for url.
    getsockname(listening_, reinterpret_cast<sockaddr*>(&address), &size);
    port_ = ntohs(address.sin_port);

    accepting_ = std::thread([this] {
        for (int accepted; (accepted = accept(listening_, nullptr, nullptr)) >= 0;) {
            ++connections;
            std::lock_guard guard(lock_);
            sockets_.push_back(accepted);
            threads_.emplace_back([this, accepted] { serve(accepted); });
        }
    });
}

https_server::~https_server() {
    shutdown(listening_, SHUT_RDWR);
    // No thread adds to sockets_ after this, so the loops below need no lock.
    accepting_.join();
    for (int each : sockets_) shutdown(each, SHUT_RDWR);
    for (auto& each : threads_) each.join();
    // Closed only after the joins, or a number could be reused while a thread still reads from it.
    for (int each : sockets_) close(each);
    close(listening_);
    SSL_CTX_free(context_);
}

std::string https_server::url(const std::string& in_path) const {
    return "https://127.0.0.1:" + std::to_string(port_) + in_path;
}

void https_server::serve(int in_socket) {
    char bytes[16384];
    if (is_mute) {
        while (recv(in_socket, bytes, sizeof(bytes), 0) > 0) {
        }
        return;
    }
    SSL* tls = SSL_new(context_);
    SSL_set_fd(tls, in_socket);
    std::string request;
    if (SSL_accept(tls) == 1) {
        for (int size; (size = SSL_read(tls, bytes, sizeof(bytes))) > 0;) {
            request.append(bytes, static_cast<size_t>(size));
            size_t head = request.find("\r\n\r\n");
            if (head == std::string::npos) continue;
            size_t length = request.find("Content-Length: ");
            // Without the header, length is npos, which is greater than head, and the body counts
            // as empty. The header name with its colon and space is 16 characters long.
            size_t body = length < head ? std::stoul(request.substr(length + 16)) : 0;
            if (request.size() < head + 4 + body) continue;
            std::string response = handler_(std::exchange(request, {}));
            // An empty response sends nothing and leaves the client waiting on an open connection.
            if (!response.empty()) SSL_write(tls, response.data(), static_cast<int>(response.size()));
        }
    }
    SSL_free(tls);
}
