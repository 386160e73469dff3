#pragma once

#include <map>

#include "config/Entries.h"
#include "features/items/ItemVO.h"
#include "framework/GameFacade.h"

namespace msg {
struct RoleWarriorSoul;
struct S2CWarriorSoulList;
}  // namespace msg

namespace G {

struct SoulPo;

enum class SoulActivationState { CanActive, Active, NotActive };

// The body of "RESET_SOUL_INFO".
enum class SoulChange { None, Activated, Experience, Level };

// A passive skill of a soul, or another soul that it waits for, with the level that it asks.
struct SoulLevelGate {
  int id = 0, level = 0;
};

// The player's warrior souls, as the server last sent them.
class SoulProxy : public GameProxy, public IDataModel {
 public:
  using Owned = Ptr<msg::RoleWarriorSoul>;
  static constexpr std::array kExpItems{109002, 109003, 109004};
  static constexpr int kOwn = -1;  // in place of a level: that of the soul

  static SoulProxy& Instance() { return Module<SoulProxy>(); }
  void Init() override;
  void Reset() override;

  int selectSoulId = 1;
  void SelectFirst();

  Owned FindOwned(int soulId) const;
  std::vector<Row<SoulPo>> SoulPos() const;  // all souls by their state, then by id

  SoulActivationState GetActivationState(Row<SoulPo> po) const;
  bool HasReached(SoulLevelGate soul) const;
  bool isLevelUp(Row<SoulPo> po) const;
  bool CanGrow(Row<SoulPo> po) const;  // by activation, a level or a skill
  bool IsRed() const;

  // Skills count from 1. A soul stays at the level of a skill until that is unlocked.
  static std::vector<SoulLevelGate> Skills(Row<SoulPo> po);
  static SoulLevelGate GetSkillId(Row<SoulPo> po, int idx);
  static std::vector<ConsumptionVo> SkillCost(Row<SoulPo> po, int idx);
  int NeedUnlockSkillId(Row<SoulPo> po) const;     // the one that waits, or 0
  bool SoulSkillIsLock(int soulId, int lv) const;  // in spite of its name: it is unlocked
  bool IsCanUnlockSkill(Row<SoulPo> po) const;

  static Cell GetBasicAttributeByQuality(int level, int quality);
  static ItemVO::Attributes Attributes(int level, int quality);
  static int GetSoulPower(int soulId, int lv, int skillLv);
  static int GetSoulPower(const Owned& soul, int lv = kOwn, int skillLv = kOwn);
  int GetSoulTotalPower() const;

  void SendC2SWarriorSoulUp(int itemId, int itemCount) const;
  void SendC2SWarriorSoulOpen() const;
  void SendC2SWarriorSoulSkillOpen(int soulId) const;

 private:
  std::optional<SoulChange> ChangeBy(const msg::RoleWarriorSoul& soul) const;
  void GetWarriorSoulList(const msg::S2CWarriorSoulList& list);

  std::map<int, Owned> dicSoulInfo;
  bool first = true;  // no list has come yet
};

}  // namespace G
