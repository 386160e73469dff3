/*
 * Brings the content up to date at the start of the game and then calls whoever waits in
 * _onUpdateInitialized. Check runs the steps in order: ReadVersion finds the server folder,
 * ReadIndexes fills ContentFiles, a queue is made of what the package lacks, and Download fetches
 * it, the code library by FetchCode and bundles by Fetch. The steps are routines that report
 * through a bool reference, which the awaiting routine keeps alive. A step that fails shows its
 * own error box, whose button quits, and the callbacks are then not called.
 */
#include "resource/patch/UpdateGame.h"

#include <filesystem>

#include "boot/BootNotes.h"
#include "config/helpers/StringUtil.h"
#include "engine/assets/BundleCache.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "engine/device/Host.h"
#include "engine/device/Web.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "framework/Note.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "resource/patch/CodeLibrary.h"
#include "resource/patch/ContentFiles.h"
#include "ui/dialogs/MessageBox.h"
#include "util/BuildingConfig.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/Patience.h"
#include "util/Text.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

using engine::Web;

static bool FromServer() { return AssetBundleManagerSettings::GetSettings().LoadMode == AssetBundleLoadMode::Server; }
static bool NetworkReachable() { return engine::Device::Current().network != engine::Device::Network::None; }

void UpdateGame::Fields(engine::Binder& b) { b.Op("cancelUpdate", &UpdateGame::cancelUpdate); }

void UpdateGame::checkUpdate(std::function<void()> OnUpdateCallback) {
  const auto game = Instance();
  // Queued before the network test; Complete is what calls it, after the download or at once when
  // nothing is to be fetched.
  game->_onUpdateInitialized.push_back(std::move(OnUpdateCallback));
  showLoadProcess("江湖", 0);
  TalkingDataUtil::AddBuriedEventID(2);
  if (!NetworkReachable()) return ShowNetworkError();
  game->StartRoutine(game->Check());
}

void UpdateGame::showLoadProcess(std::string_view tips, int process) {
  // Text and percentage travel as one string, such as "江湖|0", so the text must not contain the
  // separator.
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_GAME_DATA, Format("{0}|{1}", tips, process));
}

// Behind it nothing would ever move again.
void UpdateGame::ShowError(std::string_view title, std::string_view text) {
  MessageBox::Show({.title = std::string(title),
                    .msg = std::string(text),
                    .okAction = engine::App::Quit,
                    .layerOption = CanvasLayerOption::Quit,
                    .hideCloseBtn = true});
}

void UpdateGame::ShowNetworkError() { ShowError("网络错误", "网络连接错误，请检查网络设置后重新启动游戏重试！"); }

void UpdateGame::cancelUpdate() { MessageBox::Show({.title = "放弃下载", .msg = "放弃下载，请退出游戏以后再试！"}); }

// What is fetched when it is first opened counts only once it has been.
bool UpdateGame::isNeedUpdate(const AssetBundleInfo& info) {
  return !ContentFiles::IsOnDemand(info.name) || engine::BundleCache::Has(ContentFiles::AddressOf(info), info.crc);
}

bool UpdateGame::IsFetched(const AssetBundleInfo& info) {
  // The code library lies in a file of its own outside the bundle cache, so it is judged by the
  // checksum of that file.
  return info.name == CodeLibrary::Name ? CodeLibrary::IsStored(info.crc)
                                        : engine::BundleCache::Has(ContentFiles::AddressOf(info), info.crc);
}

// Bytes that the device lacks for what is still to be fetched.
std::uintmax_t UpdateGame::MissingRoom(const Queue& queue) {
  std::uintmax_t needed = 0, freed = 0;
  for (const AssetBundleInfo& info : queue) {
    if (IsFetched(info)) continue;
    needed += info.size;
    freed += engine::BundleCache::Room(ContentFiles::AddressOf(info));
  }
  // The smaller of the two is subtracted because the numbers are unsigned and would wrap below
  // zero. With 300 needed, 100 freed and 50 available, 200 remain needed and 150 are missing.
  needed -= std::min(needed, freed);
  std::error_code unknown;
  // The folder has to exist, since space() fails for a path that doesn't.
  std::filesystem::create_directories(engine::App::Persistent(), unknown);
  const auto room = std::filesystem::space(engine::App::Persistent(), unknown);
  // When the free room can't be found out, none is reported missing and the download is tried.
  return unknown || room.available >= needed ? 0 : needed - room.available;
}

