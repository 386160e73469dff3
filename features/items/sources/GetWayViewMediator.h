#pragma once

#include "features/items/sources/GetWayView.h"
#include "ui/Window.h"

namespace G {

struct ApperanceFragmentVO;
struct GetwayOpenPo;

// Tells where an item comes from, beside its tip, and leads there. For a quick buy it may lead there at once.
class GetWayViewMediator : public WindowMediator<GetWayView> {
 public:
  static constexpr char NAME[] = "GetWayViewMediator";

  static Ref<GetWayViewMediator> Instance();
  GetWayViewMediator();

  bool isHide() const { return !view || !view.Node()->ActiveInScene(); }
  void Show(int itemId, int buyNum, bool isQuickBuy, bool isForceQuickBuy);
  void Hide();
  static void GoToTorvinDao();  // to the guide of the companions' island

 private:
  void OnShow(const List<int>& wanted, const Str& type);
  void ShowFragment(const Ptr<ApperanceFragmentVO>& vo);
  void OnNpcDialog(bool open);
  void OnCloseOnClick();
  void Closed() override;

  // Empty when nothing is to open.
  static std::vector<int> GetGetWayData(Row<NewItemPo> po);
  static Row<GetwayOpenPo> DirectSource(const std::vector<int>& getWays);
  static void Jump(const GetwayOpenPo& source, const std::vector<int>& args);
  bool Open(Row<NewItemPo> po, const std::vector<int>& getWays, int buyNum, CanvasLayerOption layer);
  void SetGetWay(Row<NewItemPo> po, const std::vector<int>& getWays, int buyNum);

  bool state = false;  // the window is the one that scrolls
};

}  // namespace G
