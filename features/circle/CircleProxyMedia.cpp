/*
 * Names and uploads the circle's media and keeps the storage's access data fresh. Each upload gets
 * a random key from GetGuid, and that key is what the service is told. SendGetAliyunToken fetches
 * access data for uploads or downloads, and GetAliyunTokenSuc stores it and registers UpdateTime
 * with the main loop. Renewal therefore starts only after a first token has been received.
 */
#include <openssl/rand.h>

#include "boot/MainLoop.h"
#include "config/helpers/GameApp.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/CircleReply.h"
#include "features/circle/CircleService.h"
#include "net/AliCloudOSS.h"
#include "util/Text.h"

namespace G {

// Not from the game's generator: clients that were seeded alike would overwrite each other's media.
std::string CircleProxy::GetGuid() {
  std::array<std::uint8_t, 16> bytes;
  // Fails outright rather than going on with bytes that may not be random, since two equal keys
  // would name the same object.
  if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw Fault("no random numbers");
  // Only the high bits are fixed: 0xab becomes 0x4b here, and in byte 8 0xff becomes 0xbf.
  bytes[6] = (bytes[6] & 0x0f) | 0x40;  // the marks of a random GUID
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  std::string key = text::Lower(text::Hex(bytes));
  // Each position counts the dashes already inserted, so the order matters. The 32 digits become
  // groups of 8, 4, 4, 4 and 12.
  for (const std::size_t dash : {8, 13, 18, 23}) key.insert(dash, 1, '-');
  return key;
}

std::string CircleProxy::Upload(const std::string& bytes) {
  // No bytes means no key and no upload, which lets callers pass media that a post lacks.
  if (bytes.empty()) return {};
  const std::string key = GetGuid();
  AliCloudOSS::Instance().PutObject(key, bytes);
  return key;
}

std::string CircleProxy::Upload(const SendShareWordsRequesetVO::Photos& photos) {
  std::vector<std::string> keys;
  // Slot numbers aren't sent, only the order of the map. An entry without bytes still takes its
  // place, as in "a||c".
  for (const auto& [slot, bytes] : photos) keys.push_back(Upload(bytes));
  return text::Join(keys, "|");
}

void CircleProxy::SendGetAliyunUrl(const std::string& guid, Delegate<const std::string&> callback) {
  CircleService::Post(CircleService::kGetFileUrl, {guid}, std::move(callback));
}

void CircleProxy::SendGetAliyunToken(int type) {
  // A failed request must clear the flag too, or UpdateTime would never ask again.
  CircleService::Post(CircleService::kGetToken, {type}, {this, &CircleProxy::GetAliyunTokenSuc},
                      [this] { renewing_ = false; });
}

void CircleProxy::GetAliyunTokenSuc(const std::string& body) {
  renewing_ = false;  // whatever has come, or a useless reply would end the renewals
  if (text::IsBlank(body)) return;
  const CircleReply reply(body);
  // Any type other than kUpload is taken as access data for downloads.
  const bool upload = reply.Text("type") == std::to_string(kUpload);
  AliCloudOSS::endpoint = reply.Text("endpoint");
  lastTime = GameApp::getDateTime();
  MainLoop::RegisterLoopTarget({this, &CircleProxy::UpdateTime});
  (upload ? AliCloudOSS::accessKeyIdUpload : AliCloudOSS::accessKeyIdDownload) = reply.Text("accessKeyId");
  (upload ? AliCloudOSS::accessKeySecretUpload : AliCloudOSS::accessKeySecretDownload) = reply.Text("accessKeySecret");
  (upload ? AliCloudOSS::securityTokenUpload : AliCloudOSS::securityTokenDownload) = reply.Text("token");
  AliCloudOSS::bucketName = reply.Text("bucketName");
  // The init calls take no arguments, so the fields above are filled before them.
  upload ? AliCloudOSS::Instance().initClientUpload() : AliCloudOSS::Instance().initClientDownload();
}

void CircleProxy::UpdateTime() {
  // In milliseconds: renewal is due after 1,500,000 and a new attempt after 60,000.
  constexpr std::int64_t kMinute = 60 * 1000, kRenewAfter = 25 * kMinute, kRetryAfter = kMinute;
  const DateTime now = GameApp::getDateTime();  // may have been set back
  // The absolute difference covers a clock that was set back: an hour back gives 60 minutes, which
  // is past 25, so a renewal starts instead of waiting for the clock to catch up.
  if (renewing_ || std::abs(now - lastTime) < kRenewAfter || std::abs(now - lastRenewal_) < kRetryAfter) return;
  // Set before the requests, so the next rounds of the loop don't repeat them. The first of the
  // two replies clears it again, and from then on lastRenewal_ holds back another attempt for a
  // minute.
  renewing_ = true;
  lastRenewal_ = now;
  SendGetAliyunToken(kUpload);
  SendGetAliyunToken(kDownload);
}

}  // namespace G
