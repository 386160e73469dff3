/*
 * Opens a file of named records and builds each object when it is first asked for. OpenAsync hands
 * reading and parsing to the pool as a shared Work; Finish takes its outcome once and lets
 * Bundle::Make fill the records. Find then builds or invents objects and remembers them until
 * Close.
 */
#include "engine/assets/Bundle.h"

#include <mutex>

#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Output.h"
#include "engine/core/Pool.h"
#include "engine/device/App.h"
#include "engine/device/Web.h"
#include "engine/scene/Scene.h"

namespace engine {

static std::string BundleKey(std::string_view name) {
  std::string key(name);
  // Only A to Z change, 'H' (72) to 'h' (104); other bytes stay, so accented letters keep their
  // case.
  for (char& c : key) c = static_cast<char>(c >= 'A' && c <= 'Z' ? c + 32 : c);
  return key;
}

// Doesn't wait for a frame: Result does the work on this thread, or blocks until the pool's thread
// has done it.
Ref<Bundle> Bundle::Open(std::string_view file) { return OpenAsync(file)->Result(); }

Ptr<BundleRequest> Bundle::OpenAsync(std::string_view file) {
  const auto request = New<BundleRequest>();
  const bool invent = Engine::Current().options().invent;
  std::string path;
  // A name that raises leaves the path empty, so the failure arrives through the request like that
  // of a missing file.
  if (!Guard("bundle", [&] { path = App::Local(file); })) path.clear();
  BundleRequest::Read(request, path, [path, invent] {
    auto bytes = Files::Read(path);
    // An empty object makes a bundle without records, whose assets Find then invents.
    if (!bytes && invent && !path.empty()) return std::string("{}");
    if (!bytes) throw Fault("no bundle " + path);
    return *std::move(bytes);
  });
  return request;
}

Ref<Bundle> Bundle::Make(Json content, std::string_view source) {
  const Ref<Bundle> bundle = new Bundle;
  bundle->source_ = source;
  bundle->name = Files::NameOf(source);
  for (const auto& [name, record] : content.Members()) {
    const Json* scene = record.kind() == Json::Kind::Object ? record.Find("scene") : nullptr;
    if (scene) World::Provide(name, scene->Write());
    // Of names that differ only in case the last one stays. The member keeps the original spelling
    // for Names.
    bundle->records_.insert_or_assign(BundleKey(name), Json::Member{name, record});
  }
  return bundle;
}

std::vector<std::string> Bundle::Names() const {
  std::vector<std::string> names;
  for (const auto& [key, record] : records_) names.push_back(record.key);
  return names;
}

Ref<Object> Bundle::Find(std::string_view asset, const std::type_info& type) {
  const std::string key = BundleKey(asset);
  const auto record = records_.find(key);
  // With a record the result doesn't depend on the asked type, so all types share one entry under
  // Object. An invented object does depend on it and is kept for each type.
  const std::pair place(key, record == records_.end() ? &type : &typeid(Object));
  if (const auto known = loaded_.find(place); known != loaded_.end() && known->second) return known->second;
  Ref<Object> made;
  if (record != records_.end()) {
    made = AssetRecords::Build(record->second.value, record->second.key, source_);
  } else if (Engine::Current().options().invent) {
    made = AssetRecords::Invent(type, asset, source_);
  }
  loaded_[place] = made;
  return made;
}

void Bundle::Close(bool withObjects) {
  // This must come before the clear below, which forgets what was loaded.
  if (withObjects) {
    for (const auto& [key, object] : loaded_) Assets::Unload(object);
    AssetRecords::DropTemplates(source_);
  }
  loaded_.clear();
  EndLife();
}

// Done once, by whoever comes first: a thread of the pool or the frame that wants the result.
struct BundleRequest::Work {
  std::string source;
  std::function<std::string()> read;
  std::once_flag once;
  Json content;
  std::string error;

  void Run() {
    // A second caller blocks until the first has finished. Failures are caught inside, so the flag
    // is set after them too and the read isn't repeated.
    std::call_once(once, [this] {
      try {
        content = Json::Parse(read(), source);
        content.Members();  // raises when it is no object
      } catch (const std::exception& failure) {
        error = failure.what();
      }
    });
  }
};

void BundleRequest::Read(const Ptr<BundleRequest>& request, std::string source, std::function<std::string()> read,
                         std::function<void()> again) {
  const auto work = std::make_shared<Work>();
  work->source = std::move(source);
  work->read = std::move(read);
  request->work_ = work;
  request->again_ = std::move(again);
  const auto finish = [request] { request->Finish(); };
  // With the virtual clock Finish is handed over at once and waits for the work if need be.
  // Otherwise it is handed over only after the work, so that no frame is held up.
  if (Engine::Current().options().clock == Clock::Virtual) {
    // One frame, however quick the machine is.
    Pool::Run([work] { work->Run(); });
    return Pool::Hand(finish);
  }
  Pool::Run([work, finish] {
    work->Run();
    Pool::Hand(finish);
  });
}

void BundleRequest::Finish() {
  // Taking the work out makes a later call do nothing, as when Result came before the Finish that
  // was handed over.
  const auto work = std::exchange(work_, nullptr);
  if (!work) return;
  work->Run();
  if (!work->error.empty()) {
    // The request isn't done yet when another try takes over; the callback is taken out first, so
    // it runs once.
    if (const auto again = std::exchange(again_, nullptr)) return again();
    error_ = work->error;
    Output::Write(OutputKind::Error, error_, "bundle");
  } else {
    bundle_ = Bundle::Make(std::move(work->content), work->source);
  }
  done_ = true;
}

float BundleRequest::Progress() const { return done_ ? 1 : web_ ? web_->Progress() : 0; }

std::size_t BundleRequest::Received() const { return web_ ? web_->Received() : 0; }

Ref<Bundle> BundleRequest::Result() {
  // While no work has been set, this changes nothing and the result is none.
  Finish();
  return bundle_;
}

}  // namespace engine
