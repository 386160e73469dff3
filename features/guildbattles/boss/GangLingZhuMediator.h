#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct GuildBossPo;

// One boss of the guild's ladder: beaten, next or still locked.
struct GangLingzhuBossItemView : Component {
  Ref<Image> picture, border, number;
  Ref<Text> txtName, txtState;
  Ref<SceneNode> topMark, open, lock;
  Ref<Button> btnDetail;

  void Fields(Binder& b) override;
  void UpdateItem(const GuildBossPo& boss) const;
  void ShowState(int id, int target) const;
};

struct GangLingzhuView : BaseUIView {
  static constexpr char kTemplate[] = "UI/GangLingzhu/GangLingzhuView";

  Ref<Button> btnClose, btnTips, tips, btnGo;
  Ref<GangLingzhuBossItemView> bossItem;
  Ref<SceneNode> content;
  Ref<Text> txtOpenTimes;

  void Fields(Binder& b) override;
  void Created() override;
};

// The guild's bosses, their opening times and the way to the fight.
class GangLingZhuMediator : public WindowMediator<GangLingzhuView> {
 public:
  GangLingZhuMediator();

 private:
  void AskForBosses();
  void ShowView();
  void ShowGoButton();
  void Join();
  void Close() { view.Close(true, true); }
};

}  // namespace G
