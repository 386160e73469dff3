/*
 * Samples heap use and frame rate at most twice a second and draws the last sample in each GUI
 * pass, together with the device's own figures.
 */
#include "gm/logs/DebugLog.h"

#include "engine/device/Device.h"
#include "engine/device/Gui.h"
#include "engine/scene/Clock.h"
#include "util/Format.h"
#include "util/Numbers.h"

namespace G {

void DebugLog::Started() {
  constexpr float kPlainDotsPerInch = 295;
  const Device& device = Device::Current();
  // Scales box and font with the screen's density: 590 dots per inch give 2, so a box of 500 by
  // 140 and a font of 28.
  if (device.system.starts_with("Android")) _uiSize = device.dotsPerInch / kPlainDotsPerInch;
}

void DebugLog::Frame() {
  constexpr float kInterval = 0.5f;
  constexpr std::size_t kMebibyte = 1 << 20;
  if (Clock::RealTime() - _lastCalculateTime < kInterval) return;
  const Device::Heap heap = Device::HeapUse();
  _tam = heap.allocated / kMebibyte;
  _trm = heap.reserved / kMebibyte;
  // From the latest frame alone, not an average over the half second.
  _fps = 1 / Clock::RealDelta();
  _lastCalculateTime = Clock::RealTime();
}

void DebugLog::DebugGui() {
  constexpr float kFontSize = 14;
  const Device& device = Device::Current();
  Gui::Label({0, 0, _uiSize * 250, _uiSize * 70},
             Format("系统显存:{0} 系统内存:{1} 核心数:{2}\n总内存:{3} 总保留内存:{4}\nFPS: {5:0.00}\ndpi:{6}",
                    device.graphicsMemory, device.memory, device.processors, _tam, _trm, _fps, device.dotsPerInch),
             ToInt(_uiSize * kFontSize));
}

}  // namespace G
