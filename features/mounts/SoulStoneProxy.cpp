/*
 * Keeps the cell levels, the luck and the suit stages of soul stones, and works out stone power,
 * suit state and the red point from them and the config tables. The Send methods only pass
 * requests on; state changes when the replies bound in BindReplies arrive. Those handlers are
 * static, reach the object through Instance, and store new values before they notify, so listeners
 * can read them at once. The suit stages are built from the suit table on first use and then
 * overwritten by what the server sends.
 */
#include "features/mounts/SoulStoneProxy.h"

#include <numeric>

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/CareerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SoulStoneSuitPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "net/CommandManager.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

// Stages run from 0 to 3. The skill and battle power fields of a suit row must have exactly this
// many parts, or they are reported as errors.
constexpr std::size_t kSuitStages = 4;
// Bonus parameters count in ten-thousandths: 500 means 0.05. Being a float, it also keeps the
// divisions from cutting off the fraction.
constexpr float kStoneBonusUnit = 10000;
// Shared by getIncrease and GetSoulStonePower, so that both use the same bonus per cell level.
constexpr int kCellBonusParam = 272;

// Emptying the stages makes StageOf rebuild them from the table, so nothing of the previous suit
// progress stays.
void SoulStoneProxy::Reset() {
  cellLevels_ = {};
  stages_.clear();
}

// Cell ids count from 1, which is why At1 is used here; 0 is the fallback level.
int SoulStoneProxy::LevelOfCell(int cellId) const { return At1(cellLevels_, cellId, 0); }

int SoulStoneProxy::getSoulStoneAllLevel() const { return std::reduce(cellLevels_.begin(), cellLevels_.end()); }

// Counts the rows before the first one that has no upgrade cost. If the third row is the first
// without a cost, the result is 2; if all rows have one, it is the number of rows. The table must
// therefore be in level order.
int SoulStoneProxy::getMaxLeveUp() {
  const auto rows = All<NewLvConfigPo>();
  const auto top = std::ranges::find_if(rows, [](auto row) { return row->soulStoneSeatLvupCost.Empty(); });
  return static_cast<int>(std::ranges::distance(rows.begin(), top));
}

// An unknown suit is logged and gives an empty list, which callers have to check before they take
// the first part.
std::vector<Row<SoulStoneSuitPo>> SoulStoneProxy::getSoulStoneSuitPartsListBySuitId(int suitId) {
  auto parts = Where(All<SoulStoneSuitPo>(), [suitId](auto row) { return row->suitid == suitId; });
  if (parts.empty()) DebugUtil::log(Format("绝学套装id错误={0}", suitId), DebugUtil::ERROR);
  return parts;
}

// Being a set, it holds an affix once even if several worn stones carry it, so the suit count
// below can't count a part twice.
std::set<int> SoulStoneProxy::getSoulStoneSuitAffixDic() {
  std::set<int> affixes;
  for (const auto& stone : ItemProxy::Instance()->getEquip_SoulStoneList()) {
    affixes.insert(stone->soulStoneSuitAffixList.begin(), stone->soulStoneSuitAffixList.end());
  }
  return affixes;
}

// Joins the table's parts of a suit with the affixes now worn. An unknown suit gives a default
// object.
SoulStoneSuitAffixVO SoulStoneProxy::getSoulStoneSuitVOBySuitId(int suitId) {
  auto parts = getSoulStoneSuitPartsListBySuitId(suitId);
  if (parts.empty()) return {};
  // Puts the lowest partsid in front, which supplies the suit's name, icon and text, and lists the
  // affixes in part order.
  std::ranges::stable_sort(parts, {}, [](auto row) { return row->partsid; });
  const auto first = parts.front();
  SoulStoneSuitAffixVO suit{.Id = suitId,
                            .Rank = first->rank,
                            .SuitCount = first->partsNumber,
                            .SuitIcon = std::string(first->icon.Text()),
                            .SuitInfo = first->description().Text(),
                            .SuitName = first->suitname().Text()};
  const auto worn = getSoulStoneSuitAffixDic();
  for (const auto part : parts) {
    suit.SuitAffixList.push_back({part->id, part->FullName(), worn.contains(part->id)});
    // The bool adds 1 for a worn part and 0 otherwise.
    suit.HaveSuitPartCount += worn.contains(part->id);
  }
  // Compared with the rows found in the table, not with partsNumber, so each listed part must be
  // worn.
  suit.UnLockSuit = suit.HaveSuitPartCount == std::ssize(parts);
  return suit;
}

