/*
 * Looks up, saves and deletes credentials in the desktop's secret service through libsecret, with
 * process memory as the fallback. Each public method wraps its work in a lambda and hands it to
 * Ask, which runs it on a detached thread with a Conversation of its own and waits for the Answer.
 * Ask also keeps the store's `answers` flag: once a keyring was unreachable or silent, later
 * questions return an empty Answer at once and only memory serves. The lambdas capture keys and
 * secrets by value, because the thread may still use them after the public method has returned.
 */
#include "engine/net/KeyringStore.h"

#include <libsecret/secret.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <future>
#include <memory>
#include <thread>

#include "engine/base/Log.h"

namespace engine {
namespace {

// The limit for a whole question, connecting to the service included, not for each call to
// libsecret.
constexpr auto PATIENCE = std::chrono::seconds(2);

// Found by its attributes alone: a locked keyring does not match the schema's name, so a locked credential
// would look like none.
const SecretSchema SCHEMA = {
    "orvanta.Credential",
    SECRET_SCHEMA_DONT_MATCH_NAME,
    {{"application", SECRET_SCHEMA_ATTRIBUTE_STRING}, {"key", SECRET_SCHEMA_ATTRIBUTE_STRING}}};

struct Unref {
    void operator()(gpointer object) const { g_object_unref(object); }
};
template <class T>
using Owned = std::unique_ptr<T, Unref>;
using Attributes = std::unique_ptr<GHashTable, decltype(&g_hash_table_unref)>;

// What the keyring said; `reached` is false when there is none to ask.
struct Answer {
    bool reached = false;
    bool done = false;
    std::optional<std::string> secret;
};

// One conversation with the keyring, on a thread that the player needn't wait for.
struct Conversation {
    // The order of these three fields matters: members are initialised as declared, and the
    // initialiser of `service` already passes on `cancel` and `error`.
    std::shared_ptr<GCancellable> cancel;
    GError* error = nullptr;
    Owned<SecretService> service{secret_service_get_sync(SECRET_SERVICE_OPEN_SESSION, cancel.get(), &error)};

    explicit Conversation(std::shared_ptr<GCancellable> cancel) : cancel(std::move(cancel)) {}
    ~Conversation() { g_clear_error(&error); }
    Conversation(const Conversation&) = delete;
    Conversation& operator=(const Conversation&) = delete;

    // A cancelled conversation counts as failed but logs nothing here, since Ask has already
    // warned when it gave up.
    bool Failed() const {
        if (error && !g_cancellable_is_cancelled(cancel.get()))
            Log::Warning("The keyring does not serve: {}", error->message);
        return error != nullptr;
    }

