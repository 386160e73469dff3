#pragma once

#include <map>

#include "features/pets/PetSummon.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CPetInfo;
struct S2CPetRecruit;
}  // namespace msg

namespace G {

struct NewPetPo;

// The two kinds of summons, the server's counts of draws, and what the pools hold.
class PetSummonProxy : public GameProxy, public IDataModel {
 public:
  // A page of the odds window, the best first.
  struct PetSummonInfo {
    std::vector<Row<NewPetPo>> ListNewPetPo;
    std::vector<int> ListItemIds;  // all that is no pet
  };

  static PetSummonProxy& Instance() { return Module<PetSummonProxy>(); }
  void Init() override;
  void Reset() override;

  // Both are built on first use.
  const OrderedMap<PetSummonType, Ptr<PetSummon>>& Summons();
  const std::map<int, PetSummonInfo>& DicSummonInfo();  // page 1 is the normal kind's, 2 the advanced one's

  // The times of the last free draws, the normal kind's free draws of today, the draws toward the guarantee.
  void SetDraws(int normalTime, int normalFreeDraws, int advancedTime, int towardGuarantee);

  int HighSummonNumber = 0;                              // all advanced draws ever made
  int commonEverydayCount = 0, seniorEverydayCount = 0;  // today's draws

 private:
  static Ptr<PetSummon> MakeKind(PetSummonType type, int priceParam, int intervalParam);
  static void AddPrize(PetSummonInfo& page, int showType, int itemId);
  static void Sort(PetSummonInfo& page);
  void CreateSummons();

  void OnInfo(const msg::S2CPetInfo& info);
  void OnRecruited(const msg::S2CPetRecruit& drawn);
  void SetCounts(int advancedEver, int normalToday, int advancedToday);

  OrderedMap<PetSummonType, Ptr<PetSummon>> summons;
  std::map<int, PetSummonInfo> _dicSummonInfo;
};

}  // namespace G
