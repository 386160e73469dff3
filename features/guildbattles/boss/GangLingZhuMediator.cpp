/*
 * Shows the guild's ladder of bosses and lets the player join the fight. Opening takes two steps:
 * the first notification only asks the server for the ladder, and the one for the record opens the
 * window. One row per configured boss is then made from a template and drawn against the ladder
 * held by NewGangProxy. Joining is checked here before the request goes out.
 */
#include "features/guildbattles/boss/GangLingZhuMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/GuildBossPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "net/messages/Guild.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/input/GoesByTap.h"
#include "util/DayWindows.h"
#include "world/scene/SceneController.h"

namespace G {

static constexpr char kGuildBossAtlas[] = "GangSuzerain";

void GangLingzhuBossItemView::Fields(Binder& b) {
  b.Part(picture, "BG/Image_bg");
  b.Part(border, "BG/Img_border");
  b.Part(topMark, "Image_zjjj");
  b.Part(number, "Image_id");
  b.Part(txtName, "name");
  b.Part(txtState, "Text_jieshao");
  b.Part(open, "Open");
  b.Part(lock, "Lock");
  b.Part(btnDetail, "btn_popup");
}

// Reads guildBossInfo without a null check, so the ladder must have arrived before a row is
// filled.
void GangLingzhuBossItemView::UpdateItem(const GuildBossPo& boss) const {
  const auto ladder = NewGangProxy::Instance().guildBossInfo;
  txtName->SetText(boss.name());
  ShowSprite(number, kGuildBossAtlas, std::to_string(boss.id));
  picture->SetSprite(ResourcesMgr::loadSpriteSync(boss.bossPic.Text()));
  // The size is taken from the sprite, so this has to follow SetSprite.
  picture->NativeSize();
  // The id is captured by value, which keeps the click independent of the record passed in. It is
  // stored as checkBossId before the request is sent.
  Click(btnDetail, [id = boss.id] {
    NewGangProxy::Instance().checkBossId = id;
    NewGangProxy::SendC2SGuildBossSelect(id);
  });
  topMark->SetActive(ladder->topBossId == boss.id);
  ShowState(boss.id, ladder->guildBossId);
}

// The target is the boss to fight now. With target 3, boss 2 is green and beaten, boss 3 yellow
// and open, boss 4 purple, grey and locked.
void GangLingzhuBossItemView::ShowState(int id, int target) const {
  const bool ahead = id > target, current = id == target;
  SetGrey(picture, ahead);
  // The first boss never gets a lock, even when the target is 0 and it counts as ahead.
  lock->SetActive(ahead && id != 1);
  open->SetActive(current);
  ShowSprite(border, kGuildBossAtlas, ahead ? "purple" : current ? "yellow" : "green");
  if (ahead) return Localize(txtState, 21801239);
  txtState->SetText(KLocalization::GetLocalString(current ? "当前挑战目标" : "挑战成功"));
}

void GangLingzhuView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(bossItem, "Scroll View/Viewport/GangLingzhuBossItem");
  b.Part(content, "Scroll View/Viewport/Content");
  b.Part(txtOpenTimes, "Text_jieshao");
  b.Part(btnGo, "Btn_go");
  b.Part(btnTips, "Btn_tips");
  b.Part(tips, "tips");
}

void GangLingzhuView::Created() {
  BaseUIView::Created();
  // bossItem is the pattern for the rows of ShowView and is not itself a boss to show; the tips
  // wait for their button.
  HideParts(bossItem, tips);
  Click(btnTips, [this] { ShowPart(tips, true); });
  GoesByTap::Add(tips);
}

GangLingZhuMediator::GangLingZhuMediator() : WindowMediator("GangLingZhuMediator") {
  On(NotificationConstant::GANGLINGZHUVIEW_OPEN, &GangLingZhuMediator::AskForBosses);
  On(NotificationConstant::GANG_BOSS_RECORD, &GangLingZhuMediator::ShowView);
  // ShowGoButton uses the view unchecked, so it is registered for a live window only.
  On(NotificationConstant::GANG_VIEWREFRESH, &GangLingZhuMediator::ShowGoButton, When::Live);
  On(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI, &GangLingZhuMediator::Close);
}

void GangLingZhuMediator::AskForBosses() { NewGangProxy::SendC2SGuildBossInfo(); }

void GangLingZhuMediator::ShowView() {
  view.Open({.path = GangLingzhuView::kTemplate, .history = true, .animation = true}, [this](GangLingzhuView& v, bool) {
    Click(v.btnClose, [this] { Close(); });
    Click(v.btnGo, [this] { Join(); });
    Localize(v.txtOpenTimes, 22500809, DayWindowsText(Find<GameSystemPo>(ActivityId::kGuildLord)->openTime, ", "));
    const auto bosses = NewGangProxy::guildBossPos();
    // The position in the list picks the boss, so the rows keep the order of guildBossPos.
    FillRows(v.content, RefTo(&v.bossItem->Node()), static_cast<int>(bosses.size()),
             [&](SceneNode& row, int i) { row.Get<GangLingzhuBossItemView>()->UpdateItem(*bosses.at(i)); });
    ShowGoButton();
  });
}

void GangLingZhuMediator::ShowGoButton() { ShowPart(view->btnGo, true); }

// A player already in a dungeon or in the boss scene is refused first, then one who comes outside
// the opening time. Both refusals leave the window open; it closes only once the request is sent.
void GangLingZhuMediator::Join() {
  if (SceneController::isInDungeon || NewGangProxy::InGuildBossScene())
    return PopTips::ShowPopTips(KLocalization::GetLocalString("请先离开当前副本"));
  if (!YULActivityProxy::activityInOpenTime(ActivityId::kGuildLord)) return Tip(21800479);
  NewGangProxy::SendC2SGuildBossJoinIn();
  Close();
}

}  // namespace G