// The skills stand only on the row with partsid 1, split by commas into stages and by bars into
// ids: "11|12,21|22,31,41" at stage 1 gives 21 and 22. The stage must be 0 to 3. No such row, or a
// wrong number of stages, gives no value.
std::optional<std::vector<int>> SoulStoneProxy::getSuitAttrBySuitIdAndState(int suitId, int stage) {
  const auto first = FirstWhere(getSoulStoneSuitPartsListBySuitId(suitId), [](auto row) { return row->partsid == 1; });
  if (!first) return {};
  const auto skills = StringUtil::Split(first->suitPassiveSkillId, ',');
  if (skills.size() == kSuitStages) return text::Ints(skills.at(stage), '|');
  DebugUtil::log(Format("绝学套装表的suitPassiveSkillId字段配置错了,id是{0}", first->id), DebugUtil::ERROR);
  return {};
}

// The role's clan must have a CareerPo row, as it is read without a test; entries that aren't
// numbers are skipped.
std::vector<int> SoulStoneProxy::getAdviseSoulStoneSuid() {
  return text::Ints(Find<CareerPo>(MyRole().clan)->adviseSoulStoenSuit, '|', text::Bad::Skip);
}

// Fills the stages from the table on the first call, with parts in table order, which
// SoulStoneSuitInfo relies on to match the server's entries. Returns null for a suit the table
// lacks. The pointer leads into stages_, so don't keep it across Reset.
SoulStoneSuitStageVO* SoulStoneProxy::StageOf(int suitId) {
  if (stages_.empty()) {
    for (const auto row : All<SoulStoneSuitPo>()) stages_[row->suitid].StageList.push_back({.SuitAffixId = row->id});
  }
  const auto found = stages_.find(suitId);
  return found == stages_.end() ? nullptr : &found->second;
}

// An unknown suit gives 0, just like a suit at its first stage; only the log tells them apart.
int SoulStoneProxy::getSoulStoneSuitStageLvBySuitID(int suitId) {
  if (const auto* suit = StageOf(suitId)) return suit->Stage;
  DebugUtil::log("服务器发过来的数据有问题，绝学套装阶段以及词缀点数的数据", DebugUtil::ERROR);
  return 0;
}

int SoulStoneProxy::getAffixPointById(int affixid) {
  if (const auto row = Find<SoulStoneSuitPo>(affixid)) {
    // StageOf can't give null here, because the suit id comes from a row of the same table that
    // fills the stages. The search goes by id, since the server's data may replace the ids in the
    // list.
    for (const auto [id, point] : StageOf(row->suitid)->StageList) {
      if (id == affixid) return point;
    }
  }
  DebugUtil::log(Format("配置表配置错了，soulStoneSuit表中没有找到这个id={0}", affixid), DebugUtil::ERROR);
  return 0;
}

// Reads the points needed for the next step. With "10|20|30", stage 0 gives 10 and stage 2 gives
// 30; stage 3 has no next step and gives 30 again. The affix must have a row in the suit table.
int SoulStoneProxy::getAffixUpPointById(int affixid) {
  constexpr int kTopStage = kSuitStages - 1;  // shows what the last step took
  const auto row = Find<SoulStoneSuitPo>(affixid);
  const int stage = getSoulStoneSuitStageLvBySuitID(row->suitid), step = stage == kTopStage ? stage - 1 : stage;
  const auto needs = text::Ints(row->levelUpNeed, '|');
  if (step < std::ssize(needs)) return needs.at(step);
  DebugUtil::log(Format("soulStoneSuit表的levelUpNeed字段配置出错了，id是{0}", row->id), DebugUtil::ERROR);
  return 0;
}

bool SoulStoneProxy::HaveSuitAffix(const Ptr<ItemVO>& vo) {
  return std::ranges::any_of(vo->soulStoneSuitAffixList, [](int affix) { return affix > 0; });
}

// Returns only the extra share, such as 0.05, and 0 for plain stones, so the caller has to add 1.
float SoulStoneProxy::ColorBonus(const ItemVO& stone) {
  constexpr int kColorBonusParam = 298;
  return stone.IsColorStone == 1 ? text::Float(Param(kColorBonusParam)) / kStoneBonusUnit : 0;
}

