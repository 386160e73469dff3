#pragma once

#include <map>
#include <set>

#include "features/martial/WuXueVo.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CAddSkillInPosition;
struct S2CAutoUpSkillPositionLv;
struct S2CDownSkillInPosition;
struct S2CMartialPosition;
struct S2CMartialUpLevel;
struct S2CMartialUpStar;
struct S2COpenSkillPositionLv;
struct S2CUpSkillPositionLv;
}  // namespace msg

namespace G {

// The five slots whose outer arts give the skill bar its skills, the growth of all placed arts, and the red points of
// the skill panel.
class RoleWuXueSlotProxy : public GameProxy, public IDataModel {
 public:
  using Slot = Ptr<RoleWuXueSlotVo>;
  enum class ArtPlace { Slot = 1, Meridian = 2 };

  static constexpr int MAX_WAIGONG_WUXUE_SLOT_COUNT = 5, MAX_WAIGONG_TYPE_COUNT = 8;
  static constexpr int MAX_NEIGONG_WUXUE_SLOT_COUNT = 8;  // the meridians
  static constexpr int kFixedSlot = 1;                    // the player can't change its art
  static constexpr bool IsQuickStudy = true;
  static constexpr int QUICK_WUXUE_STUDY_COUNT = 10;  // steps at most
  static constexpr int SkillTab1 = 100201, SkillTab2 = 100202, WuXueStudyRedPoint = 100203,
                       WuXueUnderstandRedPoint = 100204, AngerRedPoint = 100205;

  static RoleWuXueSlotProxy& Instance() { return Module<RoleWuXueSlotProxy>(); }
  void Init() override;
  void Reset() override {}  // every login brings all slots

  OrderedMap<int, Slot> DicWaiGongWuXueSlot;  // by position, from 1; empty until the server has sent them
  int CurSelectIndex = 0;                     // the skill panel's tab

  // Whether a slot, other than the fixed and the named one, holds that art.
  bool GetIsAssembleSameTypeWuxue(int baseId, int Position) const;
  int GetWuXueNumByStar(int starLv) const;                              // placed arts with so many stars or more
  bool HasHeld(std::int64_t uId) const { return held_.contains(uId); }  // since the login

  void SendWaerWuXue(int posId, const Ptr<WuXueVo>& vo);
  static void SendUnloadWuXue(int posId);
  static void SendSlotUp(int slotId);
  static void SendUpgradeAllSlots();
  static void StudyWuXue(ArtPlace type, int pos, int num);
  // It uses up `id1`, copies of the book, and `id2`, books of one star.
  static void UnderstandWuXue(ArtPlace type, int pos, std::vector<std::int64_t> id1, std::vector<std::int64_t> id2);

  static void SetQuickStudyWuXue();

  // What could be done now.
  bool GetTab1SkillSlotRedPoint(const Slot& skillSlotVo) const;   // put an art in, or a better one
  static bool GetTab2SkillSlotRedPoint(const Slot& skillSlotVo);  // level the slot
  static bool GetWaiGongStudyRedPointBySlotVo(const Slot& vo);    // study or understand its art
  bool GetWaiGongWuXueStudyRedPoint() const;
  bool GetWaiGongWuXueUnderstandRedPoint() const;

  // As last worked out.
  const std::map<int, bool>& DicRedPoint() const { return m_dicRedPoint; }
  void SetRedPoint(int pointId, bool show);  // raises for another id than the five
  void RefreshRedPoint();                    // both tabs
  void RefreshSkillTab1RedPoint();
  void RefreshSkillTab2RedPoint();
  // One point for both: an art is either to be studied or to be understood.
  void RefreshWuXueStudyRedPoint() { SetRedPoint(WuXueStudyRedPoint, GetWaiGongWuXueStudyRedPoint()); }

 private:
  bool AnySlot(auto test) const;
  bool AnyChosenArt(auto test) const;
  static void Empty(RoleWuXueSlotVo& slot);
  Slot NamedSlot(int position) const;
  Ptr<WuXueVo> NamedArt(ArtPlace type, int pos) const;
  Ptr<WuXueVo> FindOwnedArt(std::int64_t uId) const;
  static void AnnounceChange();

  void OnSlots(const msg::S2CMartialPosition& all);
  void OnLevelled(const msg::S2CUpSkillPositionLv& levelled);
  void OnAllLevelled(const msg::S2CAutoUpSkillPositionLv& all);
  void OnOpened(const msg::S2COpenSkillPositionLv& opened);
  void OnEquipped(const msg::S2CAddSkillInPosition& equipped);
  void OnUnloaded(const msg::S2CDownSkillInPosition& unloaded);
  void OnStudied(const msg::S2CMartialUpLevel& studied);
  void OnUnderstood(const msg::S2CMartialUpStar& understood);

  Ptr<WuXueVo> willEquippedWuXue;  // it may have left the bag by the time of the reply
  std::set<std::int64_t> held_;    // the books that lie in the slots, or once did
  std::map<int, bool> m_dicRedPoint{{SkillTab1, false},
                                    {SkillTab2, false},
                                    {WuXueStudyRedPoint, false},
                                    {WuXueUnderstandRedPoint, false},
                                    {AngerRedPoint, false}};
};

}  // namespace G
