#pragma once

#include "features/pvp/crossserver/KuafuBattleTabView.h"
#include "ui/Window.h"

namespace msg {
struct KuafuMobaiRankMsg;
}

namespace G {

class ApperanceModelView;

// One of the four places on which a guild's leader stands to be worshipped.
class KuafuBattleMobaiItem : public Component {
 public:
  Ref<Button> btnMobai;
  Ref<SceneNode> goNone;
  Ref<Text> txtName, txtNum;
  Ref<ApperanceModelView> apperanceModelView;

  void SetRank(int rank) { _rank = rank; }
  void SetTaken(bool taken);
  void SetData(const msg::KuafuMobaiRankMsg& entry);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Worship();

  int _rank = 0;
  int _num = 0;  // worships received
};

struct KuafuBattleMobaiView : KuafuBattleTabView {
  static constexpr char kTemplate[] = "Template/KuafuBattle/KuafuBattleMobaiView";

  Ref<Text> txtNum;
  std::vector<Ref<KuafuBattleMobaiItem>> list;

  void Fields(Binder& b) override;
  void Created() override;
};

// Shows the leaders of the best guilds, and how often the player has worshipped.
class KuafuBattleMobaiMediator : public WindowMediator<KuafuBattleMobaiView> {
 public:
  KuafuBattleMobaiMediator();

 private:
  void Show();
  void ShowLeaders();
  void ShowCount();
  void Close() { view.Close(); }
};

}  // namespace G
