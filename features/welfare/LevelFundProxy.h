#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/Cell.h"

namespace G {

struct LevelFundVO {
  enum class State { NotBought, NotReached, Ready, Taken };

  int id = 0, level = 0;
  Cell strRewards, icon;
  int playerLv = 0;
  bool isActive = false, isTaked = false;

  bool isConditionMeet() const { return playerLv >= level; }
  State getState() const;
  int getPriority() const;  // the highest is listed first
};

// Bought once, it pays a reward at each of its levels.
class LevelFundProxy : public GameProxy, public IDataModel {
 public:
  static LevelFundProxy& Instance() { return Module<LevelFundProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override;

  std::vector<Ptr<LevelFundVO>> listFunds;  // empty until the server has told its state
  bool levelFundActive = false;

  Ptr<LevelFundVO> getLevelFundVO(int id) const;
  bool isFundRewardCanTake();
  bool IsRedPoint();
  bool isAllFunTaked() const;
  void updateFundLevel();

  static void requestFundInfo();
  void requestBuyFund() const;
  void requestTakeFund(int id);
  void responseFundInfos(bool active, const std::vector<int>& listTaked);
  void responseTakeFund(int id);

 private:
  void MarkTaken(int id);
};

}  // namespace G
