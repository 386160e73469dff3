#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

struct GemComposePo;
struct GemComposeVO;
struct GemFillVO;
struct GemInfoVO;
struct GemSlotVO;
struct IdNumberVo;

// The gems in the player's equipment, and what the bag offers for their slots. `type` is a position.
class GemProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "GemProxy";
  using Gems = std::vector<Ptr<GemInfoVO>>;
  using Recipes = std::vector<Row<GemComposePo>>;

  static Ref<GemProxy> Instance() { return EmberFacade::Proxy<GemProxy>(); }
  GemProxy();
  void Reset() override;

  // What the gem windows show.
  Ptr<GemFillVO> CurGemFill;
  Gems ListSelectGem;
  Ptr<GemInfoVO> GetSelectGem() const;
  void UpdateCurrentFillVO();

  // What is inlaid.
  const std::vector<Ptr<GemFillVO>>& listFill() const { return _listFill; }
  Ptr<GemFillVO> GetGemFillVO(int type) const;  // none for what is no position
  void SetFillSlot(int type, int slot, int gemId);
  void ClearFillSlot(int type, int slot);
  int allGemLevel() const;
  std::vector<Ptr<GemSlotVO>> getFillInGemByType(int gemType) const;

  static int GetGemType(int type);    // the colour that fits there, or 0
  static Gems GetGemInBag(int type);  // each kind that fits once, the highest level first

  // Composing.
  const Recipes& GetListGemComposePo() const;  // red, blue, yellow, green
  Recipes GetListConditionByType(int gemType) const;
  std::vector<int> GetConditionNum(int gemType) const;  // how many gems each of them takes
  // Plans a gem from all lower levels: adds to `ret` what would be spent, and answers a `GemShortage` with the
  // material that is missing.
  IdNumberVo OldComposeCheck(int composeId, std::vector<IdNumberVo>& ret) const;

  // Red points. All but the last are off while the feature is closed.
  bool CanGemUnLock(int type) const;
  bool CanGemEquip(int type) const;
  bool CanGemLvUp(int type) const;
  bool CanGemSlotLvUp(int type, int slot) const;
  bool HaveGemReplace(int type) const;
  bool HaveGemSlotReplace(int type, int slot) const;
  bool TypeHaveRed(int type) const;
  bool CanGemCompose() const;

  void InlayChosenGem(const GemSlotVO& slot) const;  // in place of what it holds; nothing without a choice
  static void RequestGemFill(int type, int slot, int gemId);
  static void RequestGemUnFill(int type, int slot);
  static void RequestGemCompose(int type, int slot);  // raises the inlaid gem
  static void SendComposeGem(const GemComposeVO& vo);
  static void SendGemUnlock(int type, int slot);
  static void ResponseGemCompose(int result);

 private:
  static bool IsFeatureOpen();
  void ResetSlots();
  bool AnySlot(int type, bool (GemSlotVO::*test)() const) const;
  Ptr<GemInfoVO> InlaidGem(int type, int slot) const;

  std::vector<Ptr<GemFillVO>> _listFill;
  mutable Recipes _listGemComposePo;  // made on first use
};

}  // namespace G
