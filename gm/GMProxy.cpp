/*
 * Turns an operator's shortcuts and panel actions into chat lines or protocol requests.
 * RunShortcut looks typed text up in two tables, which initCommand has to fill first. Most actions
 * are static and end in sendCommand, which sends on the world channel, while the mail shortcuts go
 * through ChatProxy on the current one. Actions that need items they have just asked for run their
 * second half later through Worker.
 */
#include "gm/GMProxy.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/OpenSystemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "resource/bundles/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"
#include "util/Worker.h"
#include "world/combat/ActBatScriptlet.h"

namespace G {

// The shortcut tables are kept, so initCommand need not run again after a reset.
void GMProxy::Reset() {
  poList.clear();
  isCheatSpeed = isAutoStrengthen = isShowLog = isHundredMessage = false;
}

void GMProxy::initCommand() {
  dicGMCommand.Set("-beibao", unlockBag);
  // The key is matched as a whole, so its 1 is part of the text and is not read as a number.
  dicGMCommand.Set("-setlv 1", levelup);
  dicGMCommand.Set("-niub", powerful);
  dicGMCommand.Set("-kaiqi", openAllSystem);
  dicGMCommand.Set("-caihong", caihong);
  dicGMCommand.Set("-qionghua", qionghua);
  dicGMCommand.Set("-chongzhu", chongzhu);
  dicGMCommand.Set("-jifen", addMoney);
  dicGMCommand.Set("-zuoqi", addMount);
  dicGMCommand.Set("-sst", deathMatch);
  dicGMCommand.Set("-hszd", topOfHuaMountain);
  dicGMCommandParam.Set("-tz", switchTask);
}

GMProxy::Shortcut GMProxy::RunShortcut(const std::string& typed) const {
  // Whole texts come first, so one found here is never searched for the keys that take a number.
  if (const auto* action = dicGMCommand.Find(typed)) {
    (*action)();
    return Shortcut::Ran;
  }
  for (const auto& [key, action] : dicGMCommandParam) {
    // The key may stand anywhere in the text: "-tz 1001" runs switchTask(1001). When no number can
    // be read the search ends at this key, and no later one is tried.
    if (typed.find(key) == typed.npos) continue;
    const auto number = NumberAfter(typed, ' ');
    if (!number) return Shortcut::LacksNumber;
    action(*number);
    return Shortcut::Ran;
  }
  return Shortcut::None;
}

void GMProxy::sendCommand(const std::string& commandStr) {
  // Text with "cframe=" is handled on the device and never sent: "cframe=3" sets m_frame to 3. A
  // number below 1 or an unreadable one changes nothing.
  if (commandStr.find("cframe=") == commandStr.npos) {
    return Request(ProtocolIn::CMD_GM_MSG, ChatType::CHAT_TYPE_CHANNEL_WORLD, std::int64_t{0}, commandStr, 0);
  }
  if (const auto frames = NumberAfter(commandStr, '='); frames && *frames >= 1) ActBatScriptlet::m_frame = *frames;
}

std::optional<int> GMProxy::NumberAfter(std::string_view typed, char separator) {
  const auto first = typed.find(separator);
  const std::string_view rest = first == typed.npos ? "" : typed.substr(first + 1);
  // Reads the piece between the first separator and the next, or the end of the text: in "-task 12
  // 7" with a space that is "12".
  return text::TryInt(rest.substr(0, rest.find(separator)));
}

void GMProxy::levelup10(bool isBreakLimit) {
  constexpr int kOpensByLevel = 1;
  // This command is relative and leaves the cap to the server; the branch below works out an
  // absolute level, so it needs the role's current one.
  if (!isBreakLimit) return sendCommand("-lvUp 10");
  const int highest = RoleInfoProxy::MaxLevel();
  if (MyRole().level == highest) return;
  // At level 95 with a maximum of 100 the target is 100, not 105.
  const int target = std::min(MyRole().level + 10, highest);
  sendCommand(Format("-lv {0}", target));
  for (const auto feature : All<OpenSystemPo>()) {
    // Compared with the target, because the role's own level has not changed yet when the command
    // has just been sent. Features that open by other means are left alone.
    const bool reached = feature->openType == kOpensByLevel && feature->openLv <= target;
    if (reached && !SystemOpenProxy::isSystemOpen(feature->id)) {
      SystemOpenProxy::Instance()->saveSystemOpenState(feature->id);
    }
  }
}

void GMProxy::switchTask(int taskId) { sendCommand(Format("-task {0}", taskId)); }
void GMProxy::addMGZDPoint(int point) { sendCommand(Format("-mgscore {0}", point)); }
void GMProxy::openAllSystem() { SystemOpenProxy::Instance()->openAllSystem(); }

void GMProxy::addItem(int itemId, std::int64_t itemNum, bool isBind) {
  sendCommand(Format("-item {0} {1} {2}", itemId, itemNum, isBind ? 1 : 0));
}

void GMProxy::addMoney() {
  // Covers the twelve ids 100002 to 100013, each as a separate command.
  for (int i = 0; i < kCurrencies; ++i) addItem(kFirstCurrency + i, 100'000'000, false);
}

void GMProxy::powerful() {
  for (const int item : {101002, 101003}) addItem(item, 1, true);
}

void GMProxy::unlockBag() {
  int step = 0, left = 0;
  std::int64_t cost = 0;
  text::EachPiece(Param(SystemParamType::Bag_Open).Need(), '|', [&](std::string_view price) {
    // The first openCount prices belong to steps already opened. With prices 10|20|30 and
    // openCount 1, cost becomes 50 and left becomes 2.
    if (step++ < ItemProxy::Instance()->openCount) return;
    cost += text::Int(price);
    ++left;
  });
  addItem(kFirstCurrency, cost, false);
  // Takes left by value, since it runs after this method has returned. One request goes out for
  // each step still closed.
  const auto unlock = [left] {
    for (int i = 0; i < left; ++i) ItemProxy::SendOpenBagNum();
  };
  Worker::DelayByTime(unlock, kItemsArrive);
}

void GMProxy::abilityLevelup() {
  static constexpr std::array kGear = {120229, 120239};
  for (const int item : kGear) addItem(item, 1, true);
  const auto wearFirst = [] {
    for (const int item : kGear) {
      // Returning from inside the loop wears just the first piece that the bag holds; if neither
      // has arrived, nothing is sent.
      if (const auto owned = ItemProxy::Instance()->GetItemById(item)) return ItemProxy::SendItemEquip(owned->index);
    }
  };
  Worker::DelayByTime(wearFirst, 0.05f);
}

void GMProxy::giveRedPacker() {
  static constexpr int kAmount = 1'000'000, kShares = 100;
  addItem(kFirstCurrency, kAmount, false);
  const auto give = [] { Request(ProtocolIn::CMD_REDPACKET_ADD, kFirstCurrency, kAmount, kShares, "", "阳光普照"); };
  // The currency is asked for first, and the delay gives it time to arrive before the packet
  // spends it.
  Worker::DelayByTime(give, kItemsArrive);
}

void GMProxy::caihong() {
  Mail("-addMail 彩虹 石头 103016|200|0,100036|100|0,100035|200|0,105211|90|0,100032|1000|0,105258|100|0");
}

void GMProxy::qionghua() {
  Mail("-addMail 琼华露 绝学 106004|20000|0,106003|4000|0,102001|8000|0,105325|99|0,105329|99|0,100056|1|0");
}

void GMProxy::chongzhu() {
  Mail("-addMail 玄铁 铸模 111045|9|0,111060|9|0,102002|2000|0,102001|9000|0,102201|300|0,102101|300|0");
}

void GMProxy::addMount() {
  Mail("-addMail 圆圆 羊驼 105283|1|0,105268|1|0,105280|1|0,105271|1|0,105269|1|0,100025|1000000|0");
}

void GMProxy::Mail(std::string command) {
  ChatProxy::Instance()->sendChat(std::move(command), ChatType::CHAT_TYPE_CHANNEL_CURRENT, false, 0, false);
}

void GMProxy::switchScene(int sceneId) { sendCommand(Format("-teleport {0}", sceneId)); }
void GMProxy::addMonster(int monsterId) { sendCommand(Format("-monster {0} 1 1", monsterId)); }

void GMProxy::enterDungeon(int dungeonId) {
  UIManager::CleanAllUIExcept();
  Request(ProtocolIn::CMD_ENTER_RAID, dungeonId);
}

void GMProxy::deathMatch() { Match(YULActivityBattleProxy::RequestArenaBeginMatch); }
void GMProxy::topOfHuaMountain() { Match(YULActivityBattleProxy::RequestMingGuangBeginMatch); }
// A role that is in a team gets a tip, and no match request is sent.
void GMProxy::Match(void (*request)()) { TeamProxy::Instance()->HasMyTeam() ? Tip(22500043) : request(); }

void GMProxy::changeTime(int hour, int minute, int second) {
  // Each part is padded to two digits: 8, 5, 0 gives "-time 08:05:00".
  sendCommand(Format("-time {0:00}:{1:00}:{2:00}", hour, minute, second));
}

void GMProxy::changeDate(int year, int month, int day) {
  if (!isDateAvalible(year, month, day)) return PopTips::ShowPopTips("日期错误");
  // Shares its command with changeTime, but the digits run together: 2018, 3, 5 gives "-time
  // 20180305".
  sendCommand(Format("-time {0}{1:00}{2:00}", year, month, day));
}

// A rough test only: the server has the last word.
bool GMProxy::isDateAvalible(int year, int month, int day) {
  return year > 2016 && !(month % 2 == 0 && day == 31) && !(month == 2 && day >= 29);
}

void GMProxy::changeLogSwitch() {
  // Flipped first, because the tip and the bundle log both follow the new value.
  isShowLog = !isShowLog;
  PopTips::ShowPopTips(isShowLog ? "打开日志开关" : "关闭日志开关");
  isShowLog ? AssetBundleManager::EnableLog() : AssetBundleManager::DisableLog();
}

}  // namespace G
