#pragma once

#include "features/cultivation/channelling/YunGongRunButton.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct YunGongView : BaseUIView {
  static constexpr char kTemplate[] = "Template/YunGong/YunGongView";
  static constexpr char kPop[] = "yunGongNeiLiPop";

  // What the seat yields of one thing, what the dragon tower adds, and both.
  struct Income {
    Ref<Text> txtBase, txtDragon, txtTotal;

    void Fields(Binder& b, const std::string& parent);
    void Show(int base, int dragon, int total) const;
  };

  Ref<Text> txtNeiliNum, txtName, txtExp, txtPercentage, txtDes1, txtDes2, txtDes3;
  YunGongRunButton run;
  Income neiLi, money;
  Ref<Button> btnIntroduction, btnReturn;
  Ref<SceneNode> imgYunGongRedPoint, goIntroduction, goEarnInfo, goNieLiPopRoot, effectRoot1, effectRoot2, effectRoot3;

  void ShowIntroduction(bool show) const;  // in place of the income
  void ShowEffects(bool show) const;

  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
};

// The channelling page of the martial panel.
class YunGongMediator : public WindowMediator<YunGongView> {
 public:
  YunGongMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Refresh();
  void ShowRedPoint();
  void ShowSeat();
  void ShowNeiLi();
  void ShowRules();
  void OnRedPoint();
  void ShowEffects() { view->ShowEffects(true); }
  void HideEffects() { view->ShowEffects(false); }
  void Close() { view.Close(); }
};

}  // namespace G
