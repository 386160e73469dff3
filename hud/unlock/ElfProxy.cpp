/*
 * Answers questions to the help assistant from the configuration tables and supplies the live
 * values that answers mention. Reply looks a question up in a dictionary from key to row, which
 * Init builds before the first search. The topics and questions on offer are filtered by one
 * shared test of the role's level. The class also opens windows by id and sends the form for the
 * game masters, whose acknowledgement ends in RefreshGMView.
 */
#include "hud/unlock/ElfProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ElfPo.h"
#include "config/records/ElfSubTitlePo.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "hud/unlock/WindowJumps.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<ElfProxy> ElfProxy::Instance() { return EmberFacade::Proxy<ElfProxy>(); }

void ElfProxy::OpenUIByID(int id, const std::vector<int>& args) {
  // In the arena the jump is refused with a tip, before the second view is told to close.
  if (SceneController::isArenaScene()) return Tip(22500022);
  SendNotification(NotificationConstant::ELF_ClOSE_SECOND_VIEW);
  const auto window = static_cast<Window_ID>(id);
  // An id that WindowJumps does not take falls through to a tip with the id, or its name, between
  // two localized texts.
  if (WindowJumps::Run(window, args)) return;
  const std::string name = window == Window_ID::SHOUCHONG ? "SHOUCHONG" : std::to_string(id);  // the one name left over
  PopTips::ShowPopTips(KLocalization::GetLocalString(21800386).Text() + name +
                       KLocalization::GetLocalString(21800387).Text());
}

void ElfProxy::JumpToActivity(int activityId) { WindowJumps::ToActivity(activityId); }

std::vector<Row<ElfPo>> ElfProxy::GetListElfPo() {
  std::vector<Row<ElfPo>> topics;
  for (const auto topic : All<ElfPo>()) {
    if (InLevelRange(topic->type)) topics.push_back(topic);
  }
  return topics;
}

bool ElfProxy::BShowElfSubTitlePo(Row<ElfSubTitlePo> po) { return InLevelRange(po->type); }

std::vector<std::string> ElfProxy::GetSubTitleDesList(Row<ElfPo> po) {
  return StringUtil::Split(po->subTitlesDes(), '|');
}

std::vector<std::vector<int>> ElfProxy::GetSutTitleList(Row<ElfPo> po) {
  // The groups run parallel to the headings: "a|b" with "1;2|3" puts questions 1 and 2 under "a"
  // and 3 under "b".
  return StringUtil::SplitIntArray2(po->subTitles, '|', ';');
}

HeadDataElf ElfProxy::Reply(const HeadDataElf& question) {
  Init();
  // The whole text must equal a key; there is no partial match. Otherwise the localized text
  // 21800381 is looked up as the key of a default answer, and if that is absent too the reply has
  // an empty text.
  auto answer = Answer(question.des);
  if (!answer) answer = Answer(KLocalization::GetLocalString(21800381));
  return {.name = KLocalization::GetLocalString(21800380), .icon = "Elf_Head", .des = answer ? answer->des : ""};
}

std::string ElfProxy::GetStringByCMDID(int id) {
  enum : int { kName = 10001, kLevel, kRoleId, kPower, kTotalPower, kDate, kFirstCurrency, kLastCurrency = 10011 };
  const auto& role = MyRole();
  // The enum counts up from 10001, so the currencies are 10007 to 10011, and 10009 asks for the
  // point type two after GAMGCONTRIBUTION. A new id put before kFirstCurrency would shift the
  // start of this range.
  if (id >= kFirstCurrency && id <= kLastCurrency) {
    const int point = ResourcePointType::GAMGCONTRIBUTION + (id - kFirstCurrency);  // both run in the same order
    return std::to_string(ResourcePointProxy::Instance()->getPoint(point));
  }
  switch (id) {
    case kName:
      return role.name();
    case kLevel:
      return KitLite::GetLevelString(role.level, false);
    case kRoleId:
      return std::to_string(role.roleid);
    case kPower:
    case kTotalPower:
      return std::to_string(role.totalPower);
    case kDate:
      return ServerDate();
    default:
      // An unknown id is logged and gives an empty text, so its placeholder disappears from the
      // answer.
      DebugUtil::log(Format("没有找到ID：{0};请策划检查配表，通知相关程序", id), DebugUtil::ERROR);
      return {};
  }
}

void ElfProxy::SendRequest(const Str& title, const Str& desc, const Str& name, const Str& content) {
  Request(ProtocolIn::CMD_FRIENDLY_GM, title, desc, name, content);
}

void ElfProxy::RefreshGMView() {
  SendNotification(NotificationConstant::REFLUSHGMDATA);
  Tip(21800385);
}

// "lowest|highest". A row without both is not shown.
bool ElfProxy::InLevelRange(Cell range) {
  // Both ends count: "10|30" lets levels 10 and 30 through, but not 31.
  const auto bounds = text::Ints(range.Text(), '|', text::Bad::Skip);
  const int level = MyRole().level;
  return bounds.size() >= 2 && bounds.at(0) <= level && level <= bounds.at(1);
}

std::string ElfProxy::ServerDate() {
  const DateTime now(GameApp::getServerTime());
  // Puts a number before its localized unit, without leading zeros: May comes out as 5 and the
  // unit for months.
  const auto part = [](int number, int unit) { return Format("{0}{1}", number, KLocalization::GetLocalString(unit)); };
  return part(now.Year(), 21800382) + part(now.Month(), 21800383) + part(now.Day(), 21800050) +
         part(now.Hour(), 21800384) + part(now.Minute(), 21800051);
}

// On first use: the tables are loaded after the models are made.
void ElfProxy::Init() {
  // An empty dictionary stands for "not built yet"; once filled, it is not built again.
  if (!Dic_Key_ElfSutTitlePo.empty()) return;
  for (const auto answer : All<ElfSubTitlePo>()) {
    // Each key of a row leads to that row. When two rows share a key, try_emplace keeps the one
    // met first.
    for (const auto& key : StringUtil::Split(answer->keys.Text(), '|')) Dic_Key_ElfSutTitlePo.try_emplace(key, answer);
  }
}

Row<ElfSubTitlePo> ElfProxy::Answer(const Str& key) const {
  const auto found = Dic_Key_ElfSutTitlePo.find(key.Text());
  return found == Dic_Key_ElfSutTitlePo.end() ? nullptr : found->second;
}

}  // namespace G
