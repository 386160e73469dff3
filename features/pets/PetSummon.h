#pragma once

#include "util/Names.h"
#include "util/RateGate.h"

namespace G {

enum class PetSummonType { Normal = 0, Advanced = 1 };

// One kind of summon: its price, its free draw and its guarantee.
// While the free draw is counting down, "REFRESH_PET_SUMMON_BTN " comes once a second with the kind.
class PetSummon : public Object {
 public:
  explicit PetSummon(PetSummonType kind) : type(kind) {}
  static std::optional<PetSummonType> KindOnWire(int wireType);  // which counts from 1

  const PetSummonType type;
  int drawItemId = 0, drawItemNumber = 0;  // a currency for the normal kind, an item for the advanced one
  int freeDrawInterval = 0;                // seconds
  int maxFreeCountDay = 0;
  int firstTenDrawId = 0;                        // the item promised for the first draws, or 0
  int highDrawCount = 0, restHighDrawCount = 0;  // draws for each guaranteed pet, and until the next
  int pigStoneId = 0, pigStoneCount = 0;         // the exchange points that each draw awards

  int lastFreeDrawTime() const { return _lastFreeDrawTime; }  // in server seconds
  int restFreeCountDay() const { return _restFreeCountDay; }
  void SetLastFreeDrawTime(int time);
  void SetRestFreeCountDay(int count);

  int restTimeFree() const;                        // seconds until the next free draw
  std::string restTimeFreeStr() const;             // "01:05", from an hour on "01:02:05"
  bool isRedPoint() const { return _isRedPoint; }  // a free draw is ready

  bool IsFreeNow() const { return restTimeFree() < 1 && _restFreeCountDay > 0; }
  int Held() const;                        // of what pays for it
  int Price(int draws) const;              // ten cost as much as nine
  std::string PriceText(int draws) const;  // of an item with how many are held
  void Draw(int draws) const;
  void BuyMissing(int draws) const;

  void updateState();
  void StopTicking();

 private:
  void Update();

  RateGate eachSecond_;
  int _lastFreeDrawTime = 0, _restFreeCountDay = 0;
  bool _isRedPoint = false;
};

}  // namespace G
