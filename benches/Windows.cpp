#include "benches/Bench.h"
#include "boot/RegisterAll.h"
#include "engine/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"
#include "ui/input/PointerClickListener.h"
#include "util/Format.h"

namespace G {

// As large as the richest windows of the game: 200 parts in 25 groups.
struct BenchView : BaseUIView {
  std::vector<Ref<Button>> buttons;
  std::vector<Ref<Image>> images;
  std::vector<Ref<Text>> texts;
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    for (int group = 0; group < 25; ++group) {
      const std::string path = "BG/Group" + std::to_string(group);
      Place(b, buttons, group, path + "/Button{0}", 1);
      Place(b, images, group, path + "/Icon{0}", 4);
      Place(b, texts, group, path + "/Text{0}", 3);
    }
  }
  template <class T>
  static void Place(Binder& b, std::vector<Ref<T>>& parts, int group, const std::string& pattern, int count) {
    parts.resize(static_cast<std::size_t>(25 * count));
    for (int i = 0; i < count; ++i) b.Part(parts[group * count + i], Format(pattern, i));
  }
};

static void BenchWindows() {
  engine::Engine engine({});
  RegisterAll();
  engine::Register<BenchView>("BenchView", {"Template/BenchView"});
  engine::World::LoadScene("mainScene");
  engine.Step();
  const WindowSpec spec{.path = "Template/BenchView"};
  UIManager::ShowUI(spec);
  const auto close = [&] {
    UIManager::HideUI("BenchView");
    engine.Step();
  };
  const auto open = [&] {
    for (const auto& button : UIManager::ShowUI<BenchView>(spec)->buttons) Click(button, [] {});
  };
  Figure("window_open", BestSeconds(50, close, open) * 1e3, "ms");
  Figure("window_close", BestSeconds(50, open, close) * 1e3, "ms");
  open();
  Figure("window_reopen",
         BestSeconds(
             50, [] { UIManager::HideUI("BenchView", false); }, open) *
             1e3,
         "ms");
}

static const Bench bench_windows("windows", BenchWindows);

}  // namespace G
