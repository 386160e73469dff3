#pragma once

namespace engine {

enum class Secrecy { Open, Sealed };

// Small values by key that outlast the process; the empty key is legal. A value of another kind reads as missing.
template <Secrecy secrecy>
class ValueStore {
 public:
  static int Int(std::string_view key, int missing = 0);
  static float Float(std::string_view key, float missing = 0);
  static std::string Text(std::string_view key, std::string_view missing = {});
  static void SetInt(std::string_view key, int value);
  static void SetFloat(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);
  static bool Has(std::string_view key);
  static void Delete(std::string_view key);
  static void DeleteAll();
  // Also done when the engine ends.
  static void Save();
};

using Preferences = ValueStore<Secrecy::Open>;
// For secrets: encrypted with a key of this device.
using SecureStore = ValueStore<Secrecy::Sealed>;

extern template class ValueStore<Secrecy::Open>;
extern template class ValueStore<Secrecy::Sealed>;

}  // namespace engine
