/*
 * Wraps one row of the VIP table. The constructor splits the row's privilege text into entries
 * once, and the `GetKey` lookups and grant tests work on those. Gifts and descriptions are instead
 * read from the row at each call. A grant test first finds the entry, then checks through `KindOf`
 * that the privilege is of the kind it handles, because the same parameter means different things
 * for different kinds.
 */
#include "features/recharge/VipSVO.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/VipPo.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

VipSVO::VipSVO(Row<VipPo> po) : PO(po) { CreateFuns(); }

VipSVO::VipSVO(int lv) : VipSVO(RowOf(lv)) {}

Row<VipPo> VipSVO::RowOf(int lv) {
  const auto row = FirstWhere(All<VipPo>(), [lv](Row<VipPo> po) { return po->level == lv; });
  if (!row) throw Fault(Fault::Kind::Range, "config error");
  return row;
}

void VipSVO::CreateFuns() {
  text::EachPiece(PO->function.Text(), ',', [this](std::string_view entry) {
    if (entry.empty()) return;
    const auto fields = text::Ints(entry, '|');
    // At least two numbers are needed, the privilege and its `param0`. The entry "1|1" gives
    // `OneKeyStrength` with `param0` 1 and `param1` 0.
    funs.push_back({static_cast<Function>(fields.at(0)), fields.at(1), At1(fields, 3, 0)});
  });
}

int VipSVO::GetLv() const { return PO->level; }

std::optional<VipSVO::VipFun> VipSVO::GetKey(Function key) const {
  for (const VipFun& entry : funs) {
    if (entry.func == key) return entry;
  }
  return {};
}

std::optional<VipSVO::VipFun> VipSVO::GetKey(Function key, int itemId) const {
  for (const VipFun& entry : funs) {
    // For entries about an item `param0` holds the item's id, not an amount, so one privilege can
    // appear once for each item.
    if (entry.func == key && entry.param0 == itemId) return entry;
  }
  return {};
}

VipSVO::Kind VipSVO::KindOf(Function fun) {
  using enum Function;
  switch (fun) {
    case OneKeyStrength:
    case GemQuick:
    case AutoAddMatFun:
    case TorvinOnekey:
    case AutoAddRonglian:
    case WorldChannelChat:
    case CreateGang:
      return Kind::Switch;
    case OneYuanTicket:
    case SixYuanTicket:
    case TwelveYuanTicket:
      return Kind::Ticket;
    case RoleJinjieMaxCount:
    case BagMaxCount:
    case ShenBingDao:
    case BiLuoDao:
    case ZiYanDao:
      return Kind::Counted;
    case MallBuyMaxCount:
      return Kind::Item;
    default:
      // No grant test accepts this kind, so such privileges are read through `GetKey` instead. A
      // new privilege lands here until it is listed above, and `VipDetect` refuses it until then.
      return Kind::Value;
  }
}

bool VipSVO::GetOpenFunState(Function fun) const {
  const auto entry = GetKey(fun);
  // Only exactly 1 switches it on; a ticket, below, accepts any number above 0.
  return entry && KindOf(fun) == Kind::Switch && entry->param0 == 1;
}

bool VipSVO::GetOpenFunState2(Function fun) const {
  const auto entry = GetKey(fun);
  return entry && KindOf(fun) == Kind::Ticket && entry->param0 > 0;
}

bool VipSVO::GetOpenFunState(Function fun, int& addNum) const {
  const auto entry = GetKey(fun);
  const bool granted = entry && KindOf(fun) == Kind::Counted;
  // Written on refusal too, so the caller's old number never survives. An entry with 0 still
  // counts as granted.
  addNum = granted ? entry->param0 : 0;
  return granted;
}

bool VipSVO::GetOpenFunState(Function fun, int itemId, int& addNum) const {
  const auto entry = GetKey(fun, itemId);
  const bool granted = entry && KindOf(fun) == Kind::Item;
  addNum = granted ? entry->param1 : 0;
  return granted;
}

std::vector<Reward> VipSVO::ParsePackages() const {
  auto items = ReadEntries<Reward>(PO->present);
  for (const auto& [school, item, count] : Entries(PO->careerCondition, 3)) {
    // Entries come in threes: school, item, count. The first match for the player's school is
    // added after the common items, and later ones are ignored.
    if (school != MyRole().clan) continue;
    items.push_back({item, count});
    break;
  }
  return items;
}

std::vector<Reward> VipSVO::ParsePackagesEveryDay() const { return ReadEntries<Reward>(PO->dailyPackageDrop); }

std::vector<Reward> VipSVO::ParseLvFree() const { return ReadEntries<Reward>(PO->levFreePackage); }

std::vector<std::string> VipSVO::GetFunDescriptionList() const {
  std::string lines(PO->description().Text());
  if (lines.empty()) return {};
  // Round brackets in the table stand for the angle brackets of rich text tags. Each one is
  // turned, so a description cannot show a plain round bracket.
  std::ranges::replace(lines, '(', '<');
  std::ranges::replace(lines, ')', '>');
  return StringUtil::Split(lines, '\n');
}

}  // namespace G
