#pragma once

#include "features/companions/TorvinProxy.h"

namespace G {

struct HeroTrainPo;
struct IdNumberVo;

// Whether a companion can grow now, and what has gone into it. A check that lacks a row of the tables answers no.
class TorvinGrowth {
 public:
  static bool getHeroHaveRedPoint(const TorvinVO& vo);  // an item can raise its level
  static bool getHeroRebirth(const TorvinVO& vo);
  static bool canBreach(const TorvinVO& vo);
  static bool getHeroCanCulture(const TorvinVO& vo);                  // can be fostered or broken through
  static TorvinProxy::Heroes getCanDevourTorvin(const TorvinVO& vo);  // the best first
  static bool getTorvinSkill(int quality);                            // the bag holds such a book
  static int GetTorvinShouDongSkillId(const TorvinVO& vo);            // that the player triggers, or 0
  static bool getSkillCanUse(const TorvinVO& vo, int skillId);
  static bool getSkillisHave(const TorvinVO& vo, int skillId);
  static bool IsLevelFull(const TorvinVO& vo);    // until its next rebirth
  static bool IsDevourFull(const TorvinVO& vo);   // no further level
  static int getTorvinLevel(const TorvinVO& vo);  // since its last rebirth
  static void Feed(TorvinVO& vo, int devoured);   // experience, which may raise its level of devouring

  // What the next steps take. None when there is no further one, or the tables lack it.
  struct Step {
    int itemId, need;
    int common = 0;  // an item that counts as well

    int Held() const;
  };
  struct Rebirth : Step {
    int level;  // that it must have reached
  };
  static std::optional<Rebirth> NextRebirth(const TorvinVO& vo);
  static std::optional<Step> NextBreakthrough(const TorvinVO& vo);
  static List<Ptr<IdNumberVo>> FosterCost(const TorvinVO& vo);

  // Of any companion.
  static bool getHeroRedPoint() { return AnyHero(getHeroHaveRedPoint) || getHeroRebirthRedPoint(); }
  static bool getHeroRebirthRedPoint() { return AnyHero(getHeroRebirth); }
  static bool getHeroCanCultureRedPoint() { return AnyHero(getHeroCanCulture); }
  static bool getCanDevourTorvinRedPoint() { return AnyHero(HasPrey); }
  static bool getTorvinSkillRedPoint() { return getTorvinSkill(kLesserSkill) || getTorvinSkill(kGreaterSkill); }
  static bool AnyoneCanLearn() { return AnyHero(CanLearn); }

  static bool GetTorvinRedPoint();

  // Of the fighting one.
  static bool getFightHeroHaveRedPoint() { return FightingHero(getHeroHaveRedPoint); }
  static bool getFightHeroCanCulture() { return FightingHero(getHeroCanCulture); }
  static bool getFightHeroCanDev();

  // What decomposing gives back.
  static int GetTorvinDecomposeExp(const TorvinVO& vo);
  static int GetTorvinReincarnation(const TorvinVO& vo);
  static int GetTorvinTotalPhago(const TorvinVO& vo);
  static int GetTorvinBreak(const TorvinVO& vo);

 private:
  using Check = bool (*)(const TorvinVO&);
  static constexpr int kLesserSkill = 3, kGreaterSkill = 4;

  static bool AnyHero(Check check);
  static bool FightingHero(Check check);
  static bool HasPrey(const TorvinVO& vo) { return !IsDevourFull(vo) && !getCanDevourTorvin(vo).empty(); }
  static bool CanLearn(const TorvinVO& vo);  // something new from a book in the bag
  static bool IsUntouched(const TorvinVO& vo);
  static bool CanPayFostering(const TorvinVO& vo);
  static std::vector<Row<HeroTrainPo>> OfQuality(const TorvinVO& vo);
  static std::vector<Row<HeroTrainPo>> OfTier(int rebirths);
  static int SumOfFirst(int rows, int HeroTrainPo::*column);
};

// The figures that windows show ahead of the server's. Growth and aptitudes count in thousandths.
struct TorvinFormulas {
  using Rates = std::map<int, float>;  // by attribute

  static int GetPingFen(const TorvinVO& vo);
  static void GetAttributeList(Rates& attDic, Cell attribute);   // of "id|n,id|n"; the first of an id holds
  static int getZZById(int id, const TorvinVO& vo);              // the aptitude that serves an attribute
  static Rates RatesOfPoint(const TorvinVO& vo, int attribute);  // what a point in one of the first five is turned into
  static void GetTwoAttributeDic(std::map<int, int>& attDic, const Rates& conversionDic, const Rates& growUpAttDic,
                                 int baseValue, const TorvinVO& vo);
  static int GetAttribute1Value(int type, const Rates& baseAttDic, const Rates& growUpAttDic, int level, int growth,
                                int zz);
  static int GetAttribute2Value(int att, float conversion, int growth, int zz);
};

}  // namespace G
