/*
 * Offers the owner of the gain window a Clear, a Show method for each kind of gain and the buttons
 * to be wired. The owner calls Clear and then a single Show method, since none of them switches
 * off the panel of another. Records come in already looked up, and the view keeps only its
 * widgets.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "util/Cell.h"

namespace G {

class ExtendImage;
struct DressPo;
struct GetRewardTips;
struct MeridiansPo;
struct TitelPo;
struct WuXueLevelPo;

// The window that celebrates a gain, with a panel for each kind.
class CommonTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Common/CommonTipsView";
  // Public because the owner attaches the click handlers, which differ from gain to gain.
  Ref<Button> m_CloseView, btnOk, btnAgain;

  void Clear();
  void ShowOPenMeridian(const MeridiansPo& meridian);
  void ShowNewMount(const DressPo& dress, int roleModel);
  void ShowNewTitle(Row<TitelPo> title);
  void ShowXiuweiUp(const WuXueLevelPo& level);
  void ShowReward(const GetRewardTips& tips);

 protected:
  void Fields(Binder& b) override;

 private:
  void BindCultivation(Binder& b);
  void SizeBackground(Vector2 size, float y) const;
  void Flash(const Ref<SceneNode>& panel, float y = 0, CanvasLayerOption effectLayer = CanvasLayerOption::Window) const;
  using Texts = std::vector<Ref<Text>>;
  static void ShowAttributes(Cell column, const Texts& names, const Texts& values);
  void ShowMeditation(int level);

  Ref<SceneNode> m_BG, effectRoot;
  Ref<SceneNode> m_OPenMeridianPanel, m_NewMountPanel, titlePanel, xiuweiPanel, rewardPanel;

  Ref<Text> m_OPenMeridianNameTxt, m_NewMountNameTxt;
  Ref<ExtendImage> m_OPenMeridianIconImg;
  Ref<TextureImage> m_MountModel;

  Ref<Text> topTitle, titleName;
  Ref<ExtendImage> titleIcon;
  std::vector<Ref<Text>> titleAttrNames, titleAttrValues;

  Ref<Text> wuxueName1, wuxueName2, skillLv, txtNeiLi, txtMoney;
  Ref<ExtendImage> xiuweiLvBG, flagIcon, skillIcon;
  std::vector<Ref<Text>> wuxueAttrs, wuxueAttrValues;

  // Parent of the item cells, which ShowReward creates anew each time.
  Ref<SceneNode> rewardList;
  Ref<ExtendImage> imgResourceIcon;
  Ref<Text> txtResourceNum, txtAgain;
};

}  // namespace G