// The factor for the level of the stone's cell: level 3 with a parameter of 200 gives 3 * 200 /
// 10000 + 1 = 1.06. Level 0 gives 1, which changes nothing.
float SoulStoneProxy::getIncrease(const Ptr<ItemVO>& itemvo) {
  return static_cast<float>(Instance()->LevelOfCell(itemvo->subType)) * text::Float(Param(kCellBonusParam)) /
             kStoneBonusUnit +
         1;
}

// Adds up the battle power of the stone's affixes, each at the current stage of its suit. Entries
// of 0 or less hold no affix. A row with the wrong number of stages ends the loop, and what was
// added before it is still returned.
int SoulStoneProxy::SuitPower(const ItemVO& stone) {
  int power = 0;
  for (const int affix : stone.soulStoneSuitAffixList) {
    if (affix <= 0) continue;
    const auto row = Find<SoulStoneSuitPo>(affix);
    const auto byStage = StringUtil::Split(row->battlePower, '|');
    if (byStage.size() != kSuitStages) {
      DebugUtil::log(Format("绝学套装表的Id为{0}的这一行的battlePower字段配置出错了", row->id), DebugUtil::ERROR);
      break;
    }
    // Stages start at 0 but At1 counts from 1, hence the + 1: stage 0 reads the first entry.
    power += text::Int(At1(byStage, getSoulStoneSuitStageLvBySuitID(row->suitid) + 1, "0"));
  }
  return power;
}

// Attributes are weighted, raised by colour and then by cell level, and the suit power is added
// unscaled. Weighted 1000, colour 0.1, cell 1.06 and suit 50 give 1000 * 1.1 * 1.06 + 50 = 1216.
// With isClear both attribute lists come from the clear set, so the two results can be compared. A
// null item has power 0.
int SoulStoneProxy::GetSoulStonePower(const Ptr<ItemVO>& itemVO, bool isClear) {
  if (!itemVO) return 0;
  float weighted = 0;
  for (const auto* attributes : {isClear ? &itemVO->soulStoneClearAttrList : &itemVO->soulStoneAttrList,
                                 isClear ? &itemVO->soulStoneClearHAttrList : &itemVO->soulStoneHAttrList}) {
    for (const auto& attribute : *attributes) {
      // The rate depends on the role's clan, so the same stone can be worth more to one clan than
      // to another.
      weighted +=
          RoleAttributeType::GetRate(attribute.attrKey, MyRole().clan) * static_cast<float>(attribute.attrValue);
    }
  }
  const int level = LevelOfCell(Find<NewItemPo>(itemVO->itemId)->subType);
  const float cell = text::Float(Param(kCellBonusParam)) / kStoneBonusUnit * static_cast<float>(level) + 1;
  return ToInt(static_cast<float>(SuitPower(*itemVO)) + cell * ((ColorBonus(*itemVO) + 1) * weighted));
}

Ptr<ItemVO> SoulStoneProxy::Worn(int cellId) {
  return FirstWhere(ItemProxy::Instance()->getEquip_SoulStoneList(),
                    [cellId](const auto& stone) { return stone->subType == cellId; });
}

// An empty cell counts once the bag has a stone for it and the role is old enough: level 60 for
// cells 1 to 5, 68 for 6 to 10, 70 beyond. Cell 7 at level 67 gives false. A filled cell needs a
// spare of strictly greater power, so an equal one doesn't light the point.
bool SoulStoneProxy::HasBetterInBag(int cellId) {
  const auto spare = ItemProxy::Instance()->getSoulStonList(cellId);
  const auto worn = Worn(cellId);
  if (!worn) return !spare->empty() && MyRole().level >= (cellId <= 5 ? 60 : cellId <= 10 ? 68 : 70);
  const int power = GetSoulStonePower(worn, false);
  return std::ranges::any_of(spare, [&](const auto& stone) { return GetSoulStonePower(stone, false) > power; });
}

void SoulStoneProxy::UpdateRedPoint() {
  haveRedPoint = false;
  // Stops at the first cell that qualifies, as comparing powers for the rest can't change the
  // answer.
  for (int cellId = 1; cellId <= kCells && !haveRedPoint; ++cellId) haveRedPoint = HasBetterInBag(cellId);
  // Sent even if the value is the same as before.
  SendNotification(NotificationConstant::UPDATESOULSTONE_REDPOINT);
}

void SoulStoneProxy::SendUpgradeRequest() { Request(ProtocolIn::CMD_SOULSTONE_GRID_UPLEVEL); }

