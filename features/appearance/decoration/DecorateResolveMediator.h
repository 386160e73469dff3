#pragma once

#include "features/appearance/decoration/DecorateWidgets.h"

namespace G {

class ItemCell;
struct DecoPo;

struct DecorateResolveItemView : Component {
  Ref<Button> BtnMyself;
  Ref<G::ItemCell> ItemCell;
  Ref<SceneNode> GobjTrue, GobjFalse;

  void ShowPicked(bool picked);
  void Fields(Binder& b) override;
};

struct DecorateResolveView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Decorate/DecorateResolveView";
  Ref<Button> BtnClose, BtnGoExchange, BtnResolve;
  Ref<engine::ScrollView> ScrollView;
  Ref<DecorateResolveItemView> GobjItem;
  Ref<Text> TxtNum, TxtAddNum;

  Ref<DecorateResolveItemView> Entry(int index) const;
  void Fields(Binder& b) override;
};

// The bag's decorations, a cell for each single one, to be picked and broken down. A panel over the overview.
class DecorateResolveMediator : public DecoratePageMediator<DecorateResolveView> {
 public:
  DecorateResolveMediator();

 private:
  void Show(const Ref<SceneNode>& body);
  void Close();
  void Update();
  void OnItems();
  void ShowCell(int index, int itemId);
  void Pick(int index, int itemId);
  void ShowYield();
  void Resolve();
  void SendPicked();

  static std::vector<int> Units();

  std::vector<int> shown_;             // by cell
  std::map<int, Row<DecoPo>> picked_;  // by cell; none for an item that is no decoration's
};

}  // namespace G
