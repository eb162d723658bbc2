#include <chrono>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/Crypto.h"
#include "engine/net/HttpCache.h"
#include "engine/net/HttpRequest.h"
#include "engine/render/ImageReading.h"
#include "session/Requests.h"

using namespace engine;

namespace {

constexpr auto PICTURE_LIFE = std::chrono::hours(7 * 24);

// Addresses may hold an e-mail or a token behind the question mark.
std::string_view ForLog(std::string_view url) { return url.substr(0, url.find('?')); }

// Empty when it succeeded.
std::string ErrorOf(const HttpRequest& request) {
    using State = HttpRequest::StateEnum;
    if (request.Succeeded()) return "";
    switch (request.State()) {
        case State::finished:
            return fmt::format(
                "Request finished Successfully, but the server sent an error. Status Code: {}-{} Message: {}",
                request.Status(), request.Message(), request.Body().substr(0, 1000));
        case State::aborted:
            return "Request Aborted!";
        case State::connectTimedOut:
            return "Connection Timed Out!";
        case State::timedOut:
            return "Processing the request Timed Out!";
        default:
            return "Request Finished with Error! " + request.Error();
    }
}

void End(const std::string& url, const HttpRequest& request, NetworkingResult& result) {
    result.error = ErrorOf(request);
    if (!result.error.empty()) Log::Warning("{}: {}", ForLog(url), result.error);
    result.progress = 100;
    result.isDone = true;
}

Routine Exchange(std::string url, std::shared_ptr<HttpRequest> request, ResultPtr result) {
    result->response.clear();
    request->useCache = url.find(".php") == url.npos;
    request->Send();
    co_yield request;
    if (request->Succeeded()) result->response = request->Body();
    End(url, *request, *result);
}

std::filesystem::path PictureFile(const std::string& url) {
    return Files::PersistentFolder() / (Hex(Md5(url)) + url.substr(url.rfind('.')));
}

std::optional<std::string> ReadFreshPicture(const std::string& url) {
    std::error_code error;
    const auto written = std::filesystem::last_write_time(PictureFile(url), error);
    if (error || std::filesystem::file_time_type::clock::now() - written >= PICTURE_LIFE) return std::nullopt;
    return Files::Read(PictureFile(url));
}

Routine _ShowPicture(std::string url, std::string bytes, ResultPtr result) {
    const auto picture = ImageReading::OfDownload(std::move(bytes), std::string(ForLog(url)));
    co_yield picture;
    if (const auto bitmap = picture->Take()) result->texture = Texture::Create(*bitmap, url);
}

}  // namespace

Routine NetworkingManager::Get(std::string url, ResultPtr result) {
    co_yield Exchange(url, std::make_shared<HttpRequest>(url), result);
}

Routine NetworkingManager::Post(std::string url, std::vector<std::pair<std::string, std::string>> fields,
                                ResultPtr result) {
    const auto request = std::make_shared<HttpRequest>(url, HttpRequest::Method::POST);
    request->fields = std::move(fields);
    co_yield Exchange(url, request, result);
}

Routine NetworkingManager::GetAsset(std::string url, ResultPtr result) {
    const bool isPicture = url.ends_with(".png") || url.ends_with(".jpg");
    if (isPicture) {
        if (const auto kept = ReadFreshPicture(url)) co_yield _ShowPicture(url, *kept, result);
        if (result->texture) {
            result->progress = 100;
            result->isDone = true;
            co_return;
        }
    }
    const auto request = std::make_shared<HttpRequest>(url);
    request->Send();
    co_yield request;
    if (isPicture && request->Succeeded()) co_yield _ShowPicture(url, request->Body(), result);
    End(url, *request, *result);
    if (!result->error.empty()) co_return;
    if (!isPicture) {
        result->bundle = request->Body();
    } else if (!result->texture) {
        result->error = "This is no picture.";
        HttpCache::Remove(url);
    } else {
        try {
            Files::Write(PictureFile(url), request->Body());
        } catch (const std::exception& error) {
            Log::Warning("Failed to cache image: {}", error.what());
        }
    }
}
