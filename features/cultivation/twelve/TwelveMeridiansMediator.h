#pragma once

#include "features/cultivation/twelve/TwelveMeridiansView.h"
#include "ui/Window.h"

namespace G {

// The page of the twelve meridians: the one in the middle of the carousel is fed, and its skills are activated.
class TwelveMeridiansMediator : public WindowMediator<TwelveMeridiansView> {
 public:
  TwelveMeridiansMediator();

 private:
  using Model = TwelveMeridiansProxy;

  void Show(const Ref<SceneNode>& page);
  void Bind();
  int FirstIdx() const;
  void SetCurSelectIdx(int idx);
  void UpdateBigImg(int idx);
  int Count() const { return static_cast<int>(listZhengJing.size()); }
  const Model::Info& CurInfo() const { return *listZhengJing.at(idxZhengJing); }

  void UpdateView();
  void UpdateSkill();
  void UpdateUpgrade();
  void UpdateFeed();
  void ShowPower(const Model::Power& now, const Model::Power& next);
  void SelectItem(int itemId);
  void OnBtnUpClick(int itemId);
  void ShowSkillTips(Row<PassiveSkillPo> skill) { view->tips.Show(skill); }
  void Close() { view.Close(); }

  std::vector<Ptr<Model::Info>> listZhengJing;
  int idxZhengJing = 0;
  int selectedItemId = Model::kNone;
};

}  // namespace G
