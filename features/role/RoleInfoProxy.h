#pragma once

#include "features/role/BufferVO.h"
#include "features/role/RoleBaseInfoVO.h"
#include "framework/ModelProxy.h"

namespace G {

class ExtendImage;

// The player's own role: its record, its attributes and the buffs on its hero. And what a level is called.
class RoleInfoProxy : public ModelProxy {
 public:
  using Buffs = List<Ptr<BufferVO>>;

  static constexpr char NAME[] = "RoleInfoProxy";
  static constexpr int DISPLAY_MAX_RANK = 10, DISPLAY_MAX_LEVEL = 80;  // of all levels above the table's top

  RoleInfoProxy() : ModelProxy(NAME) {}
  static Ref<RoleInfoProxy> Instance();
  void Reset() override;

  Ptr<RoleBaseInfoVO> roleBaseInfo = New<RoleBaseInfoVO>();  // never none
  int CurrentUseHpItemID = 0;                                // the potion that the skill bar offers
  bool waslockSkill = false;                                 // as the skill bar last saw it

  void setTitle(int titleId) { roleBaseInfo->title = titleId; }
  int getMyUID();  // the hero's id in the scene, or the last one known
  // Once for each role on this device: all of its clan's skills are released in auto-battle.
  void SaveSkillReleaseSettings() const;

  // Attributes, by `RoleAttributeType`. Percentages are kept in hundredths.
  void SetAttriValue(int id, int value) { attributes_[id] = value; }
  int GetAttriValueInt(int id) const;
  std::string GetAttriValueString(int id) const;
  static bool IsFloatAttribute(int id);

  // A level is shown as a rank and a level within it. A level without a row has 0 of both, and no experience.
  static int MaxLevel();
  static std::int64_t getExpByLevel(int lv);
  static std::int64_t calExpChangeByLvl(int lastLv, int newLv, std::int64_t lastExp, std::int64_t curExp);
  static int GetRankByLv(int lv);
  static int GetRankLevelByLv(int lv);
  static std::string GetRankNameByLv(int lv) { return GetRankNameByRank(GetRankByLv(lv)); }
  static std::string GetRankNameByRank(int rank);
  static std::string GetRankLevelStrByLv(int lv);   // in full
  static std::string GetRankLevelStrByLv2(int lv);  // name and number alone
  static std::string GetRankLevelStrByLv3(int lv);  // in two lines
  int rank() const { return GetRankByLv(roleBaseInfo->level); }
  int rankLevel() const { return GetRankLevelByLv(roleBaseInfo->level); }
  std::string rankName() const { return GetRankNameByLv(roleBaseInfo->level); }
  std::string levelStr() const { return GetRankLevelStrByLv(roleBaseInfo->level); }
  // The small and the large badge of a rank; below rank 1 the image is switched off.
  static void SetSpriteS(int rank, const Ref<ExtendImage>& image, bool nativeSize);
  static void SetSpriteL(int rank, const Ref<ExtendImage>& image, bool nativeSize);

  // Buffs, in order of arrival; none before the first. "BUFF_LIST_UPDATE" carries this list.
  const Buffs& getBuffs() const { return listBuffs; }
  void updateBuffFromServer(int targetId, int uid, int buffID, int overlayCount, int param, std::int64_t leftTime,
                            int skillLv);
  void addBuff(const BufferVO& buffer);
  void delBuff(int buffId);
  void addWorldBuff(int addRate);  // the bonus on experience below the server's level
  void delWorldBuff();
  void removeExpireBuff();
  void clearAllBuff();  // but for the world's bonus
  void reSetBuff();
  static void requestWorldBuffState();
  static void buffInquire(int targetId);
  void inquireMyBuff();
  static Buffs getBuffInCD(const Buffs& list);
  static Buffs removeNoneIconBuff(const Buffs& list);
  static bool isLockSkillBuff(int buffId);
  bool isRoleInLockSKill() const;

 private:
  static constexpr int kWorldBuffParam = 234;
  static constexpr int kJumpTrailBuff = 4000023;

  static void ShowBadge(int rank, ExtendImage& image, std::string_view atlas, std::string_view prefix, bool nativeSize);
  static void startBuffCD(const BufferVO& vo);
  static bool IsCountingDown(const Ptr<BufferVO>& buff);
  static void ShowJumpTrail(int buffId, bool show);
  static Buffs BuffsWhere(const Buffs& list, bool (*test)(const Ptr<BufferVO>&));
  std::vector<Ptr<BufferVO>>& ListedBuffs();
  bool RefreshBuff(const BufferVO& buffer);
  void AppendBuff(const BufferVO& buffer);
  void AnnounceBuffs() const;

  static inline std::optional<int> maxLevel_;
  std::unordered_map<int, int> attributes_;
  Buffs listBuffs;
  std::unordered_map<int, int> dicMyBuff;  // the buff behind each of the server's instances
  int MyUID = 0;
};

// The record of the player's role. A logout replaces it: keep values, not the reference.
inline RoleBaseInfoVO& MyRole() { return *RoleInfoProxy::Instance()->roleBaseInfo; }

}  // namespace G
