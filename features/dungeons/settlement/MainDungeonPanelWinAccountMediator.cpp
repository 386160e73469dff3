/*
 * Turns the award text of a won dungeon into sorted slots, finds the player's badge and hands both
 * to the view. Open is called directly with the text, while closing goes through the destroy note.
 * The mask, the close button and the end of the 15 seconds share one way out, and the quit button
 * has its own. An empty award shows a notice instead of slots, and then no badge is worked out.
 */
#include "features/dungeons/settlement/MainDungeonPanelWinAccountMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/companions/CompanionNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/Lists.h"

namespace G {

MainDungeonPanelWinAccountMediator::MainDungeonPanelWinAccountMediator() : WindowMediator(NAME) {
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY, &MainDungeonPanelWinAccountMediator::Close);
}

void MainDungeonPanelWinAccountMediator::Open(const std::string& award) {
  using View = MainDungeonPanelWinAccountView;
  constexpr int kSeconds = 15;
  view.Open({.path = View::kTemplate, .history = true}, [award](View& window, bool) {
    // The ways out come first: an award that can't be read must not lock the player in.
    InvitationProxy::Shield(window, window.Button_Mask->Node());  // from a touch that was meant for the fight
    Click(window.Button_Mask, LeaveDungeon);
    Click(window.Button_Close, LeaveDungeon);
    MainDungeonUtil::ClickLogged(window.Button_Quit, "点击 退出副本", ButtonQuitOnClick);
    window.DownCountTime(kSeconds, LeaveDungeon);
    ShowPart(window.noAward, award.empty());
    if (award.empty()) return;
    MainDungeonUtil::Log(Format("<color=#ff0000>副本结算获得的奖励内容：{0}</color>", award));
    window.ShowAwards(SlotsOf(award), Badge());
  });
}

// Entries whose item has no record are dropped here, which the sorting below relies on. Equipment
// and WuXue take one slot for each piece, so 3 pieces fill three slots, while 500 of another kind
// fill one.
std::vector<IdNumberVo> MainDungeonPanelWinAccountMediator::SlotsOf(const std::string& award) {
  using Kind = CommonEnum::ItemType;
  constexpr int kMostPieces = 99;
  std::vector<IdNumberVo> slots;
  for (const auto& entry : StringUtil::GetIdNumberVoList(award)) {
    const auto item = Find<NewItemPo>(entry->id);
    if (!item) continue;
    const bool byPiece = Kind{item->type} == Kind::Equipment || Kind{item->type} == Kind::WuXue;
    // The clamp keeps a count of 0 or less at one slot and a huge one at 99, so that a bad number
    // can't flood the grid.
    slots.insert(slots.end(), byPiece ? std::clamp(entry->num, 1, kMostPieces) : 1, *entry);
  }
  // A positive result puts b first: with quality 2 for a and 5 for b it is 3, so b leads. Equal
  // qualities keep the order of the award text.
  StableSort(slots, [](IdNumberVo a, IdNumberVo b) {
    return Find<NewItemPo>(b.id)->quality - Find<NewItemPo>(a.id)->quality;
  });
  return slots;
}

// Places 1 and 2 have badges of their own, and the last badge stands for everyone else. A player
// in place 7, or not in the ranking at all, gets 3. An empty result makes the view use its layout
// without badges.
std::optional<int> MainDungeonPanelWinAccountMediator::Badge() {
  constexpr int kLast = MainDungeonPanelWinAccountView::kBadges;
  const auto boss = MainDungeonProxy::Instance()->GetCurBossPo();
  if (!boss || !MainDungeonProxy::IsRankedBoss(*boss)) return {};
  const auto& ranking = BossTrialPoxy::Instance().DamageList;
  for (int place = 1; place < kLast && place <= std::ssize(ranking); ++place) {
    if (At1(ranking, place).roleId == MyRole().roleid) return place;
  }
  return kLast;
}

// Static, so it can serve as a plain callback for clicks and for the countdown. The window is told
// to close before the exit is requested.
void MainDungeonPanelWinAccountMediator::LeaveDungeon() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY);
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
}

void MainDungeonPanelWinAccountMediator::ButtonQuitOnClick() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY);
  SendNotification(NotificationConstant::CLOSE_RECPANEL);
  MainDungeonUtil::Quit();
}

}  // namespace G
