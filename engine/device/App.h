#pragma once

namespace engine {

// The installed application: its version and its folders, all absolute. Files themselves are std::filesystem's.
class App {
 public:
  static std::string Packed();      // read only: what is shipped with the client
  static std::string Persistent();  // what the client keeps
  static std::string Temporary();
  static std::string Data();  // the installed package
  static void SetData(std::string path);

  // A local address ("file:///…" or a path, a relative one lies in the packed folder) as a path.
  // Raises when it lies outside of the application's folders.
  static std::string Local(std::string_view address);

  static constexpr std::string_view Version() { return "1.0.0"; }
  static void Quit();
};

}  // namespace engine
