/*
 * Draws the panel of a battle's matching: first the search with its time, then the ready check,
 * with two rows of fighters for the arena or the player's own card for MingGuang. Fields binds the
 * parts, ShowMatching sets them back, and the other methods reveal what a step needs, so
 * ShowMatching has to come first. No timer runs here and no request is sent; the caller decides on
 * the order.
 */
#include "features/pvp/battlefield/YULActivityBattleMatchingView.h"

#include "features/pvp/YULActivityBattleProxy.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

static constexpr int kUnknownFighterText = 22500366;

void YULActivityBattleMatchingInfo::Fields(Binder& b) {
  b.Part(img_head_bg, "img_head_bg");
  b.Part(img_head, "img_head");
  b.Part(img_other, "img_other");
  b.Part(img_ready, "img_ready");
  b.Part(txt_name, "txt_name");
  b.Part(txt_job, "txt_job");
}

// Leaves roleId and img_other as they are; ShowFighter sets both when the slot is filled again.
void YULActivityBattleMatchingInfo::Clear() const {
  HideParts(img_ready, img_head_bg, img_head);
  txt_name->SetText("");
  txt_job->SetText("");
}

// Doesn't touch txt_job: ShowFighter has written the clan there before, while in ShowPractice it
// stays as Clear left it.
void YULActivityBattleMatchingInfo::ShowPlayer(const std::string& name, int clan) const {
  txt_name->SetText(name);
  HideParts(img_other);
  ShowPart(img_head_bg, true);
  ShowPart(img_head, true);
  SchoolHead(img_head, clan);
}

void YULActivityBattleMatchingInfo::ShowFighter(const TeamInfo& fighter) {
  const bool isPlayer = fighter.roleId == MyRole().roleid;
  // Kept for unknown fighters too, because MarkReady finds a slot by this id and not by the name.
  roleId = fighter.roleId;
  if (isPlayer) {
    txt_job->SetText(NewClanType::GetClanName(fighter.clan).Text());
    return ShowPlayer(fighter.name, fighter.clan);
  }
  ShowPart(img_other, true);
  HideParts(img_head_bg, img_head);
  Localize(txt_name, kUnknownFighterText);
  Localize(txt_job, kUnknownFighterText);
}

void YULActivityBattleMatchingView::Fields(Binder& b) {
  constexpr int kSlots = 3;
  BaseUIView::Fields(b);
  b.Part(gb_matching, "Matching");
  b.Part(btn_matching, "Matching/Leave");
  b.Part(txt_pipei, "Matching/Label");
  b.Part(txt_matching_time, "Matching/Time");
  b.Part(gb_ready, "Ready");
  b.Part(img_ready_bg, "Ready/Bg");
  b.Part(txt_title, "Ready/Title");
  b.Part(gb_sst, "Ready/Arena");
  b.Part(img_ssd_bg, "Ready/Arena/Bg");
  // The names count from 1 and the list from 0, so Left2 is leftList.at(1).
  b.Parts(leftList, "Ready/Arena/Left{0}", 1, kSlots);
  b.Parts(rightList, "Ready/Arena/Right{0}", 1, kSlots);
  b.Part(gb_hszd, "Ready/MingGuang");
  b.Part(img_hszd_head, "Ready/MingGuang/Head");
  b.Part(img_hszd_ready, "Ready/MingGuang/Mark");
  b.Part(txt_hszd_name, "Ready/MingGuang/Name");
  b.Part(txt_hszd_job, "Ready/MingGuang/Clan");
  b.Part(txt_hszd_leftNum, "Ready/MingGuang/Blue");
  b.Part(txt_hszd_rightNum, "Ready/MingGuang/Red");
  b.Part(btn_cancel, "Ready/Refuse");
  b.Part(txt_btn_cancel, "Ready/Refuse/Text");
  b.Part(btn_ready, "Ready/Accept");
  b.Part(txt_btn_ready, "Ready/Accept/Text");
  b.Part(gb_ssdWait, "Ready/ArenaWait");
  b.Part(txt_prompt, "Ready/ArenaWait/Label");
  b.Part(txt_ssd_ready_time, "Ready/ArenaWait/Time");
  b.Part(gb_hszdWait, "Ready/MingGuangWait");
  b.Part(txt_prompt1, "Ready/MingGuangWait/Label");
  b.Part(txt_hszd_ready_time, "Ready/MingGuangWait/Time");
}

