#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <functional>
#include <optional>
#include <string>
#include <thread>
#include <vector>

// Frames at the machine's pace until an answer from outside has come true. However busy the machine is, the
// game's own clock hardly moves.
template <class Game, class Condition>
bool AwaitAnswer(Game& game, Condition condition) {
    for (int frame = 0; frame < 30'000 && !condition(); ++frame) {
        game.Frame(0.00001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
}

// A web server on this machine that says what a test wants to hear.
class TinyServer {
public:
    // The whole answer to a request's text, or none: then it swallows the request in silence. Runs on a
    // thread of its own.
    using Answer = std::function<std::optional<std::string>(const std::string& request)>;

    explicit TinyServer(Answer answer)
        : m_answer(std::move(answer)), m_socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t length = sizeof address;
        bind(m_socket, reinterpret_cast<sockaddr*>(&address), length);
        listen(m_socket, 8);
        getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &length);
        m_address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        m_thread = std::thread([this] { Serve(); });
    }
    ~TinyServer() {
        shutdown(m_socket, SHUT_RDWR);
        m_thread.join();
        for (const int client : m_silent) close(client);
        close(m_socket);
    }
    const std::string& Address() const { return m_address; }

    static std::string Ok(const std::string& body) {
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

private:
    void Serve() {
        for (int client; (client = accept(m_socket, nullptr, nullptr)) >= 0;) {
            char text[2048] = "";
            const ssize_t size = recv(client, text, sizeof text - 1, 0);
            const auto answer = m_answer(std::string(text, static_cast<size_t>(std::max<ssize_t>(size, 0))));
            if (!answer) {
                m_silent.push_back(client);
                continue;
            }
            send(client, answer->data(), answer->size(), MSG_NOSIGNAL);
            close(client);
        }
    }

    Answer m_answer;
    int m_socket;
    std::string m_address;
    std::vector<int> m_silent;
    std::thread m_thread;
};
