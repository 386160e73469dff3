#pragma once

#include "framework/EmberFacade.h"

namespace G {

struct GenreSkillsVO;
struct LifeSkillsVO;
struct NewSkillPo;
struct SkillSeatPo;
struct TrainVO;

// A seat of the older skill bar.
struct SkillSlotVo {
  static constexpr int kLast = 6;

  int id = 0;
  int lv = 0;  // 0 while it is closed
  int skillId = 0;

  bool HasLevel() const { return id != kLast; }  // one that counts
};

// Which skill stands behind a button of the skill bar, what it is said to do and how long it cools down. Also the
// seats of the older bar, and the school, life and training skills.
class SkillProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "SkillProxy";
  // A button is named by its behaviour: one of these, or its slot's position less one.
  static constexpr int kDodgeBehavior = 11, kRageBehavior = 12;
  static constexpr int kSeats = SkillSlotVo::kLast;

  SkillProxy();
  static Ref<SkillProxy> Instance() { return EmberFacade::Proxy<SkillProxy>(); }
  void Reset() override {}  // the server replaces what it holds

  std::vector<SkillSlotVo> listSkills;
  const Ptr<GenreSkillsVO> genreSkillsVO;
  const Ptr<LifeSkillsVO> lifeSkillsVO;
  const Ptr<TrainVO> trainSkillsVO;

  // Red tips of the seats and of the school skills, for whoever finds out about them.
  bool slotUpgradeRedTipVisible = false, genreUpgradeRedTipVisible = false, genreBreakRedTipVisible = false;
  std::vector<int> redTipGenreList, redTipGenreSkillList, redTipGenreSkillBreakList;
  std::function<void(bool)> onSlotUpgradeRedTipVisibleChanged, onGenreSkillRedTipVisibleChanged;

  // The skill bar. All give 0 for none.
  static int GetSkillIDByBehaviour(int behavior);
  static int GetBehaviorBySkill(int skill);
  static int getSkillSeatByBehaviorType(int behavior) { return behavior >= 0 && behavior < kSeats ? behavior + 1 : 0; }
  static int getBehaviorBySeat(int seat) { return seat >= 1 && seat <= kSeats ? seat - 1 : 0; }
  static int getDodgeSkillId(int career) { return FirstSkill(SkillType::Dodge, career); }
  static int getRageSkillId(int career) { return FirstSkill(SkillType::Rage, career); }
  static bool IsRageSkill(Row<NewSkillPo> skill) { return IsOfType(skill, SkillType::Rage); }
  static Row<SkillSeatPo> GetSkillSeat(int career, int seat);
  static bool CheckSkillIgnoreAbnormalState(int skillId);

  // Cooldowns, which run in `GameCDMgr` under the skill's id.
  static int getSkillCD(int id);                   // in whole seconds
  static void changeSKillCD(int skillID, int cd);  // in milliseconds, for the rest of the run
  // Starts it, in seconds. "MAINUI_UPDATE_SKILL_CD" carries behaviour and skill as a `Ptr<IdValueVO<int, int>>`.
  static void updateSkillCD(int skillID, int cd);
  bool isSkillInCD() const;  // of any seat

  // Descriptions. A heal's share of the healing strength grows with the level; the bar's texts keep a whole one fixed.
  enum class HealShare { Grows, FixedIfWhole };
  static std::string Describe(Row<NewSkillPo> skill, int level, HealShare healing);
  std::string createSkillDes(int skillID) const;    // at its seat's level, or the role's
  std::optional<int> SeatLevel(int skillID) const;  // none without a seat

  // Seats.
  std::optional<SkillSlotVo> GetSeatData(int seat) const;
  void AddSeatData(const SkillSlotVo& data);  // only in place of a known seat
  int GetSkillSlotIdBySkillId(int skillId) const;
  int AllSlotsLvTotal() const;
  bool IsSlotCanUpgrade() const;
  static bool CanPayLevelUp(int level);  // of a seat or a slot, which never passes the role
  std::vector<int> GetAutoReleaseEquipedSkills() const;
  static void InsertSkill(int slotId, int skillId);
  static void UpgradeSelectedSlot(int slotId);
  static void UpgradeAllSlots();

  // School skills.
  static int getSkillGenreByCareer(int career, bool isGenre1);
  int GetSkillIdByBreakThrough(int skillId) const;
  enum class GenreSkillStep : std::uint8_t { LevelUp = 1, Reset = 2 };
  static void GenreSkillUpdateOrReset(int genreSkillId, GenreSkillStep type);
  static void GenrePointExchange(int exchagePointNum);
  static void SwitchGenre(int genreId);

  // Life skills.
  enum class LifeSkillMethod : std::uint8_t { Energy = 1, Item = 2 };
  static void LifeSkillExp(int lifeSkillType, LifeSkillMethod addExpMethod, std::uint8_t times);
  static void LifeSkillNew(std::uint8_t lifeSkillType);
  static void LifeSkillUse(int lifeSkillType);
  static void LifeSkillAward();

  // The limits of training.
  void LoadAllPoint();
  void LoadTrainLimit();
  void UpdateGrade();

 private:
  enum class SkillType { Breakthrough = 2, Dodge = 3, Rage = 4 };

  static bool IsOfType(Row<NewSkillPo> skill, SkillType type);
  static int FirstSkill(SkillType type, int career);
  static int SkillIn(int position);
  static std::optional<std::string> DescribedValue(const std::vector<std::string>& fields, int level,
                                                   HealShare healing);
};

}  // namespace G
