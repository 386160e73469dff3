/*
 * Loads the buffer and moves raw runs of bytes in and out of it.
 */
#include "features/appearance/photo/Bfs.h"

namespace G::Data {

void Bfs::SetSource(std::string_view content) {
  bytes = {};
  copy(content);
  ResetPosition();
}

std::string Bfs::get(int length) {
  // Cast to size_t, a count of -1 would become a huge one.
  if (length < 0) throw Fault(Fault::Kind::Range, "negative length");
  return std::string(bytes.innerStream.Read(static_cast<std::size_t>(length)));
}

void Bfs::WriteBytes(std::string_view block) {
  // The size goes first, as ReadBytes reads it to know how much follows.
  WriteInt32(static_cast<int>(block.size()));
  copy(block);
}

}  // namespace G::Data
