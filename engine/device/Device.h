#pragma once

namespace engine {

class Texture;

// What the device tells of itself. Everything is as last set.
struct Device {
  enum class Network { None, Mobile, Wifi };

  Network network = Network::Wifi;
  std::vector<std::string> addresses{"127.0.0.1"};
  std::string name = "device", model = "headless", system = "Linux", identifier = "0000000000000000";
  std::string language = "zh";
  int memory = 4096, graphicsMemory = 1024;  // megabytes
  int processors = 4;
  float dotsPerInch = 295;
  int vibrations = 0;      // how often it vibrated
  bool isDesktop = false;  // whose windows have no notch, whatever their shape

  // The same for as long as the engine runs.
  static Device& Current();
  // Bytes of the client's heap: those in use, and those taken from the system.
  struct Heap {
    std::size_t allocated, reserved;
  };
  static Heap HeapUse();
  // What the screen shows.
  static Ref<Texture> Capture();
};

}  // namespace engine
