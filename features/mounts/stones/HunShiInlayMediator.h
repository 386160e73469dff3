#pragma once

#include "features/mounts/stones/HunShiInlayView.h"
#include "ui/Window.h"

namespace G {

struct ResourcePointVO;

// The eight holes, and for the selected one its unlocking, its stone's next level or the stones that fit.
class HunShiInlayMediator : public WindowMediator<HunShiInlayView> {
 public:
  HunShiInlayMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void BindEvent();
  void SetInfo();
  void ShowHoles();
  void OnPoints(const Ptr<ResourcePointVO>& point);
  void ShowSuitsDot();
  void OnClickHunShiHole(const Ref<HunShiHole>& hole);
  void ClickHunShiTab(const Ref<Toggle>& tab);
  void ShowUnlockPanel();
  void ShowReplacePanel();
  void OnClickLock() const;
  void OnLevelUp() const;
  void OnClickFightTips();
  void OnClickhPictorialBook();
  static void OnClickSearch();

  int selectHole = 1;
  std::int64_t stone_ = 0;  // in that hole, when its tab was chosen
};

}  // namespace G
