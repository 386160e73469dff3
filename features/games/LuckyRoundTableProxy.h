#pragma once

#include "framework/EmberFacade.h"

namespace G {

// The lucky wheel, which may be turned once.
class LuckyRoundTableProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "LuckyRoundTableProxy";

  static Ref<LuckyRoundTableProxy> Instance() { return EmberFacade::Proxy<LuckyRoundTableProxy>(); }
  LuckyRoundTableProxy() : ModelProxy(NAME) {}
  void Reset() override;

  int drawSlot = 0;     // of the last draw; 0 also for a rate that has none
  int drawTime = 0;     // draws made
  int exchangeNum = 0;  // 0 until the prize has been exchanged
  bool open = false;

  static int calSlotByRate(int rate);
  bool PrizeWaits() const { return drawTime > 0 && exchangeNum == 0 && drawSlot != 0; }  // for the next recharge

  void requestDraw() const;
  void responseDraw(int slot);
  void responseDrawInfo(int time, int slot);
  void responseExchangeInfo(int exchange) { exchangeNum = exchange; }
};

}  // namespace G