engine::Routine UpdateGame::Check() {
  bool read = false;
  co_await ReadVersion(read);
  if (read) co_await ReadIndexes(read);
  // The step that failed has already shown its error, so this ends quietly.
  if (!read) co_return;

  TalkingDataUtil::AddBuriedEventID(4);
  Queue queue;
  for (const auto& [name, info] : ContentFiles::Listed()) {
    // What the package holds in the listed version needs no download.
    if (isNeedUpdate(info) && !ContentFiles::IsPacked(info)) queue.push_back(info);
  }
  // Comes before the room is measured, so that what it frees counts as available.
  if (FromServer()) DropUnlisted();
  if (const std::uintmax_t lacks = MissingRoom(queue); lacks > 0) {
    // Rounded up to whole megabytes: 5000000 bytes divide to 4 and are shown as 5.
    co_return ShowError("存储空间不足", Format("还需要{0} MB存储空间，请清理后重新启动游戏！", lacks / (1 << 20) + 1));
  }
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_ONE_FILE, !queue.empty());
  if (!queue.empty()) showLoadProcess("开始下载更新资源", 0);
  TalkingDataUtil::AddBuriedEventID(5);
  co_await engine::EndOfFrame();
  // Tested again because the network may have gone since checkUpdate, while the lists were read.
  if (!NetworkReachable()) co_return ShowNetworkError();
  co_await Download(std::move(queue));
}

// Keeps caches on the way out of it.
static std::string Now() { return std::to_string(engine::Clock::UtcNow() / 1000); }

engine::Routine UpdateGame::ReadVersion(bool& read) {
  constexpr char kVersionError[] = "版本比对失败，请确认网络重新开始游戏";
  read = false;
  const auto packedVersion = Web::Get("version.txt");
  co_await packedVersion;
  const auto version = StringUtil::Split(packedVersion->Text(), ',');
  // Fields 0 and 1 name the folder on the server, 2 and 4 are the version and channel codes, and 5
  // is the host, so six are needed.
  if (version.size() < 6) co_return ShowError("版本错误", kVersionError);
  BuildingConfig::versionCode = text::Int(version.at(2), 0);
  BuildingConfig::channelCode = text::Int(version.at(4), 0);

  if (FromServer()) {
    showLoadProcess("一剑一马，山高水长", 10);
    const std::string host = version.at(5), folder = PatchFiles::FolderName(version.at(0), version.at(1));
    const auto serverVersion = Web::Get("http://" + host + "/" + folder + "/version.txt?ver=" + Now());
    co_await Watch(serverVersion);
    // Watch also returns when it has lost patience, so Done is tested before the answer is read.
    // The answer itself is only checked for its form; the folder comes from the packed version.
    if (!serverVersion->Done() || !serverVersion->Error().empty() ||
        StringUtil::Split(serverVersion->Text(), ',').size() < 5) {
      co_return ShowError("网络错误", kVersionError);
    }
    // Must be set before ReadIndexes, which asks these settings for the address of the index.
    auto& settings = AssetBundleManagerSettings::GetSettings();
    settings.ProductResourcesServerIpOrDomain = host;
    settings.ProductResourcesServerPort = "";
    settings.ProductionResourcesRelativePath = folder;
  }
  read = true;
}

engine::Routine UpdateGame::ReadIndexes(bool& read) {
  read = false;
  const auto packedIndex = Web::Get("index.txt");
  co_await packedIndex;
  showLoadProcess("夜雨江湖，灯下磨剑", FromServer() ? 20 : 10);
  // Outside server mode this is the packed request itself, already awaited, and the loop below
  // merely looks at it twice.
  const auto index =
      FromServer() ? Web::Get(AssetBundleManagerSettings::GetSettings().GetPlatformVersionFileUrl() + "?v=" + Now())
                   : packedIndex;
  co_await Watch(index);
  for (const auto& request : {packedIndex, index}) {
    if (request->Done() && request->Error().empty()) continue;
    DebugUtil::log(request->Error(), DebugUtil::ERROR);
    co_return ShowNetworkError();
  }
  // Stays empty outside server mode, so no bundle there counts as on demand.
  ContentFiles::Names onDemand;
  if (FromServer()) {
    TalkingDataUtil::AddBuriedEventID(3);
    const auto excluded = Web::Get("exclude.txt");
    co_await excluded;
    for (std::string& name : PatchFiles::ReadNames(excluded->Text())) onDemand.insert(std::move(name));
  }
  const ContentIndex packed = PatchFiles::ReadIndex(packedIndex->Text());
  // Outside server mode both indexes are equal: IsPacked then holds for each listed bundle, the
  // queue stays empty and Download goes straight to its end.
  ContentIndex listed = FromServer() ? PatchFiles::ReadIndex(index->Text()) : packed;
  // Where a network wants a sign-in first, as in a hotel, its page answers in place of every other.
  if (FromServer() && listed.empty()) co_return ShowNetworkError();
  ContentFiles::Set(std::move(listed), packed, std::move(onDemand));
  read = true;
}

