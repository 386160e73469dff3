/*
 * Packs and unpacks whole byte texts with zlib. Both directions set up a GzipPass over the input,
 * tie the matching end call to a guard and let Run pump the stream through a small buffer until
 * the library reports its end. The lengths before and after are logged.
 */
#include "util/Gzip.h"

#include <zlib.h>

#include "engine/core/Fault.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Names.h"

namespace G {
namespace {

// One pass of the library over all of its input.
struct GzipPass : z_stream {
  static constexpr int kWindowBits = MAX_WBITS + 16;  // with the header and trailer of gzip
  static constexpr int kMemoryLevel = 8;

  explicit GzipPass(std::string_view input) : z_stream{} {
    // zlib only reads from here; the cast is for its non-const pointer type. The input isn't
    // copied and must outlive the pass.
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
      // A stream that stops early ends up here as well: without input left inflate can't go on and
      // reports Z_BUF_ERROR, mostly without a message of its own.
      if (state != Z_OK && state != Z_STREAM_END) {
        throw Fault(Fault::Kind::Format, std::string("gzip: ") + (msg ? msg : "the stream is cut short"));
      }
      output.append(chunk.data(), chunk.size() - avail_out);
      // Checked after each chunk, so the text exceeds the limit by at most 4096 bytes before this
      // raises.
      if (output.size() > most) throw Fault(Fault::Kind::Range, "gzip: the stream unpacks to too much");
    }
    return output;
  }
};

}  // namespace

std::string Gzip::press(std::string_view inputBytes) {
  DebugUtil::log(Format("压缩前长度={0}", inputBytes.size()), DebugUtil::ERROR);
  GzipPass pass(inputBytes);
  deflateInit2(&pass, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipPass::kWindowBits, GzipPass::kMemoryLevel,
               Z_DEFAULT_STRATEGY);
  // Frees the library's state even when Run raises. It is declared after `pass`, so it goes first,
  // while the stream still exists.
  const std::unique_ptr<z_stream, decltype(&deflateEnd)> end(&pass, &deflateEnd);
  std::string packed = pass.Run(&deflate, Z_FINISH, std::string::npos);
  DebugUtil::log(Format("压缩后长度={0}", packed.size()), DebugUtil::ERROR);
  return packed;
}

std::string Gzip::DecomPress(std::string_view inputBytes) {
  DebugUtil::log(Format("解压缩前长度={0}", inputBytes.size()), DebugUtil::ERROR);
  GzipPass pass(inputBytes);
  inflateInit2(&pass, GzipPass::kWindowBits);
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&pass, &inflateEnd);
  std::string unpacked = pass.Run(&inflate, Z_NO_FLUSH, kMostUnpacked);
  DebugUtil::log(Format("解压缩后长度={0}", unpacked.size()), DebugUtil::ERROR);
  return unpacked;
}

}  // namespace G
