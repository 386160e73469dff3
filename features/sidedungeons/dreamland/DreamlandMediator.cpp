/*
 * Lists the levels of one series in a scrolling window and sends the player into the chosen one.
 * The open note brings the series number, which series_ keeps; InitView then fills the rows and
 * UpdateView the points. Each row draws itself from its level's record, and its button comes back
 * to the mediator through Challenge, which leads to EnterDungeon. nowPoints_ is shared between the
 * two ends: UpdateView writes it, and Challenge reads it to decide whether to ask first.
 */
#include "features/sidedungeons/dreamland/DreamlandMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/ArmoryPo.h"
#include "config/records/GameSystemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/bag/BagNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/dreamland/DreamlandStars.h"
#include "features/teams/QuickTeamAction.h"
#include "framework/FindMediator.h"
#include "ui/Widgets.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

namespace N = NotificationConstant;

void DreamlandLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(background, "Bg");
  b.Part(txtPower, "power/txtPower");
  b.Part(txtLevel, "lv/Text");
  b.Part(stars, "Stars");
  b.EachChild(drops, "Item", 3);
  b.Part(btnChallenge, "Button");
  b.Part(mask, "Mask");
}

void DreamlandLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto level = obj.at(1).As<Row<ArmoryPo>>();
  txtPower->SetText(std::to_string(level->recommendFight));
  txtLevel->SetText(RoleInfoProxy::GetRankLevelStrByLv(level->needLevel));
  stars->Show(NewDreamlandProxy::Instance().GetStar(text::Int(level->dungeonId)));
  // The image text holds several names parted by bars and the row uses the third: "a|b|c" gives c.
  // A level's image therefore needs at least three parts.
  background->SetSprite("NewDreamland", StringUtil::Split(level->image.Text(), '|').at(2));
  const auto items = text::Ints(level->dropList, '|');
  FillCells(drops, static_cast<int>(items.size()),
            [&](ItemIconCell& cell, int i) { cell.UpdateItemById(items.at(i), 0); });
  // A role of level 39 facing a level that needs 40 gets a dead button under the mask; at 40 the
  // button works and the mask goes.
  btnChallenge->interactable = MyRole().level >= level->needLevel;
  mask->SetActive(!btnChallenge->interactable);
  // The record is captured by value, because the press comes long after this call and its
  // arguments are gone.
  ClickEnabled(btnChallenge, [level] { FindMediator<DreamlandMediator>()->Challenge(level); });
}

void DreamlandView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitle, "CommonTitle/img_paiziBg/txt_title");
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Rows<DreamlandLoopItem>(list, "Loop Horizontal Scroll Rect");
  b.Part(txtPoints, "DreamlandPoint/Text/PointNum");
  b.Part(btnAddPoint, "DreamlandPoint/Text/AddPoint");
}

DreamlandMediator::DreamlandMediator() : WindowMediator(NAME) {
  On(N::UI_DREAMLAND_OPEN, &DreamlandMediator::Open);
  On(N::UI_DREAMLAND_CLOSE, &DreamlandMediator::Close);
  // UpdateView writes into the window's texts, so it is tied to a live window, while Open has to
  // work without one.
  On(N::ResponseDreamlandPoint, &DreamlandMediator::UpdateView, When::Live);
}

void DreamlandMediator::Challenge(Row<ArmoryPo> level) const {
  const auto enter = [level] { EnterDungeon(*level); };
  // No visits left doesn't bar the way: the player is told that the run brings no reward and may
  // still go in.
  if (nowPoints_ <= 0) return Confirm("挑战次数不足", "挑战次数为0时进入副本将不会获得奖励，是否继续？", enter);
  enter();
}

// The first level that can still earn a star, or else the last that has them all.
int DreamlandMediator::StartOf(const std::vector<Row<ArmoryPo>>& levels) {
  const int count = static_cast<int>(levels.size());
  int start = 0;
  for (int i = 0; i < count; ++i) {
    const bool full =
        NewDreamlandProxy::Instance().GetStar(text::Int(levels.at(i)->dungeonId)) == NewDreamlandProxy::kMostStars;
    // With role level 25 and levels that need 10, 20 and 30, the first two full of stars, start
    // goes to 0, then 1, and the third is skipped, so the list starts at 1. At role level 30 it
    // would stop at 2. An empty list, or one with nothing reached, gives 0.
    if (!full && levels.at(i)->needLevel > MyRole().level) continue;
    start = i;
    if (!full) break;
  }
  return start;
}

void DreamlandMediator::AddPoint() {
  constexpr int kTicket = 104079;
  // Without a ticket there is no item to hand to the bag, so the player is shown where to get one.
  if (ItemProxy::Instance()->GetParcelItemNumByID(kTicket) < 1) return OpenSources(kTicket);
  SendNotification(N::PARCEL_TAB_OPEN, ItemProxy::Instance()->GetParcelItemVOByID(kTicket));
}

void DreamlandMediator::EnterDungeon(const ArmoryPo& level) {
  const int needed = Find<GameSystemPo>(ActivityId::kShenBingDao)->needPlayerNum, dungeon = text::Int(level.dungeonId);
  if (!MainDungeonProxy::IsTeam()) {
    needed == 1 ? MainDungeonProxy::RequestEnter(dungeon) : Tip(21801004);
  } else if (!MainDungeonProxy::IsTeamCaptain()) {
    // A member who isn't the captain gets only a tip, and the window stays open for him.
    return Tip(21801908);
  } else if (MainDungeonProxy::GetTeamPeopleNumber() < needed) {
    Tip(21801907);
    SendNotification(N::UI_DREAMLAND_CLOSE);
    SendNotification(N::UI_ACTIVITYHALLVIEW_CLOSE);
    return QuickTeamAction(text::Int(level.teamTargetId));
  } else {
    MainDungeonProxy::TeamEnterRaidApply(MainDungeonProxy::GetTeamID(), dungeon);
  }
  SendNotification(N::UI_DREAMLAND_CLOSE);
}

void DreamlandMediator::Open(int series) {
  series_ = series;
  view.Open({.path = DreamlandView::kTemplate, .history = true, .animation = true},
            [this](DreamlandView& window, bool) {
              Click(window.btnClose, [this] { Close(); });
              Click(window.btnAddPoint, AddPoint);
              InitView();
              UpdateView();
              // The points are shown first from what is already known; a ResponseDreamlandPoint
              // note then runs UpdateView again.
              Dreamland::kWeapons.QueryVisits();
            });
}

void DreamlandMediator::InitView() {
  const auto levels = Where(All<ArmoryPo>(), [this](auto level) { return level->type == series_; });
  view->list->SetRows(levels);
  // StartOf gives an index into this same filtered list, so both calls must be fed the same rows
  // in the same order.
  view->list->RefillCells(StartOf(levels));
  if (const auto* land = Dreamland::With(&Dreamland::series, series_)) Localize(view->txtTitle, land->titleId);
}

void DreamlandMediator::UpdateView() {
  const auto* land = Dreamland::With(&Dreamland::series, series_);
  // An unknown series counts as no visits left, which makes Challenge ask before it enters.
  nowPoints_ = land ? land->VisitsLeft() : 0;
  view->txtPoints->SetText(std::to_string(nowPoints_));
}

}  // namespace G
