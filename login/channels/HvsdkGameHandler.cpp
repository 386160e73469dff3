/*
 * Runs the first scene as one coroutine: read version.txt, store its settings in BuildingConfig,
 * make the channel's bridge, show two splashes, then load startScene. ReadVersion must come before
 * the splash choice, since it ends in ChooseSdk, which sets the static Sdk that the choice looks
 * at. The bridge outlives this component through Sdk, which other classes then call.
 */
#include "login/channels/HvsdkGameHandler.h"

#include "engine/Engine.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/device/Web.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "login/channels/AligamesSDK.h"
#include "login/channels/HuaweiSDK.h"
#include "login/channels/PMSDK.h"
#include "login/channels/QuickSDKHandler.h"
#include "login/channels/SDKType.h"
#include "login/channels/TaiwanSDK.h"
#include "login/channels/YSDK.h"
#include "resource/bundles/AssetBundleManager.h"
#include "util/BuildingConfig.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

std::string HvsdkGameHandler::EditionPicture() {
  // No service gives an empty name, and the size test then keeps index 5 from being read. "pelmo3"
  // gives "LoadingBg/pelmo3", while plain "pelmo" has five letters and gives no picture.
  const std::string channel = Sdk ? Sdk->getAuthChannel() : "";
  const bool edition = channel.size() == 6 && channel.starts_with("pelmo") && channel[5] >= '1' && channel[5] <= '6';
  return edition ? "LoadingBg/" + channel : "";
}

void HvsdkGameHandler::Fields(Binder& b) {
  b.Field(Splash0, "Splash0");
  b.Field(Splash1, "Splash1");
  b.Field(Splash2, "Splash2");
  b.Field(callbackObject, "callbackObject");
}

void HvsdkGameHandler::Created() {
  // Sdk is static and would survive a reset. ChooseSdk would then take the old bridge for a match
  // even when the new key is unknown.
  engine::AtReset([] { Sdk = {}; });
  for (const auto& splash : {Splash0, Splash1, Splash2}) splash->alpha = 0;
}

void HvsdkGameHandler::Started() {
  DebugUtil::log("----------sdk对象实例化", DebugUtil::INFO);
  StartRoutine(Start());
}

Routine HvsdkGameHandler::Start() {
  co_await EndOfFrame();
  const std::string url = AssetBundleManager::GetStreamingAssetsPath() + "version.txt";
  DebugUtil::log("url:" + url, DebugUtil::INFO);
  const auto request = engine::Web::Get(url);
  co_await request;
  // The fault ends the routine here, so without a version file neither the splashes nor the next
  // scene come.
  if (!request->Error().empty()) throw Fault("version.txt: " + request->Error());
  ReadVersion(request->Text());
  const bool publisher = Sdk && Sdk->isPelmo();
  // Not awaited, so the splashes run beside the wait below.
  StartRoutine(ShowSplashes(publisher ? Splash0 : Splash1));
  // Covers both splashes: two times FADE_TIME (2) plus the fade out (1) is 6. Change this together
  // with those times.
  co_await Seconds(6);
  // Set before OnStart, so that the start already has its channel.
  TalkingDataUtil::channelId = BuildingConfig::clientChannel;
  TalkingDataUtil::OnStart();
  TalkingDataUtil::AddBuriedEventID(1);
  engine::World::LoadScene("startScene");
}

void HvsdkGameHandler::ReadVersion(const std::string& version) {
  DebugUtil::log(version, DebugUtil::INFO);
  std::vector<std::string> fields;
  text::EachPiece(version, ',', [&](std::string_view field) { fields.emplace_back(field); });
  // The highest index used below is 8, hence nine fields. The test comes before any setting is
  // written.
  if (fields.size() < 9) throw Fault(Fault::Kind::Format, "version.txt has fewer than nine fields: " + version);
  BuildingConfig::versionCode = text::Int(fields[2]);
  BuildingConfig::channelCode = text::Int(fields[4]);
  BuildingConfig::serverListURL = fields[6];
  // The notices lie on the host of the server list.
  const auto path = fields[6].find("/{0}_server_info/");
  // "H/{0}_server_info/list" becomes "H/{0}_notice_info/noticeInfo.json", with the {0} kept for
  // later filling. Without the marker noticeURL stays as it was.
  if (path != std::string::npos) {
    BuildingConfig::noticeURL = fields[6].substr(0, path) + "/{0}_notice_info/noticeInfo.json";
  }
  BuildingConfig::clientChannel = fields[7];
  // Inverted: 0 in the file turns debugging on, any other number turns it off.
  BuildingConfig::isDebug = text::Int(fields[8]) == 0;
  ChooseSdk(fields[3]);
}

// Gives each bridge class a plain function of one signature, so that the table below can hold it
// as a pointer.
template <class Bridge>
static Ptr<SDKInterface> NewBridge() {
  return New<Bridge>();
}

void HvsdkGameHandler::ChooseSdk(std::string_view channelKey) {
  struct Channel {
    const char* key;
    Ptr<SDKInterface> (*make)();
    const char* callback;
    const char* authChannel = nullptr;  // else the bridge's own
  };
  static const Channel channels[] = {
      {SDKType::SDK_QUICK, NewBridge<QuickSDKHandler>, "QuickSDKCallbackHandler"},
      {SDKType::SDK_Fenwick, NewBridge<TaiwanSDK>, "TaiwanSDKCallback"},
      {SDKType::SDK_ALIGAMES, NewBridge<AligamesSDK>, "AligamesSDKCallbackHandler"},
      {SDKType::SDK_Huawei, NewBridge<HuaweiSDK>, "HuaweiSDKCallBackHandler"},
      {SDKType::SDK_YSDK, NewBridge<YSDK>, "YSDKCallbackHandler"},
      {SDKType::SDK_PATCH_V3, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo"},
      {SDKType::SDK_PM, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo"},
      {SDKType::SDK_PM1, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo1"},
      {SDKType::SDK_PM2, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo2"},
      {SDKType::SDK_PM3, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo3"},
      {SDKType::SDK_PM4, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo4"},
      {SDKType::SDK_PM5, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo5"},
      {SDKType::SDK_PM6, NewBridge<PMSDK>, "PMSDKCallBackHandler", "pelmo6"},
  };
  for (const Channel& channel : channels) {
    // Compares the characters, not the pointers, because channelKey is a string_view. The keys of
    // the table differ, so at most one row matches.
    if (channel.key != channelKey) continue;
    Sdk = channel.make();
    // The name has to be set before init below, and before Start asks for the edition.
    if (channel.authChannel) Sdk->setAuthChannel(channel.authChannel);
    // Added by class name, and before init, so that the receiver of the reports is already on the
    // node.
    callbackObject->Add(channel.callback);
  }
  DebugUtil::log(std::string("channelKey:").append(channelKey), DebugUtil::INFO);
  if (Sdk) return Sdk->init();
  // An unknown key is only logged: Sdk stays empty and the game goes on without a channel service.
  DebugUtil::log(std::string("----------SDK渠道错误！channelKey:").append(channelKey), DebugUtil::ERROR);
}

Routine HvsdkGameHandler::ShowSplashes(Ref<engine::FadeGroup> first) {
  constexpr float kFadeOut = 1;
  const std::array splashes{first, Splash2};
  for (const auto& splash : splashes) {
    engine::Tween::Fade(splash, 1, FADE_TIME);
    co_await Seconds(FADE_TIME);
    engine::Tween::Fade(splash, 0, kFadeOut);
    co_await Seconds(kFadeOut);
  }
}

}  // namespace G