// What fails is tried again in up to three more passes.
engine::Routine UpdateGame::Download(Queue queue) {
  constexpr int kRepeats = 3;
  // Passes 0 to 3 make four tries for a file. Those that fail in one pass are the queue of the
  // next, and one still failing in pass 3 ends the update with an error.
  for (int pass = 0; !queue.empty(); ++pass) {
    Queue failed;
    for (std::size_t i = 0; i < queue.size(); ++i) {
      // The reference is held across the awaits below; that works because the queue isn't changed
      // until the pass is over.
      const AssetBundleInfo& info = queue.at(i);
      // Counts the files already dealt with: at i = 1 of 4 it shows 1/4 and 25 percent.
      showLoadProcess(Format("正在下载更新资源{0}/{1}", i, queue.size()),
                      ToInt(Round(100.0 * static_cast<double>(i) / static_cast<double>(queue.size()))));
      bool success = false;
      if (info.name == CodeLibrary::Name) {
        co_await FetchCode(info, success);
      } else {
        co_await Fetch(info, success);
      }
      if (success) {
        DebugUtil::log("----------content----------:" + info.content, DebugUtil::INFO);
      } else {
        failed.push_back(info);
      }
    }
    if (!failed.empty() && pass == kRepeats) {
      co_return ShowError("游戏更新失败", "游戏资源版本更新失败，请检查网络设置后重新启动游戏重试！");
    }
    // Empty when the whole pass succeeded, which ends the loop.
    queue = std::move(failed);
    if (!queue.empty()) showLoadProcess("重新下载更新资源", 0);
    co_await engine::EndOfFrame();
  }

  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_ONE_FILE, false);
  // Set by FetchCode once a new library is stored. The running game still has the old code, so the
  // player chooses between a restart and going on with it.
  if (!codeHot) co_return Complete();
  MessageBox::Show({.msg = "代码已经更新,是否确认退出游戏？",
                    .okAction = Restart,
                    .stypeType = MessageBoxStyleType::OK_CANCLE,
                    .cancleAction = [this] { Complete(); },
                    .layerOption = CanvasLayerOption::Quit});
}

// A host that can't start the game again leaves that to the player.
void UpdateGame::Restart() {
  try {
    engine::Host::Call("com.dorn.utils.GameUtils.restart", "UpdateGame");
  } catch (const Fault&) {
    engine::App::Quit();
  }
}

// Nobody would ask for it again, and the device has only so much room.
void UpdateGame::DropUnlisted() {
  std::vector<std::string> addresses;
  // The list includes packed and on-demand bundles, so their cached copies stay too.
  for (const auto& [name, info] : ContentFiles::Listed()) addresses.push_back(ContentFiles::AddressOf(info));
  engine::BundleCache::KeepOnly(addresses);
}

void UpdateGame::Complete() {
  // The list is emptied before the calls, so a callback may add another one without disturbing
  // this loop, and none runs twice.
  for (const auto& callback : std::exchange(_onUpdateInitialized, {})) callback();
}

// Waits until a request is done, or until nothing has come for too long: then the line is dead.
template <class Request>
engine::Routine UpdateGame::Watch(Request request, Progress progress) {
  const auto show = [progress](float part) {
    if (progress == Progress::Shown)
      NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_ONE_FILE_PROCESS, part);
  };
  Patience patience;
  // Ends in two ways, so callers must test Done before they use the result. The request is held by
  // value and lives as long as this routine.
  while (!request->Done() && !patience.Over(request->Received())) {
    show(request->Progress());
    co_await engine::NextFrame();
  }
  // The loop stops before it can show the last step, so a finished request is reported as full
  // here. One given up keeps its last value.
  if (request->Done()) show(1);
}

engine::Routine UpdateGame::Fetch(const AssetBundleInfo& info, bool& success) {
  // What an earlier run or pass has stored isn't fetched again.
  success = IsFetched(info);
  if (success) co_return;
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_ONE_FILE_NAME, info.name);
  // The checksum is part of the address, so a new version is asked for under another address than
  // the old one.
  const auto request = engine::BundleCache::Fetch(ContentFiles::AddressOf(info) + "?ver=" + std::to_string(info.crc),
                                                  info.crc, info.crc, info.size);
  co_await Watch(request, Progress::Shown);
  const auto bundle = request->Done() ? request->Result() : nullptr;
  // success is still false here, which puts the bundle in the next pass.
  if (!bundle) co_return;
  // The bundle was opened just to get it into the cache; the game opens it again when it needs it.
  bundle->Close(true);
  success = IsFetched(info);  // a full device can't keep it
}

engine::Routine UpdateGame::FetchCode(const AssetBundleInfo& info, bool& success) {
  success = IsFetched(info);
  if (success) co_return;
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_ONE_FILE_NAME, info.name);
  const std::string address = ContentFiles::AddressOf(info);
  // Both requests are made before the first wait. The signature lies beside the library under the
  // same address with ".sig" added.
  const auto library = Web::Get(address, {}, info.size), signature = Web::Get(address + ".sig");
  co_await Watch(library, Progress::Shown);
  co_await Watch(signature);
  try {
    for (const auto& request : {library, signature}) {
      if (!request->Done()) throw Fault(address + ": no answer");
      if (!request->Error().empty()) throw Fault(address + ": " + request->Error());
    }
    // Raises when checksum, signature or version don't fit. Like a failed request, that is logged
    // and leaves success false, so Download tries again.
    CodeLibrary::Store(library->Bytes(), signature->Bytes(), info.crc);
  } catch (const std::exception& error) {
    DebugUtil::log(error.what(), DebugUtil::ERROR);
    co_return;
  }
  // Reached only after Store has returned. codeHot stays set through later passes and makes
  // Download ask about the restart.
  success = codeHot = true;
}

}  // namespace G
