#include "benches/Bench.h"
#include "boot/RegisterAll.h"
#include "engine/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "hud/unlock/WindowJumps.h"
#include "tests/sweep/Client.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/input/PointerClickListener.h"
#include "util/Format.h"

namespace G {

static constexpr char kRichWindow[] = "Template/BenchView";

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

static void BenchRichWindow() {
  engine::Engine engine({});
  RegisterAll();
  engine::Register<BenchView>({kRichWindow});
  engine::World::LoadScene("mainScene");
  engine.Step();
  const WindowSpec spec{.path = kRichWindow};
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

// The processor time of each first opening, in ms: the least that it has taken in any fresh client.
class FirstOpenings {
 public:
  // Each window by itself: its template is read, built, copied and shown, and lives through its first frame.
  void TimeTemplates() {
    const sweep::Client client;
    for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
      if (path == kRichWindow) continue;
      const double start = CpuTime();
      const auto prototype = engine::TemplateFile::Prototype(path);
      if (!prototype->Get<BaseUIView>()) continue;
      const auto view = UIViewLoader::Copy(prototype)->Get<BaseUIView>();
      UIManager::ShowUI(view, CanvasLayerOption::Game);
      engine::Engine::Current().Step();
      Note(path, start);
      Destroy(RefTo(&view->Node()));
      GameTest::Settle();
    }
    RaiseCaught();
  }

  // As the player gets there: with the page, and filled by the controllers.
  void TimeJumps() {
    const sweep::Client client;
    for (const Window_ID id : WindowJumps::Ids()) {
      const double start = CpuTime();
      WindowJumps::Run(id, {});
      GameTest::Settle();
      Note(Format("jump {0}", static_cast<int>(id)), start);
      UIManager::CleanAllUIExcept();
      GameTest::Settle();
    }
    RaiseCaught();
  }

  void PrintSlowest() const {
    const auto& [name, time] = *std::ranges::max_element(least_, {}, [](const auto& one) { return one.second; });
    Figure("window_slowest", time, Format("ms ({0}, of {1} openings)", name, least_.size()));
  }

 private:
  void Note(const std::string& name, double start) {
    const double time = (CpuTime() - start) * 1e3;
    double& least = least_.try_emplace(name, time).first->second;
    least = std::min(least, time);
  }

  std::map<std::string, double> least_;
};

static void BenchWindows() {
  // Several, as the cost of memory that is touched for the first time goes with the load of the machine.
  constexpr int kClients = 5;
  BenchRichWindow();
  FirstOpenings openings;
  for (int i = 0; i < kClients; ++i) {
    openings.TimeTemplates();
    openings.TimeJumps();
  }
  openings.PrintSlowest();
}

static const Bench bench_windows("windows", BenchWindows);

}  // namespace G