void SoulStoneProxy::SendEquipSoulStone(int index) { Request(ProtocolIn::CMD_SOULSTONE_EQUIP, index); }

void SoulStoneProxy::SendUnEquipSoulStone(int SoulStoneIndex) {
  Request(ProtocolIn::CMD_SOULSTONE_REMOVE, SoulStoneIndex);
}

void SoulStoneProxy::SendUnlockSoulStonHoleRequest(int chooseItemIndex, int index) {
  Request(ProtocolIn::CMD_SOULSTONE_HOLE_UNLOCK, chooseItemIndex, index);
}

void SoulStoneProxy::SendMeltingRequest(int chooseItemIndex, int MeltingAffixId, int index) {
  Request(ProtocolIn::CMD_SOULSTONE_RECAST, chooseItemIndex, MeltingAffixId, index);
}

// Only the bag index of each item is sent, in the order of the map's keys; the keys themselves
// stay here. Each entry must hold an item.
void SoulStoneProxy::SendMakeSoulStone(int itemId, const std::map<int, Ptr<ItemVO>>& TempSelectItemDic,
                                       int IsUseColorStone) {
  std::vector<int> slots;
  for (const auto& [place, item] : TempSelectItemDic) slots.push_back(item->index);
  Request(ProtocolIn::CMD_SOULSTONE_BUILD, itemId, slots, IsUseColorStone);
}

void SoulStoneProxy::SendDecomposeRequest(int num, const std::vector<int>& itemIndexList) {
  // The count goes ahead of the list and is taken from it, so the two can't disagree.
  Request(ProtocolIn::CMD_SOULSTONE_DECOMPOSE, static_cast<int>(itemIndexList.size()), itemIndexList, num);
}

void SoulStoneProxy::SendClearRequest(int chooseItemIndex) {
  Request(ProtocolIn::CMD_SOULSTONE_ATTR_REMAKE, chooseItemIndex);
}

void SoulStoneProxy::SendClearRequestSave(int chooseItemIndex) {
  Request(ProtocolIn::CMD_SOULSTONE_ATTR_SAVE, chooseItemIndex);
}

void SoulStoneProxy::SendTransferRequest(int chooseItemIndex, int tempItemIndex) {
  // The request has the two indexes in the opposite order to the parameters, so keep the swap.
  Request(ProtocolIn::CMD_SOULSTONE_ATTR_MOVE, tempItemIndex, chooseItemIndex);
}

void SoulStoneProxy::SendAffixAddPointRequest(int suitId, int soulindiaIndex) {
  Request(ProtocolIn::CMD_SOULSTONE_SUIT_UPGRADEE, suitId, soulindiaIndex);
}

// Each affix ends with a line break, the last one too; a stone without affixes gives an empty
// text.
std::string SoulStoneProxy::SuitAffixes(const ItemVO& stone) {
  std::string lines;
  for (const int affix : stone.soulStoneSuitAffixList) {
    if (affix <= 0) continue;
    lines += Find<SoulStoneSuitPo>(affix)->FullName() + "\n";
  }
  return lines;
}

// Replies that are only passed on, bare or with their number.
template <const auto& name>
static void PassOnStoneReply(ByteArray&) {
  NoteSender::SendNotification(name);
}

// The notification is a template argument, so each use becomes a plain function that Bind can
// take, with the payload type checked when compiling.
template <const auto& name>
static void PassOnStoneNumber(ByteArray& bytes) {
  NoteSender::SendNotification(name, bytes.ReadVarint32());
}

