#pragma once

#include <map>

#include "features/companions/TorvinVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

// The player's hero companions, as the server last sent them, and all that can be asked for them.
class TorvinProxy : public ModelProxy, public IDataUpdater {
 public:
  using Heroes = std::vector<Ptr<TorvinVO>>;
  using HeroId = std::int64_t;
  using Line = std::array<HeroId, 3>;

  static Ref<TorvinProxy> Instance() { return EmberFacade::Proxy<TorvinProxy>(); }
  TorvinProxy();
  void Reset() override;
  void Update() override;  // revives those whose time is up

  Heroes torvinVOList;
  std::map<HeroId, TorvinTalents> torvinVOXiLianDic;  // washed, but not yet saved
  std::vector<TorvinDeadInfo> torvinDeadInfoList;
  Ptr<TorvinVO> curFightingTorvin;
  int torvinAllLevel = 0;

  // By command: whom the last request named, and the points with it. Its reply doesn't say.
  struct Named {
    HeroId hero = 0;
    TorvinVO::Points points{};
    Asked<> open;  // until its reply nobody else can be named
  };
  std::map<int, Named> named;

  Asked<> washing;                      // its result must be seen before it is kept
  Asked<> learning;                     // the next skill could take the place of one that can't be kept yet
  Ptr<TorvinVO> curTorvinVO;            // that a window works on
  Asked<int> keptItem{AnswerSaysNo{}};  // of one that becomes its item again: it stays in the bag
  Asked<> wholeList;                    // which is empty until it comes
  int joining = 0;                      // whose items have been used since the list came

  Ptr<TorvinVO> GetTorvinVO(HeroId id) const;  // or none
  Heroes GetSortTorvinVOListData() const;      // the fighting one, the line-up, the rest
  Heroes GetTorvinBagList() const;             // the same, with empty cells up to six
  const TorvinDeadInfo* GetHeroDeadInfo(HeroId id) const;
  bool IsUseTorvinItem(int more = 0) const;                // there is room for one more, beside so many
  static bool AnythingToDo();                              // what the dots of their window say together
  static bool checkNumAndLevel(const TorvinVO& torvinVo);  // tells why no item can raise its level

  void OnekeyRecoveryPet() const;
  void setPetOffBattle() const;

  void RequestHeroList();
  void RequestHeroAddPointWay(HeroId id, const TorvinVO::Points& dic);
  void RequestHeroResetAddPoint(HeroId id);
  bool RequestHeroConfirmAddPoint(HeroId id, const TorvinVO::Points& dic);  // whether it was sent
  void RequestHeroSkillLearn(HeroId heroId, int sid);
  void RequestHeroSkillLock(HeroId heroId, int sid);
  void RequestHeroSaveXiLian(HeroId id);
  void RequestHeroAddZiZhi(HeroId heroId, int type, int itemId);  // the aptitudes count from 1
  void RequestHeroGetAttribute(HeroId heroId);
  static void RequestHeroXiLian(HeroId id);
  static void RequestViewHeroXiLian(HeroId id);
  static void RequestHeroChangeName(HeroId heroId, const std::string& name);
  static void RequestHeroRecycleItem(HeroId heroId);
  static void RequestHeroUpLvUseItem(HeroId heroId, int itemId);
  static void RequestHeroUpLvOne(HeroId heroId);
  static void RequestHeroUpLvHighest(HeroId heroId);
  static void RequestHeroLineUp(const Line& line);
  static void RequestHeroLock(HeroId heroId);
  static void RequestHeroSetIsFight(HeroId heroId);  // or withdraws it
  static void RequestHeroSetPriority(int check);
  static void requestHeorIsFightInfo();
  static void RequestHeroRelive(HeroId heroId);
  static void RequestHeroGetReliveList();
  static void RequestTorvinRebirth(HeroId heroId);
  static void RequestTorvinFoster(HeroId heroId, int type);
  static void RequestTorvinBreaktrough(HeroId heroId);
  static void RequestTorvinDecompose(HeroId heroId);
  // Nothing is sent for more than 255.
  static void RequestTorvinDevour(HeroId id, const std::vector<HeroId>& devourIdList);
  static void RequestTorvinLearnPassiveSkill(HeroId heroId, int skillId, const std::vector<int>& lockIdList);

 private:
  bool RequestFor(HeroId hero, int command, const auto&... args);
};

}  // namespace G