    // Locked items come without their secret, and nobody is asked to unlock them.
    template <class F>
    void EachItem(GHashTable* attributes, F visit) {
        // Without SECRET_SEARCH_ALL only the first match would come back. After an error the list
        // is null, so `visit` isn't called at all. The items are released after the loop, so
        // `visit` must not keep them.
        GList* items = secret_service_search_sync(service.get(), &SCHEMA, attributes,
                                                  SecretSearchFlags(SECRET_SEARCH_ALL | SECRET_SEARCH_LOAD_SECRETS),
                                                  cancel.get(), &error);
        for (GList* item = items; item; item = item->next) visit(SECRET_ITEM(item->data));
        g_list_free_full(items, g_object_unref);
    }
};

// A folder of settings of its own has credentials of its own, so that two players can share a desktop.
std::string Application() {
    const char* home = std::getenv("ORVANTA_HOME");
    // Made absolute, so that one folder gives one name from wherever the game is started: in
    // /games, a value of "a" becomes "orvanta /games/a". Unset and empty both give the plain name.
    return home && *home ? "orvanta " + std::filesystem::absolute(home).string() : "orvanta";
}

Attributes Key(const std::string& key) {
    return {secret_attributes_build(&SCHEMA, "application", Application().c_str(), "key", key.c_str(), nullptr),
            g_hash_table_unref};
}

Answer Lookup(Conversation& keyring, const std::string& key) {
    Answer answer;
    // Finding nothing is still `done`, with no secret. When several items match, the last one that
    // has a secret wins.
    keyring.EachItem(Key(key).get(), [&](SecretItem* item) {
        SecretValue* value = secret_item_get_secret(item);
        if (!value) return;
        gsize size = 0;
        const gchar* bytes = secret_value_get(value, &size);
        answer.secret = std::string(bytes, size);
        secret_value_unref(value);
    });
    answer.done = true;
    return answer;
}

// Where new credentials go; null when there is no such place, or it is locked.
Owned<SecretCollection> OpenCollection(Conversation& keyring) {
    Owned<SecretCollection> collection{
        secret_collection_for_alias_sync(keyring.service.get(), SECRET_COLLECTION_DEFAULT, SECRET_COLLECTION_NONE,
                                         keyring.cancel.get(), &keyring.error)};
    if (collection && secret_collection_get_locked(collection.get())) collection.reset();
    return collection;
}

Answer Store(Conversation& keyring, const std::string& key, const std::string& secret) {
    const auto collection = OpenCollection(keyring);
    if (!collection) return {};
    SecretValue* value = secret_value_new(secret.data(), gssize(secret.size()), "text/plain");
    // REPLACE overwrites an item with the same attributes, so setting a key twice doesn't leave
    // two items for Lookup to choose from.
    const Owned<SecretItem> item{secret_item_create_sync(collection.get(), &SCHEMA, Key(key).get(), "Orvanta", value,
                                                         SECRET_ITEM_CREATE_REPLACE, keyring.cancel.get(),
                                                         &keyring.error)};
    secret_value_unref(value);
    return {.done = item != nullptr};
}

Answer Erase(Conversation& keyring, const std::string& key) {
    Answer answer{.done = true};
    keyring.EachItem(Key(key).get(), [&](SecretItem* item) {
        // `&=` evaluates its right side even after a failure, so one locked item doesn't keep the
        // others from being deleted. Only the first error is recorded, because a GError that is
        // already set must not be written again. With no items at all, `done` stays true.
        answer.done &= !secret_item_get_locked(item) &&
                       secret_item_delete_sync(item, keyring.cancel.get(), keyring.error ? nullptr : &keyring.error);
    });
    return answer;
}

// Asks on another thread, which is left behind when the keyring keeps silent.
Answer Ask(bool& answers, std::function<Answer(Conversation&)> question) {
    if (!answers) return {};
    std::promise<Answer> promise;
    auto future = promise.get_future();
    const std::shared_ptr<GCancellable> cancel(g_cancellable_new(), Unref());
    // The thread owns all that it uses and never touches `answers` or this stack frame, so it can
    // go on after Ask has returned.
    std::thread([cancel, promise = std::move(promise), question = std::move(question)]() mutable {
        Conversation keyring(cancel);
        Answer answer;
        if (keyring.service) {
            answer = question(keyring);
            answer.reached = true;
        }
        // Comes after the question, because Lookup reports `done` even when its search failed.
        if (keyring.Failed()) answer.done = false;
        promise.set_value(std::move(answer));
    }).detach();
    if (future.wait_for(PATIENCE) == std::future_status::ready) {
        Answer answer = future.get();
        answers = answer.reached;
        return answer;
    }
    // Makes the pending libsecret call return, so that the thread can end. The value it sets
    // afterwards goes to a future that nobody reads.
    g_cancellable_cancel(cancel.get());
    Log::Warning("The keyring does not answer; credentials are remembered for this run only");
    answers = false;
    return {};
}

}  // namespace

std::optional<std::string> KeyringStore::Get(const std::string& key) {
    // Memory comes first: it holds a credential only when the keyring didn't take it, so it is
    // newer than what the keyring may still have.
    if (auto secret = memory.Get(key)) return secret;
    return Ask(answers, [key](Conversation& keyring) { return Lookup(keyring, key); }).secret;
}

bool KeyringStore::Set(const std::string& key, const std::string& secret) {
    // The copy in memory must go once the keyring has the new secret, or Get would keep preferring
    // the old one.
    if (Ask(answers, [key, secret](Conversation& keyring) { return Store(keyring, key, secret); }).done)
        return memory.Remove(key);
    // An older one would be offered at the next start.
    const Answer removal = Ask(answers, [key](Conversation& keyring) { return Erase(keyring, key); });
    if (removal.reached)
        Log::Warning("The keyring is locked; the new credential is remembered for this run only{}",
                     removal.done ? "" : ", and the old one stays in it");
    return memory.Set(key, secret);
}

bool KeyringStore::Remove(const std::string& key) {
    memory.Remove(key);
    const Answer answer = Ask(answers, [key](Conversation& keyring) { return Erase(keyring, key); });
    if (answer.reached && !answer.done) Log::Warning("The keyring is locked and keeps its credential");
    // False only when a keyring was reached and an item could not be deleted.
    return answer.done || !answer.reached;
}

bool KeyringStore::OutlivesRun() {
    // Writes nothing; it only checks that the default collection exists and is unlocked, which
    // Store needs as well.
    return Ask(answers, [](Conversation& keyring) { return Answer{.done = OpenCollection(keyring) != nullptr}; }).done;
}

}  // namespace engine
