#pragma once

#include "ui/Window.h"
#include "ui/navi/NaviView.h"

namespace G {

struct ItemVO;

// Shows the bar of currencies over the windows that want it. The bar follows the window in front and goes back to the
// one before when that closes.
class NaviMediator : public WindowMediator<NaviView> {
 public:
  static constexpr char NAME[] = "NAVI_MEDIATOR";

  NaviMediator();

  void doAnimation();      // the bar slides in
  void doFadeAnimation();  // it slides out and fades, and is closed

 private:
  struct ViewActionListen {
    std::string name;
    Ref<BaseUIView> UIView;
    bool LastBaseUIViewActive = false;
  };

  void Opened(const Ref<BaseUIView>& window);
  void OpenNavigation(const std::string& name);
  void Leave(const std::string& name);
  void AddViewActionListen(const std::string& name, Ref<BaseUIView> window);
  void UpdateFrameTimer();

  void Show(const std::string& key);
  void Hide(const std::string& key);
  void HideAll();
  void ShowBar();
  void SetStyle(NaviView& bar, int style);
  void Fill();
  void ShowAmounts();

  void PointChanged(int id);
  void ItemRemoved(const Ptr<ItemVO>& item);
  void ItemsAdded(const List<Ptr<ItemVO>>& items);
  bool Shows(int id) const;
  static void GetMore(int id);
  static void OpenShop();

  std::vector<ViewActionListen> listens_;           // who wants the bar, and the window that has to be there for it
  std::vector<std::string> keys_;                   // those that show it, the front one last
  bool isNeedShow = false;                          // before the next display tick
  std::vector<std::pair<int, Ref<Text>>> amounts_;  // on the bar, each with its currency or item
  engine::Tween slide_;
};

}  // namespace G
