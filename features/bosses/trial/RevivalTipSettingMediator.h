/*
 * Declares a window with one row per boss, where the mediator owns the opening and filling and
 * each row handles its own toggle.
 */
#pragma once

#include "features/bosses/MartialArtBossVo.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class RevivalTipSettingRow : public Component {
 public:
  Ref<Text> txtName, txtLv, label;
  Ref<SceneNode> txtTip, select;
  Ref<Toggle> toggle;

  void Show(const Row<MartialArtBossPo>& boss);

 protected:
  void Fields(Binder& b) override;

 private:
  // Changes only the label's colour and the mark; the toggle's own value is set separately.
  void setToggleState(bool on) const;
};

struct RevivalTipSettingView : BaseUIView {
  static constexpr char kTemplate[] = "UI/BossTrial/RevivalTipSettingView";

  Ref<Button> BtnOk;
  // The pattern from which the mediator makes the list's rows.
  Ref<RevivalTipSettingRow> bossItem;
  Ref<SceneNode> titleLv, titleState;

  void Fields(Binder& b) override;
};

// Which bosses of a type the player follows.
class RevivalTipSettingMediator : public WindowMediator<RevivalTipSettingView> {
 public:
  RevivalTipSettingMediator();

 private:
  void ShowView(BossType type);
  void RefreshBossLists(BossType type) const;
};

}  // namespace G