// Requests go out under ProtocolIn ids and replies come under ProtocolOut ids, so the names take
// the server's side. Replies that change state here have a handler of their own; the others are
// only passed on.
void SoulStoneProxy::BindReplies() {
  namespace N = NotificationConstant;
  using P = ProtocolOut;
  CommandManager::Bind(P::CMD_SOULSTONE_GRID_INFO, &SoulStoneCellList);
  CommandManager::Bind(P::CMD_SOULSTONE_SUIT_INFO, &SoulStoneSuitInfo);
  CommandManager::Bind(P::CMD_SOULSTONE_GRID_UPLEVEL, &SoulStoneUpgradeSuc);
  CommandManager::Bind(P::CMD_SOULSTONE_EQUIP, &PassOnStoneReply<N::UPDATE_SOULSTONE_SETUP>);
  CommandManager::Bind(P::CMD_SOULSTONE_REMOVE, &PassOnStoneReply<N::UPDATE_SOULSTONE_SETUP>);
  CommandManager::Bind(P::CMD_SOULSTONE_HOLE_UNLOCK, &PassOnStoneNumber<N::SOULSTONE_UNLOCKORMELTING_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_RECAST, &SoulStoneRecast);
  CommandManager::Bind(P::CMD_SOULSTONE_BUILD, &PassOnStoneNumber<N::SOULSTONE_MAKE_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_DECOMPOSE, &PassOnStoneReply<N::SOULSTONE_DECOMPOSE_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_ATTR_REMAKE, &PassOnStoneNumber<N::SOULSTONE_CLEAR_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_ATTR_SAVE, &PassOnStoneNumber<N::SOULSTONE_CLEAR_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_ATTR_MOVE, &PassOnStoneReply<N::SOULSTONE_TRANSFER_SUC>);
  CommandManager::Bind(P::CMD_SOULSTONE_SUIT_UPGRADE, &PassOnStoneNumber<N::SOULSTONE_UPSTAGE_SUC>);
}

void SoulStoneProxy::SoulStoneCellList(ByteArray& bytes) {
  // One byte per cell in cell order, followed by the luck; the reads must keep this order.
  for (int& level : Instance()->cellLevels_) level = bytes.ReadByte();
  Instance()->luckPoint = bytes.ReadVarint32();
  SendNotification(NotificationConstant::UPDATE_SOULSTONE_SETUP);
}

// "affix|points"
static void ReadAffixPoints(StageVO& part, Cell entry) {
  const auto fields = StringUtil::Split(entry, '|');
  // All fields must be numbers before one is used: "12|x" changes nothing, "12|3" sets both, and
  // "12" sets the id, keeps the old points and is logged.
  const bool numbers =
      !fields.empty() && std::ranges::all_of(fields, [](const auto& field) { return text::TryInt(field).has_value(); });
  if (numbers) part.SuitAffixId = text::Int(fields.at(0));
  if (numbers && fields.size() > 1) {
    part.point = text::Int(fields.at(1));
  } else {
    DebugUtil::log("服务器发送过来的词缀Id和点数不是int类型", DebugUtil::ERROR);
  }
}

void SoulStoneProxy::SoulStoneSuitInfo(ByteArray& bytes) {
  for (int left = bytes.ReadShort(); left > 0; --left) {
    // Declarators run from left to right, so the suit id is read before the stage.
    const int suitId = bytes.ReadVarint32(), stage = bytes.ReadVarint32();
    const auto entries = StringUtil::Split(bytes.ReadString(), ',');
    auto* suit = Instance()->StageOf(suitId);
    // Skips an unknown suit only after its text has been read, or the next suit would start at the
    // wrong byte.
    if (!suit) continue;
    suit->Stage = stage;
    // Entries match parts by position; surplus on either side is left alone.
    for (std::size_t i = 0; i < std::min(suit->StageList.size(), entries.size()); ++i) {
      ReadAffixPoints(suit->StageList.at(i), entries.at(i));
    }
  }
  SendNotification(NotificationConstant::UPDATE_SOULSTONE_SETUP);
}

void SoulStoneProxy::SoulStoneUpgradeSuc(ByteArray& bytes) {
  const int cellId = bytes.ReadVarint32();
  // An id outside the cells is dropped without a notification, since it would index past the
  // levels.
  if (cellId < 1 || cellId > kCells) return;
  // The reply names the cell but not its new level, so one step is added here.
  ++At1(Instance()->cellLevels_, cellId);
  SendNotification(NotificationConstant::SOULSTONE_UPGRADE_SUC, cellId);
}

void SoulStoneProxy::SoulStoneRecast(ByteArray& bytes) {
  const int result = bytes.ReadVarint32(), slot = bytes.ReadVarint32(), luck = bytes.ReadVarint32();
  // Luck changes whether or not the recast succeeded, and is stored first so that listeners to
  // either notification see the new value.
  Instance()->luckPoint = luck;
  if (result == 1) {
    SendNotification(NotificationConstant::SOULSTONE_UNLOCKORMELTING_SUC, slot);
  } else {
    Tip(21800234);
  }
  SendNotification(NotificationConstant::SOULSTONE_UPDATE_LUCKPOINT, luck);
}

}  // namespace G
