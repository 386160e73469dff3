#pragma once

#include "features/recharge/VipSVO.h"
#include "framework/EmberFacade.h"

namespace G {

// The player's VIP level, and the one place to ask what it grants. While no level is known, it grants nothing.
class VipProxy : public ModelProxy {
 public:
  using Function = VipSVO::Function;

  // What the VIP window shows off.
  struct Display {
    int level = 0;
    std::string resource;  // "0|sprite", or a model as `ShowModelView` takes it
    Str name;
  };

  static Ref<VipProxy> Instance() { return EmberFacade::Proxy<VipProxy>(); }
  VipProxy() : ModelProxy("VipProxy") {}
  void Reset() override;

  std::vector<Ptr<VipSVO>> m_VipConfigs;  // from level 0 up
  Ptr<VipSVO> m_CurrentVip;               // none before the game is ready; no entry of the list, so never bought
  int LvExp = 0;

  int Level() const { return m_CurrentVip ? m_CurrentVip->GetLv() : 0; }
  bool HasReached(int lv) const { return m_CurrentVip && Level() >= lv; }
  Ptr<VipSVO> FindVipSvoByLevel(int lv) const;
  // Of that level, else of the next higher one that has any, else of the next lower one.
  static std::optional<Display> GetRecentModel(int lv);

  int GetFunctionOpenLv(Function function) const;  // above the top level when none names it
  // The number of the highest level reached that names the privilege.
  int GetCurVipFunctionCount(Function func) const;

  // The largest extra count up to a level, or of extra purchases of an item.
  int FindVipSvoFromHead2Lv(Function fun, int lv, int itemID = 0) const;

  // The lowest level that names the privilege decides. `alert`: a refusal names each higher level that grants it.
  bool VipDetect(Function fun, bool alert) const;   // a switch
  bool VipDetect2(Function fun, bool alert) const;  // a ticket
  // An extra count, and extra purchases of an item: the largest of the levels reached.
  bool VipDetect(Function fun, int& addNum, bool alert) const;
  bool VipDetect(Function fun, int itemId, int& itemOutAddNum, bool alert) const;

  void RequestInfo();
  void RequestBuy(int lv) const;
  void OnResponseVipInfo(int lv, int exp);
  void OnResponseVipInfo(int exp);
  void OnResponseVipBuyState(const std::vector<int>& levels, bool isClear);

 private:
  static constexpr int kNeedsLevelText = 22500661;

  void CreateConfigs();
  void UpdateCurrentVip(int lv, int expvalue);
  Ptr<VipSVO> FindVipSvoFromHead(Function fun, int itemId = 0) const;
  bool Detect(const Ptr<VipSVO>& lowest, bool alert, const std::function<bool(const VipSVO&)>& grants) const;
  static std::optional<int> CountOf(const VipSVO& vip, Function fun, int itemId);
  bool DetectCount(Function fun, int itemId, int& addNum, bool alert) const;
};

}  // namespace G
