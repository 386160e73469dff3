#include "engine/Button.h"
#include "engine/FadeGroup.h"
#include "engine/Text.h"
#include "engine/Ui.h"
#include "tests/WindowTest.h"
#include "ui/MessageBox.h"
#include "ui/MessageBoxView.h"
#include "ui/PointerClickListener.h"
#include "ui/Window.h"

namespace windows_test {
namespace {

using engine::Binder;
using engine::Ref;
using G::BaseUIView;
using G::CanvasLayerOption;
using G::UIManager;

struct AView : BaseUIView {
  Ref<engine::Button> btnClose;
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(btnClose, "BG/btn_close");
  }
};
struct BView : BaseUIView {};

class WindowsTest : public WindowTest {
 protected:
  WindowsTest() {
    engine::Register<AView>("AView", {"Template/A/AView"});
    engine::Register<BView>("BView", {"Template/BView"});
  }
  // Opens a window and waits for it.
  Ref<BaseUIView> Open(std::string path, bool history = false) {
    Ref<BaseUIView> shown;
    UIManager::ShowUIAsync({.path = std::move(path), .history = history},
                           [&](const Ref<BaseUIView>& view) { shown = view; });
    Settle();
    return shown;
  }
};

TEST_F(WindowsTest, BuildsOneInAFrameInTheOrderOfTheRequests) {
  std::string order;
  for (const char* path : {"Template/A/AView", "Template/BView", "Template/A/AView"}) {
    UIManager::ShowUIAsync({.path = path}, [&](const Ref<BaseUIView>& view) { order += view->uiAssetName() + " "; });
  }
  engine_.RunUntil([&] { return !order.empty(); }, 1);
  EXPECT_EQ(order, "AView ");
  engine_.Step();
  EXPECT_EQ(order, "AView BView ") << "a request for what is on its way is dropped";
  EXPECT_EQ(Shown(), "AView BView");

  const auto a = UIManager::GetUI("AView");
  EXPECT_TRUE(Open("Template/A/AView") == a);
  EXPECT_EQ(Shown(), "BView AView") << "in front again";
  UIManager::HideUI("AView", false);
  EXPECT_EQ(Shown(), "BView");
  EXPECT_TRUE(Open("Template/A/AView") == a) << "kept";
  UIManager::HideUI("AView");
  EXPECT_FALSE(a);
}

}  // namespace
}  // namespace windows_test
