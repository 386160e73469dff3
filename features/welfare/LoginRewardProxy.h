#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/Cell.h"

namespace G {

struct LoginRewardVO {
  enum class State { NotBought, Today, Later, Taken };

  int id = 0, day = 0;
  Cell itemStr;
  std::string des;
  bool active = false, taked = false, isToday = false;
  std::int64_t takeTime = 0;  // milliseconds on the server's clock

  State getState() const;
};

// The treasure bowl: bought once, it pays seven rewards in their order, one a day.
class LoginRewardProxy : public GameProxy, public IDataModel {
 public:
  static LoginRewardProxy& Instance() { return Module<LoginRewardProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override;

  std::vector<Ptr<LoginRewardVO>> listLoginRewards;  // empty until the server has told its state
  bool loginRewardActive = false;
  bool sameDay = false;  // today's has been taken

  Ptr<LoginRewardVO> getLoginRewardVO(int id) const;
  int getLatestLoginReward() const;  // the id of the first one not taken, else 0
  bool isAllLoginRewardTake() const;
  bool isGetCanGet() const;
  bool IsRedPoint() const;
  bool isLoginRewardRedPointShow() const { return isGetCanGet(); }
  static bool isLoginRewardViewed();  // by this role on this device
  static void saveLoginRewawrdViewed();
  void updateLoginReward(int id, bool taked);

  static void requestLoginRewardInfo();
  void requestBuyLoginReward() const;
  void requestTakeLoginReward(int id) const;
  void responseLoginRewardInfo(bool active, bool takenToday, const std::vector<int>& listTaked);
  void responseTakeLoginReward(int id);

 private:
  static std::string ViewedKey();
};

}  // namespace G
