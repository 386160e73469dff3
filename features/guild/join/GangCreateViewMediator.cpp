/*
 * Runs a window with two pages: a list of guilds that can be searched, sorted and applied to, and
 * a form that founds a new one. Opening it asks GangJoinProxy for the join info, and later
 * notifications repaint the parts they concern. The selected guild is kept in GangJoinProxy, so
 * the rows, the details and the join buttons all read it from there. The rows shown are in
 * gangList, which ListAll and Search replace and SortBy reorders in place. Founding ends with a
 * message to the server, and the window closes when the success notification arrives.
 */
#include "features/guild/join/GangCreateViewMediator.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/TextInput.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"
#include "util/Lists.h"
#include "util/MaskWord.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

GangCreateViewMediator::GangCreateViewMediator() : WindowMediator("GangCreateViewMediator") {
  namespace N = NotificationConstant;
  // The two opening handlers create the view themselves. The handlers below use it straight away,
  // hence their When::Live.
  On(N::GANG_VIEW_OPEN_CREATE_UI, &GangCreateViewMediator::OpenToJoin);
  On(N::GANG_VIEW_OPEN_GANG_LIST_UI, &GangCreateViewMediator::OpenToRead);
  On(N::GANG_VIEW_REFRESH_LIST_INFO, &GangCreateViewMediator::ListAll, When::Live);
  On(N::GANG_VIEW_CREATE_SUCCESSED, &GangCreateViewMediator::Founded, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &GangCreateViewMediator::ShowCost, When::Live);
  On(N::GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH, &GangCreateViewMediator::ShowDetails, When::Live);
  On(N::GANG_CREATE_VIEW_APPLY_BTN_REFRESH, &GangCreateViewMediator::ShowJoinButtons, When::Live);
}

void GangCreateViewMediator::OpenToJoin() {
  // A player who already has a guild is sent to the guild window instead of the application form.
  if (MyRole().guildId > 0) return SendNotification(NotificationConstant::GANG_VIEW_OPEN_GANG_UI);
  showView(true);
}

void GangCreateViewMediator::showView(bool isApply) {
  GangJoinProxy::Instance().RequestJoinInfo();
  view.Open({.path = GangCreateView::kTemplate, .history = true}, [this, isApply](GangCreateView& window, bool fresh) {
    // A window that is not fresh already has its handlers, and binding again would make each click
    // act twice.
    if (fresh) Bind();
    window.ShowLabels(createNeedLevel(), createNeedGold());
    ShowCost();
    ShowJoinButtons();
    SelectPage(kListPage);
    // Applying brings the side tabs, which lead to the founding page. Reading sets a title instead
    // and stays on the list.
    if (isApply) return ShowTabs();
    window.txt_title->SetText("查看帮会列表");
  });
}

void GangCreateViewMediator::Bind() {
  view->join_scroll->InitRendererList([this](DynamicInfinityItem& row) {
    const auto guild = row.GetData<Ptr<GangSimpleVO>>();
    // A click on the row already selected is ignored, which spares a repeated request for its
    // details.
    if (guild->id != GangJoinProxy::Instance().selectedGangId) Select(*guild);
  });
  // All flags start false and SortBy flips before it sorts, so the first click on a column sorts
  // it downwards.
  descending_ = {};
  // The column number is the button's place in view->columns, and SortBy uses it as an index into
  // kBefore. The two orders must agree.
  for (int i = 0; const auto& head : view->columns) Click(head->button, [this, column = i++] { SortBy(column); });
  Click(view->btn_close, [this] { Close(); });
  Click(view->btn_chat, [this] { ChatWithLeader(); });
  Click(view->btn_join, &Apply);
  Click(view->btn_joinAll, [] { GangJoinProxy::Instance().ApplyGang(true); });
  Click(view->btn_search, [this] { Search(); });
  EnterPresses(view->input_search, view->btn_search);
  Click(view->btn_create, [this] { Found(); });
}

void GangCreateViewMediator::ShowTabs() {
  // The strip is kept in the view and built once. Its labels must stand in the order of kListPage
  // and kFoundingPage, because the tab index goes to SelectPage as the page number.
  if (!view->cwd) {
    view->cwd = SideTabs(
        view->tabMenu,
        {KLocalization::GetLocalString("申请\n加入").Text(), KLocalization::GetLocalString("帮会\n创建").Text()},
        [this](int tab) { SelectPage(tab); });
  }
  TabStrip::SetSelectedByIndex(view->cwd, kListPage, false);
  ShowIfOpen(view->cwd->M_TabObjList.at(kListPage), {OpenSystemType::OPEN_SYSTEM_JOINGANG});
  ShowIfOpen(view->cwd->M_TabObjList.at(kFoundingPage), {OpenSystemType::OPEN_SYSTEM_CREATEGANG});
}

