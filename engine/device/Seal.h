#pragma once

namespace engine {

// Encrypts what only this device shall read. The host keeps the key in the device's own store, out of the reach of who
// copies the stored data. Where it has none, a key is made on first use and kept beside the data.
class Seal {
 public:
  static std::string Close(std::string_view text);
  // Raises when it was changed or sealed elsewhere. Outdated: before the host had a key. Then it is to be sealed anew.
  static std::string Open(std::string_view sealed, bool& outdated);
  // Once nothing is sealed with it any more: whoever copies the data would have the key as well.
  static void DropOutdatedKey();

 private:
  static std::string HostKey();  // empty without one
  static std::string KeyPath();
  static std::string FileKey();
  static bool Open(std::string_view sealed, const std::string& key, std::string& text);
};

}  // namespace engine
