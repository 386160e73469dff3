#pragma once

#include "features/cultivation/channelling/YunGongRunButton.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemCell;
struct AwardVo;

// The first two rewards of channelling.
struct YunGongResultAward : Component {
  Ref<SceneNode> goAward, txtNoAward;
  std::vector<Ref<ItemCell>> listAward;
  std::vector<Ref<Text>> listName;

  void UpdateView(const std::vector<AwardVo>& awards) const;
  void Fields(Binder& b) override;
};

struct YunGongResultView : BaseUIView {
  static constexpr char kTemplate[] = "Template/YunGong/YunGongResultView";

  Ref<Text> txtYunGongTimeNum, txtDes;
  Ref<YunGongResultAward> award;
  Ref<SceneNode> goYunGong;
  YunGongRunButton run;
  Ref<Button> btnGotoRec, btnClose;

  void Fields(Binder& b) override;
};

// Shows what a run has brought and offers the next; for the time away it leads to the channelling page.
class YunGongResultMediator : public WindowMediator<YunGongResultView> {
 public:
  YunGongResultMediator();

 private:
  static constexpr int kOfflineSecondsParam = 528;

  void Show();
  void Refresh();
  void GoToChannelling();
  void Close();
};

}  // namespace G