void GangCreateViewMediator::SelectPage(int index) {
  view->ShowPage(index == kFoundingPage);
  // Coming back to the list page builds the full list again, so a search result does not outlive a
  // change of tab.
  if (index == kListPage) ListAll();
}

void GangCreateViewMediator::Close() {
  GangJoinProxy::Instance().ResetDicGangs();
  view.Close();
}

void GangCreateViewMediator::Founded() {
  Close();
  SendNotification(NotificationConstant::GANG_VIEW_OPEN_GANG_UI);
}

void GangCreateViewMediator::ListAll() {
  Guilds guilds = ValuesOf(GangJoinProxy::Instance().dicGangs);
  // The highest building1Lv comes first, and guilds of equal level keep the order they had in
  // dicGangs. Levels 3, 5, 5 become 5, 5, 3.
  std::ranges::stable_sort(guilds, std::greater(), [](const auto& guild) { return guild->building1Lv; });
  ShowList(std::move(guilds));
}

void GangCreateViewMediator::ShowList(Guilds guilds) {
  gangList = std::move(guilds);
  // A new list is in no column's order, so the arrow of an earlier sort is removed.
  view->ShowArrow(GangCreateView::kNoColumn);
  view->join_scroll->SetDataProvider(gangList);
  // An empty list has no front to select, so the details are repainted from whatever SelectedGang
  // returns.
  if (gangList->empty()) return ShowDetails();
  Select(*gangList->front());
}

void GangCreateViewMediator::SortBy(int column) {
  static constexpr std::array<bool (*)(const GangSimpleVO&, const GangSimpleVO&), 3> kBefore = {
      [](auto& a, auto& b) { return text::Lower(a.name) < text::Lower(b.name); },
      [](auto& a, auto& b) { return a.building1Lv < b.building1Lv; },
      [](auto& a, auto& b) { return a.memberAmount < b.memberAmount; },
  };
  const auto before = kBefore.at(column);
  // The flag is flipped and remembered per column, so sorting by another column in between does
  // not lose it.
  const bool down = descending_.at(column) = !descending_.at(column);
  // Descending order swaps the arguments instead of negating the result, since a negated "less"
  // would call equal guilds smaller than each other, which the sort forbids. With levels 2 and 7
  // and down set, before(7's guild, 2's guild) is false one way and true the other, so 7 comes
  // first.
  std::ranges::stable_sort(*gangList,
                           [&](const auto& a, const auto& b) { return down ? before(*b, *a) : before(*a, *b); });
  view->ShowArrow(column, down);
  // The list was sorted in place, so the renderer needs a refresh and no new provider. The
  // selected guild stays the same.
  view->join_scroll->RefreshDataProvider();
  view->join_scroll->MoveToTop();
}

void GangCreateViewMediator::Search() {
  const std::string text = view->input_search->GetText();
  if (const std::string fault = SearchFault(text); !fault.empty()) return PopTips::ShowPopTips(fault);
  // The field is cleared only after the text has passed, so a faulty text stays there to be
  // corrected. If nothing is found, the old list stays on show.
  view->input_search->SetText("");
  Guilds found = GangJoinProxy::Instance().GetJoinGangs(text);
  if (found.empty()) return Tip(22500511);
  ShowList(std::move(found));
}

// The first character tells whether an id is meant, all digits, or a name, all Chinese.
std::string GangCreateViewMediator::SearchFault(std::string_view text) {
  constexpr int kNameRule = 22500509, kIdRule = 22500510;
  if (text.empty()) return Localized(22500508);
  // One byte is enough here, because every byte of a multibyte UTF-8 character is 128 or more. A
  // name that starts so but contains ASCII later gets the name rule.
  if (!HasAscii(text.substr(0, 1))) return HasAscii(text) ? Localized(kNameRule) : "";
  const std::size_t other = text.find_first_not_of("0123456789");
  // "abc" fails at position 0, so either kind could have been meant and both rules are shown.
  // "12a" fails at position 2 and gets the id rule alone, while "123" passes.
  if (other == 0) return Localized(kNameRule) + "，" + Localized(kIdRule);
  return other == std::string_view::npos ? "" : Localized(kIdRule);
}

