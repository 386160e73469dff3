/*
 * Shows one guild boss at a time, with its picture, rewards, best time and last challenge, and
 * pages to its neighbours. The shown id lives in the guild proxy, not in this window: turning a
 * page changes it there and asks the server for that boss, and drawing waits for the answer.
 * Opening and answering thus run through the same handler, which redraws the whole window.
 */
#include "features/bosses/guild/BossTipMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildBossPo.h"
#include "engine/space/Records.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "net/messages/Guild.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/input/UIScale.h"

namespace G {

void BossTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "BG/SceneNode");
  b.Part(Image_icon, "BG/SceneNode/image_boss");
  b.Part(Img_bossnumber, "Image_border/Image_id");
  b.Part(Text_name, "Text_name");
  b.Part(Text_jieshao, "Text_jieshao");
  b.Part(Text_sszk1, "Text_sszk");
  b.Part(Text_sszk2, "sszk");
  b.Part(Text_sszkname, "sszk/Text_name");
  b.Part(Text_sszktime, "sszk/Text_time");
  b.Part(Text_tzsc, "Text_tzsc");
  b.Part(Text_tzsc1, "Text/Text_tzsc");
  b.Part(iconFather, "ScrollView/Viewport/AwardLayout");
  b.Part(Btn_Close, "Btn/Btn_close");
  b.Part(btn_Left, "Btn/Button_Left");
  b.Part(btn_Right, "Btn/Button_Right");
}

BossTipMediator::BossTipMediator() : WindowMediator("BossTipMediator") {
  On(NotificationConstant::GANG_LINGZHU_BOSS_POPUP, &BossTipMediator::ShowView);
}

// The answer to a turned page opens no window that has been closed meanwhile.
void BossTipMediator::ShowView() {
  // Take tells the answer to a turned page from a request to open. Only the former is dropped when
  // the window is closed.
  if (page_.Take() && !UIManager::IsOpen(view)) return;
  view.Keep({.path = BossTipsView::kTemplate, .animation = true}, [this](BossTipsView& v, bool) {
    Click(v.Btn_Close, [this] { view.Close(true, true); });
    Click(v.btn_Left, [this] { Turn(-1); });
    Click(v.btn_Right, [this] { Turn(1); });
    InitView(NewGangProxy::Instance().checkBossId);
  });
}

// The answer shows the page, with the times of its boss.
void BossTipMediator::Turn(int pages) {
  auto& guild = NewGangProxy::Instance();
  // Ids run from 1 to the number of rows, so the id doubles as the page number. With 10 bosses, a
  // step of 1 from 10 stays at 10.
  guild.checkBossId = std::clamp(guild.checkBossId + pages, 1, static_cast<int>(NewGangProxy::guildBossPos().size()));
  // Noted before the request goes out, so that ShowView can recognise the answer.
  page_.Add();
  NewGangProxy::SendC2SGuildBossSelect(guild.checkBossId);
}

void BossTipMediator::InitView(int id) {
  const int count = static_cast<int>(NewGangProxy::guildBossPos().size());
  if (count == 0) return;
  const auto boss = Find<GuildBossPo>(id);
  // The arrows vanish at the ends: with 10 bosses, id 1 has no left one and id 10 no right one.
  ShowPart(view->btn_Left, id != 1);
  ShowPart(view->btn_Right, id != count);
  ShowBoss(boss);
  HistoryFastestOrOnWheelFastest();
  ShowLastChallenge(boss ? id : 0);
}

// None gives a blank page.
void BossTipMediator::ShowBoss(const Row<GuildBossPo>& boss) const {
  view->Image_icon->SetSprite(boss ? ResourcesMgr::loadSpriteSync(Format("{0}_big", boss->bossPic)) : nullptr);
  view->mask->SetEnabled(true);
  ShowSprite(view->Img_bossnumber, "GangSuzerain", std::to_string(boss ? boss->id : 0));
  view->Text_name->SetText(boss ? boss->name() : Str());
  view->Text_jieshao->SetText(boss ? boss->des() : Str());
  const auto items = StringUtil::SplitInt1(boss ? boss->rewardDes : Cell());
  FillItemCells(view->iconFather, std::ssize(items), [&](ItemCell& cell, int i) {
    cell.UpdateItemCell(items.at(i));
    Destroy(cell.Node().Get<UIScale>());
    cell.Node().Transform().SetLocalScale({0.9f, 0.9f, 1});
  });
}

void BossTipMediator::HistoryFastestOrOnWheelFastest() const {
  const auto times = NewGangProxy::Instance().guildBossSelect;
  // A missing answer and a best time below 1 both count as no record.
  const bool hasRecord = times && times->topTime >= 1;
  view->Text_sszk1->SetActive(!hasRecord);
  view->Text_sszk2->SetActive(hasRecord);
  if (!hasRecord) return;
  view->Text_sszkname->SetText(times->topGuildName);
  view->Text_sszktime->SetText(GetTime(times->topTime));
}

void BossTipMediator::ShowLastChallenge(int id) const {
  const auto& guild = NewGangProxy::Instance();
  // Compares the guild's progress with the page: at progress 3, boss 4 is ahead and boss 3 is not.
  // Missing guild info counts as progress 0, so each boss from 1 up is then ahead.
  const bool ahead = (guild.guildBossInfo ? guild.guildBossInfo->guildBossId : 0) < id;
  const int seconds = guild.guildBossSelect ? guild.guildBossSelect->lastTime : 0;
  Localize(view->Text_tzsc1, ahead ? 21800890 : 21800889);
  if (!ahead && seconds > 0) return view->Text_tzsc->SetText(GetTime(seconds));
  view->Text_tzsc->SetText(KLocalization::GetLocalString(ahead ? "挑战成功后将出现下一个boss" : "未挑战"));
}

// Leaves out a part that is zero: 125 gives 2 minutes and 5 seconds, 120 only the minutes, 45 only
// the seconds. Zero needs a text of its own, since both parts would drop out and leave an empty
// string.
std::string BossTipMediator::GetTime(int seconds) {
  if (seconds == 0) return Localized(21800892);
  std::string time;
  if (seconds >= 60) time += std::to_string(seconds / 60) + Localized(21800051);
  if (seconds % 60 != 0) time += std::to_string(seconds % 60) + Localized(21800014);
  return time;
}

}  // namespace G
