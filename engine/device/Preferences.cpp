/*
 * Keeps small keyed values in memory and stores them in one file per secrecy, either plain JSON or
 * JSON sealed by Seal. The first access of a kind loads its file and registers a hook that saves
 * and drops the store at the engine's reset. ValueStore's static calls all work on that one store.
 * Setting and deleting only mark it changed, so the disk is written by Save or at the reset.
 */
#include "engine/device/Preferences.h"

#include <filesystem>

#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Output.h"
#include "engine/device/App.h"
#include "engine/device/Seal.h"

namespace engine {

template <Secrecy secrecy>
struct StoredValues {
  // The transparent comparison lets a string_view be looked up without building a string.
  std::map<std::string, Json, std::less<>> values;
  // True while memory is ahead of the file. Load also sets it when the sealed text used an
  // outdated key, so that the next Save seals it anew.
  bool changed = false;

  static std::string Path() {
    return App::Persistent() + (secrecy == Secrecy::Open ? "/preferences.json" : "/secrets");
  }

  static StoredValues& Current() {
    static std::optional<StoredValues> store;
    if (!store) {
      store.emplace().Load();
      // The store is emptied before its last save, so an access after the reset loads the file
      // again.
      AtReset([] {
        const auto last = std::exchange(store, std::nullopt);
        last->Save();
      });
    }
    return *store;
  }

  void Load() {
    auto bytes = Files::Read(Path());
    if (!bytes) return;
    try {
      if (secrecy == Secrecy::Sealed) bytes = Seal::Open(*bytes, changed);
      for (const auto& [key, value] : Json::Parse(*bytes, Path()).Members()) values[key] = value;
    } catch (const Fault&) {
      Output::Catch("stored values");
      values.clear();
      // Seal::Open may have set this before raising. Left true, it would make Save write a file
      // although nothing was set.
      changed = false;
      std::error_code error;  // kept for whoever wants to mend it
      std::filesystem::rename(Path(), Path() + ".damaged", error);
    }
  }

  void Save() const {
    if (!changed) return;
    Json all = Json::Object();
    for (const auto& [key, value] : values) all.Set(key, value);
    const std::string text = all.Write();
    Files::Write(Path(), secrecy == Secrecy::Sealed ? Seal::Close(text) : text, true);
    // Only now does the file no longer need the old key; dropped earlier, a failed write would
    // leave secrets that can't be opened.
    if (secrecy == Secrecy::Sealed) Seal::DropOutdatedKey();
    std::error_code ignored;  // a host may give a folder that isn't the client's own
    std::filesystem::permissions(App::Persistent(), std::filesystem::perms::owner_all, ignored);
  }

  // The pointer leads into the map and holds until the key is deleted or the store is dropped.
  const Json* Find(std::string_view key, Json::Kind kind) const {
    const auto found = values.find(key);
    return found != values.end() && found->second.kind() == kind ? &found->second : nullptr;
  }

  void Set(std::string_view key, Json value) {
    values.insert_or_assign(std::string(key), std::move(value));
    changed = true;
  }
};

template <Secrecy s>
int ValueStore<s>::Int(std::string_view key, int missing) {
  const Json* value = StoredValues<s>::Current().Find(key, Json::Kind::Int);
  return value ? value->template As<int>() : missing;
}
template <Secrecy s>
float ValueStore<s>::Float(std::string_view key, float missing) {
  const Json* value = StoredValues<s>::Current().Find(key, Json::Kind::Real);
  return value ? value->template As<float>() : missing;
}
template <Secrecy s>
std::string ValueStore<s>::Text(std::string_view key, std::string_view missing) {
  const Json* value = StoredValues<s>::Current().Find(key, Json::Kind::Text);
  return value ? value->Text() : std::string(missing);
}
template <Secrecy s>
void ValueStore<s>::SetInt(std::string_view key, int value) {
  StoredValues<s>::Current().Set(key, value);
}
template <Secrecy s>
void ValueStore<s>::SetFloat(std::string_view key, float value) {
  StoredValues<s>::Current().Set(key, value);
}
template <Secrecy s>
void ValueStore<s>::SetText(std::string_view key, std::string_view value) {
  StoredValues<s>::Current().Set(key, value);
}
// Ignores the kind: a key holding text is present here, yet Int returns its `missing`.
template <Secrecy s>
bool ValueStore<s>::Has(std::string_view key) {
  return StoredValues<s>::Current().values.contains(key);
}
template <Secrecy s>
void ValueStore<s>::Delete(std::string_view key) {
  auto& store = StoredValues<s>::Current();
  // Deleting an absent key leaves the store unchanged and so causes no write.
  if (const auto found = store.values.find(key); found != store.values.end()) {
    store.values.erase(found);
    store.changed = true;
  }
}
template <Secrecy s>
void ValueStore<s>::DeleteAll() {
  StoredValues<s>::Current().values.clear();
  StoredValues<s>::Current().changed = true;
}
template <Secrecy s>
void ValueStore<s>::Save() {
  StoredValues<s>::Current().Save();
  // Cleared only after the write returned, so a save that raised is tried again.
  StoredValues<s>::Current().changed = false;
}

// The bodies are visible here alone, so each secrecy needs its instantiation here.
template class ValueStore<Secrecy::Open>;
template class ValueStore<Secrecy::Sealed>;

}  // namespace engine
