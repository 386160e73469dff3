/*
 * Declares the view of the titles page and the items of its two lists. The tab list is fed with
 * TitleTabVO and the title list with config rows, and each renderer reads that same type back with
 * GetData, so a change of what the mediator supplies must be made in the renderer too. The view
 * itself draws only the worn title; the mediator fills the rest.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class RoleShowModelView;
struct TitelPo;
struct TitleVo;

// A category of titles.
struct TitleTabVO {
  int ID = 0;
  // Set when the tab is made. A new selection builds new tabs and does not change this one.
  bool IsSelect = false;
};

// The look of a tab, and of the button of the owned titles.
struct TitleChoice : Component {
  Ref<Image> unchoose, choose;
  Ref<Text> label;

  void Fields(Binder& b) override;
  void Show(int textId, bool chosen) const;
};

struct TitleTabRender : DynamicInfinityItem {
  Ref<TitleChoice> look;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// One title, owned or not.
class TitleItemRender : public DynamicInfinityItem {
 public:
  // At most one of the two is shown: btnClose on the worn title, btnUse on an owned one that is
  // not worn.
  Ref<Button> btnClose, btnUse;
  Ref<ExtendImage> picture;
  Ref<Text> txtTitle, txtName, txtDesc, txtTimeLimit;
  std::vector<Ref<Text>> txtAttributes;
  Ref<SceneNode> notOwned, effect;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowLook(const TitelPo& row) const;
  void ShowOwnership(int titleId) const;
  void ShowDuration(const TitelPo& row) const;
  void ShowAttributes(const TitelPo& row) const;
};

class TitleView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Title/TitleView";

  Ref<TitleChoice> btnCurrent;
  Ref<Text> txtPower, txtWorn;
  Ref<DynamicInfinityListRenderer> tabList, titleList;
  Ref<RoleShowModelView> roleShowModel;
  Ref<ExtendImage> imgWorn;
  // empty stands in for the list when the chosen category has no titles.
  Ref<SceneNode> wornEffect, empty;

  void ShowWorn(const Ptr<TitleVo>& title) const;  // or none

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
