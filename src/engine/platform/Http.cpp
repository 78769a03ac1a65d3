/*
 * Runs curl's multi interface on one worker thread and brings the answers back to the thread that
 * calls Deliver. Send puts a Call into m_calls and hands the same one to the worker, which makes a
 * Transfer of it, lets curl fill the answer and sets isAnswered. Deliver then takes answered calls
 * out and runs their callbacks. Ending a call through its handle silences the callback and lets
 * the worker drop the transfer.
 */
#include "engine/platform/Http.h"

#include <curl/curl.h>
#include <signal.h>

#include <algorithm>
#include <atomic>
#include <mutex>
#include <thread>

// Belongs to the worker from its sending until isAnswered is set, and to the main thread before and after
// that.
struct Http::Call final : EventSlot {
    HttpRequest request;
    HttpAnswer answer;
    Callback callback;    // main thread alone
    // isEnded is set through the handle, isAnswered by the worker once it is done with the answer.
    std::atomic<bool> isAnswered = false, isEnded = false;

    void End() override { isEnded = true; }
};

namespace {
size_t TakeBody(char* bytes, size_t, size_t count, void* user) {
    auto& [answer, maxBytes] = *static_cast<std::pair<HttpAnswer*, size_t>*>(user);
    // The limit counts unpacked bytes, and a body of exactly maxBytes still passes. Taking fewer
    // bytes than offered makes curl report a write error, which FinishDone turns into an answer
    // without a body.
    if (answer->body.size() + count > maxBytes) return 0;    // ends the transfer
    answer->body.append(bytes, count);
    return count;
}
}    // namespace

class Http::Worker {
public:
    Worker() : m_multi(curl_multi_init()), m_thread([this] { Run(); }) {}
    ~Worker() {
        // The flag comes first, so that the woken thread sees it. The multi handle may go only
        // when the thread has closed its transfers.
        m_isOver = true;
        curl_multi_wakeup(m_multi);
        m_thread.join();
        curl_multi_cleanup(m_multi);
    }

    void Add(std::shared_ptr<Call> call) {
        {
            const std::lock_guard lock(m_mutex);
            m_new.push_back(std::move(call));
        }
        curl_multi_wakeup(m_multi);
    }

private:
    struct Transfer {
        std::shared_ptr<Call> call;
        CURL* easy = nullptr;
        std::pair<HttpAnswer*, size_t> body;
        char error[CURL_ERROR_SIZE] = "";
    };

    void Run() {
        sigset_t brokenPipe;    // a server that hangs up must not end the game
        sigemptyset(&brokenPipe);
        sigaddset(&brokenPipe, SIGPIPE);
        pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
        while (!m_isOver) {
            BeginNew();
            int running = 0;
            curl_multi_perform(m_multi, &running);
            FinishDone();
            DropEnded();
            // A new call or the destructor cuts the wait short with curl_multi_wakeup. End
            // doesn't, so an ended transfer may go on for about 200 milliseconds until DropEnded
            // sees it.
            curl_multi_poll(m_multi, nullptr, 0, m_transfers.empty() ? 60'000 : 200, nullptr);
        }
        for (const auto& transfer : m_transfers) Close(*transfer);
    }

    void BeginNew() {
        std::vector<std::shared_ptr<Call>> calls;
        {
            const std::lock_guard lock(m_mutex);
            // Swapped out, so that Send waits for the mutex no longer than this takes, and not for
            // curl.
            calls.swap(m_new);
        }
        for (std::shared_ptr<Call>& call : calls) Begin(std::move(call));
    }

    void Begin(std::shared_ptr<Call> call) {
        // On the heap, because curl keeps pointers to error and body while the vector may move its
        // elements.
        Transfer& transfer = *m_transfers.emplace_back(std::make_unique<Transfer>());
        const HttpRequest& request = call->request;
        CURL* easy = transfer.easy = curl_easy_init();
        transfer.body = {&call->answer, request.maxBytes};
        curl_easy_setopt(easy, CURLOPT_URL, request.address.c_str());
        curl_easy_setopt(easy, CURLOPT_NOBODY, request.method == HttpMethod::Head ? 1L : 0L);
        // Whole milliseconds: 10 seconds become 10000, and 0 would mean no limit to curl.
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeoutSeconds * 1000));
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
        curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");    // whatever it can unpack
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, transfer.error);
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, TakeBody);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer.body);
        transfer.call = std::move(call);
        curl_multi_add_handle(m_multi, easy);
    }

    void FinishDone() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(m_multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            const auto found = std::find_if(m_transfers.begin(), m_transfers.end(), [&](const auto& one) {
                return one->easy == message->easy_handle;
            });
            Transfer& transfer = **found;
            HttpAnswer& answer = transfer.call->answer;
            if (message->data.result == CURLE_OK) {
                long status = 0;
                curl_easy_getinfo(transfer.easy, CURLINFO_RESPONSE_CODE, &status);
                answer.status = static_cast<int>(status);
            } else {
                // Throws away the part of a body that came before the failure.
                answer = {};
                answer.error = *transfer.error ? transfer.error : curl_easy_strerror(message->data.result);
            }
            Close(transfer);
            // From here on the main thread may read the answer, so it must be complete by now.
            transfer.call->isAnswered = true;
            m_transfers.erase(found);
        }
    }

    void DropEnded() {
        std::erase_if(m_transfers, [this](const auto& transfer) {
            if (!transfer->call->isEnded) return false;
            Close(*transfer);
            // Lets Deliver take the call out of m_calls; the callback isn't run, as isEnded is
            // set.
            transfer->call->isAnswered = true;
            return true;
        });
    }

    void Close(Transfer& transfer) {
        curl_multi_remove_handle(m_multi, transfer.easy);
        curl_easy_cleanup(transfer.easy);
    }

    CURLM* m_multi;
    std::mutex m_mutex;
    std::vector<std::shared_ptr<Call>> m_new;    // behind the mutex
    std::vector<std::unique_ptr<Transfer>> m_transfers;
    std::atomic<bool> m_isOver = false;
    std::thread m_thread;    // last: it uses all of them
};

Http::Http() = default;
Http::~Http() = default;

std::shared_ptr<EventSlot> Http::Send(HttpRequest request, Callback callback) {
    if (!m_worker) {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_worker = std::make_unique<Worker>();
    }
    const auto call = std::make_shared<Call>();
    call->request = std::move(request);
    call->callback = std::move(callback);
    m_calls.push_back(call);
    m_worker->Add(call);
    return call;
}

void Http::Deliver() {
    std::vector<std::shared_ptr<Call>> answered;
    std::erase_if(m_calls, [&](const std::shared_ptr<Call>& call) {
        if (!call->isAnswered) return false;
        answered.push_back(call);
        return true;
    });
    // Apart from the search above, because a callback may call Send and so change m_calls. isEnded
    // is asked just before each callback, as an earlier one may have ended a later call.
    for (const std::shared_ptr<Call>& call : answered) {
        if (!call->isEnded && call->callback) call->callback(call->answer);
        call->callback = nullptr;    // its captures end here, though somebody may keep the handle
    }
}
