/*
 * Fills the rows of the guild's lists from the data element that each row holds. Fields binds the
 * widgets, from the base struct down, Created hooks up the button, and OnRenderer tests the kind
 * of the element before it reads it and writes its values through ShowPart and Write. The two
 * member rows share ShowMember for the widgets they have in common and SpanText for durations.
 * Their offline flag is worked out once in OnRenderer and handed to Write, which turns it into a
 * text colour.
 */
#include "features/guild/widgets/GangRows.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "config/records/GuildPowerPo.h"
#include "config/records/SystemParamPo.h"
#include "features/guild/GangVO.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "util/Span.h"

namespace G {

void GangRow::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.PartIfAny(btn_onClick, "btn_onClick");
}

void GangRow::Created() {
  // The button is optional, so a row without one gets no handler and can't be selected through it.
  if (btn_onClick) Click(btn_onClick, [this] { Select(); });
}

void GangRow::Write(const Ref<Text>& label, std::string_view text, bool offline) {
  // Offline text borrows the colour of quality 7. Other text is passed on without colour markup,
  // so the label keeps its own colour.
  constexpr int kOfflineQuality = 7;
  // PartIfAny may have left any label unset. The test stands here once, so the OnRenderer methods
  // needn't repeat it for each text.
  if (!label) return;
  label->SetText(offline ? ColorUtil::GetColorStringByQuality(text, kOfflineQuality) : std::string(text));
}

void GangJoinInfo::Fields(Binder& b) {
  GangRow::Fields(b);
  b.PartIfAny(img_selected, "img_selected");
  b.PartIfAny(txt_name, "txt_name");
  b.PartIfAny(txt_level, "txt_level");
  b.PartIfAny(txt_num, "txt_num");
  b.PartIfAny(txt_leaderName, "txt_leaderName");
}

void GangJoinInfo::OnRenderer() {
  if (!mData.Is<Ptr<GangSimpleVO>>()) return;
  const auto guild = GetData<Ptr<GangSimpleVO>>();
  ShowPart(img_selected, guild->isSelected);
  Write(txt_name, guild->name);
  Write(txt_level, Format("{0}", guild->building1Lv));
  // With 12 members and a limit of 50 this reads 12/50. The limit is a system parameter, so it
  // doesn't depend on the guild in the row.
  Write(txt_num, Format("{0}/{1}", guild->memberAmount, Param(SystemParamType::GuildMembersLimit)));
  Write(txt_leaderName, guild->leaderName);
}

void GangApplicationInfo::Fields(Binder& b) {
  GangRow::Fields(b);
  b.PartIfAny(img_selected, "img_selected");
  b.PartIfAny(txt_name, "txt_name");
  b.PartIfAny(txt_level, "txt_level");
  b.PartIfAny(txt_job, "txt_job");
  b.PartIfAny(txt_fightNum, "txt_fightNum");
}

void GangApplicationInfo::OnRenderer() {
  if (!mData.Is<Ptr<GangMemberVO>>()) return;
  const auto applicant = GetData<Ptr<GangMemberVO>>();
  ShowPart(img_selected, applicant->isSelected);
  Write(txt_name, applicant->name);
  // A role's level goes through the rank helper, whereas a guild's level in the row above is
  // printed as a plain number.
  Write(txt_level, RoleInfoProxy::GetRankLevelStrByLv2(applicant->level));
  Write(txt_job, NewClanType::GetClanName(applicant->clan).Text());
  Write(txt_fightNum, Format("{0}", applicant->power));
}

void GangMemberRow::Fields(Binder& b) {
  GangRow::Fields(b);
  b.PartIfAny(img_selected, "img_selected");
  b.PartIfAny(img_background, "img_background");
  b.PartIfAny(img_online, "img_online");
  b.PartIfAny(img_self, "img_self");
  b.PartIfAny(img_icon_bangzhu, "img_icon_bangzhu");
  b.PartIfAny(img_icon_fubangzhu, "img_icon_fubangzhu");
  b.PartIfAny(img_icon_guanyuan, "img_icon_guanyuan");
  b.PartIfAny(txt_name, "txt_name");
  b.PartIfAny(txt_zhiwei, "txt_zhiwei");
}

