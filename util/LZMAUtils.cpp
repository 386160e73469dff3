/*
 * Unpacks .lzma data with liblzma. DecompressLZMA takes the head apart into properties and size,
 * reserves the output and writes it only after LzmaUncompress has succeeded. LzmaUncompress gets
 * the properties and the packed data separately, so it builds a new head and feeds that to the
 * decoder first.
 */
#include "util/LZMAUtils.h"

#include <lzma.h>

#include <istream>
#include <iterator>
#include <ostream>

#include "engine/core/Fault.h"

namespace G {

static constexpr std::size_t kLzmaProps = 5, kLzmaSize = 8;

void LZMAUtils::DecompressLZMA(std::istream& input, std::ostream& output) {
  const std::string bytes(std::istreambuf_iterator<char>(input), {});
  if (bytes.size() < kLzmaProps + kLzmaSize) throw engine::Fault("input .lzma is too short");
  std::uint64_t size = 0;
  for (std::size_t i = 0; i < kLzmaSize; ++i) {
    // The size is stored lowest byte first. Without the unsigned cast, bytes from 0x80 up would
    // extend their sign over the higher bits.
    size |= std::uint64_t{static_cast<unsigned char>(bytes[kLzmaProps + i])} << 8 * i;
  }
  // A head with all size bytes at 0xFF means an unknown size and is refused here too.
  if (size > INT64_MAX) throw engine::Fault(engine::Fault::Kind::Range, "input .lzma doesn't tell its size");

  // Left as it is: a wrong size then takes no memory that the data doesn't fill.
  const auto content = std::make_unique_for_overwrite<char[]>(size);
  std::size_t made = size, used = bytes.size() - kLzmaProps - kLzmaSize;
  const int result =
      LzmaUncompress(content.get(), made, bytes.data() + kLzmaProps + kLzmaSize, used, bytes.data(), kLzmaProps);
  if (result != 0) throw engine::Fault(engine::Fault::Kind::Format, "damaged .lzma: " + std::to_string(result));
  output.write(content.get(), static_cast<std::streamsize>(made));
}

int LZMAUtils::LzmaUncompress(char* dest, std::size_t& destLen, const char* src, std::size_t& srcLen, const char* props,
                              std::size_t propsLen) {
  lzma_stream stream = LZMA_STREAM_INIT;
  if (propsLen != kLzmaProps) return LZMA_OPTIONS_ERROR;
  // The decoder wants the head of the file. No window larger than the output is ever looked back into.
  std::array<std::uint8_t, kLzmaProps + kLzmaSize> head{static_cast<std::uint8_t>(props[0])};
  std::uint32_t window = 0;
  for (std::size_t i = 0; i < 4; ++i) window |= std::uint32_t{static_cast<unsigned char>(props[1 + i])} << 8 * i;
  // The decoder reserves memory for the window, so a head that asks for 8 MiB with 100000 bytes of
  // output gets 100000. The comparison is in 64 bits, so that a large destLen isn't cut first.
  window = static_cast<std::uint32_t>(std::min<std::uint64_t>(window, std::max<std::uint64_t>(destLen, 4096)));
  for (std::size_t i = 0; i < 4; ++i) head[1 + i] = static_cast<std::uint8_t>(window >> 8 * i);
  for (std::size_t i = 0; i < kLzmaSize; ++i) {
    // With destLen as the size in the head, the decoder reports the end only once that many bytes
    // are made.
    head[kLzmaProps + i] = static_cast<std::uint8_t>(std::uint64_t{destLen} >> 8 * i);
  }

  lzma_ret result = lzma_alone_decoder(&stream, UINT64_MAX);
  stream.next_out = reinterpret_cast<std::uint8_t*>(dest);
  stream.avail_out = destLen;
  stream.next_in = head.data();
  stream.avail_in = head.size();
  // The head goes in with LZMA_RUN because more input follows; after LZMA_FINISH has begun none
  // may be added. Data that ends too early makes the loop below stop with LZMA_BUF_ERROR.
  if (result == LZMA_OK) result = lzma_code(&stream, LZMA_RUN);
  stream.next_in = reinterpret_cast<const std::uint8_t*>(src);
  stream.avail_in = srcLen;
  while (result == LZMA_OK) result = lzma_code(&stream, LZMA_FINISH);
  destLen -= stream.avail_out;
  srcLen -= stream.avail_in;
  lzma_end(&stream);
  return result == LZMA_STREAM_END ? 0 : result;
}

}  // namespace G
