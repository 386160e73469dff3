/*
 * Declares the first page of the role window with its two attribute tips and the panel on the
 * server's level. The tips and the panel are components with their own bindings, which
 * RoleAttributeView holds as parts and fills through its Show methods. The members are public
 * because RoleAttributeMediator writes texts and binds clicks directly. The view itself keeps just
 * the state of the hidden model.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Declared by name alone, since this header holds nothing but Refs and references to them. Code
// that uses their members must include their headers.
class CommonProgressBar;
class ItemIconCell;
class MultiSizeVerticalListRender;
class RoleEquipListView;
class RoleShowModelView;
struct CareerPo;
struct ServerLevelVO;

// What the five base attributes do, and the clan's introduction.
struct RoleBaseAttrbuteTipsView : Component {
  Ref<Button> btnBaseAttributeMarsk;
  // Both run in parallel by attribute id, with id 1 at index 0.
  std::vector<Ref<Text>> names, descriptions;
  Ref<Text> txtCareerIntroduce;

  void Fields(Binder& b) override;
  void Fill(const CareerPo& clan) const;
};

// What the clan's fight attributes come to, in percent, at the role's level.
struct RoleFightAttributeTipsView : Component {
  Ref<Button> btnFightAttributeMarsk;
  Ref<Text> txtDetail;

  // Fills the placeholders #1# to #10# in a description.
  static std::string WithRates(std::string description);

  void Fields(Binder& b) override;
  void Fill(const std::vector<int>& attributes) const;
};

// Explains the server's level.
struct ExpSysInfoView : Component {
  Ref<SceneNode> m_GoMask;
  Ref<MultiSizeVerticalListRender> m_MRender;

  void Fields(Binder& b) override;
  void Fill(const ServerLevelVO& server) const;
};

class RoleAttributeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/RoleAttribute/RoleAttributeView";

  Ref<Text> txtName, txtTitle, txtLevel, txtExp, txtGuild, txtWorldLv;
  Ref<SceneNode> redPoint, PowerRoot, detailParentObj;
  Ref<CommonProgressBar> sliderExpBar;
  Ref<Button> btnChangeTittle, btnBaseAttri, btnFightingAttri, btnCareerTalent, btnDetailAttri, btnWuzhe, btnArtifact,
      btnWorldLv, btnExpBonus, btnExpInfo;
  // Names and values go in pairs by index. The base rows are ordered by attribute id, the fight
  // rows by the clan's own list.
  std::vector<Ref<Text>> baseNames, baseValues, txtsFightingAttri, txtFightingAttriValue;
  Ref<ItemIconCell> artifactIconCell;
  Ref<RoleShowModelView> roleShowModel;
  Ref<RoleBaseAttrbuteTipsView> tipsBaseAttrbute;
  Ref<RoleFightAttributeTipsView> tipsFightAttrbute;
  Ref<SceneNode> objBuff1Content, imgBuff1;
  Ref<Text> txtBuff1Title, txtBuff1;
  Ref<ExpSysInfoView> expSys;
  Ref<RoleEquipListView> roleEquipList;
  std::function<void()> OnUpdateHandler;  // runs every hundredth frame

  void ShowAttributes(const CareerPo& clan) const;
  void ShowServerLevel(const ServerLevelVO& server) const;
  void HideTips() const;
  void HideModel();  // for sixty frames

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  // Enabled shows the model again when the page returns.
  void Disabled() override { HideModel(); }
  void Frame() override;

 private:
  // Frames left until the model shows again; 0 means that no countdown runs.
  int _hideModelTime = 0;
};

}  // namespace G
