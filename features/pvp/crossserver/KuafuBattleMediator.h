#pragma once

#include "features/pvp/crossserver/KuafuBattleTabView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;

struct KuafuBattlePowerRankVo {
  int rank = 0;
  Str guildName;
  std::int64_t guildPower = 0;
};

struct KuafuBattlePowerRankItem : DynamicInfinityItem {
  Ref<Text> txtRank, txtName, txtPower;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct KuafuBattleView : KuafuBattleTabView {
  static constexpr char kTemplate[] = "Template/KuafuBattle/KuafuBattleView";
  static constexpr int kFirstStage = 2, kLastStage = 5;  // stage 1 is the field of 16, which isn't drawn

  Ref<Text> txtEnter, txtSignUp, unpaired;
  Ref<Button> btnEnter, btnSignUp, btnGangRank, btnRankMask, btnInfo, btnInfoMask, btnInfoClose;
  Ref<SceneNode> goInfo, rank;
  Ref<DynamicInfinityListRenderer> rankListRenderere;
  std::array<std::vector<Ref<Text>>, kLastStage - kFirstStage + 1> guildNames;  // by stage and slot
  std::vector<Ref<ItemCell>> listReward;

  void Fields(Binder& b) override;
  void Created() override;
  void SetAllNames(const Str& text);
  Ref<Text> NameAt(int stage, int place) const;  // none when the bracket has no such slot
};

// The guild battle's main window: bracket, sign-up, the way into the battle, and the guilds by their power.
class KuafuBattleMediator : public WindowMediator<KuafuBattleView> {
 public:
  KuafuBattleMediator();

 private:
  static void SignUp();

  void Show();
  void Bind();
  void Refresh();
  void ShowSignUp();
  void ShowEntry();
  void ShowPowerRanking();
  void Close() { view.Close(); }
};

}  // namespace G
