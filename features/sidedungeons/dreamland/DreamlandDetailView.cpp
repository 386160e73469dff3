/*
 * Shows the difficulties of one level and lets the player look for a team or enter with one. Show
 * stores the lists and the needed level before it touches the toggles, because IsLocked and Select
 * read them. A toggle that goes on calls Select, which redraws the drops and the advised power and
 * keeps the index in selected_. SeekTeam and Enter later use that index to read the lists.
 */
#include "features/sidedungeons/dreamland/DreamlandDetailView.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/ArmoryPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewItemPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/QuickTeamAction.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "util/Text.h"

namespace G {

void SeekDreamlandTeam(int teamTarget) {
  NoteSender::SendNotification(NotificationConstant::UI_DREAMLAND_CLOSE);
  NoteSender::SendNotification(NotificationConstant::UI_ACTIVITYHALLVIEW_CLOSE);
  QuickTeamAction(teamTarget);
}

void DreamlandDetailView::Fields(Binder& b) {
  b.Part(txtTitle, "Title");
  b.Part(txtDescription, "Description");
  b.Part(txtInfo, "Info");
  b.Part(group, "toggleGroup");
  b.Parts(toggles, "toggleGroup/btn{0}", 1, 3);
  b.Parts(fronts, "toggleGroup/btn{0}/fg", 1, 3);
  b.Parts(locks, "toggleGroup/btn{0}/Lock", 1, 3);
  b.Parts(powers, "toggleGroup/btn{0}/Text_Fight", 1, 3);
  b.Parts(dropFrames, "DropReward/Image{0}", 1, 3);
  b.Parts(dropIcons, "DropReward/Image{0}/Icon", 1, 3);
  b.Part(btnClose, "Close");
  b.Part(btnTeam, "Team");
  b.Part(btnEnter, "Enter");
}

void DreamlandDetailView::Created() {
  for (const auto& lock : locks) ShowSprite(lock, "activity_dream_land", "bigLock");
  for (int i = 0; const auto& toggle : toggles) {
    toggle->SetQuietly(false);
    toggle->SetGroup(group);
    // The init-capture gives each toggle its own index, counted from 0 like the lists of
    // difficulties.
    toggle->changed.Add([this, difficulty = i++](bool on) {
      if (on) Select(difficulty);
    });
  }
  Click(btnClose, [this] { Node().SetActive(false); });
  Click(btnTeam, [this] { SeekTeam(); });
  Click(btnEnter, [this] { Enter(); });
}

void DreamlandDetailView::Show(const ArmoryPo& level, const DreamlandOfHeavenlyHostVO& difficulties, bool hasPoints) {
  Node().SetActive(true);
  difficulties_ = difficulties;
  needLevel_ = level.needLevel;
  txtTitle->SetText(level.name());
  txtDescription->SetText(level.description());
  ShowPart(txtInfo, !hasPoints);
  // With two dungeons and three toggles this is 2; dungeons beyond the number of toggles are not
  // offered.
  const int count = static_cast<int>(std::min(difficulties.m_dungeonIdList.size(), toggles.size()));
  FillCells(toggles, count, [this](Toggle& toggle, int i) {
    // The toggles are put off first, so that SetOn below is a change even if the same one was left
    // on by the level shown before.
    toggle.SetQuietly(false);
    toggle.interactable = !IsLocked();
    ShowPart(fronts.at(i), !IsLocked());
    ShowPart(locks.at(i), IsLocked());
  });
  // Starts on the last difficulty, at index 2 of three, so the list must not be empty. This also
  // happens for a locked level, whose toggles can't be used but whose drops are still shown.
  toggles.at(count - 1)->SetOn(true);
}

bool DreamlandDetailView::IsLocked() const { return MyRole().level < needLevel_; }

void DreamlandDetailView::Select(int difficulty) {
  selected_ = difficulty;
  const auto items = text::Ints(difficulties_.m_dropRewardList.at(difficulty), '|');
  FillCells(dropFrames, static_cast<int>(items.size()), [&](Image& frame, int i) {
    const auto item = Find<NewItemPo>(items.at(i));
    ItemLook(dropIcons.at(i), RefTo(&frame), item);
    Click(RefTo(&frame), [item] { PropTip::Show(item); });
  });
  // The power stands on the chosen toggle alone, so the texts are cleared before one is written.
  // For a locked level they stay empty.
  for (const auto& power : powers) power->SetText("");
  if (IsLocked()) return;
  const int advised = Find<DungeonPo>(difficulties_.m_dungeonIdList.at(difficulty))->recommendFightValue;
  powers.at(difficulty)->SetText(Localized(21801904) + ColorUtil::ColorText("0b49a4", std::to_string(advised)));
}

void DreamlandDetailView::SeekTeam() {
  if (IsLocked()) return Tip(21801905);
  Node().SetActive(false);
  SeekDreamlandTeam(text::Int(difficulties_.m_target.at(selected_)));
}

void DreamlandDetailView::Enter() {
  // The checks run from the level through the team and its captain to the team's size, and the
  // first that fails gives the one tip. The panel stays open then, as it is closed only after the
  // last check.
  if (IsLocked()) return Tip(21801905);
  if (!MainDungeonProxy::IsTeam()) return Tip(21801906);
  if (!MainDungeonProxy::IsTeamCaptain()) return Tip(21801908);
  if (MainDungeonProxy::GetTeamPeopleNumber() < Find<GameSystemPo>(ActivityId::kShenBingDao)->needPlayerNum)
    return Tip(21801907);
  const int dungeon = difficulties_.m_dungeonIdList.at(selected_);
  Node().SetActive(false);
  NoteSender::SendNotification(NotificationConstant::UI_DREAMLAND_CLOSE);
  MainDungeonProxy::TeamEnterRaidApply(MainDungeonProxy::GetTeamID(), dungeon);
}

}  // namespace G
