#include "tests/sweep/Escape.h"

#include "engine/device/Input.h"
#include "engine/widgets/Text.h"
#include "tests/sweep/Excused.h"
#include "util/Format.h"

namespace G::sweep {

static constexpr Excused kBusyWindows[] = {{"CommonTipsView", "a gain shows for a second at least"},
                                           {"EquipReceive", "forging takes its time"},
                                           {"HunShi", "a search takes its time"},
                                           {"LoadingSceneView", "goes with the scene's arrival"},
                                           {"PetSummonResultView", "the cards turn first, and skipping takes two"},
                                           {"RedEnvelopeBroadcastTemplate", "goes by itself"},
                                           {"RedEnvelopeEndTemplate", "the packet opens first"}};

static std::string TextsOfWindow(const sight::Node& window) {
  std::string texts;
  for (const auto& text : window->AllBelow<engine::Text>()) texts += text->GetText() + " ";
  return texts;
}

std::string Escape::Press(const sight::Node& window, const Wait& wait) {
  constexpr int kMost = 3;  // tips on it go first, and a gain's takes no key in its first second
  const std::string name = window->Name(), before = TextsOfWindow(window);
  const std::size_t open = sight::Windows().size();
  if (sight::Windows().back() != window || Excused::Has(kBusyWindows, name)) return "";
  const auto closes = [&] {
    const auto windows = sight::Windows();
    return windows.size() <= open && (windows.empty() || windows.back() != window || TextsOfWindow(window) != before);
  };
  for (int i = 0; i < kMost; ++i) {
    for (const bool down : {true, false}) {
      engine::Input::Key(engine::Input::kEscape, down);
      wait([] { return false; }, 0.1f);
    }
    if (wait(closes, 1.5f)) return "";
  }
  return Format("the Escape key doesn't close {0}, which shows {1}", name, before);
}

}  // namespace G::sweep