void GangCreateViewMediator::Select(const GangSimpleVO& guild) {
  GangJoinProxy::Instance().SelectGangAndRequestDetail(guild.id);
  // The refresh lets the rows follow the new selection, so it comes after the proxy has been told
  // of it.
  view->join_scroll->RefreshDataProvider();
  // A guild marked isSearch shows its details at once. For others the detail notification set up
  // in the constructor calls ShowDetails.
  if (guild.isSearch) ShowDetails();
}

void GangCreateViewMediator::ShowDetails() {
  view->ShowDetails(GangJoinProxy::Instance().SelectedGang());
  ShowJoinButtons();
}

void GangCreateViewMediator::ShowJoinButtons() {
  const auto guild = GangJoinProxy::Instance().SelectedGang();
  // Both buttons need a selected guild and a player without one. The test also guards the use of
  // guild below.
  const bool mayJoin = guild && MyRole().guildId <= 0;
  for (const auto& button : {view->btn_join, view->btn_joinAll}) ShowPart(button, mayJoin);
  if (mayJoin) view->ShowJoinState(guild->inApply, GangJoinProxy::Instance().IsCanApplyAll());
}

void GangCreateViewMediator::ChatWithLeader() {
  const auto guild = GangJoinProxy::Instance().SelectedGang();
  if (!guild || guild->leaderId == 0) return;
  // The guild is fetched before Close, which resets the proxy's guilds, and its leaderId is read
  // afterwards from the local pointer.
  Close();
  SendNotification(NotificationConstant::SOCIAL_CONNECTIONS_OPEN,
                   New<FocusParameter>(FocusParameter{.m_tab = 0, .m_roleId = guild->leaderId}));
}

void GangCreateViewMediator::Apply() {
  if (!GangJoinProxy::Instance().SelectedGang()) return Tip(22500505);
  GangJoinProxy::Instance().ApplyGang(false);
}

// Entry 0 of the guild parameter is the level needed for founding and entry 1 the price in
// SILVERINGOT.
int GangCreateViewMediator::createNeedLevel() { return ParamInt(SystemParamType::Guild_System_Param, 0); }

int GangCreateViewMediator::createNeedGold() { return ParamInt(SystemParamType::Guild_System_Param, 1); }

void GangCreateViewMediator::ShowCost() {
  const std::string cost = std::to_string(createNeedGold());
  // Having exactly the price is enough. The price turns red only when the player has less.
  const bool enough = ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT) >= createNeedGold();
  ItemIcon(view->img_cost, ResourcePointType::SILVERINGOT);
  view->txt_cost->SetText(enough ? cost : ColorUtil::ColorText(ColorUtil::COLOR_UI_RED, cost));
}

void GangCreateViewMediator::Found() {
  constexpr int kShortestName = 3, kLongestName = 7;
  const std::string &name = view->input_name->GetText(), &declaration = view->input_declaration->GetText();
  // The checks run in order and the first failure gives its tip and ends the attempt, with both
  // fields left as typed.
  if (MyRole().level < createNeedLevel()) return Tip(22500498, createNeedLevel());
  if (MaskWord::Instance().BlMaskWords(name)) return Tip(22500499);
  if (MaskWord::Instance().BlMaskWords(declaration)) return Tip(22500500);
  // This comes before the ASCII test, so a name of spaces is reported as blank and not as having
  // forbidden characters.
  if (text::IsBlank(name)) return Tip(22500501);
  if (HasAscii(name)) return Tip(22500502);
  // The length is counted in UTF-16 units, not bytes, so three common Chinese characters count 3
  // although they take nine bytes in UTF-8.
  if (u16::Length(name) < kShortestName || u16::Length(name) > kLongestName) return Tip(22500503);
  if (text::IsBlank(declaration)) return Tip(22500504);
  // Payment is checked last, so its prompt appears only for a name and declaration that passed
  // everything else. A false result means nothing is sent.
  if (!PayOrPrompt(ResourcePointType::SILVERINGOT, createNeedGold(), {}, {.withJadePrompt = [] { Tip(22500212); }}))
    return;
  GangMessageProxy::SendC2SCreateGuild(name, declaration);
}

bool GangCreateViewMediator::HasAscii(std::string_view text) {
  // The byte must be unsigned. As a signed char, the bytes of a Chinese character would be
  // negative and would pass as ASCII.
  return std::ranges::any_of(text, [](unsigned char byte) { return byte < 128; });
}

}  // namespace G
