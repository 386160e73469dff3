#pragma once

namespace F::IO {

// Bytes in memory with one position, shared by reading and writing.
class ByteStream {
 public:
  ByteStream() = default;
  // Bytes that can be read and overwritten, but not grow.
  explicit ByteStream(std::string bytes) : bytes_(std::move(bytes)), fixed_(true) {}

  std::size_t Position() const { return position_; }
  void SetPosition(std::size_t position) { position_ = position; }
  std::size_t Length() const { return bytes_.size(); }
  // Cuts the end off or adds zeros.
  void SetLength(std::size_t length);
  std::size_t Left() const { return Length() - std::min(position_, Length()); }

  char* Data() { return bytes_.data(); }
  const std::string& Bytes() const { return bytes_; }
  // What follows the position.
  std::string_view Rest() const { return std::string_view(bytes_).substr(Length() - Left()); }

  // Raises when fewer bytes are left. The view lasts until the next change.
  std::string_view Read(std::size_t count);
  void Write(std::string_view bytes);

 private:
  std::string bytes_;
  std::size_t position_ = 0;
  bool fixed_ = false;
};

}  // namespace F::IO
