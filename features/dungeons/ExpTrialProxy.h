#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/Cell.h"

namespace msg {
struct S2CExpShilianCurInfo;
}

namespace G {

struct ExpChallengePo;

// The player's floor of the experience trial and the run on it, as the server last told them.
class ExpTrialProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kFetch = 0, kResetFloor = 2, kInspire = 3, kRunEnded = 5;  // values of `clientReceiveStatus`
  static constexpr int kAnswered = 1;  // the body of "OPEN_EXPTRIAL_VIEW" once the record is fresh
  static constexpr int kStars = 5;

  // What one star of a floor takes and pays.
  struct Star {
    int power = 0, kills = 0, exp = 0;
    Cell items;
  };

  static ExpTrialProxy& Instance() { return Module<ExpTrialProxy>(); }
  void Init() override;
  void Reset() override { expShilianCurInfo = {}, curFloor = 0; }

  Ptr<msg::S2CExpShilianCurInfo> expShilianCurInfo;  // none before the first answer

  static void SendExpShilianCurInfo(int status);
  static std::array<Star, kStars> StarsOf(const ExpChallengePo& floor);

  int CurFloor() const { return curFloor; }
  Row<ExpChallengePo> Floor() const;
  Row<ExpChallengePo> NextFloor() const;  // none on the top floor
  bool HasAllStars() const;
  // A star is left to win, here or on a next floor that the player's level allows.
  bool CanAdvance() const;
  bool RedPoint() const;

 private:
  void ExpShilianCurInfo(const Ptr<msg::S2CExpShilianCurInfo>& info);

  int curFloor = 0;
};

}  // namespace G