// Fills what both member rows have. The caller decides what counts as offline, since the two rows
// use different tests. The three position icons compare the same field, so a member with some
// other position shows none of them.
void GangMemberRow::ShowMember(const GangMemberVO& member, bool offline) const {
  ShowPart(img_selected, member.isSelected);
  ShowPart(img_background, member.isShowBack);
  // Hidden for everybody, whatever the flag says: the difference between online and offline is
  // told by the text colour.
  ShowPart(img_online, false);
  ShowPart(img_self, member.roleId == MyRole().roleid);
  ShowPart(img_icon_bangzhu, member.position == GangPosition::GANG_LEADER);
  ShowPart(img_icon_fubangzhu, member.position == GangPosition::GANG_DEPUTY_LEADER);
  ShowPart(img_icon_guanyuan, member.position == GangPosition::OFFICIAL);
  Write(txt_name, member.name, offline);
  const auto position = Find<GuildPowerPo>(member.position);
  // A position without a record gives an empty text. The flag is then dropped too, so that no
  // colour markup is wrapped around nothing.
  Write(txt_zhiwei, position ? position->name().Text() : "", position && offline);
}

// Integer division drops the remainder: 90000 seconds give 1 in the days format, 7200 give 2 in
// the hours format. Anything under an hour, a negative span included, ends in the fixed text,
// which takes no number.
std::string GangMemberRow::SpanText(std::int64_t seconds, std::string_view days, std::string_view hours) {
  if (seconds >= span::kDay) return Format(days, seconds / span::kDay);
  if (seconds >= span::kHour) return Format(hours, seconds / span::kHour);
  return Localized(22500669);
}

void GangMemberInfo::Fields(Binder& b) {
  GangMemberRow::Fields(b);
  b.PartIfAny(txt_level, "txt_level");
  b.PartIfAny(txt_job, "txt_job");
  b.PartIfAny(txt_fightNum, "txt_fightNum");
  b.PartIfAny(txt_state, "txt_state");
}

void GangMemberInfo::OnRenderer() {
  if (!mData.Is<Ptr<GangMemberVO>>()) return;
  const auto member = GetData<Ptr<GangMemberVO>>();
  // Three things must hold: the layout has the state label, the row isn't the player's own, and a
  // logoff time is set. A layout without txt_state therefore greys nobody, and a logoff time of 0
  // means online.
  const bool offline = txt_state && member->roleId != MyRole().roleid && member->lastLogoffDttm > 0;
  ShowMember(*member, offline);
  Write(txt_level, RoleInfoProxy::GetRankLevelStrByLv2(member->level), offline);
  Write(txt_job, NewClanType::GetClanName(member->clan).Text(), offline);
  Write(txt_fightNum, Format("{0}", member->power), offline);
  // The span is taken only when offline. With a logoff time of 0 it would be the whole server
  // clock.
  const std::string state = offline ? AbsenceText(GameApp::getSreverSecond() - member->lastLogoffDttm)
                                    : KLocalization::GetLocalString(22500666).Text();
  Write(txt_state, state, offline);
}

// Both texts serve as formats for SpanText, so they have to carry the placeholder for the number
// themselves.
std::string GangMemberInfo::AbsenceText(std::int64_t seconds) {
  return SpanText(seconds, KLocalization::GetLocalString(22500667).Text(),
                  KLocalization::GetLocalString(22500668).Text());
}

void GangMemberXiangXiInfo::Fields(Binder& b) {
  GangMemberRow::Fields(b);
  b.PartIfAny(txt_benZhouZiJin, "txt_benZhouZiJin");
  b.PartIfAny(txt_benZhouNeiZheng, "txt_benZhouNeiZheng");
  b.PartIfAny(txt_time, "txt_time");
}

void GangMemberXiangXiInfo::OnRenderer() {
  if (!mData.Is<Ptr<GangMemberVO>>()) return;
  const auto member = GetData<Ptr<GangMemberVO>>();
  // The logoff time alone decides on this tab, so the player's own row is treated like the others.
  const bool offline = member->lastLogoffDttm > 0;
  ShowMember(*member, offline);
  Write(txt_benZhouZiJin, Format("{0}", member->gold), offline);
  Write(txt_benZhouNeiZheng, Format("{0}{1}", member->buildCount, KLocalization::GetLocalString(22500145)), offline);
  // Time since joining. Here the texts are bare units and the placeholder is put in front of them:
  // three days after joinSec the label is 3 followed by text 22500161.
  Write(
      txt_time,
      SpanText(GameApp::getSreverSecond() - member->joinSec, "{0}" + Localized(22500161), "{0}" + Localized(22500471)),
      offline);
}

void GangHanHuaInfo::Fields(Binder& b) {
  GangRow::Fields(b);
  b.PartIfAny(txt, "txt");
}

void GangHanHuaInfo::OnRenderer() { Write(txt, mData.Try<Str>().value_or(Str()).Text()); }

}  // namespace G
