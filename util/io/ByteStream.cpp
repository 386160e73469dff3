#include "util/io/ByteStream.h"

namespace F::IO {

void ByteStream::SetLength(std::size_t length) {
  if (fixed_ && length > Length())
    throw engine::Fault(engine::Fault::Kind::Range, "stream of a fixed size cannot grow");
  bytes_.resize(length);
  position_ = std::min(position_, length);
}

std::string_view ByteStream::Read(std::size_t count) {
  if (count > Left()) throw engine::Fault(engine::Fault::Kind::End, "read beyond the end of the stream");
  position_ += count;
  return std::string_view(bytes_).substr(position_ - count, count);
}

void ByteStream::Write(std::string_view bytes) {
  if (position_ + bytes.size() > Length()) SetLength(position_ + bytes.size());
  bytes_.replace(position_, bytes.size(), bytes);
  position_ += bytes.size();
}

}  // namespace F::IO
