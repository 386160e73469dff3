#pragma once

#include "features/items/ItemVO.h"
#include "framework/GameFacade.h"
#include "util/Cell.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CNewZhengJingResp;
struct S2CZhengJingSkillActivityResp;
struct S2CZhengJingUseItemResp;
struct ZhengJingInfo;
}  // namespace msg

namespace G {

struct TwelveMeridiansPo;

// The twelve regular meridians, as the server last sent them. Items give them levels, and levels passive skills.
class TwelveMeridiansProxy : public GameProxy, public IDataModel {
 public:
  using Info = msg::ZhengJingInfo;
  static constexpr int kNone = -1;

  struct Skill {
    int id = 0, lv = 0;
    Cell material;  // what activating it costs
  };
  struct Power {
    int power = 0;
    ItemVO::Attributes attributes;
  };

  static TwelveMeridiansProxy& Instance() { return Module<TwelveMeridiansProxy>(); }
  void Init() override;
  void Reset() override;

  int selectMeridian = kNone;  // for the next time that the page is shown

  std::vector<Ptr<Info>> GetLevelUpListMeridians() const;  // all of the table; those not sent at level 0
  Row<TwelveMeridiansPo> getTwelveMeridiansPo(int meridiansId, int meridiansIv) const;
  bool IsMaxLv(int tableId, int level) const { return !getTwelveMeridiansPo(tableId, level + 1); }
  std::vector<int> FeedItems(const Info& info) const;
  int MissingExp(const Info& info) const;  // below the top level

  std::vector<Skill> GetSkills(int zhengJingId) const;
  static bool HasSkill(const Info& info, int skillId);
  std::optional<Skill> GetNextUnlockSkill(const Info& info) const;  // reached, but not activated

  Power GetPower(const Info& info) const;
  Power GetPowerUpgrade(const Info& info) const;  // at the next level
  Power GetPowerGetSkill(const Info& info, int skillId) const;
  Power GetMaxPower(const Info& info) const;  // at the top level, with all skills
  static Power GetPowerAttribute(Cell attribute);
  static int GetPowerSkill(const std::vector<int>& skillIds);

  bool IsTwelveMerdianLvUpOpen() const;
  bool IsTwelveMerdianLvUpRed() const;
  bool IsRedByZhengJingInfo(const Info& info) const;

  static void SendC2SZhengJingUseItemReq(int tableId, int itemId, int itemNum);
  static void C2SZhengJingSkillActivityReq(int m_tableId);

 private:
  using Levels = OrderedMap<int, Row<TwelveMeridiansPo>>;

  const OrderedMap<int, Levels>& Index() const;
  Ptr<Info> Held(int tableId) const;
  Power PowerAt(int tableId, int level, const std::vector<int>& skillIds) const;

  void OnList(const msg::S2CNewZhengJingResp& list);
  void OnSkillActivated(const msg::S2CZhengJingSkillActivityResp& reply);
  void OnFed(const msg::S2CZhengJingUseItemResp& reply);

  std::vector<Ptr<Info>> listMeridians;
  mutable OrderedMap<int, Levels> dictTwelveMeridiansPo;  // built on first use
};

}  // namespace G
