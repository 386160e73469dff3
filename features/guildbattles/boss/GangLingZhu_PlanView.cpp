/*
 * Draws the panel of the guild boss fight: the damage ranking, the time since opening, the quit
 * button and the boss's bar. The ranking can be folded, and its heights depend on the number of
 * entries and on the fold. ShowRanking applies the heights at once, while FoldRanking moves to
 * them over half a second; both get them from ListHeight.
 */
#include "features/guildbattles/boss/GangLingZhu_PlanView.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Numbers.h"
#include "world/characters/Monster.h"

namespace G {

void GangLingzhuRankItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(txtRank, "Text_rank");
  b.Part(txtName, "Text_name");
  b.Part(txtDamage, "Text_JD");
}

// Damage is given in units of ten thousand with at most two decimals: 1234567 becomes 123.4567,
// then 12346 after scaling and rounding, and is shown as 123.46万. A null entry empties the three
// texts, as for a player without a rank.
void GangLingzhuRankItem::Show(const Ptr<msg::GuildBossDamage>& entry) const {
  const auto damageText = [](std::int64_t damage) {
    const double tenThousands = static_cast<float>(damage) / 10'000;
    return Format("{0}万", Round(tenThousands * 100) / 100);
  };
  txtRank->SetText(entry ? std::to_string(entry->rank) : "");
  txtName->SetText(entry ? entry->name : Str());
  txtDamage->SetText(entry ? damageText(entry->damage) : "");
}

void GangLingzhuRankItem::OnRenderer() { Show(GetData<Ptr<msg::GuildBossDamage>>()); }

void GangLingZhu_PlanView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(background, "Image_bg");
  b.Part(Gam_lzwxs, "Image_bg/Gam_lzwxs");
  b.Part(Gam_lzxs, "Image_bg/Gam_lzxs");
  b.Part(ranking, "Time");
  b.Part(ViewBg, "Time/ViewBg");
  b.Part(endtime, "Time/endtime");
  b.Part(Text_tztime, "Time/endtime/Text_tztime");
  b.Part(end, "Time/end");
  b.Part(myRank, "Time/MyRank");
  b.Part(listLength, "Time/listLength");
  b.Rows<GangLingzhuRankItem>(rankList, "Time/listLength/List");
  b.Part(btnArrow, "Time/BtnArrow");
  b.Part(buttons, "Btn");
  b.Part(btnInspire, "Btn/BtnInspire");
  b.Part(btnQuit, "Button_Quit");
  b.Part(txtTimeLeft, "Button_Quit/Text_Time");
  b.Part(bossBar, "TopBossInfo");
}

void GangLingZhu_PlanView::Created() {
  BaseUIView::Created();
  HideParts(bossBar);
  // The background's height without rows is measured here, before ShowRanking or FoldRanking
  // changes it; later heights are this plus the list.
  viewportBGMinHeight = ViewBg->NeedRect().Height();
  rankList->InitRendererList();
  Click(btnArrow, [this] { FoldRanking(); });
  Notch::MovePast({background, buttons, ranking});
}

void GangLingZhu_PlanView::ShowRanking(std::vector<Ptr<msg::GuildBossDamage>> entries,
                                       const Ptr<msg::GuildBossDamage>& mine) {
  // The count must be taken before the entries are moved into the list. It is kept because folding
  // needs it later.
  entries_ = static_cast<int>(entries.size());
  rankList->SetDataProvider(std::move(entries));
  myRank->Show(mine);
  const float width = ViewBg->NeedRect().Width();
  listLength->NeedRect().SetSize({width, ListHeight()});
  ViewBg->NeedRect().SetSize({width, viewportBGMinHeight + ListHeight()});
}

// Folded, the list has no height. Unfolded, 3 entries give 90, while 8 are capped at 5 rows and
// give 150.
float GangLingZhu_PlanView::ListHeight() const {
  return IsdExpanded ? kRowHeight * static_cast<float>(std::min(entries_, kMostRows)) : 0;
}

// The flag flips first, so ListHeight already returns the height to move to. The list and its
// background take the same time and stay together.
void GangLingZhu_PlanView::FoldRanking() {
  constexpr float kSeconds = 0.5f;
  IsdExpanded = !IsdExpanded;
  const float width = ViewBg->NeedRect().Width();
  Tween::RotateLocal(RefTo(&btnArrow->Node()), {0, 0, IsdExpanded ? 180.0f : 0}, kSeconds);
  Tween::Size(listLength, {width, ListHeight()}, kSeconds);
  Tween::Size(ViewBg, {width, viewportBGMinHeight + ListHeight()}, kSeconds);
}

// Zero seconds is still a running fight and is printed. Only an empty value swaps the time for the
// end mark and takes the inspire button away.
void GangLingZhu_PlanView::ShowElapsed(std::optional<int> seconds) const {
  endtime->SetActive(seconds.has_value());
  end->SetActive(!seconds);
  ShowPart(btnInspire, seconds.has_value());
  if (seconds) Text_tztime->SetText(MinSec(*seconds));
}

// The level is written after the bar has filled itself, since it replaces the bar's own text; if
// no boss comes back, that text stays.
void GangLingZhu_PlanView::ShowBossInfo(int uid) {
  const auto boss = bossBar->ShowBossInfo(uid);
  if (boss) bossBar->txtLevel->SetText(std::to_string(boss->characterVo->lv));  // without the name of its rank
}

// The quit button is switched together with the bar's menu button.
void GangLingZhu_PlanView::SwitchMenuButton(bool active) const {
  bossBar->SwitchMenuButton(active);
  ShowPart(btnQuit, active);
}

}  // namespace G
