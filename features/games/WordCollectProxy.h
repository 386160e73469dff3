#pragma once

#include <map>

#include "framework/GameFacade.h"
#include "util/Cell.h"

namespace msg {
struct S2CWordCollectList;
}

namespace G {

struct Reward;
struct WordCollectPo;

// The event in which sets of word items are exchanged for rewards. Its periods follow from the server's age.
class WordCollectProxy : public GameProxy, public IDataModel {
 public:
  static WordCollectProxy& Instance() { return Module<WordCollectProxy>(); }
  void Init() override;
  void Reset() override;

  static int Period();                                     // 0 when none runs
  static std::vector<Row<WordCollectPo>> GetCollectPos();  // the rows of that period
  static int EndTimer();                                   // seconds left
  static bool IsOpen();

  static std::vector<Cell> CostSlots(const WordCollectPo& po);  // unused ones too
  static std::vector<Reward> GetCostItemInfo(const WordCollectPo& po);
  static bool HasCost(const WordCollectPo& po);
  int Exchanged(const WordCollectPo& po) const;
  bool IsExchange(const WordCollectPo& po) const;
  bool IsExchange() const;  // any row of the period

  static void SendWordCollectBuy(int id, int num);

 private:
  static int Day();
  void GetWordCollectList(const msg::S2CWordCollectList& list);

  std::map<int, int> wordCollectCount;  // exchanges done, by row
};

}  // namespace G
