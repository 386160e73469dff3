#pragma once

#include "engine/scene/Component.h"
#include "util/Cell.h"
#include "util/Names.h"

namespace G {

struct LimitShopPo;

// One gift bag in a list: its price, its limit or the time that its sale has left, and whether it can still be bought.
class GiftView : public Component {
 public:
  Ref<Text> Text_name, Text_purchase, Text_discount, Text_originalPrice, Text_curPrice, Text_peice2, Text_time,
      Text_JinDu, Text_ysq;
  Ref<Image> Gift_icon, Img_jd;
  Ref<Button> Btn_tips, Btn_buy;
  Ref<SceneNode> price1, price2, Obj_jjs, Obj_jindu2;

  // `entry`: "id|bought|unused|left on the server".
  void UpdateUI(Row<LimitShopPo> po, Cell entry);

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;

 private:
  void UpdateBuyData();
  void UpdateRushBuyData(int left);
  void ShowLimit(const std::string& text);
  void UpdateBuyButton(bool isrush, int left);
  int SecondsOfSaleLeft() const;  // 0 outside of it
  void ShowTimeLeft(int seconds);
  Routine CountDownSale();
  void ShopBuy() const;

  Row<LimitShopPo> gift_;
  int CurBuy = 0;
};

}  // namespace G
