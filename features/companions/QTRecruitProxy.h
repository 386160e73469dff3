#pragma once

#include <span>

#include "config/helpers/ServerMoment.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"
#include "util/IdNumberVo.h"
#include "util/ListIterator.h"

namespace G {

class ByteArray;
struct HeroPo;
struct TaixuanjingPo;

// A recruitment event with a featured companion and a ranking.
struct LimitRecSVO {
  struct RankMember {
    std::int64_t RoleID = 0;
    std::string Name;
    std::int64_t Score = 0;
  };

  int Has = 0, Start = 0, End = 0, Finish = 0, Open = 0, GameId = 0, HeroId = 0;  // times in server seconds
  std::string HeroDesc;
  int MinRank = 0;
  std::vector<RankMember> Members;
  std::int64_t MyScore = 0;
  int AwardState = 0;

  bool IsRunning() const { return Has == 1 && Open == 1; }
  std::span<const RankMember> Member123() const;
  std::span<const RankMember> MemberOthers() const { return std::span(Members).subspan(Member123().size()); }
  int GetMyRank() const;  // from 0, or -1
  bool IsInRanks() const { return GetMyRank() >= 0; }
  Row<HeroPo> GetHeroPo() const;
  std::vector<int> GetHeroSkills() const;
};

// The recruiting of companions, its event, and the player's scripture.
class QTRecruitProxy : public ModelProxy {
 public:
  enum Kind { kCommon = 1, kSuper = 2 };
  struct Condition {
    bool met;
    std::string text;
  };

  static Ref<QTRecruitProxy> Instance() { return EmberFacade::Proxy<QTRecruitProxy>(); }
  QTRecruitProxy() : ModelProxy("QTRecruitProxy") {}
  void Reset() override;

  int CommonFreeNum = 0, UseCount = 0;
  std::optional<ServerMoment> RecordCommonTime, RecordSuperTime;  // of the next free one
  int m_TxjID = 0, m_TxjGradeLv = 0, m_TxjExp = 0;
  Ptr<LimitRecSVO> LimitRecSvoData;
  std::optional<ServerMoment> LimitTimeRecord, LimitCleanRecord;

  static IdNumberVo GetCfg(Kind type, int count);  // the price of 1 or of 10
  int GetFreeCount(Kind type) const;
  bool HasFreeCount(Kind type) const { return GetFreeCount(type) > 0; }
  const std::optional<ServerMoment>& GetTimeRecord(Kind type) const;
  bool CanQtRecuit(Kind type, int count) const;
  bool IsFree(Kind type) const;  // the next single one
  bool CanAnyQtRecuit() const;
  bool IsOpenLimitRec() const;
  bool AwaitsAward() const;  // the event is over, and its ranking has a prize for the player
  static ListIterator<Row<TaixuanjingPo>> GetTaiXuanIt();  // over the scriptures, in their order
  static Row<TaixuanjingPo> GetTaiXuanPoById(int id);
  Condition GetCondiState(int condi, int condivalue) const;

  void RequestRecuit(Kind type, int count);
  static void RequestTxUp();
  static void RequestPickLimitAward();

  static void OnResponseHeroRecruitInfo(ByteArray& bytes);
  static void OnResponseHeroRecruit(ByteArray& bytes);
  static void OnResponseTxInfo(ByteArray& bytes);
  static void OnResponseTxUp(ByteArray& bytes);
  static void OnResponseOtherTxInfo(ByteArray& bytes);
  static void OnResponseLimitRecInfo(ByteArray& bytes);
  static void OnResponseLimitRecGetAward(ByteArray&);

 private:
  void StoreFreeRecruits(int commonUsed, std::int64_t commonTime, std::int64_t superTime, int count);
  void StoreEvent(const Ptr<LimitRecSVO>& event);

  float recTimeStamp = 0;
};

}  // namespace G
