/*
 * Binds the nodes of the guild window and paints its info page, member tables and page switch. It
 * handles no clicks and sends no requests: callers pass in the guild, the sort order or the page
 * index, and these views turn them into text and visibility. GangView is the outer frame with four
 * pages, while GangInfoPage and GangMemberPage bind the contents of two of them and write their
 * fixed labels through GangPart.
 */
#include "features/guild/panel/GangView.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/panel/GangApplyMediator.h"
#include "features/guild/panel/GangPositionMediator.h"
#include "features/guild/panel/GangPowerMediator.h"
#include "features/guild/panel/GuildActivityMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/items/ResourcePointProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/UIUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Span.h"

namespace G {

// These are the fixed words only. The values beside them have nodes of their own, which ShowGuild
// fills.
static constexpr FixedLabels::Label kGangInfoLabels[] = {
    {"txt_gangBoss_prompt", 22500495, "："},
    {"txt_gangLv_prompt", 22500477, "："},
    {"txt_gangID_prompt", 22500525, "："},
    {"txt_memberNum_prompt", 22500478, "："},
    {"txt_gangCapital_prompt", 22500527, "："},
    {"txt_gangMoneyNum_prompt", 22500531, "："},
    {"btn_gangList/Text", 22500532},
    {"btn_backGang/Text", 22500533},
};

GangInfoPage::GangInfoPage() : GangPart(kGangInfoLabels) {}

void GangInfoPage::Fields(Binder& b) {
  GangPart::Fields(b);
  b.Part(txt_gangName, "txt_gangName");
  b.Part(txt_main_zhiWei, "txt_zhiWei");
  b.Part(txt_main_gangBoss, "txt_gangBoss");
  b.Part(txt_main_gangBossDown, "txt_gangBossDown");
  b.Part(txt_main_gangLv, "txt_gangLv");
  b.Part(txt_main_gangID, "txt_gangID");
  b.Part(txt_main_memberNum, "txt_memberNum");
  b.Part(txt_main_gangCapital, "txt_gangCapital");
  b.Part(txt_main_gangMoneyNum, "txt_gangMoneyNum");
  b.Part(txt_main_gangDes, "txt_gangDes");
  b.Part(btn_impeach, "btn_impeach");
  b.Part(btn_main_gangList, "btn_gangList");
  b.Part(btn_main_backGang, "btn_backGang");
  b.Part(btn_main_editNotice, "btn_editNotice");
  b.Part(BtnUpgrade, "Content/BtnUpgrade");
}

void GangInfoPage::ShowGuild(const GangVO& guild) const {
  // The leader counts as online while downTime is below this, so 119 is online and 120 is offline.
  // The division by span::kDay below shows that downTime is a length of time in that constant's
  // unit and not a moment.
  constexpr int kOfflineFrom = 120;
  txt_gangName->SetText(guild.name);
  txt_main_gangDes->SetText(guild.notice);
  txt_main_gangBoss->SetText(guild.leaderName);
  txt_main_gangLv->SetText(std::to_string(guild.building1Lv));
  txt_main_gangID->SetText(std::to_string(guild.id));
  // With 12 members and a limit of 50 this reads "12/50". The limit comes from the system
  // parameters and not from the guild's record.
  txt_main_memberNum->SetText(Format("{0}/{1}", guild.memberAmount, Param(SystemParamType::GuildMembersLimit)));
  txt_main_gangCapital->SetText(std::to_string(guild.gold));
  txt_main_gangMoneyNum->SetText(
      Format("{0:N0}", ResourcePointProxy::Instance()->getPoint(ResourcePointType::GAMGCONTRIBUTION)));
  const bool online = guild.downTime < kOfflineFrom;
  txt_main_gangBossDown->SetText(online ? Localized(22500666) : Localized(22500667, guild.downTime / span::kDay));
  // The colour follows the same test as the text, so the two cannot disagree.
  txt_main_gangBossDown->SetColor(ColorUtil::IntToColor(online ? 0x4F8A45 : 0x6B5C4D));
}

// Headings under Columns are the ones that can be sorted by. The name and txt_benZhouZhenying of
// the detailed table lie outside it and are plain texts.
static constexpr FixedLabels::Label kGangMemberLabels[] = {
    {"txt_memberDes", 22500534},
    {"Tabs/Base/Text", 22500548},
    {"Tabs/Detailed/Text", 22500549},
    {"Base/Columns/0/Text", 22500535},
    {"Base/Columns/1/Text", 22500536},
    {"Base/Columns/2/Text", 22500522},
    {"Base/Columns/3/Text", 22500273},
    {"Base/Columns/4/Text", 22500274},
    {"Base/Columns/5/Text", 22500537},
    {"Detailed/txt_name", 22500535},
    {"Detailed/Columns/0/Text", 22500536},
    {"Detailed/Columns/1/Text", 22500538},
    {"Detailed/Columns/2/Text", 22500539},
    {"Detailed/Columns/3/Text", 22500541},
    {"Detailed/txt_benZhouZhenying", 22500540},
    {"btn_shenQing/Text", 22500542},
    {"btn_xuanYan/Text", 22500543},
    {"btn_quanXian/Text", 22500544},
    {"btn_quit/Text", 22500141},
};

GangMemberPage::GangMemberPage() : GangPart(kGangMemberLabels) {}

void GangMemberPage::Fields(Binder& b) {
  GangPart::Fields(b);
  // The numbers are the counts of sortable headings and must match the label rows above: Base has
  // columns 0 to 5 and Detailed 0 to 3.
  base.Fields(b, "Base", 6);
  detailed.Fields(b, "Detailed", 4);
  b.Part(txt_member_onlineNum, "txt_onlineNum");
  b.Part(btn_member_shenQing, "btn_shenQing");
  b.Part(btn_member_xuanYan, "btn_xuanYan");
  b.Part(btn_member_quanXian, "btn_quanXian");
  b.Part(btn_member_quit, "btn_quit");
}

void GangMemberPage::Table::Fields(Binder& b, std::string_view name, int sortable) {
  // One name gives all the paths of a table. "Base" leads to "Tabs/Base", "Base",
  // "Base/List/Content" and "Base/Columns/0" onwards.
  const std::string path(name);
  b.Part(toggle, "Tabs/" + path);
  b.Part(root, path);
  b.Part(scroll, path + "/List/Content");
  // The upper bound is the last index and not the count, hence the minus one.
  b.Parts(columns, path + "/Columns/{0}", 0, sortable - 1);
}

void GangMemberPage::Table::Show(bool shown) const {
  // Only this table and its own tab change. Showing one table does not hide the other, so a switch
  // takes a call on each.
  root->SetActive(shown);
  // The tab shows either its check or its graphic, never both.
  ShowPart(toggle->check, shown);
  ShowPart(toggle->graphic, !shown);
}

void GangMemberPage::Table::ShowArrow(const GangMemberOrder& order) const {
  // Every column is told, so the arrow of the column sorted before goes away. If order.column
  // matches none, no arrow remains.
  for (int i = 0; i < std::ssize(columns); ++i) columns.at(i)->ShowArrow(i == order.column, order.down);
}

void GangView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txt_title, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(btn_close, "Bg/btn_close");
  b.Part(scr, "Bg/TabParent");
  b.Part(gb_info, "Content/Panel_HomePage");
  b.Part(gb_member, "Content/Panel_Member");
  b.Part(gb_fuli, "Content/Panel_FuLi");
  // The pattern keeps its {0} because it serves twice: Parts fills it with each index, and Format
  // below fills it with kHelpEntry to reach the red point of that one entry.
  const std::string entry = "Content/Panel_FuLi/Content/ContentScrollView/Viewport/Content/Button_Item{0}";
  b.Parts(fuliItemList, entry, 0, FULI_SHOW_NUM - 1);
  b.Part(helpRedPoint, Format(entry, kHelpEntry) + "/RedPoint");
  b.Part(gb_guildActivity, "Content/Panel_Activity");
  // These three panels lie outside Content, and ShowPage does not touch them, so a change of page
  // neither opens nor closes them.
  b.Part(gb_shenQing, "Panel_ShenQing");
  b.Part(gb_zhiWei, "Panel_ZhiWei");
  b.Part(gb_powerSetting, "Panel_Power");
}

void GangView::ShowPage(int index) const {
  static constexpr std::array kTitles = {22500743, 22500744, 22500745, 19911312};
  // The titles stand in the order of the page indexes, so a new page needs one here as well. An
  // index beyond the table throws before any page has been switched.
  Localize(txt_title, kTitles.at(index));
  // Each page is set on every call, so the one shown before is hidden without having to be
  // remembered.
  ShowPart(gb_info, index == kInfoPage);
  ShowPart(gb_member, index == kMemberPage);
  ShowPart(gb_fuli, index == kWelfarePage);
  ShowPart(gb_guildActivity, index == kActivityPage);
}

}  // namespace G
