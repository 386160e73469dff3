#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct DaoZhuVo;
class ItemCell;

// One card: its price until it is bought, then today's reward or the days left.
struct DaoZhuCard : Component {
  Ref<Button> btnPurcase, btnReceive;
  Ref<Text> txtPrice, txtMoney, txtGold, tip;
  std::vector<Ref<ItemCell>> items;

  void Fields(Binder& b) override;
  void SetContent(const DaoZhuVo& card) const;
  void SetState(const DaoZhuVo& card) const;
  static std::string TimeLeft(const DaoZhuVo& card);
};

struct DaoZhuView : BaseUIView {
  static constexpr char kTemplate[] = "Template/DaoZhu/DaoZhuView";

  Ref<DaoZhuCard> monthCard, quarterCard, foreverCard;
  Ref<Button> btn2Buy, btn3Buy, btn3Receive;  // for two cards at once, and for all three
  Ref<Text> txt2Buy, txt3Buy, txt3Receive;
  Ref<SceneNode> red3Receive, txtInfo, effectRoot;

  void Fields(Binder& b) override;
};

// The welfare window's page of month cards.
class DaoZhuMediator : public WindowMediator<DaoZhuView> {
 public:
  DaoZhuMediator();

 private:
  struct Card {
    Ref<DaoZhuCard> DaoZhuView::*cell;
    int type, key;
  };
  static const Card kCards[3];

  void Show(const Ref<SceneNode>& page);
  void BindButtons();
  void Refresh();
  void ShowOffersForAll();
};

}  // namespace G
