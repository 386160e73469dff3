#pragma once

#include "util/Singleton.h"

namespace G {

class WuXueTipView;
struct NewItemPo;
struct WuXueVo;

// The one floating tip of martial arts. It is loaded by the first request; others meanwhile are dropped.
class WuXueTips : public Singleton<WuXueTips> {
 public:
  static void Show(const Ptr<WuXueVo>& vo);
  // The study level counts from the start of that level of understanding.
  static void Show(Row<NewItemPo> po, int wuXueStudyLv, int wuXueUnderstandLv);
  static bool HideAll();  // false: there was none

 private:
  void WhenLoaded(std::function<void(WuXueTipView&)> draw);
  void CreateNode();

  Ref<SceneNode> m_parent;
  Ref<WuXueTipView> view;
  bool isLoadIng = false;
};

}  // namespace G
