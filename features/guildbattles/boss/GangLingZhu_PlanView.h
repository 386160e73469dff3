#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace msg {
struct GuildBossDamage;
}

namespace G {

class DynamicInfinityListRenderer;
class TopBossInfo;

// A line of the damage ranking.
class GangLingzhuRankItem : public DynamicInfinityItem {
 public:
  Ref<Text> txtRank, txtName, txtDamage;

  void Show(const Ptr<msg::GuildBossDamage>& entry) const;  // none empties it
  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;
};

// The panel of the fight against the guild's bosses.
class GangLingZhu_PlanView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/GangLingzhu/GangPlan";

  Ref<Button> btnQuit, btnInspire, btnArrow;
  Ref<Text> txtTimeLeft, Text_tztime;
  Ref<SceneNode> background, buttons, ranking;
  Ref<SceneNode> Gam_lzwxs, Gam_lzxs, endtime, end, ViewBg, listLength;
  Ref<DynamicInfinityListRenderer> rankList;
  Ref<GangLingzhuRankItem> myRank;
  Ref<TopBossInfo> bossBar;

  void ShowRanking(std::vector<Ptr<msg::GuildBossDamage>> entries, const Ptr<msg::GuildBossDamage>& mine);
  void ShowElapsed(std::optional<int> seconds) const;  // none once the fight is over
  void ShowBossInfo(int uid);
  void SwitchMenuButton(bool active) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr float kRowHeight = 30;
  static constexpr int kMostRows = 5;

  void FoldRanking();  // or unfolds it
  float ListHeight() const;

  int entries_ = 0;
  bool IsdExpanded = false;
  float viewportBGMinHeight = 0;
};

}  // namespace G
