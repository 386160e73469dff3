/*
 * Binds and fills a window with two pages, one to find and join a guild and one to found a new
 * one. It only displays: the caller passes in the page, the sorted column, the chosen guild and
 * the state of the application, and each Show method writes them straight to the parts. Fields has
 * to run first, as it also binds the fixed labels that ShowLabels writes.
 */
#include "features/guild/join/GangCreateView.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShownName.h"
#include "engine/widgets/TextInput.h"
#include "features/guild/GangVO.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void GangCreateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btn_close, "btn_close");
  b.Part(txt_title, "img_paiziBg/txt_title");
  b.Part(tabMenu, "TabMenu");

  b.Part(joinPage, "Join");
  b.Part(join_scroll, "Join/List/Content");
  b.Parts(columns, "Join/Columns/{0}", 0, 2);
  b.Part(input_search, "Join/input_search");
  b.Part(btn_search, "Join/btn_search");
  b.Part(btn_join, "Join/btn_join");
  // The same node as btn_join, bound as an image so that ShowJoinState can turn it grey.
  b.Part(img_join, "Join/btn_join");
  b.Part(txt_join, "Join/btn_join/Text");
  b.Part(btn_joinAll, "Join/btn_joinAll");

  b.Part(detail, "Detail");
  b.Part(detailBg, "Detail/img_bg");
  b.Part(txt_gangName, "Detail/txt_name");
  b.Part(txt_declaration, "Detail/txt_declaration");
  b.Part(txt_leader, "Detail/txt_leader");
  b.Part(btn_chat, "Detail/btn_chat");

  b.Part(createBg, "CreateBg");
  b.Part(createPage, "Create");
  b.Part(txt_needLevel, "Create/Need/txt_level");
  b.Part(txt_needGold, "Create/Need/txt_gold");
  b.Part(input_name, "Create/input_name");
  b.Part(input_declaration, "Create/input_declaration");
  b.Part(img_cost, "Create/img_cost");
  b.Part(txt_cost, "Create/txt_cost");
  b.Part(btn_create, "Create/btn_create");

  labels_.Fields(b);
}

void GangCreateView::ShowLabels(int needLevel, int needGold) const {
  labels_.Show();
  Localize(txt_needLevel, 22500486, needLevel);
  Localize(txt_needGold, 22500487, needGold);
}

// The two pages exclude each other. The details belong to the list of guilds and go with it, while
// the tab menu stays for both.
void GangCreateView::ShowPage(bool founding) const {
  Localize(txt_title, founding ? 22500741 : 22500740);
  for (const auto& part : {createPage, createBg}) part->SetActive(founding);
  for (const auto& part : {joinPage, detail}) part->SetActive(!founding);
}

void GangCreateView::ShowArrow(int column, bool descending) const {
  // Each head is told whether it is the sorted one, so the former arrow goes out in the same pass.
  // With kNoColumn no index matches and all the arrows go.
  for (int i = 0; const auto& head : columns) head->ShowArrow(i++ == column, descending);
}

void GangCreateView::ShowDetails(const Ptr<GangSimpleVO>& guild) const {
  if (guild) detailBg->SetActive(true);
  txt_gangName->SetText(guild ? guild->name : "");
  txt_declaration->SetText(guild ? guild->declaration : "");
  // Rows of which many wrap would run over the button.
  if (txt_declaration->PreferredHeight() > txt_declaration->Box().Height()) {
    // The text had to be set first, because its height is measured on the label. A declaration
    // that fits keeps its line breaks.
    txt_declaration->SetText(WithoutBreaks(guild->declaration));
  }
  txt_leader->SetText(guild ? guild->leaderName : "");
  // A leader gets no button to chat with himself. Without a guild the first test fails, so
  // leaderId isn't read.
  ShowPart(btn_chat, guild && guild->leaderId != MyRole().roleid);
}

// The first flag governs the button for one guild, and the second only the button that joins all.
// Each call sets both looks in full, so a guild not applied to undoes the look of one that was.
void GangCreateView::ShowJoinState(bool applied, bool anyLeft) const {
  btn_join->interactable = !applied;
  Localize(txt_join, applied ? 22500512 : 22500475);
  txt_join->SetColor(ColorUtil::IntToColor(applied ? 0x495E70 : 0x17334B));
  SetGrey(img_join, applied);
  SetDisabled(btn_joinAll, !anyLeft);
}

}  // namespace G
