/*
 * Downloads over HTTP with one libcurl multi handle that drives several requests on the calling
 * thread. Both `fetch` functions hand the same loop a source of new transfers and a receiver of
 * finished ones; the loop keeps its slots filled, sleeps while nothing has finished, and destroys
 * a transfer once it is reported. A transfer owns its request and its target, a file or a string.
 * The flag that stops the loop stays set, so later fetches end at once.
 */
#include "platform/update/Transfers.h"

#include <curl/curl.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <utility>

namespace platform {

constexpr int kAtOnce = 6;
constexpr long kSecondsToConnect = 10;
constexpr long kSecondsWithoutData = 30;
// The login waits for the manifests, so they are limited in time and size.
constexpr long kSecondsForText = 20;
constexpr size_t kLargestText = 8 << 20;

/// One request under way. What arrives goes to a file, or into `text` when there is no path.
struct Transfers::Transfer {
  Transfer(CURLM* all, const std::string& url, const std::string& path)
      : all(all), request(curl_easy_init()), isText(path.empty()) {
    // Append mode and the size found on disk work together: with 1000 bytes present, the request
    // asks for the rest from byte 1000 on, and it is added behind them.
    if (!isText) file.open(path, std::ios::app | std::ios::binary);
    std::error_code none;
    const auto begun = isText ? 0 : std::filesystem::file_size(path, none);

    curl_easy_setopt(request, CURLOPT_URL, url.c_str());
    curl_easy_setopt(request, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(request, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(request, CURLOPT_FOLLOWLOCATION, 1L);
    // Without this, the error page of a 404 would be written to the file as if it were the
    // download.
    curl_easy_setopt(request, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request, CURLOPT_QUICK_EXIT, 1L);  // `stop` must not wait for a name server
    curl_easy_setopt(request, CURLOPT_CONNECTTIMEOUT, kSecondsToConnect);
    if (isText) curl_easy_setopt(request, CURLOPT_TIMEOUT, kSecondsForText);
    curl_easy_setopt(request, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(request, CURLOPT_LOW_SPEED_TIME, kSecondsWithoutData);
    curl_easy_setopt(request, CURLOPT_RESUME_FROM_LARGE, static_cast<curl_off_t>(begun));
    curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, &Transfer::write);
    curl_easy_setopt(request, CURLOPT_WRITEDATA, this);
    curl_multi_add_handle(all, request);
  }
  ~Transfer() {
    curl_multi_remove_handle(all, request);
    curl_easy_cleanup(request);
  }
  Transfer(const Transfer&) = delete;

  // Returning less than `size` makes libcurl abort with a write error. For a file the stream then
  // stays failed, so `close` reports it and the result becomes Unsaved; a text over the limit ends
  // as Broken.
  static size_t write(const char* data, size_t, size_t size, Transfer* self) {
    if (!self->isText) return self->file.write(data, std::streamsize(size)) ? size : 0;
    if (self->text.size() + size > kLargestText) return 0;
    self->text.append(data, size);
    return size;
  }

  /// Whether all that came is in the file, where it must be before anybody looks at it.
  bool close() {
    file.close();
    return isText || file;
  }

  CURLM* all;
  CURL* request;
  const bool isText;
  std::ofstream file;
  std::string text;
  size_t place = 0;
};

static Transfers::Result resultOf(CURLcode code) {
  if (code == CURLE_OK) return Transfers::Result::Arrived;
  const bool refused = code == CURLE_HTTP_RETURNED_ERROR || code == CURLE_RANGE_ERROR;
  return refused ? Transfers::Result::Refused : Transfers::Result::Broken;
}

Transfers::Transfers() : curl_(curl_multi_init()) {}
Transfers::~Transfers() {
  curl_multi_cleanup(curl_);
}

bool Transfers::run(const std::function<std::unique_ptr<Transfer>()>& next,
                    const std::function<bool(Transfer&, Result)>& ended) {
  constexpr int kMillisecondsToSleep = 1000;
  std::map<CURL*, std::unique_ptr<Transfer>> running;
  while (!stopped_) {
    while (running.size() < kAtOnce) {
      auto transfer = next();
      if (!transfer) break;
      // std::move is just a cast here, so `request` is still read from a filled pointer, whatever
      // the order of evaluation.
      running.emplace(transfer->request, std::move(transfer));
    }
    if (running.empty()) return true;

    int count = 0;
    curl_multi_perform(curl_, &count);
    // Equal numbers mean that nothing has ended. Otherwise messages are waiting, and the freed
    // slots are refilled before the next perform.
    if (count == int(running.size())) {
      curl_multi_poll(curl_, nullptr, 0, kMillisecondsToSleep, nullptr);
      continue;
    }
    while (const CURLMsg* message = curl_multi_info_read(curl_, &count)) {
      Result result = resultOf(message->data.result);
      const auto transfer = std::move(running.extract(message->easy_handle).mapped());
      if (!transfer->close()) result = Result::Unsaved;
      if (!ended(*transfer, result)) return false;
    }
  }
  return false;
}

std::optional<std::string> Transfers::fetch(const std::string& url) {
  std::optional<std::string> text;
  bool begun = false;
  // Gives one transfer on the first call and nothing afterwards, which lets the loop end.
  run([&] { return std::exchange(begun, true) ? nullptr : std::make_unique<Transfer>(curl_, url, ""); },
      [&](Transfer& transfer, Result result) {
        if (result == Result::Arrived) text = std::move(transfer.text);
        return true;
      });
  return text;
}

bool Transfers::fetch(const std::vector<Download>& downloads,
                      const std::function<bool(size_t place, Result)>& ended) {
  size_t next = 0;
  return run(
      [&]() -> std::unique_ptr<Transfer> {
        if (next == downloads.size()) return nullptr;
        auto transfer = std::make_unique<Transfer>(curl_, downloads[next].url, downloads[next].path);
        // Downloads may end in another order than they began, so each carries its index.
        transfer->place = next++;
        return transfer;
      },
      [&](Transfer& transfer, Result result) { return ended(transfer.place, result); });
}

void Transfers::stop() {
  // Set before the wakeup, so that the loop finds it when the poll returns.
  stopped_ = true;
  curl_multi_wakeup(curl_);
}

std::string Transfers::escape(const std::string& path) {
  std::string escaped;
  // Letter by letter, so that slashes survive: "a b/c" becomes "a%20b/c".
  for (const char& letter : path) {
    if (letter == '/') {
      escaped += letter;
      continue;
    }
    char* text = curl_easy_escape(nullptr, &letter, 1);
    escaped += text;
    curl_free(text);
  }
  return escaped;
}

}  // namespace platform
