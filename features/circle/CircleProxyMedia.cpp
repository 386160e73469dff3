#include <openssl/rand.h>
#include <zlib.h>

#include "boot/MainLoop.h"
#include "config/helpers/GameApp.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/CircleReply.h"
#include "features/circle/CircleService.h"
#include "login/channels/AliCloudOSS.h"
#include "util/DebugUtil.h"
#include "util/Text.h"

namespace G {
namespace {

// One pass of the library over all of its input.
struct GzipPass : z_stream {
  static constexpr int kWindowBits = MAX_WBITS + 16;  // with the header and trailer of gzip
  static constexpr int kMemoryLevel = 8;

  explicit GzipPass(std::string_view input) : z_stream{} {
    next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data()));
    avail_in = static_cast<uInt>(input.size());
  }

  std::string Run(int (*step)(z_streamp, int), int flush, std::size_t most) {
    std::string output;
    std::array<char, 4096> chunk;
    for (int state = Z_OK; state != Z_STREAM_END;) {
      next_out = reinterpret_cast<Bytef*>(chunk.data());
      avail_out = chunk.size();
      state = step(this, flush);
      if (state != Z_OK && state != Z_STREAM_END) {
        throw Fault(Fault::Kind::Format, std::string("gzip: ") + (msg ? msg : "the stream is cut short"));
      }
      output.append(chunk.data(), chunk.size() - avail_out);
      if (output.size() > most) throw Fault(Fault::Kind::Range, "gzip: the stream unpacks to too much");
    }
    return output;
  }
};

}  // namespace

// Not from the game's generator: clients that were seeded alike would overwrite each other's media.
std::string CircleProxy::GetGuid() {
  std::array<std::uint8_t, 16> bytes;
  if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw Fault("no random numbers");
  bytes[6] = (bytes[6] & 0x0f) | 0x40;  // the marks of a random GUID
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  std::string key = text::Lower(text::Hex(bytes));
  for (const std::size_t dash : {8, 13, 18, 23}) key.insert(dash, 1, '-');
  return key;
}

std::string CircleProxy::Upload(const std::string& bytes) {
  if (bytes.empty()) return {};
  const std::string key = GetGuid();
  AliCloudOSS::Instance().PutObject(key, bytes);
  return key;
}

std::string CircleProxy::Upload(const SendShareWordsRequesetVO::Photos& photos) {
  std::vector<std::string> keys;
  for (const auto& [slot, bytes] : photos) keys.push_back(Upload(bytes));
  return text::Join(keys, "|");
}

void CircleProxy::SendGetAliyunUrl(const std::string& guid, Delegate<const std::string&> callback) {
  CircleService::Post(CircleService::kGetFileUrl, {guid}, std::move(callback));
}

void CircleProxy::SendGetAliyunToken(int type) {
  CircleService::Post(CircleService::kGetToken, {type}, {this, &CircleProxy::GetAliyunTokenSuc},
                      [this] { Send = false; });
}

void CircleProxy::GetAliyunTokenSuc(const std::string& body) {
  Send = false;  // whatever has come, or a useless reply would end the renewals
  if (text::IsBlank(body)) return;
  const CircleReply reply(body);
  const bool upload = reply.Text("type") == std::to_string(kUpload);
  AliCloudOSS::endpoint = reply.Text("endpoint");
  lastTime = GameApp::getDateTime();
  MainLoop::RegisterLoopTarget({this, &CircleProxy::UpdateTime});
  (upload ? AliCloudOSS::accessKeyIdUpload : AliCloudOSS::accessKeyIdDownload) = reply.Text("accessKeyId");
  (upload ? AliCloudOSS::accessKeySecretUpload : AliCloudOSS::accessKeySecretDownload) = reply.Text("accessKeySecret");
  (upload ? AliCloudOSS::securityTokenUpload : AliCloudOSS::securityTokenDownload) = reply.Text("token");
  AliCloudOSS::bucketName = reply.Text("bucketName");
  upload ? AliCloudOSS::Instance().initClientUpload() : AliCloudOSS::Instance().initClientDownload();
}

void CircleProxy::UpdateTime() {
  constexpr std::int64_t kMinute = 60 * 1000, kRenewAfter = 25 * kMinute, kRetryAfter = kMinute;
  const DateTime now = GameApp::getDateTime();  // may have been set back
  if (Send || std::abs(now - lastTime) < kRenewAfter || std::abs(now - lastRenewal_) < kRetryAfter) return;
  Send = true;
  lastRenewal_ = now;
  SendGetAliyunToken(kUpload);
  SendGetAliyunToken(kDownload);
}

std::string CircleProxy::press(std::string_view inputBytes) {
  DebugUtil::log(Format("压缩前长度={0}", inputBytes.size()), DebugUtil::ERROR);
  GzipPass pass(inputBytes);
  deflateInit2(&pass, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipPass::kWindowBits, GzipPass::kMemoryLevel,
               Z_DEFAULT_STRATEGY);
  const std::unique_ptr<z_stream, decltype(&deflateEnd)> end(&pass, &deflateEnd);
  std::string packed = pass.Run(&deflate, Z_FINISH, std::string::npos);
  DebugUtil::log(Format("压缩后长度={0}", packed.size()), DebugUtil::ERROR);
  return packed;
}

std::string CircleProxy::DecomPress(std::string_view inputBytes) {
  DebugUtil::log(Format("解压缩前长度={0}", inputBytes.size()), DebugUtil::ERROR);
  GzipPass pass(inputBytes);
  inflateInit2(&pass, GzipPass::kWindowBits);
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&pass, &inflateEnd);
  std::string unpacked = pass.Run(&inflate, Z_NO_FLUSH, kMostUnpacked);
  DebugUtil::log(Format("解压缩后长度={0}", unpacked.size()), DebugUtil::ERROR);
  return unpacked;
}

}  // namespace G