void YULActivityBattleMatchingView::ShowMatching() const {
  // Start values for the controller's tweens, which bring both backgrounds to a scale of one: this
  // one unfolds from no height, the next shrinks from double size. Without them a second showing
  // would have nothing to animate.
  img_ready_bg->Transform().SetLocalScale({1, 0, 1});
  img_ssd_bg->Transform().SetLocalScale({2, 2, 2});
  HideParts(gb_ssdWait, gb_hszdWait, btn_ready, btn_cancel, gb_sst, gb_hszd, gb_ready);
  txt_hszd_leftNum->SetText("0");
  txt_hszd_rightNum->SetText("0");
  for (const auto& slot : AllSlots()) slot->Clear();
  Localize(txt_pipei, 22500367);
  for (const auto& prompt : {txt_prompt, txt_prompt1}) Localize(prompt, 22500368);
  Localize(txt_btn_ready, 22500370, " ");
}

// Each side counts its own places. Camps blue, red, blue fill left 0, right 0 and left 1; any camp
// other than kBlue goes to the right.
void YULActivityBattleMatchingView::ShowFighters(const std::vector<TeamInfo>& fighters) const {
  ShowQuestion(true);
  std::size_t left = 0, right = 0;
  for (const TeamInfo& fighter : fighters) {
    const bool onLeft = fighter.camp == YULActivityBattleProxy::kBlue;
    const Slots& slots = onLeft ? leftList : rightList;
    const std::size_t place = onLeft ? left++ : right++;
    // With three slots a side's fourth fighter gets place 3 and is left out, rather than making
    // at() throw.
    if (place < slots.size()) slots.at(place)->ShowFighter(fighter);
  }
}

void YULActivityBattleMatchingView::ShowPlayerCard() const {
  ShowQuestion(false);
  HideParts(img_hszd_ready);
  txt_hszd_name->SetText(MyRole().name());
  txt_hszd_job->SetText(NewClanType::GetClanName(MyRole().clan).Text());
  SchoolHead(img_hszd_head, MyRole().clan);
}

void YULActivityBattleMatchingView::ShowPractice() const {
  gb_sst->SetActive(true);
  for (const auto& slot : AllSlots()) {
    ShowPart(slot->img_ready, true);
    Localize(slot->txt_name, kUnknownFighterText);
  }
  // Has to follow the loop, which has put the unknown name into this slot as well. The player
  // stands in the middle of the left row.
  leftList.at(1)->ShowPlayer(MyRole().name(), MyRole().clan);
  ShowWaiting(true);
}

// An id that no slot holds changes nothing, so answers may come before ShowFighters has set the
// ids.
void YULActivityBattleMatchingView::MarkReady(std::int64_t roleId) const {
  const auto slot = FirstWhere(AllSlots(), [&](const auto& other) { return other->roleId == roleId; });
  if (slot) ShowPart(slot->img_ready, true);
}

void YULActivityBattleMatchingView::ShowWaiting(bool inArena) const {
  HideParts(btn_ready, btn_cancel);
  gb_ssdWait->SetActive(inArena);
  gb_hszdWait->SetActive(!inArena);
}

// Copies the references, left row first; the slots behind them are the same, so changes made
// through this list show on the panel.
YULActivityBattleMatchingView::Slots YULActivityBattleMatchingView::AllSlots() const {
  Slots slots = leftList;
  slots.insert(slots.end(), rightList.begin(), rightList.end());
  return slots;
}

// Shows one of the two layouts and hides the other. The surrounding gb_ready isn't switched on
// here, the controller does that before its animation.
void YULActivityBattleMatchingView::ShowQuestion(bool inArena) const {
  Localize(txt_title, 22500371);
  ShowPart(btn_ready, true);
  ShowPart(btn_cancel, true);
  gb_sst->SetActive(inArena);
  gb_hszd->SetActive(!inArena);
}

}  // namespace G
